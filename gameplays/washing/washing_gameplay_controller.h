#pragma once

#include "engine/tween/sequence.h"
#include "gameplays/common/abstract_gameplay_controller.h"

namespace App {
class SceneCameras;
}

namespace Gameplays::Washing {

class WashingFaucetController;
class WashingInput;
class WashingProduct;

/// The child sprays a turning vegetable clean, or taps it clean. Most of the dirt is enough: when the finger lifts
/// then, the rest comes off by itself and the faucet goes home.
class WashingGameplayController : public AbstractGameplayController {
  REFLECTED(WashingGameplayController)
 public:
  /// Brings the faucet to the product, and calls back when the child can begin.
  void Init(engine::SceneObject* cleanedDirtWp, WashingProduct* product, engine::Action<> onCompletedCallback);
  void Dispose(bool isHard) override;

  /// From the faucet's arrival until the product is clean.
  bool IsWashing() const { return InProgress() && _ready && !_completed; }
  WashingProduct* Product() const { return _product.Get(); }

 protected:
  void OnLateUpdate() override;
  void EndGameplayInner() override;

 private:
  void InitGame();
  void OnDirtWashed(float progress) { _progress = progress; }
  void StopWashing();
  void ReturnFaucet();

  engine::Injected<App::SceneCameras> _sceneCameras;
  engine::Ref<WashingInput> _input;
  engine::Ref<WashingFaucetController> _faucetController;
  engine::Ref<engine::SceneObject> _faucetRoot;
  engine::Ref<engine::SceneObject> _faucetWp;  // where it rests
  float _clickProgress = 0.2f;                 // the fraction of all dirt that a tap takes off

  engine::Ref<WashingProduct> _product;
  engine::Ref<engine::SceneObject> _cleanedDirtWp;
  engine::Action<> _onCompletedCallback;
  float _progress = 0;
  bool _ready = false;
  bool _completed = false;
  engine::Sequence _faucetMove;
};

}  // namespace Gameplays::Washing
