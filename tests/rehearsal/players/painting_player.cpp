// How the child spreads sauce: now it rubs to and fro across the coat, now it only taps.

#include "engine/drawing/sprite_renderer.h"
#include "gameplays/coloring/painting_shape_controller.h"
#include "gameplays/painting/painting_gameplay_controller.h"
#include "gameplays/painting/painting_object.h"
#include "tests/rehearsal/child/child.h"

namespace Rehearsal {
namespace {

Offer OfferOfPainting(const Gameplays::Painting::PaintingGameplayController& game) {
  if (!game.InProgress()) return {};
  const Gameplays::Coloring::PaintingShapeController& shape = game.Target()->Layer().Shape();
  if (!shape.Collider().IsRunning()) return {};
  return {.things = {&shape.Collider()},
          .move =
              [coat = shape.Sprite().GetBounds()](Child& child, engine::vec2 start, const engine::Collider*) {
                if (child.Chance(0, 1) < 0.3f) {
                  child.Tap(start);
                  child.Wait(0.5f);
                  return;
                }
                child.Press(start);
                for (int stroke = 0; stroke < 6; ++stroke) {
                  // Even strokes end in the last fifth of the width and odd ones in the first, so
                  // from the second on each crosses at least 0.6 of it.
                  const float side = stroke % 2 ? child.Chance(0, 0.2f) : child.Chance(0.8f, 1);
                  // The shares go along x, y and z: across by side, at half the height, and
                  // anywhere in depth. A side of 0.9 on a coat from 0 to 2 gives an x of 1.8.
                  child.MoveTo(OnScreen(glm::mix(coat.min, coat.max, engine::vec3(side, 0.5f, child.Chance(0, 1)))));
                }
                child.Lift();
              },
          .alsoHinted = {game.Brush()}};
}

const Player paintingPlayer(OfferOfPainting);

}  // namespace
}  // namespace Rehearsal
