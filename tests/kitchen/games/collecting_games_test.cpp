/*
 * Plays two collecting mini-games with simulated touches: a fridge whose products are fetched in
 * the order a phone shows, and a rack of boards from which wanted products are picked. Fridge and
 * Rack load a scene from inline JSON, then call Init and StartGameplay, so a test begins with a
 * running game. From there the child member supplies taps and lets time pass, and the tests look
 * up scene objects by name. The end callback counts into ends, which tells a run that ended once
 * from one that ended twice or not at all.
 */
#include <gtest/gtest.h>

#include "engine/data/assets.h"
#include "engine/data/codecs.h"
#include "gameplays/camera/film_editing_rules.h"
#include "gameplays/camera/main_camera_controller.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/games/collecting_from_groups/collecting_from_groups_gameplay_controller.h"
#include "kitchen/games/collecting_from_groups/product_set.h"
#include "kitchen/games/collecting_with_list/collecting_with_list_gameplay_controller.h"
#include "kitchen/games/collecting_with_list/product_list.h"
#include "kitchen/games/collecting_with_list/product_set.h"
#include "tests/kit/mini_game_scene.h"
#include "tests/rehearsal/child/child.h"
#include "ui/widgets/pulse_object.h"

namespace collecting_games_test {

namespace WithList = Gameplays::CollectingWithList;
namespace FromGroups = Gameplays::CollectingFromGroups;
using enum Kitchen::ProductId;
using Ids = std::vector<Kitchen::ProductId>;

// Offers SetsFactory by type alone, but hands out the camera controller and the film rules as
// existing components taken with Get, so they have to be listed in the scene next to this
// installer, as Rack does on Root.
class RackInstaller : public engine::Installer {
  REFLECTED(RackInstaller)
 public:
  void InstallBindings(engine::Container& container) override {
    container.Bind<Kitchen::SetsFactory>();
    container.Bind<Kitchen::MainCameraController>().From(Get<Kitchen::MainCameraController>());
    container.Bind<Kitchen::FilmEditing::FilmEditingRules>().From(Get<Kitchen::FilmEditing::FilmEditingRules>());
  }
};
REFLECT(RackInstaller, Installer)

struct Shelf : MiniGameScene {
  Shelf(const std::string& objects, float framesPerSecond) : MiniGameScene(objects), child(framesPerSecond) {}
  void TapOn(const char* name) { child.Tap(At(name) + engine::vec2(0, 40)); }
  // Reads the object's own active flag without regard to its parents. The name must exist in the
  // scene, since the result of Find is used unchecked.
  bool IsThere(const char* name) { return Find(name)->ActiveSelf(); }

  Rehearsal::Child child;
};

struct Fridge : Shelf {
  explicit Fridge(Ids wanted, float framesPerSecond = 60)
      : Shelf(R"({"template": "kitchen/games/collecting_with_list/fridge_collecting"},
                 {"name": "Set", "components": [{"type": "Gameplays.CollectingWithList.ProductSet"}], "children": [
                   {"template": "kitchen/products/tomato/tomato_in_fridge", "position": [-0.2, 0, 0]},
                   {"template": "kitchen/products/butter/butter_in_fridge"},
                   {"template": "kitchen/products/lettuce/lettuce_in_fridge", "position": [0.2, 0, 0]}]})",
              framesPerSecond),
        list(std::move(wanted)) {
    game->Init(First<WithList::ProductSet>(), list);
    game->StartGameplay(CountEnd());
  }

  // Tests compare with this member after Init and not with the order they passed in.
  Ids list;
  WithList::CollectingWithListGameplayController* game = First<WithList::CollectingWithListGameplayController>();
};

TEST(FridgeGame, AChildFetchesWhatThePhoneShowsOnAFastAndOnASlowMachine) {
  for (const float framesPerSecond : {60.0f, 8.0f}) {
    Fridge fridge({Tomato, Lettuce}, framesPerSecond);
    Ids tapped;
    fridge.child.onMove = [&](const std::string& name, const engine::Collider*) {
      tapped.push_back(*engine::EnumValue<Kitchen::ProductId>(name));
    };
    ASSERT_TRUE(fridge.child.PlayUntil([&] { return fridge.ends; }, 10));
    EXPECT_EQ(tapped, fridge.list);
    EXPECT_FALSE(fridge.IsThere("Tomato") || fridge.IsThere("Lettuce") || fridge.IsThere("PhoneArm"));
    EXPECT_TRUE(fridge.IsThere("Butter"));
    // Tomato began 0.2 from its parent's origin, so a local position this close to zero shows that
    // it has changed its place or its parent since.
    EXPECT_LT(glm::length(fridge.Find("Tomato")->LocalPosition()), 0.03f) << "it left in the hand";
    EXPECT_EQ(fridge.child.Complaints(), "");
  }
}

