#pragma once

#include "engine/container/container.h"

namespace Village {

class Character;

/// A place for one villager at a time. Whoever is put on it faces as its object does.
class InteractionPoint : public engine::Component {
  REFLECTED(InteractionPoint)
 public:
  bool IsOccupied() const { return bool(_character); }
  /// On the walkable ground, if there is any within a metre.
  engine::vec3 GetClosestPosition() const;

  /// Until it is released, or the villager leaves the village.
  void Reserve(Character& character);
  void Release() { _character = nullptr; }

 private:
  engine::Ref<engine::SceneObject> _target;  // the spot itself

  engine::Ref<Character> _character;
};

class InteractionPointFactory : public engine::Service {
  REFLECTED(InteractionPointFactory)
 public:
  static constexpr const char* InteractionPointName = "InteractionPoint";

  InteractionPoint* CreateInteractionPoint(engine::SceneObject* parent) const {
    return _container->Instantiate<InteractionPoint>(InteractionPointName, parent);
  }

 private:
  engine::Injected<engine::Container> _container;
};

}  // namespace Village
