#pragma once

namespace InputManager {

/// Something in the scene that answers a tap. Its collider stands on the same object.
class IClickable {
 public:
  virtual ~IClickable() = default;
  virtual void Click() = 0;
};

/// Something in the scene that feels every finger above it, wherever that finger came down.
class IHoldable {
 public:
  virtual ~IHoldable() = default;
  virtual void OnHoldStart() = 0;
  virtual void OnHold() = 0;  // each frame
  virtual void OnHoldEnd() = 0;
};

}  // namespace InputManager
