#pragma once

#include <map>
#include <string>
#include <tuple>

#include "engine/data/reading.h"
#include "engine/objects/component.h"

namespace engine::Behavior {

/// The variables that the tasks of one tree share, by kind and name, with the values that they start from.
struct Blackboard {
  REFLECTED_RECORD(Blackboard)
  std::map<std::string, bool> bools;
  std::map<std::string, float> numbers;
  std::map<std::string, std::string> texts;
  std::map<std::string, Ref<SceneObject>> objects;

  template <class T>
  std::map<std::string, T>& Of() {
    return std::get<std::map<std::string, T>&>(std::tie(bools, numbers, texts, objects));
  }
};

/// A task's setting: a value of its own, or the tree's variable that data names as {"variable": "Target"}.
template <class T>
struct Shared {
  T value{};
  std::string variable;

  bool IsVariable() const { return !variable.empty(); }
};
using SharedObject = Shared<Ref<SceneObject>>;

}  // namespace engine::Behavior

template <class T>
struct engine::Codec<engine::Behavior::Shared<T>> {
  static void Read(Behavior::Shared<T>& into, const Value& from, Reading& reading) {
    into.variable = from["variable"].Text();
    if (!into.IsVariable()) Codec<T>::Read(into.value, from, reading);
  }
};
