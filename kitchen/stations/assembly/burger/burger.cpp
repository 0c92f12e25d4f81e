/*
 * Keeps the tower of one burger: a layer is found by its id, taken to the top, counted as
 * completed, and the layers below it give way. ShowLayerAnimation holds that reaction back until
 * the layer lands, while PlaceLayer runs it at once. Closing flips the top bun, which is in
 * neither list, onto the stack and sinks the layers into one another.
 */
#include "kitchen/stations/assembly/burger/burger.h"

#include <ranges>

#include "engine/tween/sequence.h"
#include "kitchen/stations/assembly/burger/burger_layer.h"
#include "kitchen/stations/assembly/burger/sauces_holder.h"
#include "sound/players/assembly_players.h"

namespace Kitchen::SceneParts::BuildingBurger {

using engine::Tween;

REFLECT(Burger, void, _burgerRoot, _bunTopClosedWp, _completedLayers, _activeLayers, _bunTop, _sfxHandler, _sfxPlayer)

void Burger::InitOnBurgerCondition() {
  for (const auto& layer : _completedLayers) layer->InitOnBurgerCondition();
}

void Burger::InitFinalCondition() {
  for (const auto& layer : _completedLayers) layer->InitFinalCondition();
  // The spoon sauce hangs on the top bun and isn't reached through the completed layers, so it is
  // told separately. A bun with no holder or no sauce skips this.
  const auto holder = _bunTop->ComponentsHolder().GetData<AddSpoonSauceHolder>(AddSpoonSauceHolder::Key);
  if (BurgerLayer* sauce = holder ? holder->GetSauce(ProductId::SauceBurger) : nullptr) sauce->InitFinalCondition();
}

const WpsHolder* Burger::GetLayerWpsHolder(BurgerLayerId layerId) const {
  const BurgerLayer* layer = GetBurgerLayer(layerId);
  return layer ? &layer->WpsHolder() : nullptr;
}

BurgerLayer* Burger::GetBurgerLayer(BurgerLayerId layerId) const {
  for (const auto* layers : {&_completedLayers, &_activeLayers}) {
    for (const auto& layer : *layers) {
      if (layer->LayerId() == layerId) return layer.Get();
    }
  }
  return _bunTop && _bunTop->LayerId() == layerId ? _bunTop.Get() : nullptr;
}

void Burger::ShowLayerAnimation(BurgerLayerId layerId, engine::Action<> endAnimationCallback) {
  const engine::Ref<BurgerLayer> layer = GetBurgerLayer(layerId);
  if (!layer) {
    engine::LogWarning("the burger has no layer ", engine::EnumName(layerId), " to show");
    return endAnimationCallback();
  }
  // Stacked before it starts to move, since ReactTo takes the last completed layer for the one
  // that has landed and leaves it out.
  CompleteLayer(layer.Get());
  const auto land = [this, layer] {
    _sfxPlayer->SetSelectedBurgerLayerId(layer->LayerId());
    _sfxHandler->PlaySFX(Sound::BuildingBurgerSFXPlayer::Put);
    ReactTo(*layer);
  };
  layer->ShowAnimation({this, land}, std::move(endAnimationCallback));
}

void Burger::PlaceLayerToTower(BurgerLayer* layer) {
  const engine::Ref<BurgerLayer> top = GetLastCompletedBurgerLayer();
  if (!layer || !top || layer == top) return;
  // It has been waiting on its plate, and must not leave with that.
  layer->Owner()->SetParent(_burgerRoot.Get());
  layer->Owner()->SetPosition(top->TopWp()->Position());
}

void Burger::PlaceLayer(BurgerLayer* layer) {
  if (!layer) return;
  CompleteLayer(layer);
  ReactTo(*layer);
}

engine::Ref<BurgerLayer> Burger::GetLastCompletedBurgerLayer() const {
  return _completedLayers.empty() ? nullptr : _completedLayers.back();
}

// The order matters. The layer is placed while the one below it is still the last completed; once
// added, it would be its own top, and PlaceLayerToTower would do nothing. A layer that isn't in
// the active list is simply not erased from it.
void Burger::CompleteLayer(BurgerLayer* layer) {
  PlaceLayerToTower(layer);
  std::erase(_activeLayers, layer);
  _completedLayers.emplace_back(layer);
}

// Goes from the top down, past the placed layer itself. The next one takes the full force and each
// one deeper takes half of that, with no further halving: a fall force of 1 gives 1, 0.5, 0.5.
void Burger::ReactTo(const BurgerLayer& placed) {
  float force = placed.FallForce();
  for (const auto& below : _completedLayers | std::views::reverse | std::views::drop(1)) {
    below->ReactionAnimation(force);
    force = placed.FallForce() * 0.5f;
  }
}

// The times count from the start of the sequence. The bun touches at 0.36 s, the layers begin to
// sink at 0.48 s, and the flip ends at 0.6 s. Sinking takes 0.2 s, so the end callback comes about
// 0.08 s before it is done.
void Burger::CloseBurger(engine::Action<> endAnimationCallback, engine::Action<> showSauceDrops) {
  constexpr float kFlipTime = 0.6f, kTouchTime = 0.36f, kSettleTime = 0.48f;
  const auto touch = [this, showSauceDrops] {
    _sfxHandler->PlaySFX(Sound::BuildingBurgerSFXPlayer::BunTop);
    showSauceDrops();
  };
  engine::Sequence::Create()
      .Append(Tween::Spin(_bunTop->Owner(), {0, 0, 180}, kFlipTime))
      .Join(Tween::Jump(_bunTop->Owner(), _bunTopClosedWp->Position(), 0.1f, 1, kFlipTime))
      .InsertCallback(kTouchTime, {this, touch})
      .InsertCallback(kSettleTime, {this, [this] { Settle(); }})
      .OnComplete(std::move(endAnimationCallback));
}

// The offsets add up from the bottom, as each layer also follows those below it: with 0.01 and
// 0.02 above the bottom bun, the first sinks by 0.01 and the second by 0.03. The bottom bun has
// nothing to sink into.
void Burger::Settle() {
  float offset = 0;
  for (const auto& layer : _completedLayers) {
    if (layer->LayerId() == BurgerLayerId::BunBottom) continue;
    offset += layer->ClosedBurgerOffset();
    layer->MoveAnimation();
    Tween::MoveLocalY(layer->Owner(), -offset, 0.2f).SetRelative();
  }
}

SplineNodes Burger::GetSauceSplineNodes(std::string_view id) const {
  return _bunTop->ComponentsHolder().GetDataList<engine::SceneObject>(id).value_or(SplineNodes());
}

engine::Ref<SaucesHolder> Burger::GetSauceHolder() const {
  return _bunTop->ComponentsHolder().GetData<SaucesHolder>(SaucesHolder::MixedSauces);
}

}  // namespace Kitchen::SceneParts::BuildingBurger
