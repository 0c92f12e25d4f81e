#pragma once

#include <vector>

#include "engine/objects/component.h"
#include "engine/tween/sequence.h"

namespace engine {
class SpriteRenderer;
}

namespace Village {

/// A glint that sweeps over a logo now and then, and keeps changing its colour.
class LogoBlinkController : public engine::Component {
  REFLECTED(LogoBlinkController)
 protected:
  void OnStart() override;
  void OnDestroy() override;

 private:
  void ChangeColor();

  engine::Ref<engine::SceneObject> _blink, _startWP, _endWP;  // under one parent
  engine::Ref<engine::SpriteRenderer> _blinkSprite;
  std::vector<engine::Color> _colors;

  engine::Sequence _sequence;
};

}  // namespace Village
