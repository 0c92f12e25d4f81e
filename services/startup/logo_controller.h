#pragma once

#include <vector>

#include "services/startup/abstract_logo_window.h"

namespace Logo::DefaultScreens {

/// Shows the start-up windows that are needed, one after another.
class LogoController : public engine::Component {
  REFLECTED(LogoController)
 public:
  engine::Event<> OnEnd;  // no window is left

  void StartLogoCycle() { ShowNextWindow(); }
  /// What an earlier window has stored may decide whether a later one is needed.
  void ShowNextWindow();
  /// Leaves out the rest.
  void CompleteLogo() { OnEnd(); }

 private:
  void ShowWindow(AbstractLogoWindow* window, bool isLast);
  void CompleteWindow();

  std::vector<engine::Ref<AbstractLogoWindow>> _logoWindows;  // in the order of showing
  engine::Ref<AbstractLogoWindow> _currentWindow;
};

}  // namespace Logo::DefaultScreens
