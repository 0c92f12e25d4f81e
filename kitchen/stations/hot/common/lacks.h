#pragma once

#include <string_view>

#include "engine/core/log.h"
#include "kitchen/core/storyboards/abstract_storyboard.h"

namespace Kitchen::Storyboards::HotProcessing {

/// Whether a step lacks a thing that it needs, with a warning if so. A step's `CheckForAutoSkip` returns it: it would
/// wait for ever for a prop that never comes into view.
template <class T>
bool Lacks(const AbstractStoryBoard& step, const engine::Ref<T>& thing, std::string_view what) {
  if (!thing) engine::LogWarning(step.Id(), " finds no ", what, " and is left out");
  return !thing;
}

}  // namespace Kitchen::Storyboards::HotProcessing
