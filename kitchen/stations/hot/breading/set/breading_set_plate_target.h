#pragma once

#include "kitchen/stations/hot/breading/set/breading_product.h"

namespace Sound {
class UniversalSFXHandler;
}

namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading {
namespace BreadingReactions {

/// Something that happens to a product that lands on a plate.
class AbstractBreadingProductReaction : public engine::Component {
  REFLECTED(AbstractBreadingProductReaction)
 public:
  using Done = engine::Action<AbstractBreadingProductReaction*>;

  /// It never reports inside the call.
  virtual void ProcessBreadingProduct(engine::Ref<DragProducts::BreadingProduct> product, Done onComplete) = 0;

 protected:
  engine::Action<> Reporting(Done onComplete);
};

/// A puff of flour, a splash of egg.
class BreadingPlayParticlesReaction : public AbstractBreadingProductReaction {
  REFLECTED(BreadingPlayParticlesReaction)
 public:
  void ProcessBreadingProduct(engine::Ref<DragProducts::BreadingProduct> product, Done onComplete) override;

 private:
  std::vector<engine::Ref<engine::Particles>> _particles;
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;  // may be none
  std::string _sound;
};

/// The product twirls in what is on the plate.
class BreadingPoductReactionRotation : public AbstractBreadingProductReaction {
  REFLECTED(BreadingPoductReactionRotation)
 public:
  void ProcessBreadingProduct(engine::Ref<DragProducts::BreadingProduct> product, Done onComplete) override;
};

/// The product takes on the look of what is on the plate.
class BreadingCoatReaction : public AbstractBreadingProductReaction {
  REFLECTED(BreadingCoatReaction)
 public:
  void ProcessBreadingProduct(engine::Ref<DragProducts::BreadingProduct> product, Done onComplete) override;

 private:
  engine::Ref<engine::Texture> _coat;
  float _seconds = 1;  // from bare to covered
};

}  // namespace BreadingReactions

namespace DragProducts {

/// Where products are dropped on a plate.
class BreadingSetPlateTarget : public Gameplays::DragNDrop::DropTarget {
  REFLECTED(BreadingSetPlateTarget)
 public:
  /// A free spot, which is taken from then on. When none is left, the last one is shared.
  engine::Ref<engine::SceneObject> GetDropWaypoint();
  /// Plays all reactions at once, and reports after the longest.
  void ReactProduct(engine::Ref<BreadingProduct> product, engine::Action<engine::Ref<BreadingProduct>> onComplete);

 private:
  std::vector<engine::Ref<engine::SceneObject>> _dropWaypoints;
  engine::Ref<engine::SceneObject> _lastWaypoint;
  std::vector<engine::Ref<BreadingReactions::AbstractBreadingProductReaction>> _reactions;
};

}  // namespace DragProducts
}  // namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading
