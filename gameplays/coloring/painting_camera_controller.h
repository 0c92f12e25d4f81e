#pragma once

#include "engine/drawing/view.h"
#include "gameplays/coloring/stationary_painting_camera_controller.h"

namespace InputManager {
class InputAvailabilityChecker;
}
namespace engine {
class Particles;
}

namespace Gameplays::Coloring {

/// Lets the first finger lead the brush over the shape.
class PaintingCameraController : public StationaryPaintingCameraController {
  REFLECTED(PaintingCameraController)
 public:
  /// The finger came onto something paintable.
  engine::Event<> OnStartInput;

  void Init(PaintingShapeController* shape, engine::ivec2 size, float scaleCoef) override;
  /// Shows the brush, too.
  void PrepeareForNewColoring(engine::SpriteRenderer& sprite) override;

 protected:
  void OnUpdate() override;

  virtual void StartInput(const engine::vec2& screenPosition);
  /// Where the brush goes for a finger on this ray: it keeps its distance from the eye.
  virtual engine::vec3 GetBrushPos(const engine::Ray& ray) const;
  virtual void ProcessInput(const engine::vec2& screenPosition);
  virtual void EndInput(const engine::vec2& screenPosition);

 private:
  engine::Ray RayAt(const engine::vec2& screenPosition) const;
  void BeginStroke(const engine::Ray& ray);
  /// Moves the brush and paints all of its way.
  void PaintTo(const engine::vec3& target);
  engine::SceneObject& Stamp(std::size_t number);
  void SetParticles(bool playing);

  engine::Optional<InputManager::InputAvailabilityChecker> _inputAvailabilityChecker;
  engine::Ref<engine::Particles> _brushParticles;  // may be missing

  std::vector<engine::Ref<engine::SceneObject>> _brushPool;  // copies of the brush that fill a quick stroke
};

}  // namespace Gameplays::Coloring
