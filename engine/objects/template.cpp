/*
 * Turns JSON data files into sleeping scene objects, in two stages. First, TemplateResolver
 * replaces references to templates with the content of the files they name and lays the using
 * object's own entries over it, which leaves one JSON tree with kFile marking where a file's
 * object begins. Then BuildObjects has a Builder walk such trees: Make creates objects and
 * components depth first, opening a new Scope at each marked node, and ReadComponents fills the
 * fields once all components exist. ResolvedData and Template::ReadData cover the first stage only
 * and go through Resources::Derived.
 */
#include "engine/objects/template.h"

#include <list>
#include <nlohmann/json.hpp>

#include "engine/data/codecs.h"
#include "engine/data/nearest_name.h"

namespace engine {

using nlohmann::json;

REFLECT(Template, Asset)

namespace {

constexpr const char* kFile = "$file";  // marks the top object of a template inside a resolved file with its name

/// Lays changes over a value: members one by one, everything else as a whole.
void Overlay(json& base, const json& change) {
  const bool both = base.is_object() && change.is_object();
  // A change of another "type" replaces the value whole, since members of one type mean nothing to
  // another. The test of both comes first because value() throws on anything but an object. {"x":
  // 5} over {"x": 1, "y": 2} gives {"x": 5, "y": 2}, while [4] over [1, 2, 3] gives [4].
  if (!both || (change.contains("type") && change["type"] != base.value("type", json()))) {
    base = change;
    return;
  }
  // For a member that the base lacks, base[key] makes a null, which isn't an object, so the
  // recursion simply copies the change there.
  for (const auto& [key, value] : change.items()) Overlay(base[key], value);
}

void OverlayObject(json& base, const json& change);

/// Changes entries that have the same identity, adds the others, and leaves out those that are to be removed.
template <class Merge>
void OverlayList(json& base, const json& change, const char* identity, const Merge& merge) {
  // OverlayObject passes base[key], which is null when the template has no such list; all entries
  // are then added.
  if (!base.is_array()) base = json::array();
  // Covers only the entries that were there before. Each is changed at most once, and added ones
  // are never matched: three changes named "Seed" over two children of that name change the first,
  // then the second, and add the third.
  std::vector<bool> taken(base.size());
  for (const json& entry : change) {
    std::size_t at = 0;
    // An entry without the identity counts as null and so matches the first free entry that lacks
    // it too.
    const json& wanted = entry.contains(identity) ? entry[identity] : json();
    while (at < taken.size() && (taken[at] || base[at].value(identity, json()) != wanted)) ++at;
    if (at < taken.size()) {
      taken[at] = true;
      merge(base[at], entry);
    } else {
      base.push_back(entry);
    }
  }
  // Comes after the merging, because "remove" reaches the entry it is meant for by being merged
  // into it. One that matched nothing was added above and goes here as well.
  std::erase_if(base.get_ref<json::array_t&>(),
                [](const json& entry) { return entry.contains("remove") && entry["remove"] == true; });
}

void OverlayObject(json& base, const json& change) {
  for (const auto& [key, value] : change.items()) {
    if (key == "components") {
      OverlayList(base[key], value, "type", Overlay);
    } else if (key == "children") {
      OverlayList(base[key], value, "name", OverlayObject);
    } else {
      // Replaced whole, unlike the members of components: a "position" is never mixed with the
      // template's.
      base[key] = value;
    }
  }
}

/// Leaves out what can't stand in an object's list of components or children.
void CheckList(json& object, const char* key, const std::string& file) {
  const auto list = object.find(key);
  if (list == object.end()) return;
  if (!list->is_array()) {
    LogWarning(file, ": \"", key, "\" should be a list: [...], not ", Value(&*list).ToText());
    object.erase(list);
    return;
  }
  // The predicate warns as well as decides; erase_if asks it once for each entry, so no entry is
  // reported twice.
  std::erase_if(list->get_ref<json::array_t&>(), [&](const json& entry) {
    if (!entry.is_object()) LogWarning(file, ": ", entry.dump(), " stands in \"", key, "\", where {...} should");
    return !entry.is_object();
  });
}

/// The path to the nearest descendant of that name, or "".
std::string PathTo(const json& object, const json& name) {
  // All direct children are tried first, then the subtrees in list order, each to its full depth.
  // A direct child gives just its name, "Seed"; one further down gives "Top/Seed".
  if (!object.contains("children")) return "";
  for (const json& child : object["children"]) {
    if (child.value("name", json()) == name) return std::string(Value(&name).Text());
  }
  for (const json& child : object["children"]) {
    const std::string below = PathTo(child, name);
    if (!below.empty()) return Concat(Value(&child)["name"].Text(), "/", below);
  }
  return "";
}

/// Warns of children that were meant to change a deeper one of the template, and would be added as new objects.
/// One that brings a template of its own may well be new, and share a name by chance.
void CheckOverrides(const json& base, const json& change, const std::string& file, const std::string& source) {
  if (!change.contains("children")) return;
  for (const json& child : change["children"]) {
    const json name = child.value("name", json());
    const std::string path = name.is_string() ? PathTo(base, name) : "";
    // PathTo gives the bare name only for a direct child. Such a child will be merged, so the
    // check goes on inside it; a longer path means that the overlay won't reach the one with that
    // name.
    const bool direct = !path.empty() && path == name;
    if (direct) {
      for (const json& own : base["children"]) {
        if (own.value("name", json()) == name) CheckOverrides(own, child, file, source);
      }
    } else if (!child.contains(kFile) && (!path.empty() || Value(&name).Text().find('/') != std::string::npos)) {
      LogWarning(file, ": the child ", name.dump(), " would be added as a new object. To change \"",
                 path.empty() ? Value(&name).Text() : path, "\" of ", source,
                 ", write it inside the \"children\" of its parents; to add one, give it a name of its own");
    }
  }
}

/// Writes out the short forms of virtual cameras.
void ExpandShots(json& object, const std::string& file) {
  if (const auto shots = object.find("shots"); shots != object.end() && shots->is_object()) {
    // Moved out before erase() ends the iterator. {"shots": {"Wide": {...}}} becomes a child
    // {"name": "Wide", "shot": {...}}, which gets its own turn here when ResolveObject goes
    // through the children.
    const json named = std::move(*shots);
    object.erase(shots);
    for (const auto& [name, shot] : named.items()) object["children"].push_back({{"name", name}, {"shot", shot}});
  }
  const auto found = object.find("shot");
  if (found == object.end()) return;
  json shot = std::move(*found);
  object.erase(found);
  if (!shot.is_object()) {
    LogWarning(file, ": ", shot.dump(), " stands where a shot {...} should");
    return;
  }
  // As a component with a type, a shot merges by that type with the one a template already has.
  shot["type"] = "engine.Shot";
  object["components"].push_back(std::move(shot));
  // emplace() adds the member only when it is absent, so an "active" written in the file wins over
  // this default.
  object.emplace("active", false);
}

/// Works templates into one file, each use anew: keeping them would cost a copy for each level of nesting.
class TemplateResolver {
 public:
  /// Null when there is no such file.
  json ResolveFile(const std::string& name) {
    const std::shared_ptr<const Document> document = Resources::Data(name);
    if (!document) return nullptr;
    // The names form a stack of the files being resolved, popped at the end. The same template may
    // thus be used twice side by side, but not within itself.
    _inWork.push_back(name);
    json resolved = *document->Root().Json();
    CheckList(resolved, "objects", name);
    if (const auto objects = resolved.find("objects"); objects != resolved.end()) {
      for (json& object : *objects) object = ResolveObject(std::move(object), name);
    } else {
      // Asked before resolving, because afterwards the name may be that of a template this file
      // starts from. A file "food/bun" without a name of its own is called "bun"; without a slash,
      // rfind() + 1 is 0 and the whole name is taken.
      const bool named = resolved.is_object() && resolved.contains("name");
      resolved = ResolveObject(std::move(resolved), name);
      if (!named) resolved["name"] = name.substr(name.rfind('/') + 1);
    }
    _inWork.pop_back();
    return resolved;
  }

