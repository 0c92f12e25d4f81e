/*
 * Checks that factories build a template's name from a tag and the names of enum members, and that
 * a row of serving places is read in order. The first test registers small templates under such
 * names, asks the factories for them with and without a parent, and finally counts the board's
 * children to catch leftovers. The second reads the row from scene data through a small component
 * of its own.
 */
#include "kitchen/core/composition/factories.h"

#include <gtest/gtest.h>

#include "kitchen/core/products/product_view.h"
#include "kitchen/stations/assembly/serving/packing.h"
#include "kitchen/stations/assembly/serving/serving_composition.h"
#include "tests/kit/kitchen_game.h"

namespace FactoriesTest {

using namespace Kitchen;

TEST(KitchenFactories, FindTheirTemplatesByTagAndMember) {
  KitchenGame game;
  for (const char* name :
       {"[Pouring]SaltCuttingCubes", "[Raw]SaltPeeled", "[Raw]7", "[Grilled]FlattedSalt", "[PickSet]BigTasty"}) {
    engine::Resources::AddData(name, R"({"components": [{"type": "Kitchen.ProductView"}]})");
  }
  // LoadPackingBurger is called without a type argument and looks for this component, so its
  // template can't be a plain ProductView like the others.
  engine::Resources::AddData("[PackingBurger]BigBro",
                             R"({"components": [{"type": "Kitchen.SceneParts.Serving.PackingBurger"}]})");
  engine::Resources::AddData("[Raw]SaltSingle", R"({"children": []})");
  game.CookOnStage(R"({"name": "Board", "components": [{"type": "Kitchen.BaseStoryBoard"}]})", R"(["Board"])");
  engine::SceneObject* board = game.Find("Board");
  const ProductsFactory& products = *game.Service<ProductsFactory>();

  EXPECT_EQ(engine::Ref(products.CreatePouringProduct(ProductId::Salt, ProductState::CuttingCubes, board))->Parent(),
            board);
  EXPECT_EQ(engine::Ref(products.CreatePeeledProduct(ProductId::Salt))->Owner()->Parent(), nullptr);
  // The number itself takes the place of the member's name, which is why a template called
  // "[Raw]7" was registered above.
  EXPECT_TRUE(products.CreateRawProduct(static_cast<ProductId>(7), board));  // no member has this number
  EXPECT_TRUE(game.Service<GrillFactory>()->CreateGrilledFlattedMeatball<ProductView>(ProductId::Salt, board));

  const SetsFactory& sets = *game.Service<SetsFactory>();
  const engine::Ref packed = sets.LoadPackingBurger(App::BurgerId::BigBro, board);
  packed->Init();
  EXPECT_EQ(packed->GetTransform()->Parent(), board);
  EXPECT_TRUE(sets.LoadPickSet<ProductView>(App::BurgerId::BigTasty, nullptr));

  EXPECT_FALSE(products.CreateDirtyProduct(ProductId::Salt, board));   // no such template
  EXPECT_FALSE(products.CreateSingleProduct(ProductId::Salt, board));  // it lacks the component
  game.Frame();
  // The four are the pouring, raw and grilled products and the packed burger. The peeled product
  // and the pick set were made without a parent, and the two failed requests must leave nothing on
  // the board once a frame has passed.
  EXPECT_EQ(board->ChildCount(), 4);
}

// Holds a CompositionWps as a reflected field, because a row is a plain value that needs some
// component to be filled from scene data.
class RowOfExtras : public engine::Component {
  REFLECTED(RowOfExtras)
 public:
  SceneParts::Serving::CompositionWps row;
};
REFLECT(RowOfExtras, Component, row)

TEST(KitchenSets, ARowOfPlacesIsReadInTheOrderOfItsFile) {
  TestGame game;
  game.Open(R"({"objects": [
    {"name": "Row", "components": [{"type": "FactoriesTest.RowOfExtras", "row": {"_sets": ["Right", "Left"]}}]},
    {"name": "Left", "components": [{"type": "Kitchen.SceneParts.Serving.CompositionWpsSet", "_showWp": "."}]},
    {"name": "Right", "components": [{"type": "Kitchen.SceneParts.Serving.CompositionWpsSet", "_showWp": "."}]}]})");
  const auto& places = game.Find("Row")->Get<RowOfExtras>()->row.Sets();
  ASSERT_EQ(places.size(), 2u);
  // Left stands before Right in the scene but after it in "_sets", so this order can only come
  // from the list. A "_showWp" of "." points to the object that holds the set.
  EXPECT_EQ(places[0]->ShowWp().Get(), game.Find("Right"));
  EXPECT_EQ(places[1]->ShowWp().Get(), game.Find("Left"));
}

}  // namespace FactoriesTest
