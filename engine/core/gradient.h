#pragma once

#include <vector>

#include "engine/core/math.h"

namespace engine {

/// Colours along a way from 0 to 1: a trail, a fading text. Its alpha has keys of its own.
struct Gradient {
  struct ColorKey {
    Color color;
    float time = 0;
  };
  struct AlphaKey {
    float alpha = 1;
    float time = 0;
  };

  std::vector<ColorKey> colors;  // by time; empty: white
  std::vector<AlphaKey> alphas;  // by time; empty: the colours' own alpha

  Color operator()(float time) const;
};

}  // namespace engine
