#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "engine/core/math.h"
#include "engine/data/reflect.h"
#include "engine/objects/layers.h"
#include "engine/objects/object.h"

namespace engine {

class Component;
class World;

/// A node of the scene graph with its transform. It owns its components and its children.
class SceneObject final : public Object {
  REFLECTED(SceneObject)
 public:
  /// A new, empty, active object of the open scene. World::Destroy ends it.
  static SceneObject* Create(std::string name, SceneObject* parent = nullptr);

  /// A deep copy of the living object under `parent`, with the same local pose. Components get the present values of
  /// their reflected members, services too; references to what was copied along point to the copies.
  SceneObject* Clone(SceneObject* parent) const;
  /// The same, but no hook runs until `Wake`.
  SceneObject* CloneAsleep(SceneObject* parent) const;

  const std::string& Name() const { return _name; }
  void SetName(std::string name) { _name = std::move(name); }
  /// "Kitchen/Table/Plate".
  std::string Path() const;
  std::string DebugName() const override { return Path(); }

  // Activity. Switching an object on runs the creation and enable hooks of all that becomes active, inside the call.
  bool ActiveSelf() const { return _activeSelf; }
  bool ActiveInHierarchy() const { return _active; }
  void SetActive(bool active);
  /// Counts how often it became active: whoever must stop with the object's activity compares it.
  std::uint32_t Activations() const { return _activations; }

  // Layers, by which cameras, casts and contacts choose; and one tag.
  int Layer() const { return _layer; }
  void SetLayer(int layer) { _layer = layer; }
  void SetLayerRecursively(int layer);
  /// An unknown name is a warning and changes nothing.
  void SetLayerRecursively(std::string_view name);
  const std::string& Tag() const { return _tag; }
  void SetTag(std::string tag) { _tag = std::move(tag); }

  // Family.
  SceneObject* Parent() const { return _parent; }
  void SetParent(SceneObject* parent, bool keepWorldPose = true);
  std::span<SceneObject* const> Children() const { return _children; }
  int ChildCount() const { return static_cast<int>(_children.size()); }
  SceneObject* Child(int index) const { return _children[static_cast<std::size_t>(index)]; }
  bool IsInside(const SceneObject* ancestor) const;  // itself included
  /// A descendant by its path of names ("Hand/Finger"), or null.
  SceneObject* Find(std::string_view path) const;
  /// The first descendant of that name at any depth, or null; nearer ones first.
  SceneObject* FindAnywhere(std::string_view name) const;

  // Pose.
  const vec3& LocalPosition() const { return _localPosition; }
  const quat& LocalRotation() const { return _localRotation; }
  const vec3& LocalScale() const { return _localScale; }
  vec3 LocalEulerAngles() const { return ToEuler(_localRotation); }
  void SetLocalPosition(const vec3& position) { _localPosition = position, MarkWorldDirty(); }
  void SetLocalRotation(const quat& rotation) { _localRotation = rotation, _axesDirty = true, MarkWorldDirty(); }
  void SetLocalScale(const vec3& scale) { _localScale = scale, _axesDirty = true, MarkWorldDirty(); }
  void SetLocalEulerAngles(const vec3& degrees) { SetLocalRotation(FromEuler(degrees)); }

  vec3 Position() const { return vec3(WorldMatrix()[3]); }
  quat Rotation() const;
  vec3 EulerAngles() const { return ToEuler(Rotation()); }
  /// Negative along mirrored axes; exact unless it is turned under an unevenly scaled parent.
  vec3 WorldScale() const;
  void SetPosition(const vec3& position);
  void SetRotation(const quat& rotation);
  void SetEulerAngles(const vec3& degrees) { SetRotation(FromEuler(degrees)); }

  const mat4& WorldMatrix() const {
    if (_worldDirty) UpdateWorldMatrix();
    return _world;
  }
  /// Rises whenever its world matrix changes: what follows the object compares it with the last one seen.
  std::uint32_t TransformVersion() const {
    if (_worldDirty) UpdateWorldMatrix();
    return _transformVersion;
  }
  vec3 Right() const { return Rotation() * kRight; }
  vec3 Up() const { return Rotation() * kUp; }
  vec3 Forward() const { return Rotation() * kForward; }
  vec3 ToWorld(const vec3& localPoint) const { return vec3(WorldMatrix() * vec4(localPoint, 1)); }
  vec3 ToLocal(const vec3& worldPoint) const { return vec3(glm::inverse(WorldMatrix()) * vec4(worldPoint, 1)); }

