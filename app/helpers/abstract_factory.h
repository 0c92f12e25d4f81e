#pragma once

/// The base of factories that hand out products of type T by a key of type U.
template <class T, class U>
class AbstractFactory {
 public:
  virtual ~AbstractFactory() = default;

  /// Fills the table of products.
  virtual void Filling() {}

  /// The usual product, and the one of a key; null when there is none.
  virtual T* GetObject() { return nullptr; }
  virtual T* GetObject([[maybe_unused]] const U& key) { return nullptr; }

  /// The product of a key as an A; null when it isn't one.
  template <class A>
  A* GetObject(const U& key) {
    return dynamic_cast<A*>(GetObject(key));
  }
};
