/*
 * Gives sounds to the making of patties: mincing, dumping the meat, forming meatballs and pressing
 * in the ring. The keys are fixed, so no product has to be set before an event. Besides its table
 * the mincer has two queries, which turn an event name into its key and ask the sound manager, so
 * a caller can time its work by a sound without knowing the key.
 */
#pragma once

#include "sound/station/abstract_sfx_player.h"

namespace Sound {

/// The mincer. It times its work by these sounds.
class MincerSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(MincerSFXPlayer)
 public:
  static constexpr const char* DeckAway = "DeckAway";
  static constexpr const char* Switch = "Switch";
  // The motor's sound is in three parts, with LoopStart and LoopEnd as single clips around Loop.
  // To join them, a caller can take GetLength(LoopStart) as the time to wait before raising Loop.
  static constexpr const char* LoopStart = "LoopStart";
  static constexpr const char* Loop = "Loop";
  static constexpr const char* LoopEnd = "LoopEnd";
  static constexpr const char* PickMeat = "PickMeat";
  static constexpr const char* PutMeat = "PutMeat";
  // A second loop, apart from the motor's. IsLoopPlaying looks at Loop alone and tells nothing
  // about this one.
  static constexpr const char* MeatOutLoop = "MeatOutLoop";

  bool IsLoopPlaying() const;
  /// Seconds that the sound of one of the events lasts.
  float GetLength(const std::string& event) const;

 protected:
  void FillDictionary(SfxTable& sounds) override {
    // RawProductSetSFXPlayer slides its board with the same key.
    sounds.Add(DeckAway, "s_MeatRed.BoardSlideOnTable");
    sounds.Add(Switch, "s_Grinder.TurnOn");
    sounds.Add(LoopStart, "s_Grinder.WorkStart");
    sounds.Add(Loop, "s_Grinder.Work_Loop");
    sounds.Add(LoopEnd, "s_Grinder.WorkEnd");
    sounds.Add(PickMeat, "s_Grinder.MeatPiecePick");
    sounds.Add(PutMeat, "s_Grinder.MeatPutInGrinder");
    sounds.Add(MeatOutLoop, "s_Grinder.MincedMeatOut_Loop");
  }
};

/// The minced meat is dumped out.
class DumpMeatSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(DumpMeatSFXPlayer)
 public:
  static constexpr const char* Dump = "Dump";

 protected:
  void FillDictionary(SfxTable& sounds) override { sounds.Add(Dump, "s_Grinder.PattyFalls"); }
};

/// The child forms meatballs.
class MeatBallsFormationSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(MeatBallsFormationSFXPlayer)
 public:
  static constexpr const char* SplitMeat = "SplitMeat";
  static constexpr const char* MakingBalls = "MakingBalls";

 protected:
  void FillDictionary(SfxTable& sounds) override {
    sounds.Add(SplitMeat, "s_DoubleSmash.SplitMeat");
    // This is a loop, and the class has no event for its end, so whoever raises MakingBalls has to
    // see to its end as well.
    sounds.Add(MakingBalls, "s_DoubleSmash.MakingBalls_Loop");
  }
};

/// A patty is pressed in the ring.
class PressCutletSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(PressCutletSFXPlayer)
 public:
  static constexpr const char* Fall = "Fall";
  static constexpr const char* Lift = "Lift";
  static constexpr const char* Forming = "Forming";
  static constexpr const char* FormingPut = "FormingPut";

 protected:
  void FillDictionary(SfxTable& sounds) override {
    // Fall and Lift are about the ring and Forming is about the patty, which the event names alone
    // do not tell.
    sounds.Add(Fall, "s_Grinder.RingDrop");
    sounds.Add(Lift, "s_Grinder.RingLift");
    sounds.Add(Forming, "s_Grinder.PattyForming");
    sounds.Add(FormingPut, "s_Grinder.FormPutOnTable");
  }
};

}  // namespace Sound
