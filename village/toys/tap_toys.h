#pragma once

#include "engine/routine/routine.h"
#include "village/props/interactable_object.h"

// Props that put on a little show when they are tapped, and take no further tap until it is over.

namespace engine {
class Animator;
class Particles;
}  // namespace engine

namespace Village {

/// A toy whose show is a clip: the clip's events say when effects play and when it is over.
class ClickAnimatorItem : public AbstractEventHandler, public IClickHandler {
  REFLECTED(ClickAnimatorItem)
 public:
  void Click() override;
  void ItemUnblock();
  /// An index that it doesn't have plays nothing.
  void PlayFx(int index);

 private:
  engine::Ref<engine::Animator> _itemAnimator;
  std::vector<engine::Ref<engine::Particles>> _particles;
};

/// Stands beside the animator, and hands the clip's events to the prop.
class ClickAnimatorEventCatcher : public engine::Component {
  REFLECTED(ClickAnimatorEventCatcher)
 public:
  void ItemUnblock() { _animatorItem->ItemUnblock(); }
  void PlayFx(int index) { _animatorItem->PlayFx(index); }

 private:
  engine::Ref<ClickAnimatorItem> _animatorItem;
};

/// A lever that spins a wheel, which stops somewhere by chance.
class ClickItemPizzaCasino : public AbstractEventHandler, public IClickHandler {
  REFLECTED(ClickItemPizzaCasino)
 public:
  void Click() override;

 private:
  void PullLever();
  engine::Routine SpinWheel();

  engine::Ref<engine::SceneObject> _lever, _rotatedPart;  // both turn about their own z axis
};

}  // namespace Village
