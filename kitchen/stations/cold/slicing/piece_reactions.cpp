/*
 * Carries out what a piece does during, after and following its cut. Reactions during the cut are
 * switched on and off around the stroke, those after it report back through onComplete so that
 * they can be chained, and falls are started without a callback.
 */
#include "kitchen/stations/cold/slicing/piece_reactions.h"

#include <numeric>

#include "engine/animation/animator.h"
#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/tween/sequence.h"
#include "kitchen/stations/cold/slicing/cinema_knife.h"
#include "sound/players/cutting_players.h"

namespace Kitchen::SceneParts::ColdProcessing::CuttingPiecesCinema {

using engine::Ease;
using engine::Tween;
using engine::vec3;
using Sounds = Sound::CuttingPiecesCinemaSFXPlayer;

REFLECT(ICuttingReaction, engine::DataObject)
REFLECT(KnifeCuttingReaction, ICuttingReaction, _productTopWp, _reactionAnimator)
REFLECT(OneSidedSoundCuttingReaction, ICuttingReaction, _soundsProductId, _player, _sfxHandler)
REFLECT(ParticlesCuttingReaction, ICuttingReaction)
REFLECT(IAfterCuttingReaction, engine::DataObject)
REFLECT(MeatAfterCuttingReaction, IAfterCuttingReaction, _meatMainObject, _meatCuttedMainObject, _meatPiece)
REFLECT(ShiftAfterCuttingReaction, IAfterCuttingReaction, _pieceRoot, _target, _sfxHandler)
REFLECT(IFallReaction, engine::DataObject)
REFLECT(AnimatorFallReaction, IFallReaction, _animator)
REFLECT(TweenFallReaction, IFallReaction, _root, _target)
REFLECT(MeatFallReaction, IFallReaction)

void KnifeCuttingReaction::Init(CuttingPiecesCinemaKnife& knife, engine::Container& container) {
  _knife = &knife;
  // From here on Tick is driven by the container, even while the reaction is disabled, so that the
  // lean can die away.
  container.AddTick(this);
}

void KnifeCuttingReaction::Tick() {
  static const engine::AnimatorParameter kKnifeMovement = "f_knifeMovement";
  constexpr std::size_t kSpeedsAveraged = 4;
  // The check of the time step also protects the division by it below.
  if (!_reactionAnimator || !_reactionAnimator->IsRunning() || !_knife || engine::Time::Delta() <= 0) return;
  const vec3 knife = _knife->Owner()->Position();
  if (knife.y > _productTopWp->Position().y) return;

  // The first sample has no previous z and falls back to the current one, which gives a speed of 0
  // and not a jump.
  const float speed = (knife.z - _previousKnifeZ.value_or(knife.z)) / engine::Time::Delta();
  _previousKnifeZ = knife.z;
  if (_isAvaliable) _speedQueue.push_back(speed);
  // Enabled, the queue keeps the last four speeds; disabled, it loses one per tick that gets this
  // far, so four samples are gone after four such ticks.
  if (_speedQueue.size() > (_isAvaliable ? kSpeedsAveraged : 0)) _speedQueue.pop_front();
  const float sum = std::reduce(_speedQueue.begin(), _speedQueue.end());
  // Speeds of 0.5, 1, 1.5 and 2 average 1.25 and are clamped to 1. An empty queue gives 0, which
  // avoids dividing by its size.
  const float lean = _speedQueue.empty() ? 0 : std::clamp(sum / static_cast<float>(_speedQueue.size()), -1.0f, 1.0f);

  engine::Animator* food = _reactionAnimator.Get();
  // Eases the animator from its present value to the new lean over 0.2 s, so the food doesn't
  // snap.
  Tween::Value(
      food, [food] { return food->GetFloat(kKnifeMovement); },
      [food](float value) { food->SetFloat(kKnifeMovement, value); }, lean, 0.2f);
}

void OneSidedSoundCuttingReaction::Enable() {
  // Done before the delayed sound below, so that the player has its product by the time the cut is
  // heard.
  if (_soundsProductId != ProductId::Unknown) _player->SelectProduct(_soundsProductId);
  Tween::Call(0.05f, {this, [this] { _sfxHandler->PlaySFX(Sounds::StartCut); }});
}

void OneSidedSoundCuttingReaction::Disable() {
  _sfxHandler->PlaySFX(Sounds::StopCut);
}

void MeatAfterCuttingReaction::ReacteBeingCutted(CuttingPiecesCinemaKnife&, engine::Action<> onComplete) {
  _meatMainObject->SetActive(false);
  _meatCuttedMainObject->SetActive(true);
  _meatPiece->SetActive(true);
  // The swap is instant, so the chain goes on within this same call.
  onComplete();
}

void ShiftAfterCuttingReaction::ReacteBeingCutted(CuttingPiecesCinemaKnife& knife, engine::Action<> onComplete) {
  const engine::Ref<engine::SceneObject> parent = _pieceRoot->Parent();
  // The factor drops the height: a piece at (0, 1, 0) and a target at (2, 0, 3) give a way of (2,
  // 0, 3).
  const vec3 way = (_target->Position() - _pieceRoot->Position()) * vec3(1, 0, 1);
  // Hung under the knife, the piece travels along with its shift; letGo returns it to its old
  // parent before the next reaction starts.
  _pieceRoot->SetParent(knife.Owner());
  _sfxHandler->PlaySFX(Sounds::Shift);
  const auto letGo = [this, parent, onComplete] {
    _pieceRoot->SetParent(parent.Get());
    onComplete();
  };
  knife.Shift(knife.Owner()->Position() + way, 0.3f, {this, letGo});
}

void AnimatorFallReaction::Fall() {
  static const engine::AnimatorParameter kFall = "t_fall";
  _animator->SetTrigger(kFall);
}

void TweenFallReaction::Fall() {
  // The two tweens follow each other, 0.15 s each, so the fall takes 0.3 s. The target's pose is
  // read once, when the fall starts.
  engine::Sequence::Create()
      .Append(Tween::Move(_root, _target->Position(), 0.15f).SetEase(Ease::InCubic))
      .Append(Tween::Rotate(_root, _target->Rotation(), 0.15f).SetEase(Ease::InOutCirc));
}

}  // namespace Kitchen::SceneParts::ColdProcessing::CuttingPiecesCinema
