/*
 * Gives each value name a small number and keeps values sorted by it, so that lookups compare
 * integers instead of text. Names are never removed, so a number holds for the whole run. The
 * fingerprint is computed on demand and forgotten at each change.
 */
#include "engine/drawing/shader_values.h"

#include <algorithm>
#include <cstring>
#include <deque>
#include <unordered_map>

namespace engine {
namespace {

// The map's keys are views into the deque's strings, which stay in place when it grows at the end;
// a vector would move them. `names` must be declared first, since `numbers` starts with a view
// into it. Number 0 is taken from the start, as default ids have it.
struct Names {
  std::deque<std::string> names{""};
  std::unordered_map<std::string_view, int> numbers{{names.front(), 0}};
};

Names& KnownNames() {
  static Names names;
  return names;
}

std::uint64_t Stir(std::uint64_t sum, std::uint64_t more) {
  sum ^= more + 0x9e3779b97f4a7c15ull + (sum << 6) + (sum >> 2);
  return sum * 0xff51afd7ed558ccdull;
}

std::uint64_t Bits(const float* numbers, int count, std::uint64_t sum) {
  for (int i = 0; i < count; ++i) {
    std::uint32_t bits;
    std::memcpy(&bits, &numbers[i], sizeof(bits));
    sum = Stir(sum, bits);
  }
  return sum;
}

}  // namespace

ShaderValueId::ShaderValueId(std::string_view name) {
  Names& known = KnownNames();
  const auto found = known.numbers.find(name);
  if (found != known.numbers.end()) {
    _number = found->second;
    return;
  }
  _number = int(known.names.size());
  known.names.emplace_back(name);
  known.numbers.emplace(known.names.back(), _number);
}

const std::string& ShaderValueId::Name() const {
  return KnownNames().names[std::size_t(_number)];
}

const ShaderValues::Value* ShaderValues::Find(ShaderValueId id) const {
  const auto found = std::lower_bound(_entries.begin(), _entries.end(), id,
                                      [](const Entry& entry, ShaderValueId id) { return entry.id < id; });
  return found != _entries.end() && found->id == id ? &found->value : nullptr;
}

void ShaderValues::Set(ShaderValueId id, Value value) {
  // Inserting at the sorted place keeps Find's binary search working, and makes the fingerprint
  // independent of the order in which values were set.
  const auto place = std::lower_bound(_entries.begin(), _entries.end(), id,
                                      [](const Entry& entry, ShaderValueId id) { return entry.id < id; });
  if (place != _entries.end() && place->id == id) {
    place->value = std::move(value);
  } else {
    _entries.insert(place, {id, std::move(value)});
  }
  _fingerprint = 0;
}

void ShaderValues::Clear() {
  _entries.clear();
  _fingerprint = 0;
}

std::uint64_t ShaderValues::Fingerprint() const {
  if (_fingerprint) return _fingerprint;
  static const ShaderValueId color("_Color"), alpha("_Alpha");
  std::uint64_t sum = 1;
  for (const Entry& entry : _entries) {
    if (entry.id == color || entry.id == alpha) continue;
    // The type goes in with the number, so a float and a vector under one name differ: id 3 with a
    // vec4, index 1, gives 3 * 256 + 1 = 769.
    sum = Stir(sum, std::uint64_t(entry.id.Number()) << 8 | entry.value.index());
    if (const float* number = std::get_if<float>(&entry.value)) sum = Bits(number, 1, sum);
    if (const vec4* vector = std::get_if<vec4>(&entry.value)) sum = Bits(&vector->x, 4, sum);
    if (const Ref<Texture>* texture = std::get_if<Ref<Texture>>(&entry.value)) {
      // Textures count by address: two with equal pixels are still different.
      sum = Stir(sum, reinterpret_cast<std::uintptr_t>(texture->Get()));
    }
  }
  // 0 is kept for "not computed yet", so a sum of 0 becomes 1.
  return _fingerprint = sum ? sum : 1;
}

}  // namespace engine
