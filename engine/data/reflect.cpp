/*
 * Holds the run-time descriptions of classes and works through them. Register stores a name with a
 * function that yields the description, so a class is described only once a lookup asks for it.
 * Fields and methods are looked up from the derived class towards its bases, while injection and
 * cloning begin at the outermost base and go through the function pointers in each Field.
 * CallMethod chooses a method by its name and the kind of argument together.
 */
#include "engine/data/reflect.h"

#include <unordered_map>

#include "engine/core/log.h"
#include "engine/core/names.h"
#include "engine/data/codecs.h"

namespace engine {
namespace {

/// Classes by name; each is described when it is first asked for.
std::unordered_map<std::string, const Type& (*)()>& Registry() {
  // Made at the first call, so classes can register during static initialization in whatever
  // order. It is never freed, so it can still be used while the process shuts down.
  static auto& registry = *new std::unordered_map<std::string, const Type& (*)()>;
  return registry;
}

}  // namespace

bool Type::Register(const std::type_info& info, const Type& (*type)()) {
  // emplace keeps the entry that is there: a second class of the same name gets false and changes
  // nothing.
  return Registry().emplace(ReadableTypeName(info.name()), type).second;
}

const Type* Type::Find(std::string_view name) {
  const auto found = Registry().find(std::string(name));
  return found != Registry().end() ? &found->second() : nullptr;
}

std::vector<const Type*> Type::All() {
  std::vector<const Type*> all;
  for (const auto& [name, type] : Registry()) all.push_back(&type());
  return all;
}

bool Type::Is(const Type& other) const {
  for (const Type* type = this; type; type = type->_base) {
    // Types are compared by address, which relies on one Type object per class.
    if (type == &other) return true;
  }
  return false;
}

bool Type::IsComponent() const {
  return Is(TypeOf<Component>());
}

const Field* Type::FindField(std::string_view name) const {
  // The last dot splits "Kitchen.Knife._size" into the owner "Kitchen.Knife" and the field
  // "_size". The owner is matched by its ending, so "Knife._size" does too, and the search then
  // starts at that class.
  const std::size_t dot = name.rfind('.');
  if (dot != std::string_view::npos) {
    const std::string_view owner = name.substr(0, dot);
    for (const Type* type = this; type; type = type->_base) {
      if (type->_name.ends_with(owner)) return type->FindField(name.substr(dot + 1));
    }
    return nullptr;
  }
  for (const Type* type = this; type; type = type->_base) {
    for (const Field& field : type->_fields) {
      if (field.name == name) return &field;
    }
  }
  return nullptr;
}

const Method* Type::FindMethod(std::string_view name, Method::Takes takes) const {
  for (const Type* type = this; type; type = type->_base) {
    for (const Method& method : type->_methods) {
      // Methods of one name can stand side by side when they take different kinds of argument.
      if (method.takes == takes && method.name == name) return &method;
    }
  }
  return nullptr;
}

void Type::InjectFields(void* self, Injection& injection) const {
  if (_base) _base->InjectFields(self, injection);
  for (const Field& field : _fields) {
    if (!field.inject) continue;
    Guarded([&] { field.inject(self, injection); }, [&] { return _name + "." + field.name; });
  }
}

void Type::Inject(void* self, Injection& injection) const {
  // InjectFields is apart from Inject because it recurses: the hook then runs once, for the
  // object's own type, after the members of all bases are filled.
  InjectFields(self, injection);
  if (_afterInjection) Guarded([&] { _afterInjection(self); }, [&] { return _name + ", when injected"; });
}

void Type::CloneFields(void* self, const void* original, const CloneMap& clones) const {
  if (_base) _base->CloneFields(self, original, clones);
  for (const Field& field : _fields) {
    // A field without a clone function keeps the value that the new object already has.
    if (field.clone) field.clone(self, original, clones);
  }
}

bool CallMethod(Object& target, std::string_view name, const CallArgument& argument) {
  using Takes = Method::Takes;
  // Index 0 is the empty argument. Bool, number and text all count as Constant, so 0.5 and "0.5"
  // reach the same method, which converts them itself.
  const Takes takes = argument.index() == 0                           ? Takes::Nothing
                      : std::holds_alternative<Action<>>(argument)    ? Takes::Completion
                      : std::holds_alternative<Ref<Object>>(argument) ? Takes::Reference
                                                                      : Takes::Constant;
  const Method* method = target.GetType().FindMethod(name, takes);
  if (!method) return false;
  method->call(target, argument);
  return true;
}

std::string ArgumentText(const CallArgument& argument) {
  if (const std::string* text = std::get_if<std::string>(&argument)) return *text;
  if (const double* number = std::get_if<double>(&argument)) return Concat(*number);
  if (const bool* value = std::get_if<bool>(&argument)) return *value ? "true" : "false";
  // References, actions and the empty argument have no text.
  return {};
}

double ArgumentNumber(const CallArgument& argument) {
  if (const double* number = std::get_if<double>(&argument)) return *number;
  if (const bool* value = std::get_if<bool>(&argument)) return *value;
  // stod throws when the text doesn't begin with a number.
  if (const std::string* text = std::get_if<std::string>(&argument)) return std::stod(*text);
  return 0;
}

}  // namespace engine
