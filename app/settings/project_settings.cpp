/*
 * Picks the first settings configuration whose criteria all hold and has it create the project's
 * data. If none fits, the built-in _usual serves. Each request initializes the configurations
 * again before checking them, because the criteria need their services.
 */
#include "app/settings/project_settings.h"

#include <cmath>

#include "app/saves/saves_service.h"
#include "app/settings/project_data.h"
#include "engine/data/codecs.h"

namespace App {

REFLECT(AbstractProjectSettingsConfig, Asset, _criterias)
REFLECT(DefaultProjectSettingsConfig, AbstractProjectSettingsConfig, _randomnessStep, _savesService)
REFLECT(ProjectSettings, Asset, _configs, _container)

void AbstractProjectSettingsConfig::Init(engine::Container& container) {
  container.Inject(*this);
  for (const auto& criterion : _criterias) {
    if (criterion) criterion->Init(container);
  }
}

bool AbstractProjectSettingsConfig::Check() const {
  // An empty slot fails the whole configuration. One without criteria passes, so those listed
  // after it are never reached.
  return std::all_of(_criterias.begin(), _criterias.end(), [](const auto& one) { return one && one->Check(); });
}

std::unique_ptr<IProjectData> DefaultProjectSettingsConfig::CreateProjectData() {
  ProjectUserInfo& child = _savesService->ProjectUserInfo();
  // A ratio is drawn only when the user info asks for one; it is stored there and read back below.
  if (child.IsInteractionRatioNeedToBeSet()) child.SetInteractionRatio(GenerateInteractionRatio());
  // The functions hold a reference to the user info, so the data must not outlive it.
  return std::make_unique<DinamicProjectData>([&child] { return child.AgeGroup(); },
                                              [&child] { return child.InteractionRatio(); }, [] { return false; });
}

float DefaultProjectSettingsConfig::GenerateInteractionRatio() const {
  // Also keeps the division below from meeting a zero step.
  if (_randomnessStep <= 0) return MaxRange;
  // In a range 1 wide, a step of 0.35 gives 2.86, rounded to 3 steps; a draw of 3 would reach 1.05
  // and is cut to the end.
  const int steps = static_cast<int>(std::nearbyint((MaxRange - MinRange) / _randomnessStep));
  // A step that doesn't divide the range evenly may lead past its end.
  return std::min(MinRange + _randomnessStep * static_cast<float>(engine::RandomInt(0, steps + 1)), MaxRange);
}

std::unique_ptr<IProjectData> ProjectSettings::GetProjectData() {
  return GetSource().CreateProjectData();
}

AbstractProjectSettingsConfig& ProjectSettings::GetSource() {
  for (const engine::Ref<AbstractProjectSettingsConfig>& config : _configs) {
    if (config) config->Init(*_container);
  }
  for (const engine::Ref<AbstractProjectSettingsConfig>& config : _configs) {
    if (config && config->Check()) return *config;
  }
  // It isn't in _configs, so the first loop hasn't given it its services.
  _usual.Init(*_container);
  return _usual;
}

}  // namespace App
