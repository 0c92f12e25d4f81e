#pragma once

#include <functional>

#include "app/ids.h"
#include "engine/core/lifetime.h"
#include "kitchen/core/recipes/step_params.h"

namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading {
namespace Set {
class BreadingSet;
class IBreadingRoll;
class IBreadingShakeOff;
}  // namespace Set
namespace Egg::BeatUp {
class IBreadingEggBeatUpAnimationObject;
}
namespace Egg::Break {
class IBreadingEggBreakAnimationObject;
}
namespace Loose::Pouring {
class ILoosePouringAnimationObject;
}
}  // namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading

namespace BreadingParts = Kitchen::Burgers::SceneParts::HotProcessing::Breading;

/// This burger's plates, the one that the child is filling, and the rigs that fill it.
class IBreadingHub {
 public:
  using LoadBreadingSet = std::function<BreadingParts::Set::BreadingSet*(App::BurgerId)>;

  virtual ~IBreadingHub() = default;

  // None before Init.
  virtual engine::Ref<BreadingParts::Set::BreadingSet> BreadingSet() const = 0;
  virtual engine::Ref<BreadingParts::Set::IBreadingRoll> BreadingRoll() const = 0;
  virtual engine::Ref<BreadingParts::Set::IBreadingShakeOff> BreadingShakeOff() const = 0;

  virtual Kitchen::BreadingPlate PickedPlate() const = 0;
  virtual void PickPlate(Kitchen::BreadingPlate plate) = 0;

  virtual engine::Ref<BreadingParts::Egg::BeatUp::IBreadingEggBeatUpAnimationObject> BreadingEggBeatUp() const = 0;
  virtual engine::Ref<BreadingParts::Egg::Break::IBreadingEggBreakAnimationObject> EggBreakBreak() const = 0;
  virtual engine::Ref<BreadingParts::Loose::Pouring::ILoosePouringAnimationObject> LoosePouringAnimationObject()
      const = 0;

  /// Puts the set of the burger that is being cooked on the worktop.
  virtual void Init(const LoadBreadingSet& loadBreadingSet) = 0;
  /// Each time the child is asked for a plate.
  virtual void HubStart() = 0;
};
