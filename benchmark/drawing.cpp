#include "engine/drawing/drawing.h"

#include <benchmark/benchmark.h>

#include <cstdlib>

#include "app/folders.h"
#include "engine/drawing/camera.h"
#include "engine/engine.h"

namespace {

using namespace engine;

constexpr const char* kFood[] = {"kitchen/products/bun/bun_bottom", "kitchen/products/lettuce/lettuce",
                                 "kitchen/products/meat/patty", "kitchen/products/cheese/cheese",
                                 "kitchen/products/bun/bun_top"};

/// 200 burgers of five layers each, all in sight, with their shadows.
void Frame_1000Objects(benchmark::State& state) {
  // The work of the graphics card is left out: without one, its driver would do all of it on the processor.
  setenv("GALLIUM_NOOP", "true", 0);
  Engine game({.resources = ResourceFolders(), .visible = false});
  Resources::AddData("scenes/benchmark", R"({"objects": [
    {"name": "Camera", "position": [0, 2.04, -2.04], "rotation": [45, 0, 0], "components": [{"type": "engine.Camera"}]},
    {"name": "Sun", "rotation": [46, 37, 0], "components": [{"type": "engine.Sun"}]}]})");
  game.Start("benchmark");
  for (int burger = 0; burger < 200; ++burger) {
    for (int layer = 0; layer < 5; ++layer) {
      SceneObject* object = Scenes::Current().Services().Instantiate(kFood[layer]);
      object->SetPosition({(burger % 20 - 9.5f) * 0.153f, layer * 0.027f, (burger / 20 - 4.5f) * 0.153f});
    }
  }
  game.RunFrame(0.02f);
  for (auto _ : state) Camera::DrawAll();
  state.counters["seen"] = Drawing::LastFrame().items;
  state.counters["draw calls"] = Drawing::LastFrame().drawCalls;
  state.SetLabel("aim: 1 ms of CPU");
}
BENCHMARK(Frame_1000Objects)->Unit(benchmark::kMicrosecond);

}  // namespace
