#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/data/reflect.h"
#include "engine/objects/object.h"

namespace engine {

struct MixerGroup {
  REFLECTED_RECORD(MixerGroup)
  std::string name;
  std::string volumeName;  // what the game turns its volume by
  float volume = 0;        // decibels: 0 leaves its sounds as loud as they are, -80 makes them silent
};

/// The groups that sounds go through on their way to the loudspeakers, each with a volume that the game turns by name.
class AudioMixer : public Asset {
  REFLECTED(AudioMixer)
 public:
  static constexpr bool kKept = true;

  /// A group's volume in decibels, by its name for the game. False when nothing has that name.
  bool SetFloat(std::string_view name, float decibels);
  std::optional<float> GetFloat(std::string_view name) const;

  /// What a group's sounds are multiplied with; 1 for an unknown group.
  float Gain(std::string_view group) const;

 private:
  std::vector<MixerGroup> _groups;
};

}  // namespace engine
