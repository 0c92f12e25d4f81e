#pragma once

#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/data/each.h"

namespace engine {

/// The member names and values of an enumeration, in the order of its declaration.
class EnumNames {
 public:
  struct Member {
    std::string name;
    int value;
  };
  EnumNames(std::string_view declaration, std::vector<int> values);

  const std::vector<Member>& Members() const { return _members; }
  /// Empty when no member has the value.
  const std::string& Name(int value) const;
  std::optional<int> Value(std::string_view name) const;

 private:
  std::vector<Member> _members;
};

template <class E>
concept NamedEnum = std::is_enum_v<E> && requires(E e) {
  NamesOf(e);
};

template <NamedEnum E>
const std::string& EnumName(E value) {
  return NamesOf(value).Name(static_cast<int>(value));
}
template <NamedEnum E>
std::optional<E> EnumValue(std::string_view name) {
  const std::optional<int> value = NamesOf(E{}).Value(name);
  return value ? std::optional(static_cast<E>(*value)) : std::nullopt;
}
template <NamedEnum E>
std::vector<E> EnumValues() {
  std::vector<E> values;
  for (const EnumNames::Member& member : NamesOf(E{}).Members()) values.push_back(static_cast<E>(member.value));
  return values;
}

/// Lets "(Assigned<E>)E::Sfx = 3" stand for the value of E::Sfx.
template <class E>
struct Assigned {
  E value;
  constexpr explicit Assigned(E e) : value(e) {}
  template <class Any>
  constexpr const Assigned& operator=(Any) const {
    return *this;
  }
  constexpr operator int() const { return static_cast<int>(value); }
};

}  // namespace engine

#define ENGINE_ENUM_VALUE(MEMBER) (::engine::Assigned<E>)E::MEMBER,
#define ENGINE_ENUM(SCOPE, NAME, ...)                                                                    \
  enum class NAME : int { __VA_ARGS__ };                                                                 \
  SCOPE const ::engine::EnumNames& NamesOf(NAME) {                                                       \
    using E = NAME;                                                                                      \
    static const ::engine::EnumNames names(#__VA_ARGS__, {ENGINE_EACH(ENGINE_ENUM_VALUE, __VA_ARGS__)}); \
    return names;                                                                                        \
  }

/// An enumeration that data files write by its member names:  ENUM(SoundGroup, Sfx = 0, Music = 1)
#define ENUM(NAME, ...) ENGINE_ENUM(inline, NAME, __VA_ARGS__)
/// The same inside a class.
#define ENUM_IN_CLASS(NAME, ...) ENGINE_ENUM(friend, NAME, __VA_ARGS__)
