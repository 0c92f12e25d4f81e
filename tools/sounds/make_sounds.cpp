// Makes the game's own sounds: build/make_sounds [NAME...] reads tools/sounds/sounds.json and writes
// resources/Sounds/Effects/NAME.ogg, all of them when no name is given.
//
// A sound is a heap of layers, each a tone or a noise that swells and dies away:
//   at         when it begins, in seconds
//   pitch      points of time and Hz that the tone glides through
//   overtones  strength of the 1st, 2nd, 3rd ... multiple of the pitch; the higher ones die away sooner
//   wobble     how often a second the pitch swings, and by how many semitones
//   noise      in place of a pitch: soft noise below so many Hz
//   attack     seconds until it is full; length: seconds until it can't be heard any more; volume: beside the others
// The whole sound has a volume (its loudest moment, from 0 to 1), a room (how much echo) and may have notes: one file
// for each, so many semitones higher, named NAME_1, NAME_2 ...

#include <sndfile.h>

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <nlohmann/json.hpp>
#include <numbers>
#include <random>
#include <string>
#include <vector>

namespace {

using nlohmann::json;
using Wave = std::vector<float>;

constexpr int kRate = 44100;
constexpr float kTurn = 2 * std::numbers::pi_v<float>;

/// Glides evenly for the ear from point to point, and stays at the last one.
float PitchAt(const json& points, float time) {
  for (size_t i = 1; i < points.size(); ++i) {
    const float from = points[i - 1][0], to = points[i][0];
    if (time >= to) continue;
    const float part = (1 - std::cos((time - from) / (to - from) * kTurn / 2)) / 2;
    return points[i - 1][1].get<float>() * std::pow(points[i][1].get<float>() / points[i - 1][1].get<float>(), part);
  }
  return points.back()[1];
}

float SwellAt(float time, float attack, float length) {
  if (time < attack) return (1 - std::cos(time / attack * kTurn / 2)) / 2;
  return std::pow(10.f, -3 * (time - attack) / length);
}

void AddTone(Wave& wave, size_t begin, const json& layer, float semitones) {
  const json overtones = layer.value("overtones", json::array({1}));
  const json wobble = layer.value("wobble", json::array({0, 0}));
  const float attack = layer.value("attack", 0.003f), length = layer["length"], volume = layer.value("volume", 1.f);
  float turn = 0;
  for (size_t i = 0; begin + i < wave.size(); ++i) {
    const float time = static_cast<float>(i) / kRate;
    const float swing = wobble[1].get<float>() * std::sin(time * wobble[0].get<float>() * kTurn);
    turn += PitchAt(layer["pitch"], time) * std::exp2((semitones + swing) / 12) / kRate;
    for (size_t k = 0; k < overtones.size(); ++k) {
      const float multiple = static_cast<float>(k + 1);
      wave[begin + i] += volume * overtones[k].get<float>() * SwellAt(time, attack, length / std::sqrt(multiple)) *
                         std::sin(turn * multiple * kTurn);
    }
  }
}

void AddNoise(Wave& wave, size_t begin, const json& layer) {
  const float attack = layer.value("attack", 0.003f), length = layer["length"], volume = layer.value("volume", 1.f);
  const float follow = 1 - std::exp(-kTurn * layer["noise"].get<float>() / kRate);
  const float louder = 1 / std::sqrt(follow);  // what the softening takes away
  std::minstd_rand random(7);
  std::uniform_real_distribution<float> any(-1, 1);
  float once = 0, twice = 0;
  for (size_t i = 0; begin + i < wave.size(); ++i) {
    once += (any(random) - once) * follow;
    twice += (once - twice) * follow;
    wave[begin + i] += volume * louder * twice * SwellAt(static_cast<float>(i) / kRate, attack, length);
  }
}

/// A small room with soft walls: a few echoes of echoes that lose their high tones.
void AddRoom(Wave& wave, float strength) {
  const Wave dry = wave;
  for (const float seconds : {0.0297f, 0.0371f, 0.0411f, 0.0437f}) {
    Wave echo(static_cast<size_t>(seconds * kRate), 0.f);
    float soft = 0;
    for (size_t i = 0; i < wave.size(); ++i) {
      float& place = echo[i % echo.size()];
      soft += (place - soft) * 0.35f;
      wave[i] += strength * soft;
      place = dry[i] + soft * 0.55f;
    }
  }
}

/// Brings the loudest moment to the volume, and cuts off what can't be heard, with a soft end.
void Finish(Wave& wave, float volume) {
  float loudest = 0;
  for (const float sample : wave) loudest = std::max(loudest, std::abs(sample));
  for (float& sample : wave) sample *= volume / loudest;
  while (!wave.empty() && std::abs(wave.back()) < 0.002f) wave.pop_back();
  const size_t end = std::min<size_t>(wave.size(), kRate / 50);
  for (size_t i = 0; i < end; ++i) wave[wave.size() - 1 - i] *= static_cast<float>(i) / static_cast<float>(end);
}

Wave Make(const json& sound, float semitones) {
  float seconds = 0;
  for (const json& layer : sound["layers"]) {
    seconds = std::max(seconds, layer.value("at", 0.f) + layer.value("attack", 0.f) + layer["length"].get<float>());
  }
  Wave wave(static_cast<size_t>((seconds + 0.5f) * kRate), 0.f);
  for (const json& layer : sound["layers"]) {
    const size_t begin = static_cast<size_t>(layer.value("at", 0.f) * kRate);
    if (layer.contains("noise")) {
      AddNoise(wave, begin, layer);
    } else {
      AddTone(wave, begin, layer, semitones);
    }
  }
  AddRoom(wave, sound.value("room", 0.f));
  Finish(wave, sound.value("volume", 0.5f));
  return wave;
}

void Write(const std::filesystem::path& file, const Wave& wave) {
  SF_INFO info{};
  info.samplerate = kRate;
  info.channels = 1;
  info.format = SF_FORMAT_OGG | SF_FORMAT_VORBIS;
  SNDFILE* const out = sf_open(file.c_str(), SFM_WRITE, &info);
  if (!out) throw std::runtime_error(file.string() + ": " + sf_strerror(nullptr));
  double quality = 0.5;
  sf_command(out, SFC_SET_VBR_ENCODING_QUALITY, &quality, sizeof quality);
  sf_write_float(out, wave.data(), static_cast<sf_count_t>(wave.size()));
  sf_close(out);
  std::cout << file.string() << ": " << static_cast<float>(wave.size()) / kRate << " s\n";
}

}  // namespace

int main(int count, char** arguments) try {
  const std::vector<std::string> wanted(arguments + 1, arguments + count);
  const std::filesystem::path project = PROJECT_FOLDER, folder = project / "resources/Sounds/Effects";
  std::filesystem::create_directories(folder);
  const json sounds = json::parse(std::ifstream(project / "tools/sounds/sounds.json"));
  for (const auto& [name, sound] : sounds.items()) {
    if (!wanted.empty() && std::find(wanted.begin(), wanted.end(), name) == wanted.end()) continue;
    if (!sound.contains("notes")) Write(folder / (name + ".ogg"), Make(sound, 0));
    int number = 0;
    for (const json& semitones : sound.value("notes", json::array())) {
      Write(folder / (name + "_" + std::to_string(++number) + ".ogg"), Make(sound, semitones));
    }
  }
} catch (const std::exception& exception) {
  std::cerr << "make_sounds: " << exception.what() << "\n";
  return 1;
}
