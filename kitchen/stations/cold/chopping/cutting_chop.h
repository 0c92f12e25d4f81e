#pragma once

#include <functional>
#include <vector>

#include "engine/core/action.h"
#include "engine/objects/scene_object.h"

namespace engine {
class ImpulseSource;
}
namespace InputManager {
class BaseInputItem;
class IInputItem;
}  // namespace InputManager
namespace Kitchen {
class HandView;
class UniversalAnimatorHandler;
}  // namespace Kitchen
namespace Sound {
class UniversalSFXHandler;
}

namespace Kitchen::SceneParts::ColdProcessing {

/// The knife hops across the board, and every piece that it lands on falls in two.
class ICuttingChop {
 public:
  using SetCreator = std::function<engine::SceneObject*(engine::SceneObject* parent)>;

  virtual ~ICuttingChop() = default;
  virtual engine::Ref<InputManager::IInputItem> ClickInputItem() const = 0;
  virtual void Prepare(const SetCreator& setCreator) = 0;
  /// One run across the board, which cuts no piece twice.
  virtual void Cut(engine::Action<> onComplete) = 0;
  virtual void MoveBack(engine::Action<> onComplete) = 0;
  virtual void HideHand(engine::Action<> onComplete) = 0;
  virtual void Dispose() = 0;
};

/// The hand with the chopping knife.
class CuttingChopAnimationObject : public engine::Component {
  REFLECTED(CuttingChopAnimationObject)
 public:
  /// Raises "Hit" at each landing.
  void Cut(engine::Action<> onComplete);
  void MoveBack(engine::Action<> onComplete);
  void Leave(engine::Action<> onComplete);

 protected:
  void OnCreate() override;

 private:
  engine::Ref<UniversalAnimatorHandler> _animatorHandler;  // the station's
  float _jumpHeight = 0;
  engine::Ref<engine::SceneObject> _moveObject;
  engine::Ref<engine::SceneObject> _idlePosition, _leavePosition;
  std::vector<engine::Ref<engine::SceneObject>> _points;  // where it lands
  engine::Ref<HandView> _handView;
};

class CuttingChop : public engine::Component, public ICuttingChop {
  REFLECTED(CuttingChop)
 public:
  engine::Ref<InputManager::IInputItem> ClickInputItem() const override;
  void Prepare(const SetCreator& setCreator) override;
  void Cut(engine::Action<> onComplete) override;
  void MoveBack(engine::Action<> onComplete) override { _animationObject->MoveBack(onComplete); }
  void HideHand(engine::Action<> onComplete) override { _animationObject->Leave(onComplete); }
  void Dispose() override { SetShown(false); }

 private:
  void SetShown(bool shown);
  void Hit();
  /// Left to themselves, up to a hundred pieces would be simulated for half a second after they have stopped.
  void SettlePieces();

  engine::Ref<UniversalAnimatorHandler> _animatorHandler;
  engine::Ref<CuttingChopAnimationObject> _animationObject;
  engine::Ref<engine::ImpulseSource> _impulseSource;
  engine::Ref<InputManager::BaseInputItem> _inputItem;
  engine::Ref<engine::SceneObject> _setParent;
  engine::Ref<engine::SceneObject> _boxCastCenter;  // moves with the knife
  engine::vec3 _boxCastSize{0};                     // along the world's axes
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;
};

}  // namespace Kitchen::SceneParts::ColdProcessing
