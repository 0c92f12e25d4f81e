/*
 * Runs the sauce step: the hand fetches the bottle, each tap squeezes it once and shows one more
 * part of the pattern, and then the hand leaves. SauceSqueezeOut keeps the counter, the painting
 * object and the pen, and sets them up on entry. The reaction shot gives its SqueezeDone to the
 * shared AddSauce part, which calls it back during the squeeze. The bottle stays in that part
 * between the steps, so picking comes first and hiding last.
 */
#include "engine/splines/spline_mesh.h"
#include "gameplays/painting/painting_object.h"
#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/tap_gameplay_storyboards.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/stations/assembly/sauce/add_sauce.h"
#include "kitchen/stations/assembly/sauce/sauce_animations.h"
#include "kitchen/stations/assembly/steps/assembly_storyboard.h"

namespace Kitchen::Storyboards::BuildingBurger {

/// The hand takes the bottle and carries it over the top bun. Without that bottle in the set, this step and the
/// squeezing pass.
class SaucePick : public SimpleCinemaStoryBoard {
  REFLECTED(SaucePick)
 public:
  void PickSauce(engine::Action<> endAnimationCallback) {
    // Calling back at once keeps the storyboard from waiting for an animation that won't start.
    if (!_currentProduct) return endAnimationCallback();
    _buildingBurgerHolder->AddSauce()->Pick(_currentProduct, std::move(endAnimationCallback));
  }
  void MoveToBun(engine::Action<> endAnimationCallback) {
    _buildingBurgerHolder->AddSauce()->MoveToBun(Bun()->Position(), std::move(endAnimationCallback));
  }

 protected:
  void EnterInner() override {
    _currentProduct = CurrentProductOf(*_buildingBurgerHolder);
    // This leaves before the cameras get their targets, and PickSauce later finds the same null.
    if (!_currentProduct) {
      return engine::LogWarning("the set has no bottle of ", engine::EnumName(_buildingBurgerHolder->Product()));
    }
    const engine::vec3 bottle = _currentProduct->Root()->Position();
    // The cameras follow a separate object at the bottle's present place, so they don't move along
    // when the bottle hops up and is carried off.
    FollowWith(_productCameras, _buildingBurgerHolder->AddSauce()->GetFollowForPosition(bottle));
    FollowWith(_bunCameras, Bun());
  }

 private:
  engine::SceneObject* Bun() const { return LayerOf(*_buildingBurgerHolder, BurgerLayerId::BunTop)->Owner(); }

  engine::Injected<IBuildingBurgerHolder> _buildingBurgerHolder;
  VirtualCameras _productCameras, _bunCameras;

  engine::Ref<Product> _currentProduct;
};
REFLECT(SaucePick, SimpleCinemaStoryBoard, _buildingBurgerHolder, _productCameras, _bunCameras, PickSauce, MoveToBun)

/// Taps and squeezes in turn; each leaves the next part of the sauce's pattern on the bun.
class SauceSqueezeOut : public SequenceStoryBoard {
  REFLECTED(SauceSqueezeOut)
 public:
  void SqueezeDone() {
    // Parts count from 0, and the counter goes on even when there is no painting object.
    const int part = _squeezeCounter++;
    if (!_paintingObject) return;
    _paintingObject->ShowPreprint(part);
    const auto& parts = _paintingObject->Layer().Preprint()._preprints;
    // A squeeze beyond the last part, or a bun without a pen, draws no line.
    if (part >= int(parts.size()) || !_pen) return;
    // With four parts the squeezes draw up to 0.25, 0.5, 0.75 and 1 of the line's length. A part
    // without a spline mesh is shown but not drawn along.
    if (const engine::Ref<engine::SplineMesh> line = parts[std::size_t(part)]->Get<engine::SplineMesh>())
      _buildingBurgerHolder->AddSauce()->Draw(line, float(part + 1) / float(parts.size()), _pen);
  }

