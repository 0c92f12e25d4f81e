/*
 * Fills engine objects from parsed data. Fields matches keys with a type's fields and hands itself
 * to each field's reader, which can call the helpers here for numbers, enumerations, objects,
 * assets and nested values. Data that doesn't fit is logged, and the caller gets a fallback, so
 * one bad value doesn't stop the rest. Object names are resolved along the chain of scopes, from
 * the innermost file outwards. The names stacked in _where place a warning, and the documents are
 * searched again for the value to tell which file wrote it.
 */
#include "engine/data/reading.h"

#include <algorithm>
#include <cmath>
#include <deque>
#include <nlohmann/json.hpp>

#include "engine/data/assets.h"
#include "engine/data/codecs.h"
#include "engine/data/nearest_name.h"

namespace engine {
namespace {

/// Whether a member of this name, or any member when it is empty, has this value somewhere in the data.
bool Says(const nlohmann::json& data, std::string_view member, const nlohmann::json& value) {
  for (const auto& [key, one] : data.items()) {
    // For an array, items() gives the indices as keys, so names are compared only inside objects.
    const bool named = member.empty() || (data.is_object() && key == member);
    // A bad list entry is reported alone, under the name of its list: member "sizes" with value 7
    // matches {"sizes": [3, 7]}.
    const bool inList = named && one.is_array() && std::ranges::find(one, value) != one.end();
    if ((named && one == value) || inList || (one.is_structured() && Says(one, member, value))) return true;
  }
  return false;
}

/// The templates that a file is made of, at any depth, behind it.
std::vector<std::string> WithItsTemplates(const std::string& file) {
  std::vector<std::string> files{file};
  const std::function<void(const nlohmann::json&)> collect = [&](const nlohmann::json& data) {
    for (const auto& [key, one] : data.items()) {
      if (one.is_structured()) collect(one);
      if (!data.is_object() || key != "template" || !one.is_string()) continue;
      if (auto name = one.get<std::string>(); !std::ranges::count(files, name)) files.push_back(std::move(name));
    }
  };
  // collect appends to the list being walked, hence the index and not an iterator. Templates of
  // templates are reached this way, and the duplicate check ends the walk when two files name each
  // other.
  for (std::size_t i = 0; i < files.size(); ++i) {
    if (const auto document = Resources::Data(files[i])) collect(*document->Root().Json());
  }
  return files;
}

/// Of the files that an object was made from, the one in which the value is written.
std::string FileThatSays(const Scope& innermost, std::string_view member, const Value& value) {
  // A missing value has no JSON to compare with, so the innermost file has to do.
  if (!value) return innermost.file;
  // The search compares values, not places: when several files write the same value under the same
  // member, the nearest one is named.
  for (const Scope* scope = &innermost; scope; scope = scope->outer) {
    for (const std::string& file : WithItsTemplates(scope->file)) {
      const auto document = Resources::Data(file);
      if (document && Says(*document->Root().Json(), member, *value.Json())) return file;
    }
  }
  return innermost.file;
}

// Skips fields without a reader, as Fields does, so that a suggestion is a key that would be
// accepted.
std::vector<std::string> FieldNames(const Type& type) {
  std::vector<std::string> names;
  for (const Type* one = &type; one; one = one->Base()) {
    for (const Field& field : one->OwnFields()) {
      if (field.read) names.push_back(field.name);
    }
  }
  return names;
}

// Covers the same scopes as FindByPath, with objects at any depth. It walks whole trees, so it is
// called only once a lookup has failed.
std::vector<std::string> ObjectNames(const Scope& innermost) {
  std::vector<std::string> names;
  const std::function<void(const SceneObject&)> collect = [&](const SceneObject& object) {
    names.push_back(object.Name());
    for (const SceneObject* child : object.Children()) collect(*child);
  };
  for (const Scope* scope = &innermost; scope; scope = scope->outer) {
    for (const SceneObject* root : scope->roots) collect(*root);
  }
  return names;
}

std::vector<std::string> ClassNames() {
  std::vector<std::string> names;
  for (const Type* type : Type::All()) names.push_back(type->Name());
  return names;
}

/// Of a path: its objects are each known by their own name.
std::string_view LastName(std::string_view path) {
  // Without a slash, rfind gives npos, and npos + 1 wraps to 0, which keeps the whole text:
  // "Table/Plate" gives "Plate", "Plate" stays "Plate".
  return path.substr(path.rfind('/') + 1);
}

constexpr const char* kNoObject = "is the name of no object here: write a name, or a path such as \"Table/Plate\"";

}  // namespace

SceneObject* Scope::Find(std::string_view name) const {
  // The index is built once and then kept, so the roots and their children must be in place, with
  // their final names, before the first search.
  if (_byName.empty()) {
    std::deque<SceneObject*> open(roots.begin(), roots.end());
    for (; !open.empty(); open.pop_front()) {
      // The queue goes level by level and try_emplace keeps the first entry, so of two objects
      // with one name the one nearer to the top wins.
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
  // Keeps 77 characters and adds three dots, so a longer text ends up at exactly 80.
  if (text.size() > 80) text.replace(77, std::string::npos, "...");
  LogWarning(FileThatSays(*_scope, _where.empty() ? "" : _where.back(), from), ": ", where, text, " ", trouble);
}

void Reading::Fields(void* into, const Type& type, const Value& from) {
  // Null leaves the members as they are without a word; a list, number or text in this place is
  // warned of.
  if (!from.IsObject()) {
    if (!from.IsNull()) Warn(from, "should be {...} with the members of " + type.Name());
    return;
  }
  from.Each([&](std::string_view key, const Value& value) {
    const Field* field = type.FindField(key);
    if (!field || !field->read) {
      // These keys concern the object as a whole, so they pass silently when the type has no such
      // field.
      const bool ofTheObject = key == "type" || key == "$type" || key == "enabled";
      if (_lenient || ofTheObject) return;
      // Pushed before the warning, because Warn takes the last name both for the place and for
      // finding the file.
      _where.push_back(key);
      Warn(value, Concat("is for \"", key, "\", which ", type.Name(), " doesn't read: check the name",
                         DidYouMean(key, FieldNames(type))));
      _where.pop_back();
      return;
    }
    _where.push_back(key);
    // An exception that leaves a nested Fields skips its pop_back; cutting back to this depth
    // drops the inner names, so the warning and the later members get the right place.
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
  // JSON has no literals for these three, so they come as the strings that Writing produces. Text
  // is empty for other kinds, which then fall through to the warning.
  const std::string_view text = from.Text();
  if (text == "NaN") return std::nan("");
  if (text == "Infinity") return HUGE_VAL;
  if (text == "-Infinity") return -HUGE_VAL;
  Warn(from, "should be a number");
  return usual;
}

long long Reading::Integer(const Value& from, long long usual) {
  // A fraction is cut towards zero without a warning: 2.7 gives 2.
  if (from.IsNumber()) return from.Integer();
  Warn(from, "should be a whole number");
  return usual;
}

std::optional<int> Reading::FindEnumeration(const Value& from, const EnumNames& names) {
  // A number is taken as it is, whether or not a member has that value.
  if (from.IsNumber()) return static_cast<int>(from.Integer());
  std::string_view text = from.Text();
  int value = 0;
  // With One = 1 and Two = 2, the first round takes "One" and leaves " Two", the space is dropped,
  // and the second round makes 1 | 2 = 3. Empty text gives 0, and one unknown name rejects the
  // whole text.
  while (!text.empty()) {  // "One, Two" joins flags
    const std::size_t comma = text.find(',');
    const std::optional<int> member = names.Value(text.substr(0, comma));
    if (!member) return std::nullopt;
    value |= *member;
    text = comma == std::string_view::npos ? "" : text.substr(comma + 1);
    // At the end of the text or with only spaces left, the search gives npos; the minimum keeps
    // remove_prefix within the text.
    text.remove_prefix(std::min(text.find_first_not_of(' '), text.size()));
  }
  return value;
}

int Reading::Enumeration(const Value& from, const EnumNames& names, int usual) {
  if (const std::optional<int> value = FindEnumeration(from, names)) return *value;
  std::string known;
  std::vector<std::string> members;
  for (const EnumNames::Member& one : names.Members()) {
    known += (known.empty() ? "" : ", ") + one.name;
    members.push_back(one.name);
  }
  Warn(from, "is none of " + known + DidYouMean(from.Text(), members));
  return usual;
}

std::size_t Reading::ListSize(const Value& from) {
  // Null passes for an empty list. Anything else that is no list is warned of and counts as 0
  // entries, so a loop over the size does nothing.
  if (!from.IsList() && !from.IsNull()) Warn(from, "should be a list: [...]");
  return from.IsList() ? from.Size() : 0;
}

SceneObject* Reading::FindByPath(std::string_view path) const {
  // Paths from "." start at the object being read and don't look into the scopes.
  if (path == ".") return _self;
  if (path.starts_with("./")) return _self ? _self->Find(path.substr(2)) : nullptr;
  const std::size_t slash = path.find('/');
  for (const Scope* scope = _scope; scope; scope = scope->outer) {
    SceneObject* first = scope->Find(path.substr(0, slash));
    // "Table/Plate" finds "Table" by the scope's index and "Plate" below it. If the rest of the
    // path isn't there, the search goes on in the next outer scope.
    if (first && slash != std::string_view::npos) first = first->Find(path.substr(slash + 1));
    if (first) return first;
  }
  return nullptr;
}

SceneObject* Reading::FindObject(const Value& from) {
  // Null and "" both mean no object and are no mistake. Text is also empty for a number, so
  // IsString keeps that from passing as "".
  if (from.IsNull() || (from.IsString() && from.Text().empty())) return nullptr;
  SceneObject* found = FindByPath(from.Text());
  if (!found) Warn(from, kNoObject + DidYouMean(LastName(from.Text()), ObjectNames(*_scope)));
  return found;
}

Object* Reading::FindComponent(const Value& from, bool (*fits)(Object*), const char* wanted) {
  const std::string_view text = from.Text();
  if (from.IsNull() || (from.IsString() && text.empty())) return nullptr;
  // "Table/Plate:Knife" means the component Knife on the object Table/Plate; without a colon the
  // whole text is the path.
  const std::size_t colon = text.find(':');
  SceneObject* object = FindByPath(text.substr(0, colon));
  if (!object) {
    Warn(from, kNoObject + DidYouMean(LastName(text.substr(0, colon)), ObjectNames(*_scope)));
    return nullptr;
  }
  // The object itself comes before its components, whatever stands after the colon.
  if (fits(object)) return object;
  for (Component* component : object->Components()) {
    if (!fits(component)) continue;
    // Only the end of the class name has to match, so "Knife" finds "Kitchen.Knife". The first
    // fitting component wins.
    if (colon == std::string_view::npos || component->GetType().Name().ends_with(text.substr(colon + 1))) {
      return component;
    }
  }
  Warn(from, "has no " + ReadableTypeName(wanted));
  return nullptr;
}

Asset* Reading::FindAsset(const Value& from, const Type& type) {
  if (from.IsNull() || (from.IsString() && from.Text().empty())) return nullptr;
  // An asset written in place gets the scope along, so that names in it can be looked up from
  // here.
  if (from.IsObject()) return _assets.LoadInline(type, from, *_scope);
  Asset* found = from.IsString() ? _assets.Load(type, from.Text()) : nullptr;
  if (!found) {
    // The files with this type's endings are gathered only after a failure, for the suggestion.
    std::vector<std::string> files;
    for (const std::string& ending : type.Endings()) {
      const std::vector<std::string> some = Resources::All(ending);
      files.insert(files.end(), some.begin(), some.end());
    }
    Warn(from, "is no " + type.Name() + " under resources/" + DidYouMean(from.Text(), files));
  }
  return found;
}

std::unique_ptr<Object> Reading::Create(const Value& from, const Type* usual) {
  if (from.IsNull()) return nullptr;
  const Value name = from["type"] ? from["type"] : from["$type"];
  // A name that is given but unknown doesn't fall back to the usual class: it ends in the warning
  // below.
  const Type* type = name ? Type::Find(name.Text()) : usual;
  if (!type || !type->CanCreate() || type->IsComponent()) {
    Warn(from, name ? "names a class that there isn't, or that can't stand here" + DidYouMean(name.Text(), ClassNames())
                    : "should name its class: {\"type\": ...}");
    return nullptr;
  }
  // Owned before it is filled, so an exception on the way frees it.
  std::unique_ptr<Object> made(type->Create());
  Fields(made.get(), *type, from);
  return made;
}

}  // namespace engine
