#pragma once

#include "engine/container/services.h"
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

  engine::Injected<Services::IInternetConnection> _internetConnection;
  engine::Injected<Services::FeedbackController> _feedbackController;
  engine::Injected<App::IMarluneTeamHolder> _marluneTeamHolder;
  engine::Ref<engine::Text> _emailLabel;
};

}  // namespace UI
