/*
 * Gives sounds to mixing cold sauces, cooking hot ones and adding what goes into them. No product
 * has to be set before an event, as the tables do not depend on a selection. The hot sauce differs
 * from the rest in that its pouring sound depends on a flag, which is read while the table is
 * being filled.
 */
#pragma once

#include "sound/station/abstract_sfx_player.h"

namespace Sound {

/// Brine from the pickle jar.
class AddBrineSfxPlayer : public AbstractSFXPlayer {
  REFLECTED(AddBrineSfxPlayer)
 public:
  static constexpr const char* Pick = "Pick";
  static constexpr const char* Open = "Open";
  static constexpr const char* Pour = "Pour";

 protected:
  void FillDictionary(SfxTable& sounds) override {
    sounds.Add(Pick, "s_Fridge.JarPick");
    sounds.Add(Open, "s_Pickle.JarOpen");
    sounds.Add(Pour, "s_MakingBurger.PickleJuice");
  }
};

/// A product slides from its plate into the bowl or onto the griddle.
class AddFromPlateSfxPlayer : public AbstractSFXPlayer {
  REFLECTED(AddFromPlateSfxPlayer)
 public:
  // The string is Pick, shorter than the constant's name, and text that names the event must use
  // the string.
  static constexpr const char* PickPlate = "Pick";
  static constexpr const char* DropToBowl = "DropToBowl";
  static constexpr const char* DropToTeppan = "DropToTeppan";

 protected:
  void FillDictionary(SfxTable& sounds) override {
    sounds.Add(PickPlate, "s_MakingBurger.TakeBowl");
    // The drop has one event for each target. This class does not track where the plate is, so the
    // caller must choose between bowl and griddle.
    sounds.Add(DropToBowl, "s_Onion.SlicesFallIntoBowl");
    sounds.Add(DropToTeppan, "s_Mushroom.FallOnTeppan");
  }
};

/// A bottle is squeezed over the bowl.
class AddSauseSfxPlayer : public AbstractSFXPlayer {
  REFLECTED(AddSauseSfxPlayer)
 public:
  // The strings of both events are spelled differently from their constants. The table is keyed by
  // the strings, so data that names an event has to match them letter by letter.
  static constexpr const char* PickSauce = "PickSause";
  static constexpr const char* SqueezeSauce = "SquezeSauce";

 protected:
  void FillDictionary(SfxTable& sounds) override {
    sounds.Add(PickSauce, "s_MakeBurger.KetchupPick");
    // Either of two takes serves the event, so that squeezes in a row need not sound the same.
    sounds.Add(SqueezeSauce, OneOf({"s_MakeBurger.KetchupSqueeze_1", "s_MakeBurger.KetchupSqueeze_2"}));
  }
};

/// The whisk of the cold sauces.
class GrabableWhiskSfxPlayer : public AbstractSFXPlayer {
  REFLECTED(GrabableWhiskSfxPlayer)
 public:
  static constexpr const char* Pick = "Pick";
  static constexpr const char* Mixing = "Mixing";
  static constexpr const char* MoveOut = "MoveOut";

 protected:
  void FillDictionary(SfxTable& sounds) override {
    // The whisk is picked up with the key that ToolSFXPlayer uses for taking the tongs or the
    // spatula.
    sounds.Add(Pick, "s_Grilling.TongsPick");
    // MoveOut has a key of its own and does not refer to this loop, so whoever raises Mixing has
    // to end it as well.
    sounds.Add(Mixing, "s_MakingBurger.SauceMixing_Loop");
    sounds.Add(MoveOut, "s_MakingBurger.SauceMixingWhisp");
  }
};

/// The stove, the pan and all that goes into it.
class HotSauceSfxPlayer : public AbstractSFXPlayer {
  REFLECTED(HotSauceSfxPlayer)
 public:
  // The one event here with a constant; the others are raised by the strings in the table.
  static constexpr const char* Stir = "Stir";

 protected:
  void FillDictionary(SfxTable& sounds) override {
    // Knob and Light use the keys that GrillBoxSFXPlayer has for TurnOn and FlamesOn, so both
    // stoves sound alike.
    sounds.Add("Knob", "s_Grilling.StoveTurnOn");
    sounds.Add("Light", "s_Grilling.StoveFlames");
    sounds.Add("GoOut", "s_HotSauce.FlamesOut");
    sounds.Add("Pick", "s_HotSauce.Pick");
    sounds.Add("Move", "s_HotSauce.Move");
    sounds.Add("Uncork", "s_HotSauce.Uncork");
    // The flag is tested as the table is filled, so it must have its value before that; a later
    // change does not alter a key already added. With the default false the key is
    // s_HotSauce.PourOil_Loop.
    sounds.Add("Pour", _thick ? "s_HotSauce.PourSauce_Loop" : "s_HotSauce.PourOil_Loop");
    sounds.Add("Simmer", "s_HotSauce.Simmer_Loop");
    sounds.Add("Sizzle", "s_HotSauce.Sizzle");
    sounds.Add("Cut", "s_HotSauce.CutButter");
    sounds.Add("Plop", "s_HotSauce.ButterPlop");
    sounds.Add("Scoop", "s_HotSauce.Scoop");
    sounds.Add("Strew", "s_HotSauce.Strew");
    sounds.Add("Browned", "s_HotSauce.Browned");
    sounds.Add(Stir, "s_HotSauce.Stir_Loop");
  }

 private:
  bool _thick = false;  // what is poured oozes instead of glugging
};

/// Salt in the sauce.
class SaltingSfxPlayer : public AbstractSFXPlayer {
  // The name differs from the grill's SaltingSFXPlayer only in the case of two letters. This one
  // needs no product and has a Pick event too.
  REFLECTED(SaltingSfxPlayer)
 public:
  static constexpr const char* Pick = "Pick";
  static constexpr const char* Salting = "Salting";

 protected:
  void FillDictionary(SfxTable& sounds) override {
    sounds.Add(Pick, "s_Grilling.SaltShakerPick");
    sounds.Add(Salting, "s_MakingBurger.Salt");
  }
};

}  // namespace Sound
