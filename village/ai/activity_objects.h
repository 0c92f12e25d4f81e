#pragma once

#include "engine/core/event.h"
#include "village/ai/food_house.h"

namespace Village {
class FoodHouseClickHandler;
}

namespace Village::AI::ActivitiesSystem {

/// A plain activity object that can be found, under its own class, while it is switched on.
class RegisteredActivityObject : public PlainActivityObject {
  REFLECTED(RegisteredActivityObject)
 protected:
  void OnEnable() override;
  void OnDisable() override;

 private:
  engine::Injected<ActivityController> _controller;
};

class FoodCourt : public RegisteredActivityObject {
  REFLECTED(FoodCourt)
};

class GardenBed : public RegisteredActivityObject {
  REFLECTED(GardenBed)
};

/// Where the watering can is filled.
class WaterHolder : public RegisteredActivityObject {
  REFLECTED(WaterHolder)
};

/// The one place of a food house that the child taps to feed its guest.
class FoodHouseActivityObject_old : public RegisteredActivityObject {
  REFLECTED(FoodHouseActivityObject_old)
 public:
  bool TryReserve(engine::SceneObject* user) override;

 private:
  engine::Ref<FoodHouseClickHandler> _foodHouseClickHandler;
};

/// Who seeks in a seeking game.
class Seeker : public RegisteredActivityObject {
  REFLECTED(Seeker)
 public:
  bool TryReserve(engine::SceneObject* user) override { return IsSeeker && PlainActivityObject::TryReserve(user); }
  bool HasReached() const { return _hasReached; }
  void SetHasReached(bool hasReached);

  bool IsSeeker = false;
  engine::Event<bool> OnHasReached;  // when it changes

 private:
  bool _hasReached = false;
};

/// What is sought in it.
class SeekActivityObject : public RegisteredActivityObject {
  REFLECTED(SeekActivityObject)
 public:
  void SetSeeker(engine::SceneObject* seeker);
  bool SeekerHasReached() const { return _seekerHasReached; }

 private:
  void HandleHasReached(bool hasReached) { _seekerHasReached = hasReached; }

  engine::Ref<engine::SceneObject> _seeker;
  bool _seekerHasReached = false;
};

/// A note for whoever writes a tree: the kinds of activity that it may name.
class ActivityTypeSelector : public engine::Component {
  REFLECTED(ActivityTypeSelector)
 public:
  std::string firstActivityTypeName, secondActivityTypeName, thirdActivityTypeName, fourthActivityTypeName;
};

/// Marks an object as a wish.
class Wish : public engine::Component {
  REFLECTED(Wish)
};

}  // namespace Village::AI::ActivitiesSystem
