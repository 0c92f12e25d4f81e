#pragma once

#include <memory>

#include "engine/container/services.h"
#include "engine/objects/scene_object.h"
#include "engine/physics/collider.h"

namespace Kitchen::Overlay {
class OverlayController;
}

namespace Gameplays::Swipe {

/// Says in which direction on the screen a swipe must go.
class AbstractTargetVectorGetter : public engine::DataObject {
  REFLECTED(AbstractTargetVectorGetter)
 public:
  /// Of any length.
  virtual engine::vec2 GetVector() const = 0;
};

/// The direction as an angle: 0 is up, 90 to the right, 180 down.
class FloatTargetVectorGetter : public AbstractTargetVectorGetter {
  REFLECTED(FloatTargetVectorGetter)
 public:
  explicit FloatTargetVectorGetter(float targetAngle = 0) : _targetAngle(targetAngle) {}
  engine::vec2 GetVector() const override;

 private:
  float _targetAngle;  // degrees
};

/// The direction from one waypoint to another, as the child sees them.
class WpsTargetVectorGetter : public AbstractTargetVectorGetter {
  REFLECTED(WpsTargetVectorGetter)
 public:
  WpsTargetVectorGetter() = default;
  WpsTargetVectorGetter(engine::Ref<engine::SceneObject> origin, engine::Ref<engine::SceneObject> second)
      : _origin(origin), _second(second) {}
  engine::vec2 GetVector() const override;

 private:
  engine::Ref<engine::SceneObject> _origin;
  engine::Ref<engine::SceneObject> _second;
  engine::Injected<Kitchen::Overlay::OverlayController> _overlayController;
};

/// How a thing in the scene is swiped:
///
///     {"_collider": "Lid", "_hintWp": "Lid/Hint",
///      "_targetVectorGetter": {"type": "Gameplays.Swipe.FloatTargetVectorGetter", "_targetAngle": 90}}
struct SwipeGameplayComponentsSettings {
  REFLECTED_RECORD(SwipeGameplayComponentsSettings)
  SwipeGameplayComponentsSettings() = default;
  SwipeGameplayComponentsSettings(engine::Ref<engine::Collider> collider, engine::Ref<engine::SceneObject> hintWp,
                                  std::shared_ptr<AbstractTargetVectorGetter> targetVectorGetter)
      : _collider(collider), _hintWp(hintWp), _targetVectorGetter(std::move(targetVectorGetter)) {}

  engine::Collider* Collider() const { return _collider.Get(); }
  engine::SceneObject* HintWp() const { return _hintWp.Get(); }
  AbstractTargetVectorGetter* TargetVectorGetter() const { return _targetVectorGetter.get(); }
  /// The same swipe with its arrow somewhere else.
  SwipeGameplayComponentsSettings WithHintAt(engine::Ref<engine::SceneObject> hintWp) const {
    return {_collider, hintWp, _targetVectorGetter};
  }

 private:
  engine::Ref<engine::Collider> _collider;   // where the stroke must start; none: anywhere
  engine::Ref<engine::SceneObject> _hintWp;  // where the arrow stands
  std::shared_ptr<AbstractTargetVectorGetter> _targetVectorGetter;
};

class ISwipeable {
 public:
  virtual ~ISwipeable() = default;
  virtual const Swipe::SwipeGameplayComponentsSettings& SwipeGameplayComponentsSettings() const = 0;
};

/// A swipe as a member of something that has several.
struct SerializableSwipeable : ISwipeable {
  REFLECTED_RECORD(SerializableSwipeable)
  const Swipe::SwipeGameplayComponentsSettings& SwipeGameplayComponentsSettings() const override {
    return _swipeGameplayComponentsSettings;
  }

 private:
  Swipe::SwipeGameplayComponentsSettings _swipeGameplayComponentsSettings;
};

/// What a step's data says about its swipe.
struct SwipeGameplaySerializedSettings {
  REFLECTED_RECORD(SwipeGameplaySerializedSettings)
  bool _withTip = true;    // an arrow shows the way
  bool _allowTap = false;  // a tap will do as well

  bool WithTip() const { return _withTip; }
  bool AllowTap() const { return _allowTap; }
};

class SwipeGameplaySettings {
 public:
  SwipeGameplaySettings() = default;
  SwipeGameplaySettings(SwipeGameplayComponentsSettings componentsSettings,
                        const SwipeGameplaySerializedSettings& serializedSettings)
      : _componentsSettings(std::move(componentsSettings)), _serializedSettings(serializedSettings) {}

  engine::Collider* Collider() const { return _componentsSettings.Collider(); }
  engine::SceneObject* TipWp() const { return _componentsSettings.HintWp(); }
  AbstractTargetVectorGetter* TargetVectorGetter() const { return _componentsSettings.TargetVectorGetter(); }
  bool WithTip() const { return _serializedSettings.WithTip(); }
  bool AllowTap() const { return _serializedSettings.AllowTap(); }

 private:
  SwipeGameplayComponentsSettings _componentsSettings;
  SwipeGameplaySerializedSettings _serializedSettings;
};

}  // namespace Gameplays::Swipe
