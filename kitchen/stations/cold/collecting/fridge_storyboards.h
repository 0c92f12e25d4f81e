#pragma once

#include <algorithm>
#include <deque>

#include "app/product_id.h"
#include "kitchen/core/holders/common_holder.h"
#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/abstract_gameplay_storyboard.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/games/collecting_with_list/collecting_with_list_gameplay_controller.h"
#include "kitchen/stations/phases/collecting_holder.h"

namespace engine {
class VirtualCamera;
}
namespace Kitchen {
class KitchenSceneController;
}

namespace Kitchen::Storyboards {

class FridgeOpening : public SimpleCinemaStoryBoard {
  REFLECTED(FridgeOpening)
 public:
  void OpenDoors();
  void OpenDoorsCalm();

 private:
  engine::Injected<ICollectingHolder> _collectingHolder;
};

class FridgeClosing : public SimpleCinemaStoryBoard {
  REFLECTED(FridgeClosing)
 public:
  void CloseDoors();
  void CloseDoorsCalm();

 private:
  engine::Injected<ICollectingHolder> _collectingHolder;
};

/// The child finds what the phone shows, in one of the fridge's two sets.
class AbstractFridgeCollectingProducts
    : public AbstractGameplayStoryboard<Gameplays::CollectingWithList::CollectingWithListGameplayController> {
  REFLECTED(AbstractFridgeCollectingProducts)
 protected:
  virtual engine::Ref<Gameplays::CollectingWithList::ProductSet> ProductSet() const = 0;
  virtual std::vector<ProductId>& ProductsToCollect() const = 0;

  engine::Ref<Gameplays::CollectingWithList::CollectingWithListGameplayController> GameplayController() const override;
  void StartGameplay() override;
  void ExitInner() override;

  engine::Injected<KitchenSceneController> _sceneController;
  engine::Injected<ICollectingHolder> _collectingHolder;
};

class FridgeDoorCollectingProducts : public AbstractFridgeCollectingProducts {
  REFLECTED(FridgeDoorCollectingProducts)
 protected:
  engine::Ref<Gameplays::CollectingWithList::ProductSet> ProductSet() const override;
  std::vector<ProductId>& ProductsToCollect() const override;
};

class FridgeShelvesCollectingProducts : public AbstractFridgeCollectingProducts {
  REFLECTED(FridgeShelvesCollectingProducts)
 protected:
  engine::Ref<Gameplays::CollectingWithList::ProductSet> ProductSet() const override;
  std::vector<ProductId>& ProductsToCollect() const override;
};

/// The whole visit to the fridge, to watch: a hand takes two products, from different shelves if it can.
class Shelves : public SequenceStoryBoard {
  REFLECTED(Shelves)
 public:
  void OpenDoors();
  void CloseDoors();
  /// With nothing left to take it calls back at once.
  void Grab(engine::Action<> onComplete);
  /// Whatever the burger needs from the fridge and the hand left there is gone at once, for a cut to hide.
  void TakeRest();

  /// Parts components into those below and those above the widest gap in their heights; of equal gaps, the lowest.
  /// False, with both groups empty, when no gap is as wide as `minGap`.
  template <class T>
  static bool TrySplitByLargestYGap(std::vector<T> objects, float minGap, std::vector<T>& lower,
                                    std::vector<T>& upper) {
    lower.clear();
    upper.clear();
    const auto height = [](const T& object) { return object->Owner()->Position().y; };
    std::ranges::stable_sort(objects, {}, height);
    float largest = 0;
    auto split = objects.end();
    for (std::size_t i = 1; i < objects.size(); ++i) {
      const float gap = height(objects[i]) - height(objects[i - 1]);
      if (gap > largest) largest = gap, split = objects.begin() + static_cast<std::ptrdiff_t>(i);
    }
    if (split == objects.end() || largest < minGap) return false;
    lower.assign(objects.begin(), split);
    upper.assign(split, objects.end());
    return true;
  }

 protected:
  void EnterInner() override;

 private:
  void BuildQueue();

  engine::Injected<KitchenSceneController> _sceneController;
  engine::Injected<ICollectingHolder> _collectingHolder;
  engine::Injected<ICommonHolder> _commonHolder;
  std::vector<engine::Ref<engine::VirtualCamera>> _virtualCameras;  // they follow the product that is being taken

  std::deque<engine::Ref<Gameplays::CollectingWithList::Product>> _queue;
};

}  // namespace Kitchen::Storyboards
