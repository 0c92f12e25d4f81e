/*
 * Supplies the reflection entries for the zone types and the holder, whose zone references are
 * listed by name.
 */
#include "village/zones/zones_holder.h"

#include "engine/data/codecs.h"

namespace Village {

REFLECT(BazaarZone, BaseZone)
REFLECT(WarehouseZone, BaseZone)
REFLECT(BarnZone, BaseZone)
REFLECT(PizzaZone, BaseZone)
REFLECT(GardenZone, BaseZone)
REFLECT(BurgerZone, BaseZone)
REFLECT(ZonesHolder, Component, _bazaar, _warehouse, _barn, _pizza, _garden, _burger)

}  // namespace Village
