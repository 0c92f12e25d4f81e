/*
 * Times the engine's world matrices and tweens against plain counterparts. Both matrix benchmarks
 * move every object of a Forest and work out its world matrix, and both tween benchmarks advance
 * 10,000 values by about a sixtieth of a second. The labels state the aim as a ratio between the
 * two.
 */
#include <benchmark/benchmark.h>
#include <tweeny/tweeny.h>

#include "engine/core/time.h"
#include "engine/engine.h"
#include "engine/tween/tween.h"
#include "engine/tween/tweens.h"

namespace {

using namespace engine;

constexpr float kFrame = 1.0f / 60;

// ---- 10,000 moving objects, in trees four deep: 250 roots with three children each, who have three, who have three.

constexpr int kRoots = 250;
// A tree has 1 + 3 + 9 + 27 = 40 objects, so 250 trees make the 10,000.
constexpr int kDepth = 4;

void AddTree(std::vector<SceneObject*>& objects, SceneObject* parent, int depth) {
  // Adds the parent before its children, an order that WorldMatrices_PlainLoop relies on.
  SceneObject* object = objects.emplace_back(SceneObject::Create("Object", parent));
  object->SetLocalPosition({0.1f, 0.2f, 0.3f});
  object->SetLocalEulerAngles({10, 20, 30});
  for (int child = 0; child < 3 && depth > 1; ++child) AddTree(objects, object, depth - 1);
}

std::vector<SceneObject*> Forest() {
  std::vector<SceneObject*> objects;
  for (int root = 0; root < kRoots; ++root) AddTree(objects, nullptr, kDepth);
  return objects;
}

void WorldMatrices(benchmark::State& state) {
  Engine game({.window = false});
  const std::vector<SceneObject*> objects = Forest();
  float height = 0;
  for (auto _ : state) {
    height += 0.001f;
    for (SceneObject* object : objects) object->SetLocalPosition({0.1f, height, 0.3f});
    for (const SceneObject* object : objects) benchmark::DoNotOptimize(object->WorldMatrix());
  }
  state.SetLabel("aim: at most twice the plain loop");
}
BENCHMARK(WorldMatrices)->Unit(benchmark::kMicrosecond);

void WorldMatrices_PlainLoop(benchmark::State& state) {
  Engine game({.window = false});
  const std::vector<SceneObject*> objects = Forest();
  std::vector<mat4> locals, worlds(objects.size());
  std::vector<std::size_t> parents;
  for (const SceneObject* object : objects) {
    locals.push_back(Compose(object->LocalPosition(), object->LocalRotation(), object->LocalScale()));
    // A root's parent isn't in the list, so the search ends at objects.size(), which the loop
    // below takes for no parent.
    parents.push_back(std::find(objects.begin(), objects.end(), object->Parent()) - objects.begin());
  }
  float height = 0;
  for (auto _ : state) {
    height += 0.001f;
    for (mat4& local : locals) local[3] = {0.1f, height, 0.3f, 1};
    for (std::size_t i = 0; i < worlds.size(); ++i) {
      // A parent stands earlier in the list than its children, so its world matrix is already the
      // one of this pass.
      worlds[i] = parents[i] < worlds.size() ? worlds[parents[i]] * locals[i] : locals[i];
    }
    benchmark::DoNotOptimize(worlds.data());
    benchmark::ClobberMemory();
  }
}
BENCHMARK(WorldMatrices_PlainLoop)->Unit(benchmark::kMicrosecond);

// ---- 10,000 running tweens of a number, long enough to outlast the measurement.

constexpr int kTweens = 10'000;
// At 1/60 s a frame, this lasts for 6,000,000 frames.
constexpr int kSeconds = 100'000;

void Tweens_Update(benchmark::State& state) {
  Engine game({.window = false});
  const Tracked owner;
  std::vector<float> values(kTweens);
  for (float& value : values) {
    // The tweens keep references into values, which therefore must not be resized while they run.
    Tween::Value(
        &owner, [&value] { return value; }, [&value](float now) { value = now; }, 1, kSeconds);
  }
  for (auto _ : state) {
    Time::Advance(kFrame);
    Tweens::Update();
    benchmark::DoNotOptimize(values.data());
  }
  state.SetLabel("aim: at most the header library's time");
}
BENCHMARK(Tweens_Update)->Unit(benchmark::kMicrosecond);

void Tweens_HeaderLibrary(benchmark::State& state) {
  std::vector<float> values(kTweens);
  const auto tween = tweeny::from(0.0f).to(1.0f).during(kSeconds * 1000).via(tweeny::easing::quadraticOut);
  std::vector tweens(kTweens, tween);
  for (auto _ : state) {
    // The integer 16 is a step in milliseconds, close to kFrame; a float would be taken as a share
    // of the whole tween.
    for (std::size_t i = 0; i < tweens.size(); ++i) values[i] = tweens[i].step(16);
    benchmark::DoNotOptimize(values.data());
  }
}
BENCHMARK(Tweens_HeaderLibrary)->Unit(benchmark::kMicrosecond);

}  // namespace
