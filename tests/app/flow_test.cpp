/*
 * Leads the game through logo, village and kitchen without a player and checks which scene comes
 * up and what becomes of the order. A test asks the flow service to complete, interrupt or restart
 * the scene, then runs frames until the level changer has settled on the expected level. The
 * current order and the number of completed cycles live in services that outlast a scene, so what
 * one scene sets is read in the next. The last tests put the rating popup between a finished
 * kitchen and the village.
 */
#include <gtest/gtest.h>

#include "app/flow/game_flow_service.h"
#include "app/saves/saves_service.h"
#include "tests/kit/test_game.h"
#include "ui/popups/popup_manager.h"

namespace App {
namespace {

/// The game with all its services, in empty scenes.
class Flow : public testing::Test {
 protected:
  Flow() : game(TestGame::With::GameResources) {
    for (const char* scene : {"scenes/Logo", "scenes/Village", "scenes/KitchenBurger"}) {
      engine::Resources::AddData(
          scene, R"({"objects": [{"name": "Popups", "components": [{"type": "UI.CommonPopupInstaller"}]}]})");
    }
  }
  template <class T>
  T* Get() {
    // Resolved afresh at each call, so a test keeps no pointer across a change of scene.
    return engine::Engine::Current().Services().Resolve<T>();
  }
  // The level alone would not do: it changes while the load screen still covers the scene, and a
  // load asked for before the running one ends is dropped.
  bool Arrives(LevelId level) {
    return game.RunUntil([&] {
      return Get<LevelChanger>()->CurrentLevel() == level && !Get<LevelChanger>()->IsLoadScreenShowed() &&
             !Get<LevelChanger>()->IsLoadingStarted();
    });
  }
  void OrderBurger() {
    // The order comes first, because completing the village leads to the kitchen of the order at
    // hand.
    Get<GallivoModule>()->MakeOrder(Get<OrderService>()->GenerateOrder({}, KitchenId::Burger));
    Get<IGameFlowService>()->CompleteCurrentScene();
  }
  // Needs a current order: one made in the village, or the one a directly opened kitchen gives
  // itself.
  Order::OrderStatus OrderStatus() { return Get<OrderHolder>()->CurrentOrder->Status(); }

