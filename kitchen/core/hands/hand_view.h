#pragma once

#include <optional>
#include <vector>

#include "engine/tween/tween.h"
#include "kitchen/core/hands/grabbable_element.h"

namespace Kitchen {

/// One of the chef's hands: it opens and closes, and holds one thing at a time.
class HandView : public engine::Component {
  REFLECTED(HandView)
 public:
  static constexpr float GrippingTime = 0.35f;         // seconds to close or open, where nothing else is said
  static constexpr float StaticHandGrepForce = 0.25f;  // the grip of an empty hand

  /// Hangs the element under `parent`, or under the hand when there is none, and closes on it. It stays where it is in
  /// the world, or, `withSetTransformParams`, sits exactly on its new parent. A full hand refuses.
  void Grab(GrabbableRef grabbable, engine::SceneObject* parent, float grippingTime, bool withSetTransformParams);
  /// Hangs what it holds under the waypoint, where it is in the world, and opens.
  void Land(engine::SceneObject* landWp, float grippingTime);
  /// What it holds disappears.
  void ForceReleaseGrabbedElement();

  /// Moves its roots to where the element wants the hand.
  void ApplyOffset(const GrabbableRef& element);
  /// Moves its roots to this local position.
  void ApplyOffset(const engine::vec3& offset);

  /// 0 is flat, 0.25 at ease, 1 cupped over a tomato, 1.5 round a bottle's neck, 2 a fist round a handle, 3 a closed
  /// fist. Below 0 the thumb faces the finger tips: -1 round an egg, -2 round a rim, -3 in a pinch.
  /// Without a time it is set at once, and the tween is none. A hand that is switched off shows it on its return.
  engine::Tween SetGrip(float gripValue, float time);
  float Grip() const;

 protected:
  void OnEnable() override;

 private:
  void ApplyGrip(float grippingTime);
  void SetGripValue(float value);

  std::vector<engine::Ref<engine::SceneObject>> _rootObjects;  // what ApplyOffset moves
  engine::Ref<engine::Animator> _animator;

  GrabbableRef _grabbedElement;
  std::optional<float> _gripOnReturn;  // told while it was off, when its animator doesn't listen
};

}  // namespace Kitchen
