/*
 * Holds the roots of all scene objects and drives the hooks of their components. A component that
 * begins to run waits in _toStart until StartNew, then joins a HookList for each hook its type
 * has, and Call and CallPause go through these lists in the order of the types. Destroy only
 * marks, and DestroyMarked deletes later; DestroyScene and the destructor end whole groups through
 * DeleteTogether. Since hooks may create, stop or destroy things at any moment, lists are moved
 * out before they are worked through, and Refs are tested again before use.
 */
#include "engine/objects/world.h"

#include <algorithm>
#include <deque>
#include <utility>

#include "engine/core/log.h"
#include "engine/data/codecs.h"

namespace engine {
namespace {

// Set for the lifetime of a World. Current() and the static functions go through it, so they need
// one to exist.
World* currentWorld = nullptr;

// Indexed by the value of Hook, so the order has to stay the same as in that enum.
constexpr const char* kHookNames[] = {", at its start",       ", in a physics step", ", in its update",
                                      ", in its late update", ", when paused",       ", after drawing"};

bool RunsBefore(const Component* a, const Component* b) {
  return a->GetType().Order() < b->GetType().Order();
}

}  // namespace

World& World::Current() {
  return *currentWorld;
}

World::World() {
  currentWorld = this;
}

// Goes on until no root is left, as destroy hooks may make new ones. The roots are passed as a
// reversed copy, newest first, because _roots shrinks meanwhile. Kept objects go too.
World::~World() {
  while (!_roots.empty()) DeleteTogether({_roots.rbegin(), _roots.rend()});
  // Last, since the destroy hooks above may still ask for the current world.
  currentWorld = nullptr;
}

void World::AddRoot(SceneObject* object) {
  _roots.push_back(object);
}
void World::RemoveRoot(SceneObject* object) {
  std::erase(_roots, object);
}

void World::KeepAcrossScenes(SceneObject* object) {
  // Only roots are compared with _kept when a scene ends; below a parent, the object would go with
  // it.
  object->SetParent(nullptr);
  currentWorld->_kept.emplace_back(object);
}

SceneObject* World::FindObject(std::string_view name, bool inactiveToo) const {
  // The open scene's own objects come before those that stay.
  for (const bool kept : {false, true}) {
    for (SceneObject* root : _roots) {
      if ((std::find(_kept.begin(), _kept.end(), root) != _kept.end()) != kept) continue;
      std::deque<SceneObject*> open{root};
      // Breadth first within a root, so a shallow match wins over a deep one, yet an earlier root
      // wins over a later one at any depth. Skipping an inactive object also skips all below it,
      // as its children are never queued.
      for (; !open.empty(); open.pop_front()) {
        SceneObject* object = open.front();
        if (!inactiveToo && !object->ActiveInHierarchy()) continue;
        if (object->Name() == name) return object;
        open.insert(open.end(), object->_children.begin(), object->_children.end());
      }
    }
  }
  return nullptr;
}

void World::HookList::Add(Component* component) {
  // Doesn't touch _components, which may be in the middle of a Run. The component gets its first
  // call in the next outermost Run.
  _new.push_back(component);
}

void World::HookList::Remove(Component* component) {
  std::erase(_new, component);
  // Leaves a null instead of closing the gap, so that the indices of a Run in progress stay right.
  const auto found = std::find(_components.begin(), _components.end(), component);
  if (found == _components.end()) return;
  *found = nullptr;
  _holes = true;
}

template <class F>
void World::HookList::Run(const F& call) {
  // Only the outermost Run may rearrange the list; a hook that leads to another Run of it finds
  // _depth above 0. Holes go first, because RunsBefore would follow the null pointers.
  if (_depth == 0) {
    if (_holes) std::erase(_components, nullptr);
    _holes = false;
    if (!_new.empty()) {
      std::stable_sort(_new.begin(), _new.end(), RunsBefore);
      const auto old = static_cast<std::ptrdiff_t>(_components.size());
      _components.insert(_components.end(), _new.begin(), _new.end());
      // Both halves are sorted by now, and the merge is stable: orders 0, 5 with new ones -1, 5
      // give -1, 0, 5, 5, the older 5 first.
      std::inplace_merge(_components.begin(), _components.begin() + old, _components.end(), RunsBefore);
      _new.clear();
    }
  }
  ++_depth;
  for (std::size_t i = 0; i < _components.size(); ++i) {
    if (_components[i]) call(_components[i]);
  }
  --_depth;
}

void World::ComponentRuns(Component* component) {
  if (component->GetType().Hooks() == 0) {
    component->_started = true;
  } else if (component->_started) {
    // Started earlier, then stopped and now running again: it goes straight back into the lists
    // without a second OnStart.
    AddToHookLists(component);
  } else {
    _toStart.emplace_back(component);
  }
}

void World::ComponentStops(Component* component) {
  // One that hasn't started is in no list yet. Its entry in _toStart stays, and StartNew passes
  // over it unless it runs again by then.
  if (!component->_started) return;
  for (std::size_t hook = 0; hook < _hooks.size(); ++hook) {
    // The bit at the position of a hook's value tells whether the type has that hook: 0b101 means
    // lists 0 and 2.
    if (component->GetType().Hooks() >> hook & 1u) _hooks[hook].Remove(component);
  }
}

void World::AddToHookLists(Component* component) {
  for (std::size_t hook = 0; hook < _hooks.size(); ++hook) {
    if (component->GetType().Hooks() >> hook & 1u) _hooks[hook].Add(component);
  }
}

void World::StartNew() {
  // Objects made by a start hook start in the same frame; the bound only stops a scene that makes them without end.
  for (int round = 0; round < 100 && !_toStart.empty(); ++round) {
    // Moved out, so that what the start hooks add goes to the next round and not into the list
    // being walked.
    std::vector<Ref<Component>> starting = std::move(_toStart);
    _toStart.clear();
    std::erase_if(starting, [](const Ref<Component>& component) { return !component; });
    std::stable_sort(starting.begin(), starting.end(), [](const Ref<Component>& a, const Ref<Component>& b) {
      return a && b && RunsBefore(a.Get(), b.Get());
    });
    for (const Ref<Component>& ref : starting) {
      Component* component = ref.Get();
      // Tested just before its turn, as an earlier OnStart may have destroyed or stopped it. One
      // that was queued twice starts only once.
      if (!component || !component->_running || component->_started) continue;
      // Set before the hook: if OnStart stops the component, ComponentStops has to see it as
      // started to take it out of the lists again.
      component->_started = true;
      AddToHookLists(component);
      if (component->GetType().Hooks() & 1u << static_cast<int>(Hook::Start)) {
        Guarded([&] { component->OnStart(); }, [&] { return component->DebugName() + kHookNames[0]; });
      }
    }
  }
}

void World::Call(Hook hook) {
  void (Component::*const method)() = hook == Hook::FixedUpdate  ? &Component::OnFixedUpdate
                                      : hook == Hook::LateUpdate ? &Component::OnLateUpdate
                                                                 : &Component::OnUpdate;
  const int index = static_cast<int>(hook);
  _hooks[static_cast<std::size_t>(index)].Run([&](Component* component) {
    Guarded([&] { (component->*method)(); }, [&] { return component->DebugName() + kHookNames[index]; });
  });
}

void World::CallPause(bool paused) {
  _hooks[static_cast<std::size_t>(Hook::Pause)].Run([&](Component* component) {
    Guarded([&] { component->OnPause(paused); },
            [&] { return component->DebugName() + ", when the app paused or resumed"; });
  });
}

void World::Destroy(SceneObject* object) {
  if (object) currentWorld->_markedObjects.emplace_back(object);
}

void World::Destroy(Component* component) {
  if (component) currentWorld->_markedComponents.emplace_back(component);
}

void World::DestroyMarked() {
  while (!_markedObjects.empty() || !_markedComponents.empty()) {
    // Both lists are moved out, because destroy hooks may mark more; the outer loop takes those in
    // the same call.
    const std::vector<Ref<Component>> components = std::move(_markedComponents);
    const std::vector<Ref<SceneObject>> objects = std::move(_markedObjects);
    _markedComponents.clear();
    _markedObjects.clear();
    for (const Ref<Component>& component : components) {
      if (component) Delete(component.Get());
    }
    for (const Ref<SceneObject>& object : objects) {
      if (object) Delete(object.Get());
    }
  }
}

void World::DestroyScene() {
  std::erase_if(_kept, [](const Ref<SceneObject>& object) { return !object; });
  // What the last hooks of a scene make belongs to it; the bound only stops one that makes things without end.
  for (int round = 0; round < 100; ++round) {
    std::vector<Ref<SceneObject>> ending;
    for (SceneObject* root : _roots) {
      if (std::find(_kept.begin(), _kept.end(), root) == _kept.end()) ending.emplace_back(root);
    }
    if (ending.empty()) return;
    DeleteTogether(ending);
  }
}

/// Their last hooks may need each other, or a service among them: none goes before all have had theirs.
void World::DeleteTogether(const std::vector<Ref<SceneObject>>& roots) {
  std::vector<Ref<Component>> components;
  for (const Ref<SceneObject>& root : roots) {
    if (!root) continue;
    root->SetActive(false);
    // Reversed, so that what comes later in the hierarchy has its last hook first.
    const std::vector<Component*> own = root->GetAllInChildren<Component>(true);
    components.insert(components.end(), own.rbegin(), own.rend());
  }
  for (const Ref<Component>& component : components) {
    if (component) CallDestroyHook(component.Get());
  }
  for (const Ref<SceneObject>& root : roots) {
    if (root) Delete(root.Get());
  }
}

void World::CallDestroyHook(Component* component) {
  // Clearing the flag before the call gives each created component one OnDestroy at most, even
  // when DeleteTogether has called it and Delete comes by afterwards, or when the hook itself
  // leads back here.
  if (!std::exchange(component->_created, false)) return;
  Guarded([&] { component->OnDestroy(); }, [&] { return component->DebugName() + ", when destroyed"; });
}

void World::Delete(Component* component) {
  if (component->_running) component->Stop();
  CallDestroyHook(component);
  std::erase(component->_owner->_components, component);
  delete component;
}

// Stops everything first, then deletes children before the object's own components, the last ones
// first. The loops look at the lists anew each time, so they also catch what a destroy hook adds,
// and they end because every deletion takes its entry out of the list.
void World::Delete(SceneObject* object) {
  object->SetActive(false);
  while (!object->_children.empty()) Delete(object->_children.back());
  while (!object->_components.empty()) Delete(object->_components.back());
  object->Detach();
  delete object;
}

void World::WakeAll(const std::vector<SceneObject*>& roots, const Action<>& between) {
  std::vector<Ref<Component>> components;
  for (SceneObject* root : roots) {
    root->_asleep = false;
    // A root that is itself switched off only loses its sleep; its components are left for when it
    // is activated.
    if (root->_activeSelf && !root->_active) root->SpreadActivity(components);
  }
  // The components of all roots are collected before any hook runs, so none is enabled before all
  // have been created. Refs let those go that a creation hook destroys.
  SceneObject::CreateAll(components);
  between();
  SceneObject::EnableAll(components);
}

}  // namespace engine
