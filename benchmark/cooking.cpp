// The simulated child cooks every burger that has a recipe, from the logo on, at 1280x720:
//
//     LIBGL_ALWAYS_SOFTWARE=1 build/benchmark --benchmark_filter=Cooking_
//
// Each figure is that of the worst step, which is named. Times are processor time, so they hold on a busy machine.
// Two are different: Cooking_Memory follows the memory through fifty orders, on a small screen, and Cooking_Sound
// measures how loud two orders are.

#include "benchmark/cooking.h"

#include <benchmark/benchmark.h>
#include <malloc.h>
#include <unistd.h>

#include <algorithm>
#include <cstdlib>
#include <fstream>
#include <iomanip>
#include <sstream>

#include "benchmark/loudness.h"
#include "benchmark/processor_clock.h"
#include "engine/core/log.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/drawing.h"
#include "engine/drawing/gpu/gpu.h"
#include "engine/drawing/quality.h"
#include "engine/engine.h"
#include "engine/platform/files.h"
#include "engine/sound/audio_mixer.h"
#include "engine/sound/speakers.h"
#include "tests/rehearsal/run/rehearsal.h"

namespace {

using namespace engine;
using Burgers = std::vector<App::BurgerId>;

constexpr ivec2 kScreen{1280, 720};
constexpr int kRate = 44100;  // of the sound, in samples a second

/// The highest value of each step, beside its aim.
class Figure {
 public:
  Figure(const char* name, double aim) : _name(name), _aim(aim) {}

  void Add(const std::string& step, double value) { _steps[step] = std::max(_steps[step], value); }
  double Highest() const {
    double highest = 0;
    for (const auto& [step, value] : _steps) highest = std::max(highest, value);
    return highest;
  }

  /// A line that names the worst step, and the next few if they miss the aim too.
  std::string Report() const {
    std::vector<std::pair<std::string, double>> steps(_steps.begin(), _steps.end());
    std::ranges::sort(steps, std::greater(), &std::pair<std::string, double>::second);
    steps.resize(std::min<std::size_t>(steps.size(), 4));
    std::ostringstream line;
    line << "\n    " << std::left << std::setw(28) << _name << "aim " << std::setw(8) << _aim
         << (Highest() > _aim ? "MISSED" : "met   ") << std::fixed << std::setprecision(_aim < 10 ? 2 : 0);
    for (std::size_t i = 0; i < steps.size() && (i == 0 || steps[i].second > _aim); ++i) {
      line << (i ? ", " : " ") << steps[i].second << " " << steps[i].first;
    }
    return line.str();
  }

