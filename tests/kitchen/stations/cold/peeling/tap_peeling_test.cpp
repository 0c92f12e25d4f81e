/*
 * Taps a peelable product and checks how its outer peel is shared out between the taps.
 * OpenPeelable builds the scene from text, and Init gives the product the number 5 and the table
 * that takes the fallen pieces. The tests then call Reaction once for each tap and read the result
 * from the table's children.
 */
#include <gtest/gtest.h>

#include "kitchen/stations/cold/peeling/peeling_universal.h"
#include "tests/kit/test_game.h"

namespace {

using engine::Concat;
using Kitchen::SceneParts::ColdProcessing::UniversalPeelingProduct;

/// A product on a table at y = 0, with its pieces one above the other over its middle.
UniversalPeelingProduct* OpenPeelable(TestGame& game, int outer, int inner) {
  std::string names, pieces;
  for (int i = 0; i < outer + inner; ++i) {
    // The names fill _allPieces and the objects become children, so both lists have to agree. With
    // one outer and one inner piece, Piece0 is an OuterPeel at height 1 and Piece1 an InnerPeel at
    // height 2.
    names += Concat(i ? ", " : "", "\"Piece", i, "\"");
    pieces += Concat(i ? ", " : "", R"({"name": "Piece)", i, R"(", "position": [0, )", i + 1,
                     R"(, 0], "components": [{"type": "Kitchen.SceneParts.ColdProcessing.)",
                     i < outer ? "OuterPeel" : "InnerPeel", "\"}]}");
  }
  game.Open(Concat(R"({"objects": [{"name": "Table"}, {"name": "Onion", "position": [1, 0, 2], "components": [
      {"type": "Kitchen.SceneParts.ColdProcessing.UniversalPeelingProduct", "_outerPeelSettings": {}, "_allPieces": [)",
                   names, R"(]}], "children": [)", pieces, "]}]}"));
  auto* product = game.Get<UniversalPeelingProduct>("Onion");
  product->Init(5, game.Find("Table"));
  return product;
}

TEST(TapPeeling, DealsThePeelOutToTheTaps) {
  const struct {
    int outer, inner;
    std::vector<int> fallenAfterTap;
  } cases[] = {{5, 0, {1, 2, 3, 4, 5, 5}}, {7, 6, {4, 7, 7, 7, 7, 7}}, {2, 0, {1, 2, 2, 2, 2, 2}}, {0, 0, {0, 0}}};
  // A tap after the last outer piece must add nothing. With 7 outer and 6 inner pieces the count
  // stops at 7, so inner pieces never reach the table.
  for (const auto& one : cases) {
    SCOPED_TRACE(Concat(one.outer, " outer, ", one.inner, " inner"));
    TestGame game;
    UniversalPeelingProduct* product = OpenPeelable(game, one.outer, one.inner);
    EXPECT_EQ(game.log.Saw("Нет доступных частей"), one.outer + one.inner == 0);
    for (const int fallen : one.fallenAfterTap) {
      product->Reaction({});
      EXPECT_EQ(game.Find("Table")->ChildCount(), fallen);
    }
  }
}

TEST(TapPeeling, PeelFromTheVeryTopFallsStraightDownAndVanishes) {
  TestGame game;
  UniversalPeelingProduct* product = OpenPeelable(game, 10, 0);
  int landings = 0;
  // Ten pieces over five taps make two for this tap, yet the landing is reported once for the tap
  // and not once for each piece.
  product->Reaction({product, [&] { ++landings; }});
  game.Run(1.5f);
  EXPECT_EQ(landings, 1);
  ASSERT_EQ(game.Find("Table")->ChildCount(), 2);
  for (const engine::SceneObject* piece : game.Find("Table")->Children()) {
    EXPECT_EQ(piece->Position(), engine::vec3(1, 0, 2));
    EXPECT_LT(glm::length(piece->LocalScale()), 0.011f);
  }
}

}  // namespace
