/*
 * Sends the plate between the fryer and the desk and puts the fried product on it. TransferProduct
 * chains two tweens, the product's jump and then the plate's move, and reports only after the
 * second.
 */
#include "kitchen/stations/hot/fryer/transfer_to_plate.h"

#include "engine/data/codecs.h"
#include "engine/tween/tween.h"

namespace Kitchen::SceneParts::HotProcessing::DeepFryer {

using engine::Action;
using engine::Ref;
using engine::SceneObject;
using engine::Tween;

REFLECT(TransferToPlate, Component, _plate, _productWp, _swipeGameplayComponentsSettings, _platePrepareWp, _deskWp,
        _moveDuration, _jumpPower, _duration, _ease)

void TransferToPlate::TransferProduct(Ref<SceneObject> product, Action<> endCallback) {
  product->SetParent(&*_productWp);
  // The end point is read once, here, so the plate may start only in OnComplete.
  Tween::Jump(product, _productWp->Position(), _jumpPower, 1, _duration)
      .SetEase(_ease)
      .OnComplete({this, [this, endCallback] { MovePlate(_deskWp, endCallback); }});
}

void TransferToPlate::MovePlate(Ref<SceneObject> wp, Action<> endCallback) {
  Tween::Move(_plate, wp->Position(), _moveDuration).OnComplete(std::move(endCallback));
}

}  // namespace Kitchen::SceneParts::HotProcessing::DeepFryer
