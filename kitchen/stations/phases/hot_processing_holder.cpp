/*
 * Names the hot holder's scene references for reflection, and does nothing else, as the getters
 * are all in the header.
 */
#include "kitchen/stations/phases/hot_processing_holder.h"

#include "engine/data/codecs.h"
#include "kitchen/stations/hot/breading/i_breading.h"
#include "kitchen/stations/hot/breading/i_spice_mill.h"
#include "kitchen/stations/hot/common/hot_processing_waypoints_holder.h"
#include "kitchen/stations/hot/fryer/i_deep_frying.h"
#include "kitchen/stations/hot/grill/i_grill.h"
#include "kitchen/stations/hot/sauce/i_sauce_data.h"

namespace Kitchen {

// Covers each field of the class, which keeps no run-time state. spiceMillAnimationObject stands
// here without an underscore because the field is spelled so.
REFLECT(HotProcessingHolder, Component, _grill, _sauceData, _deepFrying, _breading, spiceMillAnimationObject,
        _waypointsHolder)

}  // namespace Kitchen
