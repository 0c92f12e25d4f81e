/*
 * Seats a heap of pieces on a plate, drops them through a sinking support, and plays the clip that
 * tips the plate. The plate owns the current heap and perhaps a switched-off spare: ReleaseContent
 * gives up the first, Dispose puts the second in its place. The rig turns clip events into
 * callbacks, so the release callback has to be set before AddIngredients fires the trigger. Rig
 * and plate do not know each other's state; the storyboard links them.
 */
#include "kitchen/stations/hot/sauce/add/add_product_plate.h"

#include "engine/animation/animator.h"
#include "engine/data/codecs.h"
#include "engine/objects/scene_object.h"
#include "engine/physics/collider.h"
#include "engine/physics/rigid_body.h"
#include "engine/tween/tween.h"
#include "engine/tween/tweens.h"
#include "gameplays/animation/universal_animator_handler.h"
#include "kitchen/core/physics/physics_element.h"
#include "kitchen/core/products/product_heap.h"
#include "sound/players/sauce_players.h"

namespace Kitchen::SceneParts::HotProcessing::Sauce {

using engine::Action;
using engine::Ref;
using engine::Tween;
using engine::vec3;

REFLECT(AddProductPlate, Component, _moveParent, _contentRoot, _pushCollider, _currentProductHeap)
REFLECT(AddProductPlateAnimation, AddingRig, _abstractSfxPlayer)

void AddProductPlate::OnCreate() {
  _moveParentLocalPos = _moveParent->LocalPosition();
  _pushColliderDefaultYPosition = _pushCollider->Owner()->LocalPosition().y;
}

void AddProductPlate::Initialize(Ref<ProductHeap> heap) {
  // The old heap is disposed of first, so the new one must be a different heap.
  if (_currentProductHeap) _currentProductHeap->Dispose();
  _currentProductHeap = heap;
  Initialize();
}

void AddProductPlate::Initialize() {
  if (!_currentProductHeap) return;
  // Physics goes off before the move, so the pieces travel with the plate.
  _currentProductHeap->GroupAction<PhysicsElement>([](PhysicsElement& piece) { piece.DeactivatePhysics(); });
  _currentProductHeap->Reparent(&*_contentRoot, true);
}

void AddProductPlate::KeepRefill() {
  if (!_currentProductHeap) return;
  // Copies the heap as it is now, so call this before ReleaseContent empties the plate.
  _refill = _currentProductHeap->Owner()->Clone(&*_contentRoot)->Get<ProductHeap>();
  _refill->Owner()->SetActive(false);
}

void AddProductPlate::Reparent(engine::SceneObject* parent) {
  _moveParent->SetParent(parent);
}

void AddProductPlate::ReleaseContent() {
  // The exchange clears the field, so a later Initialize cannot dispose of a heap that now belongs
  // to the vessel.
  if (const Ref<ProductHeap> heap = std::exchange(_currentProductHeap, nullptr)) {
    heap->GroupAction<PhysicsElement>([](PhysicsElement& piece) { piece.ActivatePhysics(); });
  }
  Tween::MoveLocalY(_pushCollider->Owner(), 0, 0.25f)
      .SetClock(engine::TweenClock::Physics)
      .OnComplete({this, [this] { _pushCollider->Get<engine::Collider>()->SetEnabled(false); }});
}

void AddProductPlate::Dispose() {
  engine::SceneObject& support = *_pushCollider->Owner();
  // Without this, a sinking still under way would pull the support down again and then switch off
  // its collider.
  engine::Tweens::Kill(&support);
  support.SetLocalPosition({support.LocalPosition().x, _pushColliderDefaultYPosition, support.LocalPosition().z});
  support.Get<engine::Collider>()->SetEnabled(true);
  const auto goHome = [this] {
    _moveParent->SetActive(false);
    _moveParent->SetParent(Owner());
    _moveParent->SetLocalPosition(_moveParentLocalPos);
    if (!_refill) return;
    _currentProductHeap = std::exchange(_refill, nullptr);
    _currentProductHeap->Owner()->SetActive(true);
  };
  // The trip home waits 0.01 s on the real clock. Until then the plate keeps its parent and the
  // spare stays hidden.
  Tween::Call(0.01f, {this, goHome}).SetClock(engine::TweenClock::Real);
}

void AddProductPlateAnimation::OnCreate() {
  // These names must match the clip's events. Each callback is copied before the call, so it may
  // replace the stored one while it runs.
  _animatorHandler->Init({{"EndAnimation", {this, &Self::End}},
                          {"MoveCamera", {this, [this] { Action<>{_onMoveCamera}(); }}},
                          {"ReleaseContent", {this, [this] { Action<>{_onReleaseContent}(); }}}});
}

void AddProductPlateAnimation::AddIngredients(Action<> onMoveCamera) {
  _onMoveCamera = std::move(onMoveCamera);
  _ended = false;
  _animator->SetTrigger(TAdd);
}

void AddProductPlateAnimation::FinishAnimation(Action<> onFinish) {
  _onFinish = onFinish;
  // Covers the clip ending before anyone asked; otherwise End calls the stored callback.
  if (_ended) onFinish();
}

void AddProductPlateAnimation::End() {
  _ended = true;
  const Action<> onFinish = _onFinish;
  onFinish();
}

void AddProductPlateAnimation::Dispose() {
  _ended = false;
  PutAway();
  if (_plate) _plate->SetActive(false);
}

void AddProductPlateAnimation::PlayPickSfx() {
  // The player is set up here alone, so the pick sound has to precede the two drop sounds.
  _abstractSfxPlayer->Init();
  _sfxHandler->PlaySFX(Sound::AddFromPlateSfxPlayer::PickPlate);
}

void AddProductPlateAnimation::PlayDropToBowlSfx() {
  _sfxHandler->PlaySFX(Sound::AddFromPlateSfxPlayer::DropToBowl);
}

void AddProductPlateAnimation::PlayDropToTeppanSfx() {
  _sfxHandler->PlaySFX(Sound::AddFromPlateSfxPlayer::DropToTeppan);
}

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