  // Components, by class or interface.
  std::span<Component* const> Components() const { return _components; }
  template <class T>
  T* Get() const;
  template <class T>
  std::vector<T*> GetAll() const;
  /// On itself or the nearest ancestor.
  template <class T>
  T* GetInParents() const;
  /// On itself or below, depth first. Inactive objects are passed over unless asked for.
  template <class T>
  T* GetInChildren(bool inactiveToo = false) const;
  template <class T>
  std::vector<T*> GetAllInChildren(bool inactiveToo = false) const;

  /// Adds a component that needs no services; the container's AddComponent fills them in.
  template <class T>
  T* Add() {
    return static_cast<T*>(Add(TypeOf<T>()));
  }
  Component* Add(const Type& type);

  // For the loader and the container: fill what sleeps, then let it wake up.
  static SceneObject* CreateAsleep(std::string name, SceneObject* parent);
  Component* AddAsleep(const Type& type);
  void Wake();

 private:
  friend class Component;
  friend class World;

  explicit SceneObject(std::string name) : _name(std::move(name)) {}
  ~SceneObject() override;

  void MarkWorldDirty() {
    if (!_worldDirty) SpreadWorldDirty();
  }
  void UpdateActivity();
  void SpreadActivity(std::vector<Ref<Component>>& components);
  void SpreadInactivity(std::vector<Ref<Component>>& components);
  static void CreateAll(const std::vector<Ref<Component>>& components);
  static void EnableAll(const std::vector<Ref<Component>>& components);
  void SpreadWorldDirty();
  void UpdateWorldMatrix() const;
  void Detach();

  // What each frame touches stands together.
  SceneObject* _parent = nullptr;
  std::vector<SceneObject*> _children;
  mutable bool _worldDirty = true;  // if so, all its descendants are too
  mutable bool _axesDirty = true;   // or changed its size
  bool _activeSelf = true;
  bool _active = false;
  bool _asleep = false;  // being filled: not active yet, whatever its switch says
  vec3 _localPosition{0};
  mutable glm::mat3 _axes{1};  // the local rotation and scale, as matrices want them
  mutable std::uint32_t _transformVersion = 0;
  mutable mat4 _world{1};
  quat _localRotation{1, 0, 0, 0};
  vec3 _localScale{1};
  std::vector<Component*> _components;
  int _layer = 0;
  std::uint32_t _activations = 0;
  std::string _name;
  std::string _tag;
};

}  // namespace engine

#include "engine/objects/component.h"

namespace engine {

template <class T>
T* SceneObject::Get() const {
  for (Component* component : _components) {
    if (T* found = dynamic_cast<T*>(component)) return found;
  }
  return nullptr;
}

template <class T>
std::vector<T*> SceneObject::GetAll() const {
  std::vector<T*> all;
  for (Component* component : _components) {
    if (T* found = dynamic_cast<T*>(component)) all.push_back(found);
  }
  return all;
}

template <class T>
T* SceneObject::GetInParents() const {
  for (const SceneObject* object = this; object; object = object->_parent) {
    if (T* found = object->Get<T>()) return found;
  }
  return nullptr;
}

template <class T>
T* SceneObject::GetInChildren(bool inactiveToo) const {
  if (!inactiveToo && !_active) return nullptr;
  if (T* found = Get<T>()) return found;
  for (const SceneObject* child : _children) {
    if (T* found = child->GetInChildren<T>(inactiveToo)) return found;
  }
  return nullptr;
}

template <class T>
std::vector<T*> SceneObject::GetAllInChildren(bool inactiveToo) const {
  if (!inactiveToo && !_active) return {};
  std::vector<T*> all = GetAll<T>();
  for (const SceneObject* child : _children) {
    const std::vector<T*> below = child->GetAllInChildren<T>(inactiveToo);
    all.insert(all.end(), below.begin(), below.end());
  }
  return all;
}

}  // namespace engine
