/*
 * Holds the stricter mode's state, logs each setting with its reason and tells listeners.
 */
#include "app/profile/uwg_compliance_controller.h"

#include "app/logging/debug_service.h"
#include "engine/data/codecs.h"
#include "localization/i_localization_controller.h"

namespace App {

REFLECT(UwgComplianceController, Service, _debugService, _localizationController)

void UwgComplianceController::Initialize() {
  // Without localization there is no language change to follow.
  if (!_localizationController) return;
  _localizationController->OnLocalizationChange += {this, [this](const std::string&) { Refresh(); }};
}

void UwgComplianceController::SetValue(bool value, const std::string& reason) {
  // Set before the event, so listeners asking IsActive() get the new value.
  _isActive = value;
  _debugService->Log("UWG_COMPLIANCE", engine::Concat("Set value: ", value ? "True" : "False", "\nReason: ", reason));
  OnUwgComplianceStateChange(_isActive);
}

}  // namespace App
