#pragma once

#include <algorithm>
#include <string>
#include <utility>
#include <vector>

#include "app/helpers/list_extensions.h"
#include "engine/core/log.h"
#include "engine/core/names.h"
#include "engine/objects/scenes.h"
#include "engine/objects/world.h"

namespace App {

/// Keeps instances of one template for reuse, so that what is often shown isn't made and destroyed over and over. T is
/// the component by which they are handed out. Idle ones wait, inactive, under a holder object. Those that somebody
/// destroyed are forgotten.
template <class T>
class GenericPool {
 public:
  /// Without a container, that of the open scene fills the instances.
  GenericPool(engine::Container* container, engine::Ref<engine::Template> source, int initialCapacity,
              engine::SceneObject* parent = nullptr)
      : _container(container), _template(source) {
    _poolParent = engine::SceneObject::Create(NameOfTemplate() + "Pool", parent);
    for (int i = 0; i < initialCapacity; ++i) {
      if (T* instance = Create(false)) _freePool.push_back(instance);
    }
  }

  /// The one released last, or a new one. Null when the template is missing or lacks the component.
  T* GetObjectFromPool(bool active = true) {
    DropDead();
    T* instance = nullptr;
    if (_freePool.empty()) {
      instance = Create(active);
    } else {
      instance = &*_freePool.back();
      _freePool.pop_back();
      instance->Owner()->SetActive(active);
    }
    if (instance) _inUsePool.push_back(instance);
    return instance;
  }

  /// Only for what is in use: ask IsObjectExistInPool when it may have been released before.
  void ReleaseObject(T* instance) {
    if (!instance) return;
    std::erase(_inUsePool, engine::Ref<T>(instance));
    PutBack(instance);
  }
  void ReleaseAllObjects() {
    for (const engine::Ref<T>& instance : std::exchange(_inUsePool, {})) {
      if (instance) PutBack(instance.Get());
    }
  }

  /// Whether it is handed out.
  bool IsObjectExistInPool(const T* instance) const {
    return instance && std::find(_inUsePool.begin(), _inUsePool.end(), instance) != _inUsePool.end();
  }

  // Those in use, in the order in which they were handed out. Asking for more than there are throws.
  T* GetFirstActiveObject() const { return &*GetAllActiveObjects().at(0); }
  std::vector<engine::Ref<T>> GetRangeActiveObjects(int count) const {
    return ArrayExtensions::SubArray(GetAllActiveObjects(), 0, count);
  }
  /// It changes with the next object taken or released.
  const std::vector<engine::Ref<T>>& GetAllActiveObjects() const {
    DropDead();
    return _inUsePool;
  }

  int ActiveObjectsCount() const { return static_cast<int>(GetAllActiveObjects().size()); }
  int FreeToUseObjectsCount() const {
    DropDead();
    return static_cast<int>(_freePool.size());
  }
  const engine::Ref<engine::Template>& GetContainedTemplate() const { return _template; }
  /// The component as the template describes it, to read its settings from: it has no services and never runs. Null
  /// when the template is missing or lacks it.
  T* GetOrigin() {
    if (!_origin && _template && _template->Node()) {
      _origin = engine::BuildObjects({_template->Node()}, _template->AssetName(), &*_poolParent, Services().GetAssets())
                    .front();
      _origin->SetActive(false);
    }
    return _origin ? _origin->template Get<T>() : nullptr;
  }

  std::string GetInfo() const {
    if (!_template) return "template: null";
    return engine::Concat("template: ", NameOfTemplate(), "; inUsePool: ", ActiveObjectsCount(),
                          "; freePool: ", FreeToUseObjectsCount(), ";");
  }

 private:
  std::string NameOfTemplate() const { return _template ? std::string(_template->Node()["name"].Text()) : ""; }

  engine::Container& Services() const { return _container ? *_container : engine::Scenes::Current().Services(); }

  T* Create(bool active) {
    engine::SceneObject* object = Services().Instantiate(_template.Get(), &*_poolParent);
    T* instance = object ? object->Get<T>() : nullptr;
    if (!instance) {
      engine::LogWarning("a pool can't make ", engine::ReadableTypeName(typeid(T).name()), ": the template \"",
                         NameOfTemplate(), "\" is missing or lacks this component");
      if (object) engine::World::Destroy(object);
      return nullptr;
    }
    object->SetActive(active);
    return instance;
  }

  void DropDead() const {
    std::erase(_freePool, nullptr);
    std::erase(_inUsePool, nullptr);
  }

  void PutBack(T* instance) {
    _freePool.push_back(instance);
    instance->Owner()->SetActive(false);
    instance->Owner()->SetParent(&*_poolParent);
  }

  engine::Container* _container;
  engine::Ref<engine::Template> _template;
  engine::Ref<engine::SceneObject> _poolParent;
  engine::Ref<engine::SceneObject> _origin;       // built when it is first asked for
  mutable std::vector<engine::Ref<T>> _freePool;  // the last released on top
  mutable std::vector<engine::Ref<T>> _inUsePool;
};

}  // namespace App
