#pragma once

#include "services/network/internet_connection.h"
#include "ui/popups/popup_id.h"
#include "ui/touch/abstract_button.h"

namespace App {
class IMarluneTeamHolder;
}
namespace UI {
class PopupManager;
}

namespace Services {

class FeedbackController;

/// Opens a mail to the studio: the internet is checked first, then the gate asks.
class BaseFeedbackButton : public UI::AbstractButton {
  REFLECTED(BaseFeedbackButton)
 protected:
  void ButtonAction() override { CheckInternet(); }
  virtual void CheckInternet();
  void Transition();

  engine::Injected<IInternetConnection> _internetConnection;

 private:
  engine::Optional<FeedbackController> _feedbackController;
  engine::Injected<App::IMarluneTeamHolder> _marluneTeamHolder;
};

/// A feedback button that tells of missing internet by a popup of the game in place of the alert.
class CustomPopupFeedbackButton : public BaseFeedbackButton {
  REFLECTED(CustomPopupFeedbackButton)
 protected:
  void CheckInternet() override;

 private:
  engine::Injected<UI::PopupManager> _popupManager;
  UI::PopupId _customLostInternetPopupId = UI::PopupId::None;
};

}  // namespace Services
