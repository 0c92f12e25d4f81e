#pragma once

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
  void SetIndex(int index) {
    const int count = static_cast<int>(_list.size());
    _index = index >= count ? 0 : index < 0 ? count - 1 : index;
  }

  // They throw when the place is not in the list: it is empty, or items were taken out.
  const T& GetCurrent() const { return _list.at(static_cast<std::size_t>(_index)); }
  const T& GetNext() { return SetIndex(_index + 1), GetCurrent(); }
  const T& GetPrevios() { return SetIndex(_index - 1), GetCurrent(); }

  /// Changes leave the place where it is.
  std::vector<T>& Items() { return _list; }
  const std::vector<T>& Items() const { return _list; }

 private:
  std::vector<T> _list;
  int _index = 0;
};

}  // namespace App
