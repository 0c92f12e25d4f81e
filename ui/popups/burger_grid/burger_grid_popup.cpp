/*
 * Shows the burger pages in a scroll, starts at the burger it was opened with and turns a tap into
 * an order or a pulse. Showing first hides all pages and jumps to the selected one; a delayed call
 * then lets them appear and begins to listen to taps and scrolling. Hiding undoes this in reverse
 * before the base class hides the popup. The selected burger is shared by all these steps, and
 * each tap overwrites it.
 */
#include "ui/popups/burger_grid/burger_grid_popup.h"

#include "app/flow/flow_modules.h"
#include "app/orders/burger_table.h"
#include "app/scenes/back_button_controller.h"
#include "engine/data/codecs.h"
#include "ui/animations/animation_element.h"
#include "ui/popups/popup_manager.h"

namespace UI {

using App::BurgerId;
using Common::Ui::Scroll::Pages::PagesScrollElement;
using engine::Action;
using engine::Tween;

REFLECT(BurgerGridPopup, PopupScreenFullscreen, _gallivoModule, _controller, _burgers, _pagesScroll,
        _lockerAnimationElement, _typeId, _variantId, _selectedBurgerId, CloseButtonPressed, OnDragStarted)

void BurgerGridPopup::OnCreate() {
  PopupScreenFullscreen::OnCreate();
  _pages = _pagesScroll->GetElements<BurgerGridPage>();
  _controller->OnBackButtonPressedWithPopupOpened += Action{this, &BurgerGridPopup::CloseButtonPressed};
}

void BurgerGridPopup::OnShow(Action<> callback) {
  // The base gets the callback, so its call doesn't wait for the pages, which come by their own
  // timer below.
  PopupScreenFullscreen::OnShow(std::move(callback));
  RefreshVisuals();
  for (BurgerGridPage* page : _pages) {
    page->HideInsidesImmediate();
    page->HideContentImmediate();
  }
  SwapToBurgerImmediately(*_selectedBurgerId);
  UnlockInput();
  // Taps and scrolling are heard only after this delay. The tween is kept so that a hide can stop
  // it.
  _showing = Tween::Call(showTime, {this, [this] {
                                      for (BurgerGridPage* page : _pages) page->ShowContent();
                                      ShowCurrentBurgerInsides();
                                      PartialSubscribe();
                                    }});
}

void BurgerGridPopup::OnHide(Action<> callback) {
  static constexpr float kPagesTime = 0.4f;
  // Were the call left to run, it would show the pages and subscribe again after the hide had
  // unsubscribed.
  _showing.Kill();  // another popup may come before this one was all there
  PartialUnsubscribe();
  for (BurgerGridPage* page : _pages) {
    page->HideInsides();
    page->HideContent();
  }
  // The base starts to hide only after the pages have had their 0.4 seconds, and the callback
  // travels with it.
  Tween::Call(kPagesTime, {this, [this, callback] { PopupScreenFullscreen::OnHide(callback); }});
}

void BurgerGridPopup::CloseButtonPressed() {
  _popupManager->ClosePopup();
}

void BurgerGridPopup::PartialSubscribe() {
  // A popup hidden for another one is shown again later and subscribes anew. Each line here
  // therefore needs its match in PartialUnsubscribe, or one tap would be handled twice.
  for (BurgerGridPage* page : _pages) page->OnClick += Action{this, &BurgerGridPopup::SelectBurger};
  _pagesScroll->OnFadeScroll += Action{this, &BurgerGridPopup::OnScrollElementCentered};
  _pagesScroll->OnStartScrollToElement += Action{this, &BurgerGridPopup::OnDragStarted};
  _pagesScroll->OnStartScrollMoving += Action{this, &BurgerGridPopup::OnDragStarted};
}

void BurgerGridPopup::PartialUnsubscribe() {
  for (BurgerGridPage* page : _pages) page->OnClick -= Action{this, &BurgerGridPopup::SelectBurger};
  _pagesScroll->OnFadeScroll -= Action{this, &BurgerGridPopup::OnScrollElementCentered};
  _pagesScroll->OnStartScrollToElement -= Action{this, &BurgerGridPopup::OnDragStarted};
  _pagesScroll->OnStartScrollMoving -= Action{this, &BurgerGridPopup::OnDragStarted};
}

ContentMonetizationType BurgerGridPopup::ContentOf(BurgerId burger) const {
  // None is answered without asking the table, and SelectBurger does nothing more for NotSet.
  if (burger == BurgerId::None) return ContentMonetizationType::NotSet;
  return _burgers->IsComingSoon(burger) ? ContentMonetizationType::ComingSoon : ContentMonetizationType::Free;
}

BurgerGridPage* BurgerGridPopup::PageOf(BurgerId burger) const {
  return _pagesScroll->GetElement<BurgerGridPage>([burger](const BurgerGridPage& page) { return page.Id() == burger; });
}

void BurgerGridPopup::RefreshVisuals() {
  for (BurgerGridPage* page : _pages) page->RefreshVisual(ContentOf(page->Id()));
}

void BurgerGridPopup::SwapToBurgerImmediately(BurgerId burger) {
  const auto fits = [burger](const BurgerGridPage& page) { return page.Id() == burger; };
  engine::Routines::Start(_pagesScroll.Get(), _pagesScroll->ScrollToElement<BurgerGridPage>(fits, 0, true));
}

void BurgerGridPopup::ShowCurrentBurgerInsides() {
  if (BurgerGridPage* page = PageOf(*_selectedBurgerId)) page->ShowInsides();
}

void BurgerGridPopup::UnlockInput() {
  _lockerAnimationElement->HideImmediate();
}

void BurgerGridPopup::SelectBurger(BurgerId burger) {
  // This is set first because both branches read it. It also stays for the next show, which then
  // opens at the burger tapped last.
  _selectedBurgerId = burger;
  const ContentMonetizationType content = ContentOf(burger);
  if (content == ContentMonetizationType::Free) SelectFree();
  if (content == ContentMonetizationType::ComingSoon) SelectComingSoon();
}

void BurgerGridPopup::SelectFree() {
  // The locker goes away again in OnShow, through UnlockInput.
  _lockerAnimationElement->ShowImmediate();  // until the kitchen comes, a second tap must not order anew
  const App::OrdererInfo orderer{*_typeId, *_variantId};
  // The burger travels in the order as a plain number, and the order is made before the scene is
  // reported as completed.
  _gallivoModule->MakeOrder(
      std::make_shared<App::Order>(orderer, App::KitchenId::Burger, static_cast<int>(*_selectedBurgerId)));
  _gallivoModule->SceneCompleted();
}

void BurgerGridPopup::SelectComingSoon() {
  if (BurgerGridPage* page = PageOf(*_selectedBurgerId)) page->PulseBubble();
}

void BurgerGridPopup::OnScrollElementCentered(PagesScrollElement* element) {
  // Exactly the page that came to the middle opens its insides; the others close theirs, so it
  // doesn't matter which one was open before.
  for (BurgerGridPage* page : _pages) page == element ? page->ShowInsides() : page->HideInsides();
}

void BurgerGridPopup::OnDragStarted() {
  for (BurgerGridPage* page : _pages) page->HideInsides();
}

}  // namespace UI
