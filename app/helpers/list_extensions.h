#pragma once

#include <algorithm>
#include <utility>
#include <vector>

#include "engine/core/math.h"

/// Chance and order in lists.
namespace App::ListExtensions {

/// Nothing, zero, or for a colour invisible, when the list is empty.
template <class T>
T GetRandomItem(const std::vector<T>& list) {
  if (!list.empty()) return list[static_cast<std::size_t>(engine::RandomInt(0, static_cast<int>(list.size())))];
  if constexpr (std::is_same_v<T, engine::Color>) return {0, 0, 0, 0};
  return T{};
}

/// Takes it out of the list; of equal ones the first.
template <class T>
T RemoveRandomItem(std::vector<T>& list) {
  T item = GetRandomItem(list);
  if (const auto found = std::find(list.begin(), list.end(), item); found != list.end()) list.erase(found);
  return item;
}

/// Takes out the first that fits, and tells whether there was one.
template <class T, class Fits>
bool RemoveFirst(std::vector<T>& list, const Fits& fits) {
  const auto found = std::find_if(list.begin(), list.end(), fits);
  if (found == list.end()) return false;
  list.erase(found);
  return true;
}

template <class T>
void Shuffle(std::vector<T>& list) {
  for (std::size_t left = list.size(); left > 1; --left) {
    std::swap(list[static_cast<std::size_t>(engine::RandomInt(0, static_cast<int>(left)))], list[left - 1]);
  }
}

}  // namespace App::ListExtensions
