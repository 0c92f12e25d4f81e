/*
 * Changes the child's age group and interaction ratio: the value is set first, listeners hear of
 * it next, and the save action runs last.
 */
#include "app/profile/project_user_info.h"

#include "engine/data/codecs.h"

namespace App {

REFLECT(ProjectUserInfo, void, _ageGroup, _interactionRatio, AgeGroup, InteractionRatio, IsAgeGroupNeedToBeSet,
        IsInteractionRatioNeedToBeSet)

void ProjectUserInfo::SetAge(UserAgeGroupType group) {
  _ageGroup = group;
  OnAgeGroupUpdate();
  _saveAction();
}

void ProjectUserInfo::SetInteractionRatio(float ratio) {
  _interactionRatio = ratio;
  InteractionRatioUpdated();
  _saveAction();
}

}  // namespace App
