#pragma once

#include "engine/behavior/behavior_tree.h"
#include "engine/data/enumeration.h"

namespace Village {
class CharacterStateHandler;
}
namespace Village::AI::ActivitiesSystem {
class ActivityController;
}

namespace Village::AI {

using engine::Behavior::TaskStatus;

/// Runs until it has found a free activity object of a kind and reserved it for the owner.
class FindActivityByType : public engine::Behavior::Task {
  REFLECTED(FindActivityByType)
 public:
  ENUM_IN_CLASS(SearchMode, InRange = 0, RandomInRange = 1, Random = 2)

 protected:
  void OnAwake() override;
  TaskStatus OnUpdate() override;

 private:
  /// False when the name stands for no kind of activity.
  bool ResolveType();

  SearchMode searchMode = SearchMode::InRange;
  engine::Behavior::Shared<float> searchRadius{5};         // metres; not for Random
  engine::Behavior::Shared<float> checkInterval{2};        // seconds between searches; only for InRange
  engine::Behavior::SharedObject activityTarget;           // gets what was found
  engine::Behavior::Shared<std::string> activityTypeName;  // "Village.AI.ActivitiesSystem.FoodHouse"

  engine::Ref<ActivitiesSystem::ActivityController> _activityController;
  const engine::Type* _activityType = nullptr;
  double lastCheckTime = 0;
  bool _warned = false;
};

/// Gives back what FindActivityByType has reserved.
class ReleaseActivity : public engine::Behavior::Task {
  REFLECTED(ReleaseActivity)
 protected:
  TaskStatus OnUpdate() override;

 private:
  engine::Behavior::SharedObject activityTarget;
};

/// Sends a watering can to a hand or a holder, turned as that is.
class MoveWatercan : public engine::Behavior::Task {
  REFLECTED(MoveWatercan)
 protected:
  TaskStatus OnUpdate() override;

 private:
  engine::Behavior::SharedObject watercan, to;
};

/// Tells the owner's food house that its guest is there.
class RequestFoodHouseAction : public engine::Behavior::Task {
  REFLECTED(RequestFoodHouseAction)
 protected:
  void OnStart() override;
  TaskStatus OnUpdate() override;

 private:
  engine::Ref<CharacterStateHandler> _stateHandler;
};

class SetSharedBoolValue : public engine::Behavior::Task {
  REFLECTED(SetSharedBoolValue)
 protected:
  TaskStatus OnUpdate() override;

 private:
  engine::Behavior::Shared<bool> targetVariable;
  bool newValue = false;
};

}  // namespace Village::AI
