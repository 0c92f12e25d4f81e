/*
 * Turns ids into resource names and loads or instantiates what they stand for: wish previews,
 * villager visuals, archetypes and the burgers they eat. The enumerators' names are part of the
 * resource names, so renaming one means renaming its resource too.
 */
#include "village/loaders.h"

#include "app/helpers/list_extensions.h"
#include "engine/data/codecs.h"
#include "engine/objects/scenes.h"
#include "gameplays/characters/character_visual.h"
#include "village/villagers/roles/abstract_archetype.h"

namespace Village {

using engine::Concat;
using engine::EnumName;

REFLECT(CharactersFactory, Kitchen::AbstractFactory)

engine::Ref<engine::Template> PreviewLoader::LoadPreview(App::BurgerId burger) const {
  const std::string name = WishPreviewPrefix + EnumName(burger);
  // A burger may have no preview; the caller then gets null and has to allow for it.
  if (!engine::Resources::HasData(name)) return nullptr;
  return engine::Scenes::Current().Services().GetAssets().Load<engine::Template>(name);
}

CharacterVisual* CharactersFactory::LoadVisualVariant(App::CharacterTypeId typeId,
                                                      App::CharacterTypeVariantId variantId,
                                                      engine::SceneObject* parent) const {
  return InstantiateTemplate<CharacterVisual>(Concat("[", EnumName(variantId), "]", EnumName(typeId)), parent);
}

AbstractArchetype* CharactersFactory::LoadArchetype(ArchetypeId typeId, ArchetypeVariantId variantId,
                                                    engine::SceneObject* parent) const {
  // The variant comes first, in brackets: Orderer with Standing gives [Standing]Orderer.
  return InstantiateTemplate<AbstractArchetype>(Concat("[", EnumName(variantId), "]", EnumName(typeId)), parent);
}

App::BurgerId WishGenerator::GetRandomBurger() const {
  return App::ListExtensions::GetRandomItem(_burgers);
}

engine::SceneObject* EatBurgerFabric::GetEatBurger(App::BurgerId burger) {
  // Only the part of the format before its first brace is used, with the burger's name put after
  // it. If no resource has that name, the demo burger is made instead.
  const std::string own = Concat(BurgerLoadStringFormat.substr(0, BurgerLoadStringFormat.find('{')), EnumName(burger));
  return engine::Scenes::Current().Services().Instantiate(engine::Resources::HasData(own) ? own : BurgerLoadDemo);
}

}  // namespace Village
