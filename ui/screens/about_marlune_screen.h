#pragma once

#include "engine/text/text.h"
#include "ui/screens/marlune_screens.h"

namespace App {
class IMarluneTeamHolder;
}
namespace Services {
class FeedbackController;
class IInternetConnection;
}  // namespace Services

namespace UI {

/// Who made the game, and a way to write to them.
class AboutMarluneScreen : public AbstractMarluneScreen<AlphaShowBehavior, AlphaHideBehavior> {
  REFLECTED(AboutMarluneScreen)
 public:
  /// Prepares a mail, once a grown-up has passed the gate.
  void SendFeedbackButtonClick();

 protected:
  void OnShow() override;

 private:
  void FeedbackTransition();

  Services::IInternetConnection* _internetConnection = nullptr;
  Services::FeedbackController* _feedbackController = nullptr;
  App::IMarluneTeamHolder* _marluneTeamHolder = nullptr;
  engine::Ref<engine::Text> _emailLabel;
};

}  // namespace UI
