#pragma once

#include "engine/objects/component.h"

namespace engine {

/// What moves a virtual camera about; it stands on the same object. Without one the camera stays where its object is.
class CameraBody : public Component {
  REFLECTED(CameraBody)
 public:
  /// Where the camera goes from here within this time. An endless time means: where it should be, at once.
  virtual vec3 Move(const vec3& from, const SceneObject* follow, float seconds) = 0;
};

}  // namespace engine
