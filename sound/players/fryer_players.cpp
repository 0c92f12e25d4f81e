/*
 * Fills the deep fryer's table of events and sound keys, from the switch and the oil to the frying
 * and the lift.
 */
#include "sound/players/fryer_players.h"

#include "engine/data/codecs.h"

namespace Sound {

REFLECT(DeepFryerSFXPlayer, AbstractSFXPlayer)

void DeepFryerSFXPlayer::FillDictionary(SfxTable& sounds) {
  // The class has no constants for these events, so a clip that raises one must carry the exact
  // string, and a rename has to be made in both places.
  sounds.Add("Switch", "s_Fryer.Switch");
  sounds.Add("Heat", "s_Fryer.Heat");
  sounds.Add("PickOil", "s_Fridge.SunflowerOilPick");
  sounds.Add("OpenCap", "s_Fryer.OpenCap");
  sounds.Add("Pour", "s_Fryer.Pour_Loop");
  sounds.Add("Away", "s_Fryer.Away");
  sounds.Add("Slide", "s_Fryer.Slide");
  sounds.Add("Basket", "s_Fryer.Basket");
  sounds.Add("Tumble", "s_Fryer.Tumble");
  sounds.Add("Dip", "s_Fryer.Dip");
  sounds.Add("Fry", "s_Fryer.Fry_Loop");
  sounds.Add("Ready", "s_Fryer.Ready");
  sounds.Add("Lift", "s_Fryer.Lift");
  sounds.Add("Jump", "s_Fryer.Jump");
  sounds.Add("Land", "s_Fryer.Land");
}

}  // namespace Sound
