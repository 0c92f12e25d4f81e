#pragma once

#include <string>

namespace Kitchen::Storyboards::ColdProcessing {

/// A switcher's check for what must stay on the board through the step that praises it.
inline bool IsNoClosingStep(const std::string& stepId) {
  return !stepId.starts_with("C_ColdProcessing_End_");
}

}  // namespace Kitchen::Storyboards::ColdProcessing
