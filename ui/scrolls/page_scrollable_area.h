#pragma once

#include <functional>

#include "engine/toolkit2d/scroll_area.h"
#include "engine/tween/tween.h"

namespace UI {

/// Gives a scroll area pages: every swipe ends at one. It stands beside the area.
class PageScrollableArea : public engine::Component, public engine::IScrollPages {
  REFLECTED(PageScrollableArea)
 public:
  engine::Event<> OnStartScrolling;  // a finger came down on it
  engine::Event<> OnScroll;
  engine::Event<> OnEndScroll;  // the finger has left, or a move by the game is done
  engine::Event<int> OnPageChanged;
  engine::Event<int> OnPinToPageComplete;

  /// Its pages from now on, children of the area's content, and the distance from one to the next.
  void SetElements(std::vector<engine::Ref<engine::SceneObject>> elements, float offset);
  void SortItems();

  /// Of an area along x; a page too far is the last one.
  engine::Tween MoveToPos(int newPos, float time, engine::Action<> callback = {});
  void MoveToPos(int newPos);

  engine::ScrollArea* ScrollableArea() const { return _scrollableArea.Get(); }
  const std::vector<engine::Ref<engine::SceneObject>>& Items() const { return _items; }
  /// -1 until it was switched on.
  int CurrentItemIndex() const { return _scrollableArea->PageIndex(); }
  bool SwipeEnabled() const { return _scrollableArea->SwipeAllowed(); }
  void SetSwipeEnabled(bool enabled) { _scrollableArea->SetSwipeAllowed(enabled); }
  float MinVelocityForPinElements() const { return minVelocityForPinElements; }
  /// How many times as far as usual a swipe of some speed carries.
  virtual const std::function<float(float)>& SensitivityMultiplier() const;

  // For the area.
  const std::vector<engine::Ref<engine::SceneObject>>& PageItems() const override { return _items; }
  float SlowestGlide() const override { return MinVelocityForPinElements(); }
  float Sensitivity(float speed) const override { return SensitivityMultiplier()(speed); }
  void MoveToPage(int page, float seconds) override { MoveToPos(page, seconds); }

 protected:
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;

  virtual void OnScrollableAreaScroll(engine::ScrollArea*) { OnScroll(); }
  virtual void OnScrollableAreaStartScroll() { OnStartScrolling(); }
  virtual void OnScrollableAreaEndScroll() { OnEndScroll(); }
  virtual void OnScrollableAreaPageChanged(int page) { OnPageChanged(page); }
  virtual void OnScrollableAreaPinToPageComplete(int page) { OnPinToPageComplete(page); }

 private:
  float PlaceOf(int page) const;

  engine::Ref<engine::ScrollArea> _scrollableArea;  // none: the one on its object
  std::vector<engine::Ref<engine::SceneObject>> _items;
  float _offset = 15.5f;
  float minVelocityForPinElements = 1;  // units per twentieth of a second
};

}  // namespace UI
