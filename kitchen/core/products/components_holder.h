#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/data/codecs.h"
#include "kitchen/core/products/i_interaction_element.h"

/// Completes what data left out, once it is read.
class IValidateElement {
 public:
  virtual ~IValidateElement() = default;
  virtual void Validate() = 0;
};

/// One row of a table of components. Data names objects; each stands for itself and for all of its components.
class AbstractComponentHolder : public engine::DataObject {
  REFLECTED(AbstractComponentHolder)
 public:
  virtual std::string Id() const = 0;

  /// None unless all are a T. What is missing or destroyed is an empty entry.
  template <class T>
  std::optional<std::vector<engine::Ref<T>>> GetData() const {
    std::vector<engine::Ref<T>> all;
    for (const engine::Ref<engine::Object>& entry : Entries()) {
      T* found = As<T>(entry.Get());
      if (entry && !found) return std::nullopt;
      all.emplace_back(found);
    }
    return all;
  }

 protected:
  virtual std::vector<engine::Ref<engine::Object>> Entries() const = 0;

  template <class T>
  static T* As(engine::Object* entry) {
    if (T* itself = dynamic_cast<T*>(entry)) return itself;
    auto* object = dynamic_cast<engine::SceneObject*>(entry);
    return object ? object->Get<T>() : nullptr;
  }
};

class ComponentHolder : public AbstractComponentHolder, public IValidateElement {
  REFLECTED(ComponentHolder)
 public:
  /// Without a key of its own, the name of its object.
  std::string Id() const override;
  /// An empty key becomes the one that its component gives itself.
  void Validate() override;

 protected:
  std::vector<engine::Ref<engine::Object>> Entries() const override { return {_component}; }

 private:
  std::string _id;
  engine::Ref<engine::Object> _component;
};

class ComponentsListHolder : public AbstractComponentHolder {
  REFLECTED(ComponentsListHolder)
 public:
  std::string Id() const override { return _id; }

 protected:
  std::vector<engine::Ref<engine::Object>> Entries() const override { return _components; }

 private:
  std::string _id;
  std::vector<engine::Ref<engine::Object>> _components;
};

/// The waypoints, renderers and props of a product that stations look up by a key. Data writes it as a table, or as
/// {"_objects": [...]} with a holder for each row:
///
///     "_componentsHolder": {"Grab": "Handle", "Halves": ["Top", "Bottom"]}
struct UniversalComponentsHolder : IValidateElement {
  REFLECTED_RECORD(UniversalComponentsHolder)

  /// The first with that key, or none.
  const AbstractComponentHolder* FindHolder(std::string_view key) const;
  template <class T>
  std::optional<std::vector<engine::Ref<T>>> GetDataList(std::string_view key) const {
    const AbstractComponentHolder* holder = FindHolder(key);
    return holder ? holder->GetData<T>() : std::nullopt;
  }
  template <class T>
  engine::Ref<T> GetData(std::string_view key) const {
    const auto all = GetDataList<T>(key);
    return all && !all->empty() ? all->front() : nullptr;
  }
  void Validate() override;

 private:
  std::vector<std::unique_ptr<AbstractComponentHolder>> _objects;
};

template <>
struct engine::Codec<UniversalComponentsHolder> {
  static void Read(UniversalComponentsHolder& into, const Value& from, Reading& reading);
};

/// Such a table as one of a product's interaction elements.
class ComponentHolderAdapter : public engine::DataObject, public IInteractionElement {
  REFLECTED(ComponentHolderAdapter)
 public:
  const UniversalComponentsHolder& ComponentsHolder() const { return _componentsHolder; }

 private:
  UniversalComponentsHolder _componentsHolder;
};
