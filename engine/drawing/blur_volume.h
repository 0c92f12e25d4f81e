#pragma once

#include "engine/drawing/drawing.h"
#include "engine/objects/component.h"

namespace engine {

/// Blurs and tints what the scene's cameras show, but not flat ones: the kitchen behind a popup.
class BlurVolume final : public Component {
  REFLECTED(BlurVolume)
 public:
  float Weight() const { return _weight; }
  void SetWeight(float weight) { _weight = weight; }
  static Blur CurrentBlur();

 protected:
  void OnEnable() override { _current = this; }

 private:
  float _weight = 0;  // 0 sharp, 1 blurred and tinted in full
  float _size = 1;
  Color _tint;  // multiplies the picture

  inline static Ref<BlurVolume> _current;
};

}  // namespace engine
