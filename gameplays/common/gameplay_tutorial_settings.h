#pragma once

#include "gameplays/tutorial/maskot_tutorial_layer.h"
#include "gameplays/tutorial/shake_tutorial_layer.h"

namespace Gameplays::Common {

/// The hints that a step gives its mini-game: what wiggles, and where the mascot comes to point.
class GameplayTutorialSettings {
 public:
  GameplayTutorialSettings() = default;
  GameplayTutorialSettings(std::optional<ShakeTutorialLayerSettings> shakeLayerSettings,
                           std::optional<MaskotTutorialLayerSettings> maskotSettings) {
    if (shakeLayerSettings) _settings.push_back(std::make_shared<ShakeTutorialLayerSettings>(*shakeLayerSettings));
    if (maskotSettings) _settings.push_back(std::make_shared<MaskotTutorialLayerSettings>(*maskotSettings));
  }

  std::vector<SharedTutorialSettings> Settings() const { return _settings; }

 private:
  std::vector<SharedTutorialSettings> _settings;
};

}  // namespace Gameplays::Common
