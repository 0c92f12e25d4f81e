#include "tools/sounds/instruments.h"

#include <algorithm>
#include <map>
#include <random>
#include <stdexcept>

namespace {

/// A part of a struck or plucked sound that rings by itself.
struct Partial {
  float multiple, strength, seconds;
};

/// Low notes ring longer.
float RingsAt(float hertz) {
  return std::sqrt(440 / hertz);
}

void AddPartials(Wave& wave, float hertz, const std::vector<Partial>& partials) {
  for (const Partial& partial : partials) {
    const float pitch = hertz * partial.multiple;
    if (pitch > 9000) continue;
    const float seconds = partial.seconds * RingsAt(hertz);
    const size_t end = std::min(wave.size(), Samples(seconds));
    for (size_t i = 0; i < end; ++i) {
      const float time = static_cast<float>(i) / kRate;
      wave[i] += partial.strength * std::pow(10.f, -3 * time / seconds) * std::sin(time * pitch * kTurn);
    }
  }
}

/// A finger, a mallet, a hand: a short band of noise.
void AddTouch(Wave& wave, float at, float hertz, float sharpness, float strength, float seconds) {
  std::minstd_rand random(static_cast<unsigned>(hertz + at * 1000));
  std::uniform_real_distribution<float> any(-1, 1);
  Band band;
  for (size_t i = 0; i < Samples(seconds) && Samples(at) + i < wave.size(); ++i) {
    const float time = static_cast<float>(i) / kRate;
    wave[Samples(at) + i] += strength * std::min(1.f, time / 0.002f) * std::pow(10.f, -3 * time / seconds) *
                             band(any(random), hertz, sharpness) / std::sqrt(hertz / sharpness / kRate);
  }
}

/// A string, plucked at a part of its length; the higher its overtones, the sooner they are gone.
std::vector<Partial> String(float pluckedAt, float seconds, float softness, int count) {
  std::vector<Partial> partials;
  for (int k = 1; k <= count; ++k) {
    const float multiple = static_cast<float>(k);
    partials.push_back({multiple * std::sqrt(1 + 0.0002f * multiple * multiple),
                        std::sin(multiple * pluckedAt * kTurn / 2) / std::pow(multiple, softness),
                        seconds / (1 + 0.25f * (multiple - 1))});
  }
  return partials;
}

/// The wooden body of a small instrument answers around these pitches.
void AddBody(Wave& wave, std::initializer_list<float> pitches, float strength) {
  const Wave dry = wave;
  for (const float hertz : pitches) {
    Band band;
    for (size_t i = 0; i < wave.size(); ++i) wave[i] += strength * band(dry[i], hertz, 4);
  }
}

Wave Ocarina(float hertz, float seconds) {
  constexpr float kAttack = 0.05f, kRelease = 0.12f;
  Wave wave(Samples(seconds + kRelease));
  std::minstd_rand random(3);
  std::uniform_real_distribution<float> any(-1, 1);
  Band breath;
  float turn = 0;
  for (size_t i = 0; i < wave.size(); ++i) {
    const float time = static_cast<float>(i) / kRate;
    const float trembling = std::clamp((time - 0.2f) / 0.3f, 0.f, 1.f);
    const float pitch =
        hertz * std::exp2((0.18f * trembling * std::sin(time * 5.2f * kTurn) - 0.3f * std::exp(-time / 0.02f)) / 12);
    turn += pitch / kRate;
    turn -= std::floor(turn);
    const float loudness = std::min(1.f, time / kAttack) * std::clamp((seconds + kRelease - time) / kRelease, 0.f, 1.f);
    wave[i] = loudness * (std::sin(turn * kTurn) + 0.12f * std::sin(2 * turn * kTurn) +
                          0.06f * std::sin(3 * turn * kTurn) + 0.25f * breath(any(random), hertz * 2, 3));
  }
  return wave;
}

}  // namespace

Wave PlayNote(const std::string& instrument, float hertz, float seconds) {
  if (instrument == "ocarina") return Ocarina(hertz, seconds);
  Wave wave(Samples(2.5f));
  if (instrument == "marimba") {
    AddPartials(wave, hertz, {{1, 1, 1.3f}, {3.93f, 0.32f, 0.35f}, {9.3f, 0.1f, 0.1f}});
    AddTouch(wave, 0, std::min(hertz * 1.5f, 900.f), 1, 0.12f, 0.04f);
  } else if (instrument == "kalimba") {
    AddPartials(wave, hertz, {{1, 1, 1.8f}, {2, 0.15f, 0.8f}, {5.4f, 0.2f, 0.2f}});
    AddTouch(wave, 0, 700, 1.5f, 0.12f, 0.05f);
  } else if (instrument == "ukulele") {
    AddPartials(wave, hertz, String(0.2f, 1.2f, 1, 22));
    AddTouch(wave, 0, 2200, 1, 0.08f, 0.03f);
    AddBody(wave, {290, 480}, 0.35f);
  } else if (instrument == "violin") {
    AddPartials(wave, hertz, String(0.15f, 0.45f, 1.1f, 14));
    AddTouch(wave, 0, 500, 1, 0.12f, 0.03f);
    AddBody(wave, {280, 460}, 0.5f);
  } else if (instrument == "bass") {
    AddPartials(wave, hertz, String(0.22f, 0.65f, 1.3f, 12));
    AddTouch(wave, 0, 300, 1, 0.1f, 0.04f);
  } else if (instrument == "clap") {
    for (const float at : {0.f, 0.011f, 0.021f})
      AddTouch(wave, at, 1150, 1.3f, at > 0.02f ? 0.5f : 0.3f, at > 0.02f ? 0.16f : 0.02f);
  } else if (instrument == "shaker") {
    AddTouch(wave, 0, 3600, 1.2f, 0.3f, 0.07f);
  } else if (instrument == "woodblock") {
    AddPartials(wave, 760, {{1, 0.8f, 0.12f}, {1.52f, 0.3f, 0.08f}});
  } else if (instrument == "tap") {
    AddPartials(wave, 82, {{1, 1, 0.12f}, {1.6f, 0.5f, 0.06f}});
    AddTouch(wave, 0, 300, 1, 0.15f, 0.04f);
  } else {
    throw std::runtime_error("nobody plays the instrument \"" + instrument + "\"");
  }
  while (wave.size() > 1 && std::abs(wave.back()) < 0.0005f) wave.pop_back();
  return wave;
}
