#pragma once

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

/// What is remembered until the game is closed: it is never written to a file.
class SessionService : public engine::Service, public engine::IInitializable {
  REFLECTED(SessionService)
 public:
  using Interfaces = engine::Contracts<engine::IInitializable>;

  void Initialize() override;

  /// Whether the game runs for the first time on this device.
  bool IsFirstLaunch() const { return _isFirstLaunch; }
  /// Whether a reminder to rate the game opened it; true once, for the first who asks.
  bool NeedToShowRateByPush();

  void SaveCharacterState(const std::string& character, const engine::vec3& position);
  /// Null when the villager has none.
  const CharacterSaveData* TryGetCharacterData(const std::string& character) const;
  void SetHaveFoodFlag(const std::string& character, bool haveFood);
  void ClearResumeFlag(const std::string& character);

  void SaveCameraData(const engine::vec3& position, const engine::quat& rotation, float zoom);
  const CameraSaveData* TryGetCameraData() const { return _camera ? &*_camera : nullptr; }
  void ClearCameraData() { _camera.reset(); }

  /// Whether the village still owes its welcome; so at every start.
  bool IsLogoNeeded() const { return _isLogoNeeded; }
  void SaveLogoData(bool needed) { _isLogoNeeded = needed; }

 private:
  engine::Injected<SavesService> _savesService;
  engine::Injected<Services::RateController> _rateController;

  bool _isFirstLaunch = false;
  bool _openedWithRateByPush = false;
  std::map<std::string, CharacterSaveData> _characters;
  std::optional<CameraSaveData> _camera;
  bool _isLogoNeeded = true;
};

}  // namespace App
