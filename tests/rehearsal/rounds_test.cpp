/*
 * Plays twenty orders in a row from the first start and checks in each round that the line, the
 * order and the saved count agree. The kitchen is replaced by one short step that needs no touch.
 * A round waits for a wish, takes it or picks another burger, then leaves the kitchen or lets it
 * finish, and ends in the village. Each round begins where the last one ended, so an ASSERT stops
 * the test once the child isn't where the next step needs it.
 */
#include <gtest/gtest.h>

#include <set>

#include "app/orders/order.h"
#include "app/saves/saves_service.h"
#include "sound/sound_manager.h"
#include "tests/kit/fresh_saves.h"
#include "tests/kit/test_game.h"
#include "tests/kit/trial_recipe.h"
#include "tests/rehearsal/child/child.h"
#include "tests/rehearsal/run/menus.h"
#include "ui/touch/input_block_manager.h"
#include "village/line/line_controller.h"
#include "village/villagers/character.h"

namespace RoundsTest {

using App::BurgerId;
using App::LevelId;
using namespace Rehearsal;

/// Every burger is cooked in one short step, on the kitchen's bare stage.
void UseQuickKitchen() {
  engine::Resources::AddData("scenes/KitchenBurger", R"({"objects": [{"template": "kitchen/stage"},
    {"name": "Sizzle", "components": [{"type": "Kitchen.SimpleCinemaStoryBoard", "_step": {"bars": "Hide"}},
      {"type": "Kitchen.KitchenCameraTransition", "_cameraBehaviors": [{"delay": 5}]}]}]})");
  // All burgers get the recipe, because the villagers' wishes decide which ones are cooked.
  for (const BurgerId burger : engine::EnumValues<BurgerId>()) UseRecipe(R"(["Sizzle"])", burger);
}

int VillagersInLine() {
  const Village::Line& line = engine::World::Current().Find<Village::LineController>()->Orderers();
  // An entry whose villager isn't running isn't counted, so the result can be smaller than the
  // line.
  return int(std::ranges::count_if(line, [](const Village::LineEntry& entry) { return entry.villager->IsRunning(); }));
}

TEST(Rounds, TwentyOfThemFromTheVeryFirstStart) {
  const FreshSaves saves;
  TestGame game(TestGame::With::GameResources);
  UseQuickKitchen();
  game.OpenScene("Logo");
  Child child(15);
  ASSERT_TRUE(PassFirstStart(child));
  EXPECT_TRUE(child.WaitUntil([] { return GameService<Sound::SoundManager>().IsPlayed("m_location_music"); }, 1));

  int served = 0;
  std::set<int> cooked;
  std::set<App::CharacterTypeId> guests;
  for (int round = 1; round <= 20; ++round) {
    SCOPED_TRACE(engine::Concat("round ", round));
    // The child chooses in rounds 3, 7, 11, 15 and 19 and gives up in 4, 9, 14 and 19, so round 19
    // does both and sixteen orders are served. It doesn't watch in 2, 5, 8 and so on up to 20.
    const bool chooses = round % 4 == 3, givesUp = round % 5 == 4, watches = round % 3 != 2;

    ASSERT_TRUE(WaitForNextOrder(child));
    EXPECT_TRUE(UI::InputBlockManager::IsInputEnabled());
    EXPECT_GE(VillagersInLine(), 3);
    // A copy, to compare with after the line has moved on.
    const App::Order wish = *game.World().Find<Village::LineController>()->CurrentOrder();
    // Differs from the wish in any case, so a choice that was ignored would show.
    const BurgerId choice = wish.OrderIndex == int(BurgerId::BigBro) ? BurgerId::Cheeseburger : BurgerId::BigBro;
    chooses ? PickInTheChooser(child, choice) : TakeTheWish(child);
    ASSERT_TRUE(ArrivesAt(child, LevelId::KitchenBurger));
    // Shared, so that the status can still be read in the village, whatever the holder has by
    // then.
    const std::shared_ptr<App::Order> order = GameService<App::OrderHolder>().CurrentOrder;
    EXPECT_EQ(order->OrderIndex, chooses ? int(choice) : wish.OrderIndex);
    EXPECT_EQ(order->OrdererInfo.Type, wish.OrdererInfo.Type);

    if (givesUp) {
      ASSERT_TRUE(LeaveTheKitchen(child));
    }
    ASSERT_TRUE(ArrivesAt(child, LevelId::Village));
    EXPECT_EQ(order->Status() == App::Order::OrderStatus::Ready, !givesUp);
    EXPECT_EQ(VillagersInLine(), 4);
    // `served` stays as it is, so an abandoned order that was saved as completed would show at the
    // next served one.
    if (givesUp) continue;
    EXPECT_EQ(GameService<App::SavesService>().CompletedCycles(), ++served);
    cooked.insert(order->OrderIndex);
    guests.insert(order->OrdererInfo.Type);
    if (watches) WatchTheReward(child, *order);  // or it taps the next wish while the guest still eats
  }
  ASSERT_TRUE(WaitForNextOrder(child));
  EXPECT_TRUE(UI::InputBlockManager::IsInputEnabled());
  EXPECT_GE(VillagersInLine(), 3);
  EXPECT_GE(cooked.size(), 4u);
  EXPECT_GE(guests.size(), 4u) << "the same few are always next";
  EXPECT_EQ(child.Complaints(), "");
}

}  // namespace RoundsTest
