/*
 * Shows the window and leaves its end to a routine that goes by time alone, with no tap needed.
 */
#include "services/startup/window_logo_animation.h"

#include "engine/data/codecs.h"

namespace Logo::DefaultScreens {

using engine::Routine;
using engine::Wait;

REFLECT(WindowLogoAnimation, AbstractLogoWindow, _mainAnimation, _logoDelay)

void WindowLogoAnimation::Show(bool isLast) {
  AbstractLogoWindow::Show(isLast);
  engine::Routines::Start(this, Play());
}

Routine WindowLogoAnimation::Play() {
  static const engine::AnimatorParameter kShowLogo = "showLogo";
  co_await Wait::Seconds(0.1f);
  if (_mainAnimation) _mainAnimation->SetTrigger(kShowLogo);
  // Waited for even without an animator: with the default 5.5, the window ends about 5.6 seconds
  // after Show.
  co_await Wait::Seconds(_logoDelay);
  End();
}

}  // namespace Logo::DefaultScreens
