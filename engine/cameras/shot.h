#pragma once

#include <optional>

#include "engine/cameras/virtual_camera.h"

namespace engine {

/// A virtual camera that is told what to show instead of where to stand. It finds its place when it starts, for the
/// shape of the screen, and then stays there; when the shape changes it steps back or forth to show the same. Lengths
/// and angles are those of its parent: a station takes its shots along. An object writes itself as one with "shot":
/// {...}, or several children with
///
///     "shots": {"Close": {"on": "Tomato", "pitch": 50}, "Board": {"at": [0, 0.9, 0], "box": [0.5, 0.1, 0.3]}}
class Shot final : public VirtualCamera {
  REFLECTED(Shot)
 public:
  void TakePlace() override;
  void FitScreen() override;

 protected:
  void OnDisable() override;

 private:
  std::vector<vec3> Subject() const;
  CameraPose Frame() const;

  Ref<SceneObject> on;      // the subject: all that it shows, or with a box the place where it stands
  std::optional<vec3> box;  // the size of what must be seen
  vec3 at{0};               // the box's middle, from `on` or else from the parent's origin
  float yaw = 0;            // degrees; 0 looks along +z, 90 along +x
  float pitch = 30;         // degrees; 90 looks straight down
  float share = 0.7f;       // of the picture's width or height, whichever the subject reaches first

  std::vector<vec3> _subject;  // as it stood in the world when the shot began
  quat _rotation{1, 0, 0, 0};  // the shot's, then
  float _aspect = 1;           // the screen's, when it last found its place
};

}  // namespace engine
