/*
 * Keeps the scene tree: who is whose child, what is active, and where things stand. Objects are
 * made asleep, filled, then woken; waking, switching and moving to another parent all meet in
 * UpdateActivity, which first marks the whole subtree and only then runs hooks. Poses are stored
 * locally, and world matrices are worked out when asked for, with dirty flags spreading down the
 * tree and updates pulling from the parent.
 */
#include "engine/objects/scene_object.h"

#include <algorithm>
#include <cmath>
#include <deque>

#include "engine/data/codecs.h"
#include "engine/objects/world.h"

namespace engine {

REFLECT(SceneObject, Object, SetActive, SetName)

SceneObject* SceneObject::Create(std::string name, SceneObject* parent) {
  SceneObject* object = CreateAsleep(std::move(name), parent);
  object->Wake();
  return object;
}

SceneObject* SceneObject::CreateAsleep(std::string name, SceneObject* parent) {
  SceneObject* object = new SceneObject(std::move(name));
  // Only the top of a sleeping tree carries the mark, so waking that one object lets
  // SpreadActivity reach everything below it.
  object->_asleep = !parent || parent->_active;  // below a parent that sleeps it can't wake up anyway
  if (parent) {
    object->_layer = parent->_layer;
    object->_parent = parent;
    parent->_children.push_back(object);
  } else {
    World::Current().AddRoot(object);
  }
  return object;
}

SceneObject* SceneObject::Clone(SceneObject* parent) const {
  SceneObject* clone = CloneAsleep(parent);
  clone->Wake();
  return clone;
}

// Works in two passes: the first makes every object and component and notes the pairs, the second
// copies the fields. A reference to something later in the tree thus already finds its copy.
SceneObject* SceneObject::CloneAsleep(SceneObject* parent) const {
  CloneMap clones;
  std::vector<std::pair<const Component*, Component*>> components;
  const auto copyTree = [&](const auto& self, const SceneObject& from, SceneObject* under) -> SceneObject* {
    SceneObject* to = CreateAsleep(from._name, under);
    clones.Add(&from, to);
    // These are set without the setters because a new object starts with both dirty flags up.
    to->_activeSelf = from._activeSelf;
    to->_layer = from._layer;
    to->_tag = from._tag;
    to->_localPosition = from._localPosition;
    to->_localRotation = from._localRotation;
    to->_localScale = from._localScale;
    for (const Component* original : from._components) {
      Component* clone = to->AddAsleep(original->GetType());
      if (!clone) continue;
      clone->_enabled = original->_enabled;
      clones.Add(original, clone);
      components.emplace_back(original, clone);
    }
    for (const SceneObject* child : from._children) self(self, *child, to);
    return to;
  };
  // Growing the copy straight under a parent inside the original would add to a list of children
  // that is still being walked.
  SceneObject* root = copyTree(copyTree, *this, nullptr);  // apart at first: `parent` may lie inside the original
  for (const auto& [original, clone] : components) {
    original->GetType().CloneFields(static_cast<Object*>(clone), static_cast<const Object*>(original), clones);
    clone->OnCloned(*original);
  }
  // The root was made without a parent and so sleeps, which keeps this move from running hooks.
  root->SetParent(parent, false);
  return root;
}

SceneObject::~SceneObject() = default;  // World::Delete has emptied it

std::string SceneObject::Path() const {
  return _parent ? _parent->Path() + "/" + _name : _name;
}

void SceneObject::SetActive(bool active) {
  if (_activeSelf == active) return;
  _activeSelf = active;
  UpdateActivity();
}

void SceneObject::Wake() {
  _asleep = false;
  UpdateActivity();
}

void SceneObject::UpdateActivity() {
  // Each object's _active already sums up its ancestors, so looking at the parent alone is enough.
  const bool active = _activeSelf && !_asleep && (!_parent || _parent->_active);
  if (active == _active) return;
  // Hooks may add or end components and objects, so the loops walk a gathered list of references,
  // not the live tree. What a hook adds is not in the list and depends on its own Wake.
  std::vector<Ref<Component>> components;
  if (active) {
    SpreadActivity(components);
    // Every OnCreate in the subtree comes before the first OnEnable of this pass, parents ahead of
    // children, so OnEnable can count on its neighbours being created.
    CreateAll(components);
    EnableAll(components);
  } else {
    SpreadInactivity(components);
    for (const Ref<Component>& component : components) {
      // An earlier OnDisable may have switched the object on again, hence the new look at its
      // activity.
      if (component && component->_running && !component->_owner->_active) component->Stop();
    }
  }
}

void SceneObject::SpreadActivity(std::vector<Ref<Component>>& components) {
  _active = true;
  ++_activations;
  components.insert(components.end(), _components.begin(), _components.end());
  for (SceneObject* child : _children) {
    // A child that is switched off or asleep keeps its whole subtree out.
    if (child->_activeSelf && !child->_asleep && !child->_active) child->SpreadActivity(components);
  }
}

void SceneObject::SpreadInactivity(std::vector<Ref<Component>>& components) {
  _active = false;
  components.insert(components.end(), _components.begin(), _components.end());
  for (SceneObject* child : _children) {
    if (child->_active) child->SpreadInactivity(components);
  }
}

void SceneObject::CreateAll(const std::vector<Ref<Component>>& components) {
  for (const Ref<Component>& component : components) {
    // A component skipped because an earlier hook switched its object off is created at the next
    // activation.
    if (component && component->_owner->_active) component->CreateOnce();
  }
}

void SceneObject::EnableAll(const std::vector<Ref<Component>>& components) {
  for (const Ref<Component>& component : components) {
    // OnCreate may already have started it through SetEnabled.
    if (component && component->_owner->_active && component->_enabled && !component->_running) component->Start();
  }
}

void SceneObject::SetLayerRecursively(int layer) {
  _layer = layer;
  for (SceneObject* child : _children) child->SetLayerRecursively(layer);
}

void SceneObject::SetLayerRecursively(std::string_view name) {
  const int layer = Layers::Find(name);
  if (layer < 0) return LogWarning(Path(), ": there is no layer \"", name, "\" in resources/layers.json");
  SetLayerRecursively(layer);
}

void SceneObject::Detach() {
  if (_parent) {
    std::erase(_parent->_children, this);
    _parent = nullptr;
  } else {
    World::Current().RemoveRoot(this);
  }
}

void SceneObject::SetParent(SceneObject* parent, bool keepWorldPose) {
  if (parent == _parent) return;
  if (parent && parent->IsInside(this)) {
    LogError(Path(), " can't become a child of ", parent->Path(), ", which lies inside it");
    return;
  }
  // The world pose hangs on the old parent, so it must be read before Detach.
  const vec3 position = Position();
  const quat rotation = Rotation();
  const vec3 scale = WorldScale();
  Detach();
  _parent = parent;
  if (parent) {
    parent->_children.push_back(this);
  } else {
    World::Current().AddRoot(this);
  }
  MarkWorldDirty();
  if (keepWorldPose) {
    const vec3 outer = parent ? parent->WorldScale() : vec3(1);
    // World scale 2 under a parent of scale 4 gives 0.5; where the parent's scale is 0, 1 avoids
    // the division. Writing the field directly leaves _axesDirty alone, but SetRotation below
    // raises it.
    for (int axis = 0; axis < 3; ++axis) _localScale[axis] = outer[axis] == 0 ? 1 : scale[axis] / outer[axis];
    SetRotation(rotation);
    SetPosition(position);
  }
  UpdateActivity();
}

bool SceneObject::IsInside(const SceneObject* ancestor) const {
  for (const SceneObject* object = this; object; object = object->_parent) {
    if (object == ancestor) return true;
  }
  return false;
}

SceneObject* SceneObject::Find(std::string_view path) const {
  // "Hand/Finger" looks for "Hand" here and passes "Finger" on. Among children of the same name,
  // the search goes on until one of them holds the rest.
  const std::size_t slash = path.find('/');
  const std::string_view name = path.substr(0, slash);
  for (SceneObject* child : _children) {
    if (child->_name != name) continue;
    if (slash == std::string_view::npos) return child;
    if (SceneObject* found = child->Find(path.substr(slash + 1))) return found;
  }
  return nullptr;
}

SceneObject* SceneObject::FindAnywhere(std::string_view name) const {
  // The queue takes the tree level by level, which is what puts nearer objects first; the object
  // itself is not compared.
  std::deque<const SceneObject*> open{this};
  for (; !open.empty(); open.pop_front()) {
    for (SceneObject* child : open.front()->_children) {
      if (child->_name == name) return child;
      open.push_back(child);
    }
  }
  return nullptr;
}

/// -1 for each of the object's own axes that it or its ancestors mirror.
static vec3 MirroredAxes(const SceneObject* object) {
  vec3 signs(1);
  for (; object; object = object->Parent()) {
    // Two mirrors on the same axis cancel out: -1 times -1 is 1.
    for (int axis = 0; axis < 3; ++axis) signs[axis] *= object->LocalScale()[axis] < 0 ? -1.0f : 1.0f;
  }
  return signs;
}

/// The rotation as it looks in a mirror: its axis is a pseudovector.
static quat Reflected(const quat& rotation, const vec3& signs) {
  // With signs (-1, 1, 1) the product is -1, so (x, y, z) becomes (x, -y, -z): turns about the
  // mirrored axis stay, the others reverse. Doing it twice gives the original back.
  return quat(rotation.w, vec3(rotation.x, rotation.y, rotation.z) * signs * (signs.x * signs.y * signs.z));
}

quat SceneObject::Rotation() const {
  quat rotation = _localRotation;
  // Goes upwards: each ancestor first mirrors the rotation gathered so far, then adds its own. The
  // object's own scale plays no part.
  for (const SceneObject* above = _parent; above; above = above->_parent) {
    const vec3 signs = glm::mix(vec3(1), vec3(-1), glm::lessThan(above->_localScale, vec3(0)));
    rotation = above->_localRotation * Reflected(rotation, signs);
  }
  return rotation;
}

vec3 SceneObject::WorldScale() const {
  if (!_parent) return _localScale;
  // The transpose of a rotation is its inverse, so this leaves the scale on the diagonal: 2 under
  // a parent mirrored in x reads -2 there. Skew from uneven parents lands off the diagonal and is
  // dropped.
  const glm::mat3 unturned = glm::transpose(glm::mat3_cast(Rotation())) * glm::mat3(WorldMatrix());
  return {unturned[0][0], unturned[1][1], unturned[2][2]};
}

void SceneObject::SetPosition(const vec3& position) {
  const vec3 local = _parent ? _parent->ToLocal(position) : position;
  // Inside something that is scaled to nothing all places are one, and it keeps its own for later.
  if (std::isfinite(local.x + local.y + local.z)) SetLocalPosition(local);
}

void SceneObject::SetRotation(const quat& rotation) {
  if (!_parent) return SetLocalRotation(rotation);
  // Undoes Rotation: the parent's turn is taken off, then Reflected with the combined signs of all
  // ancestors cancels the mirroring. Normalizing keeps rounding errors from building up.
  SetLocalRotation(Reflected(glm::normalize(glm::inverse(_parent->Rotation()) * rotation), MirroredAxes(_parent)));
}

void SceneObject::SpreadWorldDirty() {
  _worldDirty = true;
  for (SceneObject* child : _children) {
    // A dirty child's descendants are dirty already, so the walk can stop there. Anything that
    // clears the flag has to keep that rule.
    if (child->_worldDirty) continue;
    if (child->_children.empty()) {
      child->_worldDirty = true;
    } else {
      child->SpreadWorldDirty();
    }
  }
}

// Asking the parent for its matrix updates the ancestors first, so flags clear from the top down
// and no clean object is left below a dirty one.
void SceneObject::UpdateWorldMatrix() const {
  if (_axesDirty) {
    _axes = glm::mat3_cast(_localRotation);
    // Scaling column by column applies the scale before the rotation. A mere move reuses these
    // axes.
    for (int axis = 0; axis < 3; ++axis) _axes[axis] *= _localScale[axis];
    _axesDirty = false;
  }
  if (_parent) {
    // An affine product by hand: the last row is known, which saves a quarter of the work.
    const mat4& outer = _parent->WorldMatrix();
    const vec4 x = outer[0], y = outer[1], z = outer[2];
    _world[0] = x * _axes[0].x + y * _axes[0].y + z * _axes[0].z;
    _world[1] = x * _axes[1].x + y * _axes[1].y + z * _axes[1].z;
    _world[2] = x * _axes[2].x + y * _axes[2].y + z * _axes[2].z;
    _world[3] = x * _localPosition.x + y * _localPosition.y + z * _localPosition.z + outer[3];
  } else {
    _world = mat4(_axes);
    _world[3] = vec4(_localPosition, 1);
  }
  // Counts updates, not setter calls: several changes between two reads raise it once.
  ++_transformVersion;
  _worldDirty = false;
}

Component* SceneObject::AddAsleep(const Type& type) {
  Object* made = type.IsComponent() ? type.Create() : nullptr;
  if (!made) {
    LogError(Path(), ": ", type.Name(), " can't be added as a component");
    return nullptr;
  }
  Component* component = static_cast<Component*>(made);
  // No hook runs here, even on an active object; the component waits for its Wake or the object's
  // next activation.
  component->_owner = this;
  _components.push_back(component);
  return component;
}

Component* SceneObject::Add(const Type& type) {
  Component* component = AddAsleep(type);
  if (component) component->Wake();
  return component;
}

}  // namespace engine
