#pragma once

#include <cmath>
#include <filesystem>
#include <numbers>
#include <vector>

// What effects and songs are both made of.

inline constexpr int kRate = 44100;
inline constexpr float kTurn = 2 * std::numbers::pi_v<float>;

using Wave = std::vector<float>;

inline size_t Samples(float seconds) {
  return static_cast<size_t>(std::lround(seconds * kRate));
}

float Peak(const Wave& wave);
void Amplify(Wave& wave, float factor);

/// A state-variable filter, whose pitch may glide while it runs. Each one is used in one of its three ways only.
class Band {
 public:
  /// Lets through what lies around the pitch. The sharper, the narrower.
  float operator()(float in, float hertz, float sharpness) { return Step(in, hertz, sharpness).band; }
  float Below(float in, float hertz) { return Step(in, hertz, kFlat).low; }
  float Above(float in, float hertz) {
    const Parts parts = Step(in, hertz, kFlat);
    return in - parts.low - parts.band;
  }

 private:
  static constexpr float kFlat = 0.7071f;  // Butterworth
  struct Parts {
    float low, band;
  };

  Parts Step(float in, float hertz, float sharpness) {
    const float g = std::tan(kTurn / 2 * std::min(hertz, 0.45f * kRate) / kRate), k = 1 / sharpness;
    const float band = (_band + g * (in - _low)) / (1 + g * (g + k));
    const float low = _low + g * band;
    _band = 2 * band - _band;
    _low = 2 * low - _low;
    return {low, k * band};
  }

  float _band = 0, _low = 0;
};

/// A small room with soft walls: a few echoes of echoes that lose their high tones. `shift` makes another room of it,
/// for the other ear. In a wave that is played round and round, the echoes of its end lie at its beginning.
void AddRoom(Wave& wave, float strength, bool round, float shift = 1);

/// Turns a round wave back, by so many seconds at most, until it begins and ends in silence, or nearly so.
void BeginQuietly(std::vector<Wave*> channels, float seconds);

/// One wave for each channel.
void Write(const std::filesystem::path& file, const std::vector<const Wave*>& channels, double quality);
