#include "tests/rehearsal/run/menus.h"

#include "app/loading/level_changer.h"
#include "engine/drawing/camera.h"
#include "engine/platform/alert.h"
#include "engine/platform/input.h"
#include "engine/platform/screen.h"
#include "engine/toolkit2d/ui_camera.h"
#include "engine/toolkit2d/ui_item.h"
#include "engine/toolkit2d/ui_touches.h"
#include "tests/rehearsal/child/child.h"
#include "ui/popups/burger_grid/burger_grid_page.h"
#include "ui/popups/popup_manager.h"

namespace Rehearsal {
namespace {

constexpr float kPatience = 60;  // seconds, for anything outside the kitchen

engine::SceneObject* Shown(std::string_view name) {
  return engine::World::Current().FindObject(name);
}

/// Gives whether there was such a button.
bool TapButton(Child& child, const engine::SceneObject* object) {
  const std::optional<engine::vec2> place = PlaceOfButton(object);
  if (place) child.Tap(*place);
  return place.has_value();
}

/// Tries again and again, until it is so.
bool KeepTrying(Child& child, const std::function<bool()>& condition, const std::function<void()>& attempt) {
  constexpr float kPause = 0.5f;
  for (float waited = 0; waited < kPatience; waited += kPause) {
    if (child.WaitUntil(condition, kPause)) return true;
    attempt();
  }
  return false;
}

void PickInChooser(Child& child, App::BurgerId burger) {
  const engine::vec2 screen(engine::Screen::Size());
  for (const auto* page : engine::World::Current().FindAll<UI::BurgerGridPage>()) {
    const std::optional<engine::vec2> place = page->Id() == burger ? PlaceOfButton(page->Owner()) : std::nullopt;
    if (place) return child.Tap(*place);
  }
  child.Stroke(screen * engine::vec2(0.7f, 0.5f), screen * engine::vec2(0.35f, 0.5f));
  child.Wait(1);
}

}  // namespace

std::optional<engine::vec2> PlaceOfButton(const engine::SceneObject* object) {
  const engine::UiTouches& touches = engine::UiTouches::Current();
  const engine::UiItem* item = object ? object->GetInChildren<engine::UiItem>() : nullptr;
  const engine::UiCamera* camera = item ? touches.CameraOf(*item->Owner()) : nullptr;
  if (!camera || !item->GetCollider() || !touches.CanTouch(*item)) return std::nullopt;
  const engine::vec2 place(camera->GetCamera()->WorldToScreen(item->GetCollider()->GetBounds().Center()));
  return IsOnScreen(place) && touches.ItemAt(place) == item ? std::optional(place) : std::nullopt;
}

bool IsAt(App::LevelId level) {
  const App::LevelChanger& changer = GameService<App::LevelChanger>();
  return changer.CurrentLevel() == level && !changer.IsLoadScreenShowed();
}

bool ArrivesAt(Child& child, App::LevelId level) {
  return KeepTrying(
      child, [&] { return IsAt(level); },
      [&] {
        if (IsPopupExpected() && !GameService<App::LevelChanger>().IsLoadScreenShowed()) DismissPopup(child);
      });
}

bool IsPopupExpected() {
  return GameService<UI::PopupManager>().IsAnyPopupExpected();
}

void DismissPopup(Child& child) {
  child.Wait(0.8f);
  const UI::PopupId popup = GameService<UI::PopupManager>().LastPopupId();
  if (engine::Alert::IsShown()) {  // the rating asks whether it should really close: yes is its second button
    const engine::Rect yes = engine::Alert::ButtonArea(1);
    child.Tap({yes.x + yes.width / 2, yes.y + yes.height / 2});
  } else if (popup == UI::PopupId::ConfirmExit) {
    TapButton(child, Shown("StayButton"));
  } else if (popup != UI::PopupId::None) {
    engine::Input::PressKey(engine::Key::Escape);
    engine::Input::ReleaseKey(engine::Key::Escape);
  }
  child.WaitUntil([] { return !IsPopupExpected(); }, 1.5f);
}

bool PassFirstStart(Child& child) {
  return KeepTrying(
      child, [] { return IsAt(App::LevelId::Village); },
      [&] {
        if (!TapButton(child, Shown("AcceptButton"))) TapButton(child, Shown("FourFive"));
      });
}

bool WaitForNextOrder(Child& child) {
  return child.WaitUntil([] { return PlaceOfButton(Shown("Order")).has_value(); }, kPatience);
}

void OrderInVillage(Child& child, App::BurgerId burger) {
  KeepTrying(
      child, [] { return !IsAt(App::LevelId::Village); },
      [&] {
        if (GameService<UI::PopupManager>().LastPopupId() == UI::PopupId::BurgerGrid)
          return PickInChooser(child, burger);
        if (TapButton(child, Shown("Order"))) child.Wait(1.5f);
      });
}

}  // namespace Rehearsal
