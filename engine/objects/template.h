#pragma once

#include <string>
#include <vector>

#include "engine/data/assets.h"
#include "engine/data/value.h"
#include "engine/objects/object.h"

namespace engine {

class Container;
class SceneObject;

/// A prefab: an object with its components and children, written once as a data file and instantiated many times.
///
///     {"template": "food/bun", "name": "Top", "position": [0, 0.1, 0], "active": false, "layer": "Food", "tag": "bun",
///      "components": [{"type": "Kitchen.Bun", "_seeds": 12}], "children": [{"name": "Shadow"}]}
///
/// What lies below an object is on its layer unless it says otherwise.
/// "template" starts from another file: components of the same type and children of the same name are changed, new
/// ones added, and those with "remove": true left out.
class Template final : public Asset {
  REFLECTED(Template)
 public:
  static constexpr bool kKept = true;

  /// The whole object, with all the templates that it starts from worked in.
  Value Node() const { return _node; }
  void ReadData(const Value& data, Reading& reading) override;

 private:
  Value _node;
};

/// A scene's or template's data file with all templates that it uses worked in, at any depth; null when there is none.
/// It stays in memory at least until the scene closes, since assets written in place are known by their spot in it.
Value ResolvedData(const std::string& name);

/// Makes objects from resolved nodes of one file and fills their fields from data. They sleep: inject, then wake them.
std::vector<SceneObject*> BuildObjects(const std::vector<Value>& nodes, const std::string& file, SceneObject* parent,
                                       Assets& assets);

}  // namespace engine
