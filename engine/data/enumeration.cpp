/*
 * Pairs the names cut from an enumeration's declaration text with the values given beside it, and
 * looks up either one by linear search.
 */
#include "engine/data/enumeration.h"

namespace engine {

EnumNames::EnumNames(std::string_view declaration, std::vector<int> values) {
  std::size_t at = 0;
  for (const int value : values) {
    const std::size_t comma = declaration.find(',', at);
    // Of "Sfx = 0, Music = 1" the first turn cuts "Sfx = 0" and trims it to "Sfx". The last name
    // has no comma after it, so substr runs to the end.
    std::string_view name = declaration.substr(at, comma - at);
    name = name.substr(name.find_first_not_of(" \n\t"));
    name = name.substr(0, name.find_first_of(" =\n\t"));
    _members.push_back({std::string(name), value});
    at = comma + 1;
  }
}

const std::string& EnumNames::Name(int value) const {
  static const std::string none;
  for (const Member& member : _members) {
    // If two names share a value, the first declared wins.
    if (member.value == value) return member.name;
  }
  return none;
}

std::optional<int> EnumNames::Value(std::string_view name) const {
  for (const Member& member : _members) {
    if (member.name == name) return member.value;
  }
  return std::nullopt;
}

}  // namespace engine
