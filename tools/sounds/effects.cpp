#include "tools/sounds/effects.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <random>

using nlohmann::json;

namespace {

/// What a layer needs to know of the sound that it is a part of.
struct Frame {
  float loop;  // seconds after which it begins anew; 0: it ends
  std::minstd_rand random{7};

  float Any(float spread) { return std::uniform_real_distribution<float>(-spread, spread)(random); }
  /// In a loop, what goes round steadily must fit into it.
  float Fit(float perSecond) const { return loop > 0 ? std::round(perSecond * loop) / loop : perSecond; }
};

/// Glides evenly for the ear from point to point, and stays at the last one.
float PitchAt(const json& points, float time) {
  if (points.is_number()) return points;
  for (size_t i = 1; i < points.size(); ++i) {
    const float from = points[i - 1][0], to = points[i][0];
    if (time >= to) continue;
    const float part = (1 - std::cos((time - from) / (to - from) * kTurn / 2)) / 2;
    return points[i - 1][1].get<float>() * std::pow(points[i][1].get<float>() / points[i - 1][1].get<float>(), part);
  }
  return points.back()[1];
}

struct Swell {
  float attack, length;  // length 0: it stays
  explicit Swell(const json& layer) : attack(layer.value("attack", 0.003f)), length(layer.value("length", 0.f)) {}
  float At(float time, float faster = 1) const {
    if (length == 0) return 1;
    if (time < attack) return (1 - std::cos(time / attack * kTurn / 2)) / 2;
    return std::pow(10.f, -3 * (time - attack) / length * faster);
  }
};

Wave Tone(const json& layer, float semitones, size_t count, const Frame& frame) {
  const json overtones = layer.value("overtones", json::array({1}));
  const json wobble = layer.value("wobble", json::array({0, 0}));
  const Swell swell(layer);
  const float times = frame.Fit(wobble[0]), depth = wobble[1];
  Wave wave(count);
  float turn = 0;
  for (size_t i = 0; i < count; ++i) {
    const float time = static_cast<float>(i) / kRate;
    const float hertz = PitchAt(layer["pitch"], time) * std::exp2(semitones / 12);
    turn +=
        (swell.length == 0 ? frame.Fit(hertz) : hertz) * std::exp2(depth * std::sin(time * times * kTurn) / 12) / kRate;
    for (size_t k = 0; k < overtones.size(); ++k) {
      const float multiple = static_cast<float>(k + 1);
      wave[i] += overtones[k].get<float>() * swell.At(time, std::sqrt(multiple)) * std::sin(turn * multiple * kTurn);
    }
    turn -= std::floor(turn);
  }
  return wave;
}

Wave Noise(const json& layer, float semitones, size_t count, Frame& frame) {
  const Swell swell(layer);
  const float sharpness = layer.value("sharpness", 0.f);
  Wave rough(count), wave(count);
  for (float& sample : rough) sample = frame.Any(1);
  float once = 0, twice = 0;
  Band band;
  for (int run = swell.length == 0 ? 0 : 1; run < 2; ++run) {  // what stays must go over into its own beginning
    for (size_t i = 0; i < count; ++i) {
      const float time = static_cast<float>(i) / kRate;
      const float hertz = PitchAt(layer["noise"], time) * std::exp2(semitones / 12);
      if (sharpness > 0) {
        wave[i] = band(rough[i], hertz, sharpness) / std::sqrt(hertz / sharpness / kRate);
      } else {
        const float follow = 1 - std::exp(-kTurn * hertz / kRate);
        once += (rough[i] - once) * follow;
        twice += (once - twice) * follow;
        wave[i] = twice / std::sqrt(follow);
      }
      wave[i] *= swell.At(time);
    }
  }
  return wave;
}

void AddLayer(Wave& wave, const json& layer, float semitones, Frame& frame) {
  const json again = layer.value("again", json::object());
  const int times = again.value("times", 1);
  const float within = again.value("within", 0.f), higher = again.value("semitones", 0.f);
  const float length = layer.value("attack", 0.003f) + layer.value("length", 0.f);
  const size_t count = layer.contains("length") ? Samples(length) : wave.size();
  for (int i = 0; i < times; ++i) {
    // Evenly spread, and then pushed about.
    const float pushed =
        (static_cast<float>(i) + frame.Any(0.5f) * again.value("loose", 0.f)) / static_cast<float>(times);
    const size_t begin = Samples(std::max(0.f, layer.value("at", 0.f) + pushed * within));
    const float pitch = semitones + frame.Any(higher);
    const float volume = layer.value("volume", 1.f) * (1 + frame.Any(again.value("uneven", 0.f)));
    const Wave part = layer.contains("noise") ? Noise(layer, pitch, count, frame) : Tone(layer, pitch, count, frame);
    for (size_t k = 0; k < part.size(); ++k) {
      if (frame.loop > 0) {
        wave[(begin + k) % wave.size()] += volume * part[k];
      } else if (begin + k < wave.size()) {
        wave[begin + k] += volume * part[k];
      }
    }
  }
}

/// Cuts off what can't be heard, with a soft end.
void CutEnd(Wave& wave, float silence) {
  while (!wave.empty() && std::abs(wave.back()) < silence) wave.pop_back();
  const size_t end = std::min<size_t>(wave.size(), kRate / 50);
  for (size_t i = 0; i < end; ++i) wave[wave.size() - 1 - i] *= static_cast<float>(i) / static_cast<float>(end);
}

}  // namespace

Wave MakeEffect(const json& sound, float semitones) {
  Frame frame{sound.value("loop", 0.f)};
  float seconds = frame.loop;
  if (frame.loop == 0) {
    for (const json& layer : sound["layers"]) {
      const float within = layer.value("again", json::object()).value("within", 0.f);
      seconds = std::max(seconds,
                         layer.value("at", 0.f) + within + layer.value("attack", 0.f) + layer["length"].get<float>());
    }
    seconds += 0.5f;  // for the room
  }
  Wave wave(Samples(seconds), 0.f);
  for (const json& layer : sound["layers"]) AddLayer(wave, layer, semitones, frame);
  AddRoom(wave, sound.value("room", 0.f), frame.loop > 0);
  float loudest = 0;
  for (const float sample : wave) loudest = std::max(loudest, std::abs(sample));
  for (float& sample : wave) sample *= sound.value("volume", 0.5f) / loudest;
  if (frame.loop > 0) {
    BeginQuietly({&wave}, frame.loop);
  } else {
    wave.resize(std::min(wave.size(), Samples(sound.value("seconds", 60.f))));
    CutEnd(wave, 0.002f);
  }
  return wave;
}