 protected:
  void EnterInner() override {
    // Entering again must start from the first part.
    _squeezeCounter = 0;
    _paintingObject =
        _buildingBurgerHolder->ProductSet()->Sauces()->GetPaintingObject(_buildingBurgerHolder->Product());
    // A product without a painting object is allowed: its squeezes are counted but leave no
    // pattern.
    if (_paintingObject) _paintingObject->Prepare();
    _pen = LayerOf(*_buildingBurgerHolder, BurgerLayerId::BunTop)
               ->ComponentsHolder()
               .GetData<engine::SceneObject>("SaucePen");
    // Draw leaves the pen at the end of the last line, so it goes back to its parent's origin
    // before a new pattern.
    if (_pen) _pen->SetLocalPosition(engine::vec3(0));
    PrepareSauceSpline();
  }

 private:
  void PrepareSauceSpline() {
    using SceneParts::BuildingBurger::SauceAnimations;
    const engine::Ref<Product> bottle = CurrentProductOf(*_buildingBurgerHolder);
    if (!bottle) return;
    // A bottle without this component passes null, which PrepareSpline accepts: the squeeze then
    // plays without a stream. For a stream the burger must supply exactly two nodes.
    _buildingBurgerHolder->AddSauce()->PrepareSpline(
        bottle->ComponentsHolder().GetData<SauceAnimations>(SauceAnimations::SaucesAnimationId).Get(),
        BurgerOf(*_buildingBurgerHolder)->GetSauceSplineNodes(SauceAnimations::SqueezeSplineNodes));
  }

  engine::Injected<IBuildingBurgerHolder> _buildingBurgerHolder;

  int _squeezeCounter = 0;
  engine::Ref<Gameplays::Painting::PaintingObject> _paintingObject;
  engine::Ref<engine::SceneObject> _pen;  // on the bun, where the stream ends
};
REFLECT(SauceSqueezeOut, SequenceStoryBoard, _buildingBurgerHolder)

class SauceSqueezeOutAction : public AbstractTapGameplayStoryboard {
  REFLECTED(SauceSqueezeOutAction)
 protected:
  // With no bottle in the hand there is nothing to tap, and waiting for a tap would hold up the
  // sequence.
  bool CheckForAutoSkip() override { return Items().empty(); }
  InputManager::InputItems Items() override { return _buildingBurgerHolder->AddSauce()->GetCurrentProductInputItems(); }

 private:
  engine::Injected<IBuildingBurgerHolder> _buildingBurgerHolder;
};
REFLECT(SauceSqueezeOutAction, AbstractTapGameplayStoryboard, _buildingBurgerHolder)

class SauceSqueezeOutReaction : public SimpleCinemaStoryBoard {
  REFLECTED(SauceSqueezeOutReaction)
 public:
  void SqueezeOutAnimation(engine::Action<> endAnimationCallback) {
    // Two signals come back: SqueezeDone during the animation, to show the next part, and the end
    // callback, to finish this shot. An empty hand gives the second alone.
    _buildingBurgerHolder->AddSauce()->SqueezeOut({_sauceSqueezeOut.Get(), &SauceSqueezeOut::SqueezeDone},
                                                  std::move(endAnimationCallback));
  }

 private:
  engine::Injected<IBuildingBurgerHolder> _buildingBurgerHolder;
  engine::Ref<SauceSqueezeOut> _sauceSqueezeOut;  // whose member it is
};
REFLECT(SauceSqueezeOutReaction, SimpleCinemaStoryBoard, _buildingBurgerHolder, _sauceSqueezeOut, SqueezeOutAnimation)

class SauceSqueezeOutEnding : public SimpleCinemaStoryBoard {
  REFLECTED(SauceSqueezeOutEnding)
 public:
  void HideSauce(engine::Action<> endAnimationCallback) {
    // Hide disposes of the bottle, so no squeeze can follow without a new pick.
    _buildingBurgerHolder->AddSauce()->Hide(std::move(endAnimationCallback));
  }

 private:
  engine::Injected<IBuildingBurgerHolder> _buildingBurgerHolder;
};
REFLECT(SauceSqueezeOutEnding, SimpleCinemaStoryBoard, _buildingBurgerHolder, HideSauce)

}  // namespace Kitchen::Storyboards::BuildingBurger
