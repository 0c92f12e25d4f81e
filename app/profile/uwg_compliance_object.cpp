/*
 * Activates its owner when the mode equals _enabledOn: with false, the owner shows only while the
 * mode is off.
 */
#include "app/profile/uwg_compliance_object.h"

#include "app/saves/saves_service.h"
#include "engine/data/codecs.h"

namespace App {

REFLECT(UwgComplianceObject, Component, _enabledOn, _savesService)

void UwgComplianceObject::OnStart() {
  Owner()->SetActive(_savesService->UserInfo().UwgCompliance() == _enabledOn);
}

}  // namespace App
