/*
 * Checks the line through a row of points by itself, for even progress and for too few points, and
 * then the components built on it. The scene for these has a Stream with a Spline three units long
 * and a SplineMesh of two channels, and a Tap whose SplineFollower uses the same Spline. Expected
 * places are worked out from the points, the object's position and the part of the length asked
 * for.
 */
#include <gtest/gtest.h>

#include "engine/splines/spline_follower.h"
#include "engine/splines/spline_mesh.h"
#include "tests/kit/test_game.h"

namespace test {

using namespace engine;

TEST(SplineLines, EqualPartsAreEquallyLongAndCloseBendsMakeNoLoops) {
  // A nozzle's two points lie a hundred times closer together than the rest.
  const SplineLine line({{0, 0, 0}, {0, -0.002f, 0}, {0.1f, -0.2f, 0}, {0.15f, -0.2f, 0}});
  constexpr int kParts = 50;
  vec3 before = line.At(0);
  for (int i = 1; i <= kParts; ++i) {
    const vec3 at = line.At(i / float(kParts));
    // Each of the 50 steps should be 2% of the length, give or take 0.2%, also where the points
    // crowd together.
    EXPECT_NEAR(glm::distance(before, at), line.Length() / kParts, line.Length() * 0.002f) << i;
    // The direction in the middle of a step must agree with the way really covered. A loop would
    // turn it round, and would also make x go back.
    EXPECT_GT(glm::dot(at - before, line.Direction((i - 0.5f) / kParts)), 0) << i;
    EXPECT_GE(at.x, before.x - 1e-5f) << i;
    before = at;
  }
  // Straight lines between the points add up to about 0.274, so the curve may make only a small
  // detour.
  EXPECT_LT(line.Length(), 0.3f);
  // Parts outside 0 to 1 are held at the ends of the line.
  EXPECT_EQ(line.At(-1), vec3(0));
  EXPECT_LT(glm::distance(line.At(2), vec3(0.15f, -0.2f, 0)), 1e-6f);
}

TEST(SplineLines, TooFewPointsAreNoTrouble) {
  EXPECT_EQ(SplineLine().At(0.5f), vec3(0));
  // Two equal points give a line without length, where dividing by the length would yield no
  // number.
  EXPECT_EQ(SplineLine({{1, 2, 3}, {1, 2, 3}}).At(0.5f), vec3(1, 2, 3));
  EXPECT_EQ(SplineLine({{1, 2, 3}}).Length(), 0);
}

class Splines : public testing::Test {
 protected:
  void SetUp() override {
    game.Open(R"({"objects": [{"name": "Bun", "position": [0, 1, 0]},
      {"name": "Stream", "position": [0, 0, 1], "components": [
        {"type": "engine.Spline", "_points": [
          {"at": [0, 0, 0]}, {"at": [1, 0, 0]}, {"at": [2, 0, 0]}, {"at": [3, 0, 0]}]},
        {"type": "engine.SplineMesh", "_spline": "Stream",
         "_channels": [{"radii": [0.1]}, {"radii": [0.2], "to": 0}]}]},
      {"name": "Tap", "components": [{"type": "engine.SplineFollower", "_spline": "Stream"}]}]})");
  }
  TestGame game;
};

TEST_F(Splines, PointsMoveWithTheObjectsTheyHangOn) {
  Spline* spline = game.Get<Spline>("Stream");
  EXPECT_NEAR(spline->Length(), 3, 1e-4f);
  spline->Bind(3, game.Find("Bun"));
  // The line is in world space: the bound point lies at the bun itself, without the stream's own
  // offset of 1 along z.
  EXPECT_LT(glm::distance(spline->Line().At(1), vec3(0, 1, 0)), 1e-5f);
  game.Find("Bun")->SetPosition({0, 2, 0});
  EXPECT_LT(glm::distance(spline->Line().At(1), vec3(0, 2, 0)), 1e-5f);

  // Once let go, the point stays where the bun last held it and doesn't return to its place in the
  // data.
  spline->Unbind(3);
  game.Find("Bun")->SetPosition({9, 9, 9});
  EXPECT_LT(glm::distance(spline->Line().At(1), vec3(0, 2, 0)), 1e-5f);
}

TEST_F(Splines, AFollowerStaysAtItsPartOfTheSpline) {
  game.Get<SplineFollower>("Tap")->SetPercent(0.5f);
  // Half of the 3 units is x = 1.5, and the stream's position adds z = 1.
  EXPECT_LT(glm::distance(game.Find("Tap")->Position(), vec3(1.5f, 0, 1)), 1e-4f);
  EXPECT_LT(glm::distance(game.Find("Tap")->Forward(), vec3(1, 0, 0)), 1e-4f);
  game.Find("Stream")->SetPosition({0, 5, 0});
  // SetPercent places the follower at once, but it catches up with a moved spline only in the next
  // frame.
  game.Frame();
  EXPECT_LT(glm::distance(game.Find("Tap")->Position(), vec3(1.5f, 5, 0)), 1e-4f);
}

TEST_F(Splines, OnlyTheClippedStretchIsSeen) {
  SplineMesh* mesh = game.Get<SplineMesh>("Stream");
  // Without a channel given, only the first one is clipped. It shows x from 0.2 * 3 = 0.6 to 0.8 *
  // 3 = 2.4.
  mesh->SetClip(0.2f, 0.8f);
  const Bounds seen = mesh->GetBounds();
  EXPECT_NEAR(seen.min.x, 0.6f - 0.1f, 0.01f);  // with its round ends
  EXPECT_NEAR(seen.max.x, 2.4f + 0.1f, 0.01f);
  // Twice the first channel's radius. The second channel would make it 0.4 if its hidden stretch
  // counted.
  EXPECT_NEAR(seen.Size().y, 0.2f, 0.01f);

  std::vector<DrawItem> items;
  mesh->Draw(items, {});
  EXPECT_EQ(items.size(), 1u);  // the second channel shows nothing yet
  mesh->SetClipTo(1, 1);
  items.clear();
  mesh->Draw(items, {});
  EXPECT_EQ(items.size(), 2u);
  // A stretch that begins where it ends has no length and gives nothing to draw, not even its
  // round ends.
  mesh->SetClip(0.5f, 0.5f, 0), mesh->SetClip(0.5f, 0.5f, 1);
  items.clear();
  mesh->Draw(items, {});
  EXPECT_TRUE(items.empty());

  mesh->SetClip(0, 1);
  mesh->SetSpline(nullptr);
  EXPECT_TRUE(mesh->GetBounds().Empty());
}

}  // namespace test
