#pragma once

#include <cstdint>
#include <stdexcept>
#include <type_traits>
#include <typeinfo>

namespace engine {

/// A generational handle: reads as over once the thing it was taken from is gone. Main thread only.
struct Life {
  std::uint32_t slot = 0;
  std::uint32_t generation = 0;

  bool Alive() const { return slot != 0 && generations[slot] == generation; }
  friend bool operator==(const Life&, const Life&) = default;

  static Life Begin();
  static void End(Life life);

  inline static const std::uint32_t* generations = nullptr;  // the present one of each slot
};

/// Whatever references and callbacks may outlive: scene objects, components, assets, services.
/// Interfaces do not derive from it; the classes behind them do.
class Tracked {
 public:
  Tracked() : _life(Life::Begin()) {}
  Tracked(const Tracked&) : Tracked() {}
  Tracked& operator=(const Tracked&) { return *this; }
  virtual ~Tracked() { Life::End(_life); }

  const Life& GetLife() const { return _life; }

 private:
  Life _life;
};

class EmptyReference : public std::logic_error {
 public:
  explicit EmptyReference(const char* type);
};

/// A weak reference to something in a scene, or to an asset. It reads as none once its target is destroyed; using it
/// then throws, which ends the callback at hand and leaves the frame running. T may be an interface.
template <class T>
class Ref {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}
  Ref(T* target) : _target(target) {
    if (target) _life = LifeOf(target);
  }
  template <class U>
  requires(std::is_convertible_v<U*, T*> && !std::is_same_v<U, T>) Ref(const Ref<U>& other)
      : Ref(static_cast<T*>(other.Get())) {}

  /// The target, or null.
  T* Get() const { return _target && _life.Alive() ? _target : nullptr; }
  explicit operator bool() const { return Get() != nullptr; }
  T* operator->() const { return &**this; }
  T& operator*() const {
    T* target = Get();
    if (!target) throw EmptyReference(typeid(T).name());
    return *target;
  }

  friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }
  friend bool operator==(const Ref& a, const T* b) { return a.Get() == b; }
  friend bool operator==(const Ref& a, std::nullptr_t) { return !a; }

 private:
  static Life LifeOf(T* target) {
    if constexpr (std::is_base_of_v<Tracked, T>) {
      return target->GetLife();
    } else {
      return dynamic_cast<const Tracked&>(*target).GetLife();
    }
  }

  T* _target = nullptr;
  Life _life;
};

}  // namespace engine
