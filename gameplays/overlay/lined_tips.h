#pragma once

#include <vector>

#include "engine/container/services.h"
#include "engine/data/enumeration.h"
#include "engine/objects/component.h"
#include "engine/tween/tween.h"

namespace engine {
class SpriteRenderer;
}
namespace App {
class SceneCameras;
}

namespace Kitchen::Overlay {

/// The arrows that show how the finger should move. One is seen at a time.
class ILinedTips {
 public:
  /// Swipe this way; to and fro; round and round.
  ENUM_IN_CLASS(TipType, Arrow = 0, ArrowBidirectional = 1, ArrowCircled = 2)

  virtual ~ILinedTips() = default;
  /// Over the waypoint, or at the usual place without one; turned counterclockwise by `angle` degrees.
  virtual void Show(TipType type, float angle, engine::Ref<engine::SceneObject> waypoint) = 0;
  virtual void Hide() = 0;
};

/// One such arrow, which fades in and out.
class BaseTip : public engine::Component {
  REFLECTED(BaseTip)
 public:
  void Show(float angle, const engine::vec2& position);
  void Hide();

 private:
  void Fade(float alpha, float seconds, engine::Action<> onComplete = {});

  std::vector<engine::Ref<engine::SpriteRenderer>> _sprites;
  engine::Ref<engine::SceneObject> _visualRoot;

  engine::Tween _fade;
};

class LinedTips : public engine::Component, public ILinedTips {
  REFLECTED(LinedTips)
 public:
  void Show(TipType type, float angle, engine::Ref<engine::SceneObject> waypoint) override;
  void Hide() override;

 private:
  engine::Injected<App::SceneCameras> _sceneCameras;
  engine::Ref<engine::SceneObject> _defaultTipPosition;
  engine::Ref<BaseTip> _arrow, _arrowBidirectional, _arrowCircled;

  engine::Ref<BaseTip> _currentTip;
};

}  // namespace Kitchen::Overlay
