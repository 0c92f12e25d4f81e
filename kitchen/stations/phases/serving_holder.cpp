/*
 * Names the serving holder's scene references for reflection; the picked product is run-time state
 * and stays off the list.
 */
#include "kitchen/stations/phases/serving_holder.h"

#include "engine/data/codecs.h"
#include "kitchen/stations/assembly/serving/issuing_order.h"
#include "kitchen/stations/assembly/serving/packing.h"
#include "kitchen/stations/assembly/serving/packing_animation.h"
#include "kitchen/stations/assembly/serving/picking.h"

namespace Kitchen {

REFLECT(ServingHolder, Component, _packing, _picking, _packingAnimation, _issuingOrder)

}  // namespace Kitchen
