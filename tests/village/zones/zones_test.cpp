/*
 * Checks how zones share out their ground, activities and villagers, and how strollers, orderers
 * and food houses use them. Each test makes its own square as a local, so no reservation or
 * villager carries over, and objects that the square lacks are added as scene text. Time is played
 * in short runs, often just before and just after a hold or a wait is due to end, which pins its
 * length from both sides.
 */
#include <gtest/gtest.h>

#include "app/orders/order.h"
#include "engine/container/signal_bus.h"
#include "engine/core/time.h"
#include "engine/drawing/camera.h"
#include "engine/navigation/navigation.h"
#include "engine/physics/collider.h"
#include "engine/platform/input.h"
#include "tests/village/village_square.h"
#include "village/ai/food_house.h"
#include "village/signals.h"
#include "village/villagers/abilities/dispose_ability.h"
#include "village/villagers/abilities/move_abilities.h"
#include "village/villagers/all_characters_controller.h"
#include "village/villagers/observers/character_observers.h"
#include "village/villagers/roles/orderer_archetype.h"
#include "village/villagers/roles/wanderer_archetype.h"
#include "village/zones/make_order_activity.h"
#include "village/zones/zones_holder.h"

namespace {

using engine::Navigation;
using engine::vec3;
using namespace Village;

// An area that the ground doesn't have is left out of the mask instead of failing. Walkable is bit
// 0, so only 1 remains.
TEST(Zones, FlagsBecomeTheAreasOfTheSameName) {
  TestGame game;
  game.Open(R"({"objects": []})");
  EXPECT_EQ(NavMeshAreaComparer::GetAreaMask(ZoneId::Walkable | ZoneId::Burger), 1u) << "this ground knows no Burger";
}

// Each flag turns into the bit of the area found by its name. All of them together are 0x1ff, the
// lowest nine bits.
TEST(Zones, TheSquareKnowsEveryArea) {
  VillageSquare game;
  EXPECT_EQ(NavMeshAreaComparer::GetAreaMask(ZoneId::Nothing), 0u);
  EXPECT_EQ(NavMeshAreaComparer::GetAreaMask(ZoneId::Garden), 1u << Navigation::FindArea("Garden"));
  EXPECT_EQ(NavMeshAreaComparer::GetAreaMask(ZoneId::All), 0x1ffu);
}

// Holds both points of one activity and watches it vanish from the zone until they are free.
// MakeOrder behaves otherwise: with its point reserved it can still be found, but it no longer
// counts as available.
TEST(Zones, HeldPointsHideAnActivityUnlessItIsInAContainer) {
  VillageSquare game;
  Character& cat = game.Put(App::CharacterTypeId::Cat, {0, 0, 0});
  const BaseZone &garden = *game.Get<BaseZone>("Garden"), &burger = *game.Get<BaseZone>("Burger");
  SpawnActivity& spawn = *garden.GetActivity<SpawnActivity>();
  InteractionPoint &near = *spawn.Interactions[0], &far = *spawn.Interactions[1];
  EXPECT_EQ(garden.GetAvailableActivitiesCount(InteractableActivity::StaticType()), 4);
  EXPECT_EQ(spawn.GetClosestAvailablePointTo(*game.Find("WhiteHouse")), &far);

  // With the game's time stopped, the points can come free only if holds are measured in real
  // time.
  engine::Time::SetScale(0);
  spawn.StartInteraction(cat, far);
  // The far point is the closest to the house but is held now, so the next best is given.
  EXPECT_EQ(spawn.GetClosestAvailablePointTo(*game.Find("WhiteHouse")), &near);
  spawn.StartInteraction(cat, near);
  // Both holds last 3 seconds: at 2.9 no point is free, and at 3.1 the activity is back.
  game.Run(2.9f);
  EXPECT_EQ(spawn.GetAnyAvailableInteractionPoint(), nullptr);
  EXPECT_FALSE(garden.HasActivityType(SpawnActivity::StaticType()));
  game.Run(0.2f);
  EXPECT_EQ(garden.GetActivity<SpawnActivity>(), &spawn);
  engine::Time::SetScale(1);

  game.Get<InteractionPoint>("MakeOrder")->Reserve(cat);
  EXPECT_TRUE(burger.GetActivity<MakeOrderActivity>());
  EXPECT_EQ(burger.GetAvailableActivitiesCount(MakeOrderActivity::StaticType()), 0);
}

TEST(Zones, EachActivityHoldsItsPointForItsOwnTime) {
  VillageSquare game;
  Character& cat = game.Put(App::CharacterTypeId::Cat, {0, 0, 0});
  const auto factory = engine::Scenes::Current().Services().Create<InteractionPointFactory>();
  // Makes a fresh point for each activity, so an earlier hold can't lengthen the next, and returns
  // how long it stays occupied. The wait is cut off at 5 seconds, so a result of 5 means that the
  // point wasn't freed at all.
  const auto heldFor = [&](InteractableActivity&& activity) {
    InteractionPoint& point = *factory->CreateInteractionPoint(game.Find("Garden"));
    const double start = engine::Time::Now();
    activity.StartInteraction(cat, point);
    game.RunUntil([&] { return !point.IsOccupied(); }, 5);
    return engine::Time::Now() - start;
  };
  EXPECT_NEAR(heldFor(GetOrderActivity()), 0, 0.1);
  EXPECT_NEAR(heldFor(ExitActivity()), 2, 0.1);
  EXPECT_NEAR(heldFor(SpawnActivity()), 3, 0.1);
  EXPECT_NEAR(heldFor(WanderActivity()), 5, 0.1) << "for good";
}

// Starting these observers must neither throw nor take anybody from the pools, so a scene may hold
// them without a template for their villagers.
TEST(Zones, RolesWithoutATemplateStayAway) {
  VillageSquare game(R"(, {"name": "Others", "components": [
      {"type": "Village.RecipientObserver"}, {"type": "Village.RunnerObserver"}]})");
  game.Get<RecipientObserver>("Others")->Init();
  game.Get<RunnerObserver>("Others")->Init();
  EXPECT_EQ(game.pools->Pool().ActiveObjectsCount(), 0);
}

