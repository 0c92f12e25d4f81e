#pragma once

#include <string>

#include "engine/core/math.h"

namespace engine {
class Object;
}

namespace App {

/// Whether this is a developers' build.
bool IsEditor();

/// A trace for developers: players' builds print nothing. `context` says where it comes from.
void LogEditor(const std::string& text, const engine::Color& color = {}, const engine::Object* context = nullptr);

}  // namespace App
