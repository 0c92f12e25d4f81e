/*
 * Paints a strip with simulated finger strokes and checks progress, completion, hints, outline,
 * sparkles, mirroring and storage. The scene is measured so that a stroke's length equals the
 * share of the strip it colours, which lets a test paint 0.3 and expect a progress of 0.3.
 * Progress is read back periodically and when the finger lifts, so tests either lift or let time
 * pass before they look at it.
 */
#include <gtest/gtest.h>

#include "app/storage/file_manager.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/line_renderer.h"
#include "engine/effects/particles.h"
#include "engine/platform/input.h"
#include "gameplays/coloring/painting_camera_controller.h"
#include "gameplays/coloring/painting_shape_controller.h"
#include "tests/kit/mini_game_scene.h"

namespace {

using Gameplays::Coloring::PaintingCameraController;
using Gameplays::Coloring::PaintingShapeController;

/// An upright strip, 1 m long and 10 cm high, and a square brush that is as high and waits left of it: a stroke from
/// the strip's left end colours just the share that it is long.
struct Strip : MiniGameScene {
  explicit Strip(const std::string& settings = "", float mirror = 1)
      : MiniGameScene(engine::Concat(R"(
      {"name": "Demo", "components": [{"type": "Gameplays.Coloring.ShapeColoringDemoController",
        "_paintingShapeController": "Strip", "_paintingCameraController": "Painter"}]},
      {"name": "Strip", "components": [{"type": "engine.BoxCollider", "_size": [1.2, 0.2, 0.001]},
        {"type": "Gameplays.Coloring.PaintingShapeController", "_paintingSprite": "Picture", "_boxCollider": ".",
         "_scaleCoef": 2)",
                                     settings, R"(}],
       "children": [{"name": "Picture", "scale": [)",
                                     mirror, R"(, 1, 1], "components": [{"type": "engine.SpriteRenderer",
         "_sprite": "ui/plate", "_size": [1, 0.1], "_materials": [{"shader": "Sprite/Painted"}]}]}]},
      {"name": "Outline", "components": [{"type": "engine.LineRenderer"}]},
      {"name": "Sparks", "components": [{"type": "engine.Particles", "_playWhenCreated": false}]},
      {"name": "Painter", "active": false, "layer": "Painting", "position": [0, 0, -0.5], "components": [
        {"type": "engine.Camera", "_layers": ["Painting"]},
        {"type": "Gameplays.Coloring.PaintingCameraController", "_paintingCamera": ".", "_brush": "Brush",
         "_brushParticles": "Sparks"}],
       "children": [{"name": "Brush", "position": [-0.6, 0, 0.5], "components": [{"type": "engine.SpriteRenderer",
         "_sprite": {"_texture": "ui/plate", "_area": [40, 40, 16, 16]}, "_size": [0.06, 0.3],
         "_color": "#fafafa"}]}]})")) {
    // The brush keeps its distance from the eye: from afar it stays in the strip's plane.
    Get<engine::Camera>("MainCamera")->SetOrthographic(true);
    Get<engine::Camera>("MainCamera")->SetHalfHeight(0.36f);
    Find("MainCamera")->SetPosition({0, 0, -50});
    // The two events are counted apart: finishes goes up when the shape counts as done, ends when
    // completion is over.
    shape->OnPreComplete += {shape, [this] { ++finishes; }};
    shape->OnComplete += CountEnd();
  }

  // Gives the screen point that puts the brush's right edge at the given share. The strip begins
  // at x = -0.5 and the brush is 0.06 wide, so for 0.2 the centre goes to -0.33 and the edge to
  // -0.3, which is 0.2 along. At 0 the brush just touches the end and colours nothing.
  engine::vec2 Place(float share, float y = 0) {
    return engine::vec2(Get<engine::Camera>("MainCamera")->WorldToScreen({share - 0.53f, y, 0}));
  }
  /// Quickly, so that stamps must fill the way; the finger stays down.
  void PaintUpTo(float share) {
    engine::Input::PutFinger(1, Place(0));
    Frame();
    engine::Input::MoveFinger(1, Place(share));
    Frame();
    // Lift releases the finger at this point, so that letting go does not lengthen the stroke.
    _end = share;
  }
  void Lift() {
    engine::Input::LiftFinger(1, Place(_end));
    Run(0.1f);
  }

  PaintingShapeController* shape = First<PaintingShapeController>();
  int finishes = 0;

 private:
  float _end = 0;
};

TEST(Coloring, HowMuchIsEnoughDependsOnTheFingerAndOnTime) {
  struct Case {
    float share;
    bool lifted;
    float from, to;  // seconds within which it finishes
  };
  constexpr float kNever = 8;
  // 0.75 never suffices, not even lifted. 0.85 suffices at once when the finger lifts, but takes 5
  // s or more while it stays down. 0.98 suffices with the finger still down. The first case leaves
  // "to" at zero, as it is not used there.
  const Case cases[] = {
      {0.75f, true, kNever}, {0.85f, true, 0, 0.1f}, {0.85f, false, 5, 5.7f}, {0.98f, false, 0, 0.6f}};
  for (const Case& each : cases) {
    SCOPED_TRACE(engine::Concat(each.share, each.lifted ? " lifted" : " held"));
    Strip scene;
    scene.PaintUpTo(each.share);
    if (each.lifted) scene.Lift();
    scene.Run(each.from);
    if (each.from > 0) {
      EXPECT_EQ(scene.finishes, 0);
    }
    if (each.from < kNever) {
      EXPECT_TRUE(scene.RunUntil([&] { return scene.finishes; }, each.to - each.from));
      // Another 7 s goes beyond the 5 s wait of a held finger, so a second finish would show up in
      // the counts.
      scene.Run(7);
      EXPECT_EQ(scene.finishes, 1);
      EXPECT_EQ(scene.ends, 1);
      EXPECT_FALSE(scene.Find("Strip")->ActiveSelf());
    }
    EXPECT_NEAR(scene.shape->CurrentProgress(), each.share, 0.025f);
  }
}

