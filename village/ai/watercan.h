#pragma once

#include "village/ai/activity_objects.h"
#include "village/signals.h"

namespace engine {
class SignalBus;
}

namespace Village::AI::ActivitiesSystem {

class IWatercan {
 public:
  virtual ~IWatercan() = default;
  virtual bool IsFilling() const = 0;
};

class IWatercanHolder {
 public:
  virtual ~IWatercanHolder() = default;
  virtual void OnWatercanPlaced(const Common::Signals::WatercanPlacedSignal& signal) = 0;
  virtual void OnWatercanRemoved(const Common::Signals::WatercanRemovedSignal& signal) = 0;
};

/// Where the watering can is kept. It is busy while the can stands on it, as it does at first.
class WatercanHolder : public RegisteredActivityObject, public IWatercanHolder {
  REFLECTED(WatercanHolder)
 public:
  WatercanHolder() { _isBusy = true; }

  void OnWatercanPlaced(const Common::Signals::WatercanPlacedSignal& signal) override;
  void OnWatercanRemoved(const Common::Signals::WatercanRemovedSignal& signal) override;

 protected:
  void OnEnable() override;
  void OnDisable() override;

 private:
  engine::Injected<engine::SignalBus> _signalBus;
};

class Watercan : public RegisteredActivityObject, public IWatercan {
  REFLECTED(Watercan)
 public:
  static constexpr float kMoveSeconds = 0.5f;

  bool IsFilling() const override { return _isFilling; }
  /// Slides into a hand or onto a holder, and stays with it.
  void MoveAction(engine::SceneObject* user);
  // These only tell the holders.
  void PlaceOnHolder(WatercanHolder* holder);
  void RemoveFromHolder(WatercanHolder* holder);

 private:
  engine::Injected<engine::SignalBus> _signalBus;
  bool _isFilling = false;
  engine::Ref<WatercanHolder> _currentWatercanHolder;  // as the scene says: moves don't change it
};

}  // namespace Village::AI::ActivitiesSystem
