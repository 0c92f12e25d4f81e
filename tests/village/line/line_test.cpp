/*
 * Runs the village scene and checks its queue of villagers: the wish at the front, the tap that
 * orders it, the return from the kitchen and the pastimes of those who wait, then pausing,
 * quitting and template lookup. Tests enter the scene through the fixture's game, advance it with
 * Run, Frame or RunUntil, and read the scene, its services or an animator. InLine numbers
 * villagers by their starting place, so InLine(1) is still the second villager once it stands at
 * Place1. Tests of one scenario first stop the scenario controller's routines, so that what these
 * had started does not mix with the scenario under test.
 */
#include <gtest/gtest.h>

#include <set>

#include "app/loading/level_changer.h"
#include "engine/container/signal_bus.h"
#include "engine/drawing/renderer.h"
#include "engine/effects/particles.h"
#include "engine/platform/alert.h"
#include "engine/platform/application.h"
#include "gameplays/characters/character_visual.h"
#include "services/cloud/cloud_app_controller.h"
#include "tests/rehearsal/child/child.h"
#include "tests/rehearsal/run/menus.h"
#include "tests/village/village_game.h"
#include "ui/popups/popup_manager.h"
#include "village/line/line_controller.h"
#include "village/loaders.h"
#include "village/signals.h"
#include "village/villagers/abilities/order_abilities.h"
#include "village/villagers/bubble_icon.h"
#include "village/villagers/character.h"
#include "village/villagers/roles/abstract_archetype.h"

namespace LineTest {

using App::BurgerId;
using engine::vec2;
using engine::vec3;
using Status = App::Order::OrderStatus;

class VillageLine : public testing::Test {
 protected:
  // Runs the game until the line has an order, and returns false if none has come by the limit.
  bool Wishes(float limit = 5) {
    return game.RunUntil([&] { return game.Line().CurrentOrder(); }, limit);
  }
  // The tolerance of 0.1 is there because a villager that walks need not stop exactly on the
  // marker.
  bool StandsAt(const Village::Character& villager, const char* place) {
    return glm::distance(villager.Root()->Position(), game.Find(place)->Position()) < 0.1f;
  }
  // A shown load screen is taken as the sign that the village is being left.
  bool Leaves() { return game.Service<App::LevelChanger>().IsLoadScreenShowed(); }

