#pragma once

#include <vector>

#include "engine/cameras/camera_blend.h"
#include "engine/cameras/camera_pose.h"
#include "engine/objects/component.h"

namespace engine {

class VirtualCamera;

/// Takes the real camera, on whose object it stands, to the live virtual camera. It decides once a frame, after
/// everything has moved: for a moment within the frame the old and the new shot may both be on, or both be off. While
/// no virtual camera is on it leaves the real one alone.
class CameraBrain : public Component {
  REFLECTED(CameraBrain)
 public:
  /// How the next change of the live camera will look. A blend that runs goes on as it began.
  const CameraBlend& DefaultBlend() const { return _defaultBlend; }
  void SetDefaultBlend(const CameraBlend& blend) { _defaultBlend = blend; }

  /// The virtual camera that is shown, or that the view is on its way to; none while the real one is left alone.
  VirtualCamera* LiveCamera() const { return _shots.empty() ? nullptr : _shots.back().camera.Get(); }
  bool IsBlending() const { return _shots.size() > 1; }

  /// Called once a frame.
  void Update();

 protected:
  void OnEnable() override;
  void OnDisable() override;

 private:
  struct Take {
    Ref<VirtualCamera> camera;  // none: a pose that the real camera was left in
    CameraPose pose;
    CameraBlend blend;  // from the picture of all shots before it
    float passed = 0;
  };

  void StartShot(VirtualCamera& camera);
  void Shake(CameraPose& pose) const;

  CameraBlend _defaultBlend;

  std::vector<Take> _shots;
  bool _inUse = false;  // the first shot after it was switched on is no move from anywhere
};

}  // namespace engine