  TestGame game;
};

TEST_F(Flow, LeadsFromTheLogoToTheKitchenAndBack) {
  game.OpenScene("Logo");
  game.Run(1);
  EXPECT_EQ(Get<LevelChanger>()->CurrentLevel(), LevelId::Logo);
  Get<IGameFlowService>()->CompleteCurrentScene();
  ASSERT_TRUE(Arrives(LevelId::Village));
  const int cycles = Get<SavesService>()->CompletedCycles();
  OrderBurger();
  ASSERT_TRUE(Arrives(LevelId::KitchenBurger));
  EXPECT_EQ(OrderStatus(), Order::OrderStatus::Started);
  Get<IGameFlowService>()->CompleteCurrentScene();
  ASSERT_TRUE(Arrives(LevelId::Village));
  EXPECT_EQ(OrderStatus(), Order::OrderStatus::Ready);
  EXPECT_EQ(Get<SavesService>()->CompletedCycles(), cycles + 1);
}

TEST_F(Flow, AKitchenOpenedDirectlyCooksItsUsualDish) {
  game.OpenScene("KitchenBurger");
  EXPECT_EQ(OrderStatus(), Order::OrderStatus::Started);
  EXPECT_EQ(Get<OrderHolder>()->CurrentOrder->OrderIndex, static_cast<int>(BurgerId::Hamburger));
  // The order is rejected within the call, before a frame has run; the way to the village takes
  // longer.
  Get<IGameFlowService>()->InterruptScene();
  EXPECT_EQ(OrderStatus(), Order::OrderStatus::Rejected);
  EXPECT_TRUE(Arrives(LevelId::Village));
  Get<IGameFlowService>()->InterruptScene();  // only the kitchen can be left so
  game.Run(1);
  EXPECT_EQ(Get<LevelChanger>()->CurrentLevel(), LevelId::Village);
}

TEST_F(Flow, ARestartOpensTheVillageOrTheKitchenAnewButNotTheLogo) {
  game.OpenScene("Logo");
  std::string loads;
  Get<LevelChanger>()->OnStartLoad +=
      {Get<LevelChanger>(), [&](LevelId level) { loads += engine::EnumName(level) + " "; }};
  for (const LevelId level : {LevelId::Logo, LevelId::Village, LevelId::KitchenBurger}) {
    ASSERT_TRUE(Arrives(level));
    // Restarting the logo starts no load, so the first "Village" comes from completing it; the
    // village and the kitchen then add one load for the way in and one for the restart.
    Get<IGameFlowService>()->RestartScene();
    ASSERT_TRUE(Arrives(level));
    if (level != LevelId::KitchenBurger) OrderBurger();
  }
  EXPECT_EQ(loads, "Village Village KitchenBurger KitchenBurger ");
}

TEST_F(Flow, AnOrderAfterLeavingTheKitchenByItsBackButtonOpensItAgain) {
  game.OpenScene("KitchenBurger");
  // Goes past the flow service, so the kitchen's order is neither completed nor rejected when the
  // next one is made.
  Get<LevelChanger>()->StartLoadLevel(LevelId::Village, true);
  ASSERT_TRUE(Arrives(LevelId::Village));
  OrderBurger();
  EXPECT_TRUE(Arrives(LevelId::KitchenBurger));
}

TEST_F(Flow, TheRateRequestIsWaitedForButNeverHoldsTheChild) {
  game.OpenScene("KitchenBurger");
  // One cycle done makes the coming order the second, and that one brings up the rating popup.
  Get<SavesService>()->DebugSetCompletedCycles(1);
  Get<IGameFlowService>()->CompleteCurrentScene();
  game.Run(2);
  EXPECT_EQ(Get<UI::PopupManager>()->LastPopupId(), UI::PopupId::Rate);
  EXPECT_EQ(Get<LevelChanger>()->CurrentLevel(), LevelId::KitchenBurger);
  Get<UI::PopupManager>()->OnPopupClose(UI::PopupId::Rate);
  EXPECT_TRUE(Arrives(LevelId::Village));

  // Without a popup to show the game goes on at once.
  Get<UI::PopupManager>()->RegisterFactory(nullptr);
  OrderBurger();
  ASSERT_TRUE(Arrives(LevelId::KitchenBurger));
  Get<SavesService>()->DebugSetCompletedCycles(3);
  // The kitchen just loaded has a popup installer of its own, so the factory is taken away once
  // more after the load.
  Get<UI::PopupManager>()->RegisterFactory(nullptr);
  Get<IGameFlowService>()->CompleteCurrentScene();
  EXPECT_TRUE(Arrives(LevelId::Village));
}

TEST_F(Flow, ARateRequestThatAnotherSceneTookAwayCountsNoLaterOrder) {
  game.OpenScene("KitchenBurger");
  Get<SavesService>()->DebugSetCompletedCycles(1);
  Get<IGameFlowService>()->CompleteCurrentScene();
  game.Run(2);
  ASSERT_EQ(Get<UI::PopupManager>()->LastPopupId(), UI::PopupId::Rate);
  Get<LevelChanger>()->StartLoadLevel(LevelId::KitchenBurger, true);
  ASSERT_TRUE(Arrives(LevelId::KitchenBurger));
  // Closing some other popup must not pass for the answer to the abandoned request, or the count
  // would go to 3 and the kitchen would be left.
  Get<UI::PopupManager>()->OnPopupClose(UI::PopupId::Settings);
  game.Run(1);
  EXPECT_EQ(Get<SavesService>()->CompletedCycles(), 2) << "the first order counts, although it was never rated";
  EXPECT_EQ(Get<LevelChanger>()->CurrentLevel(), LevelId::KitchenBurger);
}

}  // namespace
}  // namespace App
