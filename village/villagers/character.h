#pragma once

#include <memory>
#include <vector>

#include "engine/objects/component.h"
#include "village/villagers/i_character.h"

namespace Village {

class AbstractArchetype;
class BaseZone;

/// A villager: a shell with abilities that wears a look and plays a role. The pools put the three together, and
/// everybody else drives it through its abilities.
///
///     villager->GetAbility<MoveAbility>()->MoveTo(bench, {this, [this] { SitDown(); }});
class Character : public engine::Component, public ICharacter {
  REFLECTED(Character)
 public:
  /// One that was placed by hand has no role.
  void Init(CharacterVisual* visual, AbstractArchetype* archetype);
  /// Gives the role its zone, and keeps the villager on that zone's ground.
  void SetZone(BaseZone* zone);
  /// Drops whatever it was doing or waiting for, before the shell becomes somebody else.
  void Reset();

  engine::SceneObject* Root() const override { return Owner(); }
  engine::SceneObject* ArchetypeRoot() const override { return _archetypeRoot.Get(); }
  engine::SceneObject* VisualRoot() const override { return _visualRoot.Get(); }
  Village::ArchetypeId ArchetypeId() const override;
  App::CharacterTypeId TypeId() const override;
  App::CharacterTypeVariantId TypeVariantId() const;
  AbstractArchetype* GetArchetype() const { return _abstractArchetype.Get(); }
  CharacterVisual* Visual() const { return _visual.Get(); }

 protected:
  void OnStart() override;
  AbstractAbility* FindAbility(const engine::Type& kind) const override;

 private:
  engine::Ref<engine::SceneObject> _archetypeRoot;
  engine::Ref<engine::SceneObject> _visualRoot;
  std::vector<std::unique_ptr<AbstractAbility>> _abilities;

  engine::Ref<CharacterVisual> _visual;
  engine::Ref<AbstractArchetype> _abstractArchetype;
};

/// Gives a villager that stands in the scene by hand, such as the cook, its look.
class CharacterVisualSetter : public engine::Component {
  REFLECTED(CharacterVisualSetter)
 protected:
  void OnCreate() override;

 private:
  engine::Ref<Character> _character;
  engine::Ref<CharacterVisual> _characterVisual;
};

}  // namespace Village
