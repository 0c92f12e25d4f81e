/*
 * Gives sounds to taking products apart: peeling onions, garlic and shrimp, splitting rings,
 * plucking greens and opening the jar. The players hold no state, so raising an event is enough.
 * Some repeated actions use a Numbered key, which is a name with a range of takes, while the
 * others have one fixed key. Part of the events have a constant and the rest only a string in the
 * table, which must be spelled the same by whoever raises them.
 */
#pragma once

#include "sound/station/abstract_sfx_player.h"

namespace Sound {

/// Onion rings are taken apart.
class DividingSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(DividingSFXPlayer)
 public:
  static constexpr const char* Divide = "Divide";

 protected:
  void FillDictionary(SfxTable& sounds) override { sounds.Add(Divide, "s_Onion.RingsSplit"); }
};

/// The plate for the lettuce leaves.
class DividingLeafsSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(DividingLeafsSFXPlayer)
 public:
  static constexpr const char* PlateMove = "PlateMove";
  static constexpr const char* PlateOnDeck = "PlateOnDeck";

 protected:
  void FillDictionary(SfxTable& sounds) override {
    // The plate moves with one of the grinder's sounds, so a change made for the grinder is heard
    // here too.
    sounds.Add(PlateMove, "s_Grinder.PlateMove");
    sounds.Add(PlateOnDeck, "s_BigTasty.PutPlateOnDeck");
  }
};

/// The child peels.
class PeelingGameplaySFXPlayer : public AbstractSFXPlayer {
  REFLECTED(PeelingGameplaySFXPlayer)
 protected:
  void FillDictionary(SfxTable& sounds) override {
    sounds.Add("Flying", "s_Onion.Flying");
    // The number is joined to the name, which is why it ends in an underscore: the range starts at
    // 1, so the first take is s_Onion.Peel_1.
    sounds.Add("Peel", Numbered("s_Onion.Peel_", 1, 5));
  }
};

/// Garlic is hit until its skin comes off.
class PeelingGarlicSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(PeelingGarlicSFXPlayer)
 public:
  static constexpr const char* Peel = "Peel";

 protected:
  // Each hit has the same key; unlike the onion's Peel there is no range of takes.
  void FillDictionary(SfxTable& sounds) override { sounds.Add(Peel, "s_BigBro.GarlicSmash"); }
};

/// Leaves are plucked from a bunch of greens.
class GreensPickSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(GreensPickSFXPlayer)
 public:
  static constexpr const char* Pluck = "Pluck";

 protected:
  void FillDictionary(SfxTable& sounds) override {
    sounds.Add(Pluck, Numbered("s_Greens.Pluck_", 1, 3));
    // Unlike Pluck this event has no constant and is raised by its string.
    sounds.Add("Rustle", "s_Greens.Rustle");
  }
};

/// A shrimp is shelled and deveined.
class PeelingShrimpSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(PeelingShrimpSFXPlayer)
 protected:
  void FillDictionary(SfxTable& sounds) override {
    // Only shelling has a range of takes. The other steps have one key each.
    sounds.Add("Shell", Numbered("s_Shrimp.Shell_", 1, 3));
    sounds.Add("Slit", "s_Shrimp.Slit");
    sounds.Add("Vein", "s_Shrimp.Vein");
    sounds.Add("Hop", "s_Shrimp.Hop");
    sounds.Add("Land", "s_Shrimp.Land");
  }
};

/// Peeling at the station for everything.
class PeelingUniversalSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(PeelingUniversalSFXPlayer)
 protected:
  // The same event, name and range as in PeelingGameplaySFXPlayer, written out again, so a change
  // in the number of peel sounds has to be made in both.
  void FillDictionary(SfxTable& sounds) override { sounds.Add("Peel", Numbered("s_Onion.Peel_", 1, 5)); }
};

/// The pickle jar.
class JarOpenSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(JarOpenSFXPlayer)
 public:
  static constexpr const char* Open = "Open";
  static constexpr const char* TakeOut = "TakeOut";
  static constexpr const char* Put = "Put";

 protected:
  void FillDictionary(SfxTable& sounds) override {
    sounds.Add(Open, "s_Pickles.JarOpen");
    sounds.Add(TakeOut, "s_Pickles.PickleTakeOut");
    // This is a pickle reaching the board. The jar itself is put there by StartDeckSFXPlayer, with
    // s_Pickles.JarPutOnBoard.
    sounds.Add(Put, "s_Pickles.PicklePutOnBoard");
  }
};

}  // namespace Sound
