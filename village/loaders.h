#pragma once

#include <vector>

#include "app/ids.h"
#include "gameplays/common/abstract_factory.h"
#include "village/villagers/archetype_id.h"

// The village's templates and burgers by name.

namespace Village {

class AbstractArchetype;
class CharacterVisual;

class PreviewLoader {
 public:
  static constexpr const char* WishPreviewPrefix = "[WishPreview]";

  /// The template itself; none when the burger has no such picture.
  engine::Ref<engine::Template> LoadPreview(App::BurgerId burger) const;
};

/// Makes looks and roles outside the pools: "[Regular]Cat", "[Standing]Orderer".
class CharactersFactory : public Kitchen::AbstractFactory {
  REFLECTED(CharactersFactory)
 public:
  CharacterVisual* LoadVisualVariant(App::CharacterTypeId typeId, App::CharacterTypeVariantId variantId,
                                     engine::SceneObject* parent) const;
  AbstractArchetype* LoadArchetype(ArchetypeId typeId, ArchetypeVariantId variantId, engine::SceneObject* parent) const;
};

class WishGenerator {
 public:
  App::BurgerId GetRandomBurger() const;

 private:
  std::vector<App::BurgerId> _burgers{App::BurgerId::Hamburger, App::BurgerId::Cheeseburger};
};

class EatBurgerFabric {
 public:
  static constexpr std::string_view BurgerLoadStringFormat = "[EatBurger]{0}";
  static constexpr std::string_view BurgerLoadDemo = "[EatBurger]Demo";

  /// A new burger to eat, at the top of the scene: the usual one, unless this one has a model of its own.
  static engine::SceneObject* GetEatBurger(App::BurgerId burger);
};

}  // namespace Village
