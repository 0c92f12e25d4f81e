#pragma once

#include <map>
#include <vector>

#include "engine/objects/component.h"

namespace Village::AI::ActivitiesSystem {

/// Something in the village that a villager can go to and use.
class IActivityObject {
 public:
  virtual ~IActivityObject() = default;

  virtual bool IsBusy() const = 0;
  /// Where its user stands.
  virtual engine::SceneObject* ActivityTransform() const = 0;
  virtual engine::SceneObject* ActivitySceneObject() const = 0;
  virtual bool TryReserve(engine::SceneObject* user) = 0;
  virtual void Release() = 0;
};

/// Finds free activity objects by their exact class: as a template argument, or as a type that data has named.
class ActivityController : public engine::Component {
  REFLECTED(ActivityController)
 public:
  template <class T>
  void Register(T* object) {
    Register(T::StaticType(), object);
  }
  template <class T>
  void Unregister(T* object) {
    Unregister(T::StaticType(), object);
  }
  void Register(const engine::Type& kind, IActivityObject* object) { _activityLists[&kind].push_back(object); }
  void Unregister(const engine::Type& kind, const IActivityObject* object);

  /// In the order in which they registered.
  std::vector<IActivityObject*> GetAllAvailable(const engine::Type& kind) const;
  // Null when there is none.
  IActivityObject* GetRandomAvailable(const engine::Type& kind) const;
  /// The nearest one; of equally near ones the first.
  IActivityObject* GetAvailableInRange(const engine::Type& kind, const engine::vec3& position, float maxDistance) const;
  IActivityObject* GetRandomAvailableInRange(const engine::Type& kind, const engine::vec3& position,
                                             float maxDistance) const;

  template <class T>
  std::vector<T*> GetAllAvailable() const {
    std::vector<T*> all;
    for (IActivityObject* object : GetAllAvailable(T::StaticType())) all.push_back(static_cast<T*>(object));
    return all;
  }
  template <class T>
  T* GetRandomAvailable() const {
    return static_cast<T*>(GetRandomAvailable(T::StaticType()));
  }
  template <class T>
  T* GetAvailableInRange(const engine::vec3& position, float maxDistance) const {
    return static_cast<T*>(GetAvailableInRange(T::StaticType(), position, maxDistance));
  }
  template <class T>
  T* GetRandomAvailableInRange(const engine::vec3& position, float maxDistance) const {
    return static_cast<T*>(GetRandomAvailableInRange(T::StaticType(), position, maxDistance));
  }

 private:
  std::vector<IActivityObject*> AllInRange(const engine::Type& kind, const engine::vec3& position,
                                           float maxDistance) const;

  std::map<const engine::Type*, std::vector<engine::Ref<IActivityObject>>> _activityLists;
};

}  // namespace Village::AI::ActivitiesSystem
