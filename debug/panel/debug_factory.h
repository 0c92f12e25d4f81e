/*
 * Declares the one place where the panel's rows come from, with a creation method for each kind of
 * row and the resource path behind it. Callers get plain pointers and attach the rows to a page
 * themselves, as AbstractDebugModule does through AddItem.
 */
#pragma once

#include <string>

#include "engine/container/container.h"

namespace Debug {

// Forward declarations are enough for returning pointers. Code that calls a method of a row needs
// debug_rows.h as well.
class DebugBaseButton;
class DebugBaseCounter;
class DebugBaseDropDown;
class DebugBaseTumbler;
class DebugLabel;
class DebugModuleButton;
class DebugSeparatorLabel;

/// Makes the debug panel's rows from their templates, active and without a parent. A missing template throws.
class DebugFactory : public engine::Service {
  REFLECTED(DebugFactory)
 public:
  // These paths are looked up while the program runs, so a template that is moved or renamed
  // without its path here fails when such a row is first created, not at build time.
  static constexpr const char* LabelResourcesPath = "DebugPanel/Objects/Labels/DebugLabel";
  static constexpr const char* SeparatorResourcesPath = "DebugPanel/Objects/Labels/DebugSeparatorLabel";
  static constexpr const char* ModuleButtonResourcesPath = "DebugPanel/Objects/Buttons/DebugModuleButton";
  static constexpr const char* BaseButtonResourcesPath = "DebugPanel/Objects/Buttons/DebugBaseButton";
  static constexpr const char* BaseDropDownResourcesPath = "DebugPanel/Objects/Buttons/DebugBaseDropDown";
  static constexpr const char* BaseCounterResourcesPath = "DebugPanel/Objects/Buttons/DebugBaseCounter";
  static constexpr const char* BaseTumblerResourcesPath = "DebugPanel/Objects/Buttons/DebugBaseTumbler";

  DebugLabel* CreateLabel(const std::string& title, const std::string& text);
  DebugSeparatorLabel* CreateSeparator(const std::string& title);
  DebugModuleButton* CreateModuleButton();
  DebugBaseButton* CreateBaseButton();
  DebugBaseDropDown* CreateBaseDropDown();
  DebugBaseCounter* CreateBaseCounter();
  DebugBaseTumbler* CreateBaseTumbler();
  /// The object that holds one module's rows.
  engine::SceneObject* CreatePage(const engine::Template* source, engine::SceneObject* parent);

 private:
  // The body is in the .cpp file, so it can be used only there. A new kind of row needs its own
  // public method beside the others.
  template <class Row>
  Row* Create(const char* path);

  // Rows are made by the container because they can have injected fields, as DebugModuleButton has
  // its _debugPanel.
  engine::Injected<engine::Container> _diContainer;
};

}  // namespace Debug
