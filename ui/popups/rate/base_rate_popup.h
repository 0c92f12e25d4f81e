#pragma once

#include <string>

#include "engine/container/services.h"
#include "ui/popups/popup_screen_window.h"
#include "ui/popups/rate/rate_popup_pages.h"

namespace App {
class IMarluneTeamHolder;
}
namespace Localization {
class ILocalizationController;
}
namespace Services {
class FeedbackController;
class IInternetConnection;
class RateController;
}  // namespace Services
namespace UI {
class ISystemDialogService;
}

namespace Common::Ui::Popup::Rate {

/// Asks grown-ups how they like the game. Who likes it is led to the shop, past the parental gate; who doesn't may
/// write a mail. Closed without an answer, it asks once more whether that was meant.
class BaseRatePopup : public UI::PopupScreenWindow {
  REFLECTED(BaseRatePopup)
 public:
  void TryToClose(engine::Action<> callback) override;

 protected:
  void OnEnable() override;
  void OnDisable() override;
  void OnShow(engine::Action<> callback) override;

 private:
  void RateResultHandler(bool good);
  void FeedbackSendHandler(const std::string& text);
  void DialogShownHandler() { _isAsked = true; }
  engine::Routine GoToFeedbackPage();
  /// The grown-up has passed the gate: nobody needs to be asked again, even if no program took the answer.
  void Complete();
  void Leave();

  engine::Injected<Services::RateController> _rateController;
  engine::Injected<Services::FeedbackController> _feedbackController;
  engine::Injected<Localization::ILocalizationController> _localizationController;
  engine::Injected<UI::ISystemDialogService> _systemDialogService;
  engine::Injected<Services::IInternetConnection> _internetConnection;
  engine::Injected<App::IMarluneTeamHolder> _marluneTeamHolder;
  engine::Ref<RatePage> _ratePage;
  engine::Ref<FeedbackPage> _feedbackPage;

  bool _rateCompleted = false;
  bool _isLeaving = false;
  bool _rateClicked = false;
  bool _sendClicked = false;
  bool _isAsked = false;  // whether the dialog about closing could be shown
};

}  // namespace Common::Ui::Popup::Rate
