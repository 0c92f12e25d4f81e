/*
 * Gives sounds to the last step: boxing the burger, setting down the tray and choosing what goes
 * with the meal. The box and the tray have fixed keys. The choice is driven by one stored product,
 * which the caller sets before raising an event and by which the keys of that player are chosen.
 * The lists group products by kind, and not every kind has a case under every event, so a new
 * product has to be added to each list where it should be heard.
 */
#pragma once

#include "sound/station/abstract_sfx_player.h"

namespace Sound {

/// The burger goes into its box.
class PackingSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(PackingSFXPlayer)
 public:
  static constexpr const char* Packing = "Packing";
  static constexpr const char* Take = "Take";

 protected:
  void FillDictionary(SfxTable& sounds) override {
    sounds.Add(Packing, "s_Serving.PutBurgerInBox");
    // Borrows the key that PeelingGameplaySFXPlayer has for Flying.
    sounds.Add(Take, "s_Onion.Flying");
  }
};

/// The tray.
class PickingSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(PickingSFXPlayer)
 public:
  static constexpr const char* TrayOnTableName = "TrayOnTable";

 protected:
  void FillDictionary(SfxTable& sounds) override { sounds.Add(TrayOnTableName, "s_Serving.TrayOnTable"); }
};

/// Drinks, fries, sauces and gloves come to be chosen from. What is picked sounds like what was shown last: they are
/// all of one kind.
class ServingCompositionSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(ServingCompositionSFXPlayer)
 public:
  static constexpr const char* Show = "Show";
  static constexpr const char* FlyAway = "FlyAway";
  static constexpr const char* PickedReaction = "PickedReaction";
  static constexpr const char* PutOnTray = "PutOnTray";
  static constexpr const char* Select = "Select";

  // One id serves all five events, so a later call replaces the choice for each of them. It starts
  // as Unknown, which no list contains.
  void SetSelectedProductId(ProductId product) { _selectedProductId = product; }

 protected:
  void FillDictionary(SfxTable& sounds) override {
    // Drinks are split here into cans and bottles, while the other events that cover drinks treat
    // all six alike. A case may hold a choice instead of a plain key: DrinkLime leads to the
    // bottle case, and OneOf then gives one of its two takes.
    sounds.Add(
        Show,
        BySelection(
            _selectedProductId,
            {{{ProductId::DrinkOrange, ProductId::DrinkPerry, ProductId::DrinkSoda}, "s_Serving.CanOnTable"},
             {{ProductId::DrinkCoca, ProductId::DrinkDrew, ProductId::DrinkLime},
              OneOf({"s_Serving.BottleOnTable_1", "s_Serving.BottleOnTable_2"})},
             {{ProductId::PotatoFrenchFries, ProductId::PotatoWedges}, "s_Serving.FriesJump"},
             {{ProductId::PackagedSauceKetchup, ProductId::PackagedSauceMustard, ProductId::PackagedSauceMayonnaise,
               ProductId::PackagedSauceCheese, ProductId::PackagedSauceBbq, ProductId::PackagedSauceSweetSour},
              "s_Serving.SaucesPutOnTable"},
             {{ProductId::ServingGlovesBlack, ProductId::ServingGlovesWhite}, "s_Serving.NapkinsFlyOut"}}));
    // Drinks and fries leave with the same sound. Packaged sauces and gloves have no case here,
    // although they have one under Show.
    sounds.Add(FlyAway,
               BySelection(_selectedProductId, {{{ProductId::DrinkOrange, ProductId::DrinkPerry, ProductId::DrinkSoda,
                                                  ProductId::DrinkCoca, ProductId::DrinkDrew, ProductId::DrinkLime,
                                                  ProductId::PotatoFrenchFries, ProductId::PotatoWedges},
                                                 "s_Serving.DrinksFlyAway"}}));
    // The groups are those of Show, but with the six drinks in one case: DrinkSoda gives
    // s_Serving.BottleShake just as DrinkCoca does.
    sounds.Add(
        PickedReaction,
        BySelection(
            _selectedProductId,
            {{{ProductId::DrinkOrange, ProductId::DrinkPerry, ProductId::DrinkSoda, ProductId::DrinkCoca,
               ProductId::DrinkDrew, ProductId::DrinkLime},
              "s_Serving.BottleShake"},
             {{ProductId::PotatoFrenchFries, ProductId::PotatoWedges}, "s_Serving.FriesBounceInBox"},
             {{ProductId::PackagedSauceKetchup, ProductId::PackagedSauceMustard, ProductId::PackagedSauceMayonnaise,
               ProductId::PackagedSauceCheese, ProductId::PackagedSauceBbq, ProductId::PackagedSauceSweetSour},
              "s_Serving.SelectedSaucePutOnTable"},
             {{ProductId::ServingGlovesBlack, ProductId::ServingGlovesWhite}, "s_Serving.NapkinsUnfold"}}));
    // The key for drinks is fixed to the first of Show's two bottle takes, for cans as well:
    // DrinkOrange is shown with s_Serving.CanOnTable and put on the tray with
    // s_Serving.BottleOnTable_1.
    sounds.Add(
        PutOnTray,
        BySelection(
            _selectedProductId,
            {{{ProductId::DrinkOrange, ProductId::DrinkPerry, ProductId::DrinkSoda, ProductId::DrinkCoca,
               ProductId::DrinkDrew, ProductId::DrinkLime},
              "s_Serving.BottleOnTable_1"},
             {{ProductId::PotatoFrenchFries, ProductId::PotatoWedges}, "s_Serving.FriesPutOnTray"},
             {{ProductId::PackagedSauceKetchup, ProductId::PackagedSauceMustard, ProductId::PackagedSauceMayonnaise,
               ProductId::PackagedSauceCheese, ProductId::PackagedSauceBbq, ProductId::PackagedSauceSweetSour},
              "s_Serving.SaucePutOnTray"},
             {{ProductId::ServingGlovesBlack, ProductId::ServingGlovesWhite}, "s_Serving.NapkinsTypeSelect"}}));
    // Only fries and gloves have a case here. The gloves use the same key as under PutOnTray, so a
    // new recording changes both events.
    sounds.Add(
        Select,
        BySelection(_selectedProductId,
                    {{{ProductId::PotatoFrenchFries, ProductId::PotatoWedges}, "s_Serving.FriesTypeSelect"},
                     {{ProductId::ServingGlovesBlack, ProductId::ServingGlovesWhite}, "s_Serving.NapkinsTypeSelect"}}));
  }

 private:
  ProductId _selectedProductId = ProductId::Unknown;
};

}  // namespace Sound
