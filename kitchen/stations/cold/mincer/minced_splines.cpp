/*
 * Lets strands of minced meat run down along splines, one burst for each call of PlayAnimation.
 * The strands come from a pool that is built at the first burst, and each goes back to it when its
 * tween ends.
 */
#include "kitchen/stations/cold/mincer/minced_splines.h"

#include "app/helpers/generic_pool.h"
#include "engine/data/codecs.h"
#include "engine/effects/particles.h"
#include "engine/splines/spline_mesh.h"
#include "engine/tween/tween.h"

namespace Kitchen::SceneParts::ColdProcessing {

REFLECT(MincedSplines, void, _splinesParent, _mincedSplineTemplate, _strandSplines, _moveCurves, _fallingMeatFx)

void MincedSplines::CheckForInit() {
  // The pool itself marks that the setup is done.
  if (_pool) return;
  _splinesParent->SetActive(true);
  // With 5 splines, for example, the pool is made for 10 strands.
  const int capacity = 2 * static_cast<int>(_strandSplines.size());  // the next piece comes before these are down
  _pool = std::make_shared<App::GenericPool<engine::SplineMesh>>(nullptr, _mincedSplineTemplate, capacity,
                                                                 _splinesParent.Get());
}

void MincedSplines::PlayAnimation(float animationTime) {
  constexpr float kLongestDelay = 0.2f;
  CheckForInit();
  _fallingMeatFx->Play();
  for (const auto& spline : _strandSplines) {
    engine::SplineMesh* strand = _pool->GetObjectFromPool();
    if (!strand) return;
    strand->SetSpline(spline.Get());
    // Set at once, since the tween may wait up to 0.2 s and a reused strand still shows the clip
    // of its last run.
    SetSplineChannelValue(*strand, 0);
    const int curve = engine::RandomInt(0, static_cast<int>(_moveCurves.size()));
    // The value stops at 1 - SplineOffset so that the far end of the visible piece stops at 1, the
    // end of the range. The lambda at the end shares ownership of the pool, which thus outlives
    // the last strand.
    engine::Tween::Value(
        strand, [] { return 0.0f; }, [strand](float value) { SetSplineChannelValue(*strand, value); }, 1 - SplineOffset,
        animationTime)
        .SetEase(_moveCurves.at(static_cast<std::size_t>(curve)))
        .SetDelay(engine::RandomFloat(0, kLongestDelay))
        .OnEnd({strand, [pool = _pool, strand] { pool->ReleaseObject(strand); }});
  }
}

void MincedSplines::Dispose() {
  _splinesParent->SetActive(false);
}

void MincedSplines::SetSplineChannelValue(engine::SplineMesh& strand, float value) {
  strand.SetClip(value, value + SplineOffset);
}

}  // namespace Kitchen::SceneParts::ColdProcessing
