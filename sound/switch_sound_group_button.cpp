/*
 * A press switches the groups one by one, and then the sprites are set anew from the state of the
 * first group alone.
 */
#include "sound/switch_sound_group_button.h"

#include "engine/data/codecs.h"
#include "sound/sound_manager.h"

namespace Sound {

REFLECT(SwitchSoundGroupButton, AbstractButton, _groups, _activatedSprite, _deactivatedSprite, _soundManager, Refresh)

void SwitchSoundGroupButton::OnCreate() {
  AbstractButton::OnCreate();
  Refresh();
}

void SwitchSoundGroupButton::ButtonAction() {
  for (const SoundGroup group : _groups) _soundManager->SwitchSoundGroupState(group);
  Refresh();
}

void SwitchSoundGroupButton::Refresh() {
  // Without groups there is no state to show, and front() must not be called on an empty vector.
  if (_groups.empty()) return;
  const bool isOn = _soundManager->GetSoundGroupState(_groups.front());
  for (const auto& object : _activatedSprite) object->SetActive(isOn);
  for (const auto& object : _deactivatedSprite) object->SetActive(!isOn);
}

}  // namespace Sound
