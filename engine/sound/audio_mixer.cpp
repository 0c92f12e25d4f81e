/*
 * Looks up mixer groups by one of their two names: the game sets and reads decibels by volumeName,
 * while sounds ask for their factor by name.
 */
#include "engine/sound/audio_mixer.h"

#include <algorithm>
#include <cmath>

#include "engine/data/codecs.h"

namespace engine {

REFLECT(MixerGroup, void, name, volumeName, volume)
REFLECT(AudioMixer, Asset, _groups)

namespace {

constexpr float kSilent = -80;

// The member says which name is compared. The first match wins, and null means none.
template <class Groups, class Member>
auto Find(Groups& groups, Member member, std::string_view name) {
  const auto found = std::find_if(groups.begin(), groups.end(), [&](const auto& g) { return g.*member == name; });
  return found == groups.end() ? nullptr : &*found;
}

}  // namespace

bool AudioMixer::SetFloat(std::string_view name, float decibels) {
  MixerGroup* const group = Find(_groups, &MixerGroup::volumeName, name);
  if (group) group->volume = decibels;
  return group != nullptr;
}

std::optional<float> AudioMixer::GetFloat(std::string_view name) const {
  const MixerGroup* const group = Find(_groups, &MixerGroup::volumeName, name);
  return group ? std::optional(group->volume) : std::nullopt;
}

float AudioMixer::Gain(std::string_view name) const {
  const MixerGroup* const group = Find(_groups, &MixerGroup::name, name);
  if (!group) return 1;
  // Every 20 decibels are a factor of ten: -20 gives 0.1 and -40 gives 0.01. From -80 down it is
  // exactly 0.
  return group->volume <= kSilent ? 0 : std::pow(10.f, group->volume / 20);
}

}  // namespace engine
