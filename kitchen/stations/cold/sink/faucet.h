#pragma once

#include "engine/core/curve.h"
#include "engine/objects/component.h"
#include "kitchen/stations/cold/sink/i_sink.h"

namespace engine {
class SplineFollower;
class SplineMesh;
}  // namespace engine
namespace Kitchen {
class HandView;
}
namespace Sound {
class UniversalSFXHandler;
}

namespace Kitchen::SceneParts::ColdProcessing {

/// The hose: it grows out of the tap along a spline, whose nodes swing in two phases as it comes.
class FaucetObject : public engine::Component {
  REFLECTED(FaucetObject)
 public:
  /// Calls back shortly before the hose is all out.
  void MoveHoseByPath(engine::Action<> onComplete);

 private:
  void SwingNodes();

  engine::Ref<engine::SplineFollower> _follower;  // the spray head
  engine::Ref<engine::SplineMesh> _splineMesh;
  engine::Curve _hoseCurve;
  float _duration = 2;                              // seconds
  float _node2Delay = 0.5f, _node2Duration = 0.3f;  // the first phase, in fractions of the duration
  float _node3Delay = 0.5f, _node3Duration = 0.3f;  // the second
  engine::Ref<engine::SceneObject> _node1, _node2, _node3;
  engine::Ref<engine::SceneObject> _nodeWp1_2, _nodeWp2;              // where nodes 1 and 2 go in the first phase
  engine::Ref<engine::SceneObject> _nodeWp3, _nodeWp2_2, _nodeWp1_3;  // and nodes 3, 2 and 1 in the second
};

class Faucet : public engine::Component, public IFaucet {
  REFLECTED(Faucet)
 public:
  const Gameplays::Swipe::SwipeGameplayComponentsSettings& SwipeGameplayComponentsSettings() const override {
    return _swipeGameplayComponentsSettings;
  }
  void Init() override { Owner()->SetActive(true); }
  void HandPrepare(engine::Action<> endAnimationCallback) override;
  void PullHose(engine::Action<> endAnimationCallback) override;
  void Dispose() override { Owner()->SetActive(false); }

 private:
  engine::Ref<FaucetObject> _faucetObject;
  engine::Ref<HandView> _handView;
  engine::Ref<engine::SceneObject> _hand;
  engine::Ref<engine::SceneObject> _handWpTakeFaucet;
  engine::Ref<engine::SceneObject> _handWpMoveFaucet;  // has the same parent as the hand
  Gameplays::Swipe::SwipeGameplayComponentsSettings _swipeGameplayComponentsSettings;
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;
};

}  // namespace Kitchen::SceneParts::ColdProcessing
