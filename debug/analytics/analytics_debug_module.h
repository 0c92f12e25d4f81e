#pragma once

#include <deque>

#include "app/storage/serialized_prefs.h"
#include "debug/analytics/analytics_panel_data.h"
#include "debug/panel/abstract_debug_module.h"

namespace App {
class IDebugService;
struct LogMessage;
}  // namespace App

namespace Common::Debug::Panel::Analytics {

/// The events that the game reports, newest first: on this page, and in an overlay that stays when the panel is closed.
class AnalyticsDebugModule : public ::Debug::AbstractDebugModule {
  REFLECTED(AnalyticsDebugModule)
 public:
  static constexpr float OverlayAlphaStep = 0.05f;

  std::string ModuleName() const override { return "Analytics"; }
  void Show() override;
  void Hide() override;

 protected:
  void InitInner() override;

 private:
  void RefreshOverlayAlpha(float change);
  void LogHandler(const App::LogMessage& message);
  void RefreshLogViews();
  std::string LogText() const;
  ::Debug::AnalyticsPanelData& PanelData() const;

  engine::Optional<App::IDebugService> _debugService;
  engine::Ref<engine::SpriteRenderer> _overlayBg;
  engine::Ref<::Debug::AnalyticsLogView> _commonAnalyticsLogView;

  std::deque<std::string> _logMessages;  // oldest first; as many as the log itself keeps
  App::SerializedPrefsFloat _overlayAlpha{"ANALYTICS_OVERLAY_ALPHA", 0.3f};
};

}  // namespace Common::Debug::Panel::Analytics
