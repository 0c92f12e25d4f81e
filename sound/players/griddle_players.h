/*
 * Gives sounds to the griddle, the meatball press and the stirring spatula. The tables need no
 * product to be set first. The griddle can also be asked whether its frying loop is running, which
 * lets a caller avoid starting it twice.
 */
#pragma once

#include "sound/station/abstract_sfx_player.h"

namespace Sound {

/// The griddle.
class TeppanSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(TeppanSFXPlayer)
 public:
  static constexpr const char* Place = "Place";
  static constexpr const char* FryingLoop = "FryingLoop";

  // Asks the sound manager on each call and keeps no flag here, so the answer follows the sound
  // itself and not the last event raised.
  bool IsLoopPlaying() const;

 protected:
  void FillDictionary(SfxTable& sounds) override {
    sounds.Add(Place, "s_Mushroom.TeppanFall");
    sounds.Add(FryingLoop, "s_Mushroom.Frying_Loop");
  }
};

/// The press that flattens meatballs.
class MeatBallsPressSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(MeatBallsPressSFXPlayer)
 public:
  static constexpr const char* MeatBallsPress = "MeatBallsPress";

 protected:
  void FillDictionary(SfxTable& sounds) override { sounds.Add(MeatBallsPress, "s_DoubleSmash.MakingPatty"); }
};

/// Stirring with the spatula.
class MixingSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(MixingSFXPlayer)
 public:
  static constexpr const char* Mixing = "Mixing";

 protected:
  void FillDictionary(SfxTable& sounds) override {
    // One event has three takes, so that repeated strokes need not sound alike; a further take is
    // added to this list.
    sounds.Add(Mixing,
               OneOf({"s_Mushroom.SpatulaMixing_01", "s_Mushroom.SpatulaMixing_02", "s_Mushroom.SpatulaMixing_03"}));
  }
};

}  // namespace Sound
