#pragma once

#include <vector>

#include "app/settings/criteria.h"
#include "app/settings/project_settings_provider.h"
#include "engine/container/container.h"

namespace App {

/// One way to play the game, and when it holds: when all its criteria pass.
class AbstractProjectSettingsConfig : public engine::Asset {
  REFLECTED(AbstractProjectSettingsConfig)
 public:
  static constexpr bool kKept = true;

  /// Fills in its services and those of its criteria.
  void Init(engine::Container& container);
  bool Check() const;
  virtual std::unique_ptr<IProjectData> CreateProjectData() = 0;

 private:
  std::vector<std::unique_ptr<AbstractCriteria>> _criterias;
};

/// The settings that follow the child's profile. How much is played is drawn by lot the first time, and stays.
class DefaultProjectSettingsConfig : public AbstractProjectSettingsConfig {
  REFLECTED(DefaultProjectSettingsConfig)
 public:
  // The ratio's bounds.
  static constexpr float MinRange = 0;
  static constexpr float MaxRange = 1;

  std::unique_ptr<IProjectData> CreateProjectData() override;
  float GenerateInteractionRatio() const;

 private:
  float _randomnessStep = 0.2f;  // ratios are multiples of it, from 0 to 1
  engine::Injected<SavesService> _savesService;
};

/// The ways to play the game; the first that holds is taken.
class ProjectSettings : public engine::Asset, public IProjectSettingsProvider {
  REFLECTED(ProjectSettings)
 public:
  static constexpr bool kKept = true;
  using Interfaces = engine::Contracts<IProjectSettingsProvider>;

  std::unique_ptr<IProjectData> GetProjectData() override;

 private:
  AbstractProjectSettingsConfig& GetSource();

  std::vector<engine::Ref<AbstractProjectSettingsConfig>> _configs;
  engine::Injected<engine::Container> _container;
  DefaultProjectSettingsConfig _usual;  // for when none holds
};

}  // namespace App
