#pragma once

#include "app/scenes/scene_buttons.h"

namespace UI {
class PopupManager;
}

namespace Kitchen::Overlay {

/// Leaves the kitchen, after asking whether the child really wants to.
class BackButton : public App::LevelChangerButton {
  REFLECTED(BackButton)
 protected:
  void ButtonAction() override;

 private:
  UI::PopupManager* _popupManager = nullptr;
};

}  // namespace Kitchen::Overlay
