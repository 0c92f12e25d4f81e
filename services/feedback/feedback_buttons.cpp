/*
 * Leads a press to a mail draft: CheckInternet asks for a connection, and Transition, run when
 * there is one, gives the support address and the texts to the feedback controller. The second
 * button changes only what happens offline.
 */
#include "services/feedback/feedback_buttons.h"

#include "app/profile/marlune_team_holder.h"
#include "engine/data/codecs.h"
#include "services/feedback/feedback_controller.h"
#include "ui/popups/popup_manager.h"

namespace Services {

REFLECT(BaseFeedbackButton, UI::AbstractButton, _internetConnection, _feedbackController, _marluneTeamHolder)
REFLECT(CustomPopupFeedbackButton, BaseFeedbackButton, _popupManager, _customLostInternetPopupId)

void BaseFeedbackButton::CheckInternet() {
  _internetConnection->CheckConnection({this, &BaseFeedbackButton::Transition}, {}, LostInternetMessage::transition);
}

void BaseFeedbackButton::Transition() {
  // The controller is optional; without one the press ends here and no mail opens.
  if (!_feedbackController) return;
  _feedbackController->OpenMailTemplate(_marluneTeamHolder->GetSupportEmail(),
                                        _feedbackController->GetFeedbackSubject(),
                                        _feedbackController->GetFeedbackBody(""));
}

void CustomPopupFeedbackButton::CheckInternet() {
  // The second callback shows the popup when the internet is missing, so the connection's own
  // message is turned off with none.
  _internetConnection->CheckConnection({this, [this] { Transition(); }},
                                       {this, [this] { _popupManager->ShowPopup(_customLostInternetPopupId); }},
                                       LostInternetMessage::none);
}

}  // namespace Services
