/*
 * Compares the engine's loading of objects from JSON with a bare parse of the same text, which is
 * the unit for the aims in the labels. Furniture builds one tree of objects, used alone as a
 * template and 250 times over as a scene, and Folder puts both on disk for an engine to read. The
 * clock is stopped while objects, documents and engines are torn down, so that the results hold
 * the loading.
 */
#include <benchmark/benchmark.h>

#include <filesystem>
#include <fstream>
#include <nlohmann/json.hpp>
#include <random>

#include "engine/data/codecs.h"
#include "engine/engine.h"

namespace {

using namespace engine;

/// A component with the settings that one in the kitchen usually has.
class Prop : public Component {
  REFLECTED(Prop)
 private:
  float _force = 1;
  vec3 _offset{0};
  bool _bounces = false;
  std::string _sound;
  Ref<SceneObject> _target;
};
// Furniture writes these names as keys, so a field renamed here has to be renamed there.
REFLECT(Prop, Component, _force, _offset, _bounces, _sound, _target)

/// An object with 19 more below it, and 30 components in all.
nlohmann::json Furniture(int number) {
  nlohmann::json objects = nlohmann::json::array();
  for (int i = 0; i < 20; ++i) {
    const nlohmann::json prop = {{"type", Prop::StaticType().Name()},
                                 {"_force", 0.5 + i},
                                 {"_offset", {0.1, 0.25, i * 0.5}},
                                 {"_bounces", i % 3 == 0},
                                 {"_sound", "plop"},
                                 {"_target", "Board 7"}};
    nlohmann::json components = {prop};
    if (i % 2 == 0) components.push_back(prop);
    objects.push_back({{"name", "Board " + std::to_string(i)},
                       {"position", {0.1 * i, 0.2, number * 0.3}},
                       {"rotation", {0, 15 * i, 0}},
                       {"components", components}});
  }
  nlohmann::json root = objects[0];
  root["name"] = "Furniture " + std::to_string(number);
  // Board 0 is the root, and every third board from 1 on is a shelf that takes the next two as
  // children. Shelf 19 has none left, hence the bound of 20: 1 root + 7 shelves + 12 children =
  // 20.
  for (int i = 1; i < 20; i += 3) {
    nlohmann::json shelf = objects[i];
    for (int j = i + 1; j < std::min(i + 3, 20); ++j) shelf["children"].push_back(objects[j]);
    root["children"].push_back(shelf);
  }
  return root;
}

std::string SceneText() {
  nlohmann::json objects = nlohmann::json::array();
  for (int number = 0; number < 250; ++number) objects.push_back(Furniture(number));
  return nlohmann::json{{"objects", objects}}.dump(1);
}

/// A resources folder with a template and a scene.
struct Folder {
  // The path below is already set here, as members are initialized before the body runs. Each
  // stream is a temporary that closes at the end of its line, so the files are complete before an
  // engine reads them.
  Folder() {
    std::filesystem::create_directories(path / "scenes");
    std::ofstream(path / "furniture.json") << Furniture(0).dump(1);
    std::ofstream(path / "scenes" / "house.json") << SceneText();
    std::ofstream(path / "scenes" / "empty.json") << R"({"objects": []})";
  }
  ~Folder() { std::filesystem::remove_all(path); }
  const std::filesystem::path path =
      std::filesystem::temp_directory_path() / ("game-benchmark-" + std::to_string(std::random_device()()));
};

void Parse(benchmark::State& state, const std::string& text, int times) {
  for (auto _ : state) {
    std::vector<nlohmann::json> parsed;
    for (int i = 0; i < times; ++i) parsed.push_back(nlohmann::json::parse(text));
    state.PauseTiming();
    parsed.clear();
    state.ResumeTiming();
  }
}

void Template_1000Instances(benchmark::State& state) {
  const Folder folder;
  // Declared after the folder and so destroyed before it: the files outlast the engine.
  Engine game({.resources = {folder.path}, .window = false});
  game.Start("empty");
  for (auto _ : state) {
    for (int i = 0; i < 1000; ++i) Scenes::Current().Services().Instantiate("furniture");
    state.PauseTiming();
    // Clears the 1000 instances, which would otherwise pile up from one pass to the next.
    World::Current().DestroyScene();
    state.ResumeTiming();
  }
  state.SetLabel("aim: at most three times the bare parse");
}
BENCHMARK(Template_1000Instances)->Unit(benchmark::kMillisecond);

void Template_1000BareParses(benchmark::State& state) {
  Parse(state, Furniture(0).dump(1), 1000);
}
BENCHMARK(Template_1000BareParses)->Unit(benchmark::kMillisecond);

void Scene_5000Objects(benchmark::State& state) {
  const Folder folder;
  for (auto _ : state) {
    state.PauseTiming();
    // A new engine for each pass, so that nothing held by the one before can shorten the loading.
    auto game = std::make_unique<Engine>(Engine::Options{.resources = {folder.path}, .window = false});
    state.ResumeTiming();
    game->Start("house");
    state.PauseTiming();
    game.reset();
    state.ResumeTiming();
  }
  state.SetLabel("aim: at most three times the bare parse");
}
BENCHMARK(Scene_5000Objects)->Unit(benchmark::kMillisecond);

void Scene_BareParse(benchmark::State& state) {
  Parse(state, SceneText(), 1);
}
BENCHMARK(Scene_BareParse)->Unit(benchmark::kMillisecond);

}  // namespace
