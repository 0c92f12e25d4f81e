/*
 * Gives each village zone its own type, tied to its flag through the base constructor, so that a
 * field or getter accepts only the matching kind. Callers use the interface to get one zone by
 * type, or all of them as base references. The holder component implements it from its own fields
 * and creates no zones itself.
 */
#pragma once

#include "village/zones/base_zone.h"

namespace Village {

class BazaarZone : public BaseZone {
  REFLECTED(BazaarZone)
 public:
  BazaarZone() : BaseZone(ZoneId::Bazaar) {}
};

class WarehouseZone : public BaseZone {
  REFLECTED(WarehouseZone)
 public:
  WarehouseZone() : BaseZone(ZoneId::Warehouse) {}
};

class BarnZone : public BaseZone {
  REFLECTED(BarnZone)
 public:
  BarnZone() : BaseZone(ZoneId::Barn) {}
};

class PizzaZone : public BaseZone {
  REFLECTED(PizzaZone)
 public:
  PizzaZone() : BaseZone(ZoneId::Pizza) {}
};

class GardenZone : public BaseZone {
  REFLECTED(GardenZone)
 public:
  GardenZone() : BaseZone(ZoneId::Garden) {}
};

class BurgerZone : public BaseZone {
  REFLECTED(BurgerZone)
 public:
  BurgerZone() : BaseZone(ZoneId::Burger) {}
};

class IZonesHolder {
 public:
  virtual ~IZonesHolder() = default;

  virtual BazaarZone& Bazaar() const = 0;
  virtual WarehouseZone& Warehouse() const = 0;
  virtual BarnZone& Barn() const = 0;
  virtual PizzaZone& Pizza() const = 0;
  virtual GardenZone& Garden() const = 0;
  virtual BurgerZone& Burger() const = 0;
  /// In the order above.
  virtual std::vector<engine::Ref<BaseZone>> AllZones() const = 0;
};

/// The six zones of the village; the scene sets them all.
class ZonesHolder : public engine::Component, public IZonesHolder {
  REFLECTED(ZonesHolder)
 public:
  // Dereferences with no check, so the field must be set before the call. The const applies to the
  // holder, and the caller still gets a zone it can modify.
  BazaarZone& Bazaar() const override { return *_bazaar; }
  WarehouseZone& Warehouse() const override { return *_warehouse; }
  BarnZone& Barn() const override { return *_barn; }
  PizzaZone& Pizza() const override { return *_pizza; }
  GardenZone& Garden() const override { return *_garden; }
  BurgerZone& Burger() const override { return *_burger; }
  std::vector<engine::Ref<BaseZone>> AllZones() const override {
    // Builds a new vector on each call, so reordering or trimming the result leaves the holder's
    // fields unchanged.
    return {_bazaar, _warehouse, _barn, _pizza, _garden, _burger};
  }

 private:
  // The REFLECT list for this class repeats these field names, so a rename must be made in both
  // places.
  engine::Ref<BazaarZone> _bazaar;
  engine::Ref<WarehouseZone> _warehouse;
  engine::Ref<BarnZone> _barn;
  engine::Ref<PizzaZone> _pizza;
  engine::Ref<GardenZone> _garden;
  engine::Ref<BurgerZone> _burger;
};

}  // namespace Village
