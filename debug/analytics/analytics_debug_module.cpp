/*
 * Collects the log messages tagged as analytics and shows them in two views, one on the debug page
 * and one in the overlay. LogHandler stores a message, and RefreshLogViews hands both views a
 * function that builds the text, so the lines are joined only when a view asks for them. InitInner
 * makes the connections: the overlay's switch and opacity, the subscription to the log, and the
 * filter buttons.
 */
#include "debug/analytics/analytics_debug_module.h"

#include "app/logging/debug_service.h"
#include "app/logging/log_tag_holder.h"
#include "debug/debug_panel.h"
#include "debug/panel/debug_texts.h"
#include "debug/panel/panel_view.h"
#include "engine/data/codecs.h"
#include "engine/drawing/sprite_renderer.h"

namespace Common::Debug::Panel::Analytics {

REFLECT(AnalyticsDebugModule, ::Debug::AbstractDebugModule, _debugService, _overlayBg, _commonAnalyticsLogView)

void AnalyticsDebugModule::InitInner() {
  // A change of 0 leaves the stored opacity as it is and only applies it to the background.
  RefreshOverlayAlpha(0);
  CreateTumbler([this] { return _commonAnalyticsLogView->Owner()->ActiveSelf(); },
                "Log overlay:", {this, [this] { _commonAnalyticsLogView->SetState(true); }},
                {this, [this] { _commonAnalyticsLogView->SetState(false); }});
  CreateLabel("OverlayAlpha");
  CreateCounter([this] { return ::Debug::Fixed(_overlayBg->Alpha(), 2); },
                {this, [this] { RefreshOverlayAlpha(OverlayAlphaStep); }},
                {this, [this] { RefreshOverlayAlpha(-OverlayAlphaStep); }}, "-", "+");
  // Without the service the overlay rows above still work, but no messages arrive and the filter
  // buttons stay unconnected.
  if (!_debugService) return;
  _debugService->OnRawLog += engine::Action{this, &AnalyticsDebugModule::LogHandler};
  PanelData().FiltersSettings().Init({this, &AnalyticsDebugModule::RefreshLogViews});
}

void AnalyticsDebugModule::Show() {
  AbstractDebugModule::Show();
  PanelData().DebugPanelAnalyticsLogView().SetState(true);
}

void AnalyticsDebugModule::Hide() {
  AbstractDebugModule::Hide();
  PanelData().DebugPanelAnalyticsLogView().SetState(false);
}

void AnalyticsDebugModule::RefreshOverlayAlpha(float change) {
  // Held to 0..1, so a step up from 1 stays at 1.
  _overlayAlpha.SetValue(std::clamp(_overlayAlpha.Value() + change, 0.0f, 1.0f));
  _overlayBg->SetColor({1, 1, 1, _overlayAlpha.Value()});
}

void AnalyticsDebugModule::LogHandler(const App::LogMessage& message) {
  if (message.Tag != App::DebugTags::ANALYTICS) return;
  _logMessages.push_back(message.GetMessage(true, false));
  // Each call adds one message, so dropping one is enough to keep the limit.
  if (_logMessages.size() > App::LogTagHolder::kMostMessages) _logMessages.pop_front();
  RefreshLogViews();
}

void AnalyticsDebugModule::RefreshLogViews() {
  // The views keep this function and call it in a later update, so it reads the messages as they
  // are then. Ten messages in one frame cost one build for each view, not ten.
  const auto text = [module = engine::Ref<AnalyticsDebugModule>(this)] { return module->LogText(); };
  PanelData().CommonAnalyticsLogView().RefreshWhenSeen(text);
  PanelData().DebugPanelAnalyticsLogView().RefreshWhenSeen(text);
}

std::string AnalyticsDebugModule::LogText() const {
  std::string text;
  for (auto line = _logMessages.rbegin(); line != _logMessages.rend(); ++line) {
    if (!text.empty()) text += '\n';
    text += *line;
  }
  return text;
}

::Debug::AnalyticsPanelData& AnalyticsDebugModule::PanelData() const {
  return _debugPanel->CurrentPanelView().AnalyticsPanelData();
}

}  // namespace Common::Debug::Panel::Analytics
