#pragma once

#include <span>
#include <vector>

#include "engine/container/services.h"
#include "engine/core/action.h"
#include "engine/objects/component.h"

namespace InputManager {
class BaseInputItem;
class IInputItem;
}  // namespace InputManager
namespace engine {
class SortingGroup;
}
namespace Gameplays {
class TutorialController3D;
}
namespace Gameplays::Coloring {
class PaintingCameraController;
class PaintingShapeController;
}  // namespace Gameplays::Coloring

namespace Gameplays::Painting {

/// One coat of sauce or butter. A grid of points remembers where the brush has not been yet, so that a child who only
/// taps gets there too: each tap sends the brush over a share of what is left.
class LayerController : public engine::Component {
  REFLECTED(LayerController)
 public:
  /// Blobs of sauce that a bottle leaves one by one. They wait at scale 0.
  struct PreprintData {
    REFLECTED_RECORD(PreprintData)
    std::vector<engine::Ref<engine::SceneObject>> _preprints;

    void ShowPreprint(int index) const;
  };

  /// `brushSize` is half the side of the square that the brush covers; a tap paints `clickPathPercent` of the grid.
  void Init(Coloring::PaintingCameraController* camera, engine::SceneObject* brush, float brushSize,
            float clickPathPercent);
  /// Puts it over all layers that were prepared before it.
  void Prepare();
  void StartGameplay(engine::Action<> endLayerPreFinishedCallback, engine::Action<> endGameplayCallback);
  void Skip();

  const PreprintData& Preprint() const { return _preprint; }
  const Coloring::PaintingShapeController& Shape() const;
  /// What is still unpainted, as offsets from the layer along the world's axes.
  const std::vector<engine::vec3>& points() const { return _virtualGrid; }

  /// A way from the first point through the others, row by row along z and by nearest neighbour within a row. Rows and
  /// points nearer than `minDistance` to the last one are left out: the brush has covered them.
  static std::vector<engine::vec3> FilterAndOrderPointsGrouped(std::span<const engine::vec3> input, float minDistance,
                                                               float zPrecision);

 protected:
  void OnUpdate() override { TrackBrush(); }

 private:
  void TrackBrush();
  void ListenToFinger(bool listen);
  void OnPress(InputManager::IInputItem* item);
  void OnRelease(InputManager::IInputItem* item);
  void OnClick(InputManager::IInputItem* item);
  std::vector<engine::vec3> GetMovePath(const engine::vec3& start) const;
  void SweepBrushTo(const engine::vec3& position);
  void OnShapePreComplete();
  void OnShapeComplete();

  engine::Injected<TutorialController3D> _tutorialController;
  engine::Ref<Coloring::PaintingShapeController> _paintingShapeController;
  engine::Ref<InputManager::BaseInputItem> _inputItem;
  engine::Ref<engine::SortingGroup> _sortingGroup;
  PreprintData _preprint;
  std::vector<engine::vec3> _virtualGrid;

  inline static int _printCounter = 0;
  engine::Ref<Coloring::PaintingCameraController> _camera;
  engine::Ref<engine::SceneObject> _brush;
  float _brushSize = 0;
  engine::vec3 _previousBrushPosition{0};
  int _pathCountForClick = 0;
  engine::Action<> _onLayerFinishedCallback, _onLayerPreFinishedCallback;
  bool _checkVirtualGrid = false;
};

}  // namespace Gameplays::Painting
