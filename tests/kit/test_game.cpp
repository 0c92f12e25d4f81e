/*
 * Drives a whole game from a test, frame by frame, and holds the test to a quiet log. A scene has
 * to be opened first, since that starts the engine; after that the test runs frames itself. Taps
 * are fingers put on the screen and lifted again, with frames in between for the game to notice
 * them.
 */
#include "tests/kit/test_game.h"

#include <gtest/gtest.h>

#include "app/folders.h"
#include "engine/core/time.h"
#include "engine/drawing/camera.h"
#include "engine/platform/application.h"
#include "engine/platform/input.h"
#include "engine/toolkit2d/ui_camera.h"
#include "engine/toolkit2d/ui_touches.h"
#include "ui/touch/input_block_manager.h"

LogWatch::LogWatch()
    : _listener(engine::AddLogListener([this](engine::LogLevel level, const std::string& text) {
        if (level != engine::LogLevel::Info) _lines.push_back(text);
      })) {}

LogWatch::~LogWatch() {
  engine::RemoveLogListener(_listener);
  for (const std::string& line : _lines) ADD_FAILURE() << "unexpected in the log: " << line;
}

bool LogWatch::Saw(std::string_view text) {
  // Matching lines are taken out, so asking twice about a single line gives false the second time.
  return std::erase_if(_lines, [&](const std::string& line) { return line.find(text) != std::string::npos; }) > 0;
}

static engine::Engine::Options Prepared(TestGame::With with, engine::Engine::Options options) {
  if (with == TestGame::With::GameResources) {
    options.resources = ResourceFolders();
    // Beside the real folder: a build outside the checkout has only a link to it.
    options.resources.push_back(std::filesystem::canonical(options.resources.front()).parent_path() / "tests/data");
  }
  // A visible game gets no window at all; with visible off, a window is made to draw into.
  options.window = !options.visible;
  return options;
}

// The log member is declared before the engine, so it also hears the engine being made and
// destroyed.
TestGame::TestGame(With with, engine::Engine::Options options) : _engine(Prepared(with, std::move(options))) {
  engine::Time::DriveWallByFrames(true);
  engine::Input::Reset();
  engine::Application::Reset();
  UI::InputBlockManager::Reset();
}

void TestGame::Open(std::string_view sceneData) {
  engine::Resources::AddData("scenes/Test", sceneData);
  OpenScene("Test");
}

void TestGame::OpenScene(const std::string& name) {
  if (!_started) {
    _started = true;
    _engine.Start(name);
  } else {
    engine::Scenes::Current().Open(name);
    Frame();
  }
}

void TestGame::Run(float seconds) {
  // Half a frame of tolerance keeps rounding from adding a frame: 0.1 seconds give six frames, not
  // seven.
  for (float passed = 0; passed < seconds - kFrame / 2; passed += kFrame) Frame();
}

bool TestGame::RunUntil(const std::function<bool()>& condition, float limit) {
  // The condition is asked before each frame, so one that already holds costs no frame.
  for (float passed = 0; passed < limit; passed += kFrame) {
    if (condition()) return true;
    Frame();
  }
  return condition();
}

engine::vec2 TestGame::PlaceOf(const engine::SceneObject& object) {
  const engine::UiCamera* camera = engine::UiTouches::Current().CameraOf(object);
  return engine::vec2(camera->GetCamera()->WorldToScreen(object.Position()));
}

void TestGame::Tap(const std::string& path) {
  const std::size_t slash = path.find('/');
  engine::SceneObject* object = Find(path.substr(0, slash));
  if (object && slash != std::string::npos) object = object->Find(path.substr(slash + 1));
  // A failed assertion leaves only Tap; the calling test goes on.
  ASSERT_TRUE(object && object->ActiveInHierarchy()) << path;
  const engine::vec2 place = PlaceOf(*object);
  engine::Input::PutFinger(1, place);
  Run(0.1f);
  engine::Input::LiftFinger(1, place);
  Run(0.1f);
}
