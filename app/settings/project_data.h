/*
 * Two ways to supply the project's data: one calls a function at each reading and so follows later
 * changes, the other returns values fixed when it was built.
 */
#pragma once

#include <functional>

#include "app/settings/project_settings_provider.h"

namespace App {

/// Asks its sources anew at each reading.
class DinamicProjectData : public IProjectData {
 public:
  // All three functions must be set, as calling an empty std::function throws. Whatever they
  // capture by reference has to outlive this object.
  DinamicProjectData(std::function<UserAgeGroupType()> ageGroup, std::function<float()> ratio,
                     std::function<bool()> isOverlayEnabled)
      : _ageGroup(std::move(ageGroup)), _ratio(std::move(ratio)), _isOverlayEnabled(std::move(isOverlayEnabled)) {}

  UserAgeGroupType AgeGroupType() const override { return _ageGroup(); }
  float InteractiveRatio() const override { return _ratio(); }
  bool IsOverlayEnabled() const override { return _isOverlayEnabled(); }

 private:
  std::function<UserAgeGroupType()> _ageGroup;
  std::function<float()> _ratio;
  std::function<bool()> _isOverlayEnabled;
};

// For values that are known at once and needn't follow anything; it depends on no other object.
class BasicProjectData : public IProjectData {
 public:
  BasicProjectData(UserAgeGroupType ageGroup, float ratio, bool isOverlayEnabled)
      : _ageGroupType(ageGroup), _cutscenesToGameplayRatio(ratio), _isOverloadEnabled(isOverlayEnabled) {}

  UserAgeGroupType AgeGroupType() const override { return _ageGroupType; }
  float InteractiveRatio() const override { return _cutscenesToGameplayRatio; }
  bool IsOverlayEnabled() const override { return _isOverloadEnabled; }

 private:
  UserAgeGroupType _ageGroupType;
  // What InteractiveRatio returns, unchanged; its range isn't checked here.
  float _cutscenesToGameplayRatio;
  bool _isOverloadEnabled;
};

}  // namespace App