TEST(Coloring, WithoutPeriodicReadsOnlyAStrokesEndCountsAndAFadeMayTakeNoTime) {
  // A period of 0 turns the timed reads off, so a full stroke still reads as 0 after 2 s, until
  // Lift. With a fade of 0 the end falls within the 0.1 s that Lift runs.
  Strip scene(R"(, "_checkProgressPeriod": 0, "_completeAlphaTime": 0)");
  scene.PaintUpTo(1);
  scene.Run(2);
  EXPECT_EQ(scene.shape->CurrentProgress(), 0);
  scene.Lift();
  EXPECT_EQ(scene.ends, 1);
}

TEST(Coloring, HintsWaitWhileTheFingerPaintsAndEachReturnIsANewStart) {
  Strip scene;
  int starts = 0;
  scene.shape->OnTutorAction += {scene.shape, [&] { ++starts; }};
  EXPECT_TRUE(scene.shape->IsAvailable());
  scene.PaintUpTo(0.2f);
  EXPECT_FALSE(scene.shape->IsAvailable());
  // The collider reaches 0.1 above the middle, so at 0.3 the finger is off the shape though still
  // down.
  engine::Input::MoveFinger(1, scene.Place(0.5f, 0.3f));
  scene.Frame();
  EXPECT_TRUE(scene.shape->IsAvailable());
  engine::Input::MoveFinger(1, scene.Place(0.8f));
  scene.Run(1);
  EXPECT_EQ(starts, 2);
  // The first stroke gives 0.2. Coming back at 0.8 stamps one brush width, from 0.74 to 0.8, which
  // adds 0.06. Filling the gap from the last painted place would give far more.
  EXPECT_NEAR(scene.shape->CurrentProgress(), 0.26f, 0.025f) << "the way around it is not painted";
}

TEST(Coloring, TheOutlineShowsWhileItIsPlayedAndTheBrushSparklesOnlyOnTheShape) {
  Strip scene(R"(, "_outlineSprites": ["Outline"])");
  const auto* sparks = scene.First<engine::Particles>();
  const auto outline = [&] { return scene.First<engine::LineRenderer>()->StartColor().a; };
  scene.Run(0.3f);
  EXPECT_EQ(outline(), 1);
  // The first pass drags off the shape, where no sparkles may show, and the second stays on it.
  for (const float y : {0.3f, 0.0f}) {
    scene.PaintUpTo(0.2f);
    engine::Input::MoveFinger(1, scene.Place(0.2f, y));
    scene.Frame();
    EXPECT_EQ(sparks->IsEmitting(), y == 0);
    scene.Lift();
    EXPECT_FALSE(sparks->IsEmitting());
  }
  scene.shape->ForceFinish();
  scene.Run(1);
  EXPECT_EQ(outline(), 0);
}

TEST(Coloring, ABrushThatIsPlacedByHandPaintsOnlyWhileItIsShown) {
  Strip scene;
  auto* painter = scene.First<PaintingCameraController>();
  for (const bool shown : {false, true}) {
    painter->SetBrushState(shown);
    painter->SetBrushPos({0, 0});
    // Long enough for a timed read of the progress, as no finger lifts here to cause one. One
    // stamp of the brush covers 0.06 of the strip.
    scene.Run(0.6f);
    EXPECT_NEAR(scene.shape->CurrentProgress(), shown ? 0.06f : 0, 0.02f);
  }
}

TEST(Coloring, AMirroredShapeIsPaintedMirroredAndKeepsItsStrokesForTheNextTime) {
  Strip scene("", -1);
  scene.PaintUpTo(0.3f);
  scene.Lift();
  auto* painter = scene.First<PaintingCameraController>();
  // Starts the shape anew with the same painter; the mask is read only after this, so the stroke
  // has to survive it.
  scene.shape->Init(painter);
  const engine::Picture mask = painter->PaintingCamera().Target()->Read();
  // A stroke of 0.3 from one end covers the sample at a tenth of the width from that end and not
  // the one at the other, so the pair tells on which side of the mask it landed.
  EXPECT_EQ(mask.At(mask.width / 10, mask.height / 2)[0], 255);
  EXPECT_LT(mask.At(mask.width * 9 / 10, mask.height / 2)[0], 255);
}

TEST(Coloring, AStoredPictureComesBackUnlessItIsDamaged) {
  const std::string stored = R"(, "_savePath": "strip.png", "_autoLoadAtStart": true)";
  {
    Strip scene(stored);
    scene.PaintUpTo(0.3f);
    scene.Lift();
    scene.shape->ForceFinish();
    scene.Run(1);
  }
  for (const float share : {0.3f, 0.0f}) {
    Strip scene(stored);
    // Loading takes effect only once frames run, so progress starts at 0 even with a good file.
    EXPECT_EQ(scene.shape->CurrentProgress(), 0);
    scene.Run(1);
    EXPECT_NEAR(scene.shape->CurrentProgress(), share, 0.025f);
    // Spoils the file for the second pass, which must then start from an empty strip. After that
    // pass it has no effect, as the file is deleted below.
    Common::Utils::FileManager::SaveBytes("strip.png", "no picture");
  }
  Common::Utils::FileManager::DeleteFile("strip.png");
}

}  // namespace
