/*
 * Goes through the windows in list order: the end of each leads back to ShowNextWindow, which
 * searches from the front again until none is needed and OnEnd fires.
 */
#include "services/startup/logo_controller.h"

#include <algorithm>

#include "engine/data/codecs.h"

namespace Logo::DefaultScreens {

using engine::Action;
using engine::Ref;

REFLECT(LogoController, Component, _logoWindows)

void LogoController::ShowNextWindow() {
  const auto isNeeded = [](const Ref<AbstractLogoWindow>& window) {
    // WasShowed keeps out a skipped window, or one that is needed at every start, which would
    // otherwise come up forever.
    return window && window->NeedToShow() && !window->WasShowed();
  };
  const auto first = std::find_if(_logoWindows.begin(), _logoWindows.end(), isNeeded);
  if (first == _logoWindows.end()) {
    OnEnd();
    return;
  }
  // If only the second and third of three are needed, the second gets false and the third true.
  ShowWindow(first->Get(), std::none_of(first + 1, _logoWindows.end(), isNeeded));
}

void LogoController::ShowWindow(AbstractLogoWindow* window, bool isLast) {
  _currentWindow = window;
  // Subscribed before Show, because a window that fails there is skipped at once and its end must
  // already lead on.
  window->OnEnd += Action{this, &LogoController::CompleteWindow};
  // A broken one is asked again at the next start.
  if (!engine::Guarded([&] { window->Show(isLast); }, [&] { return window->DebugName(); })) window->Skip();
}

void LogoController::CompleteWindow() {
  if (_currentWindow) _currentWindow->OnEnd -= Action{this, &LogoController::CompleteWindow};
  ShowNextWindow();
}

}  // namespace Logo::DefaultScreens
