/*
 * Plays the seasoning of a product: picks the mill for the seasoning, puts its halves into two
 * hands and runs either the full or the short set of clips. StartSalting chooses the mill and the
 * animation, and everything after it works on that choice. StartSpin then stores the caller's
 * callback in the chosen animation, and the clip's event calls it. Events of the clips also drive
 * the grips of the hands and the falling grains.
 */
#include "kitchen/stations/hot/grill/hands/salting.h"

#include <algorithm>

#include "engine/animation/animator.h"
#include "engine/animation/animator_controller.h"
#include "engine/data/codecs.h"
#include "engine/effects/particles.h"
#include "engine/objects/scene_object.h"
#include "kitchen/core/hands/hand_view.h"
#include "kitchen/stations/hot/grill/simple_grilled_product.h"
#include "sound/players/grill_players.h"
#include "sound/station/universal_sfx_handler.h"

namespace Kitchen::SceneParts::HotProcessing {

using engine::Action;
using engine::Ref;
using engine::SceneObject;
using engine::vec3;

REFLECT(AbstractSaltingAnimation, void, _animatorController)
REFLECT(FullSaltingAnimation, AbstractSaltingAnimation)
REFLECT(ShortSaltingAnimation, AbstractSaltingAnimation)
REFLECT(Salting::InstrumentParts, void, _bottom, _top)
REFLECT(Salting, Component, _animator, _shortSaltingAnimation, _fullSaltingAnimation, _instruments, _rightHand,
        _leftHand, _instrumentPartsWps, _sfxHandler, _sfxPlayer, SpinAnimationEndCallback, EndAnimationEndCallback,
        PlayParticles, StartSaltingSetGrip1, StartSaltingSetGrip2, StartSaltingSetGrip3, EndSaltingSetGrip1)
REFLECT(SaltingInstrument, Component, _productId, _instrumentParts, _particles)

namespace {

constexpr float kMillGripSeconds = 0.3f;
constexpr float kFallSeconds = 0.35f;  // of the grains

// The local values count from the new parent, so they are zeroed after SetParent; the piece then
// sits exactly on the point. Its scale is not touched.
void MountOn(SceneObject& piece, SceneObject& wp) {
  piece.SetParent(&wp);
  piece.SetLocalPosition(vec3(0));
  piece.SetLocalEulerAngles(vec3(0));
}

}  // namespace

void AbstractSaltingAnimation::Init(Ref<HandView> rightHand, Ref<HandView> leftHand, Action<> disposeCallback) {
  _rightHand = rightHand;
  _leftHand = leftHand;
  DisposeEndCallback = std::move(disposeCallback);
  // Comes last because the overrides use the hands stored above.
  PrepareHands();
}

void FullSaltingAnimation::PrepareHands() {
  // A time of 0 sets the pose at once, before the first clip moves the hands; the grips set by
  // clip events take 0.3 seconds instead.
  _rightHand->SetGrip(1.3f, 0);
  _leftHand->SetGrip(0, 0);
}

void ShortSaltingAnimation::PrepareHands() {
  _rightHand->SetGrip(RightHandStartAnimationGrip, 0);
  _leftHand->SetGrip(LeftHandStartAnimationGrip, 0);
}

void Salting::StartSalting(ProductId seasoning, Ref<SimpleGrilledProduct> product, SaltingMode mode) {
  const auto found = std::ranges::find_if(_instruments, [&](const auto& one) { return one->ProductId() == seasoning; });
  // Storing null also clears the mill of an earlier call, and that is how StartSpin knows there is
  // nothing to play.
  _currentInstrument = product && found != _instruments.end() ? *found : nullptr;
  if (!_currentInstrument) return;

  // Stays null for any other seasoning, so PlayParticles adds pepper only under the pepper mill.
  _peppered = seasoning == ProductId::Pepper ? product->Get<SaltingProduct>() : nullptr;
  Owner()->SetPosition(product->Root()->Position());
  _currentSaltingAnimation = &_shortSaltingAnimation;
  if (mode == SaltingMode::Full) _currentSaltingAnimation = &_fullSaltingAnimation;
  _animator->SetController(_currentSaltingAnimation->AnimatorController());
  Owner()->SetActive(true);
  _currentInstrument->SetState(true);
  _currentInstrument->Mount(_instrumentPartsWps);
  // Only the full animation calls this Dispose, at the end of its last clip. After the short one
  // the caller has to call it.
  _currentSaltingAnimation->Init(_rightHand, _leftHand, {this, &Salting::Dispose});
  _sfxPlayer->SetSelectedProductId(seasoning);
  _sfxPlayer->Init();
  // The balls of meat lie side by side, and the salt is for both.
  const bool pair = product->ProductId() == ProductId::MeatballSecond;
  if (pair && mode == SaltingMode::Short) _animator->SetTrigger("t_pair");
}

void Salting::StartSpin(Action<> endCallback) {
  if (!_currentInstrument) return endCallback();
  // Each spin replaces the callback of the one before. EndSalting comes through here too, so the
  // last turn reports in the same way.
  _currentSaltingAnimation->AnimationEndCallback = std::move(endCallback);
  _animator->SetTrigger("t_spin");
}

void Salting::Dispose() {
  if (_currentInstrument) _currentInstrument->SetState(false);
  Owner()->SetActive(false);
}

void Salting::PlayParticles() {
  _currentInstrument->PlayParticles();
  // Pepper appears when the grains land: particles started at 1 second give pepper at 1.35. The
  // call is bound to the present product, so a later StartSalting does not redirect it.
  if (_peppered) engine::Tween::Call(kFallSeconds, {_peppered.Get(), &SaltingProduct::AddPepper});
}

void Salting::StartSaltingSetGrip1() {
  _rightHand->SetGrip(AbstractSaltingAnimation::RightHandStartAnimationGrip, kMillGripSeconds);
}

void Salting::StartSaltingSetGrip2() {
  _rightHand->SetGrip(0, kMillGripSeconds);
}

void Salting::StartSaltingSetGrip3() {
  _leftHand->SetGrip(AbstractSaltingAnimation::LeftHandStartAnimationGrip, kMillGripSeconds);
}

void Salting::EndSaltingSetGrip1() {
  _leftHand->SetGrip(0, kMillGripSeconds);
}

void SaltingInstrument::SetState(bool shown) {
  Owner()->SetActive(shown);
  // Mount hangs the halves and the particles under the hands' points, so switching the owner alone
  // would not reach them. Both mills use the same points, and a half left on would show next to
  // the other mill.
  _instrumentParts.Bottom()->SetActive(shown);
  _instrumentParts.Top()->SetActive(shown);
  if (_particles) _particles->Owner()->SetActive(shown);
}

void SaltingInstrument::Mount(const Salting::InstrumentParts& wps) {
  MountOn(*_instrumentParts.Bottom(), *wps.Bottom());
  MountOn(*_instrumentParts.Top(), *wps.Top());
  if (_particles) MountOn(*_particles->Owner(), *wps.Bottom());
}

void SaltingInstrument::PlayParticles() {
  if (_particles) _particles->Play();
}

}  // namespace Kitchen::SceneParts::HotProcessing
