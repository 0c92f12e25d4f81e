#pragma once

#include <memory>
#include <vector>

#include "engine/container/services.h"
#include "engine/core/event.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/texture.h"
#include "engine/objects/component.h"

namespace App {
class SceneCameras;
}
namespace engine {
class SpriteRenderer;
}

namespace Gameplays::Coloring {

class PaintingShapeController;

/// The camera that paints: it sees nothing but the brush, exactly over a shape, and draws into that shape's mask, a
/// render texture that is never cleared, so that every stroke adds to the ones before. It stands on the camera's
/// object.
class StationaryPaintingCameraController : public engine::Component {
  REFLECTED(StationaryPaintingCameraController)
 public:
  /// Marks the colliders that can be painted on.
  static constexpr const char* FigureTag = "Coloring";

  /// The mask was read; true when that was because a stroke had ended.
  engine::Event<bool> OnEndInput;

  /// The mask gets `size` times `scaleCoef` pixels.
  virtual void Init(PaintingShapeController* shape, engine::ivec2 size, float scaleCoef);
  /// Moves over the sprite and switches itself on. A sprite that was painted before keeps its strokes.
  virtual void PrepeareForNewColoring(engine::SpriteRenderer& sprite);

  engine::Camera& PaintingCamera() const { return *_paintingCamera; }
  void SetBrushState(bool shown);
  /// The brush keeps its z.
  void SetBrushPos(const engine::vec2& position);
  /// Has the mask read after the next picture.
  void ForceCheckProgress() { _readTexture = true; }
  void SetState(bool on) { Owner()->SetActive(on); }

 protected:
  void OnRendered(engine::Camera* camera) override;

  engine::Injected<App::SceneCameras> SceneCameras;
  engine::Ref<engine::Camera> _paintingCamera;
  engine::Ref<engine::SceneObject> _brush;  // may be missing

  engine::Ref<PaintingShapeController> _paintingShapeController;
  bool _dragingState = false;   // a stroke is under way
  bool _dragingActive = false;  // the finger is over something paintable
  bool _isDraggingJustStopped = false;
  bool _readTexture = false;

 private:
  struct SpriteMask {
    engine::Ref<engine::SpriteRenderer> sprite;
    std::unique_ptr<engine::RenderTexture> texture;
  };

  engine::RenderTexture& MaskOf(engine::SpriteRenderer& sprite);

  engine::Color _backgroundColor{1, 1, 1, 1};  // of the unpainted mask

  std::vector<SpriteMask> _renderTexturesPool;
  engine::ivec2 _size{1};
  float _scaleCoef = 1;
};

/// A texture's size times a factor, with halves rounded to even.
engine::ivec2 ScaledSize(engine::ivec2 size, float factor);

}  // namespace Gameplays::Coloring
