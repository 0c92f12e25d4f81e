#pragma once

#include <memory>
#include <vector>

#include "app/ids.h"
#include "ui/animations/page_switchers.h"
#include "ui/scrolls/pages_scroll.h"

namespace UI {

class PulseObject;

/// Whether a burger can be cooked, or only be looked forward to.
ENUM(ContentMonetizationType, NotSet = 0, Free = 10, ComingSoon = 100)

/// A part of a burger's page that is only there for some burgers: the sign "coming soon", for instance.
class ContentTypePageElement : public engine::Component {
  REFLECTED(ContentTypePageElement)
 public:
  void Refresh(ContentMonetizationType type);
  void Show() { Switch(&IPageSwitcher::Switch, true); }
  void Hide() { Switch(&IPageSwitcher::Switch, false); }
  void ShowImmediate() { Switch(&IPageSwitcher::SwitchImmediate, true); }
  void HideImmediate() { Switch(&IPageSwitcher::SwitchImmediate, false); }

 private:
  void Switch(void (IPageSwitcher::*how)(bool, engine::Action<>), bool state);

  std::vector<ContentMonetizationType> _willAppearOnMonetizationTypes;
  std::vector<std::unique_ptr<IPageSwitcher>> _pageSwitchers;
};

/// Hides a burger's name where the screen's edge would cut it.
class BurgerNameTag : public engine::Component {
  REFLECTED(BurgerNameTag)
 protected:
  void OnLateUpdate() override;
};

/// One burger of the chooser.
class BurgerGridPage : public Common::Ui::Scroll::Pages::PagesScrollElement {
  REFLECTED(BurgerGridPage)
 public:
  engine::Event<App::BurgerId> OnClick;
  App::BurgerId Id() const { return _id; }

  void RefreshVisual(ContentMonetizationType type);
  void ShowContent();
  void HideContent();
  void HideContentImmediate();
  void ShowInsides();
  void ShowInsidesImmediate();
  void HideInsides();
  void HideInsidesImmediate();
  /// For a burger that can't be cooked yet.
  void PulseBubble();

  void Click() override;

 private:
  using Elements = std::vector<engine::Ref<ContentTypePageElement>>;

  App::BurgerId _id = App::BurgerId::None;
  Elements _mainElements;         // the burger's picture and whatever belongs to it
  Elements _contentPageElements;  // what is in it, seen on the page in front
  engine::Ref<PulseObject> _bubblePulseObject;
};

}  // namespace UI
