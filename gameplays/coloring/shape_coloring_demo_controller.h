#pragma once

#include "app/scenes/abstract_scene_controller.h"

namespace Gameplays::Coloring {

class PaintingCameraController;
class PaintingShapeController;

/// Leads a scene with one shape to colour, which goes away when it is done.
class ShapeColoringDemoController : public App::AbstractSceneController {
  REFLECTED(ShapeColoringDemoController)
 protected:
  void OnStart() override { StartGame(); }
  virtual void StartGame();

 private:
  void OnShapeComplete();

  engine::Ref<PaintingShapeController> _paintingShapeController;
  engine::Ref<PaintingCameraController> _paintingCameraController;
};

}  // namespace Gameplays::Coloring