  json ResolveObject(json own, const std::string& file) {
    if (!own.is_object()) {
      LogWarning(file, ": ", own.dump(), " stands where an object {...} should");
      return json::object();
    }
    // The order matters: the checks leave real lists, or none, for ExpandShots to append to, and
    // the children it appends are resolved by the loop below.
    CheckList(own, "components", file);
    CheckList(own, "children", file);
    ExpandShots(own, file);
    if (const auto children = own.find("children"); children != own.end()) {
      for (json& child : *children) child = ResolveObject(std::move(child), file);
    }
    const auto source = own.find("template");
    if (source == own.end()) return own;
    const std::string name = source->is_string() ? source->get<std::string>() : "";
    // Taken out so that the overlay doesn't write it into the result, where Builder would warn of
    // a key it doesn't know.
    own.erase(source);
    // When a uses b and b uses a, the stack holds both as the second "a" turns up. That object
    // keeps its own entries and just gets no base.
    if (std::find(_inWork.begin(), _inWork.end(), name) != _inWork.end()) {
      LogError(file, ": the template \"", name, "\" holds itself");
      return own;
    }
    json base = ResolveFile(name);
    if (base.is_null()) {
      LogWarning(file, ": there is no template \"", name, "\" under resources/",
                 DidYouMean(name, Resources::All(".json")));
      return own;
    }
    // The mark sits on the merged object, so Builder reads the entries that the using file changed
    // in the template's scope too.
    base[kFile] = name;
    // Has to come before the overlay: afterwards an added child would be found as a direct one of
    // the base, and nothing would be reported.
    CheckOverrides(base, own, file, name);
    OverlayObject(base, own);
    return base;
  }

