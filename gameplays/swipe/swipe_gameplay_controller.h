#pragma once

#include <optional>

#include "gameplays/common/abstract_wait_for_input_gameplay.h"
#include "gameplays/swipe/swipe_settings.h"

namespace Gameplays::Swipe {

/// Asks for one stroke in a direction. A wrong stroke is no mistake: it is ignored, and may still bend the right way.
class SwipeGameplayController : public AbstractWaitForInputGameplay {
  REFLECTED(SwipeGameplayController)
 public:
  static constexpr float SwipeAngleThreshold = 50;       // degrees to either side
  static constexpr float MinSwipeDistanceInches = 0.5f;  // before a stroke is judged on its way; at its end any will do
  static constexpr float MaxTapDuration = 1;             // seconds

  void StartGameplay(engine::Action<> endGameplayCallback, SwipeGameplaySettings settings);

  engine::Collider* Collider() const override { return _settings.Collider(); }
  const SwipeGameplaySettings& Settings() const { return _settings; }
  /// The direction of this run, on the screen.
  const engine::vec2& TargetVector() const { return _targetVector; }

 protected:
  void StartGameplayInner() override;
  void EndGameplayInner() override;
  void TouchStart(const engine::vec2& position) override;
  void TouchProgress(const engine::vec2& position) override;
  void TouchEnd(const engine::vec2& position) override;

 private:
  void ShowTip();
  bool FollowsThisTouch() const;
  void JudgeStroke(const engine::vec2& endPosition);

  engine::Injected<engine::Container> _diContainer;
  engine::Injected<Kitchen::Overlay::OverlayController> _overlayController;

  SwipeGameplaySettings _settings;
  engine::vec2 _targetVector{0};
  std::optional<std::pair<int, double>> _acceptedTouch;  // the finger that started on the collider, and when
  engine::vec2 _startPosition{0};
  bool _isTap = false;
  bool _tutorShowDelay = false;  // the arrow is still to come
};

}  // namespace Gameplays::Swipe
