#pragma once

#include "gameplays/drag_n_drop/drag_object.h"
#include "sound/station/abstract_sfx_player.h"

namespace Sound {

/// Raises events by itself: one when the child takes a thing up, and "TargetPlace" when it has landed where it belongs.
class DragSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(DragSFXPlayer)
 public:
  static constexpr const char* TargetPlace = "TargetPlace";

 protected:
  explicit DragSFXPlayer(const char* startEvent) : _startEvent(startEvent) {}

  void OnEnable() override;
  void OnDisable() override;

 private:
  void PressHandler(InputManager::IInputItem* item);
  void TargetPlaceHandler();

  engine::Ref<Gameplays::DragNDrop::DragObject> _dragObject;
  const char* _startEvent;
};

/// A product that the child drags onto the grill.
class GrillingDragSFXPlayer : public DragSFXPlayer {
  REFLECTED(GrillingDragSFXPlayer)
 public:
  static constexpr const char* StartDrag = "StartDrag";

  GrillingDragSFXPlayer() : DragSFXPlayer(StartDrag) {}

 protected:
  void FillDictionary(SfxTable& sounds) override {
    sounds.Add(StartDrag, BySelection(_productId, {{{ProductId::Cutlet, ProductId::Meatball}, "s_Grilling.PattyPick"},
                                                   {{ProductId::Bun}, "s_Grilling.BunPick"}}));
    sounds.Add(TargetPlace, BySelection(_productId, {{{ProductId::Meatball}, "s_DoubleSmash.PutMeatBallsOnTeppan"},
                                                     {{ProductId::Bun}, "s_Grilling.BunPutOnGrill"},
                                                     {{ProductId::Cutlet}, "s_Grilling.PattyPutOnGrill"}}));
  }

 private:
  ProductId _productId = ProductId::Unknown;
};

/// A piece of meat that the child drags to the mincer.
class MeatDragSFXPlayer : public DragSFXPlayer {
  REFLECTED(MeatDragSFXPlayer)
 public:
  static constexpr const char* DragStarted = "DragStarted";

  MeatDragSFXPlayer() : DragSFXPlayer(DragStarted) {}

 protected:
  void FillDictionary(SfxTable& sounds) override { sounds.Add(DragStarted, "s_Grinder.MeatPiecePick"); }
};

/// A lettuce leaf that the child drags onto the plate.
class DividingLeafsDragSFXPlayer : public DragSFXPlayer {
  REFLECTED(DividingLeafsDragSFXPlayer)
 public:
  static constexpr const char* StartDrag = "StartDrag";

  DividingLeafsDragSFXPlayer() : DragSFXPlayer(StartDrag) {}

 protected:
  void FillDictionary(SfxTable& sounds) override {
    sounds.Add(StartDrag,
               BySelection(_productId, {{{ProductId::LettuceLastLeaf}, "s_BigTasty.LettuceLeafLast"},
                                        {{ProductId::LettuceLeaf},
                                         OneOf({"s_BigTasty.LettuceLeafCut_1", "s_BigTasty.LettuceLeafCut_2"})}}));
    sounds.Add(TargetPlace, BySelection(_productId, {{{ProductId::LettuceLeaf, ProductId::LettuceLastLeaf},
                                                      "s_BigTasty.LettuceLeafOnPlate"}}));
  }

 private:
  ProductId _productId = ProductId::Unknown;
};

}  // namespace Sound
