/*
 * Behaviour tree tasks that let a villager find, use and leave activities. FindActivityByType
 * reserves an object and writes it to a shared variable; ReleaseActivity reads such a variable to
 * free the object, so it belongs after a successful search. The others move a watering can,
 * announce a guest's arrival at a food house and set a shared bool, each finishing in one update.
 */
#include "village/ai/tasks/village_tasks.h"

#include <utility>

#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/objects/world.h"
#include "engine/tween/tween.h"
#include "village/ai/food_house_visit.h"
#include "village/ai/watercan.h"

namespace Village::AI {

using ActivitiesSystem::IActivityObject;
using ActivitiesSystem::Watercan;
using engine::Time;

REFLECT(FindActivityByType, Task, searchMode, searchRadius, checkInterval, activityTarget, activityTypeName)
REFLECT(ReleaseActivity, Task, activityTarget)
REFLECT(MoveWatercan, Task, watercan, to)
REFLECT(RequestFoodHouseAction, Task)
REFLECT(SetSharedBoolValue, Task, targetVariable, newValue)

void FindActivityByType::OnAwake() {
  _activityController = engine::World::Current().Find<ActivitiesSystem::ActivityController>();
  // Counting starts here, so the first InRange search waits a full interval: awake at 10 s with
  // the default 2 s, it searches from 12 s on.
  lastCheckTime = Time::Now();
}

bool FindActivityByType::ResolveType() {
  const std::string& name = ValueOf(activityTypeName);
  if (name.empty()) return false;
  const engine::Type* type = engine::Type::Find(name);
  // FoodHouse is tested separately because it implements IActivityObject without deriving from
  // PlainActivityObject.
  if (type && (type->Is(ActivitiesSystem::PlainActivityObject::StaticType()) ||
               type->Is(ActivitiesSystem::FoodHouse::StaticType()))) {
    // Once found, the type is kept, and later changes to the name have no effect.
    _activityType = type;
  } else if (!std::exchange(_warned, true)) {
    engine::LogWarning(Owner()->Path(), " looks for \"", name, "\", which is no kind of activity object");
  }
  return _activityType != nullptr;
}

TaskStatus FindActivityByType::OnUpdate() {
  // A missing or unknown name fails the task, whereas finding nothing free keeps it running.
  if (!_activityType && !ResolveType()) return TaskStatus::Failure;
  if (searchMode == SearchMode::InRange && Time::Now() - lastCheckTime < ValueOf(checkInterval)) {
    return TaskStatus::Running;
  }
  // The time is taken before searching, so an InRange search that finds nothing also waits out the
  // interval. The random modes try again on each update.
  lastCheckTime = Time::Now();

  const engine::vec3 here = Owner()->Position();
  IActivityObject* found = nullptr;
  switch (searchMode) {
    case SearchMode::InRange:
      found = _activityController->GetAvailableInRange(*_activityType, here, ValueOf(searchRadius));
      break;
    case SearchMode::RandomInRange:
      found = _activityController->GetRandomAvailableInRange(*_activityType, here, ValueOf(searchRadius));
      break;
    case SearchMode::Random:
      found = _activityController->GetRandomAvailable(*_activityType);
      break;
  }
  // Finding an object doesn't claim it; only a successful TryReserve does, and a refusal is
  // treated like finding nothing.
  if (!found || !found->TryReserve(Owner())) return TaskStatus::Running;
  // For a food house this stores the house and not the place given, so that ReleaseActivity finds
  // an IActivityObject on it.
  ValueOf(activityTarget) = found->ActivitySceneObject();
  return TaskStatus::Success;
}

TaskStatus ReleaseActivity::OnUpdate() {
  const engine::SceneObject* target = ValueOf(activityTarget).Get();
  IActivityObject* activity = target ? target->Get<IActivityObject>() : nullptr;
  if (!activity) return TaskStatus::Failure;
  activity->Release();
  return TaskStatus::Success;
}

TaskStatus MoveWatercan::OnUpdate() {
  engine::SceneObject* object = ValueOf(watercan).Get();
  Watercan* can = object ? object->Get<Watercan>() : nullptr;
  // Both ends are checked before anything moves, so a failure leaves the can as it was.
  if (!can || !ValueOf(to)) return TaskStatus::Failure;
  can->MoveAction(ValueOf(to).Get());
  // The identity quaternion brings the can's local rotation to none.
  engine::Tween::RotateLocal(object, engine::quat(1, 0, 0, 0), Watercan::kMoveSeconds);
  return TaskStatus::Success;
}

void RequestFoodHouseAction::OnStart() {
  _stateHandler = Owner()->Get<CharacterStateHandler>();
}

TaskStatus RequestFoodHouseAction::OnUpdate() {
  if (!_stateHandler) {
    // "there is no CharacterStateHandler on the object"
    engine::LogError("RequestFoodHouseAction: нет CharacterStateHandler на объекте");
    return TaskStatus::Failure;
  }
  _stateHandler->RequestFoodHouse();
  return TaskStatus::Success;
}

TaskStatus SetSharedBoolValue::OnUpdate() {
  // A plain constant is refused, since no other task could see the value written to it.
  if (!targetVariable.IsVariable()) return TaskStatus::Failure;
  ValueOf(targetVariable) = newValue;
  return TaskStatus::Success;
}

}  // namespace Village::AI
