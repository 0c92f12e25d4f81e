/*
 * Lets a knife cut through a row of pieces on its own and checks the order of the cuts, the end of
 * the animation and how the pieces react. Board writes the scene as text, with one piece for each
 * reaction string, and starts the cutting in its constructor, so a test only has to run time
 * forward. The knife's event fills cutsAt and the product's callback counts ends.
 */
#include <gtest/gtest.h>

#include "engine/animation/animator.h"
#include "kitchen/stations/cold/slicing/cinema_knife.h"
#include "kitchen/stations/cold/slicing/cinema_product.h"
#include "tests/kit/kitchen_game.h"

namespace watched_slicing_test {

using namespace Kitchen::SceneParts::ColdProcessing::CuttingPiecesCinema;
using engine::Concat;
using engine::vec3;

/// A knife, and a product whose pieces have these reactions and are cut at x = 1, 2, ... "@" stands for the namespace.
/// A cut lasts a second, and goes down through the product's top and along +z.
struct Board : KitchenGame {
  explicit Board(const std::vector<std::string>& reactions) {
    std::string names, pieces;
    for (std::size_t x = 1; x <= reactions.size(); ++x) {
      names += Concat(x > 1 ? ", " : "", "\"Piece", x, "\"");
      // Each piece starts with a comma, even the first, because these objects follow others in the
      // list of children. The names above stand alone in _pieces, so their first one has none.
      pieces += Concat(R"(, {"name": "Piece)", x, R"(", "position": [)", x, R"(, 0, 0], "components": [
          {"type": "@CuttingPiecesCinemaProductPiece", "_cuttingKnifePosition": ".", )",
                       reactions[x - 1], "}]}");
    }
    std::string objects = Concat(R"(
        {"name": "Blade", "components": [{"type": "engine.ImpulseSource"},
          {"type": "@CuttingPiecesCinemaKnife", "_rotationRoot": ".", "_impulseSource": "."}]},
        {"name": "Loaf", "components": [{"type": "@CuttingPiecesCinemaProduct", "_knifeEndShift": [0, 1, 0],
          "_cuttingDuration": 1, "_cuttingPath": ["Above", "Through"], "_pieces": [)",
                                 names, R"(]}], "children": [
          {"name": "Above", "position": [9, 0.2, 0]}, {"name": "Through", "position": [9, 0, 0.5]},
          {"name": "Top", "position": [0, 0.15, 0]},
          {"name": "Slice", "components": [{"type": "engine.Animator", "_controller": {
            "numbers": {"f_knifeMovement": 0}, "triggers": ["t_fall"],
            "states": [{"name": "Stands"},
                       {"name": "Falls", "clip": {"tracks": {"Shape": {"position": [[0, 0], [0.1, [0, -1, 0]]]}}}}],
            "transitions": [{"to": "Falls", "when": ["t_fall"]}]}}], "children": [{"name": "Shape"}]})",
                                 pieces, R"(]},
        {"name": "Wait", "components": [{"type": "Kitchen.Storyboards.KitchenIntroduce", "_step": {"bars": "Show"}},
          {"type": "Kitchen.KitchenCameraTransition", "_cameraBehaviors": [{"delay": 60}]}]})");
    // The replacement runs on the finished text, so it also reaches the "@" inside the reactions
    // passed in. It ends because the namespace itself contains no "@".
    for (std::size_t at; (at = objects.find('@')) != std::string::npos;) {
      objects.replace(at, 1, "Kitchen.SceneParts.ColdProcessing.CuttingPiecesCinema.");
    }
    CookOnStage(objects, R"(["Wait"])");
    knife = Get<CuttingPiecesCinemaKnife>("Blade");
    // The knife's x is rounded so that the list can be compared exactly with whole numbers such as
    // 1, 2, 3.
    knife->OnCutEnded += {this, [this] { cutsAt.push_back(std::round(knife->Owner()->Position().x)); }};
    // The callback can come during this very call when there are no pieces, so the knife's event
    // has to be connected before it.
    Get<CuttingPiecesCinemaProduct>("Loaf")->PlayCuttingAnimation(*knife, {this, [this] { ++ends; }});
  }

  CuttingPiecesCinemaKnife* knife;
  std::vector<float> cutsAt;
  int ends = 0;
};

constexpr const char* kStaysStanding = R"("_fallReaction": {"type": "@MeatFallReaction"})";

TEST(WatchedSlicing, PiecesWithoutReactionsAreCutInTurnAndThenTheKnifeLeaves) {
  // The knife ends at the last piece's x, with the rest taken from the path's end plus the shift.
  // For three pieces, Through at (9, 0, 0.5) and the shift (0, 1, 0) give (3, 1, 0.5), and the
  // path's own x of 9 plays no part. Without pieces the knife stays at the origin.
  const std::pair<std::vector<float>, vec3> cases[] = {{{}, {0, 0, 0}}, {{1}, {1, 1, 0.5f}}, {{1, 2, 3}, {3, 1, 0.5f}}};
  for (const auto& [cutsAt, knifeEnd] : cases) {
    SCOPED_TRACE(Concat(cutsAt.size(), " pieces"));
    Board board(std::vector<std::string>(cutsAt.size(), kStaysStanding));
    // With nothing to cut, the end is reported before any time has passed.
    EXPECT_EQ(board.ends, cutsAt.empty() ? 1 : 0);
    board.Run(6);
    EXPECT_EQ(board.ends, 1);
    EXPECT_EQ(board.cutsAt, cutsAt);
    EXPECT_LT(glm::distance(board.knife->Owner()->Position(), knifeEnd), 0.001f);
    // Optional reactions that are absent must not be logged as a problem.
    EXPECT_TRUE(board.log.Lines().empty());
  }
}

TEST(WatchedSlicing, ASoftPieceLeansWithTheKnifeAndFallsByItsClipAfterTheCut) {
  Board board({R"("_optionalCuttingReactions": [{"type": "@ParticlesCuttingReaction"},
                    {"type": "@KnifeCuttingReaction", "_productTopWp": "Top", "_reactionAnimator": "Slice"}],
                  "_fallReaction": {"type": "@AnimatorFallReaction", "_animator": "Slice"})",
               kStaysStanding});
  const auto lean = [&] { return board.Get<engine::Animator>("Slice")->GetFloat("f_knifeMovement"); };
  // The path goes down from 0.2 to 0 in one second and the product's top is at 0.15. At a steady
  // pace the knife would be at 0.18 now, still above it, and at 0.08 after the next half second.
  board.Run(0.1f);
  EXPECT_EQ(lean(), 0) << "the knife is still above it";
  board.Run(0.5f);
  EXPECT_GT(lean(), 0.2f);
  // The first cut lasts until one second, so at 0.6 the fall must not have begun.
  EXPECT_EQ(board.Find("Shape")->LocalPosition().y, 0);
  // At 1.4 seconds the first cut is over and the clip of 0.1 seconds has had time to play to its
  // end.
  board.Run(0.8f);
  EXPECT_FLOAT_EQ(board.Find("Shape")->LocalPosition().y, -1);
  board.Run(0.8f);
  EXPECT_NEAR(lean(), 0, 0.01f) << "the cut through the next piece doesn't move it";
}

}  // namespace watched_slicing_test
