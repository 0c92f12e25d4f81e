#pragma once

#include "engine/data/reflected.h"
#include "gameplays/input/i_input_item.h"

namespace Gameplays::SimpleTap {

/// What a step's data says about its tap.
struct SimpleTapGameplaySerializedSettings {
  REFLECTED_RECORD(SimpleTapGameplaySerializedSettings)
  explicit SimpleTapGameplaySerializedSettings(bool disableSimpleTutor = false)
      : _disableSimpleTutor(disableSimpleTutor) {}

  bool DisableSimpleTutor() const { return _disableSimpleTutor; }

 private:
  bool _disableSimpleTutor;  // the items don't hop as a hint
};

class SimpleTapGameplaySettings {
 public:
  SimpleTapGameplaySettings() = default;
  SimpleTapGameplaySettings(InputManager::InputItems items, const SimpleTapGameplaySerializedSettings& settings)
      : InputItems(std::move(items)), _settings(settings) {}

  InputManager::InputItems InputItems;  // a press on any of them will do; none: a touch anywhere

  bool DisableSimpleTutor() const { return _settings.DisableSimpleTutor(); }

 private:
  SimpleTapGameplaySerializedSettings _settings;
};

}  // namespace Gameplays::SimpleTap
