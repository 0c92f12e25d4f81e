#pragma once

#include <string>

#include "engine/core/action.h"
#include "engine/objects/component.h"
#include "sound/station/sfx_table.h"

namespace Sound {

/// A station, or an animation of one of its objects, makes its sounds through this component: it names an event, and
/// the station's player decides which sound that is. Events that nobody knows are silent.
class UniversalSFXHandler : public engine::Component {
  REFLECTED(UniversalSFXHandler)
 public:
  using PlayAction = engine::Action<const std::string&, const std::string&>;  // sound key, tag
  using StopAction = engine::Action<const std::string&>;                      // sound key

  /// The table is the player's own and lives as long as the two actions do.
  void Init(const SfxTable& sounds, PlayAction playAction, StopAction stopAction);

  void PlaySFX(const std::string& event) { PlaySFX(event, ""); }
  /// By the tag, the sound can be turned softer later.
  void PlaySFX(const std::string& event, const std::string& tag);
  void StopSFX(const std::string& event);

 private:
  const SfxTable* _sounds = nullptr;
  PlayAction _playAction;
  StopAction _stopAction;
};

}  // namespace Sound
