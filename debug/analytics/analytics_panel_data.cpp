/*
 * Puts off building a log view's text until the view's own update, and connects filter buttons to
 * tags by object name.
 */
#include "debug/analytics/analytics_panel_data.h"

#include "debug/panel/debug_rows.h"
#include "debug/panel/debug_texts.h"
#include "engine/data/codecs.h"

namespace Debug {

REFLECT(AnalyticsLogView, DebugLogView)
REFLECT(FiltersSettings, void, _filterButtons)
REFLECT(OverlaySettings, void)
REFLECT(AnalyticsPanelData, void, _filtersSettings, _commonAnalyticsLogView, _debugPanelAnalyticsLogView)

void AnalyticsLogView::OnUpdate() {
  // The exchange clears the request before the text is built, so one request gives one refresh. A
  // newer request replaces one not yet served.
  if (_comingText) Refresh(std::exchange(_comingText, {})());
}

void FiltersSettings::Init(const engine::Action<>& refresh) {
  for (const std::string tag : AnalyticsTags) {
    // The first button whose name contains the tag is taken. Empty slots are passed over, and a
    // tag without a button gets no entry.
    const auto button = std::ranges::find_if(
        _filterButtons, [&](const auto& one) { return one && one->Owner()->Name().find(tag) != std::string::npos; });
    if (button == _filterButtons.end()) continue;
    TagsAvailability[tag] = true;
    const auto flip = [this, tag, refresh] {
      TagsAvailability[tag] = !TagsAvailability[tag];
      refresh();
    };
    (*button)->Init([this, tag] { return GetTagFilterButtonText(tag, TagsAvailability[tag]); }, {button->Get(), flip});
  }
}

std::string FiltersSettings::GetTagFilterButtonText(const std::string& tag, bool on) {
  return tag + " module: " + EnabledOrDisabled(on);
}

}  // namespace Debug
