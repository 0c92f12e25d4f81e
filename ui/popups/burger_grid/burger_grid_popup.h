#pragma once

#include "engine/container/services.h"
#include "ui/popups/burger_grid/burger_grid_page.h"
#include "ui/popups/popup_screen_fullscreen.h"

namespace App {
class BurgerTable;
class GallivoModule;
class ProjectBackButtonController;
}  // namespace App

namespace UI {

class AnimationElement;

/// All burgers, one on each page, to choose from. A tap on one makes the villager's order and leads to the kitchen.
///
///     _popupManager->ShowPopup(PopupId::BurgerGrid, {}, engine::Arguments(orderer.Type, orderer.Variant, burger));
class BurgerGridPopup : public PopupScreenFullscreen {
  REFLECTED(BurgerGridPopup)
 public:
  void CloseButtonPressed();
  /// The pages begin to move: what is in the burgers is seen again when one rests in the middle.
  void OnDragStarted();

 protected:
  void OnCreate() override;
  void OnShow(engine::Action<> callback) override;
  void OnHide(engine::Action<> callback) override;

 private:
  // Taps and scrolling count only while the pages are all there.
  void PartialSubscribe();
  void PartialUnsubscribe();

  ContentMonetizationType ContentOf(App::BurgerId burger) const;
  BurgerGridPage* PageOf(App::BurgerId burger) const;
  void RefreshVisuals();
  void SwapToBurgerImmediately(App::BurgerId burger);
  void ShowCurrentBurgerInsides();
  void UnlockInput();

  void SelectBurger(App::BurgerId burger);
  void SelectFree();
  void SelectComingSoon();
  void OnScrollElementCentered(Common::Ui::Scroll::Pages::PagesScrollElement* element);

  engine::Injected<App::GallivoModule> _gallivoModule;
  engine::Injected<App::ProjectBackButtonController> _controller;
  engine::Injected<App::BurgerTable> _burgers;
  engine::Ref<Common::Ui::Scroll::Pages::PagesScroll> _pagesScroll;
  engine::Ref<AnimationElement> _lockerAnimationElement;  // keeps fingers off while it is shown

  // Who ordered, and the burger to begin with.
  engine::Argument<App::CharacterTypeId> _typeId;
  engine::Argument<App::CharacterTypeVariantId> _variantId;
  engine::Argument<App::BurgerId> _selectedBurgerId{App::BurgerId::Hamburger};

  std::vector<BurgerGridPage*> _pages;  // parts of this popup, as long as it lives
  engine::Tween _showing;
};

}  // namespace UI
