#include "tools/sounds/effects.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "tools/sounds/layers.h"

using nlohmann::json;

namespace {

/// The sum of a sound's layers. What outlasts a loop lies over its beginning.
Wave Mix(const json& sounds, const json& sound, float semitones, Frame& frame) {
  const float loop = sound.value("loop", 0.f);
  Wave wave(Samples(loop));
  for (const json& layer : sound.at("layers")) {
    const json again = layer.value("again", json::object());
    const int times = again.value("times", 1);
    for (int i = 0; i < times; ++i) {
      // Evenly spread, and then pushed about.
      const float pushed =
          (static_cast<float>(i) + frame.Any(0.5f) * again.value("loose", 0.f)) / static_cast<float>(times);
      const size_t begin = Samples(std::max(0.f, layer.value("at", 0.f) + pushed * again.value("within", 0.f)));
      const float pitch = semitones + layer.value("semitones", 0.f) + frame.Any(again.value("semitones", 0.f));
      const float volume = layer.value("volume", 1.f) * (1 + frame.Any(again.value("uneven", 0.f))) *
                           std::pow(again.value("fading", 1.f), static_cast<float>(i));
      Wave part;
      if (layer.contains("sound")) {
        part = Mix(sounds, sounds.at(layer["sound"].get<std::string>()), pitch, frame);
        Amplify(part, 1 / Peak(part));
      } else {
        part = MakeLayer(layer, pitch, frame);
      }
      if (loop == 0) wave.resize(std::max(wave.size(), begin + part.size()));
      for (size_t k = 0; k < part.size(); ++k) wave[(begin + k) % wave.size()] += volume * part[k];
    }
  }
  return wave;
}

/// Takes away what no small loudspeaker plays, an offset included, and the hiss that is sharp to a child's ears.
void Mellow(Wave& wave, bool round) {
  constexpr float kLowest = 70, kHighest = 7000;  // Hz
  const Wave raw = wave;
  Band rumble, hiss;
  for (int run = round ? 0 : 1; run < 2; ++run) {
    for (size_t i = 0; i < wave.size(); ++i) wave[i] = hiss.Below(rumble.Above(raw[i], kLowest), kHighest);
  }
}

/// The level of its loudest fifth of a second in dB, weighted roughly as the ear hears it from a tablet.
float Loudness(const Wave& wave) {
  const size_t window = Samples(0.2f);
  Band bass, presence;
  std::vector<double> energy{0};
  for (const float sample : wave) {
    const float heard = bass.Above(sample, 150);
    energy.push_back(energy.back() + std::pow(heard + 0.6f * (heard - presence.Below(heard, 3000)), 2));
  }
  double most = 0;
  for (size_t i = 0; i < energy.size(); ++i) most = std::max(most, energy[i] - energy[i - std::min(i, window)]);
  return static_cast<float>(10 * std::log10(most / static_cast<double>(window)));
}

/// Brings it to that loudness, as far as a soft limiter allows: no single snap may stand out and startle.
void Level(Wave& wave, float decibels) {
  constexpr float kKnee = 0.3f, kCeiling = 0.55f, kMostBeforeLimiter = 1;
  Amplify(wave, std::min(std::pow(10.f, (decibels - Loudness(wave)) / 20), kMostBeforeLimiter / Peak(wave)));
  for (float& sample : wave) {
    const float over = std::abs(sample) - kKnee;
    if (over > 0) sample = std::copysign(kKnee + (kCeiling - kKnee) * std::tanh(over / (kCeiling - kKnee)), sample);
  }
}

/// Cuts off what can't be heard, with soft ends.
void CutEnd(Wave& wave, float silence) {
  while (!wave.empty() && std::abs(wave.back()) < silence) wave.pop_back();
  const size_t end = std::min<size_t>(wave.size(), kRate / 50);
  for (size_t i = 0; i < end; ++i) wave[wave.size() - 1 - i] *= static_cast<float>(i) / static_cast<float>(end);
  wave.insert(wave.begin(), Samples(0.003f), 0);  // packing smears a knock to both sides
}

}  // namespace

Wave MakeEffect(const json& sounds, const std::string& name, float semitones) {
  const json& sound = sounds.at(name);
  std::seed_seq seed(name.begin(), name.end());
  Frame frame{sound.value("loop", 0.f), std::mt19937(seed)};
  frame.random.discard(static_cast<unsigned>(semitones + 100));  // each note has its own chance
  const bool round = frame.loop > 0;

  Wave wave = Mix(sounds, sound, semitones, frame);
  if (!round) wave.resize(wave.size() + Samples(0.5f));  // for the room
  AddRoom(wave, sound.value("room", 0.f), round);
  Mellow(wave, round);
  wave.resize(std::min(wave.size(), Samples(sound.value("seconds", 60.f))));
  Level(wave, sound.value("loudness", round ? -22.f : -21.f));
  if (round) {
    BeginQuietly({&wave}, frame.loop);
  } else {
    CutEnd(wave, 0.002f);
  }
  return wave;
}
