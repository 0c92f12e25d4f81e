#pragma once

#include "engine/core/curve.h"
#include "engine/objects/component.h"

namespace engine {
class Animator;
}
namespace InputManager {
class BaseInputItem;
}
namespace Sound {
class UniversalSFXHandler;
}

namespace Kitchen::SceneParts::ColdProcessing {

/// A knife slides into the picture for the child to tap.
class IPickKnife {
 public:
  virtual ~IPickKnife() = default;
  virtual engine::Ref<InputManager::BaseInputItem> KnifeInputItem() const = 0;
  virtual engine::Ref<engine::SceneObject> TutorialItem() const = 0;
  virtual engine::Ref<engine::SceneObject> MaskotWP() const = 0;
  virtual void Show() = 0;
  /// It rises to the hand that comes for it, and both are gone at the callback.
  virtual void Take(engine::Action<> endAnimationCallback) = 0;
};

class PickKnife : public engine::Component, public IPickKnife {
  REFLECTED(PickKnife)
 public:
  engine::Ref<InputManager::BaseInputItem> KnifeInputItem() const override { return _knifeInputItem; }
  engine::Ref<engine::SceneObject> TutorialItem() const override;
  engine::Ref<engine::SceneObject> MaskotWP() const override { return _maskotWP; }
  void Show() override;
  void Take(engine::Action<> endAnimationCallback) override;

 private:
  engine::Ref<InputManager::BaseInputItem> _knifeInputItem;
  engine::Ref<engine::SceneObject> _moveObject;
  engine::Ref<engine::SceneObject> _showWp, _hideWp, _takeWp;
  engine::Curve _takeCurve;              // the ease of its turn as it is taken
  engine::Ref<engine::Animator> _taker;  // the hand; it carries off whatever is at `_takeWp` after half a second
  engine::Ref<engine::SceneObject> _maskotWP;
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;
};

}  // namespace Kitchen::SceneParts::ColdProcessing
