/*
 * Ties the events of collecting, from the fridge's doors to the mascot and the confetti, to sound
 * keys. Two players work with a current product that has to be set before their product events:
 * the fridge one looks it up in rows of products, and the rack one builds the key from it. The
 * others give each event one fixed key.
 */
#pragma once

#include "sound/station/abstract_sfx_player.h"

namespace Sound {

/// Taking what is on the list out of the fridge.
class FridgeCollectingSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(FridgeCollectingSFXPlayer)
 public:
  static constexpr const char* PhoneNotificationName = "PhoneNotification";
  static constexpr const char* PickName = "Pick";
  static constexpr const char* GrabName = "Grab";

  // Has to come before Pick or Grab, as Unknown has no row in either table.
  void SetCurrentProductId(ProductId product) { currentProductId = product; }

  ProductId currentProductId = ProductId::Unknown;

 protected:
  void FillDictionary(SfxTable& sounds) override {
    // The one event of this player that sounds the same whatever product is current.
    sounds.Add(PhoneNotificationName, "s_Fridge.PhoneNotification");
    // Products with the same sound share a row, so TrufflePaste and Butter are picked like the
    // cheeses. Not every key belongs to the s_Fridge group: Tomato, Lettuce, Bacon and
    // MushroomChampignons take theirs from others, and a change to such a sound may be heard
    // outside the fridge.
    sounds.Add(PickName,
               BySelection(currentProductId, {{{ProductId::CheeseCheddar, ProductId::CheeseEmmental,
                                                ProductId::CheeseSwiss, ProductId::CheeseDorblu, ProductId::CheeseBrie,
                                                ProductId::TrufflePaste, ProductId::Butter},
                                               "s_Fridge.CheesePick"},
                                              {{ProductId::Pickles}, "s_Fridge.PicklesPick"},
                                              {{ProductId::MeatRed}, "s_Fridge.MeatRedPick"},
                                              {{ProductId::Tomato}, "s_BigTasty.PickTomato"},
                                              {{ProductId::Lettuce}, "s_BigTasty.LettuceTake"},
                                              {{ProductId::Bacon}, "s_Grilling.CheesePutOnPatty"},
                                              {{ProductId::MushroomChampignons}, "s_Mushroom.TakeMushroom"}}));
    // This table is shorter than the one for Pick and is looked up separately, so a new product
    // has to be considered for both. TrufflePaste and Butter, for example, share the cheeses' row
    // there but aren't listed here.
    sounds.Add(GrabName,
               BySelection(currentProductId, {{{ProductId::CheeseCheddar, ProductId::CheeseEmmental,
                                                ProductId::CheeseSwiss, ProductId::CheeseDorblu, ProductId::CheeseBrie},
                                               "s_Fridge.CheeseGrab"},
                                              {{ProductId::Pickles}, "s_Fridge.PicklesGrab"},
                                              {{ProductId::MeatRed}, "s_Fridge.MeatRedGrab"}}));
  }
};

/// The fridge and its doors.
class FridgeSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(FridgeSFXPlayer)
 public:
  static constexpr const char* DoorOpen = "DoorOpen";
  static constexpr const char* DoorClose = "DoorClose";
  static constexpr const char* DroneLoop = "DroneLoop";

 protected:
  void FillDictionary(SfxTable& sounds) override {
    sounds.Add(DoorOpen, "s_Fridge.DoorOpen");
    sounds.Add(DoorClose, "s_Fridge.DoorClose");
    sounds.Add(DroneLoop, "s_Fridge.Drone_Loop");
  }
};

/// Taking products from the rack.
class RackSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(RackSFXPlayer)
 public:
  static constexpr const char* Pick = "Pick";

  // The product becomes a part of the key, so it has to be set before Pick is raised.
  void SetCurrentProductId(ProductId product) { currentProductId = product; }

  ProductId currentProductId = ProductId::Unknown;

 protected:
  // The key is put together from prefix, product and suffix, so Pickles leads to
  // s_Fridge.PicklesPick. A new product on the rack needs a sound named after this pattern, not a
  // new row.
  void FillDictionary(SfxTable& sounds) override { sounds.Add(Pick, Named("s_Fridge.", currentProductId, "Pick")); }
};

/// The mouse chef.
class MascotSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(MascotSFXPlayer)
 public:
  static constexpr const char* Poof = "Poof";

 protected:
  void FillDictionary(SfxTable& sounds) override { sounds.Add(Poof, "s_Common.MouseChefAppear"); }
};

/// What rains down when something was done well.
class ParticlesSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(ParticlesSFXPlayer)
 public:
  static constexpr const char* Confetti = "Confetti";
  static constexpr const char* Stars = "Stars";

 protected:
  void FillDictionary(SfxTable& sounds) override {
    // Both events lead to one sound; as their names differ, either can get another sound here
    // without a change to the code that raises it.
    sounds.Add(Confetti, "s_Common.Win");
    sounds.Add(Stars, "s_Common.Win");
  }
};

}  // namespace Sound