TEST(FridgeGame, AProductThatIsOnlyNeededLaterHopsAndStays) {
  Fridge fridge({Tomato, Lettuce});
  const char* later = fridge.list[1] == Tomato ? "Tomato" : "Lettuce";
  const engine::vec3 place = fridge.Find(later)->Position();
  float highest = 0;
  // The hop is over when Wait returns, so its peak has to be sampled frame by frame.
  fridge.child.beforeFrame = [&] { highest = std::max(highest, fridge.Find(later)->Position().y); };
  for (int tap = 0; tap < 3; ++tap) fridge.TapOn(later);
  EXPECT_TRUE(fridge.Get<UI::PulseObject>("Phone")->IsTweening());
  fridge.child.Wait(2);
  EXPECT_GT(highest, 0.01f);
  EXPECT_TRUE(fridge.IsThere(later));
  EXPECT_LT(glm::distance(fridge.Find(later)->Position(), place), 1e-4f);
  EXPECT_EQ(fridge.game->Phone()->Shown(), fridge.list[0]);
}

TEST(FridgeGame, ThePhoneTurnsBackOutOfThePictureHoweverSoonTheLastProductIsTapped) {
  for (const float wait : {0.0f, 0.1f, 0.3f, 1.0f}) {
    Fridge fridge({Butter});
    const engine::SceneObject* arm = fridge.Find("PhoneArm");
    float lowest = 1;  // how far the arm points up
    // The y of a rotated unit vector is 1 when the arm is upright and 0 when it lies level. The
    // limit of 0.08 below therefore allows a tilt of about 85 degrees from upright.
    fridge.child.beforeFrame = [&] { lowest = std::min(lowest, (arm->Rotation() * engine::kUp).y); };
    fridge.child.Wait(wait);
    fridge.TapOn("Butter");
    fridge.child.Wait(0.5f);
    EXPECT_FALSE(arm->ActiveSelf());
    EXPECT_GT(lowest, 0.08f) << "after " << wait << " s";
  }
}

TEST(FridgeGame, WhatIsNotInTheFridgeIsPassedOver) {
  // Bacon has no object in this scene, and the fridge holds a single Butter, so the second one in
  // the last list cannot be found either.
  for (const Ids& wanted : {Ids{Bacon, Butter}, Ids{Bacon}, Ids{Butter, Butter}}) {
    Fridge fridge(wanted);
    EXPECT_TRUE(fridge.child.PlayUntil([&] { return fridge.ends; }, 5));
    EXPECT_TRUE(fridge.log.Saw(" in the fridge"));
  }
}

TEST(FridgeGame, SkippedDuringAPickItEndsOnceAndLeavesTheNextRunAlone) {
  Fridge fridge({Butter});
  fridge.TapOn("Butter");
  fridge.game->Skip();
  Ids next{Tomato};
  fridge.game->Init(fridge.First<WithList::ProductSet>(), next);
  fridge.game->StartGameplay(fridge.CountEnd());
  fridge.child.Wait(2);
  // Skip accounts for the one end. A leftover callback of the interrupted pick would have ended
  // the Tomato run during these two seconds and made it 2.
  EXPECT_EQ(fridge.ends, 1);
  EXPECT_TRUE(fridge.IsThere("PhoneArm"));
  EXPECT_FALSE(fridge.IsThere("HandMover"));
  EXPECT_TRUE(fridge.child.PlayUntil([&] { return fridge.ends == 2; }, 5));
}

