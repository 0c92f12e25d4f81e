#pragma once

#include "engine/container/container.h"
#include "engine/core/event.h"

namespace UI {
class ISystemDialogService;
}

namespace Services {

/// Tells when the game is left in the background. A dialog of the device may put it there too: that doesn't count.
class CommonPauseTracker : public engine::Component {
  REFLECTED(CommonPauseTracker)
 public:
  engine::Event<> OnApplicationPauseEvent;

 protected:
  void OnEnable() override;
  void OnDisable() override;
  void OnPause(bool paused) override;

 private:
  void ShowDialogHandler() { _systemDialogShowed = true; }
  void HideDialogHandler() { _systemDialogShowed = false; }

  engine::Injected<UI::ISystemDialogService> _systemDialogService;
  bool _systemDialogShowed = false;
};

}  // namespace Services
