/*
 * Hangs the greens under prepared places, sends them there and deals out landing spots for their
 * leaves. AddGreen comes first, then one of the RefreshParents methods, then MoveGreens, which
 * relies on the parents set before. Gather uses up the spots that SetGatheringWps has shuffled,
 * one for each pick.
 */
#include "kitchen/stations/cold/greens/isolation.h"

#include <algorithm>
#include <stdexcept>

#include "app/helpers/list_extensions.h"
#include "engine/core/log.h"
#include "engine/data/codecs.h"
#include "engine/tween/sequence.h"
#include "kitchen/stations/cold/greens/green_isolation_element.h"
#include "sound/players/peeling_players.h"

namespace Kitchen::SceneParts::ColdProcessing {

REFLECT(Isolation::WaypointsInfo, void, Waypoints)
REFLECT(Isolation, Component, _movingWaypointsInfos, _deckWp, _hideWp, _sfxHandler)

IIsolation::Greens Isolation::ElementsFromLeft() const {
  // Sorts a copy, so Elements keeps the order in which the greens were added. Greens with equal x
  // stay in that order too.
  Greens greens = _elements;
  std::ranges::stable_sort(greens, {}, [](const auto& green) { return green->Owner()->Position().x; });
  return greens;
}

void Isolation::HangUnder(std::vector<Wp> places) {
  std::ranges::stable_sort(places, {}, [](const Wp& place) { return place->Position().x; });
  const Greens greens = ElementsFromLeft();
  for (std::size_t i = 0; i < greens.size(); ++i) {
    // Both lists run from left to right, so the leftmost green gets the leftmost place. With too
    // few places they are reused: five greens on three places get 0, 1, 2, 0, 1. With none, the
    // greens hang under this object itself.
    greens[i]->Owner()->SetParent(places.empty() ? Owner() : places[i % places.size()].Get());
  }
}

void Isolation::RefreshParents() {
  for (const WaypointsInfo& layout : _movingWaypointsInfos) {
    if (layout.Waypoints.size() == _elements.size()) return HangUnder(layout.Waypoints);
  }
  throw std::invalid_argument(
      // "the scene part Isolation has no waypoints for so many greens: ..."
      engine::Concat("В ScenePart Isolation отсутствует вариант WP для растений в количестве ", _elements.size()));
}

void Isolation::RefreshParentsWithNearestLayout() {
  std::vector<Wp> nearest;
  for (const WaypointsInfo& layout : _movingWaypointsInfos) {
    const std::size_t places = layout.Waypoints.size();
    // Until a layout is large enough, a larger one wins; after that, a smaller one that still has
    // room for all. For three greens and layouts of 2, 5 and 4 places, the choice goes from 2 to 5
    // to 4.
    const bool isBetter = nearest.size() < _elements.size() ? places > nearest.size()
                                                            : places >= _elements.size() && places < nearest.size();
    if (isBetter) nearest = layout.Waypoints;
  }
  HangUnder(nearest);
}

void Isolation::SetGatheringWps(const std::vector<Wp>& gatherWaypoints) {
  std::vector<Wp> shuffled = gatherWaypoints;
  App::ListExtensions::Shuffle(shuffled);
  _gatherWaypointsQueue.assign(shuffled.begin(), shuffled.end());
}

void Isolation::MoveGreens(engine::Action<> onComplete) {
  const engine::Sequence starts = engine::Sequence::Create();
  for (const engine::Ref<GreenIsolationElement>& green : ElementsFromLeft()) {
    // Each glide is created only when its turn comes, 0.15 seconds after the one before. The green
    // is captured by value, because the callback runs after this loop and its temporary list are
    // gone.
    starts.AppendCallback({green.Get(), [green] { green->MoveBack(); }}).AppendInterval(0.15f);
  }
  starts.OnComplete(onComplete);
}

void Isolation::Gather(engine::Ref<GreenIsolationElement> plant) {
  if (_sfxHandler) _sfxHandler->PlaySFX(Sound::GreensPickSFXPlayer::Pluck);
  if (_gatherWaypointsQueue.empty()) {
    // The leaves must still come off, or the child would tap the bunch for ever.
    engine::LogWarning(DebugName(), " has no free spot on the board for more leaves");
    return plant->Gather(*_hideWp);
  }
  // Copied, not referenced, since pop_front destroys the element. Once taken, a spot isn't given
  // out again.
  const Wp spot = _gatherWaypointsQueue.front();
  _gatherWaypointsQueue.pop_front();
  plant->Gather(*spot);
}

void Isolation::Dispose() {
  Owner()->SetActive(false);
  for (const engine::Ref<GreenIsolationElement>& green : _elements) green->Dispose();
}

}  // namespace Kitchen::SceneParts::ColdProcessing
