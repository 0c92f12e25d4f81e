/*
 * Checks that a touch slices the block under its line, once per touch. Blocks writes a scene with
 * two equal cubes and a slicer. The tests touch the cheese or call Slice directly, then count the
 * sliceable pieces and measure the halves, which are found by the _pos and _neg endings of their
 * names.
 */
#include <gtest/gtest.h>

#include "engine/drawing/renderer.h"
#include "gameplays/mesh_slicer/sample_mouse_slicer.h"
#include "gameplays/mesh_slicer/sliceable_no_repeat.h"
#include "tests/kit/mini_game_scene.h"
#include "tests/rehearsal/child/child.h"

namespace mesh_slicer_test {

using namespace Gameplays::MeshSlicer;
using engine::vec2;

/// A block of cheese in the middle of the picture, and one in a corner.
std::string Blocks(const std::string& slicerSettings) {
  // This is the rest of an object whose brace and name are written before it. slicerSettings has
  // to be empty or begin with a comma.
  const std::string block = R"("components": [{"type": "engine.MeshRenderer", "_mesh": {"box": 0.2, "round": 0}},
    {"type": "engine.BoxCollider", "_size": 0.2}, {"type": "Gameplays.MeshSlicer.SliceableNoRepeat"}]})";
  return R"({"name": "Cheese", )" + block + R"(, {"name": "Far", "position": [-0.4, -0.25, 0], )" + block +
         R"(, {"name": "Slicer", "components": [{"type": "Gameplays.MeshSlicer.SampleMouseSlicer")" + slicerSettings +
         "}]}";
}

TEST(MeshSlicer, EachNewTouchCutsOnceWhatLiesUnderItsLine) {
  for (const auto& [type, axis] : {std::pair("Vertical", 0), std::pair("Horizontal", 1)}) {
    SCOPED_TRACE(type);
    MiniGameScene scene(Blocks(engine::Concat(R"(, "_sliceType": ")", type, "\"")));
    Rehearsal::Child child;
    child.Stroke(scene.At("Cheese"), scene.At("Cheese") + vec2(60, 60));
    // Two blocks at first; cutting one puts two in its place, which makes 3, however many frames
    // the stroke lasts.
    EXPECT_EQ(scene.World().FindAll<SliceableNoRepeat>().size(), 3u);
    for (const char* half : {"Cheese_pos", "Cheese_neg"}) {
      const engine::vec3 size = scene.Get<engine::Renderer>(half)->GetBounds().Size();
      // The cut halves the 0.2 side along axis; 1 - axis picks the other of x and y, which keeps
      // its length.
      EXPECT_NEAR(size[axis], 0.1f, 1e-3f);
      EXPECT_NEAR(size[1 - axis], 0.2f, 1e-3f);
    }
    child.Play(Rehearsal::FindOffer());
    EXPECT_EQ(scene.World().FindAll<SliceableNoRepeat>().size(), 4u);
  }
}

TEST(MeshSlicer, NeitherHalfIsCutAgainByTheSameGesture) {
  MiniGameScene scene(Blocks(""));
  // One id stands for one gesture. Both halves refuse a slice with the id that made them;
  // otherwise there would be 5 pieces, not 3.
  const int id = SliceIdProvider::GetNewSliceId();
  scene.Get<SliceableNoRepeat>("Cheese")->Slice({engine::kRight, 0}, id, {});
  for (const char* half : {"Cheese_pos", "Cheese_neg"})
    scene.Get<SliceableNoRepeat>(half)->Slice({engine::kUp, 0}, id, {});
  EXPECT_EQ(scene.World().FindAll<SliceableNoRepeat>().size(), 3u);

  // A plane that only touches the bounds doesn't cross them.
  const engine::Collider* far = scene.Get<engine::Collider>("Far");
  // A plane is a normal and an offset d, so kUp means y + d = 0. Far reaches from -0.35 to -0.15:
  // d = 0.15 only touches its top, and d = 0.25 passes through its middle.
  EXPECT_FALSE(SampleMouseSlicer::IsPlaneCrossing(far, {engine::kUp, -far->GetBounds().max.y}));
  EXPECT_TRUE(SampleMouseSlicer::IsPlaneCrossing(far, {engine::kUp, 0.25f}));
}

TEST(MeshSlicer, ShowsItsPlaneForAWhile) {
  MiniGameScene scene(Blocks(R"(, "_isPlaneVisualizationNeeded": true, "_visualizationDuration": 1)"));
  Rehearsal::Child child;
  child.Tap(scene.At("Cheese"));
  const engine::vec3 size = scene.Get<engine::Renderer>("VisualizedPlane")->GetBounds().Size();
  EXPECT_LT(glm::distance(size, engine::vec3(0, 3, 3)), 1e-3f);
  // The tap and this second together outlast the duration of 1 set above.
  child.Wait(1);
  EXPECT_EQ(scene.Find("VisualizedPlane"), nullptr);
}

}  // namespace mesh_slicer_test
