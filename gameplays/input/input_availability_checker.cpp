/*
 * Decides whether touches may act on the scene; a single objection from the four checks closes the
 * gate.
 */
#include "gameplays/input/input_availability_checker.h"

#include "engine/data/codecs.h"
#include "engine/toolkit2d/ui_touches.h"
#include "gameplays/input/ui_press_tracker.h"
#include "ui/popups/popup_manager.h"
#include "ui/touch/input_block_manager.h"

namespace InputManager {

REFLECT(InputAvailabilityChecker, Service, _popupManager, _uiPressTracker)

bool InputAvailabilityChecker::IsInputAvailable() const {
  // The toolkit may already have let go of a finger that the tracker still counts as holding a
  // button.
  return UI::InputBlockManager::IsInputEnabled() && !_popupManager->IsAnyPopupsOpened() &&
         !engine::UiTouches::Current().PressedItem() && !_uiPressTracker->IsAnyItemPressed();
}

void BindInputGate(engine::Container& container) {
  container.Bind<InputAvailabilityChecker>();
  container.Bind<UiPressTracker>().FromNewObject("UiPressTracker");
}

}  // namespace InputManager
