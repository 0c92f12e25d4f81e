/*
 * Starts one more shake, with shift and roll scaled by the force; duration and swings are the same
 * at any force.
 */
#include "engine/cameras/impulse_source.h"

#include "engine/cameras/virtual_cameras.h"
#include "engine/data/codecs.h"

namespace engine {

REFLECT(ImpulseSource, Component, _shift, _roll, _duration, _swings, (Generate), (Generate, float))

void ImpulseSource::Generate(float force) {
  VirtualCameras::Current().Add(CameraShake{_shift * force, _roll * force, _duration, _swings});
}

}  // namespace engine
