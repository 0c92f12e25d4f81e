/*
 * Switches an input item on or off: its colliders, skipping missing ones, and the optional
 * invitation change together, so it shows only while touchable.
 */
#include "gameplays/input/base_input_item.h"

#include "engine/data/codecs.h"
#include "engine/physics/collider.h"

namespace InputManager {

REFLECT(BaseInputItem, Component, _colliders, _invitation, SetInputState)

void BaseInputItem::SetInputState(bool state) {
  for (const engine::Ref<engine::Collider>& collider : _colliders) {
    if (collider) collider->SetEnabled(state);
  }
  if (_invitation) _invitation->SetActive(state);
}

}  // namespace InputManager
