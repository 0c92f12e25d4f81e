#pragma once

#include <vector>

#include "app/product_id.h"
#include "engine/core/event.h"
#include "engine/objects/component.h"
#include "engine/tween/tween.h"
#include "gameplays/input/i_input_item.h"

namespace engine {
class Particles;
}

namespace Gameplays::Washing {

class BaseDirtPiece;

/// A dirty vegetable that turns slowly in the sink.
class WashingProduct : public engine::Component {
  REFLECTED(WashingProduct)
 public:
  engine::Event<> OnProductClick;
  engine::Event<float> OnDirtWashed;  // with the progress

  /// Starts to spin. Dirt that comes off goes under the waypoint; a tap takes off this fraction of all dirt.
  void Init(engine::SceneObject* cleanedDirtWp, float progressForClick);
  /// Drops fly for as long as this is called again and again.
  void StartWaterReacting();
  void StopWaterReacting();
  /// The rest of the dirt comes off by itself.
  void EndGameplay();
  /// Does nothing, and doesn't call back, unless it is spinning.
  void StopRotationSmoothly(engine::Action<> endAnimationCallback, float stopDuration);
  void Dispose();

  bool IsSpinning() const { return _rotationTween.IsActive(); }
  /// From 0 to 1; 1 when it never had any dirt.
  float WashingProgress() const;
  int TotalPieces() const { return static_cast<int>(_dirtPieces.size()); }
  const std::vector<engine::Ref<BaseDirtPiece>>& RemainingPieces() const { return _remainingPieces; }
  const InputManager::InputItems& InputItems() const { return _inputItem; }
  Kitchen::ProductId ProductId() const { return _productId; }

  engine::Ref<engine::SceneObject> GetProductRoot() const { return _productRoot; }
  engine::Ref<engine::SceneObject> GetMainPartRoot() const { return _mainPartRoot; }
  engine::Ref<engine::SceneObject> GetCutOutPart() const { return _cutOutPart; }
  engine::Ref<engine::SceneObject> GetHandWp() const { return _handWp; }
  engine::Ref<engine::SceneObject> GetFaucetParent() const { return _faucetParent; }
  engine::Ref<engine::SceneObject> GetFaucetStartWp() const { return _faucetStartWp; }

 protected:
  void OnCreate() override { GatherDirt(); }

 private:
  void GatherDirt();
  void StartRotation();
  void OnItemClick(InputManager::IInputItem* item);
  void OnPieceCleaned(BaseDirtPiece* piece);
  void ExecuteFirst(std::size_t count);

  engine::Ref<engine::SceneObject> _productRoot;
  engine::Ref<engine::SceneObject> _rotatingParent;  // what spins
  engine::Ref<engine::SceneObject> _mainPartRoot;
  engine::Ref<engine::SceneObject> _cutOutPart;    // the root that is cut off a lettuce
  engine::Ref<engine::SceneObject> _faucetParent;  // the faucet hangs here during the washing
  engine::Ref<engine::SceneObject> _handWp;
  engine::Ref<engine::SceneObject> _faucetStartWp;
  engine::Ref<engine::SceneObject> _rubHint;  // shown while the child can wash; may be none
  InputManager::InputItems _inputItem;
  float _rotationSpeed = 360;                           // degrees
  float _rotationDuration = 5;                          // in so many seconds
  std::vector<engine::Ref<BaseDirtPiece>> _dirtPieces;  // none: all below its object
  engine::Ref<engine::Particles> _endRotationParticles;
  engine::Ref<engine::Particles> _waterDropParticles;
  float _waterDropDurationAfterStopped = 1.2f;  // seconds
  Kitchen::ProductId _productId = Kitchen::ProductId::Unknown;

  std::vector<engine::Ref<BaseDirtPiece>> _remainingPieces;  // in the order in which taps take them off
  std::size_t _dirtCountForClick = 0;
  engine::Ref<engine::SceneObject> _cleanedDirtWp;
  engine::Tween _rotationTween;
  engine::Tween _waterDropAutoStopTimer;
};

/// Says that the collider beside it is the outside of a product. Its normal is the one that the faucet faces.
class WashingTargetMarker : public engine::Component {
  REFLECTED(WashingTargetMarker)
 public:
  WashingProduct* Product() const { return _product.Get(); }

 private:
  engine::Ref<WashingProduct> _product;
};

}  // namespace Gameplays::Washing
