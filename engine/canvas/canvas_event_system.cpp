#include "engine/canvas/canvas_event_system.h"

#include "engine/canvas/canvas.h"
#include "engine/core/log.h"
#include "engine/data/codecs.h"

namespace engine {

REFLECT(CanvasEventSystem, Component)

void CanvasEventSystem::OnUpdate() {
  for (const Ref<Canvas>& canvas : Canvas::Shown()) {
    if (!canvas || !canvas->IsRunning()) continue;  // a click on an earlier one took it away
    Guarded([&] { canvas->ReadTouches(); }, [&] { return canvas->DebugName(); });
  }
}

}  // namespace engine
