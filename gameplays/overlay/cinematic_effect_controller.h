#pragma once

#include "engine/container/container.h"
#include "engine/tween/tween.h"
#include "gameplays/overlay/cinematic_bars_show_mode.h"

namespace Sound {
class KitchenSoundsController;
}
namespace Kitchen::Overlay {
class OverlayController;
}

namespace Kitchen::Common {

/// Switches the kitchen between watching (bars in, back button away, music up) and playing.
class CinematicEffectController : public engine::Service {
  REFLECTED(CinematicEffectController)
 public:
  /// For each step as it starts. A watched one that outlasts half a minute is stuck: then the back button comes.
  void ChangeState(Overlay::CinematicBarsShowMode mode);
  /// After the last step nobody is stuck any more.
  void EndWait() { _wayOut.Kill(); }
  void Activate();
  void Deactivate();

 private:
  /// What leaves goes first, what comes follows a moment later, unless the look has changed again by then.
  void Follow(engine::Action<> secondHalf);

  engine::Injected<Sound::KitchenSoundsController> _kitchenSoundsController;
  engine::Injected<Overlay::OverlayController> _overlayController;

  engine::Tween _secondHalf;
  engine::Tween _wayOut;
};

}  // namespace Kitchen::Common
