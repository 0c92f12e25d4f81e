#pragma once

#include <vector>

#include "engine/container/services.h"
#include "sound/sound_item.h"
#include "ui/touch/abstract_button.h"

namespace Sound {

/// Switches groups of sounds on and off. It shows how the first of them stands.
class SwitchSoundGroupButton : public UI::AbstractButton {
  REFLECTED(SwitchSoundGroupButton)
 public:
  void Refresh();

 protected:
  void OnCreate() override;
  void ButtonAction() override;

 private:
  std::vector<SoundGroup> _groups;
  std::vector<engine::Ref<engine::SceneObject>> _activatedSprite;    // seen while it is on
  std::vector<engine::Ref<engine::SceneObject>> _deactivatedSprite;  // seen while it is off
  engine::Injected<SoundManager> _soundManager;
};

}  // namespace Sound
