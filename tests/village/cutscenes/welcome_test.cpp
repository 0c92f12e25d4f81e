/*
 * Checks the welcome that plays when the child enters the village: what is seen and in which order
 * for each kind of visit, and that the visit goes on when parts of it are missing. Watch turns a
 * visit into a string of sights that can be compared at once. Other tests destroy a flight or
 * leave the scene midway, then look at input, saves and the first wish. The last one measures the
 * blur behind the logo in real pictures.
 */
#include <gtest/gtest.h>

#include "app/saves/saves_service.h"
#include "app/saves/session_service.h"
#include "engine/animation/animator.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/drawing.h"
#include "engine/drawing/sprite_renderer.h"
#include "gameplays/overlay/cinematic_bars_controller.h"
#include "sound/sound_manager.h"
#include "tests/village/village_game.h"
#include "ui/blur/post_processing_controller.h"
#include "ui/touch/input_block_manager.h"
#include "village/line/line_controller.h"
#include "village/villagers/character.h"

namespace WelcomeTest {

using UI::InputBlockManager;
using Visit = VillageGame::Visit;

/// All that the child has seen, in the order in which it began.
std::string Watch(VillageGame& game, float seconds) {
  // The order of the rows matters: sights that begin within the same tenth of a second are written
  // down in this order. No name may be part of another, because the search in the string would
  // then take it for seen.
  const std::pair<std::string, std::function<bool()>> sights[] = {
      {"black", [&] { return game.Get<engine::SpriteRenderer>("BlackCover")->GetColor().a > 0.9f; }},
      {"bars", [&] { return game.Get<Kitchen::Overlay::CinematicBarsController>("CinematicBars")->IsShowed(); }},
      {"houses", [&] { return game.Find("PinkHouseShot")->ActiveInHierarchy(); }},
      {"roof", [&] { return game.Find("RoofShot")->ActiveInHierarchy(); }},
      {"logo", [&] { return game.Find("PostProcessing")->ActiveSelf(); }},
      {"jingle", [&] { return game.Service<Sound::SoundManager>().IsPlayed("s_Common.Intro"); }},
      {"free", [&] { return InputBlockManager::IsInputEnabled(); }},
      {"hello", [&] { return HeldAnimatorOf(game.InLine(0)).GetBool("t_greeting"); }},
      {"close", [&] { return game.Find("WishShot")->ActiveInHierarchy(); }},
      {"wish", [&] { return game.Line().CurrentOrder() != nullptr; }},
      {"buttons", [&] { return game.Find("ChooserButton")->LocalScale().x > 0.9f; }}};
  std::string seen;
  for (float passed = 0; passed < seconds; passed += 0.1f) {
    for (const auto& [name, isSeen] : sights) {
      // A sight is noted once and not asked for again, so its end or return leaves no trace. One
      // that lasts less than the 0.1 seconds between two looks can be missed.
      if (seen.find(name) == seen.npos && isSeen()) seen += name + " ";
    }
    game.Run(0.1f);
  }
  return seen;
}

TEST(VillageWelcome, IsLongOnlyOnceAndEndsWithTheCameraInTheChildsHands) {
  // Each expected string ends with a space because Watch adds one after each name. 28 seconds are
  // too short for the buttons to show on the very first visit.
  const std::pair<Visit, std::string> cases[] = {
      {Visit::VeryFirst, "black bars houses roof logo jingle free hello close wish "},
      {Visit::FirstOfARun, "roof logo jingle free hello wish buttons "},
      {Visit::Later, "free wish buttons "}};
  for (const auto& [visit, sights] : cases) {
    VillageGame game;
    game.Enter(visit);
    EXPECT_EQ(Watch(game, 28), sights);
    EXPECT_TRUE(game.Service<App::SavesService>().IsLogoCompleted());
    EXPECT_FALSE(game.Service<App::SessionService>().IsLogoNeeded());
    EXPECT_FALSE(game.World().FindObject("Extras"));

    // The pose is kept before the drag. Entering again has to bring back this one, not the place
    // to which the child dragged the camera.
    const engine::vec3 afterwards = game.Camera().Owner()->Position();
    const engine::quat rotation = game.Camera().Owner()->Rotation();
    const float fov = game.Camera().FieldOfView();
    game.Drag({0.8f, 0.5f}, {0.6f, 0.5f});
    EXPECT_GT(game.Camera().Owner()->Position().x, afterwards.x + 1);
    game.Enter();
    EXPECT_LT(glm::distance(afterwards, game.Camera().Owner()->Position()), 0.001f);
    // A quaternion and its negative are the same rotation, so the absolute value of the product is
    // compared with 1.
    EXPECT_NEAR(std::abs(glm::dot(rotation, game.Camera().Owner()->Rotation())), 1, 1e-6f);
    EXPECT_FLOAT_EQ(fov, game.Camera().FieldOfView());
  }
}

TEST(VillageWelcome, BrokenOffLeavesNoLockAndIsStillOwed) {
  // Breaks off at an early and at a later moment; input must still be locked at both, or the check
  // for a released lock would prove nothing.
  for (const float seconds : {2.0f, 12.0f}) {
    VillageGame game;
    game.Enter(Visit::VeryFirst);
    game.Run(seconds);
    EXPECT_FALSE(InputBlockManager::IsInputEnabled());
    // Opening an empty scene takes the village away in the middle of the welcome.
    game.Open(R"({"objects": []})");
    game.Run(10);
    EXPECT_TRUE(InputBlockManager::IsInputEnabled());
    EXPECT_FALSE(game.Service<App::SavesService>().IsLogoCompleted());
  }
}

TEST(VillageWelcome, OneThatBreaksOffEndsAfterAWhileAndTheVisitGoesOn) {
  for (const Visit visit : {Visit::VeryFirst, Visit::FirstOfARun}) {
    VillageGame game;
    game.Enter(visit);
    // Without this flight the welcome can't finish by itself. The wish must come all the same
    // within 50 seconds, and the log has to tell both about the empty reference and about the
    // welcome that was given up.
    engine::World::Destroy(game.Find("LogoFlight"));
    EXPECT_TRUE(game.RunUntil([&] { return game.Line().CurrentOrder(); }, 50));
    EXPECT_TRUE(game.log.Saw("is empty: it was never set") && game.log.Saw("the welcome doesn't end"));
    game.Run(1);
    const float before = game.Camera().Owner()->Position().x;
    game.Drag({0.8f, 0.5f}, {0.6f, 0.5f});
    EXPECT_GT(game.Camera().Owner()->Position().x, before + 1);
  }
}

TEST(VillageWelcome, TheFirstWishComesAlsoWithoutAFlightToIt) {
  VillageGame game;
  game.Enter(Visit::VeryFirst);
  engine::World::Destroy(game.Find("CloseFlight"));
  EXPECT_TRUE(game.RunUntil([&] { return game.Line().CurrentOrder(); }, 30));
}

/// The mean squared difference between neighbouring pixels in the left eighth of the picture, where the logo is not.
float SharpnessAtTheSide() {
  // Compares the green channel of each pixel with that of the row before, which is why y starts at
  // 1. Blur evens out neighbours and so lowers the result.
  const engine::Picture picture = engine::Drawing::ReadScreen();
  float sum = 0;
  for (int y = 1; y < picture.height; ++y) {
    for (int x = 0; x < picture.width / 8; ++x) sum += std::pow(picture.At(x, y)[1] - picture.At(x, y - 1)[1], 2.0f);
  }
  return sum / float(picture.height * picture.width / 8);
}

TEST(VillageWelcome, TheVillageIsBlurredBehindTheLogoAndSharpAfterIt) {
  VillageGame game({.visible = false, .size = {480, 270}});
  const auto sharpnessAfter = [&](float seconds) {
    // The time passes without drawing, and only the one frame that is measured is drawn.
    game.Run(seconds);
    engine::Drawing::SetUnseen(false);
    game.Frame();
    const float sharpness = SharpnessAtTheSide();
    engine::Drawing::SetUnseen(true);
    return sharpness;
  };
  engine::Drawing::SetUnseen(true);
  game.Enter(Visit::FirstOfARun);
  ASSERT_TRUE(game.RunUntil([&] { return game.Find("PostProcessing")->ActiveSelf(); }));
  // The picture that it took while nothing was drawn is empty.
  engine::Drawing::SetUnseen(false);
  game.Service<Services::PostProcessingController>().CreatePostProcessing();
  engine::Drawing::SetUnseen(true);
  const float behindLogo = sharpnessAfter(2);
  ASSERT_TRUE(game.RunUntil([&] { return !game.Find("PostProcessing")->ActiveSelf(); }));
  // An empty picture would have a sharpness of 0, and the comparison below would then pass without
  // showing anything.
  EXPECT_GT(behindLogo, 0);
  EXPECT_GT(sharpnessAfter(0), 3 * behindLogo);
}

}  // namespace WelcomeTest
