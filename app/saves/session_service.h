#pragma once

#include <concepts>
#include <map>
#include <optional>
#include <string>

#include "engine/container/container.h"
#include "engine/core/math.h"

namespace Services {
class RateController;
}

namespace App {

class SavesService;

/// Where a villager stood when the village was left.
struct CharacterSaveData {
  engine::vec3 lastPosition{0};
  bool resumeFlag = false;  // it goes on from there
  bool haveFood = false;
};

struct CameraSaveData {
  engine::vec3 Position{0};
  engine::quat Rotation{1, 0, 0, 0};
  float Zoom = 0;
};

struct LogoData {
  bool IsLogoShowNeeded = true;
};

/// How this run of the game began.
struct AbstractSessionData {
  bool IsFirstLaunch = false;
  bool OpenedWithRateByPush = false;
};

struct SessionData : AbstractSessionData {
  std::map<std::string, CharacterSaveData> CharacterData;  // by villager
  App::LogoData LogoData;
  std::optional<CameraSaveData> CameraData;
};

/// What is remembered until the game is closed: it is never written to a file. session_service.cpp instantiates it.
template <std::derived_from<AbstractSessionData> Data>
class AbstractSessionService : public engine::Service, public engine::IInitializable {
  REFLECTED(AbstractSessionService)
 public:
  using Interfaces = engine::Contracts<engine::IInitializable>;

  void Initialize() override;

  /// Whether the game runs for the first time on this device.
  bool IsFirstLaunch() const { return _sessionData.IsFirstLaunch; }
  /// Whether a reminder to rate the game opened it; true once, for the first who asks.
  bool NeedToShowRateByPush();

 protected:
  Data _sessionData;

 private:
  engine::Injected<SavesService> _savesService;
  engine::Injected<Services::RateController> _rateController;

  bool _needToShowRateByPush = true;
};

extern template class AbstractSessionService<SessionData>;

/// Keeps the village as the child left it, while the kitchen is open.
class SessionService : public AbstractSessionService<SessionData> {
  REFLECTED(SessionService)
 public:
  void SaveCharacterState(const std::string& character, const engine::vec3& position);
  /// Null when the villager has none.
  const CharacterSaveData* TryGetCharacterData(const std::string& character) const;
  void SetHaveFoodFlag(const std::string& character, bool haveFood);
  void ClearResumeFlag(const std::string& character);

  void SaveCameraData(const engine::vec3& position, const engine::quat& rotation, float zoom);
  const CameraSaveData* TryGetCameraData() const {
    return _sessionData.CameraData ? &*_sessionData.CameraData : nullptr;
  }
  void ClearCameraData() { _sessionData.CameraData.reset(); }

  /// Whether the village still owes its welcome; so at every start.
  bool IsLogoNeeded() const { return _sessionData.LogoData.IsLogoShowNeeded; }
  void SaveLogoData(bool needed) { _sessionData.LogoData.IsLogoShowNeeded = needed; }
};

}  // namespace App
