#pragma once

#include "engine/objects/component.h"

namespace engine {

/// Makes the picture jolt: a plate lands, a door slams. Data may bind it: "Fridge/Shake:Generate(0.15)".
class ImpulseSource : public Component {
  REFLECTED(ImpulseSource)
 public:
  /// With 0.025 the picture trembles, with 0.15 it jolts, with 0.6 it jumps.
  void Generate(float force);
  void Generate() { Generate(1); }

 private:
  // At a force of 1:
  vec2 _shift{0, -0.14f};  // how far the picture jumps first, right and up, as a share of its height
  float _roll = 2;         // degrees by which it leans
  float _duration = 0.5f;  // seconds until it is at rest
  float _swings = 7;       // a second
};

}  // namespace engine
