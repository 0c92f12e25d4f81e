#pragma once

#include <gtest/gtest.h>

#include <set>

#include "debug/debug_panel.h"
#include "engine/canvas/canvas.h"
#include "engine/canvas/canvas_controls.h"
#include "engine/canvas/canvas_rect.h"
#include "engine/core/time.h"
#include "engine/drawing/camera.h"
#include "engine/platform/input.h"
#include "engine/platform/preferences.h"
#include "engine/platform/screen.h"
#include "engine/text/text.h"
#include "tests/kit/fresh_saves.h"
#include "tests/kit/test_game.h"
#include "ui/touch/input_block_manager.h"

/// The debug panel in a player's build, worked by real touches.
class PanelFixture : public testing::Test {
 protected:
  explicit PanelFixture(engine::Engine::Options options = {}) : game(TestGame::With::GameResources, options) {}
  ~PanelFixture() override {
    engine::Preferences::DeleteAll();
    engine::Time::SetScale(1);
    engine::Screen::Reset();
    UI::InputBlockManager::Reset();
  }

  template <class T>
  T& Service() {
    return *game.Engine().Services().Resolve<T>();
  }
  Debug::DebugPanel& Panel() { return Service<Debug::DebugPanel>(); }
  void Start(const std::string& scene = "Logo") {
    game.OpenScene(scene);
    Panel().SetEnabled(true);
    game.Run(0.1f);
  }

  /// The first shown label that has this in its text; of the panel, unless another object is given.
  engine::Text* Shown(const std::string& part, const engine::SceneObject* below = nullptr) {
    if (!below) below = Panel().Owner();
    if (!below->ActiveInHierarchy()) return nullptr;
    for (engine::Text* text : below->GetAllInChildren<engine::Text>()) {
      if (text->GetText().find(part) != std::string::npos) return text;
    }
    return nullptr;
  }

  /// Through the camera of its own canvas: several share the layer.
  static engine::vec2 PlaceOf(const engine::SceneObject& object) {
    const auto* camera = object.GetInParents<engine::Canvas>()->Owner()->Parent()->GetInChildren<engine::Camera>();
    return engine::vec2(camera->WorldToScreen(object.Position()));
  }
  void Touch(engine::vec2 from, engine::vec2 to, float seconds = 0.05f) {
    engine::Input::PutFinger(1, from);
    game.Run(seconds);
    engine::Input::MoveFinger(1, to);
    game.Frame();
    engine::Input::LiftFinger(1, to);
    game.Run(0.1f);
  }
  /// Drags it into sight first, where it is hidden in a list that scrolls up and down.
  void Tap(const engine::SceneObject& object) {
    if (const auto* scroll = object.GetInParents<engine::CanvasScrollView>()) {
      const engine::vec2 middle = PlaceOf(*scroll->Owner());
      if (!scroll->Get<engine::CanvasRect>()->Contains(object.Position())) {
        Touch(middle, middle + engine::vec2(0, middle.y - PlaceOf(object).y));
      }
    }
    pressed.insert(object.GetInParents<engine::CanvasButton>());
    Touch(PlaceOf(object), PlaceOf(object));
  }
  void Press(std::initializer_list<std::string> labels, const engine::SceneObject* below = nullptr) {
    for (const std::string& label : labels) {
      const engine::Text* text = Shown(label, below);
      ASSERT_TRUE(text) << label;
      Tap(*text->Owner());
    }
  }
  /// The row under the one with this label.
  const engine::SceneObject* RowAfter(const std::string& label) {
    const engine::SceneObject* row = engine::Ref<engine::Text>(Shown(label))->Owner();
    if (!row->Parent()->Name().ends_with("Parent")) row = row->Parent();
    return *std::next(std::ranges::find(row->Parent()->Children(), row));
  }

  FreshSaves saves;
  TestGame game;
  std::set<const engine::CanvasButton*> pressed;
};
