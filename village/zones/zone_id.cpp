/*
 * Turns zone flags into a navigation area mask by looking up each flag's area by name on every
 * call.
 */
#include "village/zones/zone_id.h"

#include <utility>

#include "engine/navigation/navigation.h"

namespace Village::NavMeshAreaComparer {

std::uint32_t GetAreaMask(ZoneId zones) {
  static constexpr std::pair<ZoneId, const char*> kAreaNames[] = {
      {ZoneId::Walkable, "Walkable"},   {ZoneId::NotWalkable, "Not Walkable"},
      {ZoneId::Jump, "Jump"},           {ZoneId::Bazaar, "Bazaar"},
      {ZoneId::Warehouse, "Warehouse"}, {ZoneId::Barn, "Barn"},
      {ZoneId::Pizza, "Pizza"},         {ZoneId::Garden, "Garden"},
      {ZoneId::Burger, "Burger"}};
  std::uint32_t mask = 0;
  for (const auto& [zone, name] : kAreaNames) {
    // Passes only flags already set in zones: for 24, 24 | 8 stays 24 but 24 | 32 gives 56; All
    // (-1) passes every row.
    if ((zones | zone) != zones) continue;
    if (const int area = engine::Navigation::FindArea(name); area >= 0) mask |= 1u << area;
  }
  return mask;
}

}  // namespace Village::NavMeshAreaComparer
