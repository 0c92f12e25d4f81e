#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/core/log.h"
#include "engine/data/enumeration.h"
#include "engine/data/reflect.h"
#include "engine/data/value.h"

namespace engine {

class Assets;
class SceneObject;

/// Where names are looked up: the objects made from one template or scene file, and around it the file that uses it.
struct Scope {
  std::string file;
  const Scope* outer = nullptr;
  std::vector<SceneObject*> roots;

  /// The object of that name, nearer to the top first; null when this file has none.
  SceneObject* Find(std::string_view name) const;

 private:
  mutable std::unordered_map<std::string_view, SceneObject*> _byName;  // made at the first search
};

/// One run of filling objects from data. What doesn't fit is logged with its file and place, and the member keeps the
/// value that it had.
class Reading {
 public:
  /// `self` is the object that the data belongs to, for "." and for log lines.
  Reading(Assets& assets, const Scope& scope, SceneObject* self = nullptr)
      : _assets(assets), _scope(&scope), _self(self) {}

  /// Fills the members of an object or record. Keys without a member are warned of, unless `lenient`.
  void Fields(void* into, const Type& type, const Value& from);
  void SetLenient(bool lenient) { _lenient = lenient; }

  double Number(const Value& from, double usual);
  long long Integer(const Value& from, long long usual);
  int Enumeration(const Value& from, const EnumNames& names, int usual);
  /// The same without a warning: none when it names no member.
  static std::optional<int> FindEnumeration(const Value& from, const EnumNames& names);
  std::size_t ListSize(const Value& from);

  SceneObject* FindObject(const Value& from);
  /// A scene object's component, or the object itself, that fits.
  Object* FindComponent(const Value& from, bool (*fits)(Object*), const char* wanted);
  Asset* FindAsset(const Value& from, const Type& type);
  /// A plain object of the class that its "type" names, or else of the usual one.
  std::unique_ptr<Object> Create(const Value& from, const Type* usual);

  void Warn(const Value& from, const std::string& trouble);
  SceneObject* Self() const { return _self; }
  Assets& GetAssets() const { return _assets; }
  const std::string& File() const { return _scope->file; }

 private:
  SceneObject* FindByPath(std::string_view path) const;

  Assets& _assets;
  const Scope* _scope;
  SceneObject* _self;
  std::vector<std::string_view> _where;  // the members being read, outermost first
  bool _lenient = false;
};

std::string ArgumentText(const CallArgument& argument);
double ArgumentNumber(const CallArgument& argument);

}  // namespace engine
