/*
 * Finds the topmost shield at a point among those raised, which are kept as plain pointers until
 * Lower takes them out.
 */
#include "engine/platform/touch_shield.h"

namespace engine {

static std::vector<const TouchShield*> raisedShields;

void TouchShield::Raise() {
  raisedShields.push_back(this);
}

void TouchShield::Lower() {
  std::erase(raisedShields, this);
}

const TouchShield* TouchShield::TopmostAt(const vec2& screenPoint) {
  const TouchShield* topmost = nullptr;
  for (const TouchShield* shield : raisedShields) {
    // On equal orders the one raised first wins.
    if (shield->Shields(screenPoint) && (!topmost || shield->ShieldOrder() > topmost->ShieldOrder())) topmost = shield;
  }
  return topmost;
}

}  // namespace engine
