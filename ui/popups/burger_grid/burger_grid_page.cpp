/*
 * Drives the parts of one burger's page in two groups, the main ones and the insides, by handing
 * each show or hide on to the page switchers of every part in a group. Refreshing works beside
 * that: it turns whole parts on or off by the burger's type. A click passes through the scroll
 * element's own handling and then leaves as an event with the page's id.
 */
#include "ui/popups/burger_grid/burger_grid_page.h"

#include <algorithm>

#include "engine/data/codecs.h"
#include "engine/text/text.h"
#include "engine/toolkit2d/ui_camera.h"
#include "engine/toolkit2d/ui_touches.h"
#include "ui/widgets/pulse_object.h"

namespace UI {

using Common::Ui::Scroll::Pages::PagesScrollElement;

REFLECT(ContentTypePageElement, Component, _willAppearOnMonetizationTypes, _pageSwitchers)
REFLECT(BurgerNameTag, Component)
REFLECT(BurgerGridPage, PagesScrollElement, _id, _mainElements, _contentPageElements, _bubblePulseObject)

void ContentTypePageElement::Refresh(ContentMonetizationType type) {
  // A part with an empty list matches no type, so a refresh turns it off for every burger.
  Owner()->SetActive(std::count(_willAppearOnMonetizationTypes.begin(), _willAppearOnMonetizationTypes.end(), type) >
                     0);
}

void ContentTypePageElement::Switch(void (IPageSwitcher::*how)(bool, engine::Action<>), bool state) {
  for (const auto& switcher : _pageSwitchers) (switcher.get()->*how)(state, {});
}

void BurgerNameTag::OnLateUpdate() {
  const engine::UiCamera* camera = engine::UiTouches::Current().CameraOf(*Owner());
  if (!camera) return;
  constexpr float kFade = 0.1f;  // over so much room beside it
  auto& name = *Get<engine::Text>();
  // The room is what is left between the name's outer end and the screen's edge. With a screen 4
  // wide, the middle at 1.5 and a name 0.9 wide, it is 2 - 1.5 - 0.45 = 0.05, so alpha becomes
  // 0.5.
  const float middle = camera->Owner()->ToLocal(Owner()->Position()).x;
  const float room =
      camera->ScreenExtents().width / 2 - std::abs(middle) - name.Rendered().x / 2 * Owner()->WorldScale().x;
  engine::Color color = name.GetColor();
  color.a = std::clamp(room / kFade, 0.0f, 1.0f);
  name.SetColor(color);
}

void BurgerGridPage::RefreshVisual(ContentMonetizationType type) {
  for (const auto& element : _mainElements) element->Refresh(type);
  for (const auto& element : _contentPageElements) element->Refresh(type);
}

void BurgerGridPage::ShowContent() {
  for (const auto& element : _mainElements) element->Show();
}
void BurgerGridPage::HideContent() {
  for (const auto& element : _mainElements) element->Hide();
}
void BurgerGridPage::HideContentImmediate() {
  for (const auto& element : _mainElements) element->HideImmediate();
}
void BurgerGridPage::ShowInsides() {
  for (const auto& element : _contentPageElements) element->Show();
}
void BurgerGridPage::ShowInsidesImmediate() {
  for (const auto& element : _contentPageElements) element->ShowImmediate();
}
void BurgerGridPage::HideInsides() {
  for (const auto& element : _contentPageElements) element->Hide();
}
void BurgerGridPage::HideInsidesImmediate() {
  for (const auto& element : _contentPageElements) element->HideImmediate();
}

void BurgerGridPage::PulseBubble() {
  // A pulse that still runs is left to finish, so quick taps don't start it over.
  if (_bubblePulseObject && !_bubblePulseObject->IsTweening()) _bubblePulseObject->PulseStart();
}

void BurgerGridPage::Click() {
  PagesScrollElement::Click();
  OnClick(_id);
}

}  // namespace UI
