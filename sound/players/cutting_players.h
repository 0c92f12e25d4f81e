/*
 * Supplies the sounds of cutting products and of moving the pieces off the board, as tables from
 * event names to sound keys. A key is either fixed, drawn from several by OneOf, looked up by
 * product through BySelection, or worked out by a function that is given along with its possible
 * results. Where a product decides, it has to be known before the event is raised; the remaining
 * players need no preparation.
 */
#pragma once

#include "sound/station/abstract_sfx_player.h"

namespace Sound {

/// The child cuts a product into pieces. Two loops, a fast and a slow one, go on side by side under their own tags; the
/// mini-game makes one of them louder than the other, and stops them at its end.
class CuttingPiecesSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(CuttingPiecesSFXPlayer)
 public:
  static constexpr const char* StartCut = "StartCut";
  static constexpr const char* Shift = "Shift";
  static constexpr const char* StopCut = "StopCut";
  static constexpr const char* CutUpLoop = "CutUpLoop";
  static constexpr const char* CutDownLoop = "CutDownLoop";

 protected:
  void FillDictionary(SfxTable& sounds) override {
    // Onion and MushroomChampignons share one fixed sound, while MeatRed draws from two, so that
    // repeated cuts of meat can differ.
    sounds.Add(StartCut, BySelection(_selectedProduct,
                                     {{{ProductId::Onion, ProductId::MushroomChampignons}, "s_Onion.CutStart_02"},
                                      {{ProductId::Tomato}, "s_BigTasty.TomatoCut"},
                                      {{ProductId::MeatRed}, OneOf({"s_Meat.CutStart_01", "s_Meat.CutStart_02"})},
                                      {{ProductId::CheeseSwiss, ProductId::CheeseEmmental}, "s_Mushroom.CheeseCut"}}));
    sounds.Add(Shift, "s_Pickle.SliceMoveAside");
    // OneOf stands inside a row, so the draw is made only among the sounds that suit the selected
    // product.
    sounds.Add(StopCut, BySelection(_selectedProduct,
                                    {{{ProductId::Onion, ProductId::MushroomChampignons},
                                      OneOf({"s_Onion.CutStop_01", "s_Onion.CutStop_02"})},
                                     {{ProductId::Tomato}, "s_BigTasty.TomatoCut"},
                                     {{ProductId::MeatRed}, OneOf({"s_Meat.CutStop_01", "s_Meat.CutStop_02"})},
                                     {{ProductId::CheeseSwiss, ProductId::CheeseEmmental}, "s_Mushroom.CheeseSlice"}}));
    // The rows differ from those of StartCut: OnionHalf, OnionRemovePart, Pickles and
    // CheeseCheddar are listed only for the loops. The prefix of a key doesn't tell the product
    // either, as MeatRed uses the s_Onion loop and the two cheeses the s_Meat one.
    sounds.Add(CutUpLoop,
               BySelection(_selectedProduct,
                           {{{ProductId::Onion, ProductId::OnionHalf, ProductId::OnionRemovePart,
                              ProductId::MushroomChampignons, ProductId::MeatRed, ProductId::Pickles},
                             "s_Onion.CutFast_Loop"},
                            {{ProductId::CheeseEmmental, ProductId::CheeseCheddar}, "s_Meat.CutFast_Loop"}}));
    // Lists the same products as CutUpLoop and has to stay in step with it: the two loops go on
    // together, and a product found in only one table would have nothing to be balanced against.
    sounds.Add(CutDownLoop,
               BySelection(_selectedProduct,
                           {{{ProductId::Onion, ProductId::OnionHalf, ProductId::OnionRemovePart,
                              ProductId::MushroomChampignons, ProductId::MeatRed, ProductId::Pickles},
                             "s_Onion.CutSlow_Loop"},
                            {{ProductId::CheeseEmmental, ProductId::CheeseCheddar}, "s_Meat.CutSlow_Loop"}}));
  }

 private:
  // There is no setter; the value comes in through reflection, where this field is listed.
  ProductId _selectedProduct = ProductId::Unknown;
};

/// A product is cut into pieces while the child watches.
class CuttingPiecesCinemaSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(CuttingPiecesCinemaSFXPlayer)
 public:
  static constexpr const char* StartCut = "StartCut";
  static constexpr const char* Shift = "Shift";
  static constexpr const char* StopCut = "StopCut";

  // This player can be given its product by code, besides the reflected field, so one object can
  // serve several products in turn.
  void SelectProduct(ProductId product) { _selectedProduct = product; }

 protected:
  void FillDictionary(SfxTable& sounds) override {
    // The same products and keys as StartCut in CuttingPiecesSFXPlayer, but a separate copy: a
    // change to one table doesn't reach the other.
    sounds.Add(StartCut, BySelection(_selectedProduct,
                                     {{{ProductId::Onion, ProductId::MushroomChampignons}, "s_Onion.CutStart_02"},
                                      {{ProductId::MeatRed}, OneOf({"s_Meat.CutStart_01", "s_Meat.CutStart_02"})},
                                      {{ProductId::Tomato}, "s_BigTasty.TomatoCut"},
                                      {{ProductId::CheeseSwiss, ProductId::CheeseEmmental}, "s_Mushroom.CheeseCut"}}));
    sounds.Add(Shift, "s_Pickle.SliceMoveAside");
    sounds.Add(StopCut, BySelection(_selectedProduct,
                                    {{{ProductId::Onion, ProductId::MushroomChampignons},
                                      OneOf({"s_Onion.CutStop_01", "s_Onion.CutStop_02"})},
                                     {{ProductId::MeatRed}, OneOf({"s_Meat.CutStop_01", "s_Meat.CutStop_02"})},
                                     {{ProductId::CheeseSwiss, ProductId::CheeseEmmental}, "s_Mushroom.CheeseSlice"}}));
  }

 private:
  // Unknown matches no row, so StartCut and StopCut need a product first; Shift has a fixed key
  // and doesn't.
  ProductId _selectedProduct = ProductId::Unknown;
};

