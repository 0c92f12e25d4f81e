/*
 * Gives the grill station its sounds, from lighting the stove to laying the cooked patty on the
 * bun. Some players have a fixed key for each event; others choose the key by a product or tool
 * that the caller must set before raising the event. Each player holds its own selection, so
 * setting a product on one leaves the others as they were. Several keys, the stove drone among
 * them, are used by more than one player, so changing one sound can be heard in more than one
 * step.
 */
#pragma once

#include "sound/station/abstract_sfx_player.h"

namespace Sound {

/// Grilling. The stove hums once, whoever switched it on.
class GrillingSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(GrillingSFXPlayer)
 public:
  static constexpr const char* Grilling = "Grilling";
  static constexpr const char* LoopedGrilling = "LoopedGrilling";
  // Here the event name and the sound key are the same text, so the event is raised by the full
  // key.
  static constexpr const char* BunToasted = "s_Grilling.BunToasted";
  static constexpr const char* PlayStoveLoop = "PlayStoveLoop";
  static constexpr const char* StopStoveLoop = "StopStoveLoop";

  // Set this before Grilling or LoopedGrilling, as both are chosen by it. It starts as Unknown,
  // which neither of them lists.
  void SetSelectedProductId(ProductId product) { _selectedProductId = product; }

 protected:
  void FillDictionary(SfxTable& sounds) override {
    // Bun has no case here and gets a loop below instead, while Bacon has a case here and no loop.
    sounds.Add(Grilling, BySelection(_selectedProductId,
                                     {{{ProductId::Cutlet, ProductId::Meatball}, "s_Grilling.PattyAndBunGrilled"},
                                      {{ProductId::Bacon}, "s_Bacon.OnGrill"}}));
    // Meatball is in both lists: with it selected, Grilling gives s_Grilling.PattyAndBunGrilled
    // and LoopedGrilling gives s_Mushroom.Frying_Loop. Cutlet has only the first.
    sounds.Add(LoopedGrilling, BySelection(_selectedProductId, {{{ProductId::Meatball}, "s_Mushroom.Frying_Loop"},
                                                                {{ProductId::Bun}, "s_Grilling.BunOnGrill_Loop"}}));
    sounds.Add(BunToasted, UnlessPlaying("s_Grilling.BunToasted"));
    // More than one step may ask for the drone. UnlessPlaying keeps a second request from laying
    // another copy over the running loop.
    sounds.Add(PlayStoveLoop, UnlessPlaying("s_Grilling.StoveDrone_Loop"));
    // This must stay the same key as for PlayStoveLoop, or the two events would refer to different
    // sounds. It goes without UnlessPlaying, since it is meant for a time when the loop is already
    // sounding.
    sounds.Add(StopStoveLoop, "s_Grilling.StoveDrone_Loop");
  }

 private:
  ProductId _selectedProductId = ProductId::Unknown;
};

/// The grill itself.
class GrillBoxSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(GrillBoxSFXPlayer)
 public:
  static constexpr const char* TurnOn = "TurnOn";
  static constexpr const char* FlamesOn = "FlamesOn";
  static constexpr const char* GrillLoop = "GrillLoop";

 protected:
  void FillDictionary(SfxTable& sounds) override {
    sounds.Add(TurnOn, "s_Grilling.StoveTurnOn");
    sounds.Add(FlamesOn, "s_Grilling.StoveFlames");
    // The same drone as in GrillingSFXPlayer but as a plain key, without UnlessPlaying, so whoever
    // raises this event decides whether the loop may start.
    sounds.Add(GrillLoop, "s_Grilling.StoveDrone_Loop");
  }
};

/// A look at the patty on the grill.
class OverviewCutletSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(OverviewCutletSFXPlayer)
 public:
  static constexpr const char* Grilling = "Grilling";

 protected:
  // GrillingSFXPlayer has an event of the same name, but there the product decides; here the key
  // is fixed.
  void FillDictionary(SfxTable& sounds) override { sounds.Add(Grilling, "s_Grilling.PattyWithCheeseGrilled"); }
};

