#pragma once

#include <deque>

#include "engine/objects/component.h"
#include "kitchen/stations/hot/griddle/i_teppan.h"

namespace engine {
class Animator;
}
namespace Kitchen {
class UniversalAnimatorHandler;
}

namespace Kitchen::SceneParts::HotProcessing {

class TeppanMeatBallsTake : public engine::Component, public ITeppanMeatBallsTake {
  REFLECTED(TeppanMeatBallsTake)
 public:
  /// Where the onion was strewn. The patties have been turned since, so it lies on the griddle, and their roots on top.
  static constexpr const char* ProductTopWpName = "OnTopWp";

  void Init(engine::Ref<SimpleGrilledProduct> lower, engine::Ref<SimpleGrilledProduct> upper,
            engine::Ref<engine::SceneObject> onBunWp) override;
  void InitTool(engine::Action<> onComplete) override;
  void PutAndTakeCutlets(engine::Action<> onComplete) override;
  void PutCutletsToBun(engine::Action<> onComplete) override;
  void CurrentProductReparent(engine::Ref<engine::SceneObject> parent) override;
  void Dispose() override { Owner()->SetActive(false); }

 private:
  /// After the last stop the spatula stays where it is.
  void MoveToNextStop(float seconds, engine::Action<> onComplete = {});

  engine::Ref<engine::SceneObject> _spatulaRoot;
  engine::Ref<engine::Animator> _animator;
  engine::Ref<UniversalAnimatorHandler> _animatorHandler;
  engine::Ref<engine::SceneObject> _spatulaProductWp;

  engine::Ref<SimpleGrilledProduct> _firstProduct, _secondProduct;  // in the order in which they are lifted
  bool _isFirstProduct = true;
  std::deque<engine::Ref<engine::SceneObject>> _wps;  // the stops that are left
  engine::Ref<engine::SceneObject> _currentWp;
  engine::Action<> _endAnimationCallback;
};

}  // namespace Kitchen::SceneParts::HotProcessing
