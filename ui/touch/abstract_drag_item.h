#pragma once

#include "engine/container/services.h"
#include "engine/data/enumeration.h"
#include "ui/touch/abstract_touche_object.h"

namespace Services {
class IAdBehavior;
class IAdsSettings;
}  // namespace Services

namespace UI {

/// Where a dragged item must stay: anywhere, clear of an advertising banner, or wholly in sight.
ENUM(DragItemRestrictionsMode, Disabled = 0, BannerOnly = 1, AllScreen = 2)

/// The mode of the whole game.
inline constexpr DragItemRestrictionsMode DragRestrictions = DragItemRestrictionsMode::Disabled;

/// How an item is measured against the edges of the screen.
struct DragItemRestrictions {
  REFLECTED_RECORD(DragItemRestrictions)
  engine::Ref<engine::SceneObject> _center;  // none: the item itself
  float _sizeCoef = 1;                       // of its collider
};

/// Edges in the world.
struct DragItemBounds {
  float Left = 0, Right = 0, Bottom = 0, Top = 0;

  void Refresh(float left, float right, float bottom, float top) { *this = {left, right, bottom, top}; }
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
  void OnLateUpdate() override { Restrict(); }
  void Presed() override;
  void Action() override {}
  void Released() override;

  virtual void StartDrag() = 0;
  virtual void OnDrag() {}  // each frame
  virtual void EndDrag() = 0;

  void SetIsDrag(bool isDrag) { _isDrag = isDrag; }

  /// For an item that may go anywhere, whatever the mode.
  virtual bool IgnoreRestrictions() const { return false; }
  virtual DragItemRestrictionsMode RestrictionsMode() const { return DragRestrictions; }
  virtual engine::SceneObject* DragCenter() const;
  void RecalculateBounds();
  /// What `camera` shows without notches and banners.
  void RecalculateScreen(const engine::UiCamera& camera);
  /// How far the item would have to move to be inside again.
  engine::vec3 CalculateAllScreenRestrictions() const;
  engine::vec3 CalculateBannerRestrictions() const;

 private:
  /// Moves a dragged item back to where the mode allows it, after the finger has moved it.
  void Restrict();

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
