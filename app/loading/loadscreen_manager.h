#pragma once

#include "app/ids.h"
#include "engine/objects/component.h"
#include "engine/routine/routine.h"

namespace App {

/// The picture that covers the game while a scene loads. It lives as long as the process.
class LoadscreenManager : public engine::Component {
  REFLECTED(LoadscreenManager)
 public:
  /// Covers the game, and calls back when the screen is up. Gives the seconds until then.
  float Show(LevelId level, engine::Action<> callback);
  /// Uncovers the game after a wait, then calls back. Gives the wait.
  float Hide(engine::Action<> callback);

  virtual bool IsLoadScreenShowed() const { return _isLoadScreenShowed; }
  virtual void SetIsLoadScreenShowed(bool showed);

  static constexpr float RequiredShowTimeInSeconds = 2;
  float LoadScreenShowTime = 0.1f;  // from showing the screen to loading
  float LoadScreenHideTime = 0.1f;  // from the loaded scene to showing it, when no minimum applies

 protected:
  void OnStart() override;
  virtual engine::Routine ShowRoutine(LevelId level, engine::Action<> callback);
  virtual engine::Routine HideRoutine(engine::Action<> callback, float waitTime);

 private:
  engine::Ref<engine::SceneObject> _screen;
  bool _requiredShowTimeEnabled = false;  // whether the screen stays long enough to be looked at
  bool _isLoadScreenShowed = false;
  double _startShowTime = 0;
  engine::RunningRoutine _hiding;
};

}  // namespace App
