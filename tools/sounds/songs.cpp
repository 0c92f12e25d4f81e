// A song in tools/sounds/songs.json:
//   tempo    beats a minute; steps: notes that fit in a beat; bar: beats in a bar
//   swing    how far every second step comes late, as a part of a step
//   round    it has no end: its last notes ring on over its first ones
//   volume   its loudest moment, from 0 to 1; room: how much echo
//   voices   by name: what it plays on, its volume, its place from -1 (left) to 1 (right), its octave for chord tones
//   parts    by name: the chords, one a bar or several joined by "/", and for each voice that plays its bars, over and
//            over until the part is done
//   order    the parts one after another
//
// A bar is a text of steps: "." goes on, "-" ends a held note, "c5" is a note, "f#4+a4" are two, "1", "35", "8" are
// tones of the chord (8: the root an octave higher), "X" is the whole chord from the lowest string to the highest, "x"
// softly the other way round. For drums "X" is a beat and "x" a soft one.
//
// "intro" is heard over the village's music, at no fixed place of it: one sweep without a beat, of notes that all its
// chords bear.

#include "tools/sounds/songs.h"

#include <algorithm>
#include <map>
#include <nlohmann/json.hpp>
#include <random>
#include <sstream>
#include <stdexcept>

#include "tools/sounds/instruments.h"

using nlohmann::json;

namespace {

std::vector<std::string> Split(const std::string& text, char at) {
  std::vector<std::string> parts;
  std::istringstream in(text);
  for (std::string part; std::getline(in, part, at);) {
    if (!part.empty()) parts.push_back(part);
  }
  return parts;
}

/// "c#5": counted in semitones, 69 is the a of 440 Hz.
int NoteOf(const std::string& name) {
  static const std::map<char, int> kTones{{'c', 0}, {'d', 2}, {'e', 4}, {'f', 5}, {'g', 7}, {'a', 9}, {'b', 11}};
  const auto tone = kTones.find(static_cast<char>(std::tolower(name.at(0))));
  if (tone == kTones.end()) throw std::runtime_error("\"" + name + "\" is no note");
  int note = tone->second;
  size_t at = 1;
  if (at < name.size() && name[at] == '#') ++note, ++at;
  if (at < name.size() && name[at] == 'b') --note, ++at;
  return at < name.size() && std::isdigit(name[at]) ? note + 12 * (name[at] - '0' + 1) : note;
}

/// "Am7": its tones above the root.
struct Chord {
  int root;
  std::map<char, int> tones;

  explicit Chord(const std::string& name) {
    const size_t end = name.size() > 1 && (name[1] == '#' || name[1] == 'b') ? 2 : 1;
    root = NoteOf(name.substr(0, end)) % 12;
    const std::string kind = name.substr(end);
    tones = {{'1', 0}, {'3', kind.starts_with("m") ? 3 : 4}, {'5', 7}, {'6', 9}, {'8', 12}};
    if (kind.ends_with("7")) tones['7'] = 10;
  }
  bool Has(int note) const {
    return std::any_of(tones.begin(), tones.end(),
                       [&](const auto& tone) { return tone.first != '6' && (root + tone.second) % 12 == note % 12; });
  }
  /// As fingers take it on the four strings of a ukulele.
  std::vector<int> Strings() const {
    std::vector<int> notes{67, 60, 64, 69};
    for (int& note : notes) {
      while (!Has(note)) ++note;
    }
    return notes;
  }
};

class Players {
 public:
  explicit Players(const json& score)
      : _score(score), _swing(score.value("swing", 0.f)), _round(score.value("round", false)) {
    _stepsInBar = score.value("bar", 4) * score.value("steps", 2);
    _step = 60 / score["tempo"].get<float>() / score.value("steps", 2.f);
  }

  Song Play() {
    int bars = 0;
    const std::vector<std::string> order = Split(_score["order"], ' ');
    for (const std::string& name : order) bars += static_cast<int>(ChordsOf(name).size());
    _song.left.resize(Samples(static_cast<float>(bars * _stepsInBar) * _step));
    _song.right.resize(_song.left.size());
    int bar = 0;
    for (const std::string& name : order) {
      PlayPart(name, bar);
      bar += static_cast<int>(ChordsOf(name).size());
    }
    Finish();
    return std::move(_song);
  }

 private:
  std::vector<std::string> ChordsOf(const std::string& part) const {
    return Split(_score["parts"].at(part)["chords"], ' ');
  }

