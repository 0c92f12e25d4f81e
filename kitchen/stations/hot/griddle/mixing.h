/*
 * Declares the component that stirs the loose products on the griddle by animation and holds one
 * finished product that takes their place afterwards. A caller hands over the pieces and the
 * surface with its cage points first, then starts and ends the stirring, and replaces the products
 * last.
 */
#pragma once

#include "engine/objects/component.h"
#include "kitchen/stations/hot/griddle/i_teppan.h"
#include "kitchen/stations/hot/griddle/stirred_pieces.h"

namespace engine {
class Animator;
}
namespace Kitchen {
class UniversalAnimatorHandler;
}

namespace Kitchen::SceneParts::HotProcessing {

class Mixing : public engine::Component, public IMixing {
  REFLECTED(Mixing)
 public:
  // The mixing step fetches this and places it on the grill before it calls ReplaceProducts.
  engine::Ref<SimpleGrilledProduct> MixingGrilledProduct() const override { return _mixingFinishMesh; }
  // A new list replaces the former one as a whole; nothing is added to what was there.
  void SetProducts(std::vector<engine::Ref<UniversalProduct>> products) override { _products = std::move(products); }
  void SetUp(engine::Ref<engine::SceneObject> wp, const TeppanCage& cage) override;
  void StartMixing(engine::Action<> onComplete) override;
  void EndMixing(engine::Action<> onComplete) override;
  void ReplaceProducts() override;

 private:
  void Roast();
  void Finish();

  engine::Ref<engine::Animator> _mixingAnimator;  // it stirs as soon as it is switched on
  engine::Ref<engine::SceneObject> _mixingAnimationObject;
  engine::Ref<UniversalAnimatorHandler> _mixingAnimationHandler;
  engine::Ref<SimpleGrilledProduct> _mixingFinishMesh;
  TeppanCage teppanCage;  // the points that the clips move
  engine::Ref<engine::Collider> _spatulaCollider;
  engine::Ref<StirredPieces> _stirredPieces;

  engine::Action<> _mixingFinishEvent;
  std::vector<engine::Ref<UniversalProduct>> _products;
};

}  // namespace Kitchen::SceneParts::HotProcessing
