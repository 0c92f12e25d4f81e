/*
 * Gives each kind of collider its solid and keeps that, with its pose and bounds, in step with the
 * object. Nothing here reacts to a move: whoever asks goes through SyncWithObject, which compares
 * transform versions and calls the derived class's MakeSolid only for a new shape or scale.
 * Raycasts test the solid itself; sweeps, overlaps and the simulation take the Bullet shape that
 * GetShape builds on demand. Code that reads _pose directly must sync first, as Body, GetShape and
 * GetBounds do.
 */
#include "engine/physics/collider.h"

#include <algorithm>
#include <numeric>

#include "engine/core/log.h"
#include "engine/data/codecs.h"
#include "engine/drawing/mesh.h"
#include "engine/drawing/renderer.h"
#include "engine/physics/bullet_shape.h"
#include "engine/physics/physics.h"

namespace engine {

REFLECT(Collider, Component, _isTrigger, _friction, _bounce)
REFLECT(BoxCollider, Collider, _center, _size)
REFLECT(BallCollider, Collider, _center, _radius)
REFLECT(CapsuleCollider, Collider, _center, _radius, _height, _axis)
REFLECT(MeshCollider, Collider, _mesh, _convex)

void Collider::OnEnable() {
  Physics::Current().Add(this);
}

void Collider::OnDisable() {
  _simulated.reset();
  Physics::Current().Remove(this);
}

// The answer is kept only while this collider runs: Physics makes running colliders forget it when
// a body comes or goes, and one that is switched off would miss that. Syncing first drops it after
// a change of transform.
RigidBody* Collider::Body() const {
  SyncWithObject();
  if (_bodyKnown && IsRunning()) return _body;
  _bodyKnown = true;
  _body = nullptr;
  for (const SceneObject* object = Owner(); object && !_body; object = object->Parent()) {
    RigidBody* body = object->Get<RigidBody>();
    if (body && body->IsRunning()) _body = body;
  }
  return _body;
}

void Collider::SyncWithObject() const {
  const SceneObject& object = *Owner();
  if (object.TransformVersion() == _transformVersion && !_shapeDirty) return;
  _transformVersion = object.TransformVersion();
  _bodyKnown = false;  // it may have another parent
  const vec3 scale = object.WorldScale();
  // A turned object's scale is never twice the same to the last digit.
  const bool scaled = glm::any(glm::greaterThan(glm::abs(scale - _scale), glm::abs(scale) * 1e-4f));
  // At a scale of 2, a difference of up to 0.0002 keeps the solid. _scale stays the one that the
  // solid was built with, so slow growth adds up until it counts.
  if (_shapeDirty || scaled) {
    _shapeDirty = false;
    _scale = scale;
    _localPose = {};
    _solid = MakeSolid(scale, _localPose);
    _shape.reset();
  }
  _pose = Solid::Pose{object.Position(), object.Rotation()} * _localPose;
  _bounds = _solid.BoundsAt(_pose);
}

const std::shared_ptr<SimulatedShape>& Collider::GetShape() const {
  const RigidBody* body = Body();
  const bool falls = body && !body->IsKinematic() && !_isTrigger;
  // Only a surface takes another shape for falling; the other kinds keep theirs when the body
  // turns kinematic or back.
  const bool fits = _shape && (_shape->falls == falls || _solid.kind != Solid::Kind::Surface);
  if (!fits) _shape = MakeSimulatedShape(_solid, falls, this);
  return _shape;
}

Bounds Collider::GetBounds() const {
  SyncWithObject();
  return _bounds;
}

Hit Collider::Raycast(const Ray& ray, float distance) const {
  if (!IsRunning()) return {};
  SyncWithObject();
  if (!RayEntersBounds(_bounds, ray, distance)) return {};
  const quat back = glm::conjugate(_pose.rotation);
  // The ray is brought into the solid's own space. Turning and shifting keep lengths, so the
  // distance found there holds in the world too.
  const auto hit = _solid.Raycast({back * (ray.origin - _pose.position), back * ray.direction}, distance);
  if (!hit) return {};
  return {const_cast<Collider*>(this), ray.At(hit->distance), _pose.rotation * hit->normal, hit->distance};
}

void Collider::Ignore(Collider* other, bool ignored) {
  if (!other || other == this) return;
  std::erase_if(_ignored, [&](const Ref<Collider>& old) { return !old || old == other; });
  // Ignore may have been called on either side before, so both lists are cleared; an entry left in
  // one would still keep the two apart.
  std::erase(other->_ignored, this);
  if (ignored) _ignored.emplace_back(other);
  // Both enter the simulation anew, without the contact that they may have.
  for (Collider* collider : {this, other}) {
    collider->_simulated.reset();
    if (RigidBody* body = collider->Body()) body->_simulated.reset();
  }
}

bool Collider::MayTouch(const Collider& other) const {
  const auto has = [](const std::vector<Ref<Collider>>& ignored, const Collider* collider) {
    return std::find(ignored.begin(), ignored.end(), collider) != ignored.end();
  };
  return !has(_ignored, &other) && !has(other._ignored, this) && (!Body() || Body() != other.Body()) &&
         Physics::Current().LayersMeet(Owner()->Layer(), other.Owner()->Layer());
}

Solid BoxCollider::MakeSolid(const vec3& scale, Solid::Pose& localPose) const {
  localPose.position = _center * scale;
  Solid solid;
  solid.half = glm::abs(_size * scale) * 0.5f;
  return solid;
}

Solid BallCollider::MakeSolid(const vec3& scale, Solid::Pose& localPose) const {
  localPose.position = _center * scale;
  Solid solid;
  solid.kind = Solid::Kind::Ball;
  // A ball can't be stretched, so the largest scale counts: radius 0.5 at (1, 2, -3) gives 1.5.
  solid.radius = _radius * std::max({std::abs(scale.x), std::abs(scale.y), std::abs(scale.z)});
  return solid;
}

Solid CapsuleCollider::MakeSolid(const vec3& scale, Solid::Pose& localPose) const {
  localPose.position = _center * scale;
  if (_axis == Axis::X) localPose.rotation = FromEuler({0, 0, 90});
  if (_axis == Axis::Z) localPose.rotation = FromEuler({90, 0, 0});
  const int along = static_cast<int>(_axis);
  const vec3 size = glm::abs(scale);
  Solid solid;
  solid.kind = Solid::Kind::Capsule;
  solid.radius = _radius * std::max(size[(along + 1) % 3], size[(along + 2) % 3]);
  // From the middle to the centre of a round end: height 2 and radius 0.5 at scale 1 give 1 - 0.5
  // = 0.5. A capsule no higher than wide gets 0 and is a ball.
  solid.reach = std::max(0.0f, _height * size[along] * 0.5f - solid.radius);
  return solid;
}

void MeshCollider::SetMesh(const Ref<Mesh>& mesh) {
  _mesh = mesh;
  _unscaled = {};
  MarkShapeDirty();
}

void MeshCollider::SetConvex(bool convex) {
  _convex = convex;
  _unscaled = {};
  MarkShapeDirty();
}

Solid MeshCollider::MakeSolid(const vec3& scale, Solid::Pose& localPose) const {
  // Kept without scale, so that a new scale needs no new hull. Without a mesh it stays empty, and
  // the next rebuild looks again.
  if (_unscaled.points.empty()) {
    const MeshRenderer* drawn = Get<MeshRenderer>();
    const Ref<Mesh> mesh = _mesh || !drawn ? _mesh : drawn->GetMesh();
    _unscaled.kind = Solid::Kind::Surface;
    if (!mesh) {
      LogWarning(DebugName(), " has no \"_mesh\", and its object draws none: nothing can touch it");
    } else if (_convex) {
      _unscaled = Solid::HullOf(mesh->Data().positions);
    } else {
      _unscaled.points = mesh->Data().positions;
      _unscaled.indices = mesh->Data().indices;
    }
  }
  Solid solid = _unscaled;
  Bounds bounds;
  for (vec3& point : solid.points) bounds.Include(point *= scale);
  if (bounds.Empty()) return solid;
  // Reversing the whole list keeps the triples together: a b c d e f becomes f e d c b a. Two
  // mirrored axes cancel out, hence the product.
  if (scale.x * scale.y * scale.z < 0) std::ranges::reverse(solid.indices);  // a mirror turns the winding round
  // It is the centre of mass too, and the middle of a wedge's bounds may lie outside the wedge.
  const vec3 mean = std::accumulate(solid.points.begin(), solid.points.end(), vec3(0)) / float(solid.points.size());
  localPose.position = _convex ? mean : bounds.Center();
  for (vec3& point : solid.points) point -= localPose.position;
  return solid;
}

}  // namespace engine
