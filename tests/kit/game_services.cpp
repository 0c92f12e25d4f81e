#include "tests/kit/game_services.h"

#include "engine/data/assets.h"

void AddGameServices() {
  using engine::Resources;
  if (Resources::HasData("project")) return;
  Resources::AddData("project", R"({"components": [
      {"type": "App.GlobalInstaller", "_loadscreenTemplate": "LoadScreen", "_popupsCameraTemplate": "PopupCamera"}]})");
  Resources::AddData("PopupCamera", R"({"components": [{"type": "UI.PopupManager", "_popupCamera": "."},
      {"type": "UI.PopupCamera", "camera": "View", "toolkitCamera": "View", "dummySprite": "Dummy", "dummyCollider": "Dummy"}],
      "children": [{"name": "View", "components": [{"type": "engine.Camera"}, {"type": "engine.UiCamera"}]},
        {"name": "Dummy", "components": [{"type": "engine.SpriteRenderer"}, {"type": "engine.BoxCollider"},
          {"type": "UI.SpriteRendererUniversalSprite", "_spriteRenderer": "."}]}]})");
}