 private:
  std::vector<std::string> _inWork;  // to stop a template that holds itself
};

}  // namespace

Value ResolvedData(const std::string& name) {
  return Resources::Derived(name, [&] {
    json resolved = TemplateResolver().ResolveFile(name);
    // Null stands only for a file that doesn't exist. One whose top isn't an object still gives an
    // object, with nothing but a name.
    return resolved.is_null() ? nullptr : Document::Of(std::move(resolved));
  });
}

void Template::ReadData(const Value& data, Reading& reading) {
  if (Resources::HasData(AssetName())) {
    _node = ResolvedData(AssetName());
  } else if (data.IsObject()) {  // written in place inside another file
    // The file is part of the key because it is part of the result: the same text in two files
    // must not share one mark.
    _node = Resources::Derived(Concat(reading.File(), "@", data.ToText()), [&] {
      json resolved = TemplateResolver().ResolveObject(*data.Json(), reading.File());
      // Replaces the mark that ResolveObject leaves when the object itself starts from a template,
      // so the scope's file is the one it is written in.
      resolved[kFile] = reading.File();
      return Document::Of(std::move(resolved));
    });
  }
  if (!_node) reading.Warn(data, "can't be used as a template");
}

namespace {

// Used once for each BuildObjects call: Make for all nodes, then ReadComponents. The scopes it
// points to have to stay where they are until then.
class Builder {
 public:
  explicit Builder(Assets& assets) : _assets(assets) {}

  SceneObject* Make(const Value& node, SceneObject* parent, Scope* scope) {
    SceneObject* object = SceneObject::CreateAsleep(std::string(node["name"].Text()), parent);
    if (node[kFile]) {
      Scope& inner = _scopes.emplace_back();
      inner.file = node[kFile].Text();
      inner.outer = scope;
      // A marked object is the only root of its scope; outer leads back to the scope of the file
      // that uses it.
      inner.roots = {object};
      scope = &inner;
    }
    Reading reading(_assets, *scope, object);
    if (const Value layer = node["layer"]) SetLayer(*object, layer, reading);  // before its children take it over
    node.Each([&](std::string_view key, const Value& value) { Set(*object, key, value, reading, scope); });
    return object;
  }

