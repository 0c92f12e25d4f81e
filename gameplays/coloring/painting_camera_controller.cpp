/*
 * Turns the first touch into brush strokes on the shape. OnUpdate hands the touch positions of a
 * frame to StartInput, ProcessInput and EndInput, and a raycast tells whether the finger is on the
 * figure. PaintTo then moves the brush, fills its way with stamps from a pool and renders the
 * painting camera. Touches are ignored until there is a shape controller.
 */
#include "gameplays/coloring/painting_camera_controller.h"

#include <algorithm>
#include <cmath>

#include "app/helpers/transform_extensions.h"
#include "app/scenes/scene_cameras.h"
#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/effects/particles.h"
#include "engine/physics/physics.h"
#include "engine/platform/input.h"
#include "gameplays/coloring/painting_shape_controller.h"
#include "gameplays/input/input_availability_checker.h"

namespace Gameplays::Coloring {

REFLECT(PaintingCameraController, StationaryPaintingCameraController, _inputAvailabilityChecker, _brushParticles)

namespace {

constexpr std::size_t kStampsAtStart = 10;
constexpr float kStampSpacing = 0.05f;  // metres
constexpr float kStrokeRate = 60;       // steps a second by which the brush follows, however slow the frames are

bool HitsFigure(const engine::Ray& ray) {
  const engine::Hit hit = engine::Physics::Raycast(ray);
  return hit && hit.collider->Owner()->Tag() == StationaryPaintingCameraController::FigureTag;
}

}  // namespace

void PaintingCameraController::Init(PaintingShapeController* shape, engine::ivec2 size, float scaleCoef) {
  StationaryPaintingCameraController::Init(shape, size, scaleCoef);
  // Asking for the last index fills the pool up to it, so the first quick stroke needn't wait for
  // clones.
  if (_brush) Stamp(kStampsAtStart - 1);
}

void PaintingCameraController::PrepeareForNewColoring(engine::SpriteRenderer& sprite) {
  StationaryPaintingCameraController::PrepeareForNewColoring(sprite);
  SetBrushState(true);
}

void PaintingCameraController::OnUpdate() {
  if (engine::Input::Touches().empty() || !_paintingShapeController) return;
  const engine::Touch& touch = engine::Input::Touches().front();
  if (_inputAvailabilityChecker && !_inputAvailabilityChecker->IsInputAvailable()) {
    // Input that is blocked in mid-stroke ends the stroke. In later frames this call finds no
    // active stroke and does nothing.
    EndInput(touch.position);
    return;
  }
  if (touch.phase == engine::TouchPhase::Began) {
    StartInput(touch.position);
    ProcessInput(touch.position);
    return;
  }
  // A touch that has ended but still carries a path is painted along it before the stroke is
  // closed.
  if (!touch.HasEnded() || !touch.path.empty()) {
    // At 60 frames a second this is 1 step, at 15 it is 4. There is at least one, however short
    // the frame.
    const auto steps = std::size_t(std::max(1.0f, std::round(engine::Time::Delta() * kStrokeRate)));
    for (std::size_t step = 1; step <= steps; ++step) {
      // Spreads the steps evenly over the path and ends on its last point: 10 points in 4 steps
      // give the indices 2, 4, 7 and 9. With fewer points than steps some are used twice.
      ProcessInput(touch.path.empty() ? touch.position : touch.path[(step * touch.path.size() - 1) / steps]);
    }
  }
  if (touch.HasEnded()) EndInput(touch.position);
}

engine::Ray PaintingCameraController::RayAt(const engine::vec2& screenPosition) const {
  return SceneCameras->MainCamera().Camera()->ScreenRay(screenPosition);
}

engine::vec3 PaintingCameraController::GetBrushPos(const engine::Ray& ray) const {
  return ray.At(glm::distance(ray.origin, _brush->Position()));
}

void PaintingCameraController::StartInput(const engine::vec2& screenPosition) {
  const engine::Ray ray = RayAt(screenPosition);
  // Set before OnUpdate calls ProcessInput for the same touch, which then sees a stroke under way
  // and doesn't begin it again.
  _dragingActive = HitsFigure(ray);
  if (!_paintingShapeController->IsComplete()) _paintingShapeController->SetAvailability(false);
  if (!_dragingActive) return;
  SetParticles(true);
  BeginStroke(ray);
}

void PaintingCameraController::BeginStroke(const engine::Ray& ray) {
  _paintingShapeController->TutorAction();
  OnStartInput();
  if (!_brush) return;
  // The brush jumps here without painting; otherwise a line would join this stroke to the end of
  // the one before.
  _brush->SetPosition(GetBrushPos(ray));
  _dragingState = true;
}

void PaintingCameraController::ProcessInput(const engine::vec2& screenPosition) {
  const engine::Ray ray = RayAt(screenPosition);
  const bool wasActive = std::exchange(_dragingActive, HitsFigure(ray));
  // A finger that slides off the figure and back on starts a new stroke where it returns.
  if (_dragingActive && !wasActive) BeginStroke(ray);
  SetParticles(_dragingActive);
  _paintingShapeController->SetAvailability(!_dragingActive);
  if (_dragingActive && _brush) PaintTo(GetBrushPos(ray));
}

void PaintingCameraController::PaintTo(const engine::vec3& target) {
  const engine::vec3 from = _brush->Position();
  const float way = glm::distance(from, target);
  std::size_t used = 0;
  // For a way of 0.18 the stamps stand at 0.05, 0.10 and 0.15, and the brush itself covers the
  // end. The small margin keeps rounding from putting a stamp on the end as well. A way shorter
  // than the spacing needs none, so there is no division by a zero way.
  for (float walked = kStampSpacing; walked < way - 1e-5f; walked += kStampSpacing) {
    engine::SceneObject& stamp = Stamp(used++);
    stamp.SetPosition(App::ColoringExtensions::Round(glm::mix(from, target, walked / way), 2));
    stamp.SetActive(true);
  }
  _brush->SetPosition(target);
  // One render paints brush and stamps together. The stamps must be active for it and hidden
  // afterwards, or the next render would paint them again.
  _paintingCamera->Render();
  while (used > 0) _brushPool[--used]->SetActive(false);
}

engine::SceneObject& PaintingCameraController::Stamp(std::size_t number) {
  while (_brushPool.size() <= number) {
    // The clone is switched off before it is woken, so that it doesn't show before PaintTo has
    // placed it. The pool only grows, and later strokes use the same stamps again.
    engine::SceneObject* stamp = _brush->CloneAsleep(Owner());
    stamp->SetName("Stamp");
    stamp->SetActive(false);
    stamp->Wake();
    _brushPool.push_back(stamp);
  }
  return *_brushPool[number];
}

void PaintingCameraController::EndInput(const engine::vec2&) {
  if (!std::exchange(_dragingActive, false)) return;
  if (!_paintingShapeController->IsComplete()) _paintingShapeController->SetAvailability(true);
  SetParticles(false);
  _readTexture = true;
  _dragingState = false;
  _isDraggingJustStopped = true;
}

void PaintingCameraController::SetParticles(bool playing) {
  // Called for each step of a stroke, so it acts only on a change and doesn't restart particles
  // that are already running.
  if (!_brushParticles || _brushParticles->IsEmitting() == playing) return;
  playing ? _brushParticles->Play() : _brushParticles->Stop();
}

}  // namespace Gameplays::Coloring
