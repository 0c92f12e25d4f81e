#pragma once

#include "engine/data/reflect.h"
#include "engine/objects/object.h"

namespace engine {

class Camera;
class Collider;
class SceneObject;
struct Collision;

/// The hooks that the frame calls: each class is listed for those that it overrides.
enum class Hook { Start, FixedUpdate, Update, LateUpdate, Pause, Rendered };

/// A part of a scene object that does something. Derived classes override the hooks they need and are called for
/// those alone. Injected services are there from the first hook on.
class Component : public Object {
  REFLECTED(Component)
 public:
  SceneObject* Owner() const { return _owner; }
  std::string DebugName() const override;

  /// Its own switch, apart from its object's.
  bool Enabled() const { return _enabled; }
  void SetEnabled(bool enabled);
  /// Whether the object is active in the scene and the component enabled.
  bool IsRunning() const { return _running; }

  /// Lets a component that was added asleep run its first hooks.
  void Wake();

  /// The component of a class or interface on the same object, or null.
  template <class T>
  T* Get() const;

  /// Components with a smaller order get their frame hooks first. A derived class sets its own with
  /// `static constexpr int kOrder`.
  static constexpr int kOrder = 0;

  /// For physics and cameras: each calls its hook and logs what that throws.
  void NotifyTriggerEnter(Collider* other);
  void NotifyTriggerExit(Collider* other);
  void NotifyCollisionEnter(const Collision& collision);
  void NotifyRendered(Camera* camera);

  /// Called once all of its file is read, active or not: warns of data that can't work.
  virtual void CheckData([[maybe_unused]] const std::string& file) const {}

 protected:
  /// On a clone, before any hook: takes over what is not reflected from the original, which is of the same class.
  virtual void OnCloned([[maybe_unused]] const Component& original) {}

  // Hooks stay out of `private:` in derived classes, so that classes derived from those still run them.
  virtual void OnCreate() {}       // at the object's first activation
  virtual void OnEnable() {}       // whenever it starts running
  virtual void OnStart() {}        // once, before its first frame
  virtual void OnFixedUpdate() {}  // each physics step
  virtual void OnUpdate() {}
  virtual void OnLateUpdate() {}                         // after tweens and animators
  virtual void OnDisable() {}                            // whenever it stops running
  virtual void OnDestroy() {}                            // at the end, if it was ever created
  virtual void OnPause([[maybe_unused]] bool paused) {}  // the app went to the background or came back
  virtual void OnTriggerEnter([[maybe_unused]] Collider* other) {}
  virtual void OnTriggerExit([[maybe_unused]] Collider* other) {}
  virtual void OnCollisionEnter([[maybe_unused]] const Collision& collision) {}
  virtual void OnRendered([[maybe_unused]] Camera* camera) {}  // a camera on the same object has drawn its picture

 private:
  friend class SceneObject;
  friend class World;

  void CreateOnce();
  void Start();
  void Stop();

  SceneObject* _owner = nullptr;
  bool _enabled = true;
  bool _running = false;
  bool _created = false;
  bool _started = false;
};

}  // namespace engine

#include "engine/objects/scene_object.h"

namespace engine {

template <class T>
T* Component::Get() const {
  return _owner->Get<T>();
}

}  // namespace engine