// Stopping right after the start doesn't break off the walk: the first point is still reached and
// the end is told after it. Twenty seconds leave time for further walks, so a single point reached
// shows that none followed.
TEST(Wanderers, AStrollThatIsStoppedEndsAfterTheWalkAtHand) {
  VillageSquare game;
  Character& cat = game.Put(App::CharacterTypeId::Cat, {0, 0, 0});
  WanderModule stroll(cat.GetAbility<MoveAbility>().Get(), ZoneId::All);
  int reached = 0, stopped = 0;
  stroll.OnPointReached += {&cat, [&](const vec3&) { ++reached; }};
  stroll.OnWanderStopped += {&cat, [&] { ++stopped; }};
  stroll.StartWandering(vec3(0));
  stroll.StartWandering(vec3(0));  // it is under way already
  stroll.StopWandering();
  game.Run(20);
  EXPECT_EQ(reached, 1);
  EXPECT_EQ(stopped, 1);
}

TEST(Wanderers, StrollAboutTheirOwnZonesWithoutJumpsOrBumps) {
  VillageSquare game;
  game.StartObservers();
  // Where one villager was in the last frame and how far it has come since the start.
  struct Stroller {
    const BaseZone* zone;
    const engine::SceneObject* root;
    vec3 last;
    float walked = 0;
  };
  std::vector<Stroller> all;
  for (const auto& zone : game.Get<ZonesHolder>("Zones")->AllZones()) {
    for (const auto& one : zone->Characters()) all.push_back({zone.Get(), one->Root(), one->Root()->Position()});
  }
  ASSERT_EQ(all.size(), 6u);
  // Ninety seconds at 30 frames a second.
  for (int frame = 0; frame < 90 * 30; ++frame) {
    game.Frame(1.0f / 30);
    for (Stroller& one : all) {
      const vec3 at = one.root->Position();
      // The exchange yields the previous position and stores the new one, so each step is measured
      // from frame to frame.
      const float step = glm::distance(at, std::exchange(one.last, at));
      one.walked += step;
      // A limit of 0.08 metres in a thirtieth of a second is 2.4 metres a second; anything faster
      // is a jump.
      ASSERT_LT(step, 0.08f) << one.zone->Owner()->Name();
      // The ground within 0.15 metres must belong to the villager's own zone, and not just to any.
      ASSERT_TRUE(Navigation::Nearest(at, 0.15f, NavMeshAreaComparer::GetAreaMask(one.zone->Id())))
          << one.zone->Owner()->Name();
      for (const Stroller& other : all) {
        // Only villagers of the same zone are compared, and each is skipped against itself, where
        // the distance would be 0.
        if (&other != &one && other.zone == one.zone) {
          ASSERT_GT(glm::distance(at, other.root->Position()), 0.7f) << one.zone->Owner()->Name();
        }
      }
    }
  }
  for (const Stroller& one : all) EXPECT_GT(one.walked, 10) << one.zone->Owner()->Name();
}

