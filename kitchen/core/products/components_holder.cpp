/*
 * Reads a table of keyed components and finds its rows by key. The codec rewrites the short form
 * into the long one with an _objects list, has the reflected fields read it, and then validates
 * the rows.
 */
#include "kitchen/core/products/components_holder.h"

#include <nlohmann/json.hpp>

REFLECT(AbstractComponentHolder, DataObject)
REFLECT(ComponentHolder, AbstractComponentHolder, _id, _component)
REFLECT(ComponentsListHolder, AbstractComponentHolder, _id, _components)
REFLECT(UniversalComponentsHolder, void, _objects)
REFLECT(ComponentHolderAdapter, DataObject, _componentsHolder)

std::string ComponentHolder::Id() const {
  const auto* object = As<engine::SceneObject>(_component.Get());
  return _id.empty() && object ? object->Name() : _id;
}

void ComponentHolder::Validate() {
  const IIdProvider* provider = As<IIdProvider>(_component.Get());
  // A key stored here wins over the object's name, which Id() uses only while _id is empty.
  if (_id.empty() && provider) _id = provider->Id();
}

const AbstractComponentHolder* UniversalComponentsHolder::FindHolder(std::string_view key) const {
  for (const auto& holder : _objects) {
    if (holder->Id() == key) return holder.get();
  }
  return nullptr;
}

void UniversalComponentsHolder::Validate() {
  for (const auto& holder : _objects) {
    if (auto* element = dynamic_cast<IValidateElement*>(holder.get())) element->Validate();
  }
}

void engine::Codec<UniversalComponentsHolder>::Read(UniversalComponentsHolder& into, const Value& from,
                                                    Reading& reading) {
  nlohmann::json rows = nlohmann::json::array();
  // "Grab": "Handle" becomes a ComponentHolder row with _id "Grab" and _component "Handle"; a list
  // value becomes a ComponentsListHolder row with _components.
  from.Each([&](std::string_view key, const Value& value) {
    rows.push_back({{"type", value.IsList() ? "ComponentsListHolder" : "ComponentHolder"},
                    {"_id", key},
                    {value.IsList() ? "_components" : "_component", *value.Json()}});
  });
  const nlohmann::json table{{"_objects", rows}};
  // Data that already has _objects, or isn't an object, is read as it stands. The table is passed
  // by pointer, so it must outlive this call.
  reading.Fields(&into, TypeOf<UniversalComponentsHolder>(),
                 from.IsObject() && !from["_objects"] ? Value(&table) : from);
  into.Validate();
}
