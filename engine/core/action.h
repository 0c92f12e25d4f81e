#pragma once

#include <array>
#include <cstring>
#include <functional>
#include <memory>

#include "engine/core/lifetime.h"

namespace engine {

/// A callback bound weakly to its owner: called when it is empty, or when its owner is gone, it does nothing. Made for
/// an owner that is none it throws, as an empty Ref does.
///
///     Action<>{this, [this] { Open(); }}      Action<int>{this, &Shelf::OnPicked}      Action<> quiet = [] {};
///
/// Only a lambda without captures needs no owner. It may replace or destroy itself while it runs.
template <class... A>
class Action {
 public:
  Action() = default;
  Action(std::nullptr_t) {}

  template <class F>
  requires std::is_invocable_v<const F&, A...> Action(const Tracked* owner, F call)
      : _call(std::make_shared<const Call>(Call{std::move(call), {}})),
        _owner(Ref(owner)->GetLife()),
        _tracked(owner) {}

  /// A handler that can be taken off an event again: two actions of one owner and method are equal.
  template <class T, class C>
  requires std::is_base_of_v<C, T> Action(T* owner, void (C::*method)(A...))
      : _call(std::make_shared<const Call>(
            Call{[owner, method](A... arguments) { (owner->*method)(std::forward<A>(arguments)...); }, KeyOf(method)})),
        _owner(Ref(owner)->GetLife()),
        _tracked(owner) {}

  template <class F>
  requires(std::is_convertible_v<F, void (*)(A...)> && !std::is_same_v<F, std::nullptr_t>) Action(F call)
      : _call(std::make_shared<const Call>(Call{static_cast<void (*)(A...)>(call), {}})) {}

  /// Whether a call would do anything.
  explicit operator bool() const { return _call && (!_tracked || _owner.Alive()); }

  /// For log lines; null when there is none.
  const Tracked* Owner() const { return _owner.Alive() ? _tracked : nullptr; }

  void operator()(A... arguments) const {
    if (!*this) return;
    const std::shared_ptr<const Call> call = _call;
    call->run(std::forward<A>(arguments)...);
  }

  friend bool operator==(const Action& a, const Action& b) {
    if (a._call == b._call) return true;
    return a._call && b._call && a._owner == b._owner && a._call->method != MethodKey{} &&
           a._call->method == b._call->method;
  }
  friend bool operator==(const Action& a, std::nullptr_t) { return !a; }

 private:
  using MethodKey = std::array<char, 16>;
  struct Call {
    std::function<void(A...)> run;
    MethodKey method;
  };

  template <class M>
  static MethodKey KeyOf(M method) {
    static_assert(sizeof(M) <= sizeof(MethodKey));
    MethodKey key{};
    std::memcpy(key.data(), &method, sizeof(M));
    return key;
  }

  std::shared_ptr<const Call> _call;
  Life _owner;
  const Tracked* _tracked = nullptr;
};

template <class T, class C, class... A>
Action(T*, void (C::*)(A...)) -> Action<A...>;

}  // namespace engine
