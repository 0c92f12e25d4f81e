/*
 * Describes the blur component's members to the data system and hands out the blur of the volume
 * enabled last.
 */
#include "engine/drawing/blur_volume.h"

#include "engine/data/codecs.h"

namespace engine {

REFLECT(BlurVolume, Component, _weight, _size, _tint, SetWeight)

Blur BlurVolume::CurrentBlur() {
  const BlurVolume* volume = _current.Get();
  if (!volume || !volume->IsRunning()) return {};
  return {volume->_weight, volume->_size, volume->_tint};
}

}  // namespace engine
