#pragma once

#include "kitchen/stations/hot/sauce/add/adding_rig.h"

namespace engine {
class Particles;
}
namespace InputManager {
class IInputItem;
}

namespace Kitchen::SceneParts::HotProcessing::Sauce {

class Saltcellar : public engine::Component, public Cold::IAddProduct {
  REFLECTED(Saltcellar)
 public:
  engine::Ref<engine::SceneObject> MoveParent() const override { return _moveWp; }
  engine::Ref<engine::SceneObject> ContentRoot() const override { return _contentRoot; }
  engine::Ref<InputManager::IInputItem> InputItem() const { return _inputItem; }

  /// Shows it where its own object stands.
  void Prepare();
  void PlayFx();

 private:
  engine::Ref<engine::SceneObject> _moveWp, _contentRoot;
  engine::Ref<InputManager::IInputItem> _inputItem;
  engine::Ref<engine::Particles> _particleSystem;  // the falling salt; may be none
};

/// Shakes the salt cellar over the bowl. Both its clips end with "EndAnimation"; the shaking raises "PlaySpiceFx" on
/// the way, the leaving "MoveCamera".
class SaltingAnimation : public AddingRig {
  REFLECTED(SaltingAnimation)
 public:
  void Init(engine::Ref<Saltcellar> saltcellar);
  void StartAdding(engine::Action<> onEndAdding);
  void Hide(engine::Action<> onMoveCamera);
  /// Calls back when it has left; at once when it has already.
  void FinishHide(engine::Action<> onEnd);
  void Dispose();

 protected:
  void OnCreate() override;

 private:
  static constexpr const char* TOut = "t_out";

  void PlaySpiceFx();
  void End();

  engine::Ref<Sound::AbstractSFXPlayer> _player;

  engine::Ref<Saltcellar> _saltcellar;
  engine::Action<> _onEndAdding, _moveCamera;
  bool _ended = false;  // since the last trigger
};

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
