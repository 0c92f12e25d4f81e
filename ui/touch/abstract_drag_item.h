#pragma once

#include "engine/container/services.h"
#include "ui/touch/abstract_touche_object.h"

namespace Services {
class IAdBehavior;
class IAdsSettings;
}  // namespace Services

namespace UI {

/// How an item is measured against the edges of the screen.
struct DragItemRestrictions {
  REFLECTED_RECORD(DragItemRestrictions)
  engine::Ref<engine::SceneObject> _center;  // none: the item itself
  float _sizeCoef = 1;                       // of its collider
};

/// Edges in the world.
struct DragItemBounds {
  float Left = 0, Right = 0, Bottom = 0, Top = 0;
};

/// The base of all 2D things that a child drags. It needs an engine.DragItem beside it, which moves the object.
class AbstractDragItem : public AbstractToucheObject {
  REFLECTED(AbstractDragItem)
 public:
  bool IsDrag() const { return _isDrag; }
  /// Whether it can be dragged, and touched at all. A drag that runs isn't ended.
  virtual bool DragEnabled() const { return _isDragAvailable; }
  virtual void SetDragEnabled(bool enabled);

 protected:
  void OnCreate() override;
  void OnDisable() override;
  void OnUpdate() override;
  void Presed() override;
  void Action() override {}
  void Released() override;

  virtual void StartDrag() = 0;
  virtual void OnDrag() {}  // each frame
  virtual void EndDrag() = 0;

  // For items that must stay in sight. Nothing moves them by itself: items may be dragged anywhere.
  virtual engine::SceneObject* DragCenter() const;
  void RecalculateBounds();
  /// What `camera` shows without notches and banners.
  void RecalculateScreen(const engine::UiCamera& camera);
  /// How far the item would have to move to be inside again.
  engine::vec3 CalculateAllScreenRestrictions() const;
  engine::vec3 CalculateBannerRestrictions() const;

 private:
  engine::Optional<Services::IAdBehavior> _adBehavior;
  engine::Optional<Services::IAdsSettings> _adsSettings;
  DragItemRestrictions _restrictions;

  DragItemBounds _dragItemBounds;
  DragItemBounds _screenBounds;
  engine::Ref<engine::DragItem> _dragItem;
  bool _isDrag = false;
  bool _isDragAvailable = true;
};

}  // namespace UI
