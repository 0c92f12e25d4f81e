#pragma once

#include "engine/objects/component.h"
#include "gameplays/input/i_input_item.h"

namespace Gameplays::DragNDrop {

/// Something that the child drags to its place.
class DragObject : public engine::Component, public InputManager::IInputItem {
  REFLECTED(DragObject)
 public:
  engine::Event<> OnTargetPlace;  // it has arrived

  engine::SceneObject* Transform() const override { return Owner(); }
  void Press() override { OnPress(this); }
  void Click() override { OnClick(this); }
  void Release() override { OnRelease(this); }
  void SetInputState(bool) override {}
};

}  // namespace Gameplays::DragNDrop
