#pragma once

#include <functional>

#include "engine/container/services.h"
#include "engine/objects/component.h"

namespace App {
class SceneCameras;
}
namespace Sound {
class SoundManager;
}

namespace Village {

class BubbleIcon;

/// The speech bubble over a villager's head, with the picture of its wish. It is a billboard: it faces the camera
/// however the villager turns.
class Bubble : public engine::Component {
  REFLECTED(Bubble)
 public:
  /// Makes an icon under the given parent; may give none.
  using IconMaker = std::function<BubbleIcon*(engine::SceneObject* parent)>;

  void Show();
  void Hide();
  /// Gone at once, with its icon.
  void Clear();
  /// Replaces the icon, unless the maker gives none.
  void SetIcon(const IconMaker& makeIcon);
  BubbleIcon* Icon() const { return _icon.Get(); }

 protected:
  void OnLateUpdate() override;

 private:
  engine::Ref<engine::SceneObject> _bubble;  // scaled to nothing while hidden
  engine::Ref<engine::SceneObject> _previewParent;
  engine::Optional<App::SceneCameras> _sceneCameras;
  engine::Optional<Sound::SoundManager> _soundManager;

  engine::Ref<BubbleIcon> _icon;
};

}  // namespace Village
