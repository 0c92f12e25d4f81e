// How the child washes, peels and slices.

#include "gameplays/mesh_slicer/sample_mouse_slicer.h"
#include "gameplays/washing/dirt_pieces.h"
#include "gameplays/washing/washing_gameplay_controller.h"
#include "gameplays/washing/washing_product.h"
#include "kitchen/games/peeling/peel_main_object.h"
#include "kitchen/games/peeling/peel_piece.h"
#include "tests/rehearsal/child/child.h"

namespace Rehearsal {
namespace {

/// Now a tap, now a rub from one of the pieces to the next, which have turned away a little by the time it gets there.
template <class Pieces>
void TapOrRub(Child& child, engine::vec2 start, const Pieces& pieces) {
  const auto somePiece = [&] {
    // The remainder brings the random number into range: 537 with 8 pieces gives the piece at 1.
    // There has to be at least one piece, or this would divide by zero.
    const auto& piece = pieces[static_cast<std::size_t>(child.Chance(0, 1000)) % pieces.size()];
    return OnScreen(piece->template Get<engine::Collider>()->GetBounds().Center());
  };
  // A slow child doesn't rub. It taps right on a piece, while the quick one's tap goes to the
  // start it was given.
  if (child.slow && !pieces.empty()) return child.Tap(somePiece());
  if (child.Chance(0, 1) < 0.3f) return child.Tap(start);
  child.Press(start);
  // Whether pieces are left is asked before each stroke, because somePiece can't choose from none.
  for (int stroke = 0; stroke < 6 && !pieces.empty(); ++stroke) child.MoveTo(somePiece(), 0.3f);
  child.Lift();
}

Offer OfferOfWashing(const Gameplays::Washing::WashingGameplayController& game) {
  if (!game.IsWashing()) return {};
  // The product is asked for when the move is played, not when the offer is made.
  return {ThingsOf(game.Product()->InputItems()), [&game](Child& child, engine::vec2 start, const engine::Collider*) {
            TapOrRub(child, start, game.Product()->RemainingPieces());
          }};
}

Offer OfferOfPeeling(const Gameplays::Peeling::PeelMainObject& product) {
  if (!product.IsListening()) return {};
  // Names no things and leaves the given start unused: the finger goes to the product's own place
  // on the screen, which is why that has to be in the picture.
  return {.move = [&product](Child& child, engine::vec2, const engine::Collider*) {
    if (!IsInPicture(product.Owner()->Position())) child.Complain(product.Owner()->Path() + " is outside the picture");
    TapOrRub(child, child.Near(OnScreen(product.Owner()->Position())), product.PeelPieces());
  }};
}

Offer OfferOfSlicing(const Gameplays::MeshSlicer::SampleMouseSlicer&) {
  return {.move = [](Child& child, engine::vec2 start, const engine::Collider*) { child.Tap(start); }};
}

const Player washingPlayer(OfferOfWashing);
const Player peelingPlayer(OfferOfPeeling);
const Player slicingPlayer(OfferOfSlicing);

}  // namespace
}  // namespace Rehearsal