  VillageGame game;
};

TEST_F(VillageLine, ATapOnTheFirstVillagerOrItsBubbleTakesTheWishThatItShows) {
  for (const float height : {0.2f, 1.0f, 2.7f}) {
    SCOPED_TRACE(height);
    game.Enter();
    Rehearsal::Child child;
    const vec2 place = Rehearsal::OnScreen(game.InLine(0).Root()->Position() + vec3(0, height, 0));
    // Without a wish the button's handler must open no popup, and the early press on the same spot
    // must not spoil the tap that orders later.
    game.Line().OnOrderButtonClicked();
    EXPECT_FALSE(game.Service<UI::PopupManager>().IsAnyPopupExpected()) << "no wish yet";
    child.Press(place);
    child.Lift();
    ASSERT_TRUE(Wishes());
    game.Run(1);
    // Only the front of the line orders: a tap on the third villager must not bring up the load
    // screen.
    child.Tap(Rehearsal::OnScreen(game.InLine(2).Root()->Position()));
    ASSERT_FALSE(Leaves());

    const App::Order* wish = game.Line().CurrentOrder();
    const auto* icon = game.InLine(0).Root()->GetInChildren<Village::BubbleIcon>();
    ASSERT_TRUE(icon);
    // The icon is matched by the start of its name, so a suffix after the burger's name does no
    // harm.
    EXPECT_TRUE(icon->Root()->Name().starts_with(engine::EnumName(BurgerId(wish->OrderIndex))));
    EXPECT_EQ(wish->OrdererInfo.Type, game.InLine(0).TypeId());
    // An empty scene under the kitchen's name lets the level change finish without the kitchen's
    // own content.
    engine::Resources::AddData("scenes/KitchenBurger", R"({"objects": []})");
    child.Tap(place);
    // Pointers are compared: the holder must have the very order that the line showed, not an
    // equal copy.
    EXPECT_EQ(game.Service<App::OrderHolder>().CurrentOrder.get(), wish);
    EXPECT_TRUE(Rehearsal::ArrivesAt(child, App::LevelId::KitchenBurger));
  }
}

TEST_F(VillageLine, ATapOnTheHandThatBeckonsOrdersToo) {
  game.Enter();
  ASSERT_TRUE(Wishes());
  game.Run(1);
  const engine::SceneObject& hand = *game.InLine(0).Root()->FindAnywhere("Balloon")->Find("Hand");
  // The hand moves, so the tap waits until it is far out, where a touch area that covered only the
  // wish would miss it.
  ASSERT_TRUE(game.RunUntil([&] { return hand.LocalPosition().x < -0.75f; })) << "furthest from the wish";
  Rehearsal::Child().Tap(Rehearsal::OnScreen(hand.GetInChildren<engine::Renderer>()->GetBounds().Center()));
  EXPECT_TRUE(game.Service<App::OrderHolder>().CurrentOrder);
}

TEST_F(VillageLine, TheGuestEatsWhileTheOthersMoveUpAndTheNextOneWishes) {
  game.ComeBack(BurgerId::BigBro, Status::Ready);
  Rehearsal::Child child(30);
  bool wishedAtTheFront = true;
  // Fetched before the reward runs, so that the same object can be examined again after the
  // guest's meal.
  const engine::Ref<engine::SceneObject> burger = game.InLine(0).Visual()->Burger();
  const engine::Bounds ballGround = game.Get<engine::Collider>("BallGround")->GetBounds();
  float toBall = 10;  // at least, wherever a child has put the beach ball meanwhile
  child.beforeFrame = [&] {
    // An order may exist only while the second villager stands at Place1. The &= keeps a single
    // bad frame: once false, the flag stays false.
    wishedAtTheFront &= !game.Line().CurrentOrder() || StandsAt(game.InLine(1), "Place1");
    const vec3 guest = game.InLine(0).Root()->Position();
    // Clamping the guest's position to the box gives the box's nearest point. With a box from 1 to
    // 2 and a guest at 3 on one axis, that is 2, so the distance is 1; inside the box it is 0.
    toBall = std::min(toBall, glm::distance(guest, glm::clamp(guest, ballGround.min, ballGround.max)));
  };
  EXPECT_FALSE(burger->Get<engine::Renderer>()->Enabled()) << "the usual burger inside the ordered one";
  Rehearsal::WatchTheReward(child, *game.Service<App::OrderHolder>().CurrentOrder);
  EXPECT_EQ(child.Complaints(), "");
  ASSERT_TRUE(game.Line().CurrentOrder());
  EXPECT_EQ(game.Line().CurrentOrder()->OrdererInfo.Type, game.InLine(1).TypeId());
  EXPECT_TRUE(wishedAtTheFront);
  EXPECT_GT(toBall, 0.6f) << "the guest walks through the ball";
  EXPECT_TRUE(StandsAt(game.InLine(2), "Place2") && StandsAt(game.InLine(3), "Place3"));
  // One more frame passes before the burger is read again; by then the ordered one must be
  // detached and the usual one visible.
  game.Frame();
  EXPECT_EQ(burger->ChildCount(), 0) << "the next wearer of this look would get the same burger";
  EXPECT_TRUE(burger->Get<engine::Renderer>()->Enabled());
}

TEST_F(VillageLine, WithoutABurgerTheSameVillagerWishesAnew) {
  for (const Status status : {Status::Started, Status::Rejected}) {
    game.ComeBack(BurgerId::BigBro, status);
    EXPECT_FALSE(game.InLine(0).Visual()->Tray()->ActiveSelf());
    // The limit is a tenth of the default, so the new wish has to come almost at once.
    ASSERT_TRUE(Wishes(0.5f));
    EXPECT_EQ(game.Line().CurrentOrder()->OrdererInfo.Type, App::CharacterTypeId::Giraffe);
    EXPECT_EQ(game.Line().CurrentOrder()->Status(), Status::NonStarted);
  }
}

TEST_F(VillageLine, OneWhoCannotWalkToTheFrontIsPutThere) {
  game.Enter();
  // Far from the line, so that the villager has to be put in place instead of arriving on foot.
  game.InLine(1).Root()->SetPosition({0, 0, -30});
  Village::Line line = game.Line().Orderers();
  bool ordered = false;
  auto* scenarios = game.Line().Get<Village::LineAnimationScenarioController>();
  engine::Routines::StopAll(scenarios);
  // The callback compares addresses, so ordered becomes true only for the second villager of the
  // copied line.
  scenarios->Init(line, {&game, [&](Village::Character& villager) { ordered = &villager == line[1].villager.Get(); }});
  scenarios->Play(Village::LineAnimationScenarioController::Scenario::Complete);
  EXPECT_TRUE(game.RunUntil([&] { return ordered; }, 120));
  EXPECT_TRUE(StandsAt(game.InLine(1), "Place1"));
}

TEST_F(VillageLine, ThoseWhoWaitPassTheTimeAndNoTwoPastimesInARowAreAlike) {
  game.Enter();
  // Of two, only one waits: its moves show in the order in which they were chosen.
  auto* scenarios = game.Line().Get<Village::LineAnimationScenarioController>();
  engine::Routines::StopAll(scenarios);
  scenarios->Init({game.Line().Orderers()[0], game.Line().Orderers()[1]}, {});
  scenarios->Play(Village::LineAnimationScenarioController::Scenario::Default);
  const std::set<std::string> pastimes{"t_hungry", "t_sniffFlower", "t_dance", "t_shakeOff", "t_kickRocks", "b_talk"};
  std::vector<std::string> seen;
  engine::Animator& animator = HeldAnimatorOf(game.InLine(1));
  // 3000 frames of 0.1 make 300 units of game time, enough for all six pastimes to turn up.
  for (int frame = 0; frame < 3000; ++frame) {
    game.Frame(0.1f);
    for (const std::string& pastime : pastimes) {
      if (animator.GetBool(pastime)) seen.push_back(pastime);
      // Clearing the parameter counts each choice once. Left set, it would be seen again in the
      // next frame and look like a repeat.
      animator.SetBool(pastime, false);
    }
  }
  EXPECT_EQ(std::set(seen.begin(), seen.end()), pastimes);
  EXPECT_EQ(std::ranges::adjacent_find(seen), seen.end());
}

TEST_F(VillageLine, TheLastTwoChatInTurnsLaughAndFaceTheFrontAgain) {
  game.Enter();
  auto* scenarios = game.Line().Get<Village::LineAnimationScenarioController>();
  engine::Routines::StopAll(scenarios);
  const auto moveOf = [&](std::size_t place) {
    std::string moves;
    for (const char* move : {"b_talk", "b_hear", "t_laugh"}) {
      // Names are joined without a space, so a villager with two moves set at once gives
      // "b_talkb_hear" and fails the comparison.
      if (HeldAnimatorOf(game.InLine(place)).GetBool(move)) moves += move;
    }
    return moves;
  };
  const engine::SceneObject &third = *game.InLine(2).Root(), &fourth = *game.InLine(3).Root();
  const auto faces = [](const engine::SceneObject& one, const vec3& way) {
    // The dot product of unit vectors is the cosine of the angle between them; above 0.99 means
    // within about 8 degrees.
    return glm::dot(one.Rotation() * vec3(0, 0, 1), glm::normalize(way)) > 0.99f;
  };
  engine::Routines::Start(scenarios, scenarios->TalkAction());
  game.Run(1);
  const vec3 between = fourth.Position() - third.Position();
  EXPECT_TRUE(faces(third, between) && faces(fourth, -between));
  // The moves are read 1, 3 and 5 after the start, and the facing after the loop at 7.
  for (const char* moves : {"b_talk b_hear", "b_hear b_talk", "t_laugh t_laugh"}) {
    EXPECT_EQ(moveOf(2) + " " + moveOf(3), moves);
    game.Run(2);
  }
  EXPECT_TRUE(faces(third, game.Find("Place3")->Rotation() * vec3(0, 0, 1)));
  EXPECT_TRUE(faces(fourth, game.Find("Place4")->Rotation() * vec3(0, 0, 1)));
}

TEST_F(VillageLine, APauseFreezesTheVillageUntilItIsResumed) {
  game.Enter();
  game.Run(1);
  const auto* smoke = game.Get<engine::Particles>("Smoke");
  const engine::SceneObject& clouds = *game.Find("Clouds");
  bool called = false;
  // Due after 0.5 while the pause lasts 1, so the call would come during the pause if tweens went
  // on.
  engine::Tween::Call(0.5f, {&game, [&] { called = true; }});
  game.Service<engine::SignalBus>().Fire<Village::Common::Signals::PauseGameSignal>();
  const vec3 before = clouds.Position();
  game.Run(1);
  EXPECT_EQ(clouds.Position(), before);
  EXPECT_EQ(smoke->Count(), 0);
  EXPECT_FALSE(called);
  game.Service<engine::SignalBus>().Fire<Village::Common::Signals::ResumeGameSignal>();
  game.Run(1);
  EXPECT_GT(clouds.Position().x, before.x);
  EXPECT_GT(smoke->Count(), 0);
  EXPECT_TRUE(called);
}

TEST_F(VillageLine, TheDoorAsksBeforeItClosesTheGame) {
  game.Enter();
  game.Run(1);
  game.Tap("CloseAppButton/Button");
  game.Run(1);
  ASSERT_TRUE(engine::Alert::IsShown());
  EXPECT_FALSE(engine::Application::WantsToQuit());
  // Bound by reference, so the size read after the tap includes the event that the tap logs.
  const auto& events = Services::CloudAppController::Sdk().Events();
  const std::size_t before = events.size();
  const engine::Rect yes = engine::Alert::ButtonArea(0);
  Rehearsal::Child().Tap({yes.x + yes.width / 2, yes.y + yes.height / 2});
  EXPECT_TRUE(engine::Application::WantsToQuit());
  ASSERT_EQ(events.size(), before + 1);
  EXPECT_EQ(events.back(), (Services::CloudSdk::LoggedEvent{"exit", {{"close", "Gallivo"}}}));
}

TEST_F(VillageLine, TemplatesAreFoundByTheirNames) {
  game.Enter();
  EXPECT_TRUE(Village::EatBurgerFabric::GetEatBurger(BurgerId::SurfTurf)->FindAnywhere("SurfTurf"));
  EXPECT_TRUE(Village::EatBurgerFabric::GetEatBurger(BurgerId::None)->Get<engine::Renderer>()) << "the usual one";
  // Only BigBro gets a preview here, so the lookup for Hamburger must come back empty.
  engine::Resources::AddData("[WishPreview]BigBro", R"({"name": "Wish", "children": []})");
  EXPECT_TRUE(Village::PreviewLoader().LoadPreview(BurgerId::BigBro));
  EXPECT_FALSE(Village::PreviewLoader().LoadPreview(BurgerId::Hamburger));
  std::set<BurgerId> wishes;
  // Fifty draws have to give both burgers and no third one; VillageGame seeds the random numbers.
  for (int i = 0; i < 50; ++i) wishes.insert(Village::WishGenerator().GetRandomBurger());
  EXPECT_EQ(wishes, (std::set{BurgerId::Hamburger, BurgerId::Cheeseburger}));
  const auto factory = engine::Scenes::Current().Services().Create<Village::CharactersFactory>();
  constexpr auto kPig = App::CharacterTypeId::Pig;
  EXPECT_EQ(factory->LoadVisualVariant(kPig, App::CharacterTypeVariantId::Regular, nullptr)->TypeId(), kPig);
  EXPECT_TRUE(factory->LoadArchetype(Village::ArchetypeId::Orderer, Village::ArchetypeVariantId::Standing, nullptr));
}

}  // namespace LineTest
