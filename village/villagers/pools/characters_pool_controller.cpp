/*
 * Assembles villagers from three pools and takes them apart again. Init makes the pools and must
 * come before the first creation. A create call takes a shell, fetches a look and a role for it,
 * joins them and sets the dispose action, which later sends each piece back to where it came from.
 */
#include "village/villagers/pools/characters_pool_controller.h"

#include "engine/data/codecs.h"
#include "village/villagers/abilities/dispose_ability.h"

namespace Village {

REFLECT(CharactersPoolController, Component, _container, _initCapacity, _poolRoot, _visualsPoolController,
        _archetypesPoolController)

void CharactersPoolController::Init() {
  _pool.emplace(&*_container, _container->GetAssets().Load<engine::Template>(CharacterTemplateName), _initCapacity,
                _poolRoot.Get());
  _archetypesPoolController.Init(*_container);
  _visualsPoolController.Init(*_container);
}

Character* CharactersPoolController::CreateCharacterAutoVisual(ArchetypeId archetype,
                                                               ArchetypeVariantId archetypeVariant) {
  // Throws std::bad_optional_access if Init hasn't run.
  const engine::Ref<Character> shell = _pool.value().GetObjectFromPool();
  CharacterVisual* visual = _visualsPoolController.GetLeastUsedVisual(shell->VisualRoot());
  return Assemble(*shell, visual,
                  _archetypesPoolController.GetArchetype(archetype, archetypeVariant, shell->ArchetypeRoot()));
}

Character* CharactersPoolController::CreateCharacterManualVisual(ArchetypeId archetype,
                                                                 ArchetypeVariantId archetypeVariant,
                                                                 App::CharacterTypeId type,
                                                                 App::CharacterTypeVariantId variant) {
  const engine::Ref<Character> shell = _pool.value().GetObjectFromPool();
  // Here the look and the role are both given the shell's own root, where the automatic way uses
  // its visual and archetype roots.
  CharacterVisual* visual = _visualsPoolController.GetVisual(type, variant, shell->Root());
  return Assemble(*shell, visual, _archetypesPoolController.GetArchetype(archetype, archetypeVariant, shell->Root()));
}

Character* CharactersPoolController::Assemble(Character& character, CharacterVisual* visual,
                                              AbstractArchetype* archetype) {
  character.Init(visual, archetype);
  // The action refers to the shell, not to its pieces: TakeApart returns the look and the role
  // that the shell has at that moment.
  character.GetAbility<DisposeAbility>()->SetDisposeAction({this, [this, &character] { TakeApart(character); }});
  return &character;
}

void CharactersPoolController::TakeApart(Character& character) {
  // Disposed of twice, its pieces would be handed out to two villagers at once.
  if (!_pool->IsObjectExistInPool(&character)) return;
  // The reset needs the role still joined to the shell. The shell goes back last, so that it can't
  // be handed out again while its old look and role are still being returned.
  character.Reset();
  _visualsPoolController.ReturnVisual(character.Visual());
  _archetypesPoolController.ReturnArchetype(character.GetArchetype());
  RemoveCharacter(&character);
}

}  // namespace Village
