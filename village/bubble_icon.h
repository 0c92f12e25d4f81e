#pragma once

#include "engine/objects/component.h"

namespace Village {

/// The picture of an order in a villager's speech bubble.
class BubbleIcon : public engine::Component {
  REFLECTED(BubbleIcon)
};

}  // namespace Village
