#pragma once

#include <vector>

#include "engine/objects/component.h"

namespace engine {
class SpriteRenderer;
}

namespace Village {

/// Lets a cloud drift sideways, again and again from where it started.
class CycledMoveAnimation : public engine::Component {
  REFLECTED(CycledMoveAnimation)
 public:
  void StartMovement();
  void StopMovement();

 protected:
  void OnStart() override;

 private:
  engine::Ref<engine::SceneObject> _cloud;
  float _offset = 0;     // the local x at which its way ends
  float _movetime = 30;  // seconds
  bool _emitOnStart = true;
};

/// The sun bobs, its rays turn one way or the other, and a chain of glints swings.
class SunAnimation : public engine::Component {
  REFLECTED(SunAnimation)
 public:
  /// 1 hides the glints, 0 shows them fully.
  void ChangeBlinkAlpha(float alpha);

 protected:
  void OnStart() override;

 private:
  engine::Ref<engine::SceneObject> _rays, _baseSunCircle, _blinkChain, _lastCircle;
  float _loopDuration = 0;  // seconds for a turn of the rays
  float _timeInterval = 0;  // seconds for a swing of the chain
  std::vector<engine::Ref<engine::SpriteRenderer>> _blinkSprites;
};

}  // namespace Village
