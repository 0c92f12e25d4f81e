#pragma once

#include <vector>

#include "engine/core/action.h"
#include "gameplays/drag_n_drop/drag_object.h"

namespace Sound {
class DividingLeafsSFXPlayer;
class UniversalSFXHandler;
}  // namespace Sound

namespace Kitchen::SceneParts::ColdProcessing {

/// Offers the leaves one by one, and lays each on the next free place of the plate.
class ILeafsDragNDrop {
 public:
  virtual ~ILeafsDragNDrop() = default;
  /// No leaf is left to offer.
  virtual bool Completed() const = 0;
  virtual engine::Ref<Gameplays::DragNDrop::DragPlane> DragPlane() const = 0;
  virtual engine::Ref<Gameplays::DragNDrop::DropTarget> DropTarget() const = 0;
  /// Each call uses up a leaf, or a place; none when all are gone.
  virtual engine::Ref<Gameplays::DragNDrop::DragObject> DragObject() = 0;
  virtual engine::Ref<engine::SceneObject> PlateWp() = 0;
  virtual void Show() = 0;
  virtual void Hide() = 0;
  /// Calls back when the leaf lies; without a leaf, never.
  virtual void Reaction(engine::Ref<engine::SceneObject> leaf, engine::Action<> onActionComplete) = 0;
};

/// A head of lettuce beside the plate for its leaves.
class IDividingLeafs {
 public:
  virtual ~IDividingLeafs() = default;
  virtual engine::Ref<engine::SceneObject> Plate() const = 0;
  virtual engine::Ref<ILeafsDragNDrop> DragNDrop() const = 0;
  /// The head makes room, and the plate slides in.
  virtual void Init(engine::Action<> endAnimationCallback) = 0;
  /// Calls back at once: the next leaf need not wait for this one to land.
  virtual void Reaction(engine::Ref<engine::SceneObject> leaf, engine::Action<> onActionComplete) = 0;
  /// The plate hops there.
  virtual void FinishAnimation(engine::Ref<engine::SceneObject> finishWp, engine::Action<> endAnimationCallback) = 0;
  virtual void Dispose() = 0;
};

/// Marks the head.
class DividingLeafsProduct : public engine::Component {
  REFLECTED(DividingLeafsProduct)
};

class LeafsDragNDrop : public engine::Component, public ILeafsDragNDrop {
  REFLECTED(LeafsDragNDrop)
 public:
  bool Completed() const override { return _dragObjects.empty(); }
  engine::Ref<Gameplays::DragNDrop::DragPlane> DragPlane() const override { return _dragPlane; }
  engine::Ref<Gameplays::DragNDrop::DropTarget> DropTarget() const override { return _dropTarget; }
  engine::Ref<Gameplays::DragNDrop::DragObject> DragObject() override { return TakeFirst(_dragObjects, "leaf"); }
  engine::Ref<engine::SceneObject> PlateWp() override { return TakeFirst(_plateWps, "place on the plate"); }
  void Show() override { _root->SetActive(true); }
  void Hide() override { _root->SetActive(false); }
  void Reaction(engine::Ref<engine::SceneObject> leaf, engine::Action<> onActionComplete) override;

 private:
  template <class T>
  engine::Ref<T> TakeFirst(std::vector<engine::Ref<T>>& list, const char* what) const {
    if (list.empty()) {
      engine::LogWarning(DebugName(), ": no ", what, " is left");
      return nullptr;
    }
    const engine::Ref<T> first = list.front();
    list.erase(list.begin());
    return first;
  }

  engine::Ref<engine::SceneObject> _root;  // shown while leaves can be dragged
  engine::Ref<Gameplays::DragNDrop::DragPlane> _dragPlane;
  engine::Ref<Gameplays::DragNDrop::DropTarget> _dropTarget;
  std::vector<engine::Ref<Gameplays::DragNDrop::DragObject>> _dragObjects;  // outermost first
  std::vector<engine::Ref<engine::SceneObject>> _plateWps;                  // lowest first
};

class DividingLeafs : public engine::Component, public IDividingLeafs {
  REFLECTED(DividingLeafs)
 public:
  engine::Ref<engine::SceneObject> Plate() const override { return _plateRoot; }
  engine::Ref<ILeafsDragNDrop> DragNDrop() const override { return _dragNDrop; }
  void Init(engine::Action<> endAnimationCallback) override;
  void Reaction(engine::Ref<engine::SceneObject> leaf, engine::Action<> onActionComplete) override;
  void FinishAnimation(engine::Ref<engine::SceneObject> finishWp, engine::Action<> endAnimationCallback) override;
  void Dispose() override { Owner()->SetActive(false); }

 private:
  engine::Ref<engine::SceneObject> _productRoot;
  engine::Ref<DividingLeafsProduct> _product;
  engine::Ref<engine::SceneObject> _plateRoot;
  engine::Ref<ILeafsDragNDrop> _dragNDrop;
  engine::Ref<engine::SceneObject> _plateDividingWp, _productDividingWp;  // where they stand meanwhile
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;
  engine::Ref<Sound::DividingLeafsSFXPlayer> _sfxPlayer;
};

}  // namespace Kitchen::SceneParts::ColdProcessing
