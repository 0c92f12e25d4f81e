/*
 * Keeps the dirt of a spinning product and counts it down. Taps and EndGameplay execute pieces
 * from _remainingPieces, the finger executes them directly, and both ways meet in OnPieceCleaned,
 * which shortens that list and raises OnDirtWashed. _dirtPieces stays whole as the total that
 * progress is measured against. Init must run before EndGameplay, and Dispose after it, because
 * Init fills the remaining list and Dispose empties it.
 */
#include "gameplays/washing/washing_product.h"

#include "app/helpers/list_extensions.h"
#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/effects/particles.h"
#include "gameplays/common/knock_off.h"
#include "gameplays/washing/dirt_pieces.h"

namespace Gameplays::Washing {

using engine::Ref;
using engine::Tween;

REFLECT(WashingProduct, Component, _productRoot, _rotatingParent, _mainPartRoot, _cutOutPart, _faucetParent, _handWp,
        _faucetStartWp, _rubHint, _inputItem, _rotationSpeed, _rotationDuration, _dirtPieces, _endRotationParticles,
        _waterDropParticles, _waterDropDurationAfterStopped, _productId)
REFLECT(WashingTargetMarker, Component, _product)

void WashingProduct::GatherDirt() {
  // A list that is already filled wins over the search through the children.
  if (!_dirtPieces.empty()) return;
  for (BaseDirtPiece* piece : Owner()->GetAllInChildren<BaseDirtPiece>(true)) _dirtPieces.emplace_back(piece);
}

void WashingProduct::Init(engine::SceneObject* cleanedDirtWp, float progressForClick) {
  for (const auto& item : _inputItem) item->OnClick += {this, &WashingProduct::OnItemClick};
  _cleanedDirtWp = cleanedDirtWp;
  // Empty entries must go before the list is copied and counted: they could never be cleaned, so
  // progress would stay below 1, and the loop below would dereference them.
  std::erase(_dirtPieces, nullptr);
  _remainingPieces = _dirtPieces;
  App::ListExtensions::Shuffle(_remainingPieces);
  _dirtCountForClick = PiecesPerTap(_dirtPieces.size(), progressForClick);
  for (const Ref<BaseDirtPiece>& piece : _dirtPieces) {
    piece->OnCleaned += {this, &WashingProduct::OnPieceCleaned};
    piece->EnableCollider();
  }
  if (_rubHint) _rubHint->SetActive(true);
  StartRotation();
}

float WashingProduct::WashingProgress() const {
  // Avoids dividing zero by zero. Otherwise 40 pieces with 10 left give 1 - 0.25 = 0.75.
  if (_dirtPieces.empty()) return 1;
  return 1 - static_cast<float>(_remainingPieces.size()) / static_cast<float>(_dirtPieces.size());
}

void WashingProduct::OnItemClick(InputManager::IInputItem*) {
  ExecuteFirst(_dirtCountForClick);
  OnProductClick();
}

void WashingProduct::ExecuteFirst(std::size_t count) {
  // Walks what FirstPieces returns and not _remainingPieces itself, because OnPieceCleaned erases
  // from that vector, which would upset a loop over it.
  for (const Ref<BaseDirtPiece>& piece : FirstPieces(_remainingPieces, count)) {
    if (piece) piece->Execute();
  }
}

void WashingProduct::OnPieceCleaned(BaseDirtPiece* piece) {
  // Erased first, so that the progress sent below already counts this piece.
  std::erase(_remainingPieces, piece);
  piece->Owner()->SetParent(_cleanedDirtWp.Get());
  piece->OnCleaned -= {this, &WashingProduct::OnPieceCleaned};
  OnDirtWashed(WashingProgress());
}

void WashingProduct::StartWaterReacting() {
  if (!_waterDropParticles) return;
  // Each call pushes the stop back by the full duration: with 1.2 seconds, calls at 0 and at 1
  // second let the drops end at 2.2.
  if (_waterDropParticles->IsEmitting() && _waterDropAutoStopTimer) return _waterDropAutoStopTimer.Restart();
  _waterDropParticles->Play();
  _waterDropAutoStopTimer = Tween::Call(_waterDropDurationAfterStopped, {this, &WashingProduct::StopWaterReacting})
                                .SetClock(engine::TweenClock::Real);
}

void WashingProduct::StopWaterReacting() {
  if (_waterDropParticles) _waterDropParticles->Stop();
  _waterDropAutoStopTimer.Kill();
}

void WashingProduct::EndGameplay() {
  if (_rubHint) _rubHint->SetActive(false);
  ExecuteFirst(_remainingPieces.size());
  for (const auto& item : _inputItem) {
    if (item) item->OnClick -= {this, &WashingProduct::OnItemClick};
  }
}

void WashingProduct::StartRotation() {
  // One loop turns by _rotationSpeed degrees in _rotationDuration seconds: 360 in 5 is 72 degrees
  // per second. Linear easing keeps the speed even where loops join.
  _rotationTween = Tween::Spin(_rotatingParent, {0, _rotationSpeed, 0}, _rotationDuration)
                       .SetEase(engine::Ease::Linear)
                       .SetLoops(engine::kEndless);
}

void WashingProduct::StopRotationSmoothly(engine::Action<> endAnimationCallback, float stopDuration) {
  if (!IsSpinning()) return;
  _rotationTween.Kill();
  if (_endRotationParticles) _endRotationParticles->Play();
  // It starts much faster than it spun, which shakes the water off.
  const auto spin = [this](float degreesPerSecond) {
    const engine::quat turn = engine::FromEuler({0, degreesPerSecond * engine::Time::Delta(), 0});
    _rotatingParent->SetLocalRotation(_rotatingParent->LocalRotation() * turn);
  };
  // Here _rotationSpeed is taken as degrees per second, so with the defaults it starts at 360,
  // five times the spin. OutCubic brings it down to 45 by half the time.
  Tween::Value(
      this, [this] { return _rotationSpeed; }, spin, 0, stopDuration)
      .SetEase(engine::Ease::OutCubic)
      .OnComplete(std::move(endAnimationCallback));
}

void WashingProduct::Dispose() {
  for (const Ref<BaseDirtPiece>& piece : _dirtPieces) {
    if (piece) piece->OnCleaned -= {this, &WashingProduct::OnPieceCleaned};
  }
  _remainingPieces.clear();
}

}  // namespace Gameplays::Washing
