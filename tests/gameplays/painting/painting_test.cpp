/*
 * Plays the spreading of sauce and butter on a bun, mostly through a simulated child whose finger
 * presses, moves and taps at places on the screen. A round begins with Start, which hands a coat
 * to the gameplay and counts its two callbacks; the tests then compare the coat's progress, the
 * sound, the hints and the brush with what the finger did. The last test needs no scene and checks
 * how the path of a tap is ordered.
 */
#include <gtest/gtest.h>

#include "engine/capture/contact_sheet.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/sorting_group.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/platform/input.h"
#include "engine/sound/audio_source.h"
#include "engine/tween/tweens.h"
#include "gameplays/coloring/painting_shape_controller.h"
#include "gameplays/painting/painting_gameplay_controller.h"
#include "gameplays/painting/painting_object.h"
#include "gameplays/tutorial/tutorial_controller_3d.h"
#include "tests/kit/mini_game_scene.h"
#include "tests/rehearsal/child/child.h"

namespace {

using namespace Gameplays::Painting;
using engine::vec2;
using engine::vec3;
using Rehearsal::Child;
using Rehearsal::OnScreen;

/// The cut side of a bun with two coats to spread, seen from above as in the kitchen.
struct Bun : MiniGameScene {
  // The bun top is turned upside down, so its cut side faces the camera. Both coats lie in the
  // same place. Sauce alone has a preprint, a blob of scale 0 that has to grow to be seen.
  Bun()
      : MiniGameScene(R"({"template": "gameplays/painting/painting"},
      {"template": "kitchen/products/bun/bun_top", "position": [1, 0.9, 2], "rotation": [180, 0, 0]},
      {"template": "gameplays/painting/paint_layer", "name": "Sauce", "position": [1, 0.9, 2], "rotation": [0, 40, 0],
       "components": [{"type": "Gameplays.Painting.LayerController", "_preprint": {"_preprints": ["Blob"]}}],
       "children": [{"name": "Blob", "scale": 0}]},
      {"template": "gameplays/painting/paint_layer", "name": "Butter", "position": [1, 0.9, 2]})") {
    Find("MainCamera")->SetPosition({1, 1.2, 1.8});
    Find("MainCamera")->SetEulerAngles({56, 0, 0});
  }

  // The pre-complete callback counts only if the end has not been told yet in this round. In the
  // second round endsBefore is 1: called while ends is 1 it adds one, called after ends has become
  // 2 it adds nothing. So endsBefore must be taken before StartGameplay.
  void Start(const char* name) {
    coat = Get<PaintingObject>(name);
    game->Init(coat, {game, [this] { preCompletes += ends == endsBefore; }});
    endsBefore = ends;
    game->StartGameplay(CountEnd());
  }
  // Needs a Start before it, as there is no coat until then.
  float Progress() const { return coat->Layer().Shape().CurrentProgress(); }
  /// On the screen; metres from the bun's middle.
  vec2 Place(float x, float z) const { return OnScreen(vec3(1 + x, 0.9f, 2 + z)); }

  // Looked up after the base class has opened the scene, because bases are built before members.
  PaintingGameplayController* game = First<PaintingGameplayController>();
  PaintingObject* coat = nullptr;
  int preCompletes = 0, endsBefore = 0;
};

TEST(Painting, AChildSpreadsOneCoatAfterAnotherOnFastAndSlowMachines) {
  // At 8 frames a second a frame lasts 0.125 s, so the finger jumps far between two frames; the
  // coat must still get covered.
  for (const float framesPerSecond : {60, 8}) {
    SCOPED_TRACE(framesPerSecond);
    Bun scene;
    Child child(framesPerSecond);
    for (const char* name : {"Sauce", "Butter"}) {
      scene.Start(name);
      child.Wait(2);
      EXPECT_LT(scene.Progress(), 0.2f) << "only the dab under the waiting brush";
      EXPECT_TRUE(child.PlayUntil([&] { return scene.ends > scene.endsBefore; }, 30));
      EXPECT_GE(scene.Progress(), 0.8f);
      EXPECT_EQ(scene.Find(name)->Find("Sprite")->Get<engine::SpriteRenderer>()->Alpha(), 1);
    }
    // Long enough for a belated second end to show up in the counts.
    child.Wait(7);
    EXPECT_EQ(scene.ends, 2);
    EXPECT_EQ(scene.preCompletes, 2);
    EXPECT_FALSE(scene.Find("PaintingCamera")->ActiveSelf());
    EXPECT_EQ(child.Complaints(), "");
  }
}

TEST(Painting, ItIsHeardWhileTheBrushMoves) {
  Bun scene;
  Child child;
  const auto* sound = scene.Get<engine::AudioSource>("PaintingGameplay");
  scene.Start("Sauce");
  child.Wait(0.5f);
  EXPECT_FALSE(sound->IsPlaying());
  child.Press(scene.Place(-0.03f, 0));
  child.MoveTo(scene.Place(0.03f, 0), 0.5f);
  EXPECT_TRUE(sound->IsPlaying());
  // The finger still rests on the bun, so the silence shows that the sound follows the brush's
  // movement and not the touch.
  child.Wait(1);
  EXPECT_FALSE(sound->IsPlaying());
}

TEST(Painting, TapsAloneGetThere) {
  for (const float framesPerSecond : {60, 8}) {
    Bun scene;
    Child child(framesPerSecond);
    scene.Start("Sauce");
    int taps = 0;
    // The limit of 12 just stops a coat that is never finished; such a run then fails the check
    // for 2 to 6 taps. The end itself comes after the pre-complete, so it is waited for
    // separately.
    for (; taps < 12 && !scene.preCompletes; ++taps) {
      child.Tap(scene.Place(0, 0));
      child.Wait(1);
    }
    EXPECT_TRUE(taps >= 2 && taps <= 6) << taps << " taps at " << framesPerSecond << " frames a second";
    EXPECT_TRUE(child.WaitUntil([&] { return scene.ends == 1; }));
  }
}

