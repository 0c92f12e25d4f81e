/*
 * Tracks which points of a grid the brush has yet to reach, and sends the brush over some of them
 * after a tap. Init hands over the camera and the brush and must come first; StartGameplay then
 * turns on the tracking, and TrackBrush erases points as the brush passes, whether a finger or a
 * tween moves it. A tap plans a way through the remaining points and follows it in small painted
 * steps. The shape controller's pre-complete and complete events, not an empty grid, end the
 * layer.
 */
#include "gameplays/painting/layer_controller.h"

#include <algorithm>
#include <cmath>

#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/sorting_group.h"
#include "engine/tween/tween.h"
#include "engine/tween/tweens.h"
#include "gameplays/coloring/painting_camera_controller.h"
#include "gameplays/coloring/painting_shape_controller.h"
#include "gameplays/input/base_input_item.h"
#include "gameplays/tutorial/tutorial_controller_3d.h"

namespace Gameplays::Painting {

using engine::vec3;

REFLECT(LayerController::PreprintData, void, _preprints)
REFLECT(LayerController, Component, _tutorialController, _paintingShapeController, _inputItem, _sortingGroup, _preprint,
        _virtualGrid)

namespace {

constexpr float kPathSpeed = 0.75f;    // metres a second
constexpr float kPathSpacing = 0.02f;  // metres between rows, and between points of a row
constexpr float kRowPrecision = 0.001f;

}  // namespace

void LayerController::PreprintData::ShowPreprint(int index) const {
  if (index < 0 || index >= int(_preprints.size())) {
    engine::LogWarning("a paint layer with ", _preprints.size(), " preprints is asked for number ", index);
    return;
  }
  engine::Tween::Scale(_preprints[std::size_t(index)], 1, 0.2f).SetEase(engine::Ease::OutBack);
}

void LayerController::Init(Coloring::PaintingCameraController* camera, engine::SceneObject* brush, float brushSize,
                           float clickPathPercent) {
  _camera = camera;
  _brush = brush;
  _brushSize = brushSize;
  _previousBrushPosition = brush->Position();
  // The share is taken once, of the grid as it is now, so later taps keep this count while the
  // grid shrinks. 50 points at 0.2 give 10, which includes the brush's own place: a tap visits at
  // most nine points.
  _pathCountForClick = int(glm::roundEven(float(_virtualGrid.size()) * clickPathPercent));
  ListenToFinger(true);
  _paintingShapeController->Init(camera);
}

void LayerController::Prepare() {
  _sortingGroup->SetOrder(++_printCounter);
}

void LayerController::StartGameplay(engine::Action<> endLayerPreFinishedCallback,
                                    engine::Action<> endGameplayCallback) {
  _onLayerPreFinishedCallback = std::move(endLayerPreFinishedCallback);
  _onLayerFinishedCallback = std::move(endGameplayCallback);
  // The flag also marks the handlers as attached: a second start while tracking is on replaces the
  // callbacks but subscribes nothing twice.
  if (!std::exchange(_checkVirtualGrid, true)) {
    _paintingShapeController->OnPreComplete += {this, &LayerController::OnShapePreComplete};
    _paintingShapeController->OnComplete += {this, &LayerController::OnShapeComplete};
  }
  _paintingShapeController->StartGameplay();
}

void LayerController::Skip() {
  _checkVirtualGrid = false;
  _paintingShapeController->ForceFinish();
}

const Coloring::PaintingShapeController& LayerController::Shape() const {
  return *_paintingShapeController;
}

void LayerController::TrackBrush() {
  if (!_checkVirtualGrid) return;
  const vec3 brush = _brush->Position();
  if (glm::distance(brush, _previousBrushPosition) < 1e-5f) return;
  _previousBrushPosition = brush;
  const vec3 onShape = brush - _paintingShapeController->Owner()->Position();
  std::erase_if(_virtualGrid, [&](const vec3& point) {
    // A square in x and z, with the height ignored. With a half side of 0.022 a point 0.02 off
    // along both axes goes, though it lies 0.028 away; one exactly on the edge stays.
    return std::abs(onShape.x - point.x) < _brushSize && std::abs(onShape.z - point.z) < _brushSize;
  });
}

void LayerController::ListenToFinger(bool listen) {
  const auto set = [&](auto& event, void (LayerController::*handler)(InputManager::IInputItem*)) {
    // Removed first, so that listening twice in a row still leaves one handler on the event.
    event -= {this, handler};
    if (listen) event += {this, handler};
  };
  set(_inputItem->OnClick, &LayerController::OnClick);
  set(_inputItem->OnPress, &LayerController::OnPress);
  set(_inputItem->OnRelease, &LayerController::OnRelease);
}

void LayerController::OnPress(InputManager::IInputItem*) {
  engine::Tweens::Kill(_brush.Get());
  _tutorialController->SetActive(false);
}

void LayerController::OnRelease(InputManager::IInputItem*) {
  _tutorialController->SetActive(true);
}

void LayerController::OnClick(InputManager::IInputItem*) {
  const vec3 layer = Owner()->Position(), brush = _brush->Position();
  const std::vector<vec3> way = GetMovePath(brush - layer);
  if (way.size() < 2) return;
  engine::Path path;  // it starts where the brush is
  for (const vec3& point : std::span(way).subspan(1))
    path.points.push_back({point.x + layer.x, brush.y, point.z + layer.z});
  // The brush is the tween's target, which is how Kill in OnPress and OnShapeComplete stops it. At
  // 0.75 metres a second a way of 0.3 metres takes 0.4 seconds.
  engine::Tween::Follow(
      this, [this] { return _brush->Position(); }, [this](const vec3& position) { SweepBrushTo(position); }, path,
      kPathSpeed)
      .SetSpeedBased()
      .SetEase(engine::Ease::Linear)
      .SetTarget(_brush.Get());
}

std::vector<vec3> LayerController::GetMovePath(const vec3& start) const {
  std::vector<vec3> all{start};
  all.insert(all.end(), _virtualGrid.begin(), _virtualGrid.end());
  std::vector<vec3> way = FilterAndOrderPointsGrouped(all, kPathSpacing, kRowPrecision);
  way.resize(std::min(way.size(), std::size_t(std::max(_pathCountForClick, 0))));
  return way;
}

/// Within one slow frame the brush travels further than it is wide: it paints the places between, too.
void LayerController::SweepBrushTo(const vec3& position) {
  const vec3 from = _brush->Position();
  // 0.05 metres give ceil(2.5) = 3 steps: two places between are rendered and tracked, at one
  // third and two thirds. The end is only set here, and OnUpdate tracks it.
  const int steps = int(std::ceil(glm::distance(from, position) / kPathSpacing));
  for (int step = 1; step < steps; ++step) {
    _brush->SetPosition(glm::mix(from, position, float(step) / float(steps)));
    _camera->PaintingCamera().Render();
    TrackBrush();
  }
  _brush->SetPosition(position);
}

std::vector<vec3> LayerController::FilterAndOrderPointsGrouped(std::span<const vec3> input, float minDistance,
                                                               float zPrecision) {
  if (input.empty()) return {};
  struct Row {
    float z;
    std::vector<vec3> points;
  };
  std::vector<Row> rows;
  for (const vec3& point : input.subspan(1)) {
    // Rows are found by comparing floats, which works because equal rows are the same whole number
    // times the same precision: 0.0203 and 0.0198 both round to 20 steps of 0.001.
    const float z = glm::roundEven(point.z / zPrecision) * zPrecision;
    const auto row = std::ranges::find(rows, z, &Row::z);
    (row == rows.end() ? rows.emplace_back(Row{z}) : *row).points.push_back(point);
  }
  std::vector<vec3> way{input.front()};
  const auto rowDistance = [&](const Row& row) { return std::abs(row.z - way.back().z); };
  const auto pointDistance = [&](const vec3& point) { return glm::distance(point, way.back()); };
  while (true) {
    // Measured from the last point of the way. From z 0 with a distance of 0.02, rows at 0.01,
    // 0.03, 0.04 and 0.06 leave only 0.03 and 0.06 to visit.
    std::erase_if(rows, [&](const Row& row) { return rowDistance(row) < minDistance; });
    if (rows.empty()) return way;
    const auto nearestRow = std::ranges::min_element(rows, {}, rowDistance);
    std::vector<vec3> points = std::move(nearestRow->points);
    rows.erase(nearestRow);
    while (!points.empty()) {
      const auto nearest = std::ranges::min_element(points, {}, pointDistance);
      way.push_back(*nearest);
      points.erase(nearest);
      // Must follow the push, since the distance is taken from the point just added.
      std::erase_if(points, [&](const vec3& point) { return pointDistance(point) < minDistance; });
    }
  }
}

void LayerController::OnShapePreComplete() {
  engine::LogInfo("precomplete");
  ListenToFinger(false);
  _tutorialController->SetActive(false);
  _checkVirtualGrid = false;
  _paintingShapeController->OnPreComplete -= {this, &LayerController::OnShapePreComplete};
  // Called through a copy, so that the callback may start this layer again and replace the member
  // while it runs.
  const engine::Action<> callback = _onLayerPreFinishedCallback;
  callback();
}

void LayerController::OnShapeComplete() {
  engine::LogInfo("complete");
  // The next layer shares the brush, and must not find it on its way.
  engine::Tweens::Kill(_brush.Get());
  _paintingShapeController->OnComplete -= {this, &LayerController::OnShapeComplete};
  const engine::Action<> callback = _onLayerFinishedCallback;
  callback();
}

}  // namespace Gameplays::Painting
