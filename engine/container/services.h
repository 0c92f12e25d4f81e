#pragma once

#include <algorithm>
#include <any>
#include <optional>
#include <string_view>
#include <typeindex>
#include <utility>
#include <vector>

#include "engine/core/lifetime.h"

namespace engine {

// Members that the container fills.

/// A name that tells services of one class apart.
struct ServiceId {
  char text[32] = {};
  constexpr ServiceId() = default;
  template <std::size_t n>
  constexpr ServiceId(const char (&name)[n]) {
    std::copy_n(name, n, text);
  }
};

[[noreturn]] void ThrowMissingService(const char* type);

/// A service from the container (dependency injection by field); with an id, the one that was bound under that name.
/// It reads as none until it is filled and once the service is gone; using it then throws, like an empty Ref.
/// A std::vector of them gets all services behind an interface, in the order of their binding.
template <class T, ServiceId id = ServiceId{}>
class Injected {
 public:
  Injected() = default;
  Injected(T* service) : _service(service) {
    if constexpr (std::is_polymorphic_v<T>) {
      if (const Tracked* tracked = dynamic_cast<const Tracked*>(service)) _life = tracked->GetLife();
    }
  }

  /// The service, or null.
  T* Get() const { return _life.slot == 0 || _life.Alive() ? _service : nullptr; }
  explicit operator bool() const { return Get() != nullptr; }
  T* operator->() const { return &**this; }
  T& operator*() const {
    T* service = Get();
    if (!service) ThrowMissingService(typeid(T).name());
    return *service;
  }

 private:
  T* _service = nullptr;
  Life _life;  // empty for a service that is not Tracked
};

/// A service that no installer needs to bind.
template <class T, ServiceId id = ServiceId{}>
class Optional : public Injected<T, id> {
 public:
  using Injected<T, id>::Injected;
};

/// What the caller hands over when it creates the object; found by its type, and left as it is when not given.
template <class T>
class Argument {
 public:
  Argument(T value = {}) : _value(std::move(value)) {}
  const T& operator*() const { return _value; }
  const T* operator->() const { return &_value; }
  void Set(const T* given) {
    if (given) _value = *given;
  }

 private:
  T _value;
};

/// Such values, for Container::Create and Container::Instantiate:  Arguments(order, onClosed)
class Arguments {
 public:
  Arguments() = default;
  template <class... T>
  requires(sizeof...(T) > 0 &&
           (!std::is_same_v<std::remove_cvref_t<T>, Arguments> && ...)) explicit Arguments(T&&... values) {
    (_values.emplace_back(std::forward<T>(values)), ...);
  }

  template <class T>
  const T* Find() const {
    for (const std::any& value : _values) {
      if (const T* found = std::any_cast<T>(&value)) return found;
    }
    return nullptr;
  }

 private:
  std::vector<std::any> _values;
};

class Container;

/// One run of filling in services.
class Injection {
 public:
  Injection(Container& container, const Arguments& arguments) : _container(container), _arguments(arguments) {}

  /// Throws when it is missing.
  template <class T>
  T* Service(std::string_view id = {});
  template <class T>
  T* OptionalService(std::string_view id = {});
  template <class T>
  std::vector<T*> AllServices();
  template <class T>
  const T* ArgumentOf() const {
    return _arguments.Find<T>();
  }

 private:
  void* Find(std::type_index contract, std::string_view id, bool optional);
  std::vector<void*> FindAll(std::type_index contract);

  Container& _container;
  const Arguments& _arguments;
};

template <class T>
T* Injection::Service(std::string_view id) {
  return static_cast<T*>(Find(typeid(T), id, false));
}
template <class T>
T* Injection::OptionalService(std::string_view id) {
  return static_cast<T*>(Find(typeid(T), id, true));
}
template <class T>
std::vector<T*> Injection::AllServices() {
  std::vector<T*> all;
  for (void* service : FindAll(typeid(T))) all.push_back(static_cast<T*>(service));
  return all;
}

}  // namespace engine
