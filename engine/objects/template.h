#pragma once

#include "engine/data/assets.h"
#include "engine/data/value.h"
#include "engine/objects/object.h"

namespace engine {

class Container;

/// An object with its components and children, written once as a data file and made many times.
///
///     {"template": "food/bun", "name": "Top", "position": [0, 0.1, 0], "active": false, "layer": "Food", "tag": "bun",
///      "components": [{"type": "Kitchen.Bun", "_seeds": 12}], "children": [{"name": "Shadow"}]}
///
/// "template" starts from another file: components of the same type and children of the same name are changed, new
/// ones added, and those with "remove": true left out.
class Template final : public Asset {
  REFLECTED(Template)
 public:
  static constexpr bool kKept = true;

  /// The whole object, with all the templates that it starts from worked in.
  Value Node() const { return _document->Root(); }
  const std::shared_ptr<const Document>& GetDocument() const { return _document; }
  void Set(std::shared_ptr<const Document> document) { _document = std::move(document); }

 private:
  std::shared_ptr<const Document> _document;
};

/// Works all templates into a node of a file, at any depth. `file` is named in log lines.
std::shared_ptr<const Document> Resolve(const Value& node, const std::string& file);

/// Makes objects from a resolved node and fills their fields from data. The new object sleeps: inject, then Wake() it.
SceneObject* Build(const Value& node, const std::string& file, SceneObject* parent, Assets& assets);

}  // namespace engine
