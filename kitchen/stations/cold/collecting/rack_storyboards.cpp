// The steps at the rack: played, watched, and watched through the mini-game.

#include <deque>

#include "engine/cameras/virtual_camera.h"
#include "engine/data/codecs.h"
#include "kitchen/core/cast/grabber.h"
#include "kitchen/core/holders/common_holder.h"
#include "kitchen/core/kitchen_scene_controller.h"
#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/abstract_gameplay_storyboard.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/games/collecting_from_groups/collecting_from_groups_gameplay_controller.h"
#include "kitchen/games/collecting_from_groups/product_set.h"
#include "kitchen/stations/cold/collecting/rack.h"
#include "kitchen/stations/cold/collecting/take_out.h"
#include "kitchen/stations/phases/collecting_holder.h"

namespace Kitchen::Storyboards {

using RackGame = Gameplays::CollectingFromGroups::CollectingFromGroupsGameplayController;

/// The child taps what the burger needs. CollectingStart has set the mini-game up.
class RackCollectingProducts : public AbstractGameplayStoryboard<RackGame> {
  REFLECTED(RackCollectingProducts)
 protected:
  engine::Ref<RackGame> GameplayController() const override { return _gameplaysHolder->RackCollecting(); }
};

/// The visit to the rack, to watch: one CollectingRackCinema for each product.
class CollectingRackSequence : public SequenceStoryBoard {
  REFLECTED(CollectingRackSequence)
 protected:
  void EnterInner() override {
    _collectingHolder->Rack()->Init(
        _commonHolder->Grabber(), {this, [this](ProductId product) { _collectingHolder->SetLastProductId(product); }});
  }
  void ExitInner() override { _collectingHolder->Rack()->Dispose(); }

 private:
  engine::Injected<ICollectingHolder> _collectingHolder;
  engine::Injected<ICommonHolder> _commonHolder;
};

/// A hand takes the rack's next product.
class CollectingRackCinema : public SimpleCinemaStoryBoard {
  REFLECTED(CollectingRackCinema)
 public:
  void Take(engine::Action<> onComplete) { _collectingHolder->Rack()->Take(std::move(onComplete)); }

 protected:
  void EnterInner() override {
    _collectingHolder->Rack()->Pick();
    for (const auto& camera : _followCameras) camera->SetFollow(_collectingHolder->Rack()->FocusRoot().Get());
  }

 private:
  engine::Injected<ICollectingHolder> _collectingHolder;
  std::vector<engine::Ref<engine::VirtualCamera>> _followCameras;
};

/// When the picture cuts to the rack once more, what the hand left of the burger's products is gone too. It is passed
/// over when the hand took them all.
class CollectingRackRest : public SimpleCinemaStoryBoard {
  REFLECTED(CollectingRackRest)
 protected:
  bool CheckForAutoSkip() override { return StillToTake().empty(); }
  void EnterInner() override {
    for (const auto& product : StillToTake()) product->Owner()->SetActive(false);
  }

 private:
  Gameplays::CollectingFromGroups::Products StillToTake() const {
    const auto set = _collectingHolder->Rack()->ProductSet();
    if (!set) return {};
    return SceneParts::Collecting::StillToTake(set->GetProducts(),
                                               _sceneController->RecipeHolder().Collecting().GetRackProducts());
  }

  engine::Injected<KitchenSceneController> _sceneController;
  engine::Injected<ICollectingHolder> _collectingHolder;
};

/// The mini-game, with the storyboard tapping for the child. It takes only what the first group holds.
class CollectingRackCinemaOld : public RackCollectingProducts {
  REFLECTED(CollectingRackCinemaOld)
 public:
  static constexpr float TryingInterval = 0.5f;

 protected:
  void EnterInner() override {
    GameplayController()->InitCinemaMode();
    const std::vector<ProductId>& products = GameplayController()->ProductsToCollect();
    _productsToCollect.assign(products.begin(), products.end());
    TryLater();
  }
  void ExitInner() override { _nextTry.Kill(); }

 private:
  void TryLater() {
    if (_productsToCollect.empty()) return;
    _nextTry = engine::Tween::Call(TryingInterval, {this, &CollectingRackCinemaOld::TryToCollect})
                   .SetClock(engine::TweenClock::Real);
  }

  // Once the mini-game listens, the product is either taken or not to be had there: it leaves the queue both ways.
  void TryToCollect() {
    if (GameplayController()->IsWaitingForClick()) {
      GameplayController()->CollectProductCinema(_productsToCollect.front(), {});
      _productsToCollect.pop_front();
    }
    TryLater();
  }

  std::deque<ProductId> _productsToCollect;
  engine::Tween _nextTry;
};

REFLECT(RackCollectingProducts, BaseGameplayStoryboard)
REFLECT(CollectingRackSequence, SequenceStoryBoard, _collectingHolder, _commonHolder)
REFLECT(CollectingRackCinema, SimpleCinemaStoryBoard, _collectingHolder, _followCameras, Take)
REFLECT(CollectingRackRest, SimpleCinemaStoryBoard, _sceneController, _collectingHolder)
REFLECT(CollectingRackCinemaOld, RackCollectingProducts)

}  // namespace Kitchen::Storyboards
