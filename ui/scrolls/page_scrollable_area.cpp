/*
 * Lays out pages along the scroll area's axis and serves as its IScrollPages, which offers the
 * items, the slowest glide and the sensitivity. Between OnEnable and OnDisable it listens to the
 * area and its touch item and passes their events on as its own. The timed MoveToPos moves the
 * content itself and raises OnScroll and OnEndScroll on its own account.
 */
#include "ui/scrolls/page_scrollable_area.h"

#include <algorithm>

#include "engine/data/codecs.h"
#include "ui/scrolls/page_row.h"

namespace UI {

using engine::Action;
using engine::vec3;

REFLECT(PageScrollableArea, Component, _scrollableArea, _items, _offset, minVelocityForPinElements)

void PageScrollableArea::OnCreate() {
  if (!_scrollableArea) _scrollableArea = Get<engine::ScrollArea>();
}

void PageScrollableArea::OnEnable() {
  engine::ScrollArea& area = *_scrollableArea;
  area.OnScroll += Action{this, &PageScrollableArea::OnScrollableAreaScroll};
  area.OnPageChanged += Action{this, &PageScrollableArea::OnScrollableAreaPageChanged};
  area.OnPinToPageComplete += Action{this, &PageScrollableArea::OnScrollableAreaPinToPageComplete};
  area.Item()->OnDown += Action{this, &PageScrollableArea::OnScrollableAreaStartScroll};
  area.Item()->OnRelease += Action{this, &PageScrollableArea::OnScrollableAreaEndScroll};
  area.SetPages(this);
}

void PageScrollableArea::OnDisable() {
  // The area, or just its item, may have gone first; then there is nothing left to unsubscribe
  // from.
  if (!_scrollableArea) return;
  engine::ScrollArea& area = *_scrollableArea;
  area.OnScroll -= Action{this, &PageScrollableArea::OnScrollableAreaScroll};
  area.OnPageChanged -= Action{this, &PageScrollableArea::OnScrollableAreaPageChanged};
  area.OnPinToPageComplete -= Action{this, &PageScrollableArea::OnScrollableAreaPinToPageComplete};
  if (!area.Item()) return;
  area.Item()->OnDown -= Action{this, &PageScrollableArea::OnScrollableAreaStartScroll};
  area.Item()->OnRelease -= Action{this, &PageScrollableArea::OnScrollableAreaEndScroll};
}

const std::function<float(float)>& PageScrollableArea::SensitivityMultiplier() const {
  // Static, since the caller gets a reference that must outlive the call.
  static const std::function<float(float)> usual = [](float) { return 1.0f; };
  return usual;
}

void PageScrollableArea::SetElements(std::vector<engine::Ref<engine::SceneObject>> elements, float offset) {
  _items = std::move(elements);
  _offset = offset;
  SortItems();
}

void PageScrollableArea::SortItems() {
  if (_scrollableArea->ScrollAxis() == engine::ScrollArea::Axis::X) return PlacePagesAlongX(_items, _offset);
  for (std::size_t i = 0; i < _items.size(); ++i) {
    const vec3& place = _items[i]->LocalPosition();
    _items[i]->SetLocalPosition({place.x, PagePlace(i, _offset), place.z});
  }
}

float PageScrollableArea::PlaceOf(int page) const {
  // Page 9 of three pages 15.5 apart counts as page 2 and gives -31. The inner max keeps the
  // bounds in order when there are no pages.
  return -_offset * static_cast<float>(std::clamp(page, 0, std::max(static_cast<int>(_items.size()) - 1, 0)));
}

engine::Tween PageScrollableArea::MoveToPos(int newPos, float time, Action<> callback) {
  return engine::Tween::MoveLocalX(_scrollableArea->Content(), PlaceOf(newPos), time)
      .OnUpdate({this, [this] { OnScroll(); }})
      .OnComplete({this, [this, callback] {
                     // The page is worked out first, so that listeners of OnEndScroll and the
                     // callback find the index brought up to date.
                     _scrollableArea->RecalculateCurrentPage();
                     OnEndScroll();
                     callback();
                   }});
}

void PageScrollableArea::MoveToPos(int newPos) {
  const vec3& place = _scrollableArea->Content()->LocalPosition();
  // A jump along x; this component raises none of its own events here.
  _scrollableArea->Content()->SetLocalPosition({PlaceOf(newPos), place.y, place.z});
}

}  // namespace UI
