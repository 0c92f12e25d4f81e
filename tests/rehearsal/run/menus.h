#pragma once

#include "app/ids.h"
#include "engine/engine.h"

// The child's way around the cooking: the first start, the village and popups. All by touches.

namespace Rehearsal {

class Child;

template <class T>
T& GameService() {
  return *engine::Engine::Current().Services().Resolve<T>();
}

/// Where a finger hits the button on that object or below it; nothing while it can't be touched.
std::optional<engine::vec2> PlaceOfButton(const engine::SceneObject* object);

/// Whether that scene is open, and no load screen covers it.
bool IsAt(App::LevelId level);
/// Waits for it, and dismisses the popups on the way.
bool ArrivesAt(Child& child, App::LevelId level);

bool IsPopupExpected();
/// Says no to leaving the kitchen, and takes the back key to any other popup.
void DismissPopup(Child& child);

/// From the logo to the village: accepts the terms and picks an age.
bool PassFirstStart(Child& child);
/// Until the village would take an order.
bool WaitForNextOrder(Child& child);
/// Takes the villager's order if it is for this burger, and otherwise picks the burger in the chooser.
void OrderInVillage(Child& child, App::BurgerId burger);

}  // namespace Rehearsal
