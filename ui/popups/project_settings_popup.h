#pragma once

#include "engine/container/services.h"
#include "ui/animations/animation_element.h"
#include "ui/popups/popup_screen_fullscreen.h"

namespace App {
class ProjectBackButtonController;
}

namespace UI {

/// Sounds and whatever else grown-ups set, on one page, and the languages on another. Back leads from the languages to
/// the settings, and from there to the game; the device's back key does the same.
class ProjectSettingsPopup : public PopupScreenFullscreen {
  REFLECTED(ProjectSettingsPopup)
 public:
  void LanguagesOpenButtonPressed();
  void BackButtonPressed();

 protected:
  void OnShow(engine::Action<> callback) override;
  void OnHide(engine::Action<> callback) override;

 private:
  void ChangePage(AnimationElement& from, AnimationElement& to);

  engine::Injected<App::ProjectBackButtonController> _backButtonController;
  engine::Ref<AnimationElement> _bgAnimationElement;
  engine::Ref<AnimationElement> _backButtonAnimationElement;
  engine::Ref<AnimationElement> _settingsAnimationElement;
  engine::Ref<AnimationElement> _languagesAnimationElement;
};

}  // namespace UI
