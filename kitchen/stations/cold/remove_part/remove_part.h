#pragma once

#include <functional>
#include <vector>

#include "app/product_id.h"
#include "engine/core/action.h"
#include "gameplays/swipe/swipe_settings.h"

namespace engine {
class Animator;
}
namespace Kitchen {
class HandView;
class UniversalAnimatorHandler;
}  // namespace Kitchen

namespace Kitchen::SceneParts::ColdProcessing::RemovePart {

/// A product with an end that must come off: the root of "[RemovePart]" + the product.
class Product : public engine::Component {
  REFLECTED(Product)
 public:
  float LeftHandGripForce() const { return _leftHandGripForce; }
  engine::Ref<engine::SceneObject> CuttingLineWp() const { return _cuttingLine; }
  engine::Ref<engine::SceneObject> LeftHandGripWp() const { return _leftHandGripWp; }
  engine::Ref<engine::SceneObject> TutorLineWp() const { return _tutorLineWp; }

  void ReparentCuttedPart(engine::SceneObject* parent);
  /// Hides it with its cut-off parts.
  void Dispose();

 private:
  float _leftHandGripForce = 0;
  engine::Ref<engine::SceneObject> _cuttingLine;
  engine::Ref<engine::SceneObject> _leftHandGripWp;
  engine::Ref<engine::SceneObject> _tutorLineWp;  // where the arrow stands
  std::vector<engine::Ref<engine::SceneObject>> _cuttedParts;
};

/// The left hand holds the product while the knife cuts its end off and flicks it away.
class IRemovePart : public Gameplays::Swipe::ISwipeable {
 public:
  using LoadProductDelegate = std::function<Product*(ProductId, engine::SceneObject* parent)>;

  /// Calls back when the hands have come.
  virtual void Init(const LoadProductDelegate& loadProduct, ProductId productId, engine::Ref<engine::SceneObject> wp,
                    engine::Action<> endAnimationCallback) = 0;
  /// Calls back when the knife is through.
  virtual void Cutting(engine::Action<> endAnimationCallback) = 0;
  /// Clears the station at the next end that a clip reports, and then calls back.
  virtual void WaitForEndAnimation(engine::Action<> endAnimationCallback) = 0;
};

class RemovePart : public engine::Component, public IRemovePart {
  REFLECTED(RemovePart)
 public:
  void Init(const LoadProductDelegate& loadProduct, ProductId productId, engine::Ref<engine::SceneObject> wp,
            engine::Action<> endAnimationCallback) override;
  void Cutting(engine::Action<> endAnimationCallback) override;
  void WaitForEndAnimation(engine::Action<> endAnimationCallback) override;
  /// Downwards, anywhere in the picture.
  const Gameplays::Swipe::SwipeGameplayComponentsSettings& SwipeGameplayComponentsSettings() const override {
    return _swipe;
  }

 protected:
  void OnCreate() override;

 private:
  void EndAnimation();

  engine::Ref<engine::SceneObject> _animationParent;    // the rig; it goes to the product's cutting line
  engine::Ref<engine::SceneObject> _removedPartParent;  // carries off what is cut off
  engine::Ref<engine::SceneObject> _leftHandWp;
  engine::Ref<engine::Animator> _animator;
  engine::Ref<UniversalAnimatorHandler> _animatorHandler;
  engine::Ref<HandView> _rightHandView, _leftHandView;

  engine::Ref<Product> _product;
  Gameplays::Swipe::SwipeGameplayComponentsSettings _swipe;
  engine::Action<> _endAnimationCallback;
};

}  // namespace Kitchen::SceneParts::ColdProcessing::RemovePart
