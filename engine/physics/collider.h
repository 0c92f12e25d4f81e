#pragma once

#include <limits>
#include <memory>
#include <vector>

#include "engine/data/enumeration.h"
#include "engine/objects/component.h"
#include "engine/physics/solid.h"

namespace engine {

class Mesh;
class RigidBody;

/// What a raycast or sweep hit. The normal faces where it came from.
struct Hit {
  Ref<Collider> collider;
  vec3 point{0};
  vec3 normal{0};
  float distance = 0;
  explicit operator bool() const { return bool(collider); }
};

/// Two colliders that began to touch, as one of them sees it.
struct Collision {
  Collider* own;
  Collider* other;
  vec3 point;
};

/// Makes its object something that can be touched: by fingers, through raycasts, and by bodies. It follows its object,
/// with its scale; switched off it is gone for both at once. The colliders on a body and below it move with it as one;
/// others stand still, or push bodies where their objects are moved.
class Collider : public Component {
  REFLECTED(Collider)
 public:
  /// A trigger lets everything through and only reports overlaps. Raycasts and sweeps hit triggers too.
  bool IsTrigger() const { return _isTrigger; }
  void SetTrigger(bool trigger) { _isTrigger = trigger; }

  float Friction() const { return _friction; }
  float Bounce() const { return _bounce; }

  /// The body that carries it: on its own object or the nearest one above; null for none.
  RigidBody* Body() const;
  /// Its axis-aligned bounding box in the world, as it stands now.
  Bounds GetBounds() const;
  /// A raycast against this collider alone, whatever lies before it.
  Hit Raycast(const Ray& ray, float distance = std::numeric_limits<float>::infinity()) const;

  /// Lets the two pass through each other from now on, or collide again.
  void Ignore(Collider* other, bool ignored = true);
  /// Whether the two may touch: neither ignores the other, their layers meet, and they aren't parts of one body.
  bool MayTouch(const Collider& other) const;

 protected:
  void OnEnable() override;
  void OnDisable() override;

  /// For derived classes: their shape with the object's scale, and its pose on the object.
  virtual Solid MakeSolid(const vec3& scale, Solid::Pose& localPose) const = 0;
  /// After a change of either.
  void MarkShapeDirty() { _shapeDirty = true; }

 private:
  friend class Physics;
  friend class Simulation;

  void SyncWithObject() const;
  const std::shared_ptr<struct SimulatedShape>& GetShape() const;

  bool _isTrigger = false;
  float _friction = 0.6f;  // 0 ice, 1 rubber
  float _bounce = 0;       // restitution: the fraction of its speed that a thing keeps when it bounces off

  std::vector<Ref<Collider>> _ignored;

  // Cached for one version of the object's transform.
  mutable std::uint32_t _transformVersion = 0;
  mutable bool _shapeDirty = true;
  mutable bool _bodyKnown = false;
  mutable RigidBody* _body = nullptr;
  mutable vec3 _scale{0};
  mutable Solid _solid;
  mutable Solid::Pose _localPose;  // on the object
  mutable Solid::Pose _pose;       // in the world
  mutable Bounds _bounds;

  mutable std::shared_ptr<SimulatedShape> _shape;
  std::shared_ptr<struct SimulatedBody> _simulated;  // unless it falls with a body
};

class BoxCollider : public Collider {
  REFLECTED(BoxCollider)
 public:
  const vec3& Center() const { return _center; }
  const vec3& Size() const { return _size; }
  void SetCenter(const vec3& center) { _center = center, MarkShapeDirty(); }
  void SetSize(const vec3& size) { _size = size, MarkShapeDirty(); }

 protected:
  Solid MakeSolid(const vec3& scale, Solid::Pose& localPose) const override;

 private:
  vec3 _center{0};
  vec3 _size{1};  // from side to side
};

class BallCollider : public Collider {
  REFLECTED(BallCollider)
 public:
  float Radius() const { return _radius; }
  void SetRadius(float radius) { _radius = radius, MarkShapeDirty(); }

 protected:
  Solid MakeSolid(const vec3& scale, Solid::Pose& localPose) const override;

 private:
  vec3 _center{0};
  float _radius = 0.5f;
};

class CapsuleCollider : public Collider {
  REFLECTED(CapsuleCollider)
 protected:
  Solid MakeSolid(const vec3& scale, Solid::Pose& localPose) const override;

 private:
  ENUM_IN_CLASS(Axis, X, Y, Z)

  vec3 _center{0};
  float _radius = 0.5f;
  float _height = 2;  // with both round ends
  Axis _axis = Axis::Y;
};

/// The shape of a mesh: exact, for what stands still or is moved by the game; or its convex hull. Bodies that
/// fall always take the hull. Where many pieces fall into a vessel, build both from boxes, balls and capsules: those
/// lie calmer, can't be pressed through a thin bottom, and take a tenth of the time.
class MeshCollider : public Collider {
  REFLECTED(MeshCollider)
 public:
  void SetMesh(const Ref<Mesh>& mesh);
  void SetConvex(bool convex);

 protected:
  Solid MakeSolid(const vec3& scale, Solid::Pose& localPose) const override;

 private:
  Ref<Mesh> _mesh;  // none: the one that its object draws
  bool _convex = false;
  mutable Solid _unscaled;
};

}  // namespace engine
