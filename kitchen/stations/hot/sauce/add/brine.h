#pragma once

#include "gameplays/swipe/swipe_settings.h"
#include "kitchen/stations/hot/sauce/add/adding_rig.h"

namespace Kitchen::SceneParts::HotProcessing::Sauce {

/// The jar from which brine is poured.
class PouringBrine : public engine::Component, public Cold::IAddProduct {
  REFLECTED(PouringBrine)
 public:
  engine::Ref<engine::SceneObject> MoveParent() const override { return _moveParent; }
  engine::Ref<engine::SceneObject> ContentRoot() const override { return _contentRoot; }

  void RemoveCap(engine::Action<> onComplete);
  /// For a jar with a clip of its own, which calls the three below.
  void Pour(engine::Action<> onComplete, engine::Action<> onStartPouring);
  void StartPouringLiquid() { engine::Action<>{_onStartPouringLiquid}(); }
  void StopPouringLiquid() {}
  void EndAnimationCallback() { engine::Action<>{_endAnimationCallback}(); }
  /// Hidden at home, with its cap on again.
  void Dispose();

 protected:
  void OnCreate() override;

 private:
  engine::Ref<engine::SceneObject> _moveParent, _contentRoot;
  engine::Ref<engine::SceneObject> _capMoveParent, _capAwayWp;
  engine::Ref<engine::SceneObject> _originParent;

  engine::vec3 _capHome{0};
  engine::Action<> _endAnimationCallback, _onStartPouringLiquid;
};

/// Holds the jar to be opened, and pours. Its clip raises "ShowWaterStream", "HideWaterStream" and "EndAnimation".
class BrineAnimation : public AddingRig, public Gameplays::Swipe::ISwipeable {
  REFLECTED(BrineAnimation)
 public:
  const Gameplays::Swipe::SwipeGameplayComponentsSettings& SwipeGameplayComponentsSettings() const override {
    return _swipeGameplayComponentsSettings;
  }
  void OpenSFX();
  void Pour(engine::Action<> onStartPouring, engine::Action<> onEndPouring, engine::Action<> onFinish);
  void Dispose() { PutAway(); }

 protected:
  void OnCreate() override;
  void OnStart() override;

 private:
  static constexpr const char* TPour = TAdd;
  static constexpr const char* TShowWaterflow = "t_show";
  static constexpr const char* THideWaterflow = "t_hide";

  void StartPouringLiquid();
  void StopPouringLiquid();
  void EndAnimationCallback();

  engine::Ref<engine::Animator> _waterflowAnimator;  // of the stream
  Gameplays::Swipe::SwipeGameplayComponentsSettings _swipeGameplayComponentsSettings;
  engine::Ref<Sound::AbstractSFXPlayer> _sfxPlayer;

  engine::Action<> _onFinish, _onStartPouring, _onEndPouring;
};

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
