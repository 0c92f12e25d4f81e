#pragma once

#include "engine/core/event.h"
#include "engine/objects/component.h"
#include "engine/tween/tween.h"

namespace engine {
class SpriteRenderer;
}

namespace Gameplays::Tutorial {

/// The sheet that dims the scene behind a hint.
class Shadow : public engine::Component {
  REFLECTED(Shadow)
 public:
  engine::Event<> OnShow;
  engine::Event<> OnHide;

  void Show();
  /// The callback comes when the fade is over, also when a Show cuts it short.
  void Hide(engine::Action<> callback = {});

 private:
  void Fade(float alpha, engine::Action<> onEnd = {});

  float _showAlpha = 0.6f;
  engine::Ref<engine::SpriteRenderer> _sprite;
  engine::Ref<engine::Collider> _collider;  // on only while the sheet shows

  engine::Tween _tween;
};

}  // namespace Gameplays::Tutorial
