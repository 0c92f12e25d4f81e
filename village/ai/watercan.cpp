/*
 * Moves the watering can between a holder and whoever picks it up, and keeps the holders' busy
 * flags in step. MoveAction fires a signal on the shared bus and queues the slide to the new
 * parent; holders, subscribed while enabled, change _isBusy when the signal names them.
 */
#include "village/ai/watercan.h"

#include "engine/container/signal_bus.h"
#include "engine/data/codecs.h"
#include "engine/tween/sequence.h"

namespace Village::AI::ActivitiesSystem {

using Common::Signals::WatercanPlacedSignal;
using Common::Signals::WatercanRemovedSignal;
using engine::Action;

REFLECT(WatercanHolder, RegisteredActivityObject, _signalBus)
REFLECT(Watercan, RegisteredActivityObject, _signalBus, _isFilling, _currentWatercanHolder, MoveAction)

void WatercanHolder::OnEnable() {
  RegisteredActivityObject::OnEnable();
  _signalBus->Subscribe(Action{this, &WatercanHolder::OnWatercanPlaced});
  _signalBus->Subscribe(Action{this, &WatercanHolder::OnWatercanRemoved});
}

void WatercanHolder::OnDisable() {
  RegisteredActivityObject::OnDisable();
  // Without a bus there is nothing to unsubscribe from. OnEnable has no such test, so the bus must
  // be injected before it runs.
  if (!_signalBus) return;
  _signalBus->Unsubscribe(Action{this, &WatercanHolder::OnWatercanPlaced});
  _signalBus->Unsubscribe(Action{this, &WatercanHolder::OnWatercanRemoved});
}

void WatercanHolder::OnWatercanPlaced(const WatercanPlacedSignal& signal) {
  if (signal.Holder == this) _isBusy = true;
}

void WatercanHolder::OnWatercanRemoved(const WatercanRemovedSignal& signal) {
  if (signal.Holder == this) _isBusy = false;
}

void Watercan::MoveAction(engine::SceneObject* user) {
  if (WatercanHolder* holder = user->Get<WatercanHolder>()) {
    PlaceOnHolder(holder);
  } else if (_currentWatercanHolder) {
    RemoveFromHolder(_currentWatercanHolder.Get());
  }
  const auto slide = [this, to = engine::Ref<engine::SceneObject>(user)] {
    // The sequence runs this callback, and the target may be gone by then; the can then stays
    // where it is.
    if (!to) return;
    // The parent comes first, so that the local zero of the tween is the new parent's origin.
    Owner()->SetParent(to.Get());
    engine::Tween::MoveLocal(Owner(), engine::vec3(0), kMoveSeconds);
  };
  engine::Sequence::Create().AppendCallback({this, slide});
}

void Watercan::PlaceOnHolder(WatercanHolder* holder) {
  _signalBus->Fire(WatercanPlacedSignal{this, holder});
}

void Watercan::RemoveFromHolder(WatercanHolder* holder) {
  _signalBus->Fire(WatercanRemovedSignal{this, holder});
}

}  // namespace Village::AI::ActivitiesSystem
