#pragma once

#include "engine/objects/scene_object.h"
#include "gameplays/animation/universal_animator_handler.h"
#include "gameplays/cutting_cubes/cutting_product.h"

namespace engine {
class Animator;
class RigidBody;
}  // namespace engine
namespace Kitchen {
class HandView;
}

namespace Kitchen::SceneParts::ColdProcessing {

/// One animated hand of the dicing station. Its clips play around a root, which code puts at the product's waypoints.
class AbstractCuttingCubesPart : public engine::DataObject {
  REFLECTED(AbstractCuttingCubesPart)
 public:
  using Product = engine::Ref<Gameplays::CuttingCubes::CuttingProduct>;

  virtual void InitAnimatorHandler(UniversalAnimatorHandler::Actions triggers);
  /// An empty callback keeps the one before.
  virtual void Show(float grip, engine::Action<> endAnimationCallback);
  virtual void EndAnimationCallback();
  virtual void Dispose() { _transformRoot->SetActive(false); }

 protected:
  void Play(const char* trigger, engine::Action<> endAnimationCallback);
  /// Puts the root at the first waypoint of that series.
  void StartSeries(const Product& product, Gameplays::CuttingCubes::CuttingType type);
  /// False at the end of the series.
  bool MoveToNextWaypoint(const Product& product);

  engine::Ref<engine::SceneObject> _transformRoot;

 private:
  engine::Ref<engine::Animator> _animator;
  engine::Ref<UniversalAnimatorHandler> _animatorHandler;
  engine::Ref<HandView> _handView;

  engine::Action<> _endAnimationCallback;
};

/// The knife that cuts lengthwise. The product only shows marks: it must hold together for the cuts across.
class Cutting : public AbstractCuttingCubesPart {
  REFLECTED(Cutting)
 public:
  engine::Action<> IsCompletedCallback;  // after the last cut

  void Init(Product product);
  void CuttingAnimation(engine::Action<> endAnimationCallback) { Play("t_cut", std::move(endAnimationCallback)); }

 private:
  void TryMoveToNextCut();

  Product _cuttingProduct;
};

/// The knife that cuts across: each stroke sets a row of cubes free.
class CuttingCubesPart : public AbstractCuttingCubesPart {
  REFLECTED(CuttingCubesPart)
 public:
  void Init(Product product);
  void CuttingCubesAnimation(engine::Action<> endAnimationCallback);
  void KnifeOutAnimation(engine::Action<> endAnimationCallback) { Play("t_out", std::move(endAnimationCallback)); }

 private:
  void TryMoveToNextCut() { MoveToNextWaypoint(_cuttingProduct); }
  void MakeCubes();

  engine::Ref<engine::RigidBody> _knifeRigidbody;  // data names it, but no code needs it: physics moves the cubes
  float _makeCubesDelay = 0.2f;                    // seconds until the blade is through

  Product _cuttingProduct;
};

/// Holds the product by its end, and takes that away afterwards.
class LeftHand : public AbstractCuttingCubesPart {
  REFLECTED(LeftHand)
 public:
  void Init(const engine::SceneObject& waypoint);
  void TakeOutAnimation(engine::SceneObject& taken, engine::Action<> endAnimationCallback);

 private:
  engine::Ref<engine::SceneObject> _productWp;
};

}  // namespace Kitchen::SceneParts::ColdProcessing
