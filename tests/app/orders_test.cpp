/*
 * Checks which dishes villagers order, how an order becomes an icon, and how levels are matched to
 * scene types. The fixture binds the burger table, the order service and the preview services in
 * the engine's container, and the tests resolve them from there. For the burger kitchen, the
 * OrderIndex of a generated order is a BurgerId, and the preview service finds the icon's template
 * by that dish.
 */
#include <gtest/gtest.h>

#include "app/flow/scene_types_config.h"
#include "app/orders/burger_table.h"
#include "app/orders/order_service.h"
#include "tests/kit/test_game.h"
#include "village/order_preview_service.h"

namespace App {
namespace {

class Orders : public testing::Test {
 protected:
  Orders() {
    game.Open(R"({"objects": []})");
    engine::Container& services = engine::Engine::Current().Services();
    services.Bind<BurgerTable>().From(services.GetAssets().Load<BurgerTable>("Burgers"));
    services.Bind<OrderService>();
    services.Bind<OrderPreviewLoaderFactory>();
    services.Bind<OrderPreviewService>();
    service = services.Resolve<OrderService>();
    service->Initialize();
  }
  // Asks for this many orders in a row and gives their dishes. The service keeps its turn between
  // calls, so a second call would not start over; a count of zero or less gives an empty list.
  std::vector<BurgerId> Order(int count) {
    std::vector<BurgerId> burgers;
    while (count-- > 0) {
      burgers.push_back(static_cast<BurgerId>(service->GenerateOrder({}, KitchenId::Burger)->OrderIndex));
    }
    return burgers;
  }

  struct Content {
    Content() { engine::Resources::AddData("Burgers", R"({"_comingSoon": ["BigTasty"]})"); }
  };
  TestGame game;
  // Members are built in the order of their declaration, before the constructor's body. The
  // table's data is therefore in place when the body loads "Burgers".
  Content content;
  OrderService* service;
};

TEST_F(Orders, VillagersAskForTheBurgersInTurnButNotForThoseComingSoon) {
  // BigTasty is listed as coming soon and is left out, so five dishes make a round and the sixth
  // order is a Hamburger again.
  EXPECT_EQ(Order(6), (std::vector{BurgerId::Hamburger, BurgerId::Cheeseburger, BurgerId::DoubleSmash, BurgerId::BigBro,
                                   BurgerId::MushroomSwiss, BurgerId::Hamburger}));
}

TEST_F(Orders, AKitchenWithoutOrdersOrIconsSaysSo) {
  EXPECT_THROW(service->GenerateOrder({}, KitchenId::Pizza), std::invalid_argument);
  const auto* previews = engine::Engine::Current().Services().Resolve<OrderPreviewService>();
  // The parent may be null here, because no loader is found for Pizza: the result is empty and the
  // log names the kitchen.
  EXPECT_FALSE(previews->GetOrderPreview(App::Order({}, KitchenId::Pizza, 0), nullptr));
  EXPECT_TRUE(game.log.Saw("Отсутствует PreviewLoader для  Pizza"));
}

TEST_F(Orders, AnOrderShowsAsTheIconOfItsDish) {
  // The template's name is the "[BubbleIcon]" prefix followed by the name of the dish, so renaming
  // a BurgerId also changes which resource is looked for.
  engine::Resources::AddData("[BubbleIcon]BigBro", R"({"components": [{"type": "Village.BubbleIcon"}]})");
  const auto* previews = engine::Engine::Current().Services().Resolve<OrderPreviewService>();
  engine::SceneObject* bubble = engine::SceneObject::Create("Bubble");
  const Village::BubbleIcon* icon =
      previews->GetOrderPreview(App::Order({}, KitchenId::Burger, static_cast<int>(BurgerId::BigBro)), bubble);
  ASSERT_TRUE(icon);
  EXPECT_EQ(icon->Owner()->Parent(), bubble);
}

TEST(SceneTypes, AreReadFromTheTable) {
  TestGame game;
  engine::Resources::AddData("SceneTypes", R"({"_infos": [{"Level": "Logo", "type": "Logo"},
      {"Level": "KitchenBurger", "type": "Kitchen"}]})");
  const auto* types = engine::Engine::Current().Services().GetAssets().Load<SceneTypesConfig>("SceneTypes");
  EXPECT_EQ(types->GetSceneType(LevelId::KitchenBurger), SceneType::Kitchen);
  EXPECT_EQ(types->GetFullListOfLevels(SceneType::Kitchen), std::vector{LevelId::KitchenBurger});
  // A level that the table does not list has no scene type at all, not a default one.
  EXPECT_FALSE(types->GetSceneType(LevelId::Village));
}

}  // namespace
}  // namespace App
