/*
 * Copies reflected members from originals to clones, with an overload for each shape of member.
 * The pairs have to be added before members are copied, or a reference to a late one would still
 * lead to the original. Containers copy element by element, so references inside them are
 * redirected too.
 */
#pragma once

#include <map>
#include <memory>
#include <optional>
#include <utility>
#include <vector>

#include "engine/data/reflect.h"

namespace engine {

/// The originals and clones of one deep copy, and how each kind of reflected member is copied.
class CloneMap {
 public:
  void Add(const Object* original, Object* clone) { _clones.emplace_back(original, clone); }
  /// Null for what was not copied along.
  Object* CloneOf(const Object* original) const;

  template <class T>
  void Copy(T& into, const T& from) const {
    // Tried first: such a type is assigned whole and then redirects its own references.
    if constexpr (requires { into.Retarget(*this); }) {
      into = from;
      into.Retarget(*this);
    } else if constexpr (!std::is_base_of_v<Object, T> && requires { T::StaticType(); }) {
      TypeOf<T>().CloneFields(&into, &from, *this);
    } else if constexpr (std::is_copy_assignable_v<T>) {
      into = from;
    }
  }
  template <class T>
  void Copy(Ref<T>& into, const Ref<T>& from) const {
    Object* clone = CloneOf(dynamic_cast<const Object*>(from.Get()));
    // A reference to something outside the copy, or to nothing, is taken over unchanged.
    into = clone ? Ref<T>(dynamic_cast<T*>(clone)) : from;
  }
  template <class T>
  void Copy(std::unique_ptr<T>& into, const std::unique_ptr<T>& from) const {
    into.reset(dynamic_cast<T*>(CloneOwned(dynamic_cast<const Object*>(from.get()))));
  }
  template <class T>
  void Copy(std::optional<T>& into, const std::optional<T>& from) const {
    into.reset();
    if (from) Copy(into.emplace(), *from);
  }
  template <class T>
  void Copy(std::vector<T>& into, const std::vector<T>& from) const {
    // This also covers vector<bool>, whose elements can't be bound to a bool&.
    if constexpr (std::is_scalar_v<T>) {
      into = from;
    } else {
      into.resize(from.size());
      for (std::size_t i = 0; i < from.size(); ++i) Copy(into[i], from[i]);
    }
  }
  template <class K, class T>
  void Copy(std::map<K, T>& into, const std::map<K, T>& from) const {
    // Without this, keys that only the target had would survive the copy.
    into.clear();
    for (const auto& [key, value] : from) Copy(into[key], value);
  }

 private:
  /// A new plain object like this one, or null.
  Object* CloneOwned(const Object* original) const;

  std::vector<std::pair<const Object*, Object*>> _clones;
};

}  // namespace engine
