// How the child plays the mini-games that are one plain gesture each.

#include "engine/drawing/camera.h"
#include "engine/platform/screen.h"
#include "gameplays/drag_distance/drag_distance_gameplay_controller.h"
#include "gameplays/drag_n_drop/drag_n_drop_set.h"
#include "gameplays/hold/simple_hold_gameplay_controller.h"
#include "gameplays/simple_tap/simple_tap_gameplay_controller.h"
#include "gameplays/swipe/swipe_gameplay_controller.h"
#include "gameplays/trace_distance/trace_distance_gameplay_controller.h"
#include "tests/rehearsal/child/child.h"

namespace Rehearsal {
namespace {

using engine::Collider;
using engine::Screen;
using engine::vec2;

Offer OfferOfTap(const Gameplays::SimpleTap::SimpleTapGameplayController& game) {
  InputManager::InputItems items;
  for (const auto& entry : game.ActiveGameplays()) {
    // A single entry without items is enough to make it a tap at the start given, whatever the
    // others have collected so far.
    if (entry->Items().empty()) return {.move = [](Child& child, vec2 start, const Collider*) { child.Tap(start); }};
    items.insert(items.end(), entry->Items().begin(), entry->Items().end());
  }
  return TapOneOf(ThingsOf(items));
}

Offer OfferOfSwipe(const Gameplays::Swipe::SwipeGameplayController& game) {
  if (!game.InProgress()) return {};
  // Without a collider the list stays empty, and the swipe isn't tied to a thing.
  return {.things = game.Collider() ? Things{game.Collider()} : Things(),
          .move =
              [&game](Child& child, vec2 start, const Collider*) {
                // The wanted direction, up to 25 degrees off to either side. A target vector of
                // (0, 1) is 90 degrees, so the stroke goes somewhere between 65 and 115.
                const float angle =
                    std::atan2(game.TargetVector().y, game.TargetVector().x) + glm::radians(child.Chance(-25, 25));
                // The length goes by the screen's height: 200 to 300 pixels on one of 1000.
                child.Stroke(start, start + vec2(std::cos(angle), std::sin(angle)) * Screen::Height() *
                                                child.Chance(0.2f, 0.3f));
              },
          .withTip = game.Settings().WithTip()};
}

/// The finger lifts where it came down, so the thing's drop target must reach over its resting place.
void PressInPlaceOfDrag(Child& child, vec2 start, const Collider& thing, const Collider& target) {
  const Sight sight(thing);
  const auto missesTarget = [&](const vec2& point) { return !target.Raycast(MainCamera().ScreenRay(point)); };
  // One visible point beside the target is enough to complain, since the child may press at any of
  // them. The tap follows all the same.
  if (std::ranges::any_of(sight.Points(), missesTarget)) {
    child.Complain(thing.Owner()->Path() + " lies beside its drop target, so a slow press doesn't send it there");
  }
  child.Tap(start);
}

Offer OfferOfDrag(const Gameplays::DragNDrop::DragNDropGameplayController& game) {
  Offer offer;
  if (!game.InProgress() || game.Paused) return offer;
  for (const auto& set : game.Sets()) {
    if (set->Object() && set->Object()->Collider->IsRunning()) offer.things.push_back(set->Object()->Collider);
  }
  if (offer.things.empty()) return offer;
  offer.move = [&game](Child& child, vec2 start, const Collider* thing) {
    // The thing has to be one that a set accepts, as the result is used without a look; the
    // offer's things come from these same sets.
    const auto set = std::ranges::find_if(game.Sets(), [&](const auto& set) { return set->Object()->Validate(thing); });
    if (child.slow) return PressInPlaceOfDrag(child, start, *thing, *(*set)->Target()->Collider);
    // Aimed at before the press, while the thing still lies in its resting place.
    const vec2 place = child.Aim(*(*set)->Target()->Collider);
    child.Press(start);
    child.MoveTo(place);
    child.Wait(0.2f);
    child.Lift();
  };
  return offer;
}

Offer OfferOfTrace(const Gameplays::TraceDistance::TraceDistanceGameplayController& game) {
  if (!game.InProgress()) return {};
  return {.move =
              [&game](Child& child, vec2 start, const Collider*) {
                const auto& tip = game.Settings().TipWp;
                // Circles around the tip where there is one, otherwise around the start.
                const vec2 middle = tip ? child.Near(OnScreen(tip->Position())) : start;
                child.Press(middle);
                // The loop has no end of its own: it goes on until a call on the child breaks it
                // off. A step of 1 radian is about 57 degrees, so a turn takes a little over six
                // moves.
                for (float angle = 0;; angle += 1) {
                  child.MoveTo(middle +
                               vec2(std::cos(angle), std::sin(angle)) * Screen::Height() * child.Chance(0.12f, 0.2f));
                }
              },
          .withTip = game.Settings().WithTip()};
}

Offer OfferOfHold(const Gameplays::Hold::SimpleHoldGameplayController& game) {
  const Things things = ThingsOf(game.Settings().InputItems);
  // Items that yield no things mean that none can be touched now, so there is no offer. Where the
  // game lists no items at all, both sides are empty and the press is free to go anywhere.
  if (!game.InProgress() || things.empty() != game.Settings().InputItems.empty()) return {};
  return {things, [](Child& child, vec2 start, const Collider*) {
            // The finger isn't lifted here; Hold has the last word.
            child.Press(start);
            child.Hold();
          }};
}

Offer OfferOfGrating(const Gameplays::DragDistance::DragDistanceGameplayController& game) {
  if (!game.InProgress()) return {};
  // The settings are kept by reference, so the places of the grated thing and of both limiters are
  // read when the child plays.
  return {.move = [&settings = game.Settings()](Child& child, vec2, const Collider*) {
    child.Press(child.Near(OnScreen(settings.DragObject->Owner()->Position())));
    child.Scrub(OnScreen(settings.Limiter1->Position()), OnScreen(settings.Limiter2->Position()));
  }};
}

const Player tapPlayer(OfferOfTap);
const Player swipePlayer(OfferOfSwipe);
const Player dragPlayer(OfferOfDrag);
const Player tracePlayer(OfferOfTrace);
const Player holdPlayer(OfferOfHold);
const Player gratingPlayer(OfferOfGrating);

}  // namespace
}  // namespace Rehearsal
