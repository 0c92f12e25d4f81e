/*
 * Registers a "project" resource with the global installer, unless there is one, so repeated calls
 * do nothing.
 */
#include "tests/kit/game_services.h"

#include "engine/data/assets.h"

void AddGameServices() {
  if (engine::Resources::HasData("project")) return;
  engine::Resources::AddData("project", R"({"components": [{"type": "App.GlobalInstaller",
      "_loadscreenTemplate": "LoadScreen", "_popupsCameraTemplate": "popups/PopupCamera"}]})");
}
