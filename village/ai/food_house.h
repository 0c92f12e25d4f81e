#pragma once

#include <vector>

#include "engine/container/services.h"
#include "village/ai/activity_controller.h"

namespace Village::AI::ActivitiesSystem {

/// An activity object for one user at a time, who stands where it stands.
class PlainActivityObject : public engine::Component, public IActivityObject {
  REFLECTED(PlainActivityObject)
 public:
  bool IsBusy() const override { return _isBusy; }
  engine::SceneObject* ActivityTransform() const override { return Owner(); }
  engine::SceneObject* ActivitySceneObject() const override { return Owner(); }
  bool TryReserve(engine::SceneObject* user) override;
  void Release() override { _isBusy = false; }

 protected:
  bool _isBusy = false;
};

/// A place at a food house's counter. It is reached through its house.
class FoodHouseActivityObject : public PlainActivityObject {
  REFLECTED(FoodHouseActivityObject)
};

/// A house that serves as many villagers at once as it has places.
class FoodHouse : public engine::Component, public IActivityObject {
  REFLECTED(FoodHouse)
 public:
  bool IsBusy() const override { return !FirstSlot(false); }
  /// The place that the next villager would get, or else the house itself.
  engine::SceneObject* ActivityTransform() const override;
  engine::SceneObject* ActivitySceneObject() const override { return Owner(); }
  bool TryReserve(engine::SceneObject* user) override;
  /// Frees the first busy place, whoever got it.
  void Release() override;

  engine::SceneObject* CameraWp() const { return _cameraWp.Get(); }

 protected:
  void OnEnable() override { _controller->Register(this); }
  void OnDisable() override;

 private:
  FoodHouseActivityObject* FirstSlot(bool busy) const;

  engine::Injected<ActivityController> _controller;
  std::vector<engine::Ref<FoodHouseActivityObject>> _activitiesSlots;
  engine::Ref<engine::SceneObject> _cameraWp;
};

}  // namespace Village::AI::ActivitiesSystem
