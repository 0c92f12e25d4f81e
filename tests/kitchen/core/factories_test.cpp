/*
 * Checks that the product, grill and set factories find templates by a tag followed by enum member
 * names, or by the bare number where no member has it. All templates here carry a plain
 * ProductView, so the set factory is told that type explicitly. Requests that can't be met must
 * yield nothing and leave no trace on the board.
 */
#include "kitchen/core/composition/factories.h"

#include <gtest/gtest.h>

#include "kitchen/core/products/product_view.h"
#include "tests/kit/kitchen_game.h"

namespace {

using namespace Kitchen;

TEST(KitchenFactories, FindTheirTemplatesByTagAndMember) {
  KitchenGame game;
  for (const char* name : {"[Pouring]SaltCuttingCubes", "[Raw]SaltPeeled", "[Raw]7", "[Grilled]FlattedSalt",
                           "[PackingBurger]BigBro", "[PickSet]BigTasty"}) {
    engine::Resources::AddData(name, R"({"components": [{"type": "Kitchen.ProductView"}]})");
  }
  // This template exists but has no component, which is a different failure from a missing
  // template.
  engine::Resources::AddData("[Raw]SaltSingle", R"({"children": []})");
  game.CookOnStage(R"({"name": "Board", "components": [{"type": "Kitchen.BaseStoryBoard"}]})", R"(["Board"])");
  engine::SceneObject* board = game.Find("Board");
  const ProductsFactory& products = *game.Service<ProductsFactory>();

  EXPECT_EQ(engine::Ref(products.CreatePouringProduct(ProductId::Salt, ProductState::CuttingCubes, board))->Parent(),
            board);
  EXPECT_EQ(engine::Ref(products.CreatePeeledProduct(ProductId::Salt))->Owner()->Parent(), nullptr);
  EXPECT_TRUE(products.CreateRawProduct(static_cast<ProductId>(7), board));  // no member has this number
  EXPECT_TRUE(game.Service<GrillFactory>()->CreateGrilledFlattedMeatball<ProductView>(ProductId::Salt, board));

  const SetsFactory& sets = *game.Service<SetsFactory>();
  EXPECT_TRUE(sets.LoadPackingBurger<ProductView>(App::BurgerId::BigBro, nullptr));
  EXPECT_TRUE(sets.LoadPickSet<ProductView>(App::BurgerId::BigTasty, nullptr));

  EXPECT_FALSE(products.CreateDirtyProduct(ProductId::Salt, board));   // no such template
  EXPECT_FALSE(products.CreateSingleProduct(ProductId::Salt, board));  // it lacks the component
  game.Frame();
  // Only the pouring, raw and grilled products were given the board as parent. The peeled product,
  // burger and pick set have none, and the failed single product must be gone after the frame.
  EXPECT_EQ(board->ChildCount(), 3);
}

}  // namespace
