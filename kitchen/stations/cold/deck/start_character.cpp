/*
 * Moves a product through its entrance, and lets a borrowed hand fetch it. StartCharacterAnimation
 * drives one fall root through three shots, each of which sets the root's place anew; its animator
 * gets a start trigger in each shot and an end trigger at the board. StartCharacterPick works in
 * two halves: PlayInAnimation stores the grabbable and the old parent, which PlayOutAnimation
 * needs to let go. Callbacks run at the end of tweens and sequences, so the methods return before
 * the movement is over.
 */
#include "kitchen/stations/cold/deck/start_character.h"

#include "app/helpers/transform_extensions.h"
#include "engine/animation/animator.h"
#include "engine/data/codecs.h"
#include "engine/drawing/renderer.h"
#include "engine/effects/particles.h"
#include "engine/tween/sequence.h"
#include "kitchen/core/cast/grabber.h"
#include "kitchen/core/products/product_view.h"
#include "kitchen/stations/cold/deck/table_deck.h"
#include "kitchen/stations/phases/cold_processing_holder.h"
#include "sound/players/deck_players.h"

namespace Kitchen::SceneParts::ColdProcessing {

using engine::Action;
using engine::Ease;
using engine::Ref;
using engine::SceneObject;
using engine::Sequence;
using engine::Tween;
using engine::vec3;

REFLECT(StartCharacterAnimation, Component, _coldProcessingHolder, _productFallRoot, _productFallAnimator,
        _startFallWormView, _endFallWormView, _startFallFrontView, _meatFallFx, _sfxHandler)
REFLECT(StartCharacterPick, Component, _focusRoot)

void StartCharacterAnimation::PickProduct(Action<> onComplete) {
  Owner()->SetActive(true);
  const SceneObject* product = _coldProcessingHolder->CurrentProductView()->Owner();
  App::TransformExtensions::CopyPose(*_productFallRoot, *product);
  engine::Renderer::PassGlide(*product, *_productFallRoot);
  // The fall clip starts during the leap. InQuint makes the rise slow at first: after 0.4 of the 1
  // second it has covered 0.4^5, about 1 percent, of the 2 units.
  Tween::Call(0.4f, {this, &StartCharacterAnimation::StartFalling});
  Tween::MoveY(_productFallRoot, 2, 1).SetRelative().SetEase(Ease::InQuint).OnComplete(onComplete);
}

void StartCharacterAnimation::ShowFallWormView(Action<> onComplete) {
  Owner()->SetActive(true);
  // The board is kept out of this shot; ShowFallFrontView shows it again.
  _coldProcessingHolder->Deck()->SetState(false);
  _productFallRoot->SetPosition(_startFallWormView->Position());
  // Clears the rotation that PickProduct copied from the product.
  _productFallRoot->SetLocalEulerAngles(vec3(0));
  StartFalling();
  Tween::Move(_productFallRoot, _endFallWormView->Position(), 0.5f).OnComplete(onComplete);
}

void StartCharacterAnimation::ShowFallFrontView(Action<> onComplete) {
  static constexpr float kFallSeconds = 0.3f;
  Owner()->SetActive(true);
  StartFalling();
  _coldProcessingHolder->Deck()->SetState(true);
  _productFallRoot->SetPosition(_startFallFrontView->Position());
  const auto drop = [this] {
    const Ref<SceneObject> board = _coldProcessingHolder->Deck()->DeckWp();
    _productFallRoot->SetRotation(board->Rotation());
    Tween::Move(_productFallRoot, board->Position(), kFallSeconds).SetEase(Ease::Linear);
  };
  // The drop starts at 0.4 s and takes 0.3 s, to 0.7 s. HitBoard comes at 0.4 + 0.27 = 0.67 s,
  // just before the touch, the particles at 0.87 s and onComplete at 1.37 s.
  Sequence::Create()
      .AppendInterval(0.4f)
      .AppendCallback({this, drop})
      .AppendInterval(0.9f * kFallSeconds)
      .AppendCallback({this, &StartCharacterAnimation::HitBoard})
      .AppendInterval(0.2f)
      .AppendCallback({this, [this] { _meatFallFx->Play(); }})
      .AppendInterval(0.5f)
      .AppendCallback(onComplete);
}

void StartCharacterAnimation::StartFalling() {
  _productFallAnimator->SetTrigger(TFallStart);
}

void StartCharacterAnimation::HitBoard() {
  _sfxHandler->PlaySFX(Sound::StartCharacterSFXPlayer::Fall);
  _productFallAnimator->SetTrigger(TFallEnd);
}

constexpr vec3 kPickHandAway{0, 0, -1.5f};  // from the product to where the hand comes from, behind the camera
constexpr float kPickHandArc = 0.17f;       // metres

void StartCharacterPick::PlayInAnimation(Ref<Common::IGrabber> grabber, Ref<ProductView> productView,
                                         Action<> onComplete) {
  const Ref<SceneObject> grip = productView->HandGripWp();
  _grabbable = SimpleGrabbableElement(productView->Owner(), grip, productView->HandGripForce());
  _parent = productView->Owner()->Parent();
  _focusRoot->SetPosition(grip->Position());
  const auto reach = [this, grabber, grip] {
    grabber->Activate();
    grabber->AdjustRotation(_grabbable);
    grabber->SetPosition(grip->Position() + kPickHandAway);
    grabber->Move([&](SceneObject* hand) {
      return Tween::Jump(hand, grip->Position(), kPickHandArc, 1, 0.6f).SetEase(Ease::OutCubic);
    });
  };
  // The hand's jump takes 0.6 s: it begins to close at 0.45 s and grabs at 0.45 + 0.15 = 0.6 s, as
  // it arrives. Change the jump's time and these two intervals together.
  Sequence::Create()
      .AppendCallback({this, reach})
      .AppendInterval(0.45f)
      .AppendCallback({this, [this, grabber] { grabber->SetGrip(0.7f * _grabbable->GripForce(), 0.3f); }})
      .AppendInterval(0.15f)
      .AppendCallback({this, [this, grabber] { grabber->Grab(_grabbable); }})
      .AppendCallback(onComplete);
}

void StartCharacterPick::PlayOutAnimation(Ref<Common::IGrabber> grabber, Action<> onComplete) {
  // Read before the hand leaves: the product hangs on it, and its grip moves along.
  const vec3 away = _grabbable->HandWp()->Position() + kPickHandAway;
  const auto letGo = [this, grabber, onComplete] {
    // The fingers open one update later. By then the next step may have put the product elsewhere, which it keeps.
    grabber->Release(_parent);
    // Done before onComplete, so that a next step started there doesn't have its hand disposed of
    // afterwards.
    grabber->Dispose();
    onComplete();
  };
  Sequence::Create()
      .Append(grabber->Move(
          [&](SceneObject* hand) { return Tween::Jump(hand, away, kPickHandArc, 1, 0.5f).SetEase(Ease::InCubic); }))
      .AppendCallback({this, letGo});
}

}  // namespace Kitchen::SceneParts::ColdProcessing
