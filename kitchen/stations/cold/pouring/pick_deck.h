#pragma once

#include "engine/tween/ease.h"
#include "kitchen/stations/cold/pouring/i_pick_deck.h"

namespace Kitchen {
class HandView;
}
namespace Sound {
class UniversalSFXHandler;
}

namespace Kitchen::SceneParts::ColdProcessing {

class TableDeck;

/// Marks what the knife left of the food. It is set aside, and doesn't rise with the board.
class SetAside : public engine::Component {
  REFLECTED(SetAside)
};

/// Slices go on to be pushed off with the knife, all else to be wiped off by hand: each way has its own things on the
/// table and its own place for the raised board.
class PickDeck : public engine::Component, public IPickDeck {
  REFLECTED(PickDeck)
 public:
  void Init(ProductId productId, ProductState productState, const LoadProduct& loadProductDelegate) override;
  void Prepare(engine::Action<> endAnimationCallback) override;
  void RaiseDeck(engine::Action<> endAnimationCallback) override;
  void Dispose() override;

 private:
  void SetGrips(float grip, float seconds);

  // Durations are seconds.
  engine::Ref<engine::SceneObject> _pouringKnifeRoot, _pouringKnifeRaiseWp;
  engine::Ref<engine::SceneObject> _pouringHandRoot, _pouringHandRaiseWp;
  engine::Ref<engine::SceneObject> _hands;  // under the board, so that they rise with it
  engine::Ref<HandView> _handViewR, _handViewL;
  engine::Ref<engine::SceneObject> _handsStartWp;
  float _startHandsGrip = 0.25f;
  engine::Ref<TableDeck> _deck;
  engine::Ref<engine::SceneObject> _deckStartWp, _handsOnDeckWp;
  engine::Ref<engine::SceneObject> _heldDeckWp;  // of the board in the next shot
  float _prepareDuration = 0.6f;
  float _deckUpValue = 0.02f;  // metres by which the closing hands lift the board
  engine::Ease _prepareEase = engine::Ease::OutCubic;
  float _handsGrip = 1.5f;
  float _handsGripDuration = 0.25f;
  float _raiseDuration = 0.7f;
  engine::Ease _raiseEase = engine::Ease::InOutSine;
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;

  engine::Ref<engine::SceneObject> _currentProduct, _currentRaiseWp;
  engine::Ref<engine::SceneObject> _setAside;  // of some food there is none
};

}  // namespace Kitchen::SceneParts::ColdProcessing
