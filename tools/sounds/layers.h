#pragma once

#include <nlohmann/json_fwd.hpp>
#include <random>

#include "tools/sounds/wave.h"

/// What a layer needs to know of the sound that it is a part of.
struct Frame {
  float loop;  // seconds after which it begins anew; 0: it ends
  std::mt19937 random;

  float Any(float spread) { return std::uniform_real_distribution<float>(-spread, spread)(random); }
  float Between(float from, float to) { return std::uniform_real_distribution<float>(from, to)(random); }
  /// In a loop, what goes round steadily must fit into it.
  float Fit(float perSecond) const { return loop > 0 ? std::round(perSecond * loop) / loop : perSecond; }
};

/// One layer of an effect, heard once, `semitones` higher than written. make_sounds.cpp lists the kinds.
Wave MakeLayer(const nlohmann::json& layer, float semitones, Frame& frame);
