#include "app/saves/session_service.h"

#include "app/saves/saves_service.h"
#include "engine/data/codecs.h"
#include "services/rate/rate_controller.h"

namespace App {

REFLECT(SessionService, Service, _savesService, _rateController)

void SessionService::Initialize() {
  _isFirstLaunch = !_savesService->AppFlags().AppStarted();
  _openedWithRateByPush = _rateController->GetOpenedWithRateByPush();
  _savesService->AppFlags().AppStart();
}

bool SessionService::NeedToShowRateByPush() {
  return std::exchange(_openedWithRateByPush, false);
}

void SessionService::SaveCharacterState(const std::string& character, const engine::vec3& position) {
  CharacterSaveData& data = _characters[character];
  data.lastPosition = position;
  data.resumeFlag = true;
}

const CharacterSaveData* SessionService::TryGetCharacterData(const std::string& character) const {
  const auto found = _characters.find(character);
  return found != _characters.end() ? &found->second : nullptr;
}

void SessionService::SetHaveFoodFlag(const std::string& character, bool haveFood) {
  const auto found = _characters.find(character);
  if (found != _characters.end()) found->second.haveFood = haveFood;
}

void SessionService::ClearResumeFlag(const std::string& character) {
  const auto found = _characters.find(character);
  if (found != _characters.end()) found->second.resumeFlag = false;
}

void SessionService::SaveCameraData(const engine::vec3& position, const engine::quat& rotation, float zoom) {
  _camera = {position, rotation, zoom};
}

}  // namespace App
