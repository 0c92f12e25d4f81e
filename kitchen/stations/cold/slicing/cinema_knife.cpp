/*
 * Moves and tilts the slicing knife with tweens. Travel acts on the owner and tilt on
 * _rotationRoot, so the two can run together without disturbing each other. A cut expects a lifted
 * knife, so PrepareFor or ForcePrepareFor comes before each Cut, which ends level.
 */
#include "kitchen/stations/cold/slicing/cinema_knife.h"

#include "engine/cameras/impulse_source.h"
#include "engine/data/codecs.h"
#include "engine/tween/sequence.h"

namespace Kitchen::SceneParts::ColdProcessing::CuttingPiecesCinema {

using engine::Ease;
using engine::Sequence;
using engine::Tween;
using engine::vec3;

REFLECT(CuttingPiecesCinemaKnife, Component, BasicRotation, _rotationRoot, _liftedRotation, _force, _impulseSource)

void CuttingPiecesCinemaKnife::ForcePrepareFor(const vec3& position) {
  Owner()->SetPosition(position);
  // With the default values the tilt is (0, 180, 0) plus -35 about x, so (-35, 180, 0).
  _rotationRoot->SetLocalEulerAngles(LiftedTilt());
}

void CuttingPiecesCinemaKnife::PrepareFor(const vec3& position, engine::Action<> onComplete) {
  Sequence::Create().Append(JumpTo(position)).Join(Lift()).OnComplete(std::move(onComplete));
}

// The camera shake comes at 70% of the stroke: 0.42 s into a cut of 0.6 s. OnCutEnded is raised as
// the last step of the sequence, after the knife has arrived.
void CuttingPiecesCinemaKnife::Cut(const std::vector<vec3>& path, float time, engine::Action<> onComplete) {
  Sequence::Create()
      .Append(MoveByPath(path, time).SetEase(Ease::OutSine))
      .Join(Lower(time))
      .InsertCallback(0.7f * time, {this, [this] { _impulseSource->Generate(_force); }})
      .AppendCallback({this, [this] { OnCutEnded(); }})
      .OnComplete(std::move(onComplete));
}

void CuttingPiecesCinemaKnife::Shift(const vec3& endPosition, float time, engine::Action<> onComplete) {
  // Goes through MoveByPath, so a shift raises OnStartMoving too, but not OnCutEnded.
  MoveByPath({endPosition}, time).SetEase(Ease::OutCubic).OnComplete(std::move(onComplete));
}

Tween CuttingPiecesCinemaKnife::JumpTo(const vec3& position) {
  return Tween::Jump(Owner(), position, 0.1f, 1, 0.4f).SetEase(Ease::InSine);
}

Tween CuttingPiecesCinemaKnife::MoveByPath(const std::vector<vec3>& path, float time) {
  return Tween::Follow(Owner(), {path}, time).OnStart({this, [this] { OnStartMoving(); }});
}

Tween CuttingPiecesCinemaKnife::Lift() {
  return Tween::RotateLocal(_rotationRoot, LiftedTilt(), 0.4f).SetEase(Ease::InSine);
}

Tween CuttingPiecesCinemaKnife::Lower(float time) {
  return Tween::RotateLocal(_rotationRoot, BasicRotation, time).SetEase(Ease::OutSine);
}

}  // namespace Kitchen::SceneParts::ColdProcessing::CuttingPiecesCinema