 private:
  const char* _name;
  double _aim;
  std::map<std::string, double> _steps;
};

bool IsInKitchen() {
  return Scenes::Current().ActiveName() == "KitchenBurger";
}

double HeapMegabytes() {
  const struct mallinfo2 heap = mallinfo2();
  return double(heap.uordblks + heap.hblkhd) / 1e6;
}

void Cook(benchmark::State& state, const Burgers& burgers, Rehearsal::Options options) {
  unsetenv("GALLIUM_NOOP");  // sauce is painted by the graphics driver, and read back
  const std::filesystem::path folder = std::filesystem::temp_directory_path() / Concat("game-benchmark-", getpid());
  SetPrivateFolder(folder);
  options.burgers = burgers;
  for (auto _ : state) {
    std::ostream nowhere(nullptr);
    const Rehearsal::Result result = Rehearse(options, nowhere);
    if (!result.failures.empty()) state.SkipWithError(result.failures.front().c_str());
  }
  std::filesystem::remove_all(folder);
}

void Report(benchmark::State& state, std::initializer_list<const Figure*> figures) {
  std::string lines;
  for (const Figure* figure : figures) lines += figure->Report();
  state.SetLabel(lines);
}

/// All but the drawing, at 60 frames a second. The memory is the heap, without what the window and an empty
/// picture have added to it.
void Playing(benchmark::State& state, const Burgers& burgers) {
  Figure mean("a step's mean frame, ms", 1.5), longest("longest frame, ms", 16);
  Figure drawing("longest that draws, ms", 40);
  Figure loading("loading the kitchen, ms", 500), memory("memory, MB", 150);
  double heapOfDriver = 0, sum = 0;
  int frames = 0;
  std::string lastStep;
  Speakers speakers(Speakers::Output::Memory);  // so that clips are decoded, and freed once they were heard
  const auto runFrame = [&](float seconds, const std::string& step) {
    if (step != lastStep) {
      // A step of a few frames is all change, and counts for the longest frame alone.
      if (!lastStep.empty() && frames >= 30) mean.Add(lastStep, sum / frames);
      if (!step.empty()) memory.Add(step, HeapMegabytes() - heapOfDriver);
      lastStep = step, sum = 0, frames = 0;
    }
    const bool wasInKitchen = IsInKitchen();
    const ProcessorClock clock;
    Engine::Current().RunFrame(seconds);
    const double time = clock.MainThread();
    speakers.Render(int(kRate * seconds));
    if (!IsInKitchen()) return;
    if (!wasInKitchen) return loading.Add("", time);
    // The phone's pictures and the painting of sauce are drawn even now, by the driver.
    const bool drew = Drawing::LastFrame().drawCalls > 0;
    (drew ? drawing : longest).Add(step.empty() ? "between steps" : step, time);
    if (!drew) sum += time, ++frames;
  };
  const auto prepare = [&] {
    Engine::Current().GetFrame().At(Stage::EndOfFrame, [&] { speakers.Update(); });
    // With an empty picture the driver makes its screen and its shadow map.
    Drawing::SetUnseen(false);
    Drawing::Draw({});
    Drawing::FinishFrame();
    Drawing::SetUnseen(true);
    heapOfDriver = HeapMegabytes();
  };
  Cook(state, burgers, {.size = kScreen, .fps = 60, .prepare = prepare, .runFrame = runFrame});
  Report(state, {&mean, &longest, &drawing, &loading, &memory});
}

/// Draws the present moment of a game that runs unseen.
void DrawUnseenGame() {
  Drawing::SetUnseen(false);
  Camera::DrawAll();
  Drawing::SetUnseen(true);
}

double DrawingMilliseconds() {
  const ProcessorClock clock;
  DrawUnseenGame();
  return clock.WhenQuiet();
}

/// To the cheapest that still has shadows.
void LowerQuality() {
  const auto levels = Quality::Levels();
  Quality::SetLevel(int(std::ranges::find(levels, 0, &Quality::shadowMapSize) - levels.begin()) - 1);
}

/// Two pictures for each second of play.
void Pictures(benchmark::State& state, const Burgers& burgers) {
  constexpr int kFramesPerPicture = 15;
  Figure calls("draw calls", 250), triangles("triangles", 300000), software("a frame in software, ms", 40);
  int frames = 0;
  const auto runFrame = [&](float seconds, const std::string& step) {
    Engine::Current().RunFrame(seconds);
    if (step.empty() || !IsInKitchen() || frames++ % kFramesPerPicture != 0) return;
    double time = DrawingMilliseconds();
    // The first picture of a thing also builds its shaders and uploads its meshes.
    for (int again = 0; again < 2 && time > std::min(software.Highest(), 40.0); ++again) {
      time = std::min(time, DrawingMilliseconds());
    }
    software.Add(step, time);
    calls.Add(step, Drawing::LastFrame().drawCalls);
    triangles.Add(step, Drawing::LastFrame().triangles);
  };
  Cook(state, burgers, {.size = kScreen, .fps = 30, .prepare = LowerQuality, .runFrame = runFrame});
  Report(state, {&calls, &triangles, &software});
}

/// What comes out of the loudspeakers from the village to the end of the reward, or the music of it alone.
void Sound(benchmark::State& state, const Burgers& burgers, bool musicAlone) {
  constexpr int kFps = 60;
  Speakers speakers(Speakers::Output::Memory);
  Loudness whole(kRate);
  std::map<std::string, Loudness> steps;
  const auto runFrame = [&](float seconds, const std::string& step) {
    if (musicAlone) {
      auto* mixer = Engine::Current().Services().GetAssets().Load<AudioMixer>("Sounds/MasterMixer");
      for (const char* others : {"SfxVolume", "VoiceVolume"}) mixer->SetFloat(others, -80);
    }
    Engine::Current().RunFrame(seconds);
    const std::vector<float> heard = speakers.Render(kRate / kFps);
    whole.Add(heard);
    steps.try_emplace(step.empty() ? "the village" : step, kRate).first->second.Add(heard);
  };
  const auto prepare = [&] { Engine::Current().GetFrame().At(Stage::EndOfFrame, [&] { speakers.Update(); }); };
  Cook(state, burgers, {.size = {320, 180}, .fps = kFps, .prepare = prepare, .runFrame = runFrame});

  std::vector<std::pair<double, std::string>> loudest;
  for (const auto& [step, loudness] : steps) loudest.emplace_back(loudness.Integrated(), step);
  std::ranges::sort(loudest, std::greater());
  const auto peak = std::ranges::max_element(steps, {}, [](const auto& step) { return step.second.TruePeak(); });
  std::ostringstream lines;
  lines << std::fixed << std::setprecision(1) << "\n    " << whole.Integrated() << " LUFS, true peak "
        << whole.TruePeak() << " dB in " << peak->first << (musicAlone ? "" : "; aim: -22 to -18 LUFS, under -1 dB");
  for (std::size_t i = 0; i < std::min<std::size_t>(loudest.size(), 8); ++i) {
    lines << "\n    " << std::setw(6) << loudest[i].first << " " << loudest[i].second;
  }
  state.SetLabel(lines.str());
}

double ResidentMegabytes() {
  long all = 0, resident = 0;
  std::ifstream("/proc/self/statm") >> all >> resident;
  return double(resident) * double(sysconf(_SC_PAGESIZE)) / 1e6;
}

/// Fifty orders in one sitting, of these burgers in turn, with sound and a picture every few seconds. Memory is read in
/// the village after each order, and includes the graphics driver's. Run it alone: the resident size remembers what
/// the process did before.
void Memory(benchmark::State& state, const Burgers& burgers) {
  constexpr int kOrders = 50, kFramesPerPicture = 45;
  Burgers orders;
  for (int i = 0; i < kOrders; ++i) orders.push_back(burgers[i % burgers.size()]);
  std::string table = "\n    order   heap, MB   resident, MB   GPU objects   the kitchen's loading, ms";
  table.reserve(100 * kOrders);
  int frames = 0, handedOver = 0;
  double loading = 0;
  Speakers speakers(Speakers::Output::Memory);
  const auto runFrame = [&](float seconds, const std::string&) {
    const bool wasInKitchen = IsInKitchen();
    const ProcessorClock clock;
    Engine::Current().RunFrame(seconds);
    if (!wasInKitchen && IsInKitchen()) loading = clock.MainThread();
    speakers.Render(int(kRate * seconds));
    if (frames++ % kFramesPerPicture == 0) DrawUnseenGame();
  };
  const auto afterOrder = [&] {
    if (++handedOver > 1 && handedOver % 5 != 0) return;
    std::ostringstream line;
    line << "\n"
         << std::fixed << std::setprecision(2) << std::setw(9) << handedOver << std::setw(11) << HeapMegabytes()
         << std::setprecision(0) << std::setw(15) << ResidentMegabytes() << std::setw(14) << GpuHandle::Count()
         << std::setw(28) << loading;
    table += line.str();
  };
  const auto prepare = [&] {
    Engine::Current().GetFrame().At(Stage::EndOfFrame, [&] { speakers.Update(); });
    LowerQuality();
  };
  Cook(state, orders,
       {.size = {320, 180}, .fps = 15, .prepare = prepare, .afterOrder = afterOrder, .runFrame = runFrame});
  state.SetLabel(table);
}

}  // namespace

void RegisterCooking() {
  const auto add = [](const std::string& name, auto measure, const Burgers& burgers) {
    benchmark::RegisterBenchmark(name.c_str(), measure, burgers)->Iterations(1)->Unit(benchmark::kSecond);
  };
  const Burgers all = Rehearsal::BurgersWithRecipe();
  for (const App::BurgerId burger : all) add("Cooking_Playing/" + EnumName(burger), Playing, {burger});
  add("Cooking_Playing/AllInOneSitting", Playing, all);  // what was built for one burger is kept for the next
  for (const App::BurgerId burger : all) add("Cooking_Pictures/" + EnumName(burger), Pictures, {burger});
  const auto sound = [](bool musicAlone) {
    return [=](benchmark::State& state, const Burgers& burgers) { Sound(state, burgers, musicAlone); };
  };
  const Burgers twoOrders{App::BurgerId::Hamburger, App::BurgerId::BaconCheeseburger};
  add("Cooking_Sound/Whole", sound(false), twoOrders);
  add("Cooking_Sound/MusicAlone", sound(true), twoOrders);
  add("Cooking_Memory/OneBurger", Memory, {App::BurgerId::BigTasty});
  add("Cooking_Memory/AllInTurn", Memory, all);
}
