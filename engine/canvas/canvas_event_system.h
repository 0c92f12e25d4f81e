#pragma once

#include "engine/objects/component.h"

namespace engine {

/// Brings touches and the mouse wheel to every canvas that is shown. The process has one; without it canvases are only
/// pictures.
class CanvasEventSystem : public Component {
  REFLECTED(CanvasEventSystem)
 protected:
  void OnUpdate() override;
};

}  // namespace engine
