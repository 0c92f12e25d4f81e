#pragma once

#include <deque>

#include "engine/container/services.h"
#include "engine/core/event.h"
#include "engine/routine/routine.h"
#include "kitchen/games/cutting_pieces/cutting_product.h"

namespace App {
class SceneCameras;
}
namespace Gameplays {
class TutorialController3D;
}
namespace InputManager {
class IInputItem;
class InputAvailabilityChecker;
class InputManager;
}  // namespace InputManager
namespace Kitchen::Overlay {
class OverlayController;
}

namespace Gameplays::CuttingPieces {

/// The knife that the child saws with. It follows the finger along the world's z axis and sinks as the strokes add up;
/// a tap anywhere makes it saw one slice by itself. The slice is pushed aside, and the knife hops on to the next.
class Knife : public engine::Component {
  REFLECTED(Knife)
 public:
  engine::Event<float> OnKnifeMove;  // along z, divided by the top speed
  engine::Event<> OnPieceCutComplete;
  engine::Event<> OnBecomeAvailable;  // it has arrived on a slice

  /// Calls back after the last slice.
  void StartInner(engine::Action<> callback);
  /// Stops whatever it is doing, and hides.
  void Dispose();

  bool IsInputBlocked() const { return _isInputBlocked; }

 protected:
  void OnUpdate() override;

 private:
  CuttingPiece& Piece() { return _cuttingProduct.productPieces.at(_currentPieceIndex); }
  void InitPiece(std::size_t index);
  void SetUpPiece(std::size_t index);
  void PlaceKnife();

  void HandleTouch();
  engine::vec3 WorldPoint(const engine::vec2& screenPoint) const;
  void StartCut(const engine::vec3& position);
  void UpdateCut(const engine::vec3& position, float seconds);
  void StopCut();
  void ApplyInertia();
  void MoveKnife(float deltaZ);
  void OnClick(InputManager::IInputItem*);
  engine::Routine SawByItself();

  void FinishPiece();
  void PushPieceAside();
  void Finish();
  void HideTip();

  engine::Injected<InputManager::InputManager> _inputManager;
  engine::Optional<Kitchen::Overlay::OverlayController> _overlayController;
  engine::Injected<TutorialController3D> _tutorialController;
  engine::Injected<InputManager::InputAvailabilityChecker> _inputAvailabilityChecker;
  engine::Injected<App::SceneCameras> _sceneCameras;
  engine::Ref<engine::SceneObject> _tipWp;  // where the arrow stands
  float _tipAngle = 0;                      // degrees; for a shot in which the blade doesn't point straight up
  float _countZDistance = 5;                // strokes from end to end that cut one slice
  CuttingProduct _cuttingProduct;
  engine::Ref<engine::SceneObject> _knifeOutWp;
  int _velocityHistorySize = 5;  // a release throws the knife with the mean of so many moves
  float _brakingForce = 2;       // metres per second, each second
  float _maxSpeed = 1;           // metres per second

  engine::vec3 _lastPosition{0};  // of the finger, in the world
  engine::vec3 _currentVelocity{0};
  std::deque<engine::vec3> _velocityHistory;
  bool _isCutting = false;
  bool _isInertiaActive = false;
  bool _isInputBlocked = true;
  float _totalDistanceZ = 0;
  float _traveledDistanceZ = 0;
  std::size_t _currentPieceIndex = 0;
  engine::RunningRoutine _sawing;
  engine::Action<> _finishAction;
};

}  // namespace Gameplays::CuttingPieces
