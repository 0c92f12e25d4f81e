/*
 * Leads the child through everything round the cooking: the first start, the village, the chooser,
 * popups and the way out of the kitchen. Most of it goes through KeepTrying, which looks whether
 * the goal is reached and otherwise makes one more attempt, so a tap that had no effect is simply
 * repeated. Buttons are found by name or component, and the interface's ones are tapped only where
 * PlaceOfButton says that a touch would reach them. WatchTheReward hands what it finds wrong to
 * the child as complaints.
 */
#include "tests/rehearsal/run/menus.h"

#include "app/loading/level_changer.h"
#include "app/orders/order.h"
#include "engine/drawing/camera.h"
#include "engine/platform/alert.h"
#include "engine/platform/input.h"
#include "engine/platform/screen.h"
#include "engine/toolkit2d/ui_camera.h"
#include "engine/toolkit2d/ui_item.h"
#include "engine/toolkit2d/ui_touches.h"
#include "gameplays/characters/character_visual.h"
#include "tests/rehearsal/child/child.h"
#include "ui/popups/burger_grid/burger_grid_page.h"
#include "ui/popups/popup_manager.h"
#include "village/line/line_controller.h"
#include "village/villagers/character.h"

namespace Rehearsal {
namespace {

constexpr float kPatience = 60;  // seconds, for anything outside the kitchen
constexpr float kSecondsToSeeWish = 1;

engine::SceneObject* Shown(std::string_view name) {
  return engine::World::Current().FindObject(name);
}

/// Gives whether there was such a button.
bool TapButton(Child& child, const engine::SceneObject* object) {
  const std::optional<engine::vec2> place = PlaceOfButton(object);
  if (place) child.Tap(*place);
  return place.has_value();
}

// Released in the same call, so that the key isn't left held down.
void PressBackKey() {
  engine::Input::PressKey(engine::Key::Escape);
  engine::Input::ReleaseKey(engine::Key::Escape);
}

/// Tries again and again, until it is so.
bool KeepTrying(Child& child, const std::function<bool()>& condition, const std::function<void()>& attempt) {
  // Makes up to 120 attempts, 60 / 0.5. Only the pauses are counted, so attempts that wait
  // themselves, such as DismissPopup, make the whole last longer than a minute.
  constexpr float kPause = 0.5f;
  for (float waited = 0; waited < kPatience; waited += kPause) {
    if (child.WaitUntil(condition, kPause)) return true;
    attempt();
  }
  return false;
}

const Village::LineController* TheLine() {
  return engine::World::Current().Find<Village::LineController>();
}

/// Null unless a wish waits to be tapped.
const engine::Collider* OrderButton() {
  const auto* button = engine::World::Current().Find<Village::GetOrderButton>();
  const engine::Collider* collider = button ? button->Get<engine::Collider>() : nullptr;
  return collider && collider->IsRunning() ? collider : nullptr;
}

void TapOrTurnPage(Child& child, App::BurgerId burger) {
  const engine::vec2 screen(engine::Screen::Size());
  for (const auto* page : engine::World::Current().FindAll<UI::BurgerGridPage>()) {
    // The page of the wanted burger may exist and yet be out of reach; then it has no place, and
    // the grid is turned further.
    const std::optional<engine::vec2> place = page->Id() == burger ? PlaceOfButton(page->Owner()) : std::nullopt;
    if (place) return child.Tap(*place);
  }
  // Strokes to the left at half height, from 700 to 350 when the screen is 1000 wide. Each call
  // turns the grid once, and the loop of PickInTheChooser calls again.
  child.Stroke(screen * engine::vec2(0.7f, 0.5f), screen * engine::vec2(0.35f, 0.5f));
  child.Wait(1);
}

}  // namespace

std::optional<engine::vec2> PlaceOfButton(const engine::SceneObject* object) {
  const engine::UiTouches& touches = engine::UiTouches::Current();
  const engine::UiItem* item = object ? object->GetInChildren<engine::UiItem>() : nullptr;
  const engine::UiCamera* camera = item ? touches.CameraOf(*item->Owner()) : nullptr;
  // Null objects, and objects without an item, a camera or a collider, all end here, so callers
  // may pass whatever Shown gives them.
  if (!camera || !item->GetCollider() || !touches.CanTouch(*item)) return std::nullopt;
  const engine::vec2 place(camera->GetCamera()->WorldToScreen(item->GetCollider()->GetBounds().Center()));
  // What a touch at this place would reach must be the item itself. A button that lies under
  // something else has no place, though it is on the screen.
  return IsOnScreen(place) && touches.ItemAt(place) == item ? std::optional(place) : std::nullopt;
}

// Under the load screen the child is at no level, whatever CurrentLevel says. So !IsAt(Village)
// holds as soon as that screen appears, and PickInTheChooser and LeaveTheKitchen take this as
// their goal.
bool IsAt(App::LevelId level) {
  const App::LevelChanger& changer = GameService<App::LevelChanger>();
  return changer.CurrentLevel() == level && !changer.IsLoadScreenShowed();
}

bool ArrivesAt(Child& child, App::LevelId level) {
  return KeepTrying(
      child, [&] { return IsAt(level); },
      [&] {
        // Popups that come on the way would stop the child, so they are closed, but not while the
        // load screen is up.
        if (IsPopupExpected() && !GameService<App::LevelChanger>().IsLoadScreenShowed()) DismissPopup(child);
      });
}

bool IsPopupExpected() {
  return GameService<UI::PopupManager>().IsAnyPopupExpected();
}

void DismissPopup(Child& child) {
  child.Wait(0.8f);
  // Read after the wait, as a popup that was only expected before may have opened meanwhile.
  const UI::PopupId popup = GameService<UI::PopupManager>().LastPopupId();
  if (engine::Alert::IsShown()) {  // the rating asks whether it should really close: yes is its second button
    const engine::Rect yes = engine::Alert::ButtonArea(1);
    child.Tap({yes.x + yes.width / 2, yes.y + yes.height / 2});
  } else if (popup == UI::PopupId::ConfirmExit) {
    // Declines to leave, so the cooking can go on.
    TapButton(child, Shown("StayButton"));
  } else if (popup != UI::PopupId::None) {
    PressBackKey();
  }
  child.WaitUntil([] { return !IsPopupExpected(); }, 1.5f);
}

bool PassFirstStart(Child& child) {
  return KeepTrying(
      child, [] { return IsAt(App::LevelId::Village); },
      [&] {
        // One tap for each attempt: "FourFive" is tried only while "AcceptButton" can't be tapped.
        // When neither can, the next attempt looks again.
        if (!TapButton(child, Shown("AcceptButton"))) TapButton(child, Shown("FourFive"));
      });
}

bool WaitForNextOrder(Child& child) {
  return child.WaitUntil([] { return OrderButton() != nullptr; }, kPatience);
}

void TakeTheWish(Child& child) {
  if (!WaitForNextOrder(child)) return;
  child.Wait(kSecondsToSeeWish);
  // Looked up anew, because the button may have gone during the wait.
  if (const engine::Collider* button = OrderButton()) child.Tap(child.Aim(*button));
}

void PickInTheChooser(Child& child, App::BurgerId burger) {
  KeepTrying(
      child, [] { return !IsAt(App::LevelId::Village); },
      [&] {
        // With the grid open an attempt taps the burger or turns a page. Otherwise it opens the
        // grid and gives it time to appear.
        if (GameService<UI::PopupManager>().LastPopupId() == UI::PopupId::BurgerGrid)
          return TapOrTurnPage(child, burger);
        if (TapButton(child, Shown("ChooserButton"))) child.Wait(1.5f);
      });
}

void OrderInVillage(Child& child, App::BurgerId burger) {
  if (!WaitForNextOrder(child)) return;
  // Tapping the wish orders just what the villager wants, so any other burger has to come from the
  // chooser.
  TheLine()->CurrentOrder()->OrderIndex == static_cast<int>(burger) ? TakeTheWish(child)
                                                                    : PickInTheChooser(child, burger);
}

// Call it when the child is back in the village and the guest still heads the line, since whoever
// is in front is taken for the one who ordered.
void WatchTheReward(Child& child, const App::Order& order) {
  if (!TheLine() || TheLine()->Orderers().empty()) return child.Complain("nobody stands in line");
  // Kept from here on, because somebody else may head the line before the guest is gone.
  const engine::Ref<Village::Character> guest = TheLine()->Orderers().front().villager;
  const engine::Ref<engine::SceneObject> tray = guest->Visual()->Tray(), burger = guest->Visual()->Burger();
  if (guest->TypeId() != order.OrdererInfo.Type) child.Complain("the burger went to another villager");
  if (!tray->ActiveInHierarchy() || !burger->ActiveInHierarchy()) return child.Complain("no burger is on the tray");
  const std::string dish = engine::EnumName(static_cast<App::BurgerId>(order.OrderIndex));
  if (!burger->FindAnywhere(dish)) child.Complain("the burger on the tray is no " + dish);

  // Also watches the way: the burger must be in the picture whenever the condition is looked at.
  // ActiveSelf asks whether the burger itself was switched off, and not merely hidden along with
  // its parent.
  const auto isEaten = [&] {
    if (!IsInPicture(burger->Position())) child.Complain("the burger is carried out of the picture");
    return !burger->ActiveSelf();
  };
  if (!child.WaitUntil(isEaten, kPatience)) child.Complain("the burger is never eaten");
  engine::vec3 lastSeen = guest->Root()->Position();
  const auto isGone = [&] {
    // Noted only while the guest runs, so that lastSeen stays at the place where it vanished.
    if (guest->IsRunning()) lastSeen = guest->Root()->Position();
    return !guest->IsRunning();
  };
  if (!child.WaitUntil(isGone, kPatience)) return child.Complain("the guest never leaves");
  // Ending 0.4 from OutPoint is fine, 0.7 is a complaint.
  if (glm::distance(lastSeen, Shown("OutPoint")->Position()) > 0.5f)
    child.Complain("the guest vanishes on the way out");
}

bool LeaveTheKitchen(Child& child) {
  return KeepTrying(
      child, [] { return !IsAt(App::LevelId::KitchenBurger); },
      [&] {
        // The same attempt serves both taps: "BackButton" first and, once a popup is expected,
        // "LeaveButton".
        if (TapButton(child, Shown(IsPopupExpected() ? "LeaveButton" : "BackButton"))) return;
        // While the confirmation is open the back key isn't pressed; the next attempt tries
        // "LeaveButton" again.
        if (GameService<UI::PopupManager>().LastPopupId() == UI::PopupId::ConfirmExit) return;
        if (child.onMove) child.onMove("(back key)", nullptr);
        PressBackKey();
      });
}

}  // namespace Rehearsal