// After a villager has gone, its zone must still be empty at 9.8 seconds. The 4 seconds that open
// the next round bring the total to 13.8, by which time a new one has to be there.
TEST(Wanderers, OneWhoLeavesIsReplacedAfterTenSecondsAgainAndAgain) {
  VillageSquare game;
  game.StartObservers();
  const BaseZone& barn = *game.Get<BaseZone>("Barn");
  for (int round = 0; round < 3; ++round) {
    game.Run(4);
    ASSERT_EQ(barn.Characters().size(), 1u);
    Character& leaver = *barn.Characters().front();
    const InteractionPoint& exit = *barn.Owner()->Find("Spawn1")->Get<InteractionPoint>();
    // Runs when the leaver has reached the exit. Disposing only then is what empties the zone, on
    // which the wait below depends.
    const auto leave = [&] {
      EXPECT_LT(glm::distance(leaver.Root()->Position(), exit.GetClosestPosition()), 0.01f);
      leaver.GetAbility<DisposeAbility>()->Dispose();
    };
    // ExitZone belongs to the wanderer's role, so the cast relies on the barn's villager having
    // that one.
    static_cast<WandererArchetype*>(leaver.GetArchetype())->ExitZone(exit, {&leaver, leave});
    ASSERT_TRUE(game.RunUntil([&] { return barn.Characters().empty(); }));

    // Its shell stands in the line now, and doesn't stroll off.
    Character& orderer = game.Put(App::CharacterTypeId::Pig, {-2.f + round, 0, 1});
    // Orderers from earlier rounds stay, so each new one is put a metre further along, at -2, -1
    // and 0.
    const vec3 place = orderer.Root()->Position();
    game.Run(9.8f);
    EXPECT_TRUE(barn.Characters().empty());
    // Compared exactly, since one who waits in line must not move at all.
    EXPECT_EQ(orderer.Root()->Position(), place);
  }
}

// Lets an observer bring one orderer to the MakeOrder point, then taps the screen at the given
// height in metres above its feet. The order taken by the game must be the one that its bubble
// shows.
void OrderByATapAt(float height) {
  SCOPED_TRACE(height);
  VillageSquare game(R"(, {"name": "Orderers", "components": [{"type": "Village.OrdererObserver"}]})");
  game.Get<OrdererObserver>("Orderers")->Init();
  const BaseZone& zone = *game.Get<BaseZone>("Burger");
  ASSERT_EQ(zone.Characters().size(), 1u);
  Character& orderer = *zone.Characters().front();
  game.Run(1);
  EXPECT_LT(glm::distance(orderer.Root()->Position(), game.Find("MakeOrder")->Position()), 0.01f);
  // Asked of the activity, which must keep the wish made for this villager, for the same order is
  // compared again after the tap.
  const auto wish = zone.GetActivity<MakeOrderActivity>()->GetOrderForCharacter(orderer);
  EXPECT_EQ(wish->OrdererInfo.Type, orderer.TypeId());
  const engine::SceneObject& icon = *orderer.Root()->FindAnywhere("Preview")->Child(0);
  EXPECT_TRUE(icon.Name().starts_with(engine::EnumName(static_cast<App::BurgerId>(wish->OrderIndex))));

  // The point above the villager is turned into a place on the screen, so the tap goes through the
  // real input and camera.
  const engine::vec2 finger(
      game.Get<engine::Camera>("Camera")->WorldToScreen(orderer.Root()->Position() + vec3(0, height, 0)));
  // Time passes between touch and lift and again after it, so that the game sees both as separate
  // events.
  engine::Input::PutFinger(1, finger);
  game.Run(0.1f);
  engine::Input::LiftFinger(1, finger);
  game.Run(0.1f);
  EXPECT_EQ(engine::Engine::Current().Services().Resolve<App::OrderHolder>()->CurrentOrder, wish);
}

// Init ties the villager to its zone, and the warp comes after it. A second later the villager
// must still be at the new place and not drawn back.
TEST(Orderers, OneThatIsPutElsewhereStaysThere) {
  VillageSquare game(R"(, {"name": "Role", "components": [{"type": "Village.OrdererArchetype"}]})");
  Character& cat = game.Put(App::CharacterTypeId::Cat, {0, 0, 0});
  auto* orderer = game.Get<OrdererArchetype>("Role");
  orderer->Init(&cat, game.Get<BaseZone>("Burger"));
  const vec3 place = game.Find("MakeOrder")->Position();
  orderer->WarpTo(place);
  game.Run(1);
  EXPECT_LT(glm::distance(cat.Root()->Position(), place), 0.01f);
}

// At 0.6 metres the finger meets the body, at 2.6 the bubble above it.
TEST(Orderers, OneOnAMakeOrderPointKeepsItsWishAndATapOnItOrItsBubblePlacesIt) {
  OrderByATapAt(0.6f);
  OrderByATapAt(2.6f);
}

