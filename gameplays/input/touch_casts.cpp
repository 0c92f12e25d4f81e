/*
 * Helpers that sort a touch into start, hold or end and find what the camera shows beneath it.
 */
#include "gameplays/input/touch_casts.h"

#include "engine/drawing/camera.h"
#include "engine/physics/physics.h"

namespace InputManager {

InteractionType InteractionOf(const engine::Touch& touch) {
  if (touch.phase == engine::TouchPhase::Began) return InteractionType::ClickOrHoldStart;
  // Whatever has neither just begun nor ended is a hold, whether the finger moves or rests.
  return touch.HasEnded() ? InteractionType::HoldEnd : InteractionType::Hold;
}

bool AnyInputStarted() {
  return engine::Input::MouseDown() || std::ranges::any_of(engine::Input::Touches(), [](const engine::Touch& touch) {
           return InteractionOf(touch) == InteractionType::ClickOrHoldStart;
         });
}

engine::LayerMask SceneLayers() {
  engine::LayerMask layers = engine::Physics::UsualLayers();
  // Rays pass through these layers to the scene behind, so keeping touches on buttons away from it
  // is the input gate's task.
  layers.bits &= ~engine::LayerMask::Of({"Ui", "Popups", "Loading"}).bits;
  return layers;
}

engine::Hit CastFromScreen(const engine::Camera& camera, const engine::vec2& point, engine::LayerMask layers) {
  return engine::Physics::Raycast(camera.ScreenRay(point), layers);
}

}  // namespace InputManager
