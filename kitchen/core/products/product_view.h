#pragma once

#include "gameplays/swipe/swipe_settings.h"
#include "kitchen/core/products/components_holder.h"

namespace engine {
class Animator;
}

namespace Kitchen {

/// A single product as hands and steps see it: where it is gripped, cut and swiped, and how it answers.
class ProductView : public engine::Component, public Gameplays::Swipe::ISwipeable {
  REFLECTED(ProductView)
 public:
  static constexpr const char* TTap = "t_tap";
  static constexpr const char* TAttention = "t_attention";
  static constexpr const char* TSliceStart = "t_sliceStart";
  static constexpr const char* TZoomEnd = "t_zoomEnd";
  static constexpr const char* TIdle = "t_idle";
  static constexpr const char* TJarOpenReaction = "t_jarOpen_reaction";

  // Without an animator they do nothing.
  void PlayTapReaction() { Play(TTap); }
  void PlayAttractAttention() { Play(TAttention); }
  void PlaySlicePrepare() { Play(TSliceStart); }
  void PlayZoomEnd() { Play(TZoomEnd); }
  void PlayIdle() { Play(TIdle); }
  void PlayJarOpenReaction() { Play(TJarOpenReaction); }

  engine::Ref<engine::Animator> Animator() const { return _animator; }
  engine::Ref<engine::SceneObject> HandGripWp() const { return _handGripWp; }
  float HandGripForce() const { return _handGripForce; }
  engine::Ref<engine::SceneObject> TopWp() const { return _topWp; }
  engine::Ref<engine::SceneObject> SliceHorizontalWp() const { return _sliceHorizontalWp; }
  const engine::vec3& CatchPosition() const { return _catchPosition; }
  engine::Ref<engine::SceneObject> ProductJarCap() const { return _productJarCap; }
  engine::Ref<engine::SceneObject> SwypeTipWp() const { return _swypeTipWp; }
  const UniversalComponentsHolder& ComponentsHolder() const { return _componentsHolder; }
  const Gameplays::Swipe::SwipeGameplayComponentsSettings& SwipeGameplayComponentsSettings() const override {
    return _swipeGameplayComponentsSettings;
  }

 private:
  void Play(const char* trigger);

  engine::Ref<engine::Animator> _animator;
  engine::Ref<engine::SceneObject> _handGripWp;
  float _handGripForce = 1;  // how far the hand closes on it
  engine::Ref<engine::SceneObject> _topWp;
  engine::Ref<engine::SceneObject> _sliceHorizontalWp;  // where a cut into halves passes
  engine::vec3 _catchPosition{0};
  engine::Ref<engine::SceneObject> _productJarCap;
  engine::Ref<engine::SceneObject> _swypeTipWp;  // where the swipe hint starts
  UniversalComponentsHolder _componentsHolder;
  Gameplays::Swipe::SwipeGameplayComponentsSettings _swipeGameplayComponentsSettings;
};

}  // namespace Kitchen
