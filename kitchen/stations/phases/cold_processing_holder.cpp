/*
 * Carries out the part of the cold table's holder that is more than a getter: building the
 * switcher and following one product from pick to pick. PickProduct starts a product by taking its
 * id and view from the hub and forgetting the processed object of the one before. DisposeProduct
 * and HubStart then act on what was remembered, so their effect depends on when they are called
 * relative to the next pick.
 */
#include "kitchen/stations/phases/cold_processing_holder.h"

#include "engine/data/codecs.h"
#include "gameplays/camera/main_camera_controller.h"
#include "kitchen/core/kitchen_state_machine.h"
#include "kitchen/core/products/product_view.h"
#include "kitchen/stations/cold/chopping/cutting_chop.h"
#include "kitchen/stations/cold/deck/cold_processing_ending.h"
#include "kitchen/stations/cold/deck/i_place_to_deck.h"
#include "kitchen/stations/cold/deck/start_character.h"
#include "kitchen/stations/cold/deck/table_deck.h"
#include "kitchen/stations/cold/dicing/cutting_cubes.h"
#include "kitchen/stations/cold/garlic/peeling_garlic.h"
#include "kitchen/stations/cold/greens/isolation.h"
#include "kitchen/stations/cold/halving/cutting_horizontal_animation.h"
#include "kitchen/stations/cold/hub/cold_processing_hub.h"
#include "kitchen/stations/cold/hub/products_set.h"
#include "kitchen/stations/cold/jar/jar_open.h"
#include "kitchen/stations/cold/knife/pick_knife.h"
#include "kitchen/stations/cold/knife/pick_knife_cinema.h"
#include "kitchen/stations/cold/leaves/dividing_leafs.h"
#include "kitchen/stations/cold/meat_balls/i_meat_balls.h"
#include "kitchen/stations/cold/mincer/i_mincer.h"
#include "kitchen/stations/cold/peeling/peeling_universal.h"
#include "kitchen/stations/cold/pouring/i_pick_deck.h"
#include "kitchen/stations/cold/pouring/i_pouring_hand.h"
#include "kitchen/stations/cold/pouring/pouring_knife.h"
#include "kitchen/stations/cold/pouring/pouring_knife_cinema.h"
#include "kitchen/stations/cold/press/i_press_cutlet.h"
#include "kitchen/stations/cold/remove_part/remove_part.h"
#include "kitchen/stations/cold/rings/dividing.h"
#include "kitchen/stations/cold/shrimps/peeling_shrimp.h"
#include "kitchen/stations/cold/sink/i_sink.h"
#include "kitchen/stations/cold/slicing/cutting_pieces_cinema_second.h"
#include "kitchen/stations/cold/throwing/throw_product_animation.h"
#include "kitchen/stations/cold/tipping/deck_pouring_hands.h"

namespace Kitchen {

// clang-format off
REFLECT(ColdProcessingHolder, Component, _kitchenStateMachine, _mainCameraController,
        // The knife and the plate.
        _pickKnife, _pickKnifeCinema, _cuttingPiecesCinemaSecond, _pickDeck, _pouringKnife, _pouringKnifeCinema,
        _pouringHand, _placeToDeck, _dividing,
        // The meat.
        _mincer, _cinemaMincer, _pressCutlet, _meatballs,
        // The sink, peels and greens.
        _isolation, _cuttingChop, _peelingShrimp, _peelingGarlic, _cuttingCubes,
        _sink, _dividingLeafs,
        // The table itself.
        _hub, _deck, _ending, _startCharacterAnimation, _startCharacterPick, _cuttingHorizontalAnimation, _jarOpen,
        _throwProductAnimation, _peelingUniversal, _removePart, deckPouringHands)
// clang-format on

void ColdProcessingHolder::OnStart() {
  // Needs both injected services, which is why the switcher is made at the start and not with the
  // object.
  _switcher.emplace(*_kitchenStateMachine, *_mainCameraController);
}

// The product must not be null, as its id and view are read at once. The product state is left as
// it was.
void ColdProcessingHolder::PickProduct(engine::Ref<Kitchen::ColdProcessingHub::Product> product) {
  _product = product;
  // Goes through the two-argument overload so that id and view change together and describe the
  // same product.
  RefreshProductView(product->ProductId(), product->ProductView());
  // The old object belonged to the previous product. Left in place, it would be handed to the next
  // step as if it were the new one.
  _processedProduct = nullptr;
}

// Does nothing before the first pick. The reference is kept afterwards, so a second call reaches
// the same product again, and the current id and view stay set.
void ColdProcessingHolder::DisposeProduct() {
  if (_product) _product->Dispose();
}

void ColdProcessingHolder::RefreshProductView(ProductId product, engine::Ref<ProductView> view) {
  _currentProductId = product;
  _currentProductView = view;
}

// Acts on the view that is current at the time of the call. It therefore has to come before the
// next PickProduct: after it, the view hidden would be that of the product just picked.
void ColdProcessingHolder::HubStart() {
  // The view can be null, either before the first pick or because a null one was stored. The
  // object that owns the view is switched off, and the reference itself is kept.
  if (_currentProductView) _currentProductView->Owner()->SetActive(false);
}

}  // namespace Kitchen
