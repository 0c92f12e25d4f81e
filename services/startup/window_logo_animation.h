#pragma once

#include "engine/animation/animator.h"
#include "engine/routine/routine.h"
#include "services/startup/abstract_logo_window.h"

namespace Logo::DefaultScreens {

/// Plays the studio's logo, at every start of the game.
class WindowLogoAnimation : public AbstractLogoWindow {
  REFLECTED(WindowLogoAnimation)
 public:
  bool NeedToShow() const override { return true; }
  void Show(bool isLast) override;

 private:
  engine::Routine Play();

  engine::Ref<engine::Animator> _mainAnimation;  // starts with its trigger "showLogo"
  float _logoDelay = 5.5f;                       // seconds from there to the end of the window
};

}  // namespace Logo::DefaultScreens
