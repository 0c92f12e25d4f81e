// How the child saws slices.

#include "engine/platform/screen.h"
#include "kitchen/games/cutting_pieces/knife.h"
#include "tests/rehearsal/child/child.h"

namespace Rehearsal {
namespace {

/// Mostly to and fro along the blade; now and then a tap, after which it watches the knife do the work.
Offer OfferOfKnife(const Gameplays::CuttingPieces::Knife& knife) {
  if (knife.IsInputBlocked()) return {};
  const auto saw = [&knife](Child& child, engine::vec2, const engine::Collider*) {
    const engine::vec3 blade = knife.Owner()->Position();
    if (!IsInPicture(blade)) child.Complain(knife.Owner()->Path() + " is outside the picture");
    const engine::vec2 middle = child.Near(OnScreen(blade));
    if (child.Chance(0, 1) < 0.25f) {
      child.Tap(middle);
      return child.Wait(3);
    }
    const engine::vec2 along = glm::normalize(OnScreen(blade + engine::kForward * 0.01f) - OnScreen(blade));
    const engine::vec2 stroke = along * (engine::Screen::Height() * child.Chance(0.08f, 0.15f));
    child.Press(middle);
    child.Scrub(middle + stroke, middle - stroke);
  };
  return {.move = saw, .withTip = true};
}

const Player knifePlayer(OfferOfKnife);

}  // namespace
}  // namespace Rehearsal
