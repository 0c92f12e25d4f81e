/*
 * Holds what is remembered of a run in one _sessionData, in memory. Initialize fills it and has to
 * run before anything is saved, since it starts by wiping the whole record. After that the
 * villagers' entries, the camera and the launch flags are read and changed independently of each
 * other.
 */
#include "app/saves/session_service.h"

#include "app/saves/saves_service.h"
#include "engine/data/codecs.h"
#include "services/rate/rate_controller.h"

namespace App {

REFLECT_TEMPLATE((template <std::derived_from<AbstractSessionData> Data>), (AbstractSessionService<Data>),
                 (engine::Service), _savesService, _rateController)

template <std::derived_from<AbstractSessionData> Data>
void AbstractSessionService<Data>::Initialize() {
  _sessionData = {};
  // Read before AppStart is called below, so that this launch can't influence the answer.
  _sessionData.IsFirstLaunch = !_savesService->AppFlags().AppStarted();
  _sessionData.OpenedWithRateByPush = _rateController->GetOpenedWithRateByPush();
  _savesService->AppFlags().AppStart();
}

template <std::derived_from<AbstractSessionData> Data>
bool AbstractSessionService<Data>::NeedToShowRateByPush() {
  // The exchange runs only after a launch by push; then the first call returns true and later ones
  // false.
  return _sessionData.OpenedWithRateByPush && std::exchange(_needToShowRateByPush, false);
}

template class AbstractSessionService<SessionData>;

REFLECT(SessionService, AbstractSessionService<SessionData>)

void SessionService::SaveCharacterState(const std::string& character, const engine::vec3& position) {
  // Creates the entry on the first save; on later ones haveFood keeps its value.
  CharacterSaveData& data = _sessionData.CharacterData[character];
  data.lastPosition = position;
  data.resumeFlag = true;
}

// The pointer leads into the map: saving other villagers leaves it valid, Initialize doesn't.
const CharacterSaveData* SessionService::TryGetCharacterData(const std::string& character) const {
  const auto found = _sessionData.CharacterData.find(character);
  return found != _sessionData.CharacterData.end() ? &found->second : nullptr;
}

// Does nothing for a villager without a saved state; only SaveCharacterState adds entries.
void SessionService::SetHaveFoodFlag(const std::string& character, bool haveFood) {
  const auto found = _sessionData.CharacterData.find(character);
  if (found != _sessionData.CharacterData.end()) found->second.haveFood = haveFood;
}

// The position and haveFood stay, so the entry can still be found.
void SessionService::ClearResumeFlag(const std::string& character) {
  const auto found = _sessionData.CharacterData.find(character);
  if (found != _sessionData.CharacterData.end()) found->second.resumeFlag = false;
}

void SessionService::SaveCameraData(const engine::vec3& position, const engine::quat& rotation, float zoom) {
  _sessionData.CameraData = {position, rotation, zoom};
}

}  // namespace App
