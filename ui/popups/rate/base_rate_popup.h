#pragma once

#include <string>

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

 private:
  void RateResultHandler(bool good);
  void FeedbackSendHandler(const std::string& text);
  engine::Routine GoToFeedbackPage();
  /// The grown-up has passed the gate: nobody needs to be asked again.
  void Complete(bool& clicked);

  Services::RateController* _rateController = nullptr;
  Services::FeedbackController* _feedbackController = nullptr;
  Localization::ILocalizationController* _localizationController = nullptr;
  UI::ISystemDialogService* _systemDialogService = nullptr;
  Services::IInternetConnection* _internetConnection = nullptr;
  App::IMarluneTeamHolder* _marluneTeamHolder = nullptr;
  engine::Ref<RatePage> _ratePage;
  engine::Ref<FeedbackPage> _feedbackPage;

  bool _rateCompleted = false;
  bool _rateClicked = false;
  bool _sendClicked = false;
};

}  // namespace Common::Ui::Popup::Rate
