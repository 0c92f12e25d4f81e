/*
 * Registers the private waypoint fields for reflection, the inner set first, then the record and
 * the component that contain it.
 */
#include "kitchen/stations/hot/common/hot_processing_waypoints_holder.h"

#include "engine/data/codecs.h"
#include "engine/objects/scene_object.h"

namespace Kitchen::SceneParts::HotProcessing {

REFLECT(PickToolWps::WpsSet, void, _showWp, _hideWp, _maskotWP)
REFLECT(PickToolWps, void, _grillWps, _sauceWps)
REFLECT(HotProcessingWaypointsHolder, Component, _pickToolWps)

}  // namespace Kitchen::SceneParts::HotProcessing