  void ReadComponents() {
    for (const PendingComponent& pending : _pending) {
      Reading reading(_assets, *pending.scope, pending.component->Owner());
      reading.Fields(static_cast<Object*>(pending.component), pending.component->GetType(), pending.data);
      if (const Value enabled = pending.data["enabled"]) {
        bool on = true;
        Codec<bool>::Read(on, enabled, reading);
        pending.component->SetEnabled(on);
      }
    }
    // A loop of its own, so that a component is checked only when the fields of all the others
    // have been read too.
    for (const PendingComponent& pending : _pending) pending.component->CheckData(pending.scope->file);
  }

 private:
  struct PendingComponent {
    Component* component;
    Value data;
    const Scope* scope;
  };

  void Set(SceneObject& object, std::string_view key, const Value& value, Reading& reading, Scope* scope) {
    if (key == "position") {
      vec3 position(0);
      Codec<vec3>::Read(position, value, reading);
      object.SetLocalPosition(position);
    } else if (key == "rotation") {
      vec3 degrees(0);
      Codec<vec3>::Read(degrees, value, reading);
      object.SetLocalEulerAngles(degrees);
    } else if (key == "scale") {
      vec3 scale(1);
      Codec<vec3>::Read(scale, value, reading);
      object.SetLocalScale(scale);
    } else if (key == "active") {
      bool active = true;
      Codec<bool>::Read(active, value, reading);
      object.SetActive(active);
    } else if (key == "tag") {
      std::string tag;
      Codec<std::string>::Read(tag, value, reading);
      object.SetTag(std::move(tag));
    } else if (key == "components") {
      for (std::size_t i = 0; i < reading.ListSize(value); ++i) AddComponent(object, value[i], reading, scope);
    } else if (key == "children") {
      for (std::size_t i = 0; i < reading.ListSize(value); ++i) Make(value[i], &object, scope);
    } else if (key != "name" && key != "layer" && key != kFile && key != "remove") {
      // The keys excepted above are no mistakes: Make handles the name, the layer and the mark,
      // and "remove" may be left on an object that was laid over no template.
      reading.Warn(value, Concat("is for \"", key, "\", which objects don't have"));
    }
  }

  static void SetLayer(SceneObject& object, const Value& name, Reading& reading) {
    // A negative number means that no layer has this name. The object then keeps the layer it has,
    // and the names of all 32 are gathered for a suggestion.
    const int layer = Layers::Find(name.Text());
    if (layer < 0) {
      std::vector<std::string> names;
      for (int i = 0; i < 32; ++i) names.push_back(Layers::Name(i));
      reading.Warn(name,
                   "is no layer: add it to resources/layers.json or check its name" + DidYouMean(name.Text(), names));
    } else {
      object.SetLayer(layer);
    }
  }

  void AddComponent(SceneObject& object, const Value& data, Reading& reading, const Scope* scope) {
    const Type* type = Type::Find(data["type"].Text());
    if (!type || !type->IsComponent() || !type->CanCreate()) {
      std::vector<std::string> classes;
      for (const Type* one : Type::All()) {
        if (one->IsComponent()) classes.push_back(one->Name());
      }
      reading.Warn(data, "names no component class in its \"type\": check the spelling, with its namespace" +
                             DidYouMean(data["type"].Text(), classes));
      return;
    }
    // The component is created at once but its data waits, so that components read later in the
    // file exist before any fields are filled.
    _pending.push_back({object.AddAsleep(*type), data, scope});
  }

  Assets& _assets;
  // A list, because inner scopes and pending components keep pointers to its elements, which a
  // growing vector would move.
  std::list<Scope> _scopes;
  std::vector<PendingComponent> _pending;
};

}  // namespace

std::vector<SceneObject*> BuildObjects(const std::vector<Value>& nodes, const std::string& file, SceneObject* parent,
                                       Assets& assets) {
  Scope scope;
  scope.file = file;
  Builder builder(assets);
  // The nodes share this scope, whose roots are complete before ReadComponents reads the first
  // field.
  for (const Value& node : nodes) scope.roots.push_back(builder.Make(node, parent, &scope));
  builder.ReadComponents();
  return scope.roots;
}

}  // namespace engine
