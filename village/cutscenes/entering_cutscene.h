#pragma once

#include <vector>

#include "engine/container/services.h"
#include "engine/objects/component.h"
#include "engine/routine/routine.h"

namespace App {
class SavesService;
class SessionService;
}  // namespace App
namespace Kitchen {
class BasicCameraTransition;
}
namespace Kitchen::Overlay {
class CinematicBarsController;
}

namespace Village {

class VillageUI;

/// Plays camera transitions one after another.
class SimpleCutscene : public engine::Component {
  REFLECTED(SimpleCutscene)
 public:
  void Enter(engine::Action<> onComplete = {});
  engine::Routine RunSequentially(engine::Action<> onComplete);

 private:
  std::vector<engine::Ref<Kitchen::BasicCameraTransition>> _cameraTransitions;
};

/// The welcome on the first visit of every run: a flight to the burger house, and the logo. The very first one on a
/// device begins with a flight along the village, and shows the first wish from close by. Its object is off until then.
class EnteringCutscene : public engine::Component {
  REFLECTED(EnteringCutscene)
 public:
  void Enter(engine::Action<> onEnded);
  void ReactAtReactionActionScenarioStarted();
  /// The buttons come with the wish; not on the very first visit, when the wish is all that there is to tap.
  void ReactAtCharacterBubbleShowed();

 protected:
  void OnCreate() override;

 private:
  void PlayBurgerFlight();
  void PlayLogoFlight();
  void OnFirstEnteranceEnd();
  void End();

  engine::Injected<App::SavesService> _savesService;
  engine::Injected<App::SessionService> _sessionService;
  engine::Ref<VillageUI> _villageUI;
  engine::Ref<SimpleCutscene> _firstEnterCutscene;
  engine::Ref<SimpleCutscene> _burgerCutCutscene;
  engine::Ref<SimpleCutscene> _logoCutscene;
  engine::Ref<SimpleCutscene> _closeCutscene;
  engine::Ref<Kitchen::Overlay::CinematicBarsController> _cinematicBars;

  engine::Action<> _onEnterCutsceneEndedCallback;
  bool _entered = false;
  bool _isLogoCycle = false;  // the very first visit
};

}  // namespace Village
