/*
 * Drives villagers through their abilities on the village square and checks what a player would
 * see: poses, places, props and bubbles. Most tests take villagers from the pools, start an action
 * and then step the game with Frame, Run or RunUntil, since moves and callbacks need time to pass.
 * The limits in seconds are part of what is tested, so a slower animation or walk fails here. The
 * last test needs no square and opens an empty scene instead.
 */
#include <gtest/gtest.h>

#include <set>

#include "engine/core/time.h"
#include "engine/navigation/navigation.h"
#include "engine/physics/collider.h"
#include "sound/sound_manager.h"
#include "tests/village/village_square.h"
#include "village/order_preview_service.h"
#include "village/villagers/abilities/animation_ability.h"
#include "village/villagers/abilities/move_abilities.h"
#include "village/villagers/abilities/order_abilities.h"
#include "village/zones/interaction_point.h"

namespace {

using App::CharacterTypeId;
using engine::vec3;
using namespace Village;

// As a Tracked object the fixture can be named as the owner of the callbacks that tests hand to
// villagers. The game is a member, so it is destroyed before that base is.
class VillagerTest : public testing::Test, public engine::Tracked {
 protected:
  // Leaves the choice of species to the pool, unlike VillageSquare::Put.
  Character& Anybody() {
    return *game.pools->CreateCharacterAutoVisual(ArchetypeId::Orderer, ArchetypeVariantId::Standing);
  }
  // Searches the whole tree under the root and dereferences what it finds, so the name must exist
  // on the villager.
  static engine::SceneObject& PartOf(const Character& villager, const char* name) {
    return *villager.Root()->FindAnywhere(name);
  }
  // The bubble gets a function that makes the picture under a given parent, not a finished
  // picture. A second call stands for a villager that changes its mind.
  void Wish(Character& villager, App::BurgerId burger) {
    const auto* previews = engine::Scenes::Current().Services().Resolve<App::OrderPreviewService>();
    const App::Order order({}, App::KitchenId::Burger, static_cast<int>(burger));
    villager.GetAbility<BubbleAbility>()->SetOrderPreview(
        [&](engine::SceneObject* parent) { return previews->GetOrderPreview(order, parent); });
    villager.GetAbility<BubbleAbility>()->ShowBubble();
  }
  // Returns false if the villager hasn't arrived within 30 seconds. The comma in the condition
  // runs eachFrame before the flag is read, so its checks also cover the moment of arrival.
  bool Walk(
      Character& villager, const vec3& goal, const std::function<void()>& eachFrame = [] {}) {
    bool arrived = false;
    villager.GetAbility<MoveAbility>()->MoveTo(goal, {this, [&] { arrived = true; }});
    return game.RunUntil([&] { return eachFrame(), arrived; }, 30);
  }
  // Height is multiplied by zero: from (0, 5, 0) to (3, 0, 4) is 5.
  float FlatDistance(const vec3& a, const vec3& b) { return glm::length((a - b) * vec3(1, 0, 1)); }

