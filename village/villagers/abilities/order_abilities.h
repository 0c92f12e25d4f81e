#pragma once

#include <vector>

#include "engine/core/event.h"
#include "gameplays/input/i_clickable.h"
#include "village/villagers/abilities/abstract_ability.h"
#include "village/villagers/bubble.h"

// What a villager needs to order: to show a wish, to be tapped, and to hold what it gets.

namespace Village {

class BubbleAbility : public AbstractAbility {
  REFLECTED(BubbleAbility)
 public:
  void SetOrderPreview(const Bubble::IconMaker& makeIcon) { _bubble->SetIcon(makeIcon); }
  void ShowBubble() { _bubble->Show(); }
  void HideBubble() { _bubble->Hide(); }

  void Reset() override { _bubble->Clear(); }

 private:
  engine::Ref<Bubble> _bubble;
};

/// A spot of a villager that can be tapped.
class ClickMarker : public engine::Component, public InputManager::IClickable {
  REFLECTED(ClickMarker)
 public:
  void Click() override { OnClick(); }
  void SetColliderState(bool state);

  engine::Event<> OnClick;

 private:
  engine::Ref<engine::Collider> _collider;
};

class ClickAbility : public AbstractAbility {
  REFLECTED(ClickAbility)
 public:
  /// From now on, until the villager leaves, each tap runs this action and no earlier one.
  void StartWaiting(engine::Action<> clickAction);

  void Reset() override;

 private:
  void OnMarkerClick() { _clickAction(); }

  std::vector<engine::Ref<ClickMarker>> _clickMarkers;

  engine::Action<> _clickAction;
};

class GrabAbility : public AbstractAbility {
  REFLECTED(GrabAbility)
 public:
  /// Tray and burger appear.
  void TakeFood();
  /// The burger is gone; the tray stays.
  void DisableFood();

  void Reset() override;
};

}  // namespace Village
