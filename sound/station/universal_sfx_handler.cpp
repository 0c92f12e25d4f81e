/*
 * Passes named events on to the two actions that Init was given, with the sound key that the table
 * holds for the event.
 */
#include "sound/station/universal_sfx_handler.h"

#include "engine/data/codecs.h"

namespace Sound {

REFLECT(UniversalSFXHandler, Component, (PlaySFX, const std::string&), StopSFX)

void UniversalSFXHandler::Init(const SfxTable& sounds, PlayAction playAction, StopAction stopAction) {
  _sounds = &sounds;
  _playAction = std::move(playAction);
  _stopAction = std::move(stopAction);
}

void UniversalSFXHandler::PlaySFX(const std::string& event, const std::string& tag) {
  // Before Init the table is null too, so this check has to come ahead of the lookup.
  if (!_playAction) return;
  if (const SfxKey* key = _sounds->Find(event)) _playAction((*key)(), tag);
}

void UniversalSFXHandler::StopSFX(const std::string& event) {
  if (!_stopAction) return;
  if (const SfxKey* key = _sounds->Find(event)) _stopAction((*key)());
}

}  // namespace Sound