  VillageSquare game;
};

// The pool deals species in rounds of six. Since `last` outlives a round, the sixth of one round
// is also compared with the first of the next.
TEST_F(VillagerTest, AllSixSpeciesComeBeforeAnyComesTwiceAndNoneTwiceInARow) {
  CharacterTypeId last = CharacterTypeId::Unknown;
  for (int round = 0; round < 3; ++round) {
    std::set<CharacterTypeId> seen;
    for (int i = 0; i < 6; ++i) {
      const CharacterTypeId species = Anybody().TypeId();
      // The exchange hands back the previous species for the comparison and stores the new one in
      // the same step.
      EXPECT_NE(species, std::exchange(last, species));
      seen.insert(species);
    }
    EXPECT_EQ(seen.size(), 6u);
  }
  // Disposing gives the figure back, yet the next villager must still differ in species from the
  // one who has just left.
  Character& leaver = Anybody();
  last = leaver.TypeId();
  EXPECT_EQ(leaver.Visual()->Owner()->Parent(), leaver.VisualRoot());
  leaver.GetAbility<DisposeAbility>()->Dispose();
  EXPECT_NE(Anybody().TypeId(), last);

  // A role that the pools can't supply is refused with an exception, not with a null villager.
  EXPECT_THROW(game.pools->CreateCharacterAutoVisual(ArchetypeId::Runner, ArchetypeVariantId::Moving),
               std::logic_error);
}

TEST_F(VillagerTest, EveryMoveOfEverySpeciesIsSeenAndComesToAnEndInTheTimeThatTheLineGivesIt) {
  using A = AnimationAbility;
  // Methods without arguments fit the function type as they are; RecordOrder needs a lambda to
  // pass its flag. The seconds are the time by which a move has to be over.
  const struct {
    const char* name;
    std::function<void(A&)> start;
    float seconds;
  } moves[] = {{"greeting", &A::GreetingsAnimation, 1.5f},
               {"menu", &A::LookAtMenu, 5},
               {"store", &A::IdleStore, 5},
               {"jump", &A::HappyJump, 2},
               {"fall", &A::HungryFall, 5},
               {"shake", &A::ShakeOff, 3.5f},
               {"laugh", &A::Laught, 2},
               {"flower", &A::SniffFlower, 7},
               {"dance", &A::Dance, 6},
               {"kick", &A::KickRock, 1.5f},
               {"wave", &A::CookWaveHands, 5},
               {"record", [](A& a) { a.RecordOrder(true); }, 2}};
  // The cook belongs to the scene and not to the pools, so it is added by hand to the six species
  // that the pool deals.
  std::vector<Character*> all{game.Get<Character>("Cook")};
  for (int i = 0; i < 6; ++i) all.push_back(&Anybody());
  // The angle in degrees between the right arm and its rest pose, which is 32 degrees about z. An
  // arm at 62 gives a dot product of cos 15, about 0.966, and so 30 degrees. The absolute value is
  // there because a quaternion and its negative are the same rotation, and the minimum because
  // rounding above 1 would make acos return NaN.
  const auto armSwing = [](const Character& villager) {
    const engine::quat rest = engine::FromEuler({0, 0, 32});
    return glm::degrees(2 *
                        std::acos(std::min(1.f, std::abs(glm::dot(rest, PartOf(villager, "ArmR").LocalRotation())))));
  };
  for (const auto& move : moves) {
    SCOPED_TRACE(move.name);
    // Made anew for each move, so each villager starts from zero and a wide swing in one move
    // can't pass for the next.
    std::map<Character*, float> widest;
    for (Character* villager : all) move.start(*villager->GetAbility<A>());
    // The extra 0.4 seconds let the arm settle: a greeting of 1.5 seconds is watched for 1.9, in
    // steps of 0.05.
    for (float time = 0; time < move.seconds + 0.4f; time += 0.05f) {
      game.Frame(0.05f);
      for (Character* villager : all) widest[villager] = std::max(widest[villager], armSwing(*villager));
    }
    // A swing of over 25 degrees shows that the move was seen, and less than 8 at the end that the
    // arm is back at rest. Props must be put away by then too.
    for (Character* villager : all) {
      EXPECT_GT(widest[villager], 25);
      EXPECT_LT(armSwing(*villager), 8);
      for (const char* prop : {"Spatula", "Flower", "Notepad", "Pencil", "Pebble"}) {
        EXPECT_FALSE(PartOf(*villager, prop).ActiveSelf()) << prop;
      }
    }
  }
}

TEST_F(VillagerTest, TheyBlinkButNotAllAtOnce) {
  Character &one = Anybody(), &other = Anybody();
  const auto shut = [](const Character& villager) { return PartOf(villager, "Eyes").LocalScale().y < 0.5f; };
  Character& third = Anybody();
  // Passes at a moment when the first has its eyes shut and at least one of the others doesn't.
  // Villagers blinking in step would run out the 8 seconds.
  EXPECT_TRUE(game.RunUntil([&] { return shut(one) && !(shut(other) && shut(third)); }, 8));
  EXPECT_TRUE(game.RunUntil([&] { return !shut(one); }, 0.3f));
}

TEST_F(VillagerTest, ThePlantedFootDoesNotSlide) {
  Character& cat = game.Put(CharacterTypeId::Cat, {-3, 0, -1});
  // Faces along x, the way it is about to go, so that no turn is mixed into the walk.
  cat.GetAbility<RotationAbility>()->RotateImmediate(engine::FromEuler({0, 90, 0}));
  float slid = 0, walked = 0;
  vec3 left(0), right(0), body(0);
  ASSERT_TRUE(Walk(cat, {3, 0, -1}, [&] {
    const vec3 sole(0, -0.3f, 0), now = cat.Root()->Position();
    const vec3 newLeft = PartOf(cat, "LegL").ToWorld(sole), newRight = PartOf(cat, "LegR").ToWorld(sole);
    // Only the middle of the way from -3 to 3 counts, which leaves out starting and stopping. It
    // also skips the first frames, when the remembered positions are still zero.
    if (std::abs(now.x) < 2) {
      // The foot that moved less in this frame is taken for the planted one, whichever leg that
      // is. Over the 4 metres measured, the sum may reach about 0.4.
      slid += std::min(FlatDistance(left, newLeft), FlatDistance(right, newRight));
      walked += FlatDistance(body, now);
    }
    left = newLeft, right = newRight, body = now;
  }));
  EXPECT_LT(slid, walked * 0.1f);
  EXPECT_LT(FlatDistance(cat.Root()->Position(), {3, 0, -1}), 0.01f);
}

TEST_F(VillagerTest, ArrivalIsToldInRealTimeAndNeverFromOffTheGround) {
  Character& cat = game.Put(CharacterTypeId::Cat, {0, 0, 0});
  int calls = 0;
  // With the game's time stopped, a callback can come only if the wait runs on real time.
  engine::Time::SetScale(0);
  cat.GetAbility<MoveAbility>()->MoveTo(cat.Root()->Position(), {this, [&] { ++calls; }});
  // The cook would add 10, so a count of 1 below proves that the cat was told once and the cook
  // wasn't told at all.
  game.Get<Character>("Cook")->GetAbility<MoveAbility>()->MoveTo({0, 0, 0}, {this, [&] { calls += 10; }});
  game.Run(0.1f);
  // Even a villager that already stands at its goal isn't told at once: the call comes between 0.1
  // and 0.25 seconds.
  EXPECT_EQ(calls, 0);
  game.Run(0.15f);
  EXPECT_EQ(calls, 1);
  // The scale is set through a static call and not on this square, so it is put back before the
  // test ends.
  engine::Time::SetScale(1);
}

TEST_F(VillagerTest, TurnsGoTheShortWayAndTinyOnesAreSkippedToOneSide) {
  Character& cat = game.Put(CharacterTypeId::Cat, {0, 0, 0});
  RotationAbility& rotation = *cat.GetAbility<RotationAbility>();
  // From 90, a turn to 87 is skipped while one to 93 is made, though both are 3 degrees. From 350
  // to 30 is 40 degrees through zero; the long way would be 320.
  const struct {
    float from, to, seconds, ends;
  } cases[] = {{90, 87, 0.1f, 90}, {90, 93, 0.1f, 93}, {350, 30, 0.15f, 30}, {20, 180, 0.45f, 180}};
  for (const auto& one : cases) {
    rotation.RotateImmediate(engine::FromEuler({0, one.from, 0}));
    rotation.Rotate(engine::FromEuler({0, one.to, 0}));
    game.Run(one.seconds);
    EXPECT_NEAR(cat.Root()->EulerAngles().y, one.ends, 0.1f) << one.from << " to " << one.to;
    EXPECT_FALSE(cat.Visual()->Animator().GetBool("b_walkOnSpot"));
  }
  rotation.Rotate(*game.Find("MenuPoint"));
  game.Run(1);
  // Villagers turn about the vertical axis, so the height of the point is dropped before
  // directions are compared.
  const vec3 toMenu = (game.Find("MenuPoint")->Position() - cat.Root()->Position()) * vec3(1, 0, 1);
  EXPECT_LT(glm::distance(cat.Root()->Forward(), glm::normalize(toMenu)), 0.01f);
}

TEST_F(VillagerTest, ACutsceneWalkerFollowsItsPathAndStandsStillAtTheEnd) {
  Character& pig = game.Put(CharacterTypeId::Pig, {0, 0, 0});
  pig.GetAbility<CinemaMoveAbility>()->MoveByPath({{1, 0, 0}, {2, 0, 0}}, 1);
  // An upright leg has an up vector with y of 1; below 0.95 it leans by more than 18 degrees, so
  // the legs are really walking.
  EXPECT_TRUE(game.RunUntil([&] { return PartOf(pig, "LegL").Up().y < 0.95f; }, 1));
  game.Run(3);
  EXPECT_LT(glm::distance(pig.Root()->Position(), {2, 0, 0}), 0.01f);
  EXPECT_NEAR(PartOf(pig, "LegL").Up().y, 1, 1e-3f);
}

// Follows one guest from the head of the line to the bench and out of the square. Root and figure
// are separate here: while the guest sits, the root stays by the chair and the figure alone moves
// to the seat.
TEST_F(VillagerTest, AServedVillagerEatsOnTheBenchAndLeavesWhileTheLineMovesUp) {
  std::vector<Character*> line;
  std::vector<vec3> places;
  for (const char* name : {"Place1", "Place2", "Place3", "Place4"}) {
    places.push_back(game.Get<InteractionPoint>(name)->GetClosestPosition());
    EXPECT_LT(glm::distance(places.back(), game.Find(name)->Position()), 0.02f) << name;
    line.push_back(&game.Put(CharacterTypeId::Giraffe, places.back()));
    line.back()->GetAbility<RotationAbility>()->RotateImmediate(game.Find(name)->Rotation());
  }
  Character& guest = *line[0];
  AnimationAbility& animation = *guest.GetAbility<AnimationAbility>();
  const engine::SceneObject &near = *game.Find("NearChairPoint"), &seat = *game.Find("OnChairPoint");
  const engine::SceneObject& figure = *guest.Visual()->Owner();
  guest.GetAbility<GrabAbility>()->TakeFood();
  animation.TakeBurger();
  // Each one behind takes the place of the one before it, all at once with the guest's own walk.
  // Starting at 1 keeps the index i - 1 valid.
  for (std::size_t i = 1; i < line.size(); ++i) line[i]->GetAbility<MoveAbility>()->MoveTo(places[i - 1]);
  ASSERT_TRUE(Walk(guest, near.Position()));
  EXPECT_LT(glm::distance(guest.Root()->Position(), near.Position()), 0.06f);
  for (std::size_t i = 1; i < line.size(); ++i) {
    EXPECT_LT(glm::distance(line[i]->Root()->Position(), places[i - 1]), 0.01f) << i;
  }

  guest.GetAbility<RotationAbility>()->Rotate(near.LocalRotation());
  game.Run(1);
  animation.Sit(true, seat);
  game.Run(0.5f);
  // Eating is asked for while the figure still stands by the chair, so the bites have to wait for
  // the seat.
  animation.Eat();
  game.Run(0.45f);
  // At 0.95 seconds after Sit the figure hasn't left the root, and at 1.3 it has reached the seat.
  EXPECT_EQ(figure.Position(), guest.Root()->Position());
  game.Run(0.35f);
  EXPECT_LT(glm::distance(figure.Position(), seat.Position()), 1e-3f);
  const auto* sounds = engine::Engine::Current().Services().Resolve<Sound::SoundManager>();
  EXPECT_TRUE(game.RunUntil([&] { return sounds->IsPlayed("s_Villager.Bite_1"); }, 1));
  EXPECT_TRUE(game.RunUntil([&] { return PartOf(guest, "Burger").WorldScale().x < 0.01f; }, 2.45f));
  guest.GetAbility<GrabAbility>()->DisableFood();
  game.Run(1.3f);
  // The tray outlasts the food: it is still there after DisableFood and goes once the guest has
  // stood up and shaken itself off.
  EXPECT_TRUE(PartOf(guest, "Tray").ActiveSelf());
  animation.Sit(false, near);
  animation.ShakeOff();
  game.Run(4.5f);
  EXPECT_FALSE(PartOf(guest, "Tray").ActiveSelf());
  EXPECT_LT(glm::distance(figure.Position(), near.Position()), 1e-3f);

  ASSERT_TRUE(Walk(guest, game.Find("OutPoint")->Position()));
  EXPECT_LT(FlatDistance(guest.Root()->Position(), game.Find("OutPoint")->Position()), 0.1f);
}

TEST_F(VillagerTest, NobodyWalksThroughABenchOrThroughAnotherVillager) {
  Character& cat = game.Put(CharacterTypeId::Cat, {3, 0, -2.5f});
  const engine::SceneObject& bench = *game.Find("BenchRight");
  EXPECT_TRUE(Walk(cat, {6.2f, 0, -1.3f}, [&] {
    // In the bench's own space its footprint is a plain box, 1.8 by 0.9 metres, however the bench
    // is turned.
    const vec3 at = bench.ToLocal(cat.Root()->Position());
    EXPECT_FALSE(std::abs(at.x) < 0.9f && std::abs(at.z) < 0.45f);
  }));
  EXPECT_GT(cat.Root()->Position().x, 6);

  // The two swap places along one line, so each is in the other's way.
  Character &pig = game.Put(CharacterTypeId::Pig, {-2, 0, 0}), &panda = game.Put(CharacterTypeId::Panda, {2, 0, 0});
  const auto apart = [&] { EXPECT_GT(FlatDistance(pig.Root()->Position(), panda.Root()->Position()), 0.8f); };
  panda.GetAbility<MoveAbility>()->MoveTo({-2, 0, 0});
  EXPECT_TRUE(Walk(pig, {2, 0, 0}, apart)) << "head on";
  EXPECT_LT(FlatDistance(pig.Root()->Position(), {2, 0, 0}), 0.01f);
  // Gives the panda time to finish its own walk, so that the next goal holds still.
  game.Run(1);
  // The goal is taken, so the pig must count as arrived beside it: more than 0.8 metres away by
  // the check on the way, and less than 0.9 by the one after.
  EXPECT_TRUE(Walk(pig, panda.Root()->Position(), apart)) << "to where the other stands";
  EXPECT_LT(FlatDistance(pig.Root()->Position(), panda.Root()->Position()), 0.9f);
}

TEST_F(VillagerTest, OneWhoIsRingedInStillArrives) {
  // Six pigs at 60 degree steps on a circle of 1 metre stand 1 metre from their neighbours. The
  // gap straight towards the goal leaves the cat just 0.5 metres to either side, less than the
  // distance villagers otherwise keep.
  for (int i = 0; i < 6; ++i) game.Put(CharacterTypeId::Pig, engine::FromEuler({0, 60.f * i, 0}) * vec3(0, 0, 1));
  Character& cat = game.Put(CharacterTypeId::Cat, {0, 0, 0});
  EXPECT_TRUE(Walk(cat, {3, 0, 0}));
  EXPECT_LT(FlatDistance(cat.Root()->Position(), {3, 0, 0}), 0.01f);
}

TEST_F(VillagerTest, TheBubbleShowsOnlyTheLatestWishAndFacesTheChild) {
  Character& cat = game.Put(CharacterTypeId::Cat, {0, 0, 0});
  Wish(cat, App::BurgerId::Hamburger);
  Wish(cat, App::BurgerId::BigBro);
  // A maker that yields no picture must leave the BigBro in place.
  cat.GetAbility<BubbleAbility>()->SetOrderPreview([](engine::SceneObject*) { return nullptr; });
  cat.GetAbility<RotationAbility>()->RotateToTheCamera();
  game.Run(0.55f);
  ASSERT_EQ(PartOf(cat, "Preview").ChildCount(), 1);
  const engine::SceneObject& icon = *PartOf(cat, "Preview").Child(0);
  EXPECT_TRUE(icon.Name().starts_with("BigBro"));
  EXPECT_TRUE(icon.ActiveInHierarchy());
  EXPECT_NEAR(icon.WorldScale().x, PartOf(cat, "Bubble").WorldScale().x, 0.15f);
  // The icon looks the same way as the camera does, so its picture isn't seen at a slant.
  EXPECT_LT(glm::distance(icon.Forward(), game.Find("Camera")->Forward()), 1e-3f);
  cat.GetAbility<BubbleAbility>()->HideBubble();
  game.Run(0.6f);
  EXPECT_FALSE(icon.ActiveInHierarchy());
}

// Leaves a villager with a wish, food, a tap awaited, a zone, a walk and a seat all under way,
// disposes of it, and checks that none of this shows up when the pool hands the same object out
// again.
TEST_F(VillagerTest, ARecycledVillagerKeepsNothingOfItsOldLife) {
  Character& old = game.Put(CharacterTypeId::Cat, {3, 0, -2});
  int oldCalls = 0, leavings = 0, taps = 0;
  Wish(old, App::BurgerId::Hamburger);
  old.GetAbility<GrabAbility>()->TakeFood();
  old.GetAbility<ClickAbility>()->StartWaiting({this, [&] { ++oldCalls; }});
  old.GetAbility<MoveAbility>()->SetZones(ZoneId::Pizza);
  old.GetAbility<MoveAbility>()->MoveTo({-2, 0, -2}, {this, [&] { ++oldCalls; }});
  old.GetAbility<AnimationAbility>()->Sit(true, *game.Find("OnChairPoint"));
  old.GetAbility<DisposeAbility>()->OnDisposeAction += {this, [&] { ++leavings; }};
  game.Run(0.3f);
  old.GetAbility<DisposeAbility>()->Dispose();
  // A second Dispose must do nothing: the leaving is told once, and the figure isn't given back
  // twice, which could make two cats share it further down.
  old.GetAbility<DisposeAbility>()->Dispose();
  EXPECT_EQ(leavings, 1);
  EXPECT_EQ(game.pools->Pool().ActiveObjectsCount(), 0);

  Character& fresh = game.Put(CharacterTypeId::Cat, {0, 0, 1});
  // The checks below mean something only if this is the very same object.
  ASSERT_EQ(&fresh, &old);
  Character& second = game.Put(CharacterTypeId::Cat, {2, 0, 1});
  EXPECT_NE(second.Visual(), fresh.Visual());
  ClickMarker& marker = *PartOf(fresh, "BodyTap").Get<ClickMarker>();
  // Nobody has asked for a tap in the new life, so this click must not reach the old callback.
  marker.Click();
  game.Run(2);
  EXPECT_EQ(oldCalls, 0);
  // The old Sit was cut short and must not carry the figure off to the chair.
  EXPECT_LT(glm::distance(fresh.Visual()->Owner()->Position(), {0, 0, 1}), 0.01f);
  EXPECT_FALSE(marker.Get<engine::Collider>()->Enabled());
  EXPECT_FALSE(PartOf(fresh, "Tray").ActiveSelf());
  EXPECT_FALSE(PartOf(fresh, "Balloon").ActiveSelf());
  EXPECT_EQ(PartOf(fresh, "Preview").ChildCount(), 0);
  EXPECT_TRUE(Walk(fresh, {-1, 0, 1}));
  EXPECT_LT(FlatDistance(fresh.Root()->Position(), {-1, 0, 1}), 0.01f) << "still kept to the old zone";

  // Waiting twice must not stack up: one click gives one call.
  for (int i = 0; i < 2; ++i) fresh.GetAbility<ClickAbility>()->StartWaiting({this, [&] { ++taps; }});
  marker.Click();
  EXPECT_EQ(taps, 1);
}

TEST(KitchenCustomer, SitsFromItsFirstFrameAndCheers) {
  TestGame game(TestGame::With::GameResources);
  game.Open(R"({"objects": []})");
  auto* guest = engine::Scenes::Current().Services().Instantiate<CharacterVisual>("[Regular]Elephant");
  ASSERT_TRUE(guest && guest->Owner()->Find("ShadowWP"));
  guest->SetKitchenSittingState();
  const engine::SceneObject& hips = *guest->Owner()->Find("Hips");
  // No frame has run since the pose was set, so the hips must be low at once and not by an
  // animation that starts later.
  EXPECT_LT(hips.Position().y, 0.1f);
  guest->PlayKitchenJoyAnimation();
  EXPECT_TRUE(game.RunUntil([&] { return hips.Position().y > 0.15f; }, 1));
  game.Run(3);
  EXPECT_LT(hips.Position().y, 0.1f);
}

}  // namespace
