/*
 * Names the collecting holder's scene references for reflection; the last product id is run-time
 * state and stays off the list.
 */
#include "kitchen/stations/phases/collecting_holder.h"

#include "engine/data/codecs.h"
#include "kitchen/stations/cold/collecting/fridge.h"
#include "kitchen/stations/cold/collecting/rack.h"
#include "kitchen/stations/cold/collecting/shelves_take.h"

namespace Kitchen {

REFLECT(CollectingHolder, Component, _fridge, _rack, _shelvesTake, _chefPath)

}  // namespace Kitchen
