#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/log.h"
#include "engine/engine.h"

/// Gathers the warnings and errors of its lifetime. At its end the test fails on those that it did not expect.
class LogWatch {
 public:
  LogWatch();
  ~LogWatch();

  /// Whether a line with this text came; it then counts as expected.
  bool Saw(std::string_view text);
  const std::vector<std::string>& Lines() const { return _lines; }

 private:
  int _listener;
  std::vector<std::string> _lines;
};

/// The game without a window, driven by the test. With the option `visible = false` it draws, but on no screen.
///
///     TestGame game;
///     game.Open(R"({"objects": [{"name": "Bell", "components": [{"type": "engine.Button"}]}]})");
///     game.Run(0.5f);
///     EXPECT_TRUE(game.RunUntil([&] { return bell->Rung(); }));
class TestGame {
 public:
  /// With the game's own resources, or with none but what the test adds by Resources::AddData.
  enum class With { Nothing, GameResources };
  explicit TestGame(With with = With::Nothing, engine::Engine::Options options = {});

  /// Opens a scene written in the test.
  void Open(std::string_view sceneData);
  /// Opens a scene of the game.
  void OpenScene(const std::string& name);

  void Frame(float seconds = kFrame) { _engine.RunFrame(seconds); }
  void Run(float seconds);
  /// Frames until it is so; false when it isn't after that many seconds of the game.
  bool RunUntil(const std::function<bool()>& condition, float limit = 10);

  /// Where something of a 2D layer is on the screen, in pixels.
  engine::vec2 PlaceOf(const engine::SceneObject& object);
  /// A short tap on the middle of something by its path: "LanguagesPage/Russian".
  void Tap(const std::string& path);

  engine::Engine& Engine() { return _engine; }
  engine::World& World() { return engine::World::Current(); }
  /// An object of the scene by name, inactive ones too.
  engine::SceneObject* Find(std::string_view name) { return World().FindObject(name, true); }
  template <class T>
  T* Get(std::string_view name) {
    engine::SceneObject* object = Find(name);
    return object ? object->Get<T>() : nullptr;
  }

  LogWatch log;

 private:
  static constexpr float kFrame = 1.0f / 60;

  engine::Engine _engine;
  bool _started = false;
};
