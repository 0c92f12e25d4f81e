#pragma once

#include "app/ids.h"
#include "village/villagers/abilities/abstract_ability.h"
#include "village/villagers/archetype_id.h"

namespace Village {

/// What abilities see of their villager.
class ICharacter {
 public:
  virtual ~ICharacter() = default;

  virtual engine::SceneObject* Root() const = 0;
  virtual engine::SceneObject* ArchetypeRoot() const = 0;
  virtual engine::SceneObject* VisualRoot() const = 0;
  virtual Village::ArchetypeId ArchetypeId() const = 0;
  virtual App::CharacterTypeId TypeId() const = 0;

  /// The first of its kind, or none.
  template <class T>
  engine::Ref<T> GetAbility() const {
    return static_cast<T*>(FindAbility(T::StaticType()));
  }

 protected:
  virtual AbstractAbility* FindAbility(const engine::Type& kind) const = 0;
};

}  // namespace Village
