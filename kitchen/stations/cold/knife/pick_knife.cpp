/*
 * Slides a knife in from a hidden pose and, once it is tapped, lifts it to the hand that fetches
 * it. Show and Take tween the same `_moveObject`, so Take first stops whatever Show has left
 * running.
 */
#include "kitchen/stations/cold/knife/pick_knife.h"

#include "app/helpers/transform_extensions.h"
#include "engine/animation/animator.h"
#include "engine/data/codecs.h"
#include "engine/tween/sequence.h"
#include "engine/tween/tweens.h"
#include "gameplays/input/base_input_item.h"
#include "sound/station/universal_sfx_handler.h"

namespace Kitchen::SceneParts::ColdProcessing {

using engine::Tween;

REFLECT(PickKnife, Component, _knifeInputItem, _moveObject, _showWp, _hideWp, _takeWp, _takeCurve, _taker, _maskotWP,
        _sfxHandler)

engine::Ref<engine::SceneObject> PickKnife::TutorialItem() const {
  return _knifeInputItem->Owner();
}

void PickKnife::Show() {
  // Done before switching on, or the knife would flash up where the last Take left it.
  App::TransformExtensions::CopyPose(*_moveObject, *_hideWp);
  Owner()->SetActive(true);
  Tween::Move(_moveObject, _showWp->Position(), 0.6f);
  // Starts 0.15 s late and lasts 0.45 s, so the turn ends together with the move at 0.6 s.
  Tween::Rotate(_moveObject, _showWp->Rotation(), 0.45f).SetDelay(0.15f);
}

void PickKnife::Take(engine::Action<> endAnimationCallback) {
  engine::Tweens::Kill(_moveObject.Get());  // a quick child taps it on its way in
  _sfxHandler->PlaySFX("TakeKnife");
  _taker->SetTrigger("t_take");
  // The move ends at 0.5 s and the joined turn at 0.7 s. The pause of 0.3 s counts from the longer
  // one, so everything is switched off at 1.0 s, just before the callback.
  engine::Sequence::Create()
      .Append(Tween::Move(_moveObject, _takeWp->Position(), 0.5f))
      .Join(Tween::Rotate(_moveObject, _takeWp->Rotation(), 0.7f).SetEase(_takeCurve))
      .AppendInterval(0.3f)
      .AppendCallback({this, [this] { Owner()->SetActive(false); }})
      .OnComplete(std::move(endAnimationCallback));
}

}  // namespace Kitchen::SceneParts::ColdProcessing
