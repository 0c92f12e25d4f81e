/*
 * Takes one product through the washing station: it falls in, loses its stalk, is brought under
 * the water and is lifted out by a hand. Sink remembers the product in SinkEnterInit, and the
 * later calls rely on it, in the order FaucetInit, WashingInit, PrepareWashing, EndInit. The
 * product's root changes parent on the way, from the sink bottom to the washing place to the hand,
 * and a part is disposed of as the next takes over.
 */
#include "kitchen/stations/cold/sink/sink.h"

#include "engine/cameras/impulse_source.h"
#include "engine/data/codecs.h"
#include "engine/tween/sequence.h"
#include "gameplays/animation/universal_animator_handler.h"
#include "gameplays/washing/washing_product.h"
#include "kitchen/core/hands/hand_view.h"
#include "sound/players/washing_players.h"

namespace Kitchen::SceneParts::ColdProcessing {

using engine::Action;
using engine::Ease;
using engine::Tween;

REFLECT(SinkEnter, Component, _startProductWp, _sinkBottomWp, _cutOutWp, _swipeGameplayComponentsSettings,
        _fallingProductDuration, _shakeImpulse, _shakeForce, _sfxHandler, _sfxPlayer)
REFLECT(Washing, Component, _washingWp)
REFLECT(SinkEnd, Component, _handAnimationObject, _handGrabParent, _handView, _animatorHandler, _sfxHandler, _sfxPlayer)
REFLECT(Sink, Component, _sinkEnter, _faucet, _washing, _sinkEnd, _faucetBackground, _collider, _sinkBottomWp)

void SinkEnter::Init(WashingProductRef product) {
  _product = product;
  _productCutOutPart = product->GetCutOutPart();
  Owner()->SetActive(true);
  _sfxPlayer->SelectProduct(product->ProductId());
}

void SinkEnter::ThrowProduct(Action<> endAnimationCallback) {
  // The fall eases in, so the product is fastest as it lands, and the sound and the shake are kept
  // for that moment.
  const auto land = [this, endAnimationCallback] {
    endAnimationCallback();
    _sfxHandler->PlaySFX(Sound::SinkEnterSFXPlayer::Fall);
    _shakeImpulse->Generate(_shakeForce);
  };
  engine::Sequence::Create()
      .Append(Tween::Move(_product->Owner(), _sinkBottomWp->Position(), _fallingProductDuration))
      .Join(Tween::Rotate(_product->Owner(), _sinkBottomWp->Rotation(), _fallingProductDuration))
      .SetEase(Ease::InQuint)
      .OnComplete({this, land});
}

void SinkEnter::CutPartJumpOut(Action<> endAnimationCallback) {
  // A product without such a part goes straight on, with no sound and no jump.
  if (!_productCutOutPart) {
    engine::LogWarning(DebugName(), ": the product has no part to cut off");
    return endAnimationCallback();
  }
  const auto land = [this, endAnimationCallback] {
    _productCutOutPart->SetParent(_cutOutWp.Get());
    endAnimationCallback();
  };
  _sfxHandler->PlaySFX(Sound::SinkEnterSFXPlayer::CutPart);
  Tween::Jump(_productCutOutPart, _cutOutWp->Position(), 0.2f, 1, 1.7f)
      .SetEase(Ease::InOutQuart)
      .OnComplete({this, land});
}

void Washing::Init(WashingProductRef product) {
  _productRoot = product->GetProductRoot();
  // Parenting comes first, because PrepareFaucet slides the root to local zero, which is the
  // position of this waypoint.
  _productRoot->SetParent(_washingWp.Get());
  Owner()->SetActive(true);
}

void Washing::PrepareFaucet(Action<> endAnimationCallback) {
  Tween::MoveLocal(_productRoot, engine::vec3(0), 0.5f).OnComplete(std::move(endAnimationCallback));
}

void SinkEnd::OnCreate() {
  // The stored callback is taken out of its field before it is called, so if it starts another
  // HandAnimation, the callback stored by that one is not wiped.
  _animatorHandler->Init({{"SetGrip", {this, [this] { _handView->SetGrip(1.3f, 0.3f); }}},
                          {"EndAnimation", {this, [this] { std::exchange(_endAnimationCallback, {})(); }}}});
}

void SinkEnd::HandAnimation(WashingProductRef product, Action<> dispose, Action<> endAnimationCallback) {
  const engine::Ref<engine::SceneObject> root = product->GetProductRoot();
  // Two moments follow from one call: take runs after 0.1 s, and this one when the clip sends
  // EndAnimation.
  const auto end = [this, root, endAnimationCallback] {
    root->SetActive(false);
    Owner()->SetActive(false);
    endAnimationCallback();
  };
  const auto take = [this, root, dispose, productId = product->ProductId()] {
    dispose();
    root->SetParent(_handGrabParent.Get());
    _sfxPlayer->SetCurrentProductId(productId);
    _sfxHandler->PlaySFX(Sound::SinkEndSFXPlayer::Take);
  };
  // The callback is stored and the carrier placed at the product's hand point before the object is
  // switched on, so both are ready when the animation starts.
  _endAnimationCallback = {this, end};
  _handAnimationObject->SetPosition(product->GetHandWp()->Position());
  Owner()->SetActive(true);
  // By then the clip has put the carrier back to its start.
  Tween::Call(0.1f, {this, take}).SetClock(engine::TweenClock::Real);
}

void Sink::SinkEnterInit(WashingProductRef product) {
  _currentProduct = product;
  _currentProductRoot = product->GetProductRoot();
  // On from here until EndInit, so that the dirt has something to lie on.
  _collider->SetActive(true);
  _sinkEnter->Init(product);
}

void Sink::FaucetInit() {
  // The root moves to the sink bottom before the entry part is disposed of, so the product no
  // longer hangs on anything there.
  _currentProductRoot->SetParent(_sinkBottomWp.Get());
  _sinkEnter->Dispose();
  SetFaucetBackgroundState(false);
  _faucet->Init();
}

void Sink::WashingInit() {
  _faucet->Dispose();
  _washing->Init(_currentProduct);
}

void Sink::PrepareWashing(Action<> endAnimationCallback) {
  _washing->PrepareFaucet(std::move(endAnimationCallback));
}

void Sink::EndInit(Action<> endAnimationCallback) {
  // The washing place is disposed of in the callback and not here, because the product is still
  // its child until the hand takes it. The lines below do not wait for that.
  _sinkEnd->HandAnimation(_currentProduct, {this, [this] { _washing->Dispose(); }}, std::move(endAnimationCallback));
  SetFaucetBackgroundState(true);
  _collider->SetActive(false);
  // With nothing to lie on, the dirt would fall for ever.
  for (engine::SceneObject* dirt : _sinkBottomWp->Children()) dirt->SetActive(false);
}

void Sink::SetFaucetBackgroundState(bool state) {
  engine::LogInfo("SET STATE: ", state ? "True" : "False");
  _faucetBackground->SetActive(state);
}

}  // namespace Kitchen::SceneParts::ColdProcessing
