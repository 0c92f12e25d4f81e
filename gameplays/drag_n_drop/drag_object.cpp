#include "gameplays/drag_n_drop/drag_object.h"

#include "engine/data/codecs.h"

namespace Gameplays::DragNDrop {

REFLECT(DragObject, Component)

}  // namespace Gameplays::DragNDrop
