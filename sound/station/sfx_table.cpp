/*
 * Turns the name of an event into a sound key: the first entry of that name counts, and its rule,
 * if given, decides in place of chance.
 */
#include "sound/station/sfx_table.h"

#include "engine/core/math.h"

namespace Sound {

std::string SfxKey::operator()() const {
  return _choose ? _choose() : _keys[engine::RandomInt(0, static_cast<int>(_keys.size()))];
}

const SfxKey* SfxTable::Find(std::string_view event) const {
  for (const Event& one : _events) {
    if (one.name == event) return &one.key;
  }
  return nullptr;
}

SfxKey Numbered(const char* prefix, int from, int to) {
  std::vector<std::string> keys;
  // With "step", 1 and 3 this gives step1, step2 and step3.
  for (int number = from; number <= to; ++number) keys.push_back(prefix + std::to_string(number));
  return SfxKey(std::move(keys));
}

}  // namespace Sound
