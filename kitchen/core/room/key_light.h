#pragma once

#include "engine/cameras/constraints.h"

namespace Kitchen {

/// Turns the sun with its source, the camera: stations stand at all four walls, and none may be seen against the light.
/// The station in view is lit from the cook's left shoulder, from whichever side it is seen, so that shadows lie still
/// within a step. Where there is none, the light comes over the camera's own shoulder.
class KeyLight : public engine::Constraint {
  REFLECTED(KeyLight)
 protected:
  void Follow(const engine::SceneObject& source) override;

 private:
  engine::Ref<engine::SceneObject> _stations;  // its children are their roots
  float _pitch = 52;                           // degrees down
  float _yaw = 28;                             // degrees to the right
};

}  // namespace Kitchen
