#pragma once

#include <limits>
#include <optional>

#include "engine/core/action.h"
#include "engine/core/event.h"
#include "engine/data/enumeration.h"
#include "engine/data/reflected.h"

namespace App {

ENUM(UserAgeGroupType, Unset = 0, ZeroThree = 1, FourFive = 2, SixSeven = 3, EightNine = 4, TenPlus = 5)

/// What the game knows of the child who plays: the age, and how much it likes to do by itself. Part of the progress
/// file, which is written on every change, after the events.
class ProjectUserInfo {
  REFLECTED_RECORD(ProjectUserInfo)
 public:
  engine::Event<> OnAgeGroupUpdate;
  engine::Event<> InteractionRatioUpdated;

  UserAgeGroupType AgeGroup() const { return _ageGroup.value_or(UserAgeGroupType::Unset); }
  void SetAge(UserAgeGroupType group);
  bool IsAgeGroupNeedToBeSet() const { return !_ageGroup; }

  /// The share of a recipe's steps that are played and not only watched, 0 to 1; not a number until it is set.
  float InteractionRatio() const { return _interactionRatio; }
  void SetInteractionRatio(float ratio);
  bool IsInteractionRatioNeedToBeSet() const { return _interactionRatio != _interactionRatio; }

  void SetSaveAction(engine::Action<> save) { _saveAction = std::move(save); }

 private:
  std::optional<UserAgeGroupType> _ageGroup;
  float _interactionRatio = std::numeric_limits<float>::quiet_NaN();
  engine::Action<> _saveAction;
};

}  // namespace App
