#pragma once

#include <map>

#include "app/ids.h"
#include "engine/container/container.h"

namespace App {

class IDebugService;
class LevelChanger;

struct FpsSettings {
  /// Scenes with a frame rate of their own.
  inline static std::map<LevelId, int> ScenesFpsSettings{{LevelId::Logo, 60}};
};

/// Keeps the screen awake, for a game that has no FpsController to do so.
class ScreenNeverSleep : public engine::Service, public engine::IInitializable {
  REFLECTED(ScreenNeverSleep)
 public:
  using Interfaces = engine::Contracts<engine::IInitializable>;

  void Initialize() override;
};

/// Keeps the game at its own frame rate, whatever the display does, and the screen awake.
class FpsController : public engine::Service, public engine::IInitializable, public engine::IDisposable {
  REFLECTED(FpsController)
 public:
  using Interfaces = engine::Contracts<engine::IInitializable, engine::IDisposable>;
  // Frames a second.
  static constexpr int DefaultTargetFps = 60;
  static constexpr int HighTargetFps = 60;
  static constexpr int MinTargetFpsValue = 20;
  static constexpr int MaxTargetFpsValue = 60;

  void Initialize() override;
  void Dispose() override;

  int TargetFps() const;
  /// Out of range it changes nothing.
  void SetFps(int fps);

 private:
  void LoadHandler(LevelId level);

  engine::Injected<IDebugService> _debugService;
  engine::Injected<LevelChanger> _levelChanger;
};

}  // namespace App
