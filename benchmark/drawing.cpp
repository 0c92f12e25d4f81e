/*
 * Measures what the processor spends on drawing, on whole frames and on loading the village, with
 * the graphics driver's own work switched off. Each benchmark sets that switch before it builds an
 * engine, starts a scene and then times its loop; warm-up frames run before the loop, untimed.
 * Counters are read from the last drawn frame after the loop, so they describe one frame and not a
 * sum.
 */
#include "engine/drawing/drawing.h"

#include <benchmark/benchmark.h>

#include <cstdlib>

#include "app/folders.h"
#include "app/saves/session_service.h"
#include "engine/animation/animator.h"
#include "engine/drawing/camera.h"
#include "engine/engine.h"
#include "village/camera/village_camera_simple_controller.h"

namespace {

using namespace engine;

constexpr const char* kFood[] = {"kitchen/products/bun/bun_bottom", "kitchen/products/lettuce/lettuce",
                                 "kitchen/products/meat/patty", "kitchen/products/cheese/cheese",
                                 "kitchen/products/bun/bun_top"};

/// 200 burgers of five layers each, all in sight, with their shadows.
void Frame_1000Objects(benchmark::State& state) {
  // The work of the graphics card is left out: without one, its driver would do all of it on the processor.
  setenv("GALLIUM_NOOP", "true", 0);
  // Has to come after setenv, as the driver takes the variable from the environment when it
  // starts. The 0 there keeps a value that the caller has already set.
  Engine game({.resources = ResourceFolders(), .visible = false});
  // Added before Start, which looks the scene up by its name below "scenes/".
  Resources::AddData("scenes/benchmark", R"({"objects": [
    {"name": "Camera", "position": [0, 2.04, -2.04], "rotation": [45, 0, 0], "components": [{"type": "engine.Camera"}]},
    {"name": "Sun", "rotation": [46, 37, 0], "components": [{"type": "engine.Sun"}]}]})");
  game.Start("benchmark");
  for (int burger = 0; burger < 200; ++burger) {
    for (int layer = 0; layer < 5; ++layer) {
      SceneObject* object = Scenes::Current().Services().Instantiate(kFood[layer]);
      // A grid of 20 by 10 burgers centred on the origin. Burger 21 is in column 1 of row 1: x =
      // (1 - 9.5) * 0.153 = -1.3, z = (1 - 4.5) * 0.153 = -0.54. The row relies on burger / 20
      // being a division of integers.
      object->SetPosition({(burger % 20 - 9.5f) * 0.153f, layer * 0.027f, (burger / 20 - 4.5f) * 0.153f});
    }
  }
  // One whole frame goes first, untimed; the loop then repeats the drawing alone.
  game.RunFrame(0.02f);
  for (auto _ : state) Camera::DrawAll();
  state.counters["seen"] = Drawing::LastFrame().items;
  state.counters["draw calls"] = Drawing::LastFrame().drawCalls;
  state.SetLabel("aim: 1 ms of CPU");
}
BENCHMARK(Frame_1000Objects)->Unit(benchmark::kMicrosecond);

/// Whole frames of the village square with so many villagers, who all dance.
void Frame_Village(benchmark::State& state) {
  setenv("GALLIUM_NOOP", "true", 0);
  Engine game({.resources = ResourceFolders(), .visible = false});
  Resources::AddData("scenes/benchmark", R"({"objects": [{"template": "village/square"},
    {"name": "Camera", "position": [0, 3.6, -13], "rotation": [4, 0, 0], "components": [
      {"type": "engine.Camera", "_layers": ["Default"], "_fieldOfView": 41, "_farPlane": 120}]},
    {"name": "Sun", "rotation": [46, 37, 0], "components": [{"type": "engine.Sun", "_shadowDistance": 34}]}]})");
  game.Start("benchmark");
  constexpr const char* kSpecies[] = {"Cat", "Panda", "Pig", "Elephant", "Fennec", "Giraffe"};
  std::vector<Animator*> dancers;
  for (int i = 0; i < state.range(0); ++i) {
    // Six to a row and centred: villager 7 is a Panda at x = 1.4 - 3.5 = -2.1, in the second row
    // at z = 1.5.
    SceneObject* villager = Scenes::Current().Services().Instantiate(Concat("[Regular]", kSpecies[i % 6]));
    villager->SetPosition({i % 6 * 1.4f - 3.5f, 0, i / 6 * 1.5f});
    dancers.push_back(villager->Get<Animator>());
  }
  for (auto _ : state) {
    for (Animator* dancer : dancers) dancer->SetTrigger("t_dance");
    game.RunFrame(1.0f / 60);
  }
  state.counters["triangles"] = Drawing::LastFrame().triangles;
  state.counters["draw calls"] = Drawing::LastFrame().drawCalls;
  state.SetLabel("aim: 1.5 ms of CPU, 250 draw calls");
}
// With 0 the square is measured alone, so the difference between the two results is the cost of
// twelve villagers.
BENCHMARK(Frame_Village)->Arg(0)->Arg(12)->Unit(benchmark::kMicrosecond);

/// Whole frames of the real village with a wish in its bubble, from the start pose or zoomed out.
void Frame_VillageScene(benchmark::State& state) {
  setenv("GALLIUM_NOOP", "true", 0);
  Engine game({.resources = ResourceFolders(),
               .privateFolder = std::filesystem::temp_directory_path() / "game-benchmark-screens",
               .visible = false});
  game.Start("Village");
  game.Services().Resolve<App::SessionService>()->SaveLogoData(false);
  game.RunFrame(1.0f / 60);
  // The argument picks the view: 0 keeps the start pose, 1 zooms out. The 60 frames that follow,
  // one second of game time, let the view settle before anything is timed.
  if (state.range(0)) World::Current().Find<Village::VillageCameraSimpleController>()->ChangeZoomMin();
  for (int frame = 0; frame < 60; ++frame) game.RunFrame(1.0f / 60);
  for (auto _ : state) game.RunFrame(1.0f / 60);
  state.counters["triangles"] = Drawing::LastFrame().triangles;
  state.counters["draw calls"] = Drawing::LastFrame().drawCalls;
  state.SetLabel("aim: 1.5 ms of CPU, 250 draw calls");
}
BENCHMARK(Frame_VillageScene)->ArgName("overview")->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);

/// From the request for the village to the end of its first frame, with nothing of it read before.
void Loading_VillageScene(benchmark::State& state) {
  setenv("GALLIUM_NOOP", "true", 0);
  Engine game({.resources = ResourceFolders(),
               .privateFolder = std::filesystem::temp_directory_path() / "game-benchmark-screens",
               .visible = false});
  for (auto _ : state) {
    game.Start("Village");
    game.RunFrame(1.0f / 60);
  }
  state.SetLabel("aim: 500 ms");
}
// A single pass, because the engine is built once, outside the loop: a second Start would no
// longer be the first request for the village.
BENCHMARK(Loading_VillageScene)->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace
