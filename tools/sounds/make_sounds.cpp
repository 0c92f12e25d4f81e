// Makes the game's own sounds: build/make_sounds [NAME...] reads tools/sounds/sounds.json and songs.json and writes
// resources/Sounds/Effects/NAME.ogg and resources/Sounds/Music/NAME.ogg, all of them when no name is given.
//
// An effect is a heap of layers. A layer is one of these; where a pitch is asked for, it is Hz, or points of time and
// Hz that it glides through:
//   pitch    a tone. overtones: strength of the 1st, 2nd, 3rd ... multiple; wobble: how often a second, and semitones
//   vowels   with a pitch, a voice: points of time and a, e, i, o, u or m
//   noise    soft noise below a pitch; with a sharpness, a band of noise around it
//   modes    a thing that is struck: Hz, strength and seconds of each way in which it rings
//   crackle  so many snaps a second, pitched between two Hz. cycles: how long each rings; contrast: how rare loud ones
//            are
//   bubbles  so many a second, with between and contrast too. thickness: 1 is water
//   teeth    a rasp over so many a second, given as a pitch is. body: Hz, strength and sharpness of each resonance
//   sound    another effect, by its name
// and it has
//   at       when it begins, in seconds
//   attack   seconds until it is full; length: seconds until it can't be heard any more
//   shape    in place of those two: points of time and level. With neither it goes on all through its loop
//   volume   beside the others; semitones: higher than written
//   again    times it is heard within so many seconds; loose, uneven, semitones: how much the times differ; fading: how
//            loud each is beside the one before
// The whole sound has a room (how much echo), may be cut off after so many seconds or be a loop of so many, and may
// have notes: one file for each, so many semitones higher, named NAME_1, NAME_2 ... One that is only a part of others
// gets no file. All come out equally loud, -21 dB or a loop -22, unless they name another loudness.

#include <algorithm>
#include <fstream>
#include <iostream>
#include <nlohmann/json.hpp>
#include <string>

#include "tools/sounds/effects.h"
#include "tools/sounds/songs.h"

using nlohmann::json;

int main(int count, char** arguments) try {
  const std::vector<std::string> wanted(arguments + 1, arguments + count);
  const auto isWanted = [&](const std::string& name) {
    return wanted.empty() || std::find(wanted.begin(), wanted.end(), name) != wanted.end();
  };
  const std::filesystem::path project = PROJECT_FOLDER, folder = project / "resources/Sounds";

  const json sounds = json::parse(std::ifstream(project / "tools/sounds/sounds.json"), nullptr, true, true);
  for (const auto& [name, sound] : sounds.items()) {
    if (!isWanted(name) || sound.value("part", false)) continue;
    const json notes = sound.value("notes", json::array({0}));
    for (size_t i = 0; i < notes.size(); ++i) {
      const std::string number = sound.contains("notes") ? "_" + std::to_string(i + 1) : "";
      const Wave wave = MakeEffect(sounds, name, notes[i]);
      Write(folder / "Effects" / (name + number + ".ogg"), {&wave}, 0.2);
    }
  }

  const json songs = json::parse(std::ifstream(project / "tools/sounds/songs.json"));
  for (const auto& [name, song] : songs.items()) {
    if (!isWanted(name)) continue;
    const Song made = MakeSong(song);
    Write(folder / "Music" / (name + ".ogg"), {&made.left, &made.right}, 0.3);
  }
} catch (const std::exception& exception) {
  std::cerr << "make_sounds: " << exception.what() << "\n";
  return 1;
}
