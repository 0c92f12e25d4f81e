#pragma once

#include <string_view>

#include "engine/core/log.h"
#include "kitchen/core/storyboards/abstract_storyboard.h"

namespace Kitchen::Storyboards::HotProcessing {

/// For `CheckForAutoSkip`, with a warning: without the thing, the step would wait for a prop that never comes into
/// view.
template <class T>
bool Lacks(const AbstractStoryBoard& step, const engine::Ref<T>& thing, std::string_view what) {
  if (!thing) engine::LogWarning(step.Id(), " finds no ", what, " and is left out");
  return !thing;
}

}  // namespace Kitchen::Storyboards::HotProcessing
