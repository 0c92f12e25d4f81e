#pragma once

#include <vector>

#include "engine/core/math.h"

namespace engine {

class CameraBrain;
class Frame;
class VirtualCamera;

/// A short jolt of the picture that swings out and dies away.
struct CameraShake {
  vec2 shift{0};       // right and up, as a share of the picture's height
  float roll = 0;      // degrees
  float duration = 0;  // seconds
  float swings = 0;    // a second
  float passed = 0;

  /// How far it is swung out now, from -1 to 1.
  float Swing() const;
};

/// The virtual cameras that are on, the shakes that run, and the brains that make a picture of them once a frame.
class VirtualCameras {
 public:
  explicit VirtualCameras(Frame& frame);
  static VirtualCameras& Current();

  void SwitchOn(VirtualCamera* camera) { _on.push_back(camera); }
  void SwitchOff(VirtualCamera* camera) { std::erase(_on, camera); }
  /// The one that was switched on last, of those that are still on.
  VirtualCamera* Newest() const { return _on.empty() ? nullptr : _on.back(); }

  void Add(CameraBrain* brain) { _brains.push_back(brain); }
  void Remove(CameraBrain* brain) { std::erase(_brains, brain); }

  void Add(const CameraShake& shake) { _shakes.push_back(shake); }
  const std::vector<CameraShake>& Shakes() const { return _shakes; }

 private:
  void Update();

  std::vector<VirtualCamera*> _on;
  std::vector<CameraBrain*> _brains;
  std::vector<CameraShake> _shakes;
};

}  // namespace engine