/// Putting patties on the grill.
class PlaceProductsSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(PlaceProductsSFXPlayer)
 public:
  static constexpr const char* Place = "Place";

 protected:
  void FillDictionary(SfxTable& sounds) override { sounds.Add(Place, "s_Grilling.PattyPutOnGrill"); }
};

/// The raw products beside the grill.
class RawProductSetSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(RawProductSetSFXPlayer)
 public:
  static constexpr const char* BoardSlide = "BoardSlide";
  static constexpr const char* DropOnTable = "DropOnTable";
  // Cheese has an event of its own and not a selection, so the caller chooses between this and
  // DropOnTable.
  static constexpr const char* CheeseDropOnTable = "CheeseDropOnTable";

 protected:
  void FillDictionary(SfxTable& sounds) override {
    sounds.Add(BoardSlide, "s_MeatRed.BoardSlideOnTable");
    sounds.Add(DropOnTable, "s_Grilling.SaltshakerDrop");
    sounds.Add(CheeseDropOnTable, "s_Grilling.CheeseDrop");
  }
};

/// A raw product is picked up.
class ProductPickHandSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(ProductPickHandSFXPlayer)
 public:
  static constexpr const char* Pick = "Pick";

  void SetSelectedProductId(ProductId product) { _selectedProductId = product; }

 protected:
  void FillDictionary(SfxTable& sounds) override {
    // Products are grouped by how they sound in the hand: mushrooms, onion and onion halves share
    // the sound of a bowl being taken. Cheddar stands apart from Swiss and Emmental, and Bacon
    // borrows the sound of cheese laid on a patty.
    sounds.Add(Pick, BySelection(_selectedProductId,
                                 {{{ProductId::Salt, ProductId::Pepper}, "s_Grilling.SaltShakerPick"},
                                  {{ProductId::CheeseCheddar}, "s_Fridge.CheesePick"},
                                  {{ProductId::CheeseSwiss, ProductId::CheeseEmmental}, "s_Mushroom.CheeseSliceTake"},
                                  {{ProductId::Bacon}, "s_Grilling.CheesePutOnPatty"},
                                  {{ProductId::MushroomChampignons, ProductId::Onion, ProductId::OnionHalf},
                                   "s_MakingBurger.TakeBowl"}}));
  }

 private:
  ProductId _selectedProductId = ProductId::Unknown;
};

/// Salt and pepper on what is grilled.
class SaltingSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(SaltingSFXPlayer)
 public:
  static constexpr const char* Salting = "Salting";

  void SetSelectedProductId(ProductId product) { _selectedProductId = product; }

 protected:
  void FillDictionary(SfxTable& sounds) override {
    // Salt and pepper share one sound, yet one of them must still be set, because the initial
    // Unknown is not in the list.
    sounds.Add(Salting,
               BySelection(_selectedProductId, {{{ProductId::Salt, ProductId::Pepper}, "s_Grilling.SaltSprinkle"}}));
  }

 private:
  ProductId _selectedProductId = ProductId::Unknown;
};

