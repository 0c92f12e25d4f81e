#pragma once

#include "sound/station/abstract_sfx_player.h"

namespace Sound {

/// The deep fryer. Its shots and clips raise the events.
class DeepFryerSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(DeepFryerSFXPlayer)
 protected:
  void FillDictionary(SfxTable& sounds) override;
};

}  // namespace Sound
