/*
 * Registers DragContainer and its two fields with the engine's reflection.
 */
#include "kitchen/games/grating/drag_container.h"

#include "engine/data/codecs.h"

namespace Gameplays::DragDistance {

REFLECT(DragContainer, Component, _dragObject, _componentsHolder)

}  // namespace Gameplays::DragDistance
