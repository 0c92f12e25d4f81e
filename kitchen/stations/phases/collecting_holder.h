/*
 * Lets the collecting steps reach the fridge, the rack, the shelves and the chef's path through
 * one interface. The references are handed out by plain getters. The one thing that changes during
 * play is the last product id, which a collecting step writes and a later one reads.
 */
#pragma once

#include <vector>

#include "app/product_id.h"
#include "engine/objects/component.h"

namespace Kitchen::SceneParts::Collecting {
class IFridge;
class IRack;
class IShelvesTake;
}  // namespace Kitchen::SceneParts::Collecting

namespace Kitchen {

/// The fridge and the rack, for the steps that fetch the ingredients.
class ICollectingHolder {
 public:
  virtual ~ICollectingHolder() = default;
  virtual engine::Ref<SceneParts::Collecting::IFridge> Fridge() const = 0;
  virtual engine::Ref<SceneParts::Collecting::IRack> Rack() const = 0;
  virtual engine::Ref<SceneParts::Collecting::IShelvesTake> ShelvesTake() const = 0;
  /// The waypoints of the chef's walk.
  virtual const std::vector<engine::Ref<engine::SceneObject>>& ChefPath() const = 0;
  /// What was collected last; the hand puts it on the table.
  virtual ProductId LastProductId() const = 0;
  // Overwrites the id before it, so one product is remembered at a time and has to be used before
  // the next is collected.
  virtual void SetLastProductId(ProductId product) = 0;
};

class CollectingHolder : public engine::Component, public ICollectingHolder {
  REFLECTED(CollectingHolder)
 public:
  engine::Ref<SceneParts::Collecting::IFridge> Fridge() const override { return _fridge; }
  engine::Ref<SceneParts::Collecting::IRack> Rack() const override { return _rack; }
  engine::Ref<SceneParts::Collecting::IShelvesTake> ShelvesTake() const override { return _shelvesTake; }
  // Returns the holder's own vector without a copy, so the reference must not be kept longer than
  // the holder lives. The list may be empty.
  const std::vector<engine::Ref<engine::SceneObject>>& ChefPath() const override { return _chefPath; }
  ProductId LastProductId() const override { return _lastProductId; }
  void SetLastProductId(ProductId product) override { _lastProductId = product; }

 private:
  engine::Ref<SceneParts::Collecting::IFridge> _fridge;
  engine::Ref<SceneParts::Collecting::IRack> _rack;
  engine::Ref<SceneParts::Collecting::IShelvesTake> _shelvesTake;
  std::vector<engine::Ref<engine::SceneObject>> _chefPath;

  // Unknown means that nothing has been collected yet. No method sets it back by itself.
  ProductId _lastProductId = ProductId::Unknown;
};

}  // namespace Kitchen
