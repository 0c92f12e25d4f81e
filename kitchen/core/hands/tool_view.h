#pragma once

#include "app/product_id.h"
#include "engine/objects/component.h"
#include "gameplays/input/i_input_item.h"

namespace engine {
class Animator;
}

namespace Kitchen {

/// A tool that lies ready at a station for the child to pick.
class BaseToolView : public engine::Component {
  REFLECTED(BaseToolView)
 public:
  Kitchen::ToolId ToolId() const { return _toolId; }
  ::InputManager::IInputItem* InputItem() const { return _inputItem.Get(); }
  /// Where a hand takes it.
  engine::SceneObject* HandleWp() const { return _handleWp.Get(); }

 private:
  Kitchen::ToolId _toolId = Kitchen::ToolId::None;
  engine::Ref<::InputManager::IInputItem> _inputItem;
  engine::Ref<engine::SceneObject> _handleWp;
};

class ForcepsToolView : public BaseToolView {
  REFLECTED(ForcepsToolView)
 public:
  /// Moves the jaws between their two ends, 0 and 1, from wherever they are.
  void SetState(float state, float time);

 private:
  engine::Ref<engine::Animator> _animator;
};

}  // namespace Kitchen
