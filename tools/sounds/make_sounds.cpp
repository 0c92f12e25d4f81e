// Makes the game's own sounds: build/make_sounds [NAME...] reads tools/sounds/sounds.json and songs.json and writes
// resources/Sounds/Effects/NAME.ogg and resources/Sounds/Music/NAME.ogg, all of them when no name is given.
//
// An effect is a heap of layers, each a tone or a noise that swells and dies away:
//   at         when it begins, in seconds
//   pitch      Hz, or points of time and Hz that the tone glides through
//   overtones  strength of the 1st, 2nd, 3rd ... multiple of the pitch; the higher ones die away sooner
//   wobble     how often a second the pitch swings, and by how many semitones
//   noise      in place of a pitch: soft noise below so many Hz; with a sharpness, a band of noise around them
//   attack     seconds until it is full; length: seconds until it can't be heard any more, none in a loop that goes on
//   volume     beside the others
//   again      times it is heard within so many seconds; loose, uneven, semitones: how much the times differ
// The whole sound has a volume (its loudest moment, from 0 to 1), a room (how much echo), may be cut off after
// so many seconds or be a loop of so many, and may have notes: one file for each, so many semitones higher, named
// NAME_1, NAME_2 ...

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

  const json sounds = json::parse(std::ifstream(project / "tools/sounds/sounds.json"));
  for (const auto& [name, sound] : sounds.items()) {
    if (!isWanted(name)) continue;
    const json notes = sound.value("notes", json::array({0}));
    for (size_t i = 0; i < notes.size(); ++i) {
      const std::string number = sound.contains("notes") ? "_" + std::to_string(i + 1) : "";
      const Wave wave = MakeEffect(sound, notes[i]);
      Write(folder / "Effects" / (name + number + ".ogg"), {&wave}, 0.5);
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
