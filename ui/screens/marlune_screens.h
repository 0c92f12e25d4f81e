#pragma once

#include <vector>

#include "engine/container/container.h"
#include "engine/data/enumeration.h"
#include "ui/screens/abstract_screen_panel.h"
#include "ui/touch/abstract_button.h"

namespace Services {
class IParentalControl;
}

namespace UI {

ENUM(MarluneScreenId, DebugScreen = 0, AboutMarlune = 1)

/// One of the screens that tell grown-ups about the studio.
class IMarluneScreen {
 public:
  virtual ~IMarluneScreen() = default;
  virtual UI::MarluneScreenId MarluneScreenId() const = 0;
  virtual engine::Tween Show() = 0;
  virtual void ShowInstant() = 0;
  virtual engine::Tween Hide() = 0;
  virtual void HideInstant() = 0;
};

template <class ShowBehavior, class HideBehavior>
class AbstractMarluneScreen : public AbstractScreenPanel<ShowBehavior, HideBehavior>, public IMarluneScreen {
  REFLECTED(AbstractMarluneScreen)
  using Panel = AbstractScreenPanel<ShowBehavior, HideBehavior>;

 public:
  UI::MarluneScreenId MarluneScreenId() const override { return _marluneScreenId; }
  engine::Tween Show() override { return Panel::Show(); }
  void ShowInstant() override { Panel::ShowInstant(); }
  engine::Tween Hide() override { return Panel::Hide(); }
  void HideInstant() override { Panel::HideInstant(); }

 private:
  UI::MarluneScreenId _marluneScreenId = UI::MarluneScreenId::DebugScreen;
};

REFLECT_TEMPLATE((template <class ShowBehavior, class HideBehavior>),
                 (AbstractMarluneScreen<ShowBehavior, HideBehavior>), (AbstractScreenPanel<ShowBehavior, HideBehavior>),
                 _marluneScreenId)

/// The panel with the studio's screens, above the game and its popups. It lives as long as the game; while it is open
/// the game's buttons feel no finger. Its own camera must be one that can always be touched.
class MarluneScreens : public AbstractScreenPanel<AlphaShowBehavior, AlphaHideBehavior>, public engine::IInitializable {
  REFLECTED(MarluneScreens)
 public:
  using Interfaces = engine::Contracts<engine::IInitializable>;

  void Initialize() override;

  /// Opens a screen over the one that is open. Throws when there is none of that name.
  void ShowScreen(MarluneScreenId id);
  /// Goes back to the one below, or closes the panel.
  void CloseLastScreen();
  bool IsAnyScreenOpened() const { return !_openedScreens.empty(); }
  /// Open, and not out of the way for the parental gate.
  bool IsAnyScreenInSight() const { return IsAnyScreenOpened() && Owner()->ActiveSelf(); }

 protected:
  void OnCreate() override;

 private:
  /// The gate asks in a popup, which the panel would cover.
  void MakeRoomForGate(bool asked);

  engine::Optional<Services::IParentalControl> _parentalControl;

  std::vector<IMarluneScreen*> _screens;        // all of its own objects, which go with it
  std::vector<IMarluneScreen*> _openedScreens;  // the visible one last
};

class OpenMarluneScreenButton : public AbstractButton {
  REFLECTED(OpenMarluneScreenButton)
 protected:
  void ButtonAction() override { _marluneScreens->ShowScreen(_screenId); }

 private:
  engine::Injected<MarluneScreens> _marluneScreens;
  MarluneScreenId _screenId = MarluneScreenId::DebugScreen;
};

}  // namespace UI
