/*
 * Pushes cut slices off a board into a bowl, either by the child's swipes or by the chef in a
 * cinema step. The storyboards do not move anything themselves: they forward to a station taken
 * from _coldProcessingHolder and hand their callbacks straight to it. On entry the station is
 * loaded with the current product. On exit its bowl becomes the processed product, while the
 * station and its board stay on the table until a switcher clears them away.
 */
#include "kitchen/stations/cold/pouring/pouring_knife_storyboards.h"

#include "engine/cameras/virtual_camera.h"
#include "engine/data/codecs.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/games/cutting_pieces/cutting_pieces_gameplay_controller.h"
#include "kitchen/stations/cold/deck/table_deck.h"
#include "kitchen/stations/cold/pouring/pouring_knife.h"
#include "kitchen/stations/cold/pouring/pouring_knife_cinema.h"
#include "kitchen/stations/phases/cold_processing_holder.h"

namespace Kitchen::Storyboards::ColdProcessing::PouringKnife {

REFLECT(PouringKnifeStoryboard, SequenceStoryBoard, _coldProcessingHolder, _gameplaysHolder, _productsFactory, Prepare,
        PouringAction)
REFLECT(PouringKnifeAction, AbstractSwypeGameplayStoryboard, _coldProcessingHolder)
REFLECT(PouringKnifeCinemaStoryboard, SimpleCinemaStoryBoard, _productsFactory, _gameplaysHolder, _coldProcessingHolder,
        _cameras, SetCamerasFollow, Prepare, Action, DeckOut, WaitForAnimationCallback)

namespace {

// The two stations come in as a template argument, so all that is asked of them here is an Init
// that takes these three values.
template <class Station>
void LoadSlices(Station& station, const IColdProcessingHolder& table, const ProductsFactory& factory) {
  station.Init(table.CurrentProductId(), table.ProductState(), Cold::PouringProductsOf(factory));
}

// The station brings its own board, so the table's deck and the product of the cutting game have
// to make room for it. Of these two, the clean-up in LeaveBowl switches only the deck on again.
void HideTableDeck(const IColdProcessingHolder& table, const IGameplaysHolder& games) {
  table.Deck()->SetState(false);
  games.CuttingPiecesGameplay()->SetProductState(false);
}

template <class Station>
void LeaveBowl(const AbstractStoryBoard* step, engine::Ref<Station> station, IColdProcessingHolder& table) {
  table.SetProcessedProduct(station->Plate());
  // This runs later, after the function has returned, so the station and the deck are captured by
  // value. The table's deck comes back last, once the station's own board is gone, so that the two
  // do not stand there together.
  const auto clearAway = [station, tableDeck = table.Deck()] {
    station->Dispose();
    station->DisposeDeck();
    tableDeck->SetState(true);
  };
  table.ColdProcessingSwitcher().AddSwitcher({BaseSwitcher::At("G_ColdProcessing_Dividing"), {step, clearAway}});
}

}  // namespace

void PouringKnifeStoryboard::EnterInner() {
  // A step that is entered again must begin with the first stroke.
  _isFirstAction = true;
  LoadSlices(*_coldProcessingHolder->PouringKnife(), *_coldProcessingHolder, *_productsFactory);
}

void PouringKnifeStoryboard::Prepare(engine::Action<> callback) {
  _coldProcessingHolder->PouringKnife()->Prepare(std::move(callback));
  HideTableDeck(*_coldProcessingHolder, *_gameplaysHolder);
}

void PouringKnifeStoryboard::PouringAction(engine::Action<> callback) {
  const auto knife = _coldProcessingHolder->PouringKnife();
  // std::exchange returns the old value and clears the flag in one go. The first call sees true
  // and plays FirstAction; later calls see false and play SecondAction, which also takes the
  // transform of the table's deck, although that deck is switched off by then.
  if (std::exchange(_isFirstAction, false)) return knife->FirstAction(std::move(callback));
  knife->SecondAction(std::move(callback), _coldProcessingHolder->Deck()->DeckTransform());
}

void PouringKnifeStoryboard::ExitInner() {
  LeaveBowl(this, _coldProcessingHolder->PouringKnife(), *_coldProcessingHolder);
}

Gameplays::Swipe::SwipeGameplayComponentsSettings PouringKnifeAction::SwipeGameplayComponentsSettings() {
  return _coldProcessingHolder->PouringKnife()->SwipeGameplayComponentsSettings();
}

void PouringKnifeCinemaStoryboard::EnterInner() {
  // Here the deck goes at once on entry, while the swipe version hides it only in its Prepare.
  HideTableDeck(*_coldProcessingHolder, *_gameplaysHolder);
  LoadSlices(*_coldProcessingHolder->PouringKnifeCinema(), *_coldProcessingHolder, *_productsFactory);
}

void PouringKnifeCinemaStoryboard::SetCamerasFollow() {
  // The cameras follow the station's own board, since the table's deck has been off since entry.
  const auto surface = _coldProcessingHolder->PouringKnifeCinema()->DeckSurfaceWp();
  for (const auto& camera : _cameras) camera->SetFollow(surface.Get());
}

void PouringKnifeCinemaStoryboard::Prepare(engine::Action<> callback) {
  _coldProcessingHolder->PouringKnifeCinema()->Prepare(std::move(callback));
}

void PouringKnifeCinemaStoryboard::Action(engine::Action<> callback) {
  _coldProcessingHolder->PouringKnifeCinema()->Action(std::move(callback));
}

void PouringKnifeCinemaStoryboard::DeckOut(engine::Action<> callback) {
  _coldProcessingHolder->PouringKnifeCinema()->DeckOut(std::move(callback));
}

void PouringKnifeCinemaStoryboard::WaitForAnimationCallback(engine::Action<> callback) {
  _coldProcessingHolder->PouringKnifeCinema()->WaitForAnimationCallback(std::move(callback));
}

void PouringKnifeCinemaStoryboard::ExitInner() {
  LeaveBowl(this, _coldProcessingHolder->PouringKnifeCinema(), *_coldProcessingHolder);
}

}  // namespace Kitchen::Storyboards::ColdProcessing::PouringKnife
