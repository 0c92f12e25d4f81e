/*
 * Checks the debug pages that slide out of drawers in the village and the overlay over the
 * kitchen, mostly by playing on with a simulated child to see that the game still works. Tests
 * that need the pages start as a development build; the others use the panel alone or show that a
 * player gets nothing. Choices travel from the panel or a page through preferences and services
 * into the next scene, so most tests set something in the village and look for it in the kitchen.
 * Drawer pages have positions that outlast a test step, which makes the number of moves matter.
 */
#include "app/loading/level_changer.h"
#include "app/orders/order.h"
#include "app/saves/saves_service.h"
#include "debug/village/village_debug_panel.h"
#include "engine/data/assets.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/platform/application.h"
#include "kitchen/core/kitchen_scene_controller.h"
#include "kitchen/core/kitchen_state_machine.h"
#include "tests/debug/panel_fixture.h"
#include "tests/rehearsal/child/child.h"
#include "tests/rehearsal/run/menus.h"

namespace {

using App::LevelId;

/// The village's page and the kitchen's overlay.
class DebugScenePages : public PanelFixture {
 protected:
  void StartAsDeveloper() {
    // The identity is set before the scene opens, since the scene decides by it whether to build
    // the debug pages.
    engine::Application::SetIdentity({.developmentBuild = true});
    game.OpenScene("Village");
    game.Run(1);
    ASSERT_TRUE(game.RunUntil([] { return UI::InputBlockManager::IsInputEnabled(); }, 60));
  }
  // One tap moves the page to its next position, and 0.4 seconds let it slide there. The burgers'
  // page has three: from rest, the second move brings it fully out and the third puts it away
  // again. The actions' page is out after one move and away after the next.
  void MoveThePage(const char* drawer = "BurgersDrawer") {
    Tap(*Page(drawer)->Find("DebugTab"));
    game.Run(0.4f);
  }
  bool Arrives(LevelId level) {
    return game.RunUntil([=] { return Rehearsal::IsAt(level); }, 20);
  }
  // The rows are switches, so this shows the overlay only if both were off before.
  void ShowTheOverlay() { Press({"Debug", "Construction", "Override Enabled", "Overlay Enabled", "Close"}); }
  const engine::SceneObject* Overlay() { return game.Find("DevOverlay"); }
  // Looked up on each call, because a change of scene replaces the drawer and its page.
  const engine::SceneObject* Page(const char* drawer = "BurgersDrawer") { return game.Find(drawer)->Find("DebugPage"); }
};

TEST_F(DebugScenePages, APlayerHasNeitherWhateverAnEarlierRunHasStored) {
  // Both switches are stored as a developer would have left them; a player's build must ignore
  // them and create no canvas at all.
  engine::Preferences::SetInt("Override", 1);
  engine::Preferences::SetInt("Overlay", 1);
  for (const char* scene : {"Village", "KitchenBurger"}) {
    game.OpenScene(scene);
    game.Run(1);
    EXPECT_FALSE(game.World().Find<engine::CanvasRect>()) << scene;
  }
}

TEST_F(DebugScenePages, ThePickedBurgerIsCookedWithTheChosenRatioUnderTheOverlayAndHandedOver) {
  StartAsDeveloper();
  Press({"Debug", "Construction", "Override Enabled", "Overlay Enabled"});
  // The override starts at 60%, and three steps down must bring it to zero, which the kitchen and
  // the overlay then report.
  Press({"-", "-", "-"}, RowAfter("Override Enabled"));
  Press({"Close"});
  MoveThePage();
  MoveThePage();
  Press({"Cheeseburger"}, Page());
  ASSERT_TRUE(Arrives(LevelId::KitchenBurger));
  game.Run(1);
  EXPECT_NEAR(game.World().Find<Kitchen::KitchenSceneController>()->GetInteractiveBalance(), 0, 1e-6f);
  EXPECT_TRUE(Shown("Cheeseburger", Overlay()) && Shown("0%", Overlay()));

  const auto* steps = game.World().Find<Kitchen::KitchenStateMachine>();
  // The name of the first step is kept so that the wait below can tell when the machine has moved
  // on.
  const std::string first = steps->CurrentStoryBoardName();
  Rehearsal::Child child(10);
  ASSERT_TRUE(child.PlayUntil([&] { return steps->CurrentStoryBoardName() != first; }));
  EXPECT_TRUE(Shown(steps->CurrentStoryBoardName(), Overlay()));

  // Holding the order here keeps it alive and readable even if the holder lets go of it when it is
  // done.
  const std::shared_ptr<App::Order> order = Service<App::OrderHolder>().CurrentOrder;
  ASSERT_TRUE(child.PlayUntil([&] { return order->Status() == App::Order::OrderStatus::Ready; }, 900));
  ASSERT_TRUE(Arrives(LevelId::Village));
  EXPECT_TRUE(Rehearsal::WaitForNextOrder(child));
  EXPECT_EQ(Service<App::SavesService>().CompletedCycles(), 1);
}

TEST_F(DebugScenePages, TheVillageTakesNoTapsWhileThePageIsOutAndAPickedBurgerCanBeGivenUp) {
  StartAsDeveloper();
  Rehearsal::Child child(10);
  ASSERT_TRUE(Rehearsal::WaitForNextOrder(child));
  // A page that is put away lies beyond the right edge of the screen, so the position of one of
  // its labels tells where it is.
  const auto isInSight = [&] { return PlaceOf(*Shown("BigBro", Page())->Owner()).x < engine::Screen::Width(); };
  // The fourth move starts a new round, so the page ends partly out. Even then the village must
  // ignore the tap on the wish, and one more move makes it fully visible for picking.
  for (const bool inSight : {false, true, false, false}) {
    MoveThePage();
    EXPECT_EQ(isInSight(), inSight);
    EXPECT_EQ(Page()->Get<Village::Common::Debug::DebugContentPage>()->IsFullyShowed(), inSight);
  }
  Rehearsal::TakeTheWish(child);
  EXPECT_TRUE(Rehearsal::IsAt(LevelId::Village));
  MoveThePage();
  Press({"SurfTurf"}, Page());
  ASSERT_TRUE(Arrives(LevelId::KitchenBurger));
  EXPECT_TRUE(Rehearsal::LeaveTheKitchen(child) && Arrives(LevelId::Village));

  ASSERT_TRUE(Rehearsal::WaitForNextOrder(child));
  // Three moves are a whole round: the page is away again and the wish can be taken.
  for (int move = 0; move < 3; ++move) MoveThePage();
  Rehearsal::TakeTheWish(child);
  EXPECT_TRUE(Arrives(LevelId::KitchenBurger));
}

TEST_F(DebugScenePages, TheActionsSwitchTheKitchensOverlayAndKeepTheVillageDeafWhenTheOtherPageGoes) {
  StartAsDeveloper();
  Rehearsal::Child child(10);
  ASSERT_TRUE(Rehearsal::WaitForNextOrder(child));
  Press({"Debug", "Construction", "Override Enabled", "Close"});
  MoveThePage("ActionsDrawer");
  Press({"Overlay"}, Page("ActionsDrawer"));
  // The burgers' page makes its whole round while the actions' page stays out. Its leaving must
  // not wake the village, which is still covered by the other one.
  for (int move = 0; move < 3; ++move) MoveThePage();
  Rehearsal::TakeTheWish(child);
  EXPECT_TRUE(Rehearsal::IsAt(LevelId::Village));

  MoveThePage("ActionsDrawer");
  Rehearsal::TakeTheWish(child);
  ASSERT_TRUE(Arrives(LevelId::KitchenBurger));
  EXPECT_TRUE(Overlay()->ActiveSelf());
}

TEST_F(DebugScenePages, AfterAJumpWithoutTheLoadScreenTheKitchenCooksAndTheVillageOrders) {
  StartAsDeveloper();
  Rehearsal::Child child(10);
  Press({"Debug", "Scenes", "KitchenBurger"});
  ASSERT_TRUE(Arrives(LevelId::KitchenBurger));
  ASSERT_TRUE(child.PlayUntil([&] { return Service<App::SavesService>().CompletedCycles() == 1; }, 900));
  ASSERT_TRUE(Arrives(LevelId::Village));

  // The jumps follow one another without waiting for an arrival; the village, asked for last, must
  // still be able to give out orders.
  for (const char* level : {"Logo", "KitchenBurger", "Village"}) Press({"Debug", "Scenes", level});
  ASSERT_TRUE(Rehearsal::WaitForNextOrder(child));
  Rehearsal::TakeTheWish(child);
  EXPECT_TRUE(Arrives(LevelId::KitchenBurger));
}

TEST(DebugIcon, IsShownOnlyForItsOwnKitchen) {
  TestGame game;
  game.Open(R"({"objects": [{"name": "Icon", "components": [
      {"type": "Village.Common.Debug.DebugIcon", "_kitchenId": "Pizza"}]}]})");
  auto* icon = game.Get<Village::Common::Debug::DebugIcon>("Icon");
  // The wrong kitchen comes first, so Refresh has to hide the icon and then bring back an icon
  // that is already hidden.
  for (const App::KitchenId kitchen : {App::KitchenId::Burger, App::KitchenId::Pizza}) {
    icon->Init([=] { return kitchen; });
    icon->Refresh();
    EXPECT_EQ(icon->Owner()->ActiveSelf(), kitchen == App::KitchenId::Pizza);
  }
}

