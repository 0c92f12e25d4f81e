#pragma once

#include <memory>
#include <vector>

#include "village/zones/activities.h"
#include "village/zones/zone_id.h"

namespace Village {

/// A part of the village with ground of its own: what can be done there, and who is there now. Questions about
/// activities pass over those that aren't available, but see everything inside an available container.
class BaseZone : public engine::Component {
  REFLECTED(BaseZone)
 public:
  static constexpr int kOrder = -10;  // zones start before whoever fills them

  ZoneId Id() const { return _id; }
  const std::vector<engine::Ref<Character>>& Characters() const { return _characters; }
  /// Until the villager leaves the village.
  void AddCharacter(Character& character);

  /// The zone's own come before those in containers; null when there is none.
  template <class T>
  T* GetActivity() const {
    return static_cast<T*>(FindActivity(T::StaticType()));
  }
  bool HasActivityType(const engine::Type& kind) const { return FindActivity(kind) != nullptr; }
  std::vector<InteractableActivity*> GetActivitiesOfType(const engine::Type& kind) const;
  /// The free points of all these.
  int GetAvailableActivitiesCount(const engine::Type& kind) const;
  bool HasAnyAvailableActivity() const;

 protected:
  explicit BaseZone(ZoneId id) : _id(id) {}
  void OnStart() override;

 private:
  std::vector<GallivoActivity*> UsableActivities() const;
  GallivoActivity* FindActivity(const engine::Type& kind) const;

  const ZoneId _id;
  engine::Ref<engine::SceneObject> _charactersRoot;  // unturned: villagers compare world turns but make local ones
  std::vector<std::unique_ptr<GallivoActivity>> _activities;

  std::vector<engine::Ref<Character>> _characters;
};

}  // namespace Village
