#pragma once

#include <cstdint>

#include "engine/data/enumeration.h"

namespace Village {

/// The kinds of ground in the village, as flags.
ENUM(ZoneId, Nothing = 0, Walkable = 1, NotWalkable = 2, Jump = 4, Bazaar = 8, Warehouse = 16, Barn = 32, Pizza = 64,
     Garden = 128, Burger = 256, All = -1)

constexpr ZoneId operator|(ZoneId a, ZoneId b) {
  return static_cast<ZoneId>(static_cast<int>(a) | static_cast<int>(b));
}

namespace NavMeshAreaComparer {

/// The navigation areas of these zones, found by their names. One that the ground doesn't know adds nothing.
std::uint32_t GetAreaMask(ZoneId zones);

}  // namespace NavMeshAreaComparer
}  // namespace Village
