#include "tools/sounds/layers.h"

#include <algorithm>
#include <array>
#include <map>
#include <nlohmann/json.hpp>
#include <string>

using nlohmann::json;

namespace {

float TimeOf(size_t sample) {
  return static_cast<float>(sample) / kRate;
}

/// Eases from point to point of time and value, and stays at the last one. A single number never changes.
class Glide {
 public:
  explicit Glide(const json& points) {
    _points = points.is_number() ? Points{{0, points.get<float>()}} : points.get<Points>();
  }
  explicit Glide(std::vector<std::array<float, 2>> points) : _points(std::move(points)) {}

  float End() const { return _points.back()[0]; }
  float Level(float time) const {
    return Mixed(time, [](float from, float to, float part) { return std::lerp(from, to, part); });
  }
  /// Evenly for the ear.
  float Pitch(float time) const {
    return Mixed(time, [](float from, float to, float part) { return from * std::pow(to / from, part); });
  }

 private:
  using Points = std::vector<std::array<float, 2>>;

  float Mixed(float time, float (*mix)(float, float, float)) const {
    for (size_t i = 1; i < _points.size(); ++i) {
      const auto &from = _points[i - 1], &to = _points[i];
      if (time < to[0])
        return mix(from[1], to[1], (1 - std::cos((time - from[0]) / (to[0] - from[0]) * kTurn / 2)) / 2);
    }
    return _points.back()[1];
  }

  Points _points;
};

/// The envelope of a layer.
class Swell {
 public:
  explicit Swell(const json& layer)
      : _shape(layer.value("shape", json(1))),
        _attack(layer.value("attack", 0.003f)),
        _length(layer.value("length", 0.f)) {}

  bool Stays() const { return _length == 0 && _shape.End() == 0; }
  size_t Count(const Frame& frame) const {
    return Samples(Stays() ? frame.loop : _length > 0 ? _attack + _length : _shape.End());
  }
  float At(float time, float faster = 1) const {
    if (_length == 0) return _shape.Level(time);
    if (time < _attack) return (1 - std::cos(time / _attack * kTurn / 2)) / 2;
    return std::pow(10.f, -3 * (time - _attack) / _length * faster);
  }

 private:
  Glide _shape;
  float _attack, _length;
};

/// Adds a damped sine: what anything does that is struck once. It has lost 60 dB after `seconds`, and its pitch climbs
/// by `rise` of itself until then.
void AddRinging(Wave& wave, size_t begin, float hertz, float strength, float seconds, float rise = 0) {
  if (hertz > 0.4f * kRate) return;
  const size_t count = Samples(seconds);
  wave.resize(std::max(wave.size(), begin + count));
  for (size_t i = 0; i < count; ++i) {
    const float time = TimeOf(i), part = time / seconds;
    wave[begin + i] += strength * std::pow(10.f, -3 * part) * std::sin(kTurn * hertz * time * (1 + rise * part / 2));
  }
}

/// The phase of a layer's pitch, with its wobble.
class Oscillator {
 public:
  Oscillator(const json& layer, float tuning, const Frame& frame)
      : _pitch(layer["pitch"]), _tuning(tuning), _frame(frame), _stays(Swell(layer).Stays()) {
    const json wobble = layer.value("wobble", json::array({0, 0}));
    _wobbles = frame.Fit(wobble[0]);
    _depth = wobble[1];
  }
  /// Goes on by one sample; gives the pitch there.
  float Advance(float time) {
    const float written = _pitch.Pitch(time) * _tuning;
    const float hertz =
        (_stays ? _frame.Fit(written) : written) * std::exp2(_depth * std::sin(time * _wobbles * kTurn) / 12);
    _turn += hertz / kRate;
    _turn -= std::floor(_turn);
    return hertz;
  }
  float Harmonic(float multiple) const { return std::sin(_turn * multiple * kTurn); }

