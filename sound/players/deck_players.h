/*
 * Maps the events of the cold shelf, the preparation board and the onion toss to sound keys, with
 * one small class for each scene. A player fills a table from event name to key in FillDictionary.
 * Where the sound depends on the product, the caller first sets the product and then raises the
 * event, as the setter does no more than store the id by which the key is chosen. Event strings
 * such as Put recur from class to class, so they have a meaning only together with their player.
 */
#pragma once

#include "sound/station/abstract_sfx_player.h"

namespace Sound {

/// A product is picked from the table.
class ColdHubSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(ColdHubSFXPlayer)
 public:
  static constexpr const char* Pick = "Pick";

  // Call this before Pick is raised. Until then the id is Unknown, which has no case below.
  void SelectProduct(ProductId product) { _selectedProduct = product; }

 protected:
  void FillDictionary(SfxTable& sounds) override {
    // A case is a set of products and the one key they share: Onion gives s_Fridge.OnionPick,
    // while any of the five cheeses gives s_Fridge.CheesePick. A new product needs a case here to
    // have a pick sound.
    sounds.Add(Pick,
               BySelection(_selectedProduct, {{{ProductId::Onion}, "s_Fridge.OnionPick"},
                                              {{ProductId::MeatRed}, "s_MeatRed.Pick"},
                                              {{ProductId::Bun}, "s_Bun.Pick"},
                                              {{ProductId::Pickles}, "s_Fridge.PicklesPick"},
                                              {{ProductId::Tomato}, "s_BigTasty.PickTomato"},
                                              {{ProductId::Lettuce}, "s_BigTasty.LettuceTake"},
                                              {{ProductId::MushroomChampignons}, "s_Mushroom.TakeMushroom"},
                                              {{ProductId::CheeseCheddar, ProductId::CheeseEmmental,
                                                ProductId::CheeseSwiss, ProductId::CheeseDorblu, ProductId::CheeseBrie},
                                               "s_Fridge.CheesePick"}}));
  }

 private:
  ProductId _selectedProduct = ProductId::Unknown;
};

/// It comes onto the board.
class StartDeckSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(StartDeckSFXPlayer)
 public:
  static constexpr const char* Put = "Put";

  void SelectProduct(ProductId product) { _selectedProduct = product; }

 protected:
  void FillDictionary(SfxTable& sounds) override {
    // Covers fewer products than the cold shelf does. Mushrooms have no case, and tomato and
    // lettuce have theirs in PlaceToDeckSFXPlayer.
    sounds.Add(Put,
               BySelection(_selectedProduct, {{{ProductId::Onion}, "s_Onion.PutOnTable"},
                                              {{ProductId::MeatRed}, "s_MeatRed.PutOnBoard"},
                                              {{ProductId::Bun}, "s_Bun.PutOnBoard"},
                                              {{ProductId::Pickles}, "s_Pickles.JarPutOnBoard"},
                                              {{ProductId::CheeseCheddar, ProductId::CheeseEmmental,
                                                ProductId::CheeseSwiss, ProductId::CheeseDorblu, ProductId::CheeseBrie},
                                               "s_BigTasty.CheesePut"}}));
  }

 private:
  ProductId _selectedProduct = ProductId::Unknown;
};

/// The board is lifted.
class PickDeckSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(PickDeckSFXPlayer)
 public:
  static constexpr const char* Take = "Take";

 protected:
  void FillDictionary(SfxTable& sounds) override { sounds.Add(Take, "s_BigTasty.TakeBoard"); }
};

/// A washed product is laid on the board.
class PlaceToDeckSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(PlaceToDeckSFXPlayer)
 public:
  static constexpr const char* Place = "Place";

  void SetCurrentProductId(ProductId product) { _currentProductId = product; }

 protected:
  void FillDictionary(SfxTable& sounds) override {
    sounds.Add(Place, BySelection(_currentProductId, {{{ProductId::Tomato}, "s_BigTasty.TomatoPutOnDeck"},
                                                      {{ProductId::Lettuce}, "s_BigTasty.LettucePutOnDeck"}}));
  }

 private:
  ProductId _currentProductId = ProductId::Unknown;
};

/// The last product is put on the table.
class PutSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(PutSFXPlayer)
 public:
  // The event string is PutOnTable, not Put, so text that names the event must use the longer
  // form.
  static constexpr const char* Put = "PutOnTable";

  void SetCurrentProductId(ProductId product) { currentProductId = product; }

  ProductId currentProductId = ProductId::Unknown;

 protected:
  void FillDictionary(SfxTable& sounds) override {
    // The key is made from the product between two fixed parts, so there is no list of cases to
    // extend; the sounds have to be named to fit the pattern.
    sounds.Add(Put, Named("s_Fridge.Put", currentProductId, "OnTable"));
  }
};

/// The first product falls onto the board.
class StartCharacterSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(StartCharacterSFXPlayer)
 public:
  static constexpr const char* Fall = "Fall";

 protected:
  // The key is fixed and is the one that StartDeckSFXPlayer gives for MeatRed, so replacing that
  // sound changes both.
  void FillDictionary(SfxTable& sounds) override { sounds.Add(Fall, "s_MeatRed.PutOnBoard"); }
};

/// An onion is tossed up and caught.
class ThrowProductAnimationSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(ThrowProductAnimationSFXPlayer)
 protected:
  void FillDictionary(SfxTable& sounds) override {
    // These events have no constants, so whoever raises them must spell the strings exactly as
    // here.
    sounds.Add("Take", "s_Onion.PickByHand");
    sounds.Add("ThrowUp", "s_Onion.ThrowUp");
    sounds.Add("Catch", "s_Onion.FallInPalm");
    sounds.Add("Put", "s_Onion.PutOnTable");
  }
};

/// Shows the kinds of keys that a player can have.
class ExampleSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(ExampleSFXPlayer)
 protected:
  void FillDictionary(SfxTable& sounds) override;
};

}  // namespace Sound
