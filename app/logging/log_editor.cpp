/*
 * Prints developers' traces through the engine's info log, with the context's debug name and a
 * colon in front when a context is given.
 */
#include "app/logging/log_editor.h"

#include "app/helpers/string_extensions.h"
#include "engine/core/log.h"
#include "engine/objects/object.h"
#include "engine/platform/application.h"

namespace App {

bool IsEditor() {
  return engine::Application::Identity().developmentBuild;
}

void LogEditor(const std::string& text, const engine::Color& color, const engine::Object* context) {
  if (!IsEditor()) return;
  const std::string place = context ? context->DebugName() + ": " : "";
  // The default colour means no tint, so such text goes out without colour markup.
  engine::LogInfo(color == engine::Color{} ? place + text : StringExtensions::Color(place + text, color));
}

}  // namespace App
