#pragma once

#include "engine/core/lifetime.h"

namespace engine {
class Container;
class Template;
}  // namespace engine

namespace Debug {

/// Binds the debug panel and its services for the whole process.
class DebugInstaller {
 public:
  static constexpr const char* DefaultPanelPrefabResourcesPath = "DebugPanel/DebugPanel";

  static void Install(engine::Container& container, engine::Ref<engine::Template> panelTemplate);
};

}  // namespace Debug
