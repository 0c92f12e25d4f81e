#pragma once

#include "engine/data/reflected.h"
#include "kitchen/stations/assembly/burger/i_burger.h"

namespace Sound {
class BuildingBurgerSFXPlayer;
class UniversalSFXHandler;
}  // namespace Sound

namespace Kitchen::SceneParts::BuildingBurger {

/// The burger of an assembly set. Layers move from the active list to the completed one, and never back.
class Burger : public engine::Tracked, public IBurger {
  REFLECTED_RECORD(Burger)

  engine::SceneObject* BurgerRoot() const override { return _burgerRoot.Get(); }
  void InitOnBurgerCondition() override;
  void InitFinalCondition() override;
  const WpsHolder* GetLayerWpsHolder(BurgerLayerId layerId) const override;
  BurgerLayer* GetBurgerLayer(BurgerLayerId layerId) const override;
  void ShowLayerAnimation(BurgerLayerId layerId, engine::Action<> endAnimationCallback) override;
  void PlaceLayerToTower(BurgerLayer* layer) override;
  void PlaceLayer(BurgerLayer* layer) override;
  engine::Ref<BurgerLayer> GetLastCompletedBurgerLayer() const override;
  void CloseBurger(engine::Action<> endAnimationCallback, engine::Action<> showSauceDrops) override;
  SplineNodes GetSauceSplineNodes(std::string_view id) const override;
  engine::Ref<SaucesHolder> GetSauceHolder() const override;

 private:
  void CompleteLayer(BurgerLayer* layer);
  void ReactTo(const BurgerLayer& placed);
  void Settle();

  engine::Ref<engine::SceneObject> _burgerRoot;
  engine::Ref<engine::SceneObject> _bunTopClosedWp;        // on the tower when that has settled
  std::vector<engine::Ref<BurgerLayer>> _completedLayers;  // on the tower, bottom first: at least the bottom bun
  std::vector<engine::Ref<BurgerLayer>> _activeLayers;     // still to come
  engine::Ref<BurgerLayer> _bunTop;                        // in neither list; it waits with its cut side up
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;
  engine::Ref<Sound::BuildingBurgerSFXPlayer> _sfxPlayer;
};

}  // namespace Kitchen::SceneParts::BuildingBurger
