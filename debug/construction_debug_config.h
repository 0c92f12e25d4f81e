#pragma once

#include <memory>
#include <vector>

#include "app/storage/serialized_prefs.h"
#include "engine/objects/object.h"

namespace Debug {

/// One group of rows of the construction page.
class BaseDebugConstructionElement : public engine::DataObject {
  REFLECTED(BaseDebugConstructionElement)
};

/// Lets developers choose how much of a recipe is played, whatever the profile says.
class ProjectSettingsConstructionElement : public BaseDebugConstructionElement {
  REFLECTED(ProjectSettingsConstructionElement)
 public:
  bool OverrideEnabled() const { return _override.Value(); }
  float Ratio() const { return _ratio.Value(); }
  bool OverlayEnabled() const { return _overlay.Value(); }

 private:
  App::SerializedPrefsBool _override{"Override", false};
  App::SerializedPrefsFloat _ratio{"CutscenesToGameplaysRatio", 0.6f};
  App::SerializedPrefsBool _overlay{"Overlay", false};
};

/// A page of the debug panel that is put together in data. For now it only keeps its settings, and has no rows.
class ConstructionDebugConfig : public engine::Asset {
  REFLECTED(ConstructionDebugConfig)
 public:
  static constexpr bool kKept = true;

  /// Whether the page was opened in this run.
  bool WasConstructed() const { return _wasConstructed; }
  void Construct() { _wasConstructed = true; }

  /// The first element of this class; a new one when the page has none.
  template <class T>
  T& GetConstructionElement() {
    for (const auto& element : _constructionElements) {
      if (T* found = dynamic_cast<T*>(element.get())) return *found;
    }
    return static_cast<T&>(*_constructionElements.emplace_back(std::make_unique<T>()));
  }

 private:
  std::vector<std::unique_ptr<BaseDebugConstructionElement>> _constructionElements;
  bool _wasConstructed = false;
};

}  // namespace Debug
