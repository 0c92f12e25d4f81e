/*
 * Runs the grating at the sauce station: the grater is set up with the picked ingredient, the
 * child drags the piece between two limits, and an ending animation plays. The steps hold no
 * common members; they meet in the station's grate and the bowl's grated handler. GraterSequence
 * has to enter first, since it initialises both, and GraterGameplay then feeds them progress.
 */
#include "engine/data/codecs.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/distance_gameplay_storyboards.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/stations/hot/sauce/grater/grate.h"
#include "kitchen/stations/hot/sauce/grater/grated_product.h"
#include "kitchen/stations/hot/sauce/sauce_step.h"

namespace Kitchen::Storyboards::HotProcessing {

using engine::Action;
using engine::Ref;
using engine::SceneObject;

/// The grater comes over the bowl, and the ingredient that the child has picked hops onto it.
class GraterSequence : public SauceStep<SequenceStoryBoard> {
  REFLECTED(GraterSequence)
 public:
  void Prepare(Action<> onComplete) { Station().Grate()->Prepare(std::move(onComplete)); }

 protected:
  void CheckIngredient() override {
    // The choice is also the check: ChooseGrater selects the grater, and a false result becomes an
    // exception that names the ingredient.
    if (Station().Grate()->GratersHolder()->ChooseGrater(PickedId())) return;
    throw std::runtime_error("There is no grater for " + engine::EnumName(PickedId()));
  }
  void EnterInner() override {
    FollowWith(_cameras, Station().CurrentHubRoot());
    const Ref<Sauce::Product> product = Station().CurrentProduct();
    // The pose is read while the content is still switched on, then handed to the grate's Init.
    const Sauce::Pose pose = product->GetContentPose();
    product->SetContentState(false);
    Station().Grate()->Init(Bowl().GraterWp(), PickedId(), pose, [this](ProductId id, SceneObject* parent) {
      return _productsFactory->CreateProductToGrate(id, parent);
    });
    Bowl().GratedHandler()->Init(PickedId(), [this](ProductId id, SceneObject* parent) {
      return _productsFactory->CreateGratedProduct(id, parent);
    });
    // Has to follow the grate's Init: the product of the grate is dereferenced here and must exist
    // by then.
    engine::Renderer::PassGlide(*product->Owner(), *Station().Grate()->Product()->Owner());
  }

 private:
  engine::Injected<ProductsFactory> _productsFactory;
  VirtualCameras _cameras;
};

/// The child rubs it to and fro: it wears down, and the pile grows.
class GraterGameplay : public SauceStep<AbstractDragDistanceGameplayStoryboard> {
  REFLECTED(GraterGameplay)
 protected:
  Ref<Gameplays::DragDistance::DragObject> ObjectToDrag() override { return Station().Grate()->Product(); }
  Ref<SceneObject> Limiter1() override { return Station().Grate()->CurrentGraterObject()->Limiter1(); }
  Ref<SceneObject> Limiter2() override { return Station().Grate()->CurrentGraterObject()->Limiter2(); }
  Ref<SceneObject> TipWp() override { return nullptr; }

  void ProgressUpdated(float progress) override {
    // One value goes to both the grate and the pile, so what is lost above and what gathers below
    // stay in step.
    Station().Grate()->SetGratingProgress(progress);
    Bowl().GratedHandler()->SetShowProgress(progress);
  }
};

class GraterEnding : public SauceStep<SimpleCinemaStoryBoard> {
  REFLECTED(GraterEnding)
 public:
  void EndingAnimation(Action<> onComplete) { Station().Grate()->EndingAnimation(std::move(onComplete)); }
};

REFLECT(GraterSequence, SequenceStoryBoard, _hotProcessingHolder, _productsFactory, _cameras, Prepare)
REFLECT(GraterGameplay, AbstractDragDistanceGameplayStoryboard, _hotProcessingHolder)
REFLECT(GraterEnding, SimpleCinemaStoryBoard, _hotProcessingHolder, EndingAnimation)

}  // namespace Kitchen::Storyboards::HotProcessing
