#pragma once

#include "engine/objects/scene_object.h"

namespace Kitchen {

/// A prop that shows how far a station's work has come, from 0 to 1: flour that rises in a plate, egg that swirls.
class AbstractFloatHandler : public engine::DataObject {
  REFLECTED(AbstractFloatHandler)
 public:
  void SwithcState(bool state) { SwitchStateInner(state); }
  void Handle(float value) { HandleInner(value); }

 protected:
  virtual void SwitchStateInner(bool state) = 0;
  virtual void HandleInner(float value) = 0;
};

/// Moves it from one waypoint to another, and never beyond them.
class MoveTransformFloatHandler : public AbstractFloatHandler {
  REFLECTED(MoveTransformFloatHandler)
 protected:
  void SwitchStateInner(bool state) override { _object->SetActive(state); }
  void HandleInner(float value) override;

 private:
  engine::Ref<engine::SceneObject> _object;
  engine::Ref<engine::SceneObject> _startPosition, _finishPosition;
};

/// Turns it about its upright axis.
class RotateTransformFloatHandler : public AbstractFloatHandler {
  REFLECTED(RotateTransformFloatHandler)
 protected:
  void SwitchStateInner(bool state) override { _object->SetActive(state); }
  void HandleInner(float value) override;

 private:
  engine::Ref<engine::SceneObject> _object;
  float _rotateSpeedModifier = 0;  // degrees at 1
};

}  // namespace Kitchen
