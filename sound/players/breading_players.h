#pragma once

#include "sound/station/abstract_sfx_player.h"

namespace Sound {

/// Flour, egg and crumbs, and the rings that go through them. Clips and shots raise most of its events.
class BreadingSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(BreadingSFXPlayer)
 public:
  static constexpr const char* Pick = "Pick";
  static constexpr const char* Grind = "Grind";
  static constexpr const char* Take = "Take";

 protected:
  void FillDictionary(SfxTable& sounds) override;
};

}  // namespace Sound
