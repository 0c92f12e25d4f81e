/*
 * Plays the whole village through VillageGame and checks what its creatures do over time. The
 * tests wait for a visible change and then look at the scene, so the order of the waits is part of
 * what they check. The collider of the stall serves as the sign of whether it is open.
 */
#include <gtest/gtest.h>

#include "engine/animation/animator.h"
#include "engine/behavior/behavior_tree.h"
#include "engine/physics/collider.h"
#include "engine/sound/audio_source.h"
#include "tests/rehearsal/child/child.h"
#include "tests/village/village_game.h"

namespace {

using engine::Behavior::BehaviorTree;

bool UntilStallIsOpen(VillageGame& game, bool open) {
  return game.RunUntil([&] { return game.Get<engine::Collider>("PieStall")->Enabled() == open; }, 60);
}

TEST(VillageCreatures, TheGardenerWorksRoundAfterRoundAndTheHenFindsTheLadybird) {
  VillageGame game;
  game.Enter();
  // The round ends by waiting for the closed stall, so that the next round's wait for an open one
  // can't be met by the same opening.
  for (int round = 0; round < 3; ++round) {
    ASSERT_TRUE(game.RunUntil([&] { return game.Find("GardenCan")->Find("Tin/Water")->ActiveSelf(); }, 60));
    EXPECT_TRUE(game.Find("GardenCan")->IsInside(game.Find("Gardener")));
    EXPECT_TRUE(game.RunUntil([&] { return game.Get<engine::AudioSource>("GardenCan")->IsPlaying(); }, 0.5f));
    ASSERT_TRUE(UntilStallIsOpen(game, true));
    EXPECT_EQ(game.Find("GardenCan")->Parent(), game.Find("CanHolder"));
    ASSERT_TRUE(UntilStallIsOpen(game, false));
  }
  EXPECT_TRUE(game.Get<engine::Animator>("Hen")->GetBool("action"));
  const engine::SceneObject &hen = *game.Find("Hen"), &chick = *game.Find("Chick");
  const engine::vec3 before = chick.Position();
  EXPECT_TRUE(game.RunUntil([&] { return glm::distance(before, chick.Position()) > 1; }));
  // This wait is expected to run out: for 30 seconds the two must not come within 0.3 of each
  // other.
  EXPECT_FALSE(game.RunUntil([&] { return glm::distance(hen.Position(), chick.Position()) < 0.3f; }, 30))
      << "it walks through her";
}

TEST(VillageCreatures, ATapOnTheStallFeedsItsGuestWhoIsStillThereWhenTheVillageOpensAgain) {
  VillageGame game;
  Rehearsal::Child child;
  game.Enter();
  for (int i = 0; i < 4; ++i) game.Drag({0.9f, 0.75f}, {0.1f, 0.75f});
  ASSERT_TRUE(UntilStallIsOpen(game, true));
  // The Ref turns false once this Gardener is gone, which lets the wait after the tap tell the new
  // Gardener from the old one.
  const engine::Ref<engine::SceneObject> guest = game.Find("Gardener");
  const engine::vec3 place = guest->Position();
  child.Press(Rehearsal::OnScreen(game.Find("PieStall")->ToWorld({0, 1.2f, 0})));
  child.Lift();
  ASSERT_TRUE(game.RunUntil([&] { return !guest && game.Find("Gardener"); }));
  game.Run(1);
  EXPECT_LT(glm::distance(game.Find("Gardener")->Position(), place), 0.05f);
  EXPECT_TRUE(game.Get<BehaviorTree>("Gardener")->Variable<bool>("HaveFood"));

  // No tap comes before this entry, and the kept place was used up by the previous one, so she
  // must now stand elsewhere.
  game.Enter();
  game.Frame();
  EXPECT_GT(glm::distance(game.Find("Gardener")->Position(), place), 0.5f) << "her place is kept only once";
}

}  // namespace
