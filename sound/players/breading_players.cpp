/*
 * Fills one table with the sounds of the whole breading station, all of them fixed keys that
 * depend on no product or other state.
 */
#include "sound/players/breading_players.h"

#include "engine/data/codecs.h"

namespace Sound {

REFLECT(BreadingSFXPlayer, AbstractSFXPlayer)

void BreadingSFXPlayer::FillDictionary(SfxTable& sounds) {
  sounds.Add(Pick, "s_Breading.PlatePick");
  // Names written out as text have no constant in the class. Renaming one means changing it by
  // hand wherever it is raised, as the compiler can't see the link.
  sounds.Add("Slide", "s_Breading.Slide");
  sounds.Add("Put", "s_Breading.Put");
  sounds.Add("Fly", "s_Breading.Fly");
  sounds.Add("PourFlour", "s_Breading.Flour_Loop");
  sounds.Add("PourCrumbs", "s_Breading.Crumbs_Loop");
  sounds.Add(Grind, "s_Breading.Mill");
  sounds.Add("Whisk", "s_Breading.Whisk_Loop");
  sounds.Add("CrackEgg", "s_Breading.EggCrack");
  sounds.Add("DropEgg", "s_Breading.EggDrop");
  sounds.Add("Beat", "s_Breading.Beat_Loop");
  sounds.Add(Take, "s_Breading.RingTake");
  sounds.Add("IntoFlour", "s_Breading.IntoFlour");
  sounds.Add("IntoEgg", "s_Breading.IntoEgg");
  sounds.Add("IntoCrumbs", "s_Breading.IntoCrumbs");
  sounds.Add("Roll", "s_Breading.Roll_Loop");
  sounds.Add("Rattle", "s_Breading.Rattle");
  sounds.Add("ShakeOff", "s_Breading.ShakeOff");
  sounds.Add("Done", "s_Breading.Done");
}

}  // namespace Sound
