#pragma once

#include <string>
#include <string_view>
#include <type_traits>
#include <typeinfo>
#include <variant>
#include <vector>

#include "engine/core/action.h"
#include "engine/data/each.h"
#include "engine/objects/object.h"

namespace engine {

class Component;
class Injection;
class Reading;
class Value;
class Writing;
template <class C>
class TypeBuilder;

/// How a member of type T is read from data, written, and filled by the container: see codecs.h.
template <class T>
struct Codec;

/// What a method named in data is called with.
using CallArgument = std::variant<std::monostate, bool, double, std::string, Ref<Object>, Action<>>;

struct Field {
  std::string name;
  void (*read)(void* self, const Value& from, Reading& reading);
  void (*write)(const void* self, Writing& writing);        // null when it is never stored
  void (*inject)(void* self, Injection& injection);         // null when the container has no part in it
};

struct Method {
  enum class Takes { Nothing, Constant, Reference, Completion };
  std::string name;
  Takes takes;
  void (*call)(Object& self, const CallArgument& argument);
};

/// What data files know of a class: its full name ("Kitchen.Knife"), its fields and its methods.
class Type {
 public:
  /// The class of that name, or null.
  static const Type* Find(std::string_view name);
  static std::vector<const Type*> All();

  const std::string& Name() const { return _name; }
  const Type* Base() const { return _base; }
  bool Is(const Type& other) const;
  bool IsComponent() const;
  /// A new object, or null for a class that can't be made from data.
  Object* Create() const { return _create ? _create() : nullptr; }
  bool CanCreate() const { return _create != nullptr; }

  /// Own fields first, then those of the base classes. "Base._name" picks one that a derived class hides.
  const Field* FindField(std::string_view name) const;
  const std::vector<Field>& OwnFields() const { return _fields; }
  /// The method of that name that takes this, or null.
  const Method* FindMethod(std::string_view name, Method::Takes takes) const;

  /// Fills all injected members, those of base classes first, then calls OnInjected where the class has one.
  /// `self` is the Object, or the record itself.
  void Inject(void* self, Injection& injection) const;

  unsigned Hooks() const { return _hooks; }
  int Order() const { return _order; }

  static bool Register(const std::type_info& info, const Type& (*type)());

 private:
  template <class C>
  friend class TypeBuilder;
  friend struct TypeAccess;

  void InjectFields(void* self, Injection& injection) const;

  std::string _name;
  const Type* _base = nullptr;
  Object* (*_create)() = nullptr;
  void (*_afterInjection)(void* self) = nullptr;
  std::vector<Field> _fields;
  std::vector<Method> _methods;
  bool _injects = false;
  unsigned _hooks = 0;
  int _order = 0;
};

template <class T>
const Type& TypeOf() {
  return T::StaticType();
}

/// Calls a method by name on an object; false when it has none that takes such an argument.
bool CallMethod(Object& target, std::string_view name, const CallArgument& argument = {});

}  // namespace engine

/// The first line of a class that data files fill. It leaves off in `private:`.
#define REFLECTED(CLASS)                                                       \
 public:                                                                       \
  static const ::engine::Type& StaticType();                                   \
  const ::engine::Type& GetType() const override { return StaticType(); }      \
                                                                               \
 private:                                                                      \
  friend struct ::engine::TypeAccess;                                          \
  using Self = CLASS;                                                          \
  static void Describe(::engine::TypeBuilder<CLASS>& type);

/// The same for a plain record that is a member of others, or an entry of their lists. It leaves off in `public:`.
#define REFLECTED_RECORD(CLASS)                                                \
 public:                                                                       \
  static const ::engine::Type& StaticType();                                   \
                                                                               \
 private:                                                                      \
  friend struct ::engine::TypeAccess;                                          \
  using Self = CLASS;                                                          \
  static void Describe(::engine::TypeBuilder<CLASS>& type);                    \
                                                                               \
 public:
