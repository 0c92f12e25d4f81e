/*
 * Keeps a list of activity objects for each type and answers queries for those that are free. All
 * queries start from GetAllAvailable, which drops the busy and the vanished; the range filter and
 * the random or nearest choice work on its result. Nothing is reserved here, so the caller still
 * has to call TryReserve on what it gets.
 */
#include "village/ai/activity_controller.h"

#include <algorithm>

#include "app/helpers/list_extensions.h"
#include "engine/data/codecs.h"

namespace Village::AI::ActivitiesSystem {

using engine::Type;
using engine::vec3;

namespace {

// Measures to where the user would stand, not to the scene object itself.
float DistanceOf(const IActivityObject* object, const vec3& position) {
  return glm::distance(object->ActivityTransform()->Position(), position);
}

}  // namespace

REFLECT(ActivityController, Component)

void ActivityController::Unregister(const Type& kind, const IActivityObject* object) {
  // Takes out one entry, so an object registered twice under a kind stays listed once.
  App::ListExtensions::RemoveFirst(_activityLists[&kind], [&](const auto& one) { return one == object; });
}

std::vector<IActivityObject*> ActivityController::GetAllAvailable(const Type& kind) const {
  std::vector<IActivityObject*> available;
  // Looks up without adding, so a kind that nobody registered gives an empty result.
  const auto list = _activityLists.find(&kind);
  if (list == _activityLists.end()) return available;
  for (const engine::Ref<IActivityObject>& object : list->second) {
    // An object that has gone without unregistering leaves an empty reference behind, which is
    // skipped.
    if (object && !object->IsBusy()) available.push_back(object.Get());
  }
  return available;
}

std::vector<IActivityObject*> ActivityController::AllInRange(const Type& kind, const vec3& position,
                                                             float maxDistance) const {
  std::vector<IActivityObject*> near = GetAllAvailable(kind);
  // An object at exactly the maximum distance stays in.
  std::erase_if(near, [&](const IActivityObject* object) { return DistanceOf(object, position) > maxDistance; });
  return near;
}

IActivityObject* ActivityController::GetRandomAvailable(const Type& kind) const {
  return App::ListExtensions::GetRandomItem(GetAllAvailable(kind));
}

IActivityObject* ActivityController::GetAvailableInRange(const Type& kind, const vec3& position,
                                                         float maxDistance) const {
  const std::vector<IActivityObject*> near = AllInRange(kind, position, maxDistance);
  // The minimum of an empty range is undefined, so this test has to come first.
  if (near.empty()) return nullptr;
  return std::ranges::min(near, {}, [&](const IActivityObject* object) { return DistanceOf(object, position); });
}

IActivityObject* ActivityController::GetRandomAvailableInRange(const Type& kind, const vec3& position,
                                                               float maxDistance) const {
  return App::ListExtensions::GetRandomItem(AllInRange(kind, position, maxDistance));
}

}  // namespace Village::AI::ActivitiesSystem
