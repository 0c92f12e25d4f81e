#pragma once

#include "gameplays/painting/layer_controller.h"

namespace Gameplays::Painting {

/// Something that the child can spread sauce or butter on: see resources/gameplays/painting/paint_layer.json.
class PaintingObject : public engine::Component {
  REFLECTED(PaintingObject)
 public:
  void Init(Coloring::PaintingCameraController* camera, engine::SceneObject* brush, float brushSize,
            float progressForClick) {
    _layer->Init(camera, brush, brushSize, progressForClick);
  }
  void StartPainting(engine::Action<> preComplete, engine::Action<> complete) {
    _layer->StartGameplay(std::move(preComplete), std::move(complete));
  }
  /// Its sauce will lie over all sauces that were prepared before it.
  void Prepare() { _layer->Prepare(); }
  /// Lets the blob of that number grow into view.
  void ShowPreprint(int index) { _layer->Preprint().ShowPreprint(index); }
  void Skip() { _layer->Skip(); }
  /// The sauce stays on the food.
  void Dispose([[maybe_unused]] bool isHard) {}

  const LayerController& Layer() const { return *_layer; }

 private:
  engine::Ref<LayerController> _layer;
};

}  // namespace Gameplays::Painting
