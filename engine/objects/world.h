#pragma once

#include <array>
#include <vector>

#include "engine/objects/scene_object.h"

namespace engine {

/// All scene objects there are, and the calls of their hooks. One open scene at a time, plus the objects that stay.
class World {
 public:
  static World& Current();

  World();
  ~World();

  /// Ends an object with all below it, or one component, at the end of this frame.
  static void Destroy(SceneObject* object);
  static void Destroy(Component* component);
  /// Takes the object to the top, where it outlives the scene.
  static void KeepAcrossScenes(SceneObject* object);

  const std::vector<SceneObject*>& Roots() const { return _roots; }

  /// The first component of a class or interface in the scene, in the order of the hierarchy.
  template <class T>
  T* Find(bool inactiveToo = false) const;
  template <class T>
  std::vector<T*> FindAll(bool inactiveToo = false) const;
  SceneObject* FindObject(std::string_view name, bool inactiveToo = false) const;

  // Called by the frame and the scenes.
  void StartNew();
  void Call(Hook hook);
  void CallPause(bool paused);
  void DestroyMarked();
  void DestroyScene();
  /// Runs creation hooks of everything under these roots, then `between`, then the enable hooks.
  void WakeAll(const std::vector<SceneObject*>& roots, const Action<>& between);

 private:
  friend class SceneObject;
  friend class Component;

  /// Running components with one hook, by order. They may come and go while it is called.
  class HookList {
   public:
    void Add(Component* component);
    void Remove(Component* component);
    template <class F>
    void Run(const F& call);

   private:
    std::vector<Component*> _components;
    std::vector<Component*> _new;
    int _depth = 0;
    bool _holes = false;
  };

  void AddRoot(SceneObject* object);
  void RemoveRoot(SceneObject* object);
  void ComponentRuns(Component* component);
  void ComponentStops(Component* component);
  void AddToHookLists(Component* component);
  void DeleteTogether(const std::vector<Ref<SceneObject>>& roots);
  void CallDestroyHook(Component* component);
  void Delete(SceneObject* object);
  void Delete(Component* component);

  std::vector<SceneObject*> _roots;
  std::vector<Ref<SceneObject>> _kept;
  std::array<HookList, 6> _hooks;
  std::vector<Ref<Component>> _toStart;
  std::vector<Ref<SceneObject>> _markedObjects;
  std::vector<Ref<Component>> _markedComponents;
};

template <class T>
T* World::Find(bool inactiveToo) const {
  for (const SceneObject* root : _roots) {
    if (T* found = root->GetInChildren<T>(inactiveToo)) return found;
  }
  return nullptr;
}

template <class T>
std::vector<T*> World::FindAll(bool inactiveToo) const {
  std::vector<T*> all;
  for (const SceneObject* root : _roots) {
    const std::vector<T*> below = root->GetAllInChildren<T>(inactiveToo);
    all.insert(all.end(), below.begin(), below.end());
  }
  return all;
}

}  // namespace engine
