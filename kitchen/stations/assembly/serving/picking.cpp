/*
 * Manages the tray and a queue of compositions that fill it. Init sets the burger and box on the
 * tray and refills the queue, MoveTray brings the tray in, and each ShowComposition takes the next
 * entry into _currentComposition. The getters and PickProduct work on that entry alone, so they
 * describe the choice shown last.
 */
#include "kitchen/stations/assembly/serving/picking.h"

#include "engine/data/codecs.h"
#include "kitchen/stations/assembly/serving/packing.h"
#include "kitchen/stations/assembly/serving/sit_on.h"
#include "sound/players/serving_players.h"

namespace Kitchen::SceneParts::Serving {

using engine::Action;
using engine::Ref;
using engine::SceneObject;
using engine::Tween;

REFLECT(Picking::CompositionData, void, _composition, _pickWp)
REFLECT(Picking, Component, _tray, _trayStartPositionWp, _burgerWp, _compositions, _sfxHandler)

void Picking::Init(Ref<IPackingBox> packingPackingBox, Ref<SceneObject> burger) {
  if (burger) SitOn(*burger, *_burgerWp);
  packingPackingBox->ReparentTo(*_burgerWp);
  packingPackingBox->SetState(true);
  // The box's animator listens only once the tray is shown.
  Tween::Call(0, {this, [packingPackingBox] { packingPackingBox->OpenBox(); }}).SetClock(engine::TweenClock::Real);

  // ShowComposition uses the queue up, while _compositions stays whole. Copying it afresh lets a
  // repeated Init start again from the first choice.
  _compositionsQueue.assign(_compositions.begin(), _compositions.end());
  // The burger and the box already sit under a waypoint on the tray, so they move with it to the
  // start position.
  _tray->SetPosition(_trayStartPositionWp->Position());
  Owner()->SetActive(true);
}

void Picking::MoveTray(Action<> endAnimationCallback) {
  constexpr float kJumpPower = 0.2f, kJumpTime = 0.6f;
  const Action<> land{this, [this, endAnimationCallback] {
                        _sfxHandler->PlaySFX(Sound::PickingSFXPlayer::TrayOnTableName);
                        endAnimationCallback();
                      }};
  Tween::Jump(_tray, Owner()->Position(), kJumpPower, 1, kJumpTime).OnComplete(land);
}

void Picking::ShowComposition(const std::vector<ProductId>& products, Action<> endAnimationCallback) {
  if (_compositionsQueue.empty()) {
    // Dropping the old entry makes the getters return nothing and PickProduct call back at once.
    // Otherwise they would go on working with the previous choice.
    _currentComposition = {};
    return endAnimationCallback();
  }
  // The entry is copied before pop_front, which destroys the queue's own element.
  _currentComposition = _compositionsQueue.front();
  _compositionsQueue.pop_front();
  _currentComposition.Composition()->Show(products, std::move(endAnimationCallback));
}

ProductInputItems Picking::GetInputItems() const {
  const auto& composition = _currentComposition.Composition();
  return composition ? composition->GetInputItems() : ProductInputItems();
}

std::vector<Ref<SceneObject>> Picking::GetTutorialItems() const {
  const auto& composition = _currentComposition.Composition();
  return composition ? composition->GetTutorialItems() : std::vector<Ref<SceneObject>>();
}

Ref<SceneObject> Picking::MaskotWP() const {
  const auto& composition = _currentComposition.Composition();
  return composition ? composition->MaskotWp() : nullptr;
}

void Picking::PickProduct(ProductId productId, Action<> endAnimationCallback) {
  const auto& composition = _currentComposition.Composition();
  if (!composition) return endAnimationCallback();
  composition->PickProduct(productId, *_currentComposition.PickWp(), std::move(endAnimationCallback));
}

}  // namespace Kitchen::SceneParts::Serving
