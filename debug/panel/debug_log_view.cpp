/*
 * Shows a long text and fits the scrolled content to its height. Both showing the view and
 * changing its text start FitHeight, which waits for the end of the frame and then measures the
 * label.
 */
#include "debug/panel/debug_log_view.h"

#include "engine/canvas/canvas_controls.h"
#include "engine/canvas/canvas_rect.h"
#include "engine/data/codecs.h"
#include "engine/text/text.h"

namespace Debug {

REFLECT(DebugLogView, Component, _logLabel, _scrollRect)

void DebugLogView::SetState(bool shown) {
  Owner()->SetActive(shown);
  if (Owner()->ActiveInHierarchy()) engine::Routines::Start(this, FitHeight());
}

void DebugLogView::Refresh(const std::string& text) {
  _logLabel->SetText(text);
  // While the view is hidden only the text changes. The next SetState(true) that makes it visible
  // fits the height.
  if (Owner()->ActiveInHierarchy()) engine::Routines::Start(this, FitHeight());
}

engine::Routine DebugLogView::FitHeight() {
  if (!_scrollRect) co_return;
  co_await engine::Wait::EndOfFrame();  // the label has its width by then
  _scrollRect->Content().SetPreferredHeight(_logLabel->Rendered().y);
}

}  // namespace Debug
