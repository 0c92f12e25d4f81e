/*
 * Brings shrimps to the board by an index that InitShrimp reads and PrepareShrimp moves on, so the
 * two must alternate, InitShrimp first.
 */
#include "kitchen/stations/cold/shrimps/peeling_shrimp.h"

#include "app/helpers/transform_extensions.h"
#include "engine/data/codecs.h"
#include "engine/tween/sequence.h"

namespace Kitchen::SceneParts::ColdProcessing {

REFLECT(PeelingShrimp, Component, _shrimpsHolder, _shellOff, _deveining, _finalComposition, _jumpPower,
        _prepareDuration, _prepareEase)

void PeelingShrimp::Init(engine::Ref<engine::SceneObject> deckWp) {
  _productWp = deckWp;
  _currentShrimpIndex = 0;
  _currentShrimp = nullptr;
  App::TransformExtensions::CopyPose(*Owner(), *deckWp);
  Owner()->SetActive(true);
}

void PeelingShrimp::PrepareShrimp(engine::Action<> endAnimationCallback) {
  const auto arrive = [this, endAnimationCallback] {
    ++_currentShrimpIndex;
    endAnimationCallback();
  };
  // The first shrimp lies on the board already, so it arrives at once and the index becomes 1.
  // With three shrimps, the third arrival makes it 3, and IsCompleted turns true.
  if (_currentShrimpIndex == 0) return arrive();
  engine::Sequence::Create()
      .Append(engine::Tween::Jump(_currentShrimp->Root(), _productWp->Position(), _jumpPower, 1, _prepareDuration))
      .SetEase(_prepareEase)
      .OnComplete({this, arrive});
}

}  // namespace Kitchen::SceneParts::ColdProcessing
