/*
 * Defines the elements that put saved player data, project setting overrides and the rating
 * popup's state on the construction page. Their getters read the services or stored values afresh,
 * while their handlers write a value and, where other rows may depend on it, call RefreshPage. The
 * project settings element keeps its own stored values and tells listeners of changes through
 * events. Services have to be injected before Construct, because some elements subscribe to them
 * there.
 */
#include "debug/construction/construction_elements.h"

#include "app/saves/saves_service.h"
#include "app/settings/project_settings_provider.h"
#include "debug/panel/debug_texts.h"
#include "engine/core/approximately.h"
#include "engine/data/codecs.h"
#include "services/feedback/i_feedback_request_checker.h"

namespace Debug {

REFLECT(AgeSwitchingConstructionElement, BaseDebugConstructionElement, _savesService)
REFLECT(CustomConstructionElement, BaseDebugConstructionElement)
REFLECT(CyclesConstructionElement, BaseDebugConstructionElement, _savesService)
REFLECT(DividerConstructionElement, BaseDebugConstructionElement, _dividerName)
REFLECT(ProjectSettingsConstructionElement, BaseDebugConstructionElement)
REFLECT(RatePopupInfoConstructionElement, BaseDebugConstructionElement, _feedbackRequestChecker)
REFLECT(SavesViewConstructionElement, BaseDebugConstructionElement, _savesService, _projectSettingsProvider)

void AgeSwitchingConstructionElement::Construct() {
  // "Age of the player:"
  AddLable("Возраст игрока:", "");
  AddCounter([this] { return std::to_string(_savesService->UserInfo().Age()); }, {this, [this] { ChangeAge(1); }},
             {this, [this] { ChangeAge(-1); }}, "-", "+");
}

void AgeSwitchingConstructionElement::ChangeAge(int years) {
  _savesService->UserInfo().SetAge(_savesService->UserInfo().Age() + years);
  RefreshPage();
}

void CyclesConstructionElement::Construct() {
  AddLable("CompletedCycles", "");
  AddCounter([this] { return std::to_string(_savesService->CompletedCycles()); }, {this, [this] { ChangeCycles(1); }},
             {this, [this] { ChangeCycles(-1); }}, "-", "+");
  // The count can also change without these buttons, and the event then brings the page up to
  // date.
  _savesService->OnCycleCompleted += {this, [this] { RefreshPage(); }};
}

void CyclesConstructionElement::ChangeCycles(int cycles) {
  _savesService->DebugSetCompletedCycles(_savesService->CompletedCycles() + cycles);
  RefreshPage();
}

void ProjectSettingsConstructionElement::Construct() {
  constexpr float kStep = 0.2f;
  AddTumbler([this] { return OverrideEnabled(); }, "Override Enabled", {this, [this] { SetOverride(true); }},
             {this, [this] { SetOverride(false); }});
  _ratioRow = AddCounter([this] { return Fixed(Ratio(), 2); }, {this, [this] { ChangeRatio(kStep); }},
                         {this, [this] { ChangeRatio(-kStep); }}, "-", "+");
  _overlayRow = AddTumbler([this] { return OverlayEnabled(); }, "Overlay Enabled", {this, [this] { SetOverlay(true); }},
                           {this, [this] { SetOverlay(false); }});
  // Applies the stored override at once; without this call both rows would show until the first
  // refresh even when the override is off.
  RefreshInner();
}

void ProjectSettingsConstructionElement::RefreshInner() {
  for (const auto& row : {_ratioRow, _overlayRow}) {
    // An element that GetConstructionElement adds after the page was built has no rows, yet page
    // refreshes still reach it.
    if (row) row->SetActive(OverrideEnabled());
  }
}

void ProjectSettingsConstructionElement::SetOverride(bool enabled) {
  // Stored before the event is raised, so a listener that reads the setting back gets the new
  // value. The page refresh then shows or hides the two dependent rows.
  _override.SetValue(enabled);
  OnOverrideStateChanged(enabled);
  RefreshPage();
}

void ProjectSettingsConstructionElement::ChangeRatio(float change) {
  const float ratio = Ratio() + change;
  // Steps of 0.2 are not exact in floating point, so five steps down from 1 can leave a tiny
  // remainder, which is turned into a true 0. Beyond that the range is 0 to 1: a step up from 0.9
  // gives 1.1 and is stored as 1.
  _ratio.SetValue(engine::Approximately(ratio, 0) ? 0 : std::clamp(ratio, 0.0f, 1.0f));
  // Reads the ratio again, so that listeners get the limited value and not the raw sum.
  OnOverrideInteractiveRatioChanged(Ratio());
}

void ProjectSettingsConstructionElement::SetOverlay(bool enabled) {
  _overlay.SetValue(enabled);
  OnOverlayStateChanged(enabled);
}

void RatePopupInfoConstructionElement::Construct() {
  // "available, not available"
  AddLable("RatePopup", [this] { return _feedbackRequestChecker->NeedToShow() ? "Доступен" : "Недоступен"; });
}

void SavesViewConstructionElement::Construct() {
  AddLable("AgeGroup", [this] { return engine::EnumName(_savesService->ProjectUserInfo().AgeGroup()); });
  AddLable("InteractionRatio", [this] { return Fixed(_savesService->ProjectUserInfo().InteractionRatio(), 2); });
  AddButton([] { return "Gen. new Ratio"; }, {this, &SavesViewConstructionElement::GenerateRatio});
  // Kept in a field so that Dispose can remove the same handler from both events.
  _profileChangedHandler = {this, [this] { RefreshPage(); }};
  _savesService->ProjectUserInfo().OnAgeGroupUpdate += _profileChangedHandler;
  _savesService->ProjectUserInfo().InteractionRatioUpdated += _profileChangedHandler;
}

void SavesViewConstructionElement::Dispose() {
  // An element that was never injected has no service; it has subscribed to nothing, so there is
  // nothing to undo.
  if (!_savesService) return;
  _savesService->ProjectUserInfo().OnAgeGroupUpdate -= _profileChangedHandler;
  _savesService->ProjectUserInfo().InteractionRatioUpdated -= _profileChangedHandler;
}

void SavesViewConstructionElement::GenerateRatio() {
  // Not-a-number marks the ratio as unset, which lets the next call draw a new one. A 0 would not
  // do, as it is a valid ratio.
  _savesService->ProjectUserInfo().SetInteractionRatio(std::numeric_limits<float>::quiet_NaN());
  _projectSettingsProvider->GetProjectData();  // draws one when none is set, unless the override is in force
  RefreshPage();
}

}  // namespace Debug
