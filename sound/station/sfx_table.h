#pragma once

#include <algorithm>
#include <functional>
#include <initializer_list>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "engine/data/enumeration.h"

namespace Sound {

/// Which sound key an event means. It is worked out anew each time; an empty key is silent.
class SfxKey {
 public:
  SfxKey(const char* key) : _keys{key} {}
  /// One of several, each as likely as the others.
  explicit SfxKey(std::vector<std::string> keys) : _keys(std::move(keys)) {}
  /// One of these, as a rule says.
  SfxKey(std::vector<std::string> keys, std::function<std::string()> choose)
      : _keys(std::move(keys)), _choose(std::move(choose)) {}

  std::string operator()() const;
  /// All that it may give.
  const std::vector<std::string>& Keys() const { return _keys; }

 private:
  std::vector<std::string> _keys;
  std::function<std::string()> _choose;
};

/// What the events of a station sound like, in the order in which they were added.
class SfxTable {
 public:
  void Add(std::string event, SfxKey key) { _events.push_back({std::move(event), std::move(key)}); }
  bool IsEmpty() const { return _events.empty(); }
  /// Null when there is no such event.
  const SfxKey* Find(std::string_view event) const;

  struct Event {
    std::string name;
    SfxKey key;
  };
  const std::vector<Event>& Events() const { return _events; }

 private:
  std::vector<Event> _events;
};

inline SfxKey OneOf(std::initializer_list<const char*> keys) {
  return SfxKey(std::vector<std::string>(keys.begin(), keys.end()));
}
/// The prefix and a number by chance, both ends included.
SfxKey Numbered(const char* prefix, int from, int to);

/// What is being worked on, and what it sounds like.
template <class Id>
struct SfxChoice {
  std::vector<Id> ids;
  SfxKey key;
};
/// The key of what is selected when the event is raised. `selected` is a member of the player.
template <class Id>
SfxKey BySelection(const Id& selected, std::initializer_list<std::type_identity_t<SfxChoice<Id>>> choices) {
  std::vector<std::string> keys;
  for (const SfxChoice<Id>& choice : choices) {
    keys.insert(keys.end(), choice.key.Keys().begin(), choice.key.Keys().end());
  }
  return {std::move(keys), [&selected, choices = std::vector<SfxChoice<Id>>(choices)] {
            for (const SfxChoice<Id>& choice : choices) {
              if (std::find(choice.ids.begin(), choice.ids.end(), selected) != choice.ids.end()) return choice.key();
            }
            return std::string();
          }};
}
/// The name of what is selected, between two texts. The sound table says for which there is a sound.
template <class Id>
SfxKey Named(const char* before, const Id& selected, const char* after) {
  return {{}, [=, &selected] { return before + engine::EnumName(selected) + after; }};
}

}  // namespace Sound
