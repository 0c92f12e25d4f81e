#pragma once

#include <memory>

#include "app/profile/project_user_info.h"

namespace App {

/// How this child's game is played now. Ask it again each time: the answers follow the profile.
class IProjectData {
 public:
  virtual ~IProjectData() = default;
  virtual UserAgeGroupType AgeGroupType() const = 0;
  /// The share of a recipe's steps that are played and not only watched, 0 to 1.
  virtual float InteractiveRatio() const = 0;
  virtual bool IsOverlayEnabled() const = 0;  // the developers' notes over the kitchen
};

class IProjectSettingsProvider {
 public:
  virtual ~IProjectSettingsProvider() = default;
  virtual std::unique_ptr<IProjectData> GetProjectData() = 0;
};

}  // namespace App
