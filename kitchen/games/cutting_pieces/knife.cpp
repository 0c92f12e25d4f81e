/*
 * Turns finger movement, taps and leftover speed into sawing strokes, and takes the knife from
 * slice to slice. The three sources all end in MoveKnife, which adds up the travel, lowers the
 * blade and calls FinishPiece at full depth. From there a chain of tweens shows what comes next,
 * pushes the slice aside and sets up the next one, or finishes after the last. _isInputBlocked is
 * true from the cut until the knife lands again, and keeps strokes out of that chain.
 */
#include "kitchen/games/cutting_pieces/knife.h"

#include <numeric>

#include "app/scenes/scene_cameras.h"
#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/tween/sequence.h"
#include "engine/tween/tweens.h"
#include "gameplays/input/input_availability_checker.h"
#include "gameplays/input/input_manager.h"
#include "gameplays/overlay/lined_tips.h"
#include "gameplays/overlay/overlay_controller.h"
#include "gameplays/tutorial/tutorial_controller_3d.h"

namespace Gameplays::CuttingPieces {

using engine::Ease;
using engine::Sequence;
using engine::Time;
using engine::Tween;
using engine::vec3;

REFLECT(Knife, Component, _inputManager, _overlayController, _tutorialController, _inputAvailabilityChecker,
        _sceneCameras, _tipWp, _tipAngle, _countZDistance, _cuttingProduct, _knifeOutWp, _velocityHistorySize,
        _brakingForce, _maxSpeed)

namespace {

constexpr float kHopHeight = 0.2f;

vec3 Limited(const vec3& vector, float length) {
  return glm::length(vector) > length ? glm::normalize(vector) * length : vector;
}

}  // namespace

void Knife::StartInner(engine::Action<> callback) {
  Owner()->SetActive(true);
  _inputManager->OnClick += {this, &Knife::OnClick};
  _finishAction = std::move(callback);
  // Comes before InitPiece, because for soft food it hides the slices and would undo the set-up of
  // the first.
  _cuttingProduct.ActivatePieces();
  InitPiece(0);
  SetUpPiece(0);
}

void Knife::Dispose() {
  // The waiting steps carry Owner() as their target so that this one call cancels them; a new
  // delayed step needs the same target.
  engine::Tweens::Kill(Owner());
  _inputManager->OnClick -= {this, &Knife::OnClick};
  _isInputBlocked = true;
  HideTip();
  Owner()->SetActive(false);
}

void Knife::InitPiece(std::size_t index) {
  if (index == _cuttingProduct.productPieces.size()) return _cuttingProduct.LastPieceInit();
  _cuttingProduct.productPieces[index].Init(_cuttingProduct.animationLimits, _cuttingProduct.isReactionNeeded);
}

void Knife::SetUpPiece(std::size_t index) {
  if (index == _cuttingProduct.productPieces.size()) return Finish();
  const auto setUp = [this, index] {
    _tutorialController->SetActive(true);
    _currentPieceIndex = index;
    _traveledDistanceZ = 0;
    // With _countZDistance 5 and ends 0.08 m apart, the knife has to travel 0.4 m in total, back
    // and forth.
    _totalDistanceZ = _countZDistance * std::abs(Piece().BottomZWp->Position().z - Piece().TopZWp->Position().z);
    PlaceKnife();
    if (_overlayController && _overlayController->LinedTips()) {
      _overlayController->LinedTips()->Show(Kitchen::Overlay::ILinedTips::TipType::ArrowBidirectional, _tipAngle,
                                            _tipWp);
    }
  };
  // The index changes only when this call runs, which PushPieceAside relies on: its Piece() after
  // SetUpPiece is still the slice just cut.
  Tween::Call(0, {this, setUp}).SetTarget(Owner());
}

void Knife::PlaceKnife() {
  vec3 place = (Piece().TopZWp->Position() + Piece().BottomZWp->Position()) / 2.0f;
  place.y = _cuttingProduct.topWp->Position().y;
  const auto arrive = [this] {
    OnBecomeAvailable();
    _isInputBlocked = false;
  };
  Tween::Jump(Owner(), place, kHopHeight, 1, 0.4f).SetEase(Ease::OutCubic).OnComplete({this, arrive});
}

void Knife::OnUpdate() {
  if (_isInputBlocked || !_inputAvailabilityChecker->IsInputAvailable()) return;
  HandleTouch();
  ApplyInertia();
}

void Knife::HandleTouch() {
  for (const engine::TouchStep& step : engine::Input::FirstTouchSteps()) {
    if (step.phase == engine::TouchPhase::Began) {
      StartCut(WorldPoint(step.position));
    } else if (_isCutting && step.phase == engine::TouchPhase::Moved) {
      UpdateCut(WorldPoint(step.position), step.seconds);
    } else if (_isCutting && step.phase != engine::TouchPhase::Stationary) {
      StopCut();
    }
  }
}

vec3 Knife::WorldPoint(const engine::vec2& screenPoint) const {
  const engine::Camera& camera = *_sceneCameras->MainCamera().Camera();
  // The finger is projected at the knife's own depth, so its travel comes out in world units at
  // the blade.
  return camera.ScreenToWorld(vec3(screenPoint, camera.WorldToScreen(Owner()->Position()).z));
}

void Knife::StartCut(const vec3& position) {
  _tutorialController->Interrupt();
  _sawing.Stop();
  _isInertiaActive = false;
  _isCutting = true;
  _lastPosition = position;
  _currentVelocity = vec3(0);
  _velocityHistory.clear();
}

void Knife::UpdateCut(const vec3& position, float seconds) {
  _tutorialController->Interrupt();
  // A zero duration can't be divided by; its distance isn't lost, as _lastPosition stays put until
  // the next step.
  if (position == _lastPosition || seconds <= 0) return;
  // The cap drops the excess instead of saving it up: 0.05 m along z in 0.02 s is 2.5 m/s, cut to
  // 1, so the knife moves 0.02 m while _lastPosition goes the whole way.
  _currentVelocity = Limited((position - _lastPosition) / seconds, _maxSpeed);
  _lastPosition = position;
  _velocityHistory.push_back(_currentVelocity);
  if (std::ssize(_velocityHistory) > _velocityHistorySize) _velocityHistory.pop_front();
  MoveKnife(_currentVelocity.z * seconds);
}

void Knife::StopCut() {
  _isCutting = false;
  // A touch that hasn't moved leaves no history, so it throws nothing.
  if (_velocityHistory.empty()) return;
  _currentVelocity = std::reduce(_velocityHistory.begin(), _velocityHistory.end(), vec3(0)) /
                     static_cast<float>(_velocityHistory.size());
  _isInertiaActive = true;
}

void Knife::ApplyInertia() {
  if (!_isInertiaActive || _currentVelocity == vec3(0)) return;
  _currentVelocity = Limited(_currentVelocity, _maxSpeed);
  MoveKnife(_currentVelocity.z * Time::Delta());
  const float braking = _brakingForce * Time::Delta();
  const float speed = glm::length(_currentVelocity) - braking;
  // With a braking force of 2 and a frame of 0.02 s, each frame takes off 0.04 m/s: a speed of 0.4
  // becomes 0.36, and the knife stops once no more than one such step is left.
  _isInertiaActive = speed > braking;
  _currentVelocity = _isInertiaActive ? Limited(_currentVelocity, speed) : vec3(0);
}

void Knife::MoveKnife(float deltaZ) {
  if (_isInputBlocked) return;  // the slice came off earlier in this frame
  const vec3 from = Owner()->Position();
  const float top = Piece().TopZWp->Position().z, bottom = Piece().BottomZWp->Position().z;
  const float z = std::clamp(from.z + deltaZ, std::min(top, bottom), std::max(top, bottom));
  _traveledDistanceZ += std::abs(z - from.z);
  Piece().CuttingReaction(z - from.z);

  // Comparing first makes a total of zero count as done instead of dividing by it. Otherwise 0.1 m
  // out of 0.4 puts the blade a quarter of the way down.
  const float progress = _traveledDistanceZ >= _totalDistanceZ ? 1 : _traveledDistanceZ / _totalDistanceZ;
  const float y = glm::mix(_cuttingProduct.topWp->Position().y, _cuttingProduct.bottomWp->Position().y, progress);
  Owner()->SetPosition({from.x, y, z});
  // Sent before FinishPiece announces the end of the cut, so that this last stroke can't raise the
  // volumes that MainProduct then sets to zero.
  OnKnifeMove((z - from.z) / _maxSpeed);
  if (progress >= 1) FinishPiece();
}

void Knife::OnClick(InputManager::IInputItem*) {
  _sawing.Stop();
  _sawing = engine::Routines::Start(this, SawByItself());
}

engine::Routine Knife::SawByItself() {
  constexpr float kStill = 1e-5f;  // metres
  // Remembering the slice limits a tap to one: the loop ends when input is blocked by the finished
  // cut or the index has moved on.
  const std::size_t piece = _currentPieceIndex;
  for (float direction = 1; !_isInputBlocked && _currentPieceIndex == piece;) {
    const vec3 before = Owner()->Position();
    UpdateCut(_lastPosition + engine::kForward * _maxSpeed * direction * Time::Delta(), Time::Delta());
    // MoveKnife clamps at the ends of the slice, so a knife that hardly moved has reached one and
    // must turn round.
    if (glm::distance(before, Owner()->Position()) < kStill) direction = -direction;
    co_await engine::Wait::NextFrame();
  }
}

void Knife::FinishPiece() {
  _isInputBlocked = true;
  _tutorialController->SetActive(false);
  OnPieceCutComplete();
  const auto rest = [this] {
    HideTip();
    _isInertiaActive = false;
    _currentVelocity = vec3(0);
    Piece().FinishReaction();
  };
  // The next slice or the last piece is shown before PushPieceAside hides the current model, so
  // there is no gap between the two.
  Sequence::Create()
      .AppendCallback({this, rest})
      .AppendInterval(0.2f)
      .AppendCallback({this, [this] { InitPiece(_currentPieceIndex + 1); }})
      .AppendCallback({this, &Knife::PushPieceAside})
      .SetTarget(Owner());
}

void Knife::PushPieceAside() {
  const engine::Ref<engine::SceneObject> slice = Piece().cuttedPiece, place = Piece().cuttedWp;
  // Read before the knife is hung on the slice, which then carries it along; letGo needs the
  // original parent to give it back.
  const engine::Ref<engine::SceneObject> parent = Owner()->Parent();
  const auto letGo = [=, this] {
    Owner()->SetParent(parent.Get());
    SetUpPiece(_currentPieceIndex + 1);
    Piece().CuttingEndReaction();
    Tween::Rotate(slice, place->Rotation(), 0.3f);
  };
  Piece().ChangePiece();
  Owner()->SetParent(slice.Get());
  Sequence::Create()
      .AppendInterval(0.01f)
      .Append(Tween::Move(slice, place->Position(), 0.15f).SetEase(Ease::Linear))
      .AppendCallback({this, letGo})
      .Append(Tween::MoveY(Owner(), _cuttingProduct.topWp->Position().y, 0.15f).SetEase(Ease::OutSine))
      .SetTarget(Owner());
}

void Knife::Finish() {
  _inputManager->OnClick -= {this, &Knife::OnClick};
  Tween::Jump(Owner(), _knifeOutWp->Position(), kHopHeight, 1, 1);
  // Comes 0.3 s before the hop out is over, and Dispose can still cancel it through the target.
  Tween::Call(0.7f, _finishAction).SetTarget(Owner());
}

void Knife::HideTip() {
  if (_overlayController && _overlayController->LinedTips()) _overlayController->LinedTips()->Hide();
}

}  // namespace Gameplays::CuttingPieces