TEST(Painting, SauceShowsWhereTheFingerWent) {
  Bun scene;
  Child child;
  scene.Start("Sauce");
  child.Stroke(scene.Place(0, 0), scene.Place(0.045f, 0.02f));
  engine::ContactSheet sheet;
  sheet.AddScreen("one stroke");
  const engine::Picture screen = sheet.Compose();
  // Rows of the picture count from the top and places from the bottom: a place at y = 500 is read
  // in row 220. Sauce shows as little blue, the bare bun as more.
  const auto blue = [&](vec2 place) { return int(screen.At(int(place.x), 720 - int(place.y))[2]); };
  EXPECT_LT(blue(scene.Place(0.04f, 0.02f)), 130);
  EXPECT_GT(blue(scene.Place(-0.04f, 0.02f)), 150);
  EXPECT_GT(blue(scene.Place(0.035f, -0.035f)), 150);
}

TEST(Painting, AFingerTakesOverFromATapAndSilencesTheHints) {
  Bun scene;
  Child child;
  scene.Start("Sauce");
  const auto* hints = scene.Service<Gameplays::TutorialController3D>();
  child.Press(scene.Place(0, 0));
  child.Wait(0.05f);
  // Lifting after 0.05 s makes it a tap: the brush goes on by itself with a tween, and the hints
  // stay. The finger put down next must stop that tween, or both would pull at the brush.
  engine::Input::LiftFinger(1, scene.Place(0, 0));
  child.Wait(0.05f);
  EXPECT_TRUE(hints->IsActive());
  EXPECT_TRUE(engine::Tweens::IsTweening(scene.game->Brush().Get()));
  engine::Input::PutFinger(1, scene.Place(-0.05f, 0));
  child.Wait(0.05f);
  EXPECT_FALSE(hints->IsActive());
  EXPECT_FALSE(engine::Tweens::IsTweening(scene.game->Brush().Get()));
}

TEST(Painting, NothingIsPaintedBehindTheSettingsAndSkippingEndsItOnce) {
  Bun scene;
  Child child;
  scene.Start("Sauce");
  child.Press(scene.Place(0, 0));
  scene.OpenSettings();
  const float before = scene.Progress();
  // The finger was pressed before the settings opened and is still down, so a stroke already begun
  // has to pause as well.
  child.MoveTo(scene.Place(0.05f, 0));
  child.Wait(1);
  EXPECT_EQ(scene.Progress(), before);
  scene.game->Skip();
  // The second Skip finds the round already ending and must not tell of it again.
  scene.game->Skip();
  child.Wait(2);
  EXPECT_EQ(scene.preCompletes, 1);
  EXPECT_EQ(scene.ends, 1);
}

TEST(Painting, ALaterSauceLiesOnTopAndBlobsGrowIntoView) {
  Bun scene;
  // The order of these two calls decides which coat is on top: the one prepared later gets the
  // higher sorting order.
  scene.Get<PaintingObject>("Butter")->Prepare();
  scene.Get<PaintingObject>("Sauce")->Prepare();
  EXPECT_GT(scene.Get<engine::SortingGroup>("Sauce")->Order(), scene.Get<engine::SortingGroup>("Butter")->Order());
  scene.Get<PaintingObject>("Sauce")->ShowPreprint(0);
  // Sauce has a single preprint, so index 1 is out of range. It is logged and otherwise ignored,
  // and blob 0 still grows.
  scene.Get<PaintingObject>("Sauce")->ShowPreprint(1);
  EXPECT_TRUE(scene.log.Saw("is asked for number 1"));
  scene.Run(0.3f);
  EXPECT_EQ(scene.Find("Blob")->LocalScale(), vec3(1));
}

TEST(Painting, ATapsPathGoesRowByRowAndLeavesOutWhatTheBrushCovers) {
  struct Case {
    const char* what;
    std::vector<vec2> points;  // x and z in centimetres; the brush first
    std::vector<int> order;
  };
  // With a brush of 2 cm, rows and neighbours nearer than that are left out. In the fourth case
  // (1, 3) is 1 cm from (0, 3) and the row at 4 is 1 cm from the row at 3, which leaves 0, 1, 3.
  // In the last, 3.14 and 3.06 both round to 3.1 and share a row, while 3.24 becomes 3.2, too near
  // to be a row of its own.
  const Case cases[] = {
      {"nothing", {}, {}},
      {"the brush's own row", {{0, 0}, {5, 1}}, {0}},
      {"the nearest row, then to and fro", {{0, 0}, {0, 7}, {6, 7}, {6, 3}, {3, 3}, {0, 3}}, {0, 5, 4, 3, 2, 1}},
      {"near neighbours and near rows", {{0, 0}, {0, 3}, {1, 3}, {4, 3}, {0, 4}}, {0, 1, 3}},
      {"rows are rounded to a millimetre", {{0, 0}, {0, 3.14f}, {5, 3.06f}, {9, 3.24f}}, {0, 1, 2}}};
  for (const Case& each : cases) {
    std::vector<vec3> points, expected;
    // Centimetres become metres here, which makes the brush 0.02 and the rounding 0.001. The
    // expected points are copies of the converted ones, so they can be compared exactly.
    for (const vec2& point : each.points) points.push_back(vec3(point.x, 0, point.y) / 100.0f);
    for (const int index : each.order) expected.push_back(points[std::size_t(index)]);
    EXPECT_EQ(LayerController::FilterAndOrderPointsGrouped(points, 0.02f, 0.001f), expected) << each.what;
  }
}

}  // namespace