TEST_F(DebugScenePages, ThePageListsTheFirstModuleOfItsKitchenOrNothing) {
  // The configuration is replaced before the village opens and reads it. The pizza module stands
  // first and must be passed over for the burger one.
  engine::Resources::AddData("debug/village/burgers", R"({"type": "Village.Common.Debug.DebugConfig", "_modules": [
      {"type": "Village.Common.Debug.ActionDebugModule", "_kitchenId": "Pizza"},
      {"type": "Village.Common.Debug.ActionDebugModule", "_kitchenId": "Burger", "_debugActions": [
        {"type": "Village.Common.Debug.EnableDebugOverlay", "_enabledSprite": "ui/check"}]}]})");
  StartAsDeveloper();
  MoveThePage();
  MoveThePage();
  for (const int stored : {1, 0}) {
    Press({"Overlay"}, Page());
    EXPECT_EQ(engine::Preferences::GetInt("Overlay"), stored);
    EXPECT_TRUE(
        Shown("Overlay", Page())->Owner()->Parent()->Find("Preview")->Get<engine::SpriteRenderer>()->GetSprite())
        << "off has none: it stays";
  }
  // A second Init without a module must change the title and clear the rows left by the first.
  Page()->Get<Village::Common::Debug::DebugContentPage>()->Init([] { return "Empty"; }, [] { return nullptr; });
  EXPECT_TRUE(Shown("Empty", Page()));
  EXPECT_FALSE(Shown("Overlay", Page()));
}

