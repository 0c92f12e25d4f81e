/*
 * Shows the support address and opens a mail to it once the connection check has passed.
 */
#include "ui/screens/about_marlune_screen.h"

#include "app/profile/marlune_team_holder.h"
#include "services/feedback/feedback_controller.h"
#include "services/network/internet_connection.h"

namespace UI {

using AlphaScreen = AbstractMarluneScreen<AlphaShowBehavior, AlphaHideBehavior>;
REFLECT(AboutMarluneScreen, AlphaScreen, _internetConnection, _feedbackController, _marluneTeamHolder, _emailLabel,
        SendFeedbackButtonClick)

void AboutMarluneScreen::OnShow() {
  // Fetched at each show, from the same holder that FeedbackTransition asks, so the label and the
  // mail name the same address.
  _emailLabel->SetText(_marluneTeamHolder->GetSupportEmail());
}

void AboutMarluneScreen::SendFeedbackButtonClick() {
  // The mail is opened from the check's callback, not directly by the click.
  _internetConnection->CheckConnection({this, &AboutMarluneScreen::FeedbackTransition}, {},
                                       Services::LostInternetMessage::transition);
}

void AboutMarluneScreen::FeedbackTransition() {
  _feedbackController->OpenMailTemplate(_marluneTeamHolder->GetSupportEmail(),
                                        _feedbackController->GetFeedbackSubject(),
                                        _feedbackController->GetFeedbackBody(""));
}

}  // namespace UI
