#pragma once

#include <vector>

#include "engine/objects/component.h"

namespace Kitchen {

/// Turns a character's body and head to a target, over whatever its animator plays.
class CharacterLookController : public engine::Component {
  REFLECTED(CharacterLookController)
 public:
  /// How far a bone may turn about one of its axes, in degrees.
  struct RotationRestriction {
    REFLECTED_RECORD(RotationRestriction)
    float _minAngle = -180;
    float _maxAngle = 180;

    /// Wrapped into -180..180, then kept within the limits.
    float ClampAngle(float angle) const;
  };

  class RotationBone {
    REFLECTED_RECORD(RotationBone)
    void SetAdditionalAngle(const engine::vec3& degrees) { _additionalAngle = degrees; }
    /// Takes the bone's present pose as its rest pose.
    void Init();
    /// Back to the rest pose at once.
    void Reset();
    /// One frame's turn to the target, or back to rest without one. Gives the rotation that it turned to.
    engine::quat Rotate(const engine::SceneObject* target, const engine::vec3& offset, float deltaTime);
    engine::vec3 ClampLocalRotation(const engine::vec3& degrees) const;

   private:
    engine::quat Goal(const engine::SceneObject& target, const engine::vec3& offset) const;

    engine::Ref<engine::SceneObject> _bone;
    float _boneRotationSpeed = 90;  // degrees a second, at most
    float _lerpRotationValue = 1;   // 0 stays at rest, 1 looks straight at the target
    RotationRestriction _restrictionX, _restrictionY, _restrictionZ;
    engine::vec3 _additionalAngle{0};  // degrees on top of the look

    // As this controller left the bone, before the rest pose is applied.
    engine::quat _currentRotation{1, 0, 0, 0};
    engine::quat _currentLocalRotation{1, 0, 0, 0};
    engine::quat _initialLocalRotation{1, 0, 0, 0};
  };

  /// None: back to the rest pose.
  void LookAt(engine::Ref<engine::SceneObject> target) { _lookTarget = target; }
  void ChangeHeadAdditionalAngle(const engine::vec3& degrees) { headRotationBone.SetAdditionalAngle(degrees); }

 protected:
  void OnCreate() override;
  void OnEnable() override { ResetBones(); }
  void OnDisable() override { ResetBones(); }
  void OnUpdate() override;
  void OnLateUpdate() override;

 private:
  void ResetBones();

  engine::vec3 _offset{0, 0.225f, 0};  // from the head's bone to its eyes
  RotationBone headRotationBone, bodyRotationBone;
  std::vector<engine::Ref<engine::SceneObject>> _lookPoints;  // for trying it out: the space key goes through them
  engine::Ref<engine::SceneObject> _lookTarget;
};

}  // namespace Kitchen
