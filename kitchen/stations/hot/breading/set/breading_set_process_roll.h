#pragma once

#include "engine/container/services.h"
#include "engine/physics/collider.h"
#include "kitchen/stations/hot/breading/set/breading_product.h"

namespace App {
class SceneCameras;
}

namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading::Set {

/// The child pushes the products round the last plate, and the crumbs cling to them.
class IBreadingRoll {
 public:
  virtual ~IBreadingRoll() = default;
  virtual void Init(const DragProducts::BreadingProducts& products) = 0;
  virtual void FinishGameplay() = 0;
  /// Shows one more piece of the coating, when the progress has come far enough for it.
  virtual void HandleGameplayProgress(float progress) = 0;
  /// One frame of following the finger.
  virtual void Movement() = 0;
  virtual void ShakeDragProducts(engine::Action<> onComplete) = 0;
  virtual void PlayDustParticles(engine::Action<> onComplete) = 0;
};

/// A member of the set, which hands it these calls.
struct BreadingSetProcessRoll {
  REFLECTED_RECORD(BreadingSetProcessRoll)
  void Init(const DragProducts::BreadingProducts& products);
  void FinishGameplay();
  void HandleGameplayProgress(float progress);
  void Movement();
  void ShakeDragProducts(engine::Action<> onComplete);
  void PlayDustParticles(engine::Action<> onComplete);

 private:
  void FadeTrails(float share);

  engine::Injected<App::SceneCameras> _sceneCameras;
  engine::Ref<engine::SceneObject> _moveObject;     // holds the last plate's spots
  engine::Ref<engine::Collider> _movementCollider;  // its object stands in the middle of the plate
  float _movementRadius = 0;                        // metres
  engine::Ref<engine::Particles> _dustParticles;    // may be none

  DragProducts::BreadingProducts _products;
  std::vector<engine::Ref<engine::SceneObject>> _breadingMeshes;  // those still hidden
  std::vector<std::pair<engine::Ref<engine::Trail>, std::vector<engine::Gradient::AlphaKey>>> _trailAlphaKeys;
  int _showedBreadingMeshesCount = 0;
  float _progressToShowMesh = 0;
};

}  // namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading::Set
