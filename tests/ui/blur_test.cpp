/*
 * Renders a small scene in a hidden window and compares single pixels before and after the blur is
 * set up behind the logo. The order carries the proof: the plain scene is sampled first, then the
 * blur takes its picture, and only then is the wall switched off, so any white seen later comes
 * from the frozen picture. At the end the signal that the logo has finished has to switch the blur
 * off.
 */
#include <gtest/gtest.h>

#include "app/scenes/scene_cameras.h"
#include "engine/container/signal_bus.h"
#include "engine/data/codecs.h"
#include "engine/drawing/drawing.h"
#include "tests/kit/test_game.h"
#include "ui/blur/post_processing_controller.h"

namespace BlurTest {

// Provides what the blur takes from the scene: the cameras found on this same object, and the
// signal, which is declared here before the test fires it.
class SceneInstaller : public engine::Installer {
  REFLECTED(SceneInstaller)
 public:
  void InstallBindings(engine::Container& container) override {
    container.Bind<App::SceneCameras>().From(Get<App::SceneCameras>());
    container.Resolve<engine::SignalBus>()->Declare<Services::LogoFinishedSignal>();
  }
};
// Registers the class so that the scene's JSON can create it by its type name.
REFLECT(SceneInstaller, Installer)

/// Above the middle a white wall fills the left half of a black world; the logo is a small red square.
TEST(LogoBlur, TheSceneFreezesOutOfFocusBehindASharpLogoUntilItHasFinished) {
  TestGame game(TestGame::With::GameResources, {.visible = false, .size = {320, 180}});
  // An empty project is put in place before the scene is opened.
  engine::Resources::AddData("project", "{}");
  // The wall is 20 wide around x = -7, so its right edge lies at 3, exactly where the camera
  // stands, and its lower edge lies at 0. On the screen they meet in the middle, at column 160 and
  // row 90. The title starts far below the view, at -50.
  game.Open(R"({"objects": [
    {"name": "Camera", "position": [3, 0, -4], "components": [{"type": "BlurTest.SceneInstaller"},
      {"type": "engine.Camera", "_background": "#000000", "_layers": ["Default"]},
      {"type": "App.SceneCameras", "_mainCamera": {"_camera": "."}}]},
    {"name": "Wall", "position": [-7, 10, 0], "components": [{"type": "engine.MeshRenderer",
      "_mesh": {"box": [20, 20, 0.001]}, "_materials": [{"shader": "Unlit"}]}]},
    {"name": "Title", "position": [0, -50, 0],
     "children": [{"name": "Letter", "components": [{"type": "engine.MeshRenderer",
      "_mesh": {"box": [1, 1, 0.001], "color": "#ff0000"}, "_materials": [{"shader": "Unlit"}]}]}]},
    {"template": "logo/blur"}]})");
  // Draws a new frame before reading, so each sample shows the changes made just before it.
  const auto seen = [&](int x, int y) {
    game.Frame();
    const engine::Picture screen = engine::Drawing::ReadScreen();
    const std::uint8_t* pixel = screen.At(x, y);
    return engine::Color{pixel[0] / 255.0f, pixel[1] / 255.0f, pixel[2] / 255.0f, 1};
  };
  // Both rows are 60 pixels away from the middle row, one on each side.
  constexpr int kAbove = 30, kBelow = 150;
  const engine::Color wall = seen(40, kAbove), beside = seen(161, kAbove), below = seen(40, kBelow);
  // Without a strong contrast between wall and background the later comparisons would mean
  // nothing, so the test stops here.
  ASSERT_GT(std::abs(wall.g - below.g), 0.9f);

  auto* blur = game.Get<Services::PostProcessingController>("PostProcessing");
  blur->CreatePostProcessing();
  blur->SetNonProcessedObject(game.Find("Title"));
  game.Find("Wall")->SetActive(false);
  EXPECT_NEAR(game.Find("Picture")->LocalScale().y, 11.547f, 0.001f);
  EXPECT_NEAR(seen(2, kAbove).g, wall.g, 0.05f) << "frozen, upright, and up to the edge";
  EXPECT_NEAR(seen(40, kBelow).g, below.g, 0.05f);
  // Column 161 lies just beyond the wall's edge; it brightens only when the white spreads over it.
  EXPECT_GT(seen(161, kAbove).g, beside.g + 0.1f) << "the wall's edge is soft";
  // Strong red with hardly any green shows that the logo covers the middle, unmixed with the white
  // behind it.
  EXPECT_GT(seen(160, 90).r, 0.9f);
  EXPECT_LT(seen(160, 90).g, 0.1f);

  // With the picture faded out, the spot turns black, as the real wall is no longer active.
  blur->Settings().PostEffectMaterial()->SetFloat("_AlphaMultiplier", 0);
  EXPECT_LT(seen(40, kAbove).g, 0.05f);
  engine::Scenes::Current().Services().Resolve<engine::SignalBus>()->Fire<Services::LogoFinishedSignal>();
  EXPECT_FALSE(blur->Owner()->ActiveSelf());
}

}  // namespace BlurTest
