// What a whole frame of each screen costs at 1280x720 without a graphics card:
//
//     LIBGL_ALWAYS_SOFTWARE=1 build/benchmark --benchmark_filter=Screen_
//
// "Time" is a frame's length and needs a quiet machine. "CPU" is that of all threads, and "main" the share of it that
// no further core shortens; both hold on a busy one, and "quiet" is the length that follows from them. The quality is a
// level, or -1 for the one that the engine settles on.

#include <benchmark/benchmark.h>

#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <stdexcept>

#include "app/folders.h"
#include "app/loading/load_screen_page_second.h"
#include "app/saves/session_service.h"
#include "benchmark/processor_clock.h"
#include "debug/debug_panel.h"
#include "engine/drawing/drawing.h"
#include "engine/drawing/quality.h"
#include "engine/engine.h"
#include "ui/popups/popup_manager.h"
#include "ui/touch/input_block_manager.h"

namespace {

using namespace engine;

constexpr float kFrame = 1.0f / 30;

template <UI::PopupId popup>
void ShowPopup() {
  Scenes::Current().Services().Resolve<UI::PopupManager>()->ShowPopup(popup);
}

void ShowLoadScreen() {
  auto* page = World::Current().Find<App::LoadScreenPageSecond>(true);
  if (!page) throw std::runtime_error("the game has no load screen");
  for (SceneObject* object = page->Owner()->Find("Page"); object; object = object->Parent()) object->SetActive(true);
}

/// The scene after so many seconds, with something shown over it.
void Screen_(
    benchmark::State& state, const char* scene, float seconds, void (*show)() = [] {}) {
  unsetenv("GALLIUM_NOOP");
  UI::InputBlockManager::Reset();
  Engine game({.resources = ResourceFolders(),
               .privateFolder = std::filesystem::temp_directory_path() / "game-benchmark-screens",
               .visible = false});
  game.Start(scene);
  game.Services().Resolve<App::SessionService>()->SaveLogoData(false);  // no flight over the village
  Drawing::SetUnseen(true);
  for (float time = 0; time < seconds; time += kFrame) game.RunFrame(kFrame);
  show();
  for (float time = 0; time < 1.5f; time += kFrame) game.RunFrame(kFrame);
  Drawing::SetUnseen(false);
  const bool adapts = state.range(0) < 0;
  Quality::SetLevel(int(state.range(0)));
  AdaptiveQuality adaptive;
  for (int frame = 0; frame < (adapts ? 80 : 3); ++frame) {
    const auto start = std::chrono::steady_clock::now();
    game.RunFrame(0);
    if (adapts) adaptive.AddFrame(std::chrono::duration<float>(std::chrono::steady_clock::now() - start).count());
  }
  const ProcessorClock clock;
  for (auto _ : state) game.RunFrame(0.001f);
  state.counters["main"] = clock.MainThread() / double(state.iterations());
  state.counters["quiet"] = clock.WhenQuiet() / double(state.iterations());
  state.counters["level"] = Quality::Level();
  state.counters["triangles"] = Drawing::LastFrame().triangles;
  if (adapts) state.SetLabel("aim: 40 ms");
}

void AtEachQuality(benchmark::internal::Benchmark* benchmark) {
  benchmark->ArgName("quality")->DenseRange(-1, int(Quality::Levels().size()) - 1);
  benchmark->Iterations(20)->MeasureProcessCPUTime()->Unit(benchmark::kMillisecond);
}

BENCHMARK_CAPTURE(Screen_, Logo, "Logo", 0)->Apply(AtEachQuality);
BENCHMARK_CAPTURE(Screen_, Loading, "Village", 0, ShowLoadScreen)->Apply(AtEachQuality);
BENCHMARK_CAPTURE(Screen_, Welcome, "Village", 0)->Apply(AtEachQuality);
BENCHMARK_CAPTURE(Screen_, Village, "Village", 30)->Apply(AtEachQuality);
BENCHMARK_CAPTURE(Screen_, Chooser, "Village", 1, ShowPopup<UI::PopupId::BurgerGrid>)->Apply(AtEachQuality);
BENCHMARK_CAPTURE(Screen_, Settings, "Village", 1, ShowPopup<UI::PopupId::Settings>)->Apply(AtEachQuality);
BENCHMARK_CAPTURE(Screen_, Kitchen, "KitchenBurger", 1)->Apply(AtEachQuality);
BENCHMARK_CAPTURE(Screen_, Leaving, "KitchenBurger", 1, ShowPopup<UI::PopupId::ConfirmExit>)->Apply(AtEachQuality);

enum class Panel { Absent, Off, Closed, Open };

/// What the debug panel adds to a frame of an empty scene, which is not drawn. Off, as in a player's build, it should
/// measure the same as absent; closed, a developer sees its button.
void DebugPanel_(benchmark::State& state, Panel panel) {
  UI::InputBlockManager::Reset();
  Engine game({.resources = ResourceFolders(),
               .privateFolder = std::filesystem::temp_directory_path() / "game-benchmark-panel",
               .visible = false});
  Resources::AddData("scenes/Empty", R"({"objects": []})");
  game.Start("Empty");
  Drawing::SetUnseen(true);
  auto* debugPanel = game.Services().Resolve<Debug::DebugPanel>();
  debugPanel->SetEnabled(panel >= Panel::Closed);
  debugPanel->SetState(panel == Panel::Open);
  if (panel == Panel::Absent) World::Destroy(debugPanel->Owner());
  for (float time = 0; time < 1; time += kFrame) game.RunFrame(kFrame);
  for (auto _ : state) game.RunFrame(0);
  Drawing::SetUnseen(false);
}

BENCHMARK_CAPTURE(DebugPanel_, Absent, Panel::Absent)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(DebugPanel_, Off, Panel::Off)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(DebugPanel_, Closed, Panel::Closed)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(DebugPanel_, Open, Panel::Open)->Unit(benchmark::kMicrosecond);

}  // namespace
