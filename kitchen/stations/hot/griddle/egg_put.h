#pragma once

#include <string_view>

#include "engine/objects/component.h"
#include "kitchen/stations/hot/griddle/i_teppan.h"

namespace engine {
class ImpulseSource;
}
namespace Kitchen {
class UniversalAnimatorHandler;
}

namespace Kitchen::SceneParts::HotProcessing {

/// The shell. Tweens move it, but like an animator it takes triggers and raises events.
class EggPutMockUpAnimationObjectEgg : public engine::Component {
  REFLECTED(EggPutMockUpAnimationObjectEgg)
 public:
  /// Comes into the picture, and raises "EndAnimation".
  void PlayEntrance();
  /// "t_showCrack" or "t_break".
  void SetTrigger(std::string_view trigger);

 private:
  void Break();
  engine::Action<> Raise(const char* event);

  engine::Ref<UniversalAnimatorHandler> _animatorHandler;
  engine::Ref<engine::SceneObject> _showPosition, _leftPartBreakWp, _rightPartBreakWp;
  engine::Ref<engine::SceneObject> _eggRoot, _leftPart, _rightPart, _crack;
};

/// What runs out of it.
class EggPutMockUpAnimationObjectYolk : public engine::Component {
  REFLECTED(EggPutMockUpAnimationObjectYolk)
 public:
  /// "t_show".
  void SetTrigger(std::string_view trigger);

 private:
  engine::Ref<engine::SceneObject> _yolk, _white;
  engine::Ref<engine::SceneObject> _endPosition;  // on the griddle
};

class EggPut : public engine::Component, public IEggPut {
  REFLECTED(EggPut)
 public:
  engine::Ref<InputManager::IInputItem> ClickItem() const override { return _inputItem; }
  void Show(engine::Ref<engine::SceneObject> target, engine::Action<> onComplete) override;
  void Crack(engine::Action<> onComplete) override;
  void Break(engine::Action<> onComplete) override;
  void Dispose() override;

 protected:
  void OnCreate() override;

 private:
  struct Pose {
    engine::Ref<engine::SceneObject> object;
    engine::vec3 position;
    engine::quat rotation;
    engine::vec3 scale;
    bool active;
  };

  void RememberPoses(const engine::SceneObject& parent);

  engine::Ref<UniversalAnimatorHandler> _animatorHandler;
  engine::Ref<engine::ImpulseSource> _impulseSource;
  engine::Ref<InputManager::IInputItem> _inputItem;
  engine::Ref<EggPutMockUpAnimationObjectEgg> _egg;  // shell, yolk and white all lie below it
  engine::Ref<EggPutMockUpAnimationObjectYolk> _yolk;

  engine::Action<> _onAnimationFinished;
  std::vector<Pose> _wholeEgg;  // as everything below it stood before the first was broken
};

}  // namespace Kitchen::SceneParts::HotProcessing
