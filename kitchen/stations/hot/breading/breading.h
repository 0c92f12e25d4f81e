/*
 * Keeps what the breading steps share: the set of plates for the burger, the plate picked last and
 * the animation rigs. Steps reach the hub through Breading, which also gives access to the whisk.
 * Init has to run before the set is used, while the rigs are references that it does not touch.
 */
#pragma once

#include "engine/container/services.h"
#include "engine/objects/scene_object.h"
#include "kitchen/stations/hot/breading/i_breading.h"
#include "kitchen/stations/hot/breading/i_breading_hub.h"

namespace Kitchen {
class KitchenSceneController;
}

class BreadingHub : public engine::Component, public IBreadingHub {
  REFLECTED(BreadingHub)
 public:
  using IBeatUp = BreadingParts::Egg::BeatUp::IBreadingEggBeatUpAnimationObject;
  using IBreak = BreadingParts::Egg::Break::IBreadingEggBreakAnimationObject;
  using IPouring = BreadingParts::Loose::Pouring::ILoosePouringAnimationObject;

  // This getter and the next two return the same object, seen as the whole set, for rolling and
  // for shaking off.
  engine::Ref<BreadingParts::Set::BreadingSet> BreadingSet() const override { return _breadingSet; }
  engine::Ref<BreadingParts::Set::IBreadingRoll> BreadingRoll() const override;
  engine::Ref<BreadingParts::Set::IBreadingShakeOff> BreadingShakeOff() const override;
  Kitchen::BreadingPlate PickedPlate() const override { return _pickedPlate; }
  // Stores the plate as given, without checking it against the set. The choice holds until the
  // next call.
  void PickPlate(Kitchen::BreadingPlate plate) override { _pickedPlate = plate; }
  engine::Ref<IBeatUp> BreadingEggBeatUp() const override { return breadingEggBeatUp; }
  engine::Ref<IBreak> EggBreakBreak() const override { return eggBreakBreak; }
  engine::Ref<IPouring> LoosePouringAnimationObject() const override { return loosePouringAnimationObject; }
  void Init(const LoadBreadingSet& loadBreadingSet) override;
  // Nothing has to be prepared when a plate is asked for, but the interface demands the method.
  void HubStart() override {}

 private:
  engine::Injected<Kitchen::KitchenSceneController> _kitchenSceneController;
  engine::Ref<engine::SceneObject> _breadingSetWP;
  engine::Ref<IPouring> loosePouringAnimationObject;
  engine::Ref<IBeatUp> breadingEggBeatUp;
  engine::Ref<IBreak> eggBreakBreak;

  // Init does not reset this, so a new set starts with whatever plate was picked before; None is
  // the value before the first pick.
  Kitchen::BreadingPlate _pickedPlate = Kitchen::BreadingPlate::None;
  // Empty until Init assigns the loader's result.
  engine::Ref<BreadingParts::Set::BreadingSet> _breadingSet;
};

namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading {

// Holds no state of its own beyond the two references, so the progress of the breading is found in
// the hub.
class Breading : public engine::Component, public IBreading {
  REFLECTED(Breading)
 public:
  engine::Ref<IBreadingHub> BreadingHub() const override { return _breadingHub; }
  engine::Ref<IWhisk> LooseMixingWhiskAnimationObject() const override { return _looseMixingWhiskAnimationObject; }

 private:
  engine::Ref<IBreadingHub> _breadingHub;
  engine::Ref<IWhisk> _looseMixingWhiskAnimationObject;
};

}  // namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading
