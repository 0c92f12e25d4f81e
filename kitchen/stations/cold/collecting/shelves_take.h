#pragma once

#include "engine/core/action.h"
#include "engine/objects/component.h"

namespace Gameplays::CollectingWithList {
class Product;
}
namespace Kitchen::SceneParts::Common {
class IGrabber;
}

namespace Kitchen::SceneParts::Collecting {

/// Takes a product off the fridge's shelves while the child watches.
class IShelvesTake {
 public:
  virtual ~IShelvesTake() = default;
  /// For cameras to follow.
  virtual engine::Ref<engine::SceneObject> FocusRoot() const = 0;
  virtual void SetFocusAtProduct(const Gameplays::CollectingWithList::Product& product) = 0;
  virtual void PlayAnimation(engine::Ref<Common::IGrabber> grabber,
                             const Gameplays::CollectingWithList::Product& product, engine::Action<> onComplete) = 0;
};

class ShelvesTake : public engine::Component, public IShelvesTake {
  REFLECTED(ShelvesTake)
 public:
  engine::Ref<engine::SceneObject> FocusRoot() const override { return _focusRoot; }
  void SetFocusAtProduct(const Gameplays::CollectingWithList::Product& product) override;
  void PlayAnimation(engine::Ref<Common::IGrabber> grabber, const Gameplays::CollectingWithList::Product& product,
                     engine::Action<> onComplete) override;

 private:
  engine::Ref<engine::SceneObject> _focusRoot;
  engine::Ref<engine::SceneObject> _shoulder;  // of the hand: in front, so that its arm stays clear of the shelf above
};

}  // namespace Kitchen::SceneParts::Collecting
