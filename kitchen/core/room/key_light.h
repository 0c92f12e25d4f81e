#pragma once

#include "engine/cameras/constraints.h"

namespace Kitchen {

/// Keeps the sun behind the left shoulder of its source, the camera: stations stand at all four walls, and none of them
/// may be seen against the light. It hardly turns while the camera faces one wall, so shadows lie still within a step.
class KeyLight : public engine::Constraint {
  REFLECTED(KeyLight)
 protected:
  void Follow(const engine::SceneObject& source) override;

 private:
  float _pitch = 52;  // degrees down
  float _yaw = 28;    // degrees to the right of the wall's direction
};

}  // namespace Kitchen