TEST_F(DebugScenePages, TheOverlayFreezesTheKitchenButNeverTheWayOut) {
  // Each entry ends a pause differently: by the same button, by switching the override off, by
  // jumping to another scene, and by leaving the kitchen as a player does. All must set time going
  // again.
  const std::function<void()> waysOut[] = {[&] { Press({"Pause"}, Overlay()); },
                                           [&] {
                                             Press({"Debug", "Construction", "Override Enabled", "Close"});
                                           },
                                           [&] {
                                             Press({"Debug", "Scenes", "Village"});
                                           },
                                           [&] {
                                             Rehearsal::Child child(10);
                                             EXPECT_TRUE(Rehearsal::LeaveTheKitchen(child));
                                           }};
  for (const auto& wayOut : waysOut) {
    // Stored switches from the previous round would make ShowTheOverlay turn them off instead of
    // on.
    engine::Preferences::DeleteAll();
    Start("KitchenBurger");
    EXPECT_FALSE(Overlay()->ActiveSelf());
    ShowTheOverlay();
    EXPECT_TRUE(Shown("60%", Overlay()));
    Press({"Pause"}, Overlay());
    EXPECT_EQ(engine::Time::Scale(), 0);
    wayOut();
    // The difference of the addresses is the index of the way out that failed.
    EXPECT_EQ(engine::Time::Scale(), 1) << &wayOut - waysOut;
  }
  // The last way out leaves the kitchen, so the test ends in the village.
  EXPECT_TRUE(Arrives(LevelId::Village));
}

}  // namespace
