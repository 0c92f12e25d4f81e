/*
 * Flies an object in, lets its peel be taken off, and flies it out when no piece is left. Each
 * piece gets CheckFinish as its callback, which takes it off the list and starts the flight out
 * after the last. Taps and releases count only once the object has arrived. Init starts all of
 * this, and the end callback waits until the flight out is over.
 */
#include "kitchen/games/peeling/peel_main_object.h"

#include "app/helpers/list_extensions.h"
#include "engine/data/codecs.h"
#include "gameplays/common/knock_off.h"
#include "gameplays/input/input_manager.h"
#include "kitchen/games/peeling/peel_piece.h"
#include "sound/station/universal_sfx_handler.h"

namespace Gameplays::Peeling {

using engine::Ease;
using engine::Ref;
using engine::Tween;

namespace {
constexpr float kFlightSeconds = 0.8f;
}

REFLECT(PeelMainObject, Component, _inputManager, _sfxHandler, _peelPieces)

void PeelMainObject::Init(engine::Action<> endPeelingCallback, const engine::vec3& showPosition,
                          const engine::vec3& hidePosition, float clickProgressPercent, float autoCompletionPercent) {
  _endPeelingCallback = std::move(endPeelingCallback);
  _hidePosition = hidePosition;
  _clickProgressPercent = clickProgressPercent;
  _autoCompletionPercent = autoCompletionPercent;
  if (_peelPieces.empty()) {
    for (PeelPiece* piece : Owner()->GetAllInChildren<PeelPiece>(true)) _peelPieces.emplace_back(piece);
  }
  std::erase(_peelPieces, nullptr);
  // Counted after the empty entries are gone, and kept fixed while the list shrinks, because both
  // percentages are applied to this starting number.
  _initPiecesCount = _peelPieces.size();
  App::ListExtensions::Shuffle(_peelPieces);
  for (const Ref<PeelPiece>& piece : _peelPieces) piece->Init({this, &PeelMainObject::CheckFinish});
  Show(showPosition);
}

void PeelMainObject::Show(const engine::vec3& position) {
  // The list is empty here when there were no pieces to begin with; without the check nothing
  // would call Hide.
  const auto arrive = [this] { _peelPieces.empty() ? Hide() : SetListening(true); };
  _flight = Tween::Move(Owner(), position, kFlightSeconds).SetEase(Ease::OutBack).OnComplete({this, arrive});
  Tween::Call(0.55f, {this, [this] { PlaySound("Flying"); }}).SetClock(engine::TweenClock::Real);
  Tween::Spin(Owner(), {0, 360, 0}, RotationDuration).SetEase(Ease::Linear).SetLoops(engine::kEndless);
}

void PeelMainObject::Hide() {
  SetListening(false);
  _flight.Kill();  // a quick finger may have peeled it on its way in
  _flight = Tween::Move(Owner(), _hidePosition, kFlightSeconds).SetEase(Ease::InQuart).OnComplete(_endPeelingCallback);
}

void PeelMainObject::SetListening(bool listening) {
  // The exchange stores the new state and returns the old one, so a repeated call can't subscribe
  // twice.
  if (std::exchange(_listening, listening) == listening || !_inputManager) return;
  if (listening) {
    _inputManager->OnClick += {this, &PeelMainObject::OnClick};
    _inputManager->OnRelease += {this, &PeelMainObject::OnRelease};
  } else {
    _inputManager->OnClick -= {this, &PeelMainObject::OnClick};
    _inputManager->OnRelease -= {this, &PeelMainObject::OnRelease};
  }
}

void PeelMainObject::OnClick(InputManager::IInputItem*) {
  DetachFirst(PiecesPerTap(_initPiecesCount, _clickProgressPercent));
}

void PeelMainObject::OnRelease(InputManager::IInputItem*) {
  // The value is a share of 1: 0.2 of 20 pieces gives 4, so a release with 4 or fewer left takes
  // off the rest.
  const float few = _autoCompletionPercent * static_cast<float>(_initPiecesCount);
  if (few >= static_cast<float>(_peelPieces.size())) DetachFirst(_peelPieces.size());
}

void PeelMainObject::DetachFirst(std::size_t count) {
  // CheckFinish erases from _peelPieces, so this loop mustn't run over that list directly if a
  // piece reports while it is being detached.
  for (const Ref<PeelPiece>& piece : FirstPieces(_peelPieces, count)) piece->Detach();
}

void PeelMainObject::CheckFinish(PeelPiece* piece) {
  PlaySound("Peel");
  std::erase(_peelPieces, piece);
  if (_peelPieces.empty()) Hide();
}

void PeelMainObject::PlaySound(const char* event) const {
  if (_sfxHandler) _sfxHandler->PlaySFX(event);
}

void PeelMainObject::Dispose() {
  SetListening(false);
  _flight.Kill();
  for (const Ref<PeelPiece>& piece : _peelPieces) {
    // Pieces that have reported to CheckFinish are no longer listed, so this reaches just the ones
    // left over.
    if (piece) piece->Dispose();
  }
}

}  // namespace Gameplays::Peeling