/// Three boards without cameras: onions and garlic, ketchup, buns.
struct Rack : Shelf, engine::Tracked {
  explicit Rack(const Ids& wanted, float framesPerSecond = 60)
      : Shelf(R"({"template": "kitchen/games/collecting_from_groups/rack_collecting"},
                 {"name": "Root", "rotation": [0, -90, 0], "components": [
                   {"type": "collecting_games_test.RackInstaller"}, {"type": "engine.CameraBrain"},
                   {"type": "Kitchen.MainCameraController", "_brain": "."},
                   {"type": "Kitchen.FilmEditing.FilmEditingRules"}]})",
              framesPerSecond) {
    // Turns a product path and an x into a kit: onion/onion and -0.2 become the template
    // kitchen/products/onion/onion_kit at [-0.2, 0, 0]. The empty list of camera transitions fits
    // a scene whose boards have no cameras.
    const auto kit = [](const std::string& path, const char* x) {
      return R"({"template": "kitchen/products/)" + path + R"(_kit", "position": [)" + x + R"(, 0, 0], "components": [
        {"type": "Gameplays.CollectingFromGroups.ProductKit", "_cameraTransitions": []}]})";
    };
    // Uses y as text twice, for the name and for the height, so 0.14 gives an object At0.14 at
    // that height.
    const auto group = [](const std::string& y, const std::string& kits) {
      return R"({"name": "At)" + y + R"(", "position": [0, )" + y + R"(, 0],
        "components": [{"type": "Gameplays.CollectingFromGroups.ProductGroup"}], "children": [)" +
             kits + "]}";
    };
    // Must be registered before Init, which gets BurgerId::None, the name this key ends with.
    engine::Resources::AddData(
        "[RackProductSet]None",
        R"({"components": [{"type": "Gameplays.CollectingFromGroups.ProductSet"}], "children": [)" +
            group("0.14", kit("onion/onion", "-0.2") + "," + kit("garlic/garlic", "0.2")) + "," +
            group("-0.1", kit("sauce/ketchup", "0")) + "," + group("-0.3", kit("bun/bun", "0")) + "]}");
    game->Init(App::BurgerId::None, wanted, Find("Root"),
               {this, [this](Kitchen::ProductId id) { picked.push_back(id); }});
    game->StartGameplay(CountEnd());
  }

  Ids picked;
  FromGroups::CollectingFromGroupsGameplayController* game =
      First<FromGroups::CollectingFromGroupsGameplayController>();
};

TEST(RackGame, AChildTakesOneOfEachKindAndBoardsWithNothingWantedArePassedOver) {
  for (const float framesPerSecond : {60.0f, 8.0f}) {
    Rack rack({Bun, Garlic, Onion, Bun}, framesPerSecond);
    ASSERT_TRUE(rack.child.PlayUntil([&] { return rack.ends; }, 15));
    ASSERT_EQ(rack.picked.size(), 3u);
    // Bun is first in the wish list but hangs on the third board, so the order of picking follows
    // the boards.
    EXPECT_EQ(rack.picked.back(), Bun);
    int taken = 0;
    for (const auto& product : rack.First<FromGroups::ProductSet>()->GetProducts()) {
      EXPECT_FALSE(product->Collider()->Enabled());
      if (product->Root()->ActiveSelf()) continue;
      ++taken;
      EXPECT_LT(glm::distance(product->HandWp()->Position(), rack.Find("RackHand")->Position()), 0.002f);
    }
    EXPECT_EQ(taken, 3);
    EXPECT_EQ(rack.child.Complaints(), "");
  }
}

TEST(RackGame, OnlyAWantedProductOfTheBoardInViewIsTakenAndOneAtATime) {
  Rack rack({Onion, Bun});
  // Bun1 hangs on a board that is not in view yet, and Garlic2 is in view but not wanted.
  for (const char* ignored : {"Bun1", "Garlic2"}) rack.TapOn(ignored);
  EXPECT_EQ(rack.picked, Ids{});
  // The second onion is tapped while the first is still being taken, so it has to be ignored and
  // stay on the board.
  for (const char* onion : {"Onion1", "Onion3"}) rack.TapOn(onion);
  rack.child.Wait(1.5f);
  EXPECT_EQ(rack.picked, Ids{Onion});
  EXPECT_TRUE(!rack.IsThere("Onion1") && rack.IsThere("Onion3"));
}

TEST(RackGame, SkippedDuringAPickItEndsOnceAndTheHandIsGone) {
  Rack rack({Onion});
  rack.TapOn("Onion2");
  rack.game->Skip();
  rack.child.Wait(2);
  EXPECT_EQ(rack.ends, 1);
  EXPECT_FALSE(rack.IsThere("RackHand"));
}

}  // namespace collecting_games_test
