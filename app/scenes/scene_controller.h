#pragma once

#include "engine/data/codecs.h"
#include "engine/objects/world.h"

namespace App {

/// The base of components of which a scene has one, for all to find. A second one ends with its object.
///
///     class Stage : public App::SceneController<Stage> { REFLECTED(Stage) ... };
template <class T>
class SceneController : public engine::Component {
  REFLECTED(SceneController)
 public:
  /// None while no scene has one.
  static T* Instance() { return _instance.Get(); }

 protected:
  virtual void OnCreated() {}
  virtual void OnReleaseResource() {}

  void OnCreate() override {
    if (_instance && _instance != static_cast<T*>(this)) return engine::World::Destroy(Owner());
    _instance = static_cast<T*>(this);
    OnCreated();
  }
  void OnDestroy() override {
    if (_instance != static_cast<T*>(this)) return;
    _instance = nullptr;
    OnReleaseResource();
  }

 private:
  inline static engine::Ref<T> _instance;
};

REFLECT_TEMPLATE((template <class T>), (SceneController<T>), (engine::Component))

}  // namespace App
