#pragma once

#include <vector>

#include "engine/container/services.h"
#include "engine/objects/component.h"
#include "engine/tween/tween.h"

namespace InputManager {
class IInputItem;
class InputManager;
}  // namespace InputManager
namespace Sound {
class UniversalSFXHandler;
}

namespace Gameplays::Peeling {

class PeelPiece;

/// An onion in its peel: it flies in, spins until the last piece is off, and flies out.
class PeelMainObject : public engine::Component {
  REFLECTED(PeelMainObject)
 public:
  static constexpr float RotationDuration = 5;  // seconds a turn

  /// Both percentages are fractions of all pieces: what a tap anywhere knocks off, and what may be left for a lifted
  /// finger to knock off.
  void Init(engine::Action<> endPeelingCallback, const engine::vec3& showPosition, const engine::vec3& hidePosition,
            float clickProgressPercent, float autoCompletionPercent);
  void Dispose();

  /// From its arrival until the last piece is off.
  bool IsListening() const { return _listening; }
  /// Those that are still on it.
  const std::vector<engine::Ref<PeelPiece>>& PeelPieces() const { return _peelPieces; }

 private:
  void Show(const engine::vec3& position);
  void Hide();
  void SetListening(bool listening);
  void OnClick(InputManager::IInputItem* item);
  void OnRelease(InputManager::IInputItem* item);
  void DetachFirst(std::size_t count);
  void CheckFinish(PeelPiece* piece);
  void PlaySound(const char* event) const;

  engine::Injected<InputManager::InputManager> _inputManager;
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;
  std::vector<engine::Ref<PeelPiece>> _peelPieces;  // none in data: all below its object

  std::size_t _initPiecesCount = 0;
  engine::vec3 _hidePosition{0};
  engine::Action<> _endPeelingCallback;
  float _clickProgressPercent = 0;
  float _autoCompletionPercent = 0;
  bool _listening = false;
  engine::Tween _flight;
};

}  // namespace Gameplays::Peeling
