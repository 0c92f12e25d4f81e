#pragma once

#include <string>
#include <string_view>
#include <type_traits>
#include <typeinfo>
#include <variant>
#include <vector>

#include "engine/core/action.h"
#include "engine/data/reflected.h"
#include "engine/objects/object.h"

namespace engine {

class CloneMap;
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
  void (*write)(const void* self, Writing& writing);  // null when it is never stored
  void (*inject)(void* self, Injection& injection);   // null when the container has no part in it
  void (*clone)(void* self, const void* original, const CloneMap& clones) = nullptr;
};

struct Method {
  enum class Takes { Nothing, Constant, Reference, Completion };
  std::string name;
  Takes takes;
  void (*call)(Object& self, const CallArgument& argument);
};

/// Run-time reflection of a class: its full name ("Kitchen.Knife"), its fields and its methods.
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
  const std::vector<Method>& OwnMethods() const { return _methods; }
  /// The method of that name that takes this, or null.
  const Method* FindMethod(std::string_view name, Method::Takes takes) const;

  /// Fills all injected members, those of base classes first, then calls OnInjected where the class has one.
  /// `self` is the Object, or the record itself.
  void Inject(void* self, Injection& injection) const;
  /// Gives all reflected members, those of base classes too, the values that they have in `original`.
  void CloneFields(void* self, const void* original, const CloneMap& clones) const;

  unsigned Hooks() const { return _hooks; }  // the frame hooks that a component class overrides, a bit each
  int Order() const { return _order; }

  // Of assets: whether the process keeps them, and the endings of their files.
  bool Kept() const { return _kept; }
  const std::vector<std::string>& Endings() const { return _endings; }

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
  unsigned _hooks = 0;
  int _order = 0;
  bool _kept = false;
  std::vector<std::string> _endings;
};

template <class T>
const Type& TypeOf() {
  return T::StaticType();
}

/// Calls a method by name on an object; false when it has none that takes such an argument.
bool CallMethod(Object& target, std::string_view name, const CallArgument& argument = {});

}  // namespace engine
