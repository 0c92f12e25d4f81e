/*
 * Wears the rubbed piece down as progress rises and drops shreds in bursts. The mover gets each
 * progress value, even when no shreds are to fall.
 */
#include "kitchen/stations/hot/sauce/grater/product_to_grate.h"

#include "engine/data/codecs.h"
#include "engine/effects/particles.h"
#include "engine/sound/audio_source.h"

namespace Kitchen::SceneParts::HotProcessing::Sauce {

REFLECT(ProductToGrate::Mover, void, _floatHandler)
REFLECT(ProductToGrate, Component, _grateParticles, _rasp, _mover)
REFLECT(WearDownFloatHandler, AbstractFloatHandler, _object)

void ProductToGrate::StopParticlesSystem() {
  _sheds = false;
  _grateParticles->Stop();
}

void ProductToGrate::SetDiveProgress(float progress) {
  constexpr float kProgressPerBurst = 0.015f;
  _mover.HandleProgress(progress);
  // Bursts are spaced by progress, not by time: after one at 0.30, 0.31 is too soon and 0.32
  // fires.
  if (!_sheds || progress - _lastBurst < kProgressPerBurst) return;
  _lastBurst = progress;
  _grateParticles->Play();
  if (_rasp && !_rasp->IsPlaying()) _rasp->Play();
}

void WearDownFloatHandler::HandleInner(float value) {
  constexpr float kLeft = 0.45f;  // so that the fingers on it never come down to the holes
  // Only the height shrinks: 1 at the start, 0.725 halfway, 0.45 at the end.
  _object->SetLocalScale({1, glm::mix(1.0f, kLeft, std::clamp(value, 0.0f, 1.0f)), 1});
}

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
