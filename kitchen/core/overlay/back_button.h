#pragma once

#include "app/scenes/scene_buttons.h"
#include "engine/container/services.h"

namespace UI {
class PopupManager;
}

namespace Kitchen {
class IKitchenAnalyticsService;
}

namespace Kitchen::Overlay {

/// Leaves the kitchen, after asking whether the child really wants to.
class BackButton : public App::LevelChangerButton {
  REFLECTED(BackButton)
 public:
  void ConfirmExit();

 protected:
  void ButtonAction() override;

 private:
  engine::Injected<UI::PopupManager> _popupManager;
  engine::Optional<IKitchenAnalyticsService> _kitchenAnalyticsService;
};

}  // namespace Kitchen::Overlay
