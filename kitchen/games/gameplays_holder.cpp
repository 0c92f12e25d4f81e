/*
 * Registers GameplaysHolder and its twelve controller references with the engine's reflection; the
 * includes bring in the controller classes that the references point to.
 */
#include "kitchen/games/gameplays_holder.h"

#include "engine/data/codecs.h"
#include "gameplays/drag_distance/drag_distance_gameplay_controller.h"
#include "gameplays/drag_n_drop/drag_n_drop_gameplay_controller.h"
#include "gameplays/hold/simple_hold_gameplay_controller.h"
#include "gameplays/painting/painting_gameplay_controller.h"
#include "gameplays/simple_tap/simple_tap_gameplay_controller.h"
#include "gameplays/swipe/swipe_gameplay_controller.h"
#include "gameplays/trace_distance/trace_distance_gameplay_controller.h"
#include "gameplays/washing/washing_gameplay_controller.h"
#include "kitchen/games/collecting_from_groups/collecting_from_groups_gameplay_controller.h"
#include "kitchen/games/collecting_with_list/collecting_with_list_gameplay_controller.h"
#include "kitchen/games/cutting_pieces/cutting_pieces_gameplay_controller.h"
#include "kitchen/games/peeling/peeling_gameplay_controller.h"

namespace Kitchen {

// The class has no code that assigns these fields, so a new one has to be listed here too, or its
// getter would return an empty reference.
REFLECT(GameplaysHolder, Component, _fridgeCollecting, _rackCollecting, _tapGameplay, _washingGameplay,
        _peelingGameplay, _cuttingPiecesGameplay, _holdGameplay, _swipeGameplay, _dragNDropGameplay,
        _traceDistanceGameplay, _dragDistanceGameplay, _paintingGameplay)

}  // namespace Kitchen
