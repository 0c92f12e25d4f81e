#pragma once

#include <algorithm>
#include <iterator>
#include <stdexcept>
#include <utility>
#include <vector>

#include "engine/core/math.h"

/// Helpers for lists: random picks, shuffles, removals.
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

namespace App::CollectionExtensions {

/// For a collection that may be missing; one that is there says `empty()` itself.
template <class Collection>
bool IsNullOrEmpty(const Collection* collection) {
  return !collection || std::empty(*collection);
}

}  // namespace App::CollectionExtensions

namespace App::ArrayExtensions {

/// A copy of so many items from that place on. Throws when they are not all in the array.
template <class T>
std::vector<T> SubArray(const std::vector<T>& array, int index, int length) {
  if (index < 0 || length < 0 || length > std::ssize(array) - index) {
    throw std::out_of_range("the range is not inside the array");
  }
  return {array.begin() + index, array.begin() + index + length};
}

}  // namespace App::ArrayExtensions
