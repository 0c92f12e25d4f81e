#pragma once

#include "engine/container/container.h"

namespace UI {
class PopupManager;
}

namespace InputManager {

class UiPressTracker;

/// The gate that every reader of touches in the scene asks each frame.
class InputAvailabilityChecker : public engine::Service {
  REFLECTED(InputAvailabilityChecker)
 public:
  /// False while input is locked, a popup is open or a finger holds a button.
  bool IsInputAvailable() const;

 private:
  engine::Injected<UI::PopupManager> _popupManager;
  engine::Injected<UiPressTracker> _uiPressTracker;
};

/// For a scene's installer: the checker and its press tracker.
void BindInputGate(engine::Container& container);

}  // namespace InputManager
