#pragma once

#include <algorithm>
#include <span>
#include <stdexcept>
#include <utility>
#include <vector>

namespace App {

/// A list with a place in it that goes round and round: songs, pages.
template <class T>
class CircularList {
 public:
  explicit CircularList(std::vector<T> items = {}) : _list(std::move(items)) {}

  int Index() const { return _index; }
  /// Beyond the end it is the first, below 0 the last, however far.
  void SetIndex(int index) { _index = index >= Count() ? 0 : index < 0 ? Count() - 1 : index; }

  // They throw when the place is not in the list: it is empty, or items were taken out.
  const T& GetCurrent() const { return (*this)[_index]; }
  const T& GetNext() { return SetIndex(_index + 1), GetCurrent(); }
  const T& GetPrevios() { return SetIndex(_index - 1), GetCurrent(); }

  static constexpr bool IsReadOnly() { return false; }
  int Count() const { return static_cast<int>(_list.size()); }
  T& operator[](int index) { return _list.at(static_cast<std::size_t>(index)); }
  const T& operator[](int index) const { return _list.at(static_cast<std::size_t>(index)); }
  auto begin() const { return _list.begin(); }
  auto end() const { return _list.end(); }
  /// -1 when it isn't there.
  int IndexOf(const T& item) const {
    const auto found = std::find(begin(), end(), item);
    return found != end() ? static_cast<int>(found - begin()) : -1;
  }
  bool Contains(const T& item) const { return IndexOf(item) >= 0; }
  /// Writes the items into `array` from `index` on; throws when they don't fit.
  void CopyTo(std::span<T> array, int index) const {
    if (index < 0 || index > std::ssize(array) - Count()) throw std::out_of_range("the items don't fit");
    std::copy(begin(), end(), array.begin() + index);
  }

  // Changes leave the place where it is.
  void Add(T item) { _list.push_back(std::move(item)); }
  void Insert(int index, T item) { _list.insert(Place(index, Count()), std::move(item)); }
  void RemoveAt(int index) { _list.erase(Place(index, Count() - 1)); }
  bool Remove(const T& item) {
    const int index = IndexOf(item);
    if (index >= 0) RemoveAt(index);
    return index >= 0;
  }
  void Clear() { _list.clear(); }

 private:
  auto Place(int index, int last) const {
    if (index < 0 || index > last) throw std::out_of_range("the place is not in the list");
    return begin() + index;
  }

  std::vector<T> _list;
  int _index = 0;
};

}  // namespace App