/// Something cooked goes from the heat onto the bun.
class TakeProductSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(TakeProductSFXPlayer)
 public:
  static constexpr const char* Take = "Take";
  static constexpr const char* Put = "Put";

  // One call serves both halves of the move. Set the product before Take and leave it until Put,
  // or the two sounds may belong to different products.
  void SetSelectedProductId(ProductId product) { _selectedProductId = product; }

 protected:
  void FillDictionary(SfxTable& sounds) override {
    // MeatballFirst and MeatballSecond have ids of their own but sound like Cutlet and Meatball.
    // Keep this group the same as the one under Put, or a product could have a sound when taken
    // and none when put down.
    sounds.Add(Take, BySelection(_selectedProductId, {{{ProductId::Cutlet, ProductId::Meatball,
                                                        ProductId::MeatballFirst, ProductId::MeatballSecond},
                                                       "s_Grilling.PattyPickWithTongs"},
                                                      {{ProductId::TeppanMix}, "s_Mushroom.SpatulaTakeFried"}}));
    sounds.Add(Put, BySelection(_selectedProductId, {{{ProductId::Cutlet, ProductId::Meatball, ProductId::MeatballFirst,
                                                       ProductId::MeatballSecond},
                                                      "s_Grilling.PattyPutOnBun"},
                                                     {{ProductId::TeppanMix}, "s_Mushroom.SpatulaPutFriedOnBurger"}}));
  }

 private:
  ProductId _selectedProductId = ProductId::Unknown;
};

/// The tongs and the spatula.
class ToolSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(ToolSFXPlayer)
 public:
  static constexpr const char* Take = "Take";
  static constexpr const char* Show = "Show";

  void SetSelectedToolId(ToolId tool) { _selectedToolId = tool; }

 protected:
  void FillDictionary(SfxTable& sounds) override {
    // The choice is by tool, not product, and the initial None has no case. Forceps and Spatula
    // share a key in both events, so giving one of them its own sound means splitting the case.
    sounds.Add(Take, BySelection(_selectedToolId, {{{ToolId::Forceps, ToolId::Spatula}, "s_Grilling.TongsPick"}}));
    sounds.Add(Show, BySelection(_selectedToolId, {{{ToolId::Forceps, ToolId::Spatula}, "s_Mushroom.SpatulaSlide"}}));
  }

 private:
  ToolId _selectedToolId = ToolId::None;
};

/// The tongs turn the patty.
class ForcepsForCutletSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(ForcepsForCutletSFXPlayer)
 public:
  static constexpr const char* Take = "Take";
  static constexpr const char* Turn = "Turn";

 protected:
  void FillDictionary(SfxTable& sounds) override {
    sounds.Add(Take, "s_Grilling.PattyPickWithTongs");
    // Turning the patty uses the sound of a bun laid on the grill, so a new recording for the bun
    // is heard here too.
    sounds.Add(Turn, "s_Grilling.BunPutOnGrill");
  }
};

/// The bun goes from the grill onto the board.
class RemoveBunSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(RemoveBunSFXPlayer)
 public:
  static constexpr const char* Take = "Take";
  static constexpr const char* Put = "Put";

 protected:
  void FillDictionary(SfxTable& sounds) override {
    sounds.Add(Take, "s_Grilling.BunPick");
    sounds.Add(Put, "s_Grilling.BunPutOnBoard");
  }
};

/// A slice of cheese goes on the patty.
class CheesePlaceToCutletSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(CheesePlaceToCutletSFXPlayer)
 public:
  static constexpr const char* Place = "Place";

 protected:
  // ProductPickHandSFXPlayer uses this key as well, for picking up bacon.
  void FillDictionary(SfxTable& sounds) override { sounds.Add(Place, "s_Grilling.CheesePutOnPatty"); }
};

/// A slice of cheese is unwrapped.
class CheeseSliceUnpackSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(CheeseSliceUnpackSFXPlayer)
 public:
  // Big and small are separate events, so the caller chooses the wrapper. The numbered keys below
  // are not takes of one sound to pick from.
  static constexpr const char* UnpackBig = "UnpackBig";
  static constexpr const char* UnpackSmall = "UnpackSmall";
  static constexpr const char* Grab = "Grab";

 protected:
  void FillDictionary(SfxTable& sounds) override {
    sounds.Add(UnpackBig, "s_Grilling.CheeseOpenWrap_1");
    sounds.Add(UnpackSmall, "s_Grilling.CheeseOpenWrap_2");
    sounds.Add(Grab, "s_Grilling.CheeseGrab");
  }
};

}  // namespace Sound
