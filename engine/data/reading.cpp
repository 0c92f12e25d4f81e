#include "engine/data/reading.h"

#include <algorithm>
#include <cmath>
#include <deque>

#include "engine/data/assets.h"
#include "engine/data/codecs.h"

namespace engine {

SceneObject* Scope::Find(std::string_view name) const {
  if (_byName.empty()) {
    std::deque<SceneObject*> open(roots.begin(), roots.end());
    for (; !open.empty(); open.pop_front()) {
      _byName.try_emplace(open.front()->Name(), open.front());
      open.insert(open.end(), open.front()->Children().begin(), open.front()->Children().end());
    }
  }
  const auto found = _byName.find(name);
  return found != _byName.end() ? found->second : nullptr;
}

void Reading::Warn(const Value& from, const std::string& trouble) {
  std::string where = _self ? _self->Path() + ", " : "";
  for (const std::string_view member : _where) where.append(member).append(", ");
  std::string text = from.ToText();
  if (text.size() > 80) text.replace(77, std::string::npos, "...");
  LogWarning(_scope->file, ": ", where, text, " ", trouble);
}

void Reading::Fields(void* into, const Type& type, const Value& from) {
  if (!from.IsObject()) {
    if (!from.IsNull()) Warn(from, "should be {...} with the members of " + type.Name());
    return;
  }
  from.Each([&](std::string_view key, const Value& value) {
    const Field* field = type.FindField(key);
    if (!field || !field->read) {
      const bool ofTheObject = key == "type" || key == "$type" || key == "enabled";
      if (!_lenient && !ofTheObject)
        Warn(value, Concat("is for \"", key, "\", which ", type.Name(), " doesn't read: check the name"));
      return;
    }
    _where.push_back(key);
    const std::size_t depth = _where.size();
    try {
      field->read(into, value, *this);
    } catch (const std::exception& trouble) {
      _where.resize(depth);
      Warn(value, Concat("can't be read: ", trouble.what()));
    }
    _where.pop_back();
  });
}

double Reading::Number(const Value& from, double usual) {
  if (from.IsNumber()) return from.Number();
  const std::string_view text = from.Text();
  if (text == "NaN") return std::nan("");
  if (text == "Infinity") return HUGE_VAL;
  if (text == "-Infinity") return -HUGE_VAL;
  Warn(from, "should be a number");
  return usual;
}

long long Reading::Integer(const Value& from, long long usual) {
  if (from.IsNumber()) return from.Integer();
  Warn(from, "should be a whole number");
  return usual;
}

std::optional<int> Reading::FindEnumeration(const Value& from, const EnumNames& names) {
  if (from.IsNumber()) return static_cast<int>(from.Integer());
  std::string_view text = from.Text();
  int value = 0;
  while (!text.empty()) {  // "One, Two" joins flags
    const std::size_t comma = text.find(',');
    const std::optional<int> member = names.Value(text.substr(0, comma));
    if (!member) return std::nullopt;
    value |= *member;
    text = comma == std::string_view::npos ? "" : text.substr(comma + 1);
    text.remove_prefix(std::min(text.find_first_not_of(' '), text.size()));
  }
  return value;
}

int Reading::Enumeration(const Value& from, const EnumNames& names, int usual) {
  if (const std::optional<int> value = FindEnumeration(from, names)) return *value;
  std::string known;
  for (const EnumNames::Member& one : names.Members()) known += (known.empty() ? "" : ", ") + one.name;
  Warn(from, "is none of " + known);
  return usual;
}

std::size_t Reading::ListSize(const Value& from) {
  if (!from.IsList() && !from.IsNull()) Warn(from, "should be a list: [...]");
  return from.IsList() ? from.Size() : 0;
}

SceneObject* Reading::FindByPath(std::string_view path) const {
  if (path == ".") return _self;
  if (path.starts_with("./")) return _self ? _self->Find(path.substr(2)) : nullptr;
  const std::size_t slash = path.find('/');
  for (const Scope* scope = _scope; scope; scope = scope->outer) {
    SceneObject* first = scope->Find(path.substr(0, slash));
    if (first && slash != std::string_view::npos) first = first->Find(path.substr(slash + 1));
    if (first) return first;
  }
  return nullptr;
}

SceneObject* Reading::FindObject(const Value& from) {
  if (from.IsNull() || (from.IsString() && from.Text().empty())) return nullptr;
  SceneObject* found = FindByPath(from.Text());
  if (!found) Warn(from, "is the name of no object here: write a name, or a path such as \"Table/Plate\"");
  return found;
}

Object* Reading::FindComponent(const Value& from, bool (*fits)(Object*), const char* wanted) {
  const std::string_view text = from.Text();
  if (from.IsNull() || (from.IsString() && text.empty())) return nullptr;
  const std::size_t colon = text.find(':');
  SceneObject* object = FindByPath(text.substr(0, colon));
  if (!object) {
    Warn(from, "is the name of no object here: write a name, or a path such as \"Table/Plate\"");
    return nullptr;
  }
  if (fits(object)) return object;
  for (Component* component : object->Components()) {
    if (!fits(component)) continue;
    if (colon == std::string_view::npos || component->GetType().Name().ends_with(text.substr(colon + 1))) {
      return component;
    }
  }
  Warn(from, "has no " + ReadableTypeName(wanted));
  return nullptr;
}

Asset* Reading::FindAsset(const Value& from, const Type& type) {
  if (from.IsNull() || (from.IsString() && from.Text().empty())) return nullptr;
  if (from.IsObject()) return _assets.LoadInline(type, from, *_scope);
  Asset* found = from.IsString() ? _assets.Load(type, from.Text()) : nullptr;
  if (!found) Warn(from, "is no " + type.Name() + " under resources/");
  return found;
}

std::unique_ptr<Object> Reading::Create(const Value& from, const Type* usual) {
  if (from.IsNull()) return nullptr;
  const Value name = from["type"] ? from["type"] : from["$type"];
  const Type* type = name ? Type::Find(name.Text()) : usual;
  if (!type || !type->CanCreate() || type->IsComponent()) {
    Warn(from,
         name ? "names a class that there isn't, or that can't stand here" : "should name its class: {\"type\": ...}");
    return nullptr;
  }
  std::unique_ptr<Object> made(type->Create());
  Fields(made.get(), *type, from);
  return made;
}

}  // namespace engine
