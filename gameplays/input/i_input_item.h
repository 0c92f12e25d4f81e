#pragma once

#include <vector>

#include "engine/core/event.h"

namespace engine {
class SceneObject;
}

namespace InputManager {

/// Something in the scene that a finger can press, click and let go.
class IInputItem {
 public:
  virtual ~IInputItem() = default;

  engine::Event<IInputItem*> OnPress;
  engine::Event<IInputItem*> OnClick;
  engine::Event<IInputItem*> OnRelease;

  virtual engine::SceneObject* Transform() const = 0;
  virtual void Press() = 0;
  virtual void Click() = 0;
  virtual void Release() = 0;
  virtual void SetInputState(bool state) = 0;
};

using InputItems = std::vector<engine::Ref<IInputItem>>;

}  // namespace InputManager
