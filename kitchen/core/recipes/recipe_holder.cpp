/*
 * Loads a burger's recipe by the file name built from its id, and readies a recipe for being
 * played. The modules hold no lists of their own: what they return is read from the recipe at the
 * moment of the call.
 */
#include "kitchen/core/recipes/recipe_holder.h"

#include "engine/data/assets.h"
#include "kitchen/core/recipes/step_catalog.h"

namespace Kitchen::Configs {

std::string RecipeLoader::RecipeName(App::BurgerId burger) {
  return engine::Concat(static_cast<int>(burger), ".[", engine::EnumName(burger), "]Recipe");
}

BurgerRecipe* RecipeLoader::LoadRecipe(engine::Assets& assets, App::BurgerId burger) {
  const StepCatalog& catalog = StepCatalog::Of(assets);
  // The count runs on over everything the catalog reads, so only a rise during this load matters:
  // 3 before and 5 after gives null.
  const int faultsBefore = catalog.Faults();
  auto* recipe = dynamic_cast<BurgerRecipe*>(StepCatalog::LoadFile(assets, RecipeName(burger)));
  return catalog.Faults() == faultsBefore ? recipe : nullptr;
}

std::vector<ProductId>& CollectingRecipeHolderModule::GetFridgeDoorProducts() const {
  return BurgerRecipe().CollectingFridge().ProductsToCollectingOnDoor();
}

std::vector<ProductId>& CollectingRecipeHolderModule::GetFridgeShelvesProducts() const {
  return BurgerRecipe().CollectingFridge().ProductsToCollectingOnShelves();
}

std::vector<ProductId>& CollectingRecipeHolderModule::GetRackProducts() const {
  return BurgerRecipe().CollectingRack().ProductsToCollecting();
}

std::vector<ProductId> ColdProcessingRecipeHolderModule::GetHubProductsList() const {
  // A branch leaves this list when it starts, not when it ends. A recipe without a hub gives an
  // empty list.
  const ProductHubSequence* hub = BurgerRecipe().ColdProcessingHub();
  return hub ? hub->GetActiveBranches() : std::vector<ProductId>();
}

RecipeHolder::RecipeHolder(engine::Container& container, Configs::BurgerRecipe& recipe)
    : _recipe(recipe), _collecting(recipe), _coldProcessing(recipe) {
  // Fills the recipe's queue with its children; with an empty queue the first GetNextStep would
  // already report the end.
  recipe.Init();
  recipe.Inject(container);
}

}  // namespace Kitchen::Configs
