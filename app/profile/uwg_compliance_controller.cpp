#include "app/profile/uwg_compliance_controller.h"

#include "engine/data/codecs.h"

namespace App {

REFLECT(UwgComplianceController, Service)

void UwgComplianceController::SetValue(bool value, const std::string& reason) {
  _isActive = value;
  engine::LogInfo("Set value: ", value ? "True" : "False", "\nReason: ", reason);
  OnUwgComplianceStateChange(_isActive);
}

}  // namespace App
