/*
 * Leads from the first answer to the shop or to a mail, and decides when the popup may close. The
 * pages report through events that are listened to while the popup is enabled. A good answer goes
 * through the connection check and the rate controller; a bad one swaps the pages and waits for
 * the text. Both ways end in Complete, after which TryToClose no longer asks, and in Leave, which
 * closes the popup at once or at its next show.
 */
#include "ui/popups/rate/base_rate_popup.h"

#include "app/profile/marlune_team_holder.h"
#include "engine/data/codecs.h"
#include "localization/i_localization_controller.h"
#include "services/feedback/feedback_controller.h"
#include "services/network/internet_connection.h"
#include "services/rate/rate_controller.h"
#include "ui/dialogs/system_dialog_service.h"
#include "ui/popups/popup_manager.h"

namespace Common::Ui::Popup::Rate {

using engine::Action;
using UI::PopupScreenWindow;

REFLECT(BaseRatePopup, PopupScreenWindow, _rateController, _feedbackController, _localizationController,
        _systemDialogService, _internetConnection, _marluneTeamHolder, _ratePage, _feedbackPage)

void BaseRatePopup::OnEnable() {
  _ratePage->OnRateResult += Action{this, &BaseRatePopup::RateResultHandler};
  _feedbackPage->OnFeedbackSend += Action{this, &BaseRatePopup::FeedbackSendHandler};
}

void BaseRatePopup::OnDisable() {
  _ratePage->OnRateResult -= Action{this, &BaseRatePopup::RateResultHandler};
  _feedbackPage->OnFeedbackSend -= Action{this, &BaseRatePopup::FeedbackSendHandler};
}

void BaseRatePopup::RateResultHandler(bool good) {
  // A bad answer sets this flag at once, as the pages begin to swap. A good one sets it only in
  // `leave`, so until RateNow has called back the faces can be pressed again.
  if (_rateClicked) return;
  if (!good) {
    _rateClicked = true;
    engine::Routines::Start(this, GoToFeedbackPage());
    return;
  }
  const auto leave = [this] {
    _rateClicked = true;
    Complete();
    Leave();
  };
  const auto rate = [this, leave] { _rateController->RateNow({this, leave}); };
  _internetConnection->CheckConnection({this, rate}, {}, Services::LostInternetMessage::transition);
}

engine::Routine BaseRatePopup::GoToFeedbackPage() {
  // The rate page has to be gone before the feedback page starts to come in.
  co_await _ratePage->Hide();
  co_await _feedbackPage->Show();
}

void BaseRatePopup::FeedbackSendHandler(const std::string& text) {
  if (_sendClicked) return;
  const auto leaveIfSent = [this](bool sent) {
    // An unsent mail leaves the flag false, so the send button works again, while Complete still
    // lets the popup close without a question.
    _sendClicked = sent;
    Complete();
    if (sent) Leave();  // else the text stays, to be sent again
  };
  _feedbackController->OpenMailTemplate(_marluneTeamHolder->GetSupportEmail(),
                                        _feedbackController->GetRateFeedbackSubject(),
                                        _feedbackController->GetFeedbackBody(text), {this, leaveIfSent});
}

void BaseRatePopup::Complete() {
  SetAvailableToClose(true);
  _rateCompleted = true;
  _feedbackController->SetFeedbackRequestSuccess(true);
}

void BaseRatePopup::Leave() {
  // Set before the close is asked for, because OnShow reads it when the popup is brought back from
  // under another one.
  _isLeaving = true;
  if (IsShown()) _popupManager->ClosePopup();  // else the gate lies over it, and it goes when that has closed
}

void BaseRatePopup::OnShow(Action<> callback) {
  if (!_isLeaving) return PopupScreenWindow::OnShow(std::move(callback));
  // The show is reported as done without sliding the window in, and then the popup closes by the
  // overload that skips TryToClose.
  callback();
  engine::Tween::Call(0, {this, [this] { _popupManager->ClosePopup(this, {}); }});
}

void BaseRatePopup::TryToClose(Action<> callback) {
  // A refusal drops the callback, so whoever asked hears nothing.
  if (!IsAvailableToClose()) return;
  if (_rateCompleted) return callback();
  const auto text = [this](const char* key) { return _localizationController->GetText(key, true); };
  // The handler listens only during the call to Show. If the event comes in that time, the
  // dialog's buttons decide: yes runs `callback`, no has an empty action and the popup stays.
  // Otherwise the popup closes without the question.
  _isAsked = false;
  const Action<> shown{this, &BaseRatePopup::DialogShownHandler};
  _systemDialogService->OnShowSystemDialog += shown;
  _systemDialogService->Show(
      {text("Common.Allert.Attention"),
       text("Popup.Rate.CloseWarning"),
       {{text("Popup.Rate.CloseWarning.NoButton"), {}}, {text("Popup.Rate.CloseWarning.YesButton"), callback}},
       {}});
  _systemDialogService->OnShowSystemDialog -= shown;
  if (!_isAsked) callback();  // a child must get out all the same
}

}  // namespace Common::Ui::Popup::Rate
