/*
 * Holds the sounds for putting a burger together: each player's FillDictionary ties the event
 * names it declares to sound keys. The two burger builders choose the key for Put by the selected
 * layer, which has to be supplied through their setter, while the onion and sauce players use
 * fixed keys.
 */
#pragma once

#include "sound/station/abstract_sfx_player.h"

namespace Sound {

/// The layers of the burger land, and its top closes it.
class BuildingBurgerSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(BuildingBurgerSFXPlayer)
 public:
  static constexpr const char* Put = "Put";
  static constexpr const char* BunTop = "BunTop";

  // Needed before Put is raised: the initial None has no row in the table below.
  void SetSelectedBurgerLayerId(BurgerLayerId layer) { _selectedBurgerLayerId = layer; }

 protected:
  void FillDictionary(SfxTable& sounds) override {
    // Onion rings have their appearing sound here, where the universal player gives them the
    // putting one.
    sounds.Add(Put,
               BySelection(_selectedBurgerLayerId, {{{BurgerLayerId::OnionRings}, "s_MakeBurger.OnionRingsAppear"},
                                                    {{BurgerLayerId::PicklesSlices}, "s_MakeBurger.PickleSlicesPut"}}));
    // The top bun is an event of its own, so its sound doesn't depend on the selected layer.
    sounds.Add(BunTop, "s_MakeCheeseBurger.BunPut");
  }

 private:
  BurgerLayerId _selectedBurgerLayerId = BurgerLayerId::None;
};

/// What the child picked drops onto the burger.
class UniversalBuildingBurgerSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(UniversalBuildingBurgerSFXPlayer)
 public:
  static constexpr const char* Put = "Put";

  void SetSelectedBurgerLayerId(BurgerLayerId layer) { _selectedBurgerLayerId = layer; }

 protected:
  void FillDictionary(SfxTable& sounds) override {
    // BunTop is one more row of the selection here, so it is raised as Put, not as a separate
    // event.
    sounds.Add(Put,
               BySelection(_selectedBurgerLayerId, {{{BurgerLayerId::OnionRings}, "s_MakeBurger.OnionRingsPut"},
                                                    {{BurgerLayerId::PicklesSlices}, "s_MakeBurger.PickleSlicesPut"},
                                                    {{BurgerLayerId::BunTop}, "s_MakeBurger.KetchupSqueeze_1"}}));
  }

 private:
  BurgerLayerId _selectedBurgerLayerId = BurgerLayerId::None;
};

/// Onion rings are laid on by hand.
class AddOnionSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(AddOnionSFXPlayer)
 public:
  static constexpr const char* Pick = "Pick";
  static constexpr const char* Touch = "Touch";
  static constexpr const char* Put = "Put";

 protected:
  void FillDictionary(SfxTable& sounds) override {
    sounds.Add(Pick, "s_MakeBurger.OnionRingsPick");
    sounds.Add(Touch, "s_MakeBurger.OnionRingsTouch");
    // The same key as in the universal player's row for OnionRings, so a change to that sound is
    // heard in both.
    sounds.Add(Put, "s_MakeBurger.OnionRingsPut");
  }
};

/// The sauce bottle is squeezed twice.
class SauceSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(SauceSFXPlayer)
 public:
  static constexpr const char* FirstSqueeze = "FirstSqueeze";
  static constexpr const char* SecondSqueeze = "SecondSqueeze";

 protected:
  // Two events and not a random choice, so whoever raises them decides which squeeze is heard.
  void FillDictionary(SfxTable& sounds) override {
    sounds.Add(FirstSqueeze, "s_MakeBurger.KetchupSqueeze_1");
    sounds.Add(SecondSqueeze, "s_MakeBurger.KetchupSqueeze_2");
  }
};

}  // namespace Sound
