#pragma once

#include "engine/data/enumeration.h"

namespace Kitchen {

/// How the product on the table has been cut.
ENUM(ProductState, Base = 0, CuttingSlices = 1, CuttingCubes = 2, Chopped = 3)

}  // namespace Kitchen
