#pragma once

#include <utility>
#include <vector>

#include "app/product_id.h"
#include "engine/animation/animator.h"
#include "engine/objects/component.h"
#include "engine/tween/sequence.h"

namespace InputManager {
class IInputItem;
}
namespace Sound {
class ServingCompositionSFXPlayer;
class UniversalSFXHandler;
}  // namespace Sound

namespace Kitchen::SceneParts::Serving {

/// The place of one extra in a choice.
class CompositionWpsSet : public engine::Component {
  REFLECTED(CompositionWpsSet)
 public:
  engine::Ref<engine::SceneObject> ShowWp() const { return _showWp; }
  engine::Ref<engine::SceneObject> HideWp() const { return _hideWp; }

 private:
  engine::Ref<engine::SceneObject> _showWp;  // where it stands on offer
  engine::Ref<engine::SceneObject> _hideWp;  // where it waits, out of the picture
};

/// A row of such places.
struct CompositionWps {
  REFLECTED_RECORD(CompositionWps)
  const std::vector<engine::Ref<CompositionWpsSet>>& Sets() const { return _sets; }

 private:
  std::vector<engine::Ref<CompositionWpsSet>> _sets;
};

/// An extra that may go with the burger: potatoes, a sauce, a drink or gloves.
class PickServingProduct : public engine::Component {
  REFLECTED(PickServingProduct)
 public:
  Kitchen::ProductId ProductId() const { return _productId; }
  engine::Ref<InputManager::IInputItem> InputItem() const { return _inputItem; }

  void Init(engine::Ref<CompositionWpsSet> wpsSet) { _wpsSet = wpsSet; }
  /// Slides into its place. It calls back at the time of its arrival, even if a quick child has chosen by then.
  void Show(engine::Action<> callback);
  void Hide();
  /// Jumps up to the preview, shows off and lands on the target. `endAnimationCallback` comes as it leaves the preview.
  void Pick(engine::SceneObject& previewWp, engine::SceneObject& targetWp, engine::Action<> reactionSfxCallback,
            engine::Action<> endAnimationCallback, engine::Action<> putSfxCallback);

 private:
  static inline const engine::AnimatorParameter TPick = "t_reaction";

  // Both end the slide that is under way.
  engine::Sequence MoveTo(const engine::vec3& position, const engine::vec3& eulerAngles, float time);
  engine::Sequence JumpTo(const engine::vec3& position, const engine::vec3& eulerAngles, float time);

  Kitchen::ProductId _productId = Kitchen::ProductId::Unknown;
  engine::Ref<InputManager::IInputItem> _inputItem;
  std::vector<engine::Ref<engine::Animator>> _animators;  // play its reaction; there may be none
  engine::Ref<CompositionWpsSet> _wpsSet;

  engine::Sequence _slide;
};

/// The touch targets of the extras on offer, from left to right.
using ProductInputItems = std::vector<std::pair<ProductId, engine::Ref<InputManager::IInputItem>>>;

/// One choice of extras: a few slide in, the child taps one, and the others leave.
class ServingComposition : public engine::Component {
  REFLECTED(ServingComposition)
 public:
  engine::Ref<engine::SceneObject> MaskotWp() const { return _maskotWP; }

  /// Those of the products that it has, in its own order. It calls back while the last are still arriving.
  void Show(const std::vector<ProductId>& products, engine::Action<> endAnimationCallback);
  /// For a product that is not on offer it only calls back.
  void PickProduct(ProductId productId, engine::SceneObject& pickWp, engine::Action<> endAnimationCallback);
  ProductInputItems GetInputItems() const;
  std::vector<engine::Ref<engine::SceneObject>> GetTutorialItems() const;

 private:
  void ShowProduct(PickServingProduct& product);
  engine::Action<> Sfx(const char* event);

  std::vector<engine::Ref<PickServingProduct>> _allProducts;
  std::vector<engine::Ref<CompositionWpsSet>> _sets;
  engine::Ref<engine::SceneObject> _previewWp;  // where the chosen one shows off
  engine::Ref<engine::SceneObject> _maskotWP;
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;
  engine::Ref<Sound::ServingCompositionSFXPlayer> _sfxPlayer;

  std::vector<engine::Ref<PickServingProduct>> _currentProducts;
};

}  // namespace Kitchen::SceneParts::Serving
