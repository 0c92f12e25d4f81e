/*
 * Lets the coating appear piece by piece while the products are rolled, and clears up the effects
 * afterwards. Init must come first: it gathers the hidden pieces and the trails that the later
 * calls work on. Progress then reveals pieces in random order, Movement follows the finger, and
 * FinishGameplay stops the particles and fades the trails.
 */
#include "kitchen/stations/hot/breading/set/breading_set_process_roll.h"

#include "app/helpers/list_extensions.h"
#include "app/scenes/scene_cameras.h"
#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "kitchen/stations/hot/common/follow_finger.h"

namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading::Set {

using engine::Action;
using engine::Tween;
using Kitchen::SceneParts::HotProcessing::FollowFinger;

REFLECT(BreadingSetProcessRoll, void, _sceneCameras, _moveObject, _movementCollider, _movementRadius, _dustParticles)

void BreadingSetProcessRoll::Init(const DragProducts::BreadingProducts& products) {
  _products = products;
  _breadingMeshes.clear();
  _trailAlphaKeys.clear();
  for (const auto& product : _products) {
    std::ranges::copy(product->BreadingMeshes(), std::back_inserter(_breadingMeshes));
    for (const auto& particles : product->RollParticles()) particles->Play();
    for (const auto& trail : product->MovementTrails()) {
      // The alphas are kept as they were at the start, because FadeTrails works from them.
      _trailAlphaKeys.emplace_back(trail, trail->Colors().alphas);
      trail->Owner()->SetActive(true);
    }
  }
  _showedBreadingMeshesCount = 0;
  if (!_breadingMeshes.empty()) _progressToShowMesh = 1 / static_cast<float>(_breadingMeshes.size());
  _movementCollider->SetEnabled(true);
}

void BreadingSetProcessRoll::HandleGameplayProgress(float progress) {
  // With 4 pieces the thresholds are 0, 0.25, 0.5 and 0.75, so the first piece shows at progress
  // 0. One call shows one piece at most, and a jump in progress is caught up with over the next
  // calls.
  if (_breadingMeshes.empty() || progress < _progressToShowMesh * static_cast<float>(_showedBreadingMeshesCount))
    return;
  ++_showedBreadingMeshesCount;
  Tween::Scale(App::ListExtensions::RemoveRandomItem(_breadingMeshes), 1, 0.15f);
}

void BreadingSetProcessRoll::Movement() {
  FollowFinger(*_moveObject, *_sceneCameras->MainCamera().Camera(), *_movementCollider, _movementRadius,
               _moveObject->Position().y);
}

void BreadingSetProcessRoll::FinishGameplay() {
  for (const auto& product : _products) {
    for (const auto& particles : product->RollParticles()) particles->Stop();
  }
  // This struct is a plain member, so the tween is tied to the moved object instead.
  const engine::Tracked* owner = _moveObject.Get();  // it ends with the set
  Tween::Value(
      owner, [] { return 0.0f; }, [this](float share) { FadeTrails(share); }, 1, 0.25f)
      .OnComplete({owner, [this] {
                     for (const auto& [trail, alphas] : _trailAlphaKeys) trail->Owner()->SetActive(false);
                   }});
}

void BreadingSetProcessRoll::FadeTrails(float share) {
  for (const auto& [trail, alphas] : _trailAlphaKeys) {
    engine::Gradient faded{trail->Colors().colors, alphas};
    // The start value is scaled, not the present one, or the fades would multiply up. At share
    // 0.25 an alpha of 0.8 becomes 0.6.
    for (engine::Gradient::AlphaKey& key : faded.alphas) key.alpha *= 1 - share;
    trail->SetColors(std::move(faded));
  }
}

void BreadingSetProcessRoll::ShakeDragProducts(Action<> onComplete) {
  constexpr float kSeconds = 1;
  for (const auto& product : _products) Tween::ShakePosition(product->Root(), {0.1f, 0, 0.1f}, kSeconds);
  // One timer of the same length reports once for all products, and also when there are none.
  Tween::Call(kSeconds, std::move(onComplete));
}

void BreadingSetProcessRoll::PlayDustParticles(Action<> onComplete) {
  if (_dustParticles) _dustParticles->Play();
  Tween::Call(2, std::move(onComplete));
}

}  // namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading::Set
