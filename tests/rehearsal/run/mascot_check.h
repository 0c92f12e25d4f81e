#pragma once

#include <string>
#include <vector>

#include "tests/rehearsal/child/offer.h"

namespace Rehearsal {

/// Whether it is there, but not at the far end of a jab, where its finger is stretched out.
bool IsMascotStillMoving();

/// While it points: whether its finger's line on the screen first meets something else than what is on offer, whether
/// a part of it is hidden or outside the picture, and whether it stands on something.
std::vector<std::string> FlawsOfPointing(const Offer& offer);

}  // namespace Rehearsal
