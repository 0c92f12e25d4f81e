#pragma once

#include <algorithm>
#include <any>
#include <optional>
#include <string_view>
#include <typeindex>
#include <utility>
#include <vector>

namespace engine {

// Members that the container fills, beside plain pointers (a service that must be there) and vectors of pointers
// (all services behind an interface, in the order of their binding).

/// A name that tells services of one class apart.
struct ServiceId {
  char text[32] = {};
  constexpr ServiceId() = default;
  template <std::size_t n>
  constexpr ServiceId(const char (&name)[n]) {
    std::copy_n(name, n, text);
  }
};

/// A service that may be missing.
template <class T, ServiceId id = ServiceId{}>
class Optional {
 public:
  Optional(T* service = nullptr) : _service(service) {}
  T* Get() const { return _service; }
  T* operator->() const { return _service; }
  explicit operator bool() const { return _service != nullptr; }

 private:
  T* _service;
};

/// The service that was bound under this name.
template <class T, ServiceId id>
class Identified : public Optional<T> {
 public:
  using Optional<T>::Optional;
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
