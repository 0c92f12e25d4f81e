/*
 * At its start, asks the monetization service whether a teacher approved the game and activates
 * exactly one of two scene objects to match.
 */
#include "services/ads/teacher_approved_object.h"

#include "engine/data/codecs.h"
#include "services/ads/i_monetization_controller.h"

namespace Services {

REFLECT(TeacherApprovedObject, Component, _monetizationController, _defaultObject, _teacherApprovedObject)

void TeacherApprovedObject::OnStart() {
  const bool approved = _monetizationController->TeacherApproved();
  _teacherApprovedObject->SetActive(approved);
  _defaultObject->SetActive(!approved);
}

}  // namespace Services