/// Cutting into cubes.
class CuttingCubesSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(CuttingCubesSFXPlayer)
 public:
  static constexpr const char* Cut = "Cut";
  static constexpr const char* Slide = "Slide";

 protected:
  void FillDictionary(SfxTable& sounds) override {
    // Start and stop sounds lie in one pool, because a cut is a single event here, with no
    // separate beginning and end.
    sounds.Add(Cut, OneOf({"s_Onion.StartCut_1", "s_Onion.StartCut_2", "s_Onion.StopCut_1", "s_Onion.StopCut_2"}));
    sounds.Add(Slide, "s_Onion.SliceMoveAside");
  }
};

/// Chopping garlic and herbs.
class CuttingChopSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(CuttingChopSFXPlayer)
 public:
  static constexpr const char* Cut = "Cut";

 protected:
  // One key for whatever is chopped, as this player keeps no product.
  void FillDictionary(SfxTable& sounds) override { sounds.Add(Cut, "s_BigBro.GarlicCut"); }
};

/// Cutting a bun in half.
class CuttingHorizontalSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(CuttingHorizontalSFXPlayer)
 public:
  static constexpr const char* Cut = "Cut";
  static constexpr const char* Lift = "Lift";
  static constexpr const char* Put = "Put";

 protected:
  // Three moments of one action, each with a fixed key, so the order in which they are heard is up
  // to whoever raises them.
  void FillDictionary(SfxTable& sounds) override {
    sounds.Add(Cut, "s_Bun.BunCut");
    sounds.Add(Lift, "s_Bun.BunHalfLift");
    sounds.Add(Put, "s_Bun.PutOnBoard");
  }
};

/// The hand takes the knife.
class KnifePickCinemaSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(KnifePickCinemaSFXPlayer)
 protected:
  // The name has no constant, so whoever raises the event must spell TakeKnife exactly as here.
  void FillDictionary(SfxTable& sounds) override { sounds.Add("TakeKnife", "s_Onion.KnifePick"); }
};

/// One hand pours the pieces into a bowl.
class PouringHandSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(PouringHandSFXPlayer)
 public:
  static constexpr const char* Ding = "Ding";

 protected:
  // The same sound as Fall in the two other pouring players; only the event's name differs.
  void FillDictionary(SfxTable& sounds) override { sounds.Add(Ding, "s_Onion.SlicesFallIntoBowl"); }
};

/// The sounds of two hands that pour the pieces from the board.
class PouringHandsSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(PouringHandsSFXPlayer)
 public:
  static constexpr const char* Slide = "Slide";
  static constexpr const char* Fall = "Fall";

  // Holds for the next slide only, since SlideKey clears it; each pour of garlic needs a new call.
  void SetProduct(ProductId product) { _product = product; }

 protected:
  void FillDictionary(SfxTable& sounds) override {
    // The answer changes with use, so a function gives it in place of a fixed key. The list beside
    // it names both keys that SlideKey can return, and a key added there belongs here too. The
    // lambda holds this, so it mustn't be called once the player is gone.
    sounds.Add(Slide, {{"s_BigBro.GarlicSlideHand", "s_Onion.SliceMoveAside"}, [this] { return SlideKey(); }});
    sounds.Add(Fall, "s_Onion.SlicesFallIntoBowl");
  }

 private:
  // Not const, because asking for the key resets _product.
  std::string SlideKey();

  // Unknown leads to the ordinary slide, so only garlic has to be announced.
  ProductId _product = ProductId::Unknown;
};

/// The knife pushes the pieces off the board.
class PouringKnifeCinemaSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(PouringKnifeCinemaSFXPlayer)
 public:
  static constexpr const char* Slide = "Slide";
  static constexpr const char* Fall = "Fall";

 protected:
  void FillDictionary(SfxTable& sounds) override {
    // The knife has a slide sound of its own, the same for every product, garlic included.
    sounds.Add(Slide, "s_Onion.KnifeSlideOnBoard");
    sounds.Add(Fall, "s_Onion.SlicesFallIntoBowl");
  }
};

}  // namespace Sound
