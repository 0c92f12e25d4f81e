#pragma once

#include <string>

#include "kitchen/core/recipes/recipes.h"

namespace engine {
class Assets;
}

namespace Kitchen::Configs {

/// Finds a burger's recipe among the game's data.
class RecipeLoader {
 public:
  /// "1.[Hamburger]Recipe".
  static std::string RecipeName(App::BurgerId burger);
  /// Null when there is none, or when it has holes; the log says which.
  static BurgerRecipe* LoadRecipe(engine::Assets& assets, App::BurgerId burger);
};

/// What the storyboards of one phase read of the recipe.
class AbstractRecipeHolderModule {
 public:
  explicit AbstractRecipeHolderModule(Configs::BurgerRecipe& recipe) : _burgerRecipe(&recipe) {}
  Configs::BurgerRecipe& BurgerRecipe() const { return *_burgerRecipe; }

 private:
  engine::Ref<Configs::BurgerRecipe> _burgerRecipe;
};

/// The recipe's own lists, not copies.
class CollectingRecipeHolderModule : public AbstractRecipeHolderModule {
 public:
  using AbstractRecipeHolderModule::AbstractRecipeHolderModule;
  std::vector<ProductId>& GetFridgeDoorProducts() const;
  std::vector<ProductId>& GetFridgeShelvesProducts() const;
  std::vector<ProductId>& GetRackProducts() const;
};

class ColdProcessingRecipeHolderModule : public AbstractRecipeHolderModule {
 public:
  using AbstractRecipeHolderModule::AbstractRecipeHolderModule;
  /// The products whose branches have not been played.
  std::vector<ProductId> GetHubProductsList() const;
};

/// The recipe that is being cooked, ready to be walked.
class RecipeHolder {
 public:
  RecipeHolder(engine::Container& container, Configs::BurgerRecipe& recipe);

  Configs::BurgerRecipe& BurgerRecipe() const { return _recipe.BurgerRecipe(); }
  App::BurgerId BurgerId() const { return BurgerRecipe().BurgerId(); }

  const CollectingRecipeHolderModule& Collecting() const { return _collecting; }
  const ColdProcessingRecipeHolderModule& ColdProcessing() const { return _coldProcessing; }
  const AbstractRecipeHolderModule& HotProcessing() const { return _recipe; }
  const AbstractRecipeHolderModule& BuildingBurger() const { return _recipe; }
  const AbstractRecipeHolderModule& Serving() const { return _recipe; }

 private:
  AbstractRecipeHolderModule _recipe;
  CollectingRecipeHolderModule _collecting;
  ColdProcessingRecipeHolderModule _coldProcessing;
};

}  // namespace Kitchen::Configs
