/*
 * Takes one painting shape from start to finish: it gets its camera, then a listener, then the
 * start signal, and its completion event switches the shape's object off.
 */
#include "gameplays/coloring/shape_coloring_demo_controller.h"

#include "engine/data/codecs.h"
#include "gameplays/coloring/painting_camera_controller.h"
#include "gameplays/coloring/painting_shape_controller.h"

namespace Gameplays::Coloring {

REFLECT(ShapeColoringDemoController, App::AbstractSceneController, _paintingShapeController, _paintingCameraController)

void ShapeColoringDemoController::StartGame() {
  _paintingShapeController->Init(&*_paintingCameraController);
  // Subscribed before the start, so that a completion raised during StartGameplay is heard too.
  _paintingShapeController->OnComplete += {this, &ShapeColoringDemoController::OnShapeComplete};
  _paintingShapeController->StartGameplay();
}

void ShapeColoringDemoController::OnShapeComplete() {
  _paintingShapeController->OnComplete -= {this, &ShapeColoringDemoController::OnShapeComplete};
  _paintingShapeController->Owner()->SetActive(false);
}

}  // namespace Gameplays::Coloring
