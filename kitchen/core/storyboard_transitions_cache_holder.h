#pragma once

#include "engine/container/container.h"

namespace Kitchen {

/// Remembers the camera transitions of storyboards from one visit of the kitchen to the next. For now there are none.
class StoryboardTransitionsCacheHolder : public engine::Service {
  REFLECTED(StoryboardTransitionsCacheHolder)
};

}  // namespace Kitchen
