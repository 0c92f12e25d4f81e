/*
 * Draws the extras on offer at random. Generate asks the concrete kind for its full list and its
 * count, then moves that many items out of the list into the result.
 */
#include "kitchen/stations/assembly/serving/product_generators.h"

#include "app/helpers/list_extensions.h"
#include "engine/data/codecs.h"

namespace Kitchen::Storyboards::Serving::Pick {

REFLECT(AbstractProductGenerator, DataObject)
REFLECT(DrinkGenerator, AbstractProductGenerator)
REFLECT(GlovesGenerator, AbstractProductGenerator)
REFLECT(PotatosGenerator, AbstractProductGenerator)
REFLECT(SaucesGenerator, AbstractProductGenerator)

std::vector<ProductId> AbstractProductGenerator::Generate() const {
  // The pool is a fresh list on every call, so earlier draws have no influence. A drawn item
  // leaves the pool and cannot come twice: for sauces, 4 of 6 are drawn and 2 stay behind. Where
  // the count equals the list, as with gloves, only the order is random.
  std::vector<ProductId> drawn, pool = AllProducts();
  while (drawn.size() < Count()) drawn.push_back(App::ListExtensions::RemoveRandomItem(pool));
  return drawn;
}

std::vector<ProductId> DrinkGenerator::AllProducts() const {
  using enum ProductId;
  return {DrinkCoca, DrinkDrew, DrinkLime, DrinkOrange, DrinkPerry, DrinkSoda};
}

std::vector<ProductId> GlovesGenerator::AllProducts() const {
  return {ProductId::ServingGlovesBlack, ProductId::ServingGlovesWhite};
}

std::vector<ProductId> PotatosGenerator::AllProducts() const {
  return {ProductId::PotatoWedges, ProductId::PotatoFrenchFries};
}

std::vector<ProductId> SaucesGenerator::AllProducts() const {
  using enum ProductId;
  return {PackagedSauceKetchup, PackagedSauceMustard, PackagedSauceMayonnaise,
          PackagedSauceBbq,     PackagedSauceCheese,  PackagedSauceSweetSour};
}

}  // namespace Kitchen::Storyboards::Serving::Pick
