#pragma once

#include "engine/objects/component.h"

namespace engine {

/// Ties its object to another one, such as the real camera. It follows after the cameras have moved, so that what hangs
/// on one never lags behind.
class Constraint : public Component {
  REFLECTED(Constraint)
 public:
  void SetSource(Ref<SceneObject> source) { _source = source; }

  /// Called by the frame.
  static void UpdateAll();

 protected:
  void OnEnable() override;
  void OnDisable() override;
  virtual void Follow(const SceneObject& source) = 0;

 private:
  Ref<SceneObject> _source;
};

/// Stands where its source stands.
class PositionConstraint final : public Constraint {
  REFLECTED(PositionConstraint)
 protected:
  void Follow(const SceneObject& source) override { Owner()->SetPosition(source.Position()); }
};

/// Turns as its source turns.
class RotationConstraint final : public Constraint {
  REFLECTED(RotationConstraint)
 protected:
  void Follow(const SceneObject& source) override { Owner()->SetRotation(source.Rotation()); }
};

}  // namespace engine
