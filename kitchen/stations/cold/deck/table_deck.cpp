/*
 * Slides a cutting board to a target and back, both ways in the same time whatever the distance.
 */
#include "kitchen/stations/cold/deck/table_deck.h"

#include "engine/data/codecs.h"
#include "engine/tween/tween.h"

namespace Kitchen::SceneParts::ColdProcessing {

using engine::Action;
using engine::Ease;
using engine::Tween;

REFLECT(TableDeck, Component, _onDeckWp, _cuttingProductWp, _cuttingCubesProductWp, _greenPickOneGreenWps,
        _greenPickTwoGreensWps, MoveBack, SetState)
REFLECT(DeckPreviewProduct, Component, _handWp)

constexpr float kDeckSlideSeconds = 2;

void TableDeck::Move(Wp target, Action<> onComplete) {
  // The target's position is read once, so one that moves meanwhile isn't followed.
  Tween::Move(Owner(), target->Position(), kDeckSlideSeconds).SetEase(Ease::InOutQuad).OnComplete(onComplete);
}

void TableDeck::MoveBack(Action<> onComplete) {
  // Local zero needs no stored start, but is the old place only if the board rested there.
  Tween::MoveLocal(Owner(), engine::vec3(0), kDeckSlideSeconds).SetEase(Ease::InOutQuad).OnComplete(onComplete);
}

}  // namespace Kitchen::SceneParts::ColdProcessing
