#pragma once

#include "engine/objects/component.h"
#include "gameplays/input/i_input_item.h"

namespace InputManager {

/// Makes its object something to tap or hold. Fingers find it through a collider on this same object.
class BaseInputItem : public engine::Component, public IInputItem {
  REFLECTED(BaseInputItem)
 public:
  engine::SceneObject* Transform() const override { return Owner(); }
  void Press() override { OnPress(this); }
  void Click() override { OnClick(this); }
  void Release() override { OnRelease(this); }
  /// Switched off, it lets fingers through to what lies behind it.
  void SetInputState(bool state) override;

 private:
  std::vector<engine::Ref<engine::Collider>> _colliders;  // what SetInputState switches; usually ["."]
  engine::Ref<engine::SceneObject> _invitation;           // shown as long as it can be touched; may be none
};

}  // namespace InputManager
