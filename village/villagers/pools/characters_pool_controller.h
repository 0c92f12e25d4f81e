/*
 * Makes and recycles whole villagers behind the ICharactersPoolController interface. It owns the
 * shell pool and the two controllers for looks and roles, so one Init readies all three. Disposing
 * of a villager returns all its pieces, while RemoveCharacter leaves the look and the role to its
 * caller.
 */
#pragma once

#include <optional>

#include "village/villagers/character.h"
#include "village/villagers/pools/i_characters_pool_controller.h"
#include "village/villagers/pools/piece_pool_controllers.h"

namespace Village {

/// Puts villagers together from a shell, a look and a role, each out of its own pool.
class CharactersPoolController : public engine::Component, public ICharactersPoolController {
  REFLECTED(CharactersPoolController)
 public:
  static constexpr const char* CharacterTemplateName = "Character";

  void Init() override;
  Character* CreateCharacterAutoVisual(ArchetypeId archetype, ArchetypeVariantId archetypeVariant) override;
  Character* CreateCharacterManualVisual(ArchetypeId archetype, ArchetypeVariantId archetypeVariant,
                                         App::CharacterTypeId type, App::CharacterTypeVariantId variant) override;
  /// Takes back the shell alone.
  void RemoveCharacter(Character* character) { _pool.value().ReleaseObject(character); }

  // Throws while the optional is still empty, that is, before Init.
  const App::GenericPool<Character>& Pool() const { return _pool.value(); }
  IVisualsPoolController& VisualsPoolController() { return _visualsPoolController; }
  IArchetypesPoolController& ArchetypesPoolController() { return _archetypesPoolController; }

 private:
  Character* Assemble(Character& character, CharacterVisual* visual, AbstractArchetype* archetype);
  // Needs a villager with both a look and a role, since it returns them unchecked.
  void TakeApart(Character& character);

  engine::Injected<engine::Container> _container;
  int _initCapacity = 0;  // shells made in advance
  engine::Ref<engine::SceneObject> _poolRoot;
  // The qualified name is needed because the accessor above has the same name as the type.
  Village::VisualsPoolController _visualsPoolController;
  Village::ArchetypesPoolController _archetypesPoolController;

  // Empty until Init, which has the container and the template that the pool is built from.
  std::optional<App::GenericPool<Character>> _pool;
};

}  // namespace Village
