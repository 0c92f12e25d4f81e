#pragma once

#include "engine/objects/component.h"
#include "village/villagers/abilities/dispose_ability.h"

namespace Village {

/// The picture of an order in a villager's speech bubble.
class BubbleIcon : public engine::Component {
  REFLECTED(BubbleIcon)
 public:
  engine::SceneObject* Root() const { return Owner(); }

  /// The bubble disposes of an icon that it replaces; the icon's maker says what that does.
  Village::DisposeAbility DisposeAbility;
};

}  // namespace Village
