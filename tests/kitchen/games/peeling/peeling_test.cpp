/*
 * Peels an onion piece by piece with taps and a held finger, and checks when the pieces leave,
 * when the game ends and what a skip stops. Board loads the peeling scene once, and Start may be
 * called again on it for another run. Left gives the pieces still on the product, while a search
 * of the whole world also finds those that are falling.
 */
#include <gtest/gtest.h>

#include "engine/data/codecs.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/games/peeling/peel_main_object.h"
#include "kitchen/games/peeling/peel_piece.h"
#include "kitchen/games/peeling/peeling_gameplay_controller.h"
#include "tests/kit/mini_game_scene.h"
#include "tests/rehearsal/child/child.h"

namespace peeling_test {

using namespace Gameplays::Peeling;
using Kitchen::ProductId;
using Rehearsal::Child;

class FactoryInstaller : public engine::Installer {
  REFLECTED(FactoryInstaller)
 public:
  void InstallBindings(engine::Container& container) override { container.Bind<Kitchen::GameplaysFactory>(); }
};
REFLECT(FactoryInstaller, Installer)

struct Board : MiniGameScene {
  // What more holds goes right behind the last object of the JSON list, so it has to begin with a
  // comma.
  explicit Board(float framesPerSecond = 60, const std::string& more = "")
      : MiniGameScene(R"({"template": "kitchen/games/peeling/peeling", "position": [0, 0, -0.7]},
                         {"name": "Factory", "components": [{"type": "peeling_test.FactoryInstaller"}]})" +
                      more),
        child(framesPerSecond) {}
  void Start(ProductId product = ProductId::Onion) {
    game->Init(product);
    game->StartGameplay(CountEnd());
  }
  std::size_t Left() { return First<PeelMainObject>()->PeelPieces().size(); }

  PeelingGameplayController* game = First<PeelingGameplayController>();
  Child child;
  const engine::vec2 beside{200, 200};
};

TEST(Peeling, AChildPeelsTwoOnionsOnAFastAndOnASlowMachine) {
  for (const float framesPerSecond : {60.0f, 8.0f}) {
    Board board(framesPerSecond);
    for (int onion = 1; onion <= 2; ++onion) {
      board.Start();
      EXPECT_TRUE(board.child.PlayUntil([&] { return board.ends == onion; }, 30));
      EXPECT_EQ(board.Left(), 0u);
      EXPECT_EQ(board.First<PeelMainObject>()->Owner()->Position(), board.Find("HideWp")->Position());
    }
    EXPECT_EQ(board.child.Complaints(), "");
  }
}

TEST(Peeling, TapsAnywhereAndAFingerOnThePeelTakeItOffAndTheLastPieceComesByItself) {
  Board board;
  board.Start();
  board.child.Tap(board.beside);
  EXPECT_EQ(board.Left(), 12u);  // it is still on its way in
  board.child.Wait(1);
  board.child.Press(Rehearsal::OnScreen(board.Find("ShowWp")->Position() + engine::vec3(0, 0.03f, 0)));
  board.child.Wait(0.2f);
  board.child.Lift();
  EXPECT_EQ(board.Left(), 11u);
  // A tap beside the onion takes two pieces: 11 becomes 9, 7, 5 and 3. The loop ends at 1, before
  // the unsigned count could wrap.
  for (std::size_t left = 9; left >= 3; left -= 2) {
    board.child.Tap(board.beside);
    EXPECT_EQ(board.Left(), left);
  }
  board.child.Wait(2);
  EXPECT_EQ(board.World().FindAll<PeelPiece>().size(), 3u);  // the fallen ones are gone
  board.child.Tap(board.beside);
  // Of the last three pieces the tap takes two and the third follows by itself. The end is
  // reported later, once the onion has flown out.
  EXPECT_EQ(board.Left(), 0u);
  EXPECT_EQ(board.ends, 0);
  board.child.Wait(0.8f);
  EXPECT_EQ(board.ends, 1);
}

TEST(Peeling, PeelThatIsStillOnFliesThroughTriggers) {
  // The trigger is a plate 0.02 thick, 0.15 above the peeling board, in the way of the onion as it
  // comes in. All 12 pieces must stay on.
  Board board(60, R"(, {"name": "Steam", "position": [0, 0.15, -0.7],
                        "components": [{"type": "engine.BoxCollider", "_size": [1, 0.02, 1], "_isTrigger": true}]})");
  board.Start();
  board.child.Wait(1);
  EXPECT_EQ(board.World().FindAll<PeelPiece>().size(), 12u);
}

TEST(Peeling, ASkippedOnionNoLongerListensOrEndsTheNextRun) {
  Board board;
  board.Start();
  board.child.Wait(1);
  board.game->Skip();
  board.child.Tap(board.beside);
  EXPECT_EQ(board.Left(), 12u);

  board.Start();
  board.child.PlayUntil([&] { return board.Left() == 0; });
  board.game->Skip();  // while it flies out
  board.game->StartGameplay();
  board.child.Wait(2);
  // The two skips account for both ends. The last StartGameplay passes no callback, so a third
  // could come only from the skipped run flying on.
  EXPECT_EQ(board.ends, 2);
}

TEST(Peeling, ATemplateWithNothingToPeelEndsTheGame) {
  Board board;
  engine::Resources::AddData("[Peeling]Tomato", R"({"children": []})");
  board.Start(ProductId::Tomato);
  board.child.Wait(0.1f);
  EXPECT_EQ(board.ends, 1);
  EXPECT_TRUE(board.log.Saw("there is nothing to peel"));
}

}  // namespace peeling_test
