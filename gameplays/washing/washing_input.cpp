/*
 * Turns touches into washing while the gameplay is active and input is available. Each update
 * sweeps a tiny ball from the camera through the sampled finger positions, executes the dirt it
 * meets and hands the faucet a point and normal to aim at, or clears its target. Init must come
 * first, since it supplies the camera, the faucet controller and the layer that the sweep filters
 * by.
 */
#include "gameplays/washing/washing_input.h"

#include <algorithm>

#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/physics/physics.h"
#include "engine/platform/input.h"
#include "gameplays/input/input_availability_checker.h"
#include "gameplays/input/touch_casts.h"
#include "gameplays/washing/dirt_pieces.h"
#include "gameplays/washing/washing_faucet_controller.h"
#include "gameplays/washing/washing_product.h"

namespace Gameplays::Washing {

REFLECT(WashingInput, Component, _inputAvailabilityChecker)

void WashingInput::Init(engine::Ref<engine::Camera> camera, WashingFaucetController* faucetController) {
  _camera = camera;
  _faucetController = faucetController;
  _isGameplayActive = true;
  _washingLayer = engine::Layers::Find(kWashingLayer);
}

void WashingInput::OnUpdate() {
  if (!_isGameplayActive || !_inputAvailabilityChecker->IsInputAvailable()) return;
  const std::vector<engine::Touch>& touches = engine::Input::Touches();
  std::optional<Target> target;
  if (!touches.empty()) {
    // Every sample of its path, so that a slow frame skips no dirt.
    for (const engine::TouchStep& step : touches.front().Steps()) {
      if (step.phase != engine::TouchPhase::Ended && step.phase != engine::TouchPhase::Cancelled) {
        // A later sample replaces the target of an earlier one, even with none, so the faucet
        // follows the latest position.
        target = WashAt(step.position);
      }
    }
  }
  // A tap that begins and ends between two updates can still wash above, but it leaves the faucet
  // without a target.
  _inputActive = !touches.empty() && !touches.front().HasEnded();
  if (_inputActive && target) {
    _faucetController->SetTargetPoint(target->point, target->normal, true);
  } else {
    _faucetController->ClearTargetPoint();
  }
}

std::optional<WashingInput::Target> WashingInput::WashAt(const engine::vec2& finger) {
  using InputManager::ComponentAt;
  const std::vector<engine::Hit> hits = engine::Physics::SweepBall(_camera->ScreenRay(finger), SphereCastRadius,
                                                                   InputManager::SceneLayers(), CastDistance);
  const auto surface = std::ranges::find_if(hits, ComponentAt<WashingTargetMarker>);
  // Without a marked surface among the hits nothing is washed, even if the sweep touched dirt.
  if (surface == hits.end()) return std::nullopt;
  if (WashingProduct* product = ComponentAt<WashingTargetMarker>(*surface)->Product()) product->StartWaterReacting();
  for (const engine::Hit& hit : hits) {
    if (hit.collider == surface->collider || hit.collider->Owner()->Layer() != _washingLayer) continue;
    BaseDirtPiece* dirt = ComponentAt<BaseDirtPiece>(hit);
    // The first washing-layer collider without dirt ends the walk. The point comes from it, but
    // the normal comes from the marked surface, so the faucet's angle follows the outside of the
    // product.
    if (!dirt) return Target{hit.point, surface->normal};
    dirt->Execute();
  }
  return std::nullopt;
}

}  // namespace Gameplays::Washing
