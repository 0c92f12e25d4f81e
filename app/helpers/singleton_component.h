#pragma once

#include "engine/container/services.h"
#include "engine/core/names.h"
#include "engine/data/codecs.h"
#include "engine/objects/world.h"

namespace App {

/// The base of components of which the process has one: made at first use, kept across scenes.
///
///     class Album : public App::SingletonComponent<Album> { REFLECTED(Album) ... };
template <class T>
class SingletonComponent : public engine::Component {
  REFLECTED(SingletonComponent)
 public:
  /// None once it was destroyed: it isn't made a second time.
  static const engine::Ref<T>& Instance() {
    if (!_instance && !_isDestroyed) {
      const std::string name = engine::ReadableTypeName(typeid(T).name());
      _instance = engine::SceneObject::Create("~" + name.substr(name.rfind('.') + 1))->template Add<T>();
    }
    return _instance;
  }
  template <class A>
  static A* GetInstanceAs() {
    return dynamic_cast<A*>(Instance().Get());
  }

 protected:
  virtual void OnCreated() {}
  virtual void OnReleaseResource() {}

  void OnCreate() override {
    if (_instance && _instance != static_cast<T*>(this)) return engine::World::Destroy(Owner());
    _instance = static_cast<T*>(this);
    engine::World::KeepAcrossScenes(Owner());
    OnCreated();
  }
  void OnDestroy() override {
    _isDestroyed = true;
    OnReleaseResource();
  }

  engine::Injected<engine::Container> _diContainer;

 private:
  inline static engine::Ref<T> _instance;
  inline static bool _isDestroyed = false;
};

REFLECT_TEMPLATE((template <class T>), (SingletonComponent<T>), (engine::Component), _diContainer)

}  // namespace App
