/*
 * Raises OnApplicationPauseEvent when the game goes to the background with no system dialog
 * showing. The dialog service's show and hide events keep that flag, and they are heard only while
 * the component is enabled.
 */
#include "services/analytics/common_pause_tracker.h"

#include "engine/data/codecs.h"
#include "ui/dialogs/system_dialog_service.h"

namespace Services {

using engine::Action;

REFLECT(CommonPauseTracker, Component, _systemDialogService)

void CommonPauseTracker::OnEnable() {
  _systemDialogService->OnShowSystemDialog += Action{this, &CommonPauseTracker::ShowDialogHandler};
  _systemDialogService->OnHideSystemDialog += Action{this, &CommonPauseTracker::HideDialogHandler};
}

void CommonPauseTracker::OnDisable() {
  _systemDialogService->OnShowSystemDialog -= Action{this, &CommonPauseTracker::ShowDialogHandler};
  _systemDialogService->OnHideSystemDialog -= Action{this, &CommonPauseTracker::HideDialogHandler};
}

void CommonPauseTracker::OnPause(bool paused) {
  // Coming back, with paused false, raises nothing.
  if (paused && !_systemDialogShowed) OnApplicationPauseEvent();
}

}  // namespace Services