 private:
  Glide _pitch;
  float _tuning, _wobbles, _depth, _turn = 0;
  const Frame& _frame;
  bool _stays;
};

Wave Tone(const json& layer, float tuning, Frame& frame) {
  const std::vector<float> overtones = layer.value("overtones", std::vector<float>{1});
  const Swell swell(layer);
  Oscillator oscillator(layer, tuning, frame);
  Wave wave(swell.Count(frame));
  for (size_t i = 0; i < wave.size(); ++i) {
    oscillator.Advance(TimeOf(i));
    for (size_t k = 0; k < overtones.size(); ++k) {
      const float multiple = static_cast<float>(k + 1);
      wave[i] += overtones[k] * swell.At(TimeOf(i), std::sqrt(multiple)) * oscillator.Harmonic(multiple);
    }
  }
  return wave;
}

/// Formant synthesis: the harmonics of the pitch are the louder the nearer they lie to a resonance of the mouth.
Wave Voice(const json& layer, float tuning, Frame& frame) {
  // The first two formants of a small child, in Hz.
  static const std::map<std::string, std::array<float, 2>> kVowels{{"a", {1050, 1600}}, {"e", {650, 2500}},
                                                                   {"i", {420, 3000}},  {"o", {620, 1050}},
                                                                   {"u", {430, 900}},   {"m", {280, 320}}};
  constexpr float kHalfWidth = 140, kHighest = 5000;
  std::vector<std::array<float, 2>> firstPoints, secondPoints;
  for (const json& point : layer["vowels"]) {
    firstPoints.push_back({point[0], kVowels.at(point[1])[0]});
    secondPoints.push_back({point[0], kVowels.at(point[1])[1]});
  }
  const Glide first(firstPoints), second(secondPoints);
  const auto resonance = [](float hertz, float formant) { return 1 / std::hypot(1.f, (hertz - formant) / kHalfWidth); };

  const Swell swell(layer);
  Oscillator oscillator(layer, tuning, frame);
  Wave wave(swell.Count(frame));
  for (size_t i = 0; i < wave.size(); ++i) {
    const float time = TimeOf(i), pitch = oscillator.Advance(time), low = first.Pitch(time), high = second.Pitch(time);
    float power = 0;
    for (float multiple = 1; multiple * pitch < kHighest; ++multiple) {
      const float hertz = multiple * pitch;
      const float strength = (resonance(hertz, low) + resonance(hertz, high)) / multiple * (1 - hertz / kHighest);
      wave[i] += strength * oscillator.Harmonic(multiple);
      power += strength * strength;
    }
    wave[i] *= swell.At(time) / std::sqrt(power);
  }
  return wave;
}

Wave Noise(const json& layer, float tuning, Frame& frame) {
  const Swell swell(layer);
  const Glide pitch(layer["noise"]);
  const float sharpness = layer.value("sharpness", 0.f);
  Wave rough(swell.Count(frame)), wave(rough.size());
  for (float& sample : rough) sample = frame.Any(1);
  float once = 0, twice = 0;
  Band band;
  for (int run = swell.Stays() ? 0 : 1; run < 2; ++run) {  // what stays must go over into its own beginning
    for (size_t i = 0; i < wave.size(); ++i) {
      const float hertz = pitch.Pitch(TimeOf(i)) * tuning;
      if (sharpness > 0) {
        wave[i] = band(rough[i], hertz, sharpness) / std::sqrt(hertz / sharpness / kRate);
      } else {
        const float follow = 1 - std::exp(-kTurn * hertz / kRate);
        once += (rough[i] - once) * follow;
        twice += (once - twice) * follow;
        wave[i] = twice / std::sqrt(follow);
      }
      wave[i] *= swell.At(TimeOf(i));
    }
  }
  return wave;
}

/// Modal synthesis. No two knocks hit the same spot, so each wakes the modes a little differently.
Wave Struck(const json& layer, float tuning, Frame& frame) {
  Wave wave;
  for (const json& mode : layer["modes"]) {
    AddRinging(wave, 0, mode[0].get<float>() * tuning, mode[1].get<float>() * frame.Between(0.7f, 1), mode[2]);
  }
  return wave;
}

/// A Poisson process of tiny events, each of which rings by itself: `add(begin, hertz, strength)`. Most are faint and
/// a few are strong, and they come more seldom where the layer is soft.
template <class Add>
void Scatter(const json& layer, float perSecond, float tuning, Frame& frame, const Add& add) {
  const Swell swell(layer);
  const float lowest = layer["between"][0], highest = layer["between"][1], contrast = layer.value("contrast", 3.f);
  for (size_t i = 0; i < swell.Count(frame); ++i) {
    const float level = std::sqrt(swell.At(TimeOf(i)));
    if (frame.Between(0, kRate) >= perSecond * level) continue;
    const float hertz = tuning * lowest * std::pow(highest / lowest, frame.Between(0, 1));
    add(i, hertz, level * std::copysign(std::pow(frame.Between(0, 1), contrast), frame.Any(1)));
  }
}

/// Drops that burst in hot fat, fibres that snap, grains that land.
Wave Crackle(const json& layer, float tuning, Frame& frame) {
  const float cycles = layer.value("cycles", 8.f);
  Wave wave;
  Scatter(layer, layer["crackle"], tuning, frame,
          [&](size_t begin, float hertz, float strength) { AddRinging(wave, begin, hertz, strength, cycles / hertz); });
  return wave;
}

/// Each rings at its Minnaert frequency, the smaller the higher and the shorter, and climbs as it nears the surface.
Wave Bubbles(const json& layer, float tuning, Frame& frame) {
  const float thickness = layer.value("thickness", 1.f);
  Wave wave;
  Scatter(layer, layer["bubbles"], tuning, frame, [&](size_t begin, float hertz, float strength) {
    const float damping = thickness * (0.043f * hertz + 0.0014f * std::pow(hertz, 1.5f));  // in water, per second
    const float size = std::sqrt(layer["between"][0].get<float>() / hertz);
    AddRinging(wave, begin, hertz, strength * size, 6.9f / damping, frame.Between(0.3f, 1.2f));
  });
  return wave;
}

/// Stick and slip: something catches on tooth after tooth, and the body that carries them answers.
Wave Rasp(const json& layer, float tuning, Frame& frame) {
  constexpr float kSecondsOfCatch = 0.0012f;
  const Swell swell(layer);
  const Glide teeth(layer["teeth"]);
  Wave catches(swell.Count(frame));
  float toNext = 0, force = 0;
  for (size_t i = 0; i < catches.size(); ++i) {
    toNext -= teeth.Pitch(TimeOf(i)) * tuning / kRate;
    if (toNext <= 0) toNext = 1 + frame.Any(0.15f), force = frame.Between(0.5f, 1);
    force *= std::exp(-1 / (kSecondsOfCatch * kRate));
    catches[i] = force * frame.Any(1) * swell.At(TimeOf(i));
  }
  Wave wave(catches.size());
  for (const json& resonance : layer["body"]) {
    const float hertz = resonance[0].get<float>() * tuning, strength = resonance[1], sharpness = resonance[2];
    Band band;
    for (size_t i = 0; i < wave.size(); ++i) {
      wave[i] += strength * band(catches[i], hertz, sharpness) / std::sqrt(hertz / sharpness / kRate);
    }
  }
  Amplify(wave, 1 / Peak(wave));
  return wave;
}

}  // namespace

Wave MakeLayer(const json& layer, float semitones, Frame& frame) {
  const float tuning = std::exp2(semitones / 12);
  if (layer.contains("noise")) return Noise(layer, tuning, frame);
  if (layer.contains("modes")) return Struck(layer, tuning, frame);
  if (layer.contains("crackle")) return Crackle(layer, tuning, frame);
  if (layer.contains("bubbles")) return Bubbles(layer, tuning, frame);
  if (layer.contains("teeth")) return Rasp(layer, tuning, frame);
  if (layer.contains("vowels")) return Voice(layer, tuning, frame);
  return Tone(layer, tuning, frame);
}
