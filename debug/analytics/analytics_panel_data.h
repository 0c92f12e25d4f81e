#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "debug/panel/debug_log_view.h"

namespace Debug {

class DebugBaseButton;

/// A log view that may stay on the screen for a whole run. It asks for its text at most once a frame, and only while it
/// is seen.
class AnalyticsLogView : public DebugLogView {
  REFLECTED(AnalyticsLogView)
 public:
  void RefreshWhenSeen(std::function<std::string()> text) { _comingText = std::move(text); }

 protected:
  void OnUpdate() override;

 private:
  std::function<std::string()> _comingText;
};

/// A switch for each group of events. Nothing ties a line to a group, so the views show all lines whatever they say.
class FiltersSettings {
  REFLECTED_RECORD(FiltersSettings)
 public:
  static constexpr const char* AnalyticsTags[] = {"FirstLaunch",  "Funnels", "FTUE",   "CTR_Vantor",
                                                  "CR_PUSH_RATE", "CR_MO",   "CR_ADS", "PROPERTY"};

  /// Of the tags that have a button.
  std::map<std::string, bool> TagsAvailability;

  void Init(const engine::Action<>& refresh);
  static std::string GetTagFilterButtonText(const std::string& tag, bool on);

 private:
  std::vector<engine::Ref<DebugBaseButton>> _filterButtons;  // each with its tag in its object's name
};

/// The overlay has none yet.
struct OverlaySettings {
  REFLECTED_RECORD(OverlaySettings)
};

struct AnalyticsPanelData {
  REFLECTED_RECORD(AnalyticsPanelData)
  Debug::FiltersSettings& FiltersSettings() { return _filtersSettings; }
  /// The overlay, which both layouts share.
  AnalyticsLogView& CommonAnalyticsLogView() const { return *_commonAnalyticsLogView; }
  AnalyticsLogView& DebugPanelAnalyticsLogView() const { return *_debugPanelAnalyticsLogView; }

  Debug::FiltersSettings _filtersSettings;
  engine::Ref<AnalyticsLogView> _commonAnalyticsLogView, _debugPanelAnalyticsLogView;
};

}  // namespace Debug
