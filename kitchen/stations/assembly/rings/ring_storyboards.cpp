/*
 * Plays the onion ring step of the assembly: one sequence and three shots that pick the rings up,
 * show them and put them on the tower. The shots pass nothing to each other directly; they reach
 * the same hands and the same burger through the injected holder. The pick shot must therefore run
 * before the other two, since it gives the hands their rings.
 */
#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/stations/assembly/rings/onions_ring.h"
#include "kitchen/stations/assembly/steps/assembly_storyboard.h"

namespace Kitchen::Storyboards::BuildingBurger {

/// Two hands lay the onion rings on; then their plate leaves.
class AddOnionRings : public SequenceStoryBoard {
  REFLECTED(AddOnionRings)
 protected:
  // The shots rely on this check: LayerWp, for one, calls through the burger without testing it.
  bool CheckForAutoSkip() override {
    const engine::Ref<IBurger> burger = BurgerOf(*_buildingBurgerHolder);
    if (burger && burger->GetBurgerLayer(BurgerLayerId::OnionRings)) return false;
    engine::LogWarning("the burger has no onion rings to lay");
    return true;
  }
  // The product goes when the sequence is left, not earlier, because the pick shot still reads the
  // onion's hand waypoint.
  void ExitInner() override { SendAwayCurrentProduct(*_buildingBurgerHolder); }

 private:
  engine::Injected<IBuildingBurgerHolder> _buildingBurgerHolder;
};
REFLECT(AddOnionRings, SequenceStoryBoard, _buildingBurgerHolder)

/// What its three shots share.
class AbstractOnionRingsShot : public SimpleCinemaStoryBoard {
  REFLECTED(AbstractOnionRingsShot)
 protected:
  engine::Ref<SceneParts::BuildingBurger::IOnionsRing> Hands() const { return _buildingBurgerHolder->OnionsRing(); }
  /// Of the layer of rings.
  engine::SceneObject* LayerWp(std::string_view name) const {
    // A layer without a waypoint holder gives null.
    const WpsHolder* wps = BurgerOf(*_buildingBurgerHolder)->GetLayerWpsHolder(BurgerLayerId::OnionRings);
    return wps ? wps->GetWp(name) : nullptr;
  }

  engine::Injected<IBuildingBurgerHolder> _buildingBurgerHolder;
  VirtualCameras _cameras;
};
REFLECT(AbstractOnionRingsShot, SimpleCinemaStoryBoard, _buildingBurgerHolder, _cameras)

class AddOnionRingsPick : public AbstractOnionRingsShot {
  REFLECTED(AddOnionRingsPick)
 public:
  void Prepare() {
    const engine::Ref<Product> onion = _buildingBurgerHolder->ProductSet()->Products()->GetProduct(ProductId::Onion);
    FollowWith(_cameras, onion->HandWp().Get());
    // The onion product tells where the hands go, while the rings come from the burger's layer,
    // the right one first as PickPrepare expects.
    Hands()->PickPrepare(onion->HandWp(), {LayerWp("OnionRingR"), LayerWp("OnionRingL")});
  }
  void Animation(engine::Action<> endAnimationCallback) { Hands()->PickAnimation(std::move(endAnimationCallback)); }
};
REFLECT(AddOnionRingsPick, AbstractOnionRingsShot, Prepare, Animation)

class AddOnionRingsWatch : public AbstractOnionRingsShot {
  REFLECTED(AddOnionRingsWatch)
 public:
  void Animation(engine::Action<> endAnimationCallback) {
    FollowWith(_cameras, Hands()->WatchAnimationFollowWp());
    // These cameras get a point to look at besides the one they follow; the other two shots set
    // just the latter.
    for (const auto& camera : _cameras) camera->SetLookAt(Hands()->WatchAnimationLookAtWp());
    Hands()->WatchAnimation(std::move(endAnimationCallback));
  }
};
REFLECT(AddOnionRingsWatch, AbstractOnionRingsShot, Animation)

class AddOnionRingsPut : public AbstractOnionRingsShot {
  REFLECTED(AddOnionRingsPut)
 public:
  void Prepare() {
    // The waypoint belongs to the layer, which has been lying on its plate until now.
    PlaceLayerToTower();
    engine::SceneObject* wp = LayerWp("animObjWp");
    FollowWith(_cameras, wp);
    // PutPrepare dereferences the waypoint, so the layer must have one of this name.
    Hands()->PutPrepare(wp);
  }
  void Animation(engine::Action<> endAnimationCallback) {
    // Placing the layer here too means that it is on the tower before the hands start to lay the
    // rings, whatever happened to it since Prepare.
    PlaceLayerToTower();
    Hands()->PutAnimation(std::move(endAnimationCallback));
  }
  void FinalAnimation() { BurgerOf(*_buildingBurgerHolder)->ShowLayerAnimation(BurgerLayerId::OnionRings, {}); }

 private:
  void PlaceLayerToTower() {
    const engine::Ref<IBurger> burger = BurgerOf(*_buildingBurgerHolder);
    burger->PlaceLayerToTower(burger->GetBurgerLayer(BurgerLayerId::OnionRings));
  }
};
REFLECT(AddOnionRingsPut, AbstractOnionRingsShot, Prepare, Animation, FinalAnimation)

}  // namespace Kitchen::Storyboards::BuildingBurger