  void PlayPart(const std::string& name, int firstBar) {
    const std::vector<std::string> chords = ChordsOf(name);
    for (const auto& [voice, written] : _score["parts"][name].items()) {
      if (voice == "chords") continue;
      const json bars = written.is_array() ? written : json::array({written});
      std::vector<std::string> steps;
      for (size_t bar = 0; bar < chords.size(); ++bar) {
        const std::vector<std::string> in = Split(bars[bar % bars.size()], ' ');
        if (static_cast<int>(in.size()) != _stepsInBar) {
          throw std::runtime_error(name + ", " + voice + ": a bar has the wrong number of steps: " +
                                   bars[bar % bars.size()].get<std::string>());
        }
        steps.insert(steps.end(), in.begin(), in.end());
      }
      PlayVoice(_score["voices"].at(voice), steps, chords, firstBar * _stepsInBar);
    }
  }

  void PlayVoice(const json& voice, const std::vector<std::string>& steps, const std::vector<std::string>& chords,
                 int first) {
    for (size_t i = 0; i < steps.size(); ++i) {
      if (steps[i] == "." || steps[i] == "-") continue;
      size_t end = i + 1;
      while (end < steps.size() && steps[end] == ".") ++end;
      const std::vector<std::string> inBar = Split(chords[i / _stepsInBar], '/');
      const Chord chord(inBar[i % _stepsInBar * inBar.size() / _stepsInBar]);
      const float held = static_cast<float>(end - i) * _step * 0.92f;
      PlayStep(voice, steps[i], chord, first + static_cast<int>(i), held);
    }
  }

  void PlayStep(const json& voice, const std::string& step, const Chord& chord, int at, float held) {
    const std::string instrument = voice["plays"];
    float time = (static_cast<float>(at) + (at % 2 ? _swing : 0)) * _step;
    float strength = at % (_stepsInBar / 2) == 0 ? 1 : 0.86f;  // the beat is felt
    const bool soft = step == "x";
    if (soft) strength *= 0.6f;
    if (step == "X" || soft) {
      if (instrument != "ukulele") return Add(voice, instrument, 60, time, strength, held);
      std::vector<int> strings = chord.Strings();
      if (soft) std::reverse(strings.begin(), strings.end()), strings.pop_back();
      for (const int note : strings) {
        Add(voice, instrument, note, time, strength, held);
        time += 0.013f;
      }
      return;
    }
    if (std::isdigit(step[0])) {
      const int root = 12 * (voice.value("octave", 4) + 1) + chord.root;
      for (const char tone : step) Add(voice, instrument, root + chord.tones.at(tone), time, strength, held);
      return;
    }
    for (const std::string& note : Split(step, '+')) Add(voice, instrument, NoteOf(note), time, strength, held);
  }

  void Add(const json& voice, const std::string& instrument, int note, float time, float strength, float held) {
    const auto key = std::make_tuple(instrument, note, instrument == "ocarina" ? held : 0);
    const auto found = _notes.try_emplace(key);
    if (found.second)
      found.first->second = PlayNote(instrument, 440 * std::exp2(static_cast<float>(note - 69) / 12), held);
    // Nobody plays like a clock.
    std::uniform_real_distribution<float> any(-1, 1);
    const size_t begin = Samples(std::max(0.f, time + 0.005f * any(_random)));
    strength *= voice.value("volume", 1.f) * (1 + 0.08f * any(_random));
    const float place = (voice.value("place", 0.f) + 1) * kTurn / 8;
    const float left = strength * std::cos(place), right = strength * std::sin(place);
    const Wave& wave = found.first->second;
    for (size_t i = 0; i < wave.size(); ++i) {
      size_t to = begin + i;
      if (to >= _song.left.size()) {
        if (!_round) break;
        to %= _song.left.size();
      }
      _song.left[to] += left * wave[i];
      _song.right[to] += right * wave[i];
    }
  }

  void Finish() {
    AddRoom(_song.left, _score.value("room", 0.1f), _round);
    AddRoom(_song.right, _score.value("room", 0.1f), _round, 1.09f);
    const float loudest = std::max(Peak(_song.left), Peak(_song.right));
    for (Wave* wave : {&_song.left, &_song.right}) Amplify(*wave, _score.value("volume", 0.5f) / loudest);
    if (_round) return BeginQuietly({&_song.left, &_song.right}, 0.05f);  // it keeps its beat
    const size_t end = Samples(0.15f);
    for (Wave* wave : {&_song.left, &_song.right}) {
      for (size_t i = 0; i < end; ++i)
        wave->at(wave->size() - 1 - i) *= static_cast<float>(i) / static_cast<float>(end);
    }
  }

  const json& _score;
  float _swing, _step;
  bool _round;
  int _stepsInBar;
  std::map<std::tuple<std::string, int, float>, Wave> _notes;
  std::minstd_rand _random{5};
  Song _song;
};

}  // namespace

Song MakeSong(const json& score) {
  return Players(score).Play();
}
