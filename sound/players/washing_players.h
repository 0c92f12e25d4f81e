/*
 * Maps the events of the washing station to sound keys, with one small player for each stage of
 * the work. AbstractSFXPlayer has FillDictionary called once, and from then on the name of an
 * event leads to its sound through the table filled there. Where a sound depends on the product, a
 * setter stores the product in the player.
 */
#pragma once

#include "sound/station/abstract_sfx_player.h"

namespace Sound {

/// The hose is pulled out of the tap.
class FaucetOnSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(FaucetOnSFXPlayer)
 public:
  static constexpr const char* HosePull = "HosePull";

 protected:
  void FillDictionary(SfxTable& sounds) override { sounds.Add(HosePull, "s_BigTasty.HosePull"); }
};

/// The water.
class FaucetSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(FaucetSFXPlayer)
 public:
  static constexpr const char* WaterSteam = "WaterSteam";

 protected:
  // The "Loop" in this key is what makes the base class repeat the sound; without it the water
  // would be heard once.
  void FillDictionary(SfxTable& sounds) override { sounds.Add(WaterSteam, "s_BigTasty.WaterSteam_Loop"); }
};

/// A product falls into the sink.
class SinkEnterSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(SinkEnterSFXPlayer)
 public:
  static constexpr const char* Fall = "Fall";
  static constexpr const char* CutPart = "CutPart";

  // Matters for Fall alone; CutPart has one fixed sound.
  void SelectProduct(ProductId product) { _selectedProduct = product; }

 protected:
  void FillDictionary(SfxTable& sounds) override {
    sounds.Add(Fall, Named("s_BigTasty.", _selectedProduct, "FallIntoSink"));
    sounds.Add(CutPart, "s_BigTasty.LettuceRemoveRoots");
  }

 private:
  ProductId _selectedProduct = ProductId::Unknown;
};

/// The clean product is taken out.
class SinkEndSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(SinkEndSFXPlayer)
 public:
  static constexpr const char* Take = "Take";

  void SetCurrentProductId(ProductId product) { _currentProductId = product; }

 protected:
  void FillDictionary(SfxTable& sounds) override {
    // Other products, and the initial Unknown, match no entry here.
    sounds.Add(Take, BySelection(_currentProductId, {{{ProductId::Tomato}, "s_BigTasty.PickTomato"},
                                                     {{ProductId::Lettuce}, "s_BigTasty.LettuceTake"}}));
  }

 private:
  ProductId _currentProductId = ProductId::Unknown;
};

/// It is shaken dry.
class WashingEndSFXPlayer : public AbstractSFXPlayer {
  REFLECTED(WashingEndSFXPlayer)
 public:
  static constexpr const char* Shake = "Shake";

  void SetCurrentProductId(ProductId product) { _currentProductId = product; }

 protected:
  void FillDictionary(SfxTable& sounds) override {
    // Lettuce is the only product listed for shaking.
    sounds.Add(Shake, BySelection(_currentProductId, {{{ProductId::Lettuce}, "s_BigTasty.LettuceShake"}}));
  }

 private:
  ProductId _currentProductId = ProductId::Unknown;
};

}  // namespace Sound
