#pragma once

#include "app/ids.h"
#include "engine/engine.h"

namespace App {
class Order;
}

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
/// Waits for the first villager's wish, and taps it.
void TakeTheWish(Child& child);
/// Its button is missing on the very first visit.
void PickInTheChooser(Child& child, App::BurgerId burger);
/// Takes the villager's order if it is for this burger, and otherwise picks the burger in the chooser.
void OrderInVillage(Child& child, App::BurgerId burger);
/// Just back in the village: watches who ordered carry that burger away, eat it and leave, and complains if it doesn't.
void WatchTheReward(Child& child, const App::Order& order);
/// By the back button, or by the back key while that is away, and says yes.
bool LeaveTheKitchen(Child& child);

}  // namespace Rehearsal
