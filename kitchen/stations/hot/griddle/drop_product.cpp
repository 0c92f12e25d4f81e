/*
 * Runs a plate of loose pieces from filling to leaving. CreateProducts fills it,
 * ShowIngredientPlate registers the callbacks and brings it in, DropProducts starts the pouring,
 * and Release hands the heap to the dropping parent. PutAway clears up, whether the animation ends
 * by itself or EndAnimation waits for it.
 */
#include "kitchen/stations/hot/griddle/drop_product.h"

#include "engine/data/codecs.h"
#include "engine/objects/scene_object.h"
#include "engine/tween/tween.h"
#include "kitchen/core/products/product_heap.h"
#include "kitchen/stations/hot/common/prepare_animation_transforms.h"
#include "kitchen/stations/hot/sauce/add/add_product_plate.h"

namespace Kitchen::SceneParts::HotProcessing {

using engine::Action;
using engine::Ref;
using engine::SceneObject;
using engine::Tween;

REFLECT(DropProduct, Component, _plateAnimation, _plate, _heapPlateParent)

void DropProduct::CreateProducts(const CreateHeap& create) {
  Owner()->SetActive(true);
  // An empty function gives a plate without a heap, which Release allows for.
  _plate->Initialize(create ? create(&*_heapPlateParent) : nullptr);
  _plateAnimation->SetPlate(_plate->Owner());
}

void DropProduct::ReparentAnimation(Ref<SceneObject> wp) {
  _plateAnimation->Owner()->SetPosition(wp->Position());
}

void DropProduct::ShowIngredientPlate(Action<> onComplete) {
  _plateAnimation->SetReleaseContentCallback({this, &DropProduct::Release});
  _plateAnimation->FinishAnimation({this, &DropProduct::PutAway});
  PrepareAnimationTransforms::Prepare(*_plate, *_plateAnimation, nullptr, std::move(onComplete), true);
  _plateStartPos = _plate->MoveParent()->LocalPosition();
  _plateAnimation->Owner()->SetActive(true);
}

void DropProduct::DropProducts(Action<> onComplete, Action<> dropSfxCallback) {
  constexpr float kSecondsToLand = 0.6f;
  _plateAnimation->AddIngredients(std::move(onComplete));
  const auto hiss = [this, dropSfxCallback] {
    dropSfxCallback();
    _plateAnimation->PlayDropToTeppanSfx();
  };
  // Runs on its own clock, 0.6 s from the call, and not on onComplete.
  Tween::Call(kSecondsToLand, {this, hiss});
}

void DropProduct::Release() {
  // The heap moves to its new parent first, while the plate still holds it.
  if (const Ref<ProductHeap> heap = _plate->GetHeap()) heap->Reparent(&*_heapDroppingParent, false);
  _plate->ReleaseContent();
}

void DropProduct::EndAnimation(Action<> onComplete) {
  // PutAway has switched the owner off by then, so the report can't wait for another end.
  if (!Owner()->ActiveSelf()) return onComplete();  // it has left already
  // Puts the plate away before reporting, so that onComplete finds the owner switched off.
  const auto end = [this, onComplete] {
    PutAway();
    onComplete();
  };
  _plateAnimation->FinishAnimation({this, end});
}

void DropProduct::PutAway() {
  _plate->Dispose();
  _plateAnimation->Dispose();
  _plate->MoveParent()->SetLocalPosition(_plateStartPos);
  Owner()->SetActive(false);
}

}  // namespace Kitchen::SceneParts::HotProcessing