// Positions of children are relative to their house: Near stands at 9, so its places A and B lie
// at 1 and 3 on the x axis. Far stands at 2 and is its own single place, named by the dot. Seen
// from zero, the order is A, Far, B.
constexpr const char* kFoodHouses = R"(,
  {"name": "Near", "position": [9, 0, 0], "components": [
     {"type": "Village.AI.ActivitiesSystem.FoodHouse", "_activitiesSlots": ["A", "B"]}], "children": [
    {"name": "A", "position": [-8, 0, 0], "components": [
      {"type": "Village.AI.ActivitiesSystem.FoodHouseActivityObject"}]},
    {"name": "B", "position": [-6, 0, 0], "components": [
      {"type": "Village.AI.ActivitiesSystem.FoodHouseActivityObject"}]}]},
  {"name": "Far", "position": [2, 0, 0], "components": [{"type": "Village.AI.ActivitiesSystem.FoodHouseActivityObject"},
     {"type": "Village.AI.ActivitiesSystem.FoodHouse", "_activitiesSlots": ["."]}]},
  {"name": "Simple", "children": [{"template": "village/villagers/bubble"}],
   "components": [{"type": "engine.BoxCollider"},
     {"type": "Village.CharacterOld", "_bubble": "./Bubble", "_foodHouse": "Far", "_wishBurger": "BigBro"}]})";

// Distance is measured to a house's next free place and not to the house, so Near counts as 1
// metre away although it stands at 9.
TEST(ActivityObjects, TheNearestFreeOneInRangeIsFound) {
  using namespace AI::ActivitiesSystem;
  VillageSquare game(kFoodHouses);
  const auto& activities = *engine::Scenes::Current().Services().Resolve<ActivityController>();
  FoodHouse *near = game.Get<FoodHouse>("Near"), *far = game.Get<FoodHouse>("Far");
  EXPECT_EQ(activities.GetAvailableInRange<FoodHouse>(vec3(0), 0.9f), nullptr);
  // The edge of the range is included: A is exactly 1 metre away.
  EXPECT_EQ(activities.GetAvailableInRange<FoodHouse>(vec3(0), 1), near);
  // From 1.5, A at 1 and Far at 2 are both 0.5 metres away.
  EXPECT_EQ(activities.GetAvailableInRange<FoodHouse>({1.5f, 0, 0}, 5), near) << "a tie goes to the first";
  // Places that belong to a house aren't offered on their own, only through it.
  EXPECT_TRUE(activities.GetAllAvailable<FoodHouseActivityObject>().empty());

  EXPECT_TRUE(near->TryReserve(nullptr));
  // A is taken now, which leaves B at 3, beyond the range of 2.5, so the random choice has just
  // one candidate.
  EXPECT_EQ(activities.GetRandomAvailableInRange<FoodHouse>(vec3(0), 2.5f), far) << "its next place is 3 m away";
  EXPECT_TRUE(near->TryReserve(nullptr));
  // Both places are taken, so a third reservation is refused.
  EXPECT_FALSE(near->TryReserve(nullptr));
  // A house that is switched off no longer counts as available, and the other is full, so nothing
  // is left.
  far->Owner()->SetActive(false);
  EXPECT_EQ(activities.GetRandomAvailable<FoodHouse>(), nullptr);
  near->Release();
  // One release is enough to make the house available again, and A is the place it offers next.
  EXPECT_EQ(near->ActivityTransform(), game.Find("A"));
  EXPECT_EQ(activities.GetAllAvailable<FoodHouse>(), std::vector{near});
}

// A click must send a signal with the wish and the house that the scene text gives this villager.
// It is also listed among all characters for as long as its object is active.
TEST(SimpleVillagers, ATapTellsTheirWishAndTheirHouse) {
  using Common::Signals::CharacterClickedSignal;
  VillageSquare game(kFoodHouses);
  engine::Container& services = engine::Scenes::Current().Services();
  CharacterOld& villager = *game.Get<CharacterOld>("Simple");
  CharacterClickedSignal heard;
  services.Resolve<engine::SignalBus>()->Subscribe<CharacterClickedSignal>(
      {&villager, [&](const CharacterClickedSignal& signal) { heard = signal; }});
  villager.Click();
  EXPECT_EQ(heard.Wish, App::BurgerId::BigBro);
  EXPECT_EQ(heard.FoodHouse->Owner(), game.Find("Far"));
  EXPECT_EQ(services.Resolve<AllCharactersController>()->GetAllCharacters().size(), 1u);
  // Half a second or so after this call the villager must no longer take taps, though it is still
  // in the scene.
  villager.Unplaced();
  game.Run(0.6f);
  EXPECT_FALSE(villager.Get<engine::Collider>()->Enabled());
  villager.Owner()->SetActive(false);
  EXPECT_TRUE(services.Resolve<AllCharactersController>()->GetAllCharacters().empty());
}

}  // namespace
