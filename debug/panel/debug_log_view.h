#pragma once

#include <string>

#include "engine/objects/component.h"
#include "engine/routine/routine.h"

namespace engine {
class CanvasScrollView;
class Text;
}  // namespace engine

namespace Debug {

/// A long text to scroll through.
class DebugLogView : public engine::Component {
  REFLECTED(DebugLogView)
 public:
  void SetState(bool shown);
  void Refresh(const std::string& text);

 private:
  engine::Routine FitHeight();

  engine::Ref<engine::Text> _logLabel;
  engine::Ref<engine::CanvasScrollView> _scrollRect;  // may be absent
};

}  // namespace Debug
