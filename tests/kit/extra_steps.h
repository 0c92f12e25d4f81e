#pragma once

#include <string>

#include "engine/data/assets.h"
#include "engine/platform/files.h"

/// The real kitchen gets these objects too, "{...}, {...}": steps in a form that no recipe has. Call it before Cook.
inline void AddToKitchen(const std::string& objects) {
  std::string scene = engine::ReadFile(engine::Resources::Find("scenes/KitchenBurger", ".json")).value();
  engine::Resources::AddData("scenes/KitchenBurger", scene.insert(scene.rfind(']'), ", " + objects));
}
