#pragma once

#include "app/storage/serialized_prefs.h"
#include "debug/construction/construction_debug_config.h"
#include "engine/container/container.h"
#include "engine/core/event.h"

namespace App {
class IProjectSettingsProvider;
class SavesService;
}  // namespace App
namespace Services {
class IFeedbackRequestChecker;
}

// What resources/ConstructionPage.json may list.
namespace Debug {

/// Counts the child's age up and down, without bounds.
class AgeSwitchingConstructionElement : public BaseDebugConstructionElement {
  REFLECTED(AgeSwitchingConstructionElement)
 public:
  void Construct() override;

 private:
  void ChangeAge(int years);

  engine::Injected<App::SavesService> _savesService;
};

/// Has no rows: the one to copy for a new element.
class CustomConstructionElement : public BaseDebugConstructionElement {
  REFLECTED(CustomConstructionElement)
 public:
  void Construct() override {}
};

/// Counts the finished orders up and down, without bounds.
class CyclesConstructionElement : public BaseDebugConstructionElement {
  REFLECTED(CyclesConstructionElement)
 public:
  void Construct() override;

 private:
  void ChangeCycles(int cycles);

  engine::Injected<App::SavesService> _savesService;
};

class DividerConstructionElement : public BaseDebugConstructionElement {
  REFLECTED(DividerConstructionElement)
 public:
  void Construct() override { AddSeparator(_dividerName); }

 private:
  std::string _dividerName;
};

/// Lets developers choose how much of a recipe is played, whatever the profile says, and see the kitchen's overlay.
class ProjectSettingsConstructionElement : public BaseDebugConstructionElement {
  REFLECTED(ProjectSettingsConstructionElement)
 public:
  static constexpr const char* kOverlayKey = "Overlay";

  engine::Event<bool> OnOverrideStateChanged;
  engine::Event<float> OnOverrideInteractiveRatioChanged;
  engine::Event<bool> OnOverlayStateChanged;

  bool OverrideEnabled() const { return _override.Value(); }
  float Ratio() const { return _ratio.Value(); }
  bool OverlayEnabled() const { return _overlay.Value(); }

  void Construct() override;

 protected:
  void RefreshInner() override;

 private:
  void SetOverride(bool enabled);
  void ChangeRatio(float change);
  void SetOverlay(bool enabled);

  App::SerializedPrefsBool _override{"Override", false};
  App::SerializedPrefsFloat _ratio{"CutscenesToGameplaysRatio", 0.6f};
  App::SerializedPrefsBool _overlay{kOverlayKey, false};
  engine::Ref<engine::SceneObject> _ratioRow, _overlayRow;  // none on a page that was built without this element
};

/// Tells whether a grown-up would now be asked to rate the game.
class RatePopupInfoConstructionElement : public BaseDebugConstructionElement {
  REFLECTED(RatePopupInfoConstructionElement)
 public:
  void Construct() override;

 private:
  engine::Injected<Services::IFeedbackRequestChecker> _feedbackRequestChecker;
};

/// Shows the saved profile, and draws its ratio anew.
class SavesViewConstructionElement : public BaseDebugConstructionElement, public engine::IDisposable {
  REFLECTED(SavesViewConstructionElement)
 public:
  void Construct() override;
  void Dispose() override;

 private:
  void GenerateRatio();

  engine::Injected<App::SavesService> _savesService;
  engine::Injected<App::IProjectSettingsProvider> _projectSettingsProvider;

  engine::Action<> _profileChangedHandler;
};

}  // namespace Debug
