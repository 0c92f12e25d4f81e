/*
 * Once a frame, at the cameras' stage, ages the shakes, removes those that have run out and then
 * updates the brains, which read the shakes that are left.
 */
#include "engine/cameras/virtual_cameras.h"

#include <cmath>
#include <glm/gtc/constants.hpp>

#include "engine/cameras/camera_brain.h"
#include "engine/core/time.h"
#include "engine/engine.h"

namespace engine {

float CameraShake::Swing() const {
  const float left = 1 - passed / duration;
  // The squared factor lets the swing die away: halfway through, it reaches a quarter at most.
  return left <= 0 ? 0 : left * left * std::sin(passed * swings * glm::two_pi<float>());
}

VirtualCameras::VirtualCameras(Frame& frame) {
  // The callback holds this pointer, so the object must stay at its address while the frame may
  // call it.
  frame.At(Stage::Cameras, [this] { Update(); });
}

VirtualCameras& VirtualCameras::Current() {
  return *Engine::Current().Get<VirtualCameras>();
}

void VirtualCameras::Update() {
  for (CameraShake& shake : _shakes) shake.passed += Time::Delta();
  std::erase_if(_shakes, [](const CameraShake& shake) { return shake.passed >= shake.duration; });
  for (CameraBrain* brain : _brains) brain->Update();
}

}  // namespace engine
