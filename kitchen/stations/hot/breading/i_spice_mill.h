#pragma once

#include "engine/core/action.h"
#include "gameplays/swipe/swipe_settings.h"

struct SpiceMillAnimationSettings;

namespace Kitchen::Burgers::SceneParts::HotProcessing::Common::SpiceMill {

/// The mill that comes over a plate, is swiped, grinds and leaves.
class ISpiceMill : public Gameplays::Swipe::ISwipeable {
 public:
  /// Puts it at the start of this plate's way.
  virtual void Init(const SpiceMillAnimationSettings& settings) = 0;
  virtual void Show(engine::Action<> onComplete) = 0;
  virtual void Animate(engine::Action<> onComplete) = 0;
  /// It reports while it is still on its way out.
  virtual void Hide(engine::Action<> onComplete) = 0;
};

}  // namespace Kitchen::Burgers::SceneParts::HotProcessing::Common::SpiceMill
