#include "engine/physics/simulation.h"

#include <BulletCollision/CollisionDispatch/btCompoundCompoundCollisionAlgorithm.h>
#include <btBulletDynamicsCommon.h>

#include <algorithm>
#include <cmath>
#include <tuple>
#include <utility>

#include "engine/core/time.h"
#include "engine/physics/bullet_shape.h"

namespace engine {
namespace {

constexpr float kGravity = 9.81f;
constexpr int kSubsteps = 4;     // of one step: a piece that falls from the table moves less than its thickness in each
constexpr float kPushed = 0.1f;  // metres in one step; what jumps further was put there and pushes nothing
constexpr float kTurned = 0.5f;  // the same for turns: the cosine of half of them
constexpr float kTouching = 0.0005f;
constexpr float kRestingSpeed = 0.06f;  // what moves less than this for kRestingTime stays where it is until touched
constexpr float kRestingSpin = 1.5f;
constexpr float kRestingTime = 0.5f;
constexpr float kTrembling = 0.001f;       // metres; what stays that near to one spot rests too, however it shakes
constexpr float kTremblingTurn = 0.9997f;  // the same for turns: the cosine of half of 3 degrees
constexpr float kStillSpeed = 0.01f;       // what is as slow as that lies still beyond doubt, and rests sooner
constexpr float kStillSpin = 0.25f;
constexpr float kSooner = 3;
constexpr float kStray = 0.00005f;  // metres; between bodies that moved less than this, the old contacts still hold

// Collision filter groups. At least one of two must have a body, and of two that don't fall one must be a trigger.
enum Group {
  Still = 1,
  Moved = 2,  // part of a kinematic body
  Falling = 4,
  StillTrigger = 8,
  MovedTrigger = 16,
};
constexpr int MeetsOf(int group) {
  switch (group) {
    case Still:
      return Falling | MovedTrigger;
    case Moved:
      return Falling | StillTrigger | MovedTrigger;
    case StillTrigger:
      return Moved | Falling | MovedTrigger;
    default:
      return Still | Moved | Falling | StillTrigger | MovedTrigger;
  }
}

vec3 FromBullet(const btVector3& v) {
  return vec3(v.x(), v.y(), v.z()) / kBulletUnits;
}
Solid::Pose FromBullet(const btTransform& transform) {
  const btQuaternion turn = transform.getRotation();
  return {FromBullet(transform.getOrigin()), quat(turn.w(), turn.x(), turn.y(), turn.z())};
}
Solid::Pose PoseOf(const SceneObject& object) {
  return {object.Position(), object.Rotation()};
}

bool Near(const Solid::Pose& a, const Solid::Pose& b) {
  return glm::distance(a.position, b.position) < 1e-4f && std::abs(glm::dot(a.rotation, b.rotation)) > 0.99999f;
}

struct Filter : btOverlapFilterCallback {
  bool needBroadphaseCollision(btBroadphaseProxy* a, btBroadphaseProxy* b) const override;
};

}  // namespace

struct BulletWorld : btDiscreteDynamicsWorld {
  using btDiscreteDynamicsWorld::btDiscreteDynamicsWorld;
  using btDiscreteDynamicsWorld::releasePredictiveContacts;
  void performDiscreteCollisionDetection() override;
};

void FindContacts(btBroadphasePair& pair, btCollisionDispatcher& dispatcher, const btDispatcherInfo& info);

struct SimulatedWorld {
  SimulatedWorld() { dispatcher.setNearCallback(&FindContacts); }

  btDefaultCollisionConfiguration configuration{WithPoolsFor(1024)};
  btCollisionDispatcher dispatcher{&configuration};
  btDbvtBroadphase broadphase;
  btSequentialImpulseConstraintSolver solver;
  BulletWorld bullet{&dispatcher, &broadphase, &solver, &configuration};
  Filter filter;
  std::vector<SimulatedBody*> pushing;  // colliders that the game moved since the last step
  bool changed = false;                 // something came or went
};

/// One body of Bullet's: a collider that stands or is moved, or all colliders of a body that falls.
struct SimulatedBody {
  struct ChildShape {
    Collider* collider;
    std::shared_ptr<SimulatedShape> shape;
    Solid::Pose pose;  // on a falling body's object
  };

  SimulatedBody(SimulatedWorld& world, int group) : world(world), group(group) {}
  ~SimulatedBody() {
    WakeNeighbours();
    world.bullet.removeRigidBody(body.get());
    // The contacts that continuous collision detection foresaw would point to this body until the next step.
    world.bullet.releasePredictiveContacts();
    world.changed = true;
  }

  void Enter(btCollisionShape* shape, float mass, const btVector3& inertia, const Solid::Pose& at) {
    btRigidBody::btRigidBodyConstructionInfo info(mass, nullptr, shape, inertia);
    info.m_startWorldTransform = ToBullet(at);
    info.m_linearSleepingThreshold = kRestingSpeed * kBulletUnits;
    info.m_angularSleepingThreshold = kRestingSpin;
    info.m_friction = info.m_restitution = 0;
    for (const ChildShape& child : children) {
      info.m_friction += child.collider->Friction() / float(children.size());
      info.m_restitution += child.collider->Bounce() / float(children.size());
    }
    body = std::make_unique<btRigidBody>(info);
    body->setUserPointer(this);
    btVector3 centre;
    shape->getBoundingSphere(centre, reach);
    reach += centre.length();
    spot = at;
    foundAt = body->getWorldTransform();
    if (mass == 0) body->setCollisionFlags(btCollisionObject::CF_KINEMATIC_OBJECT);
    if (group & (StillTrigger | MovedTrigger)) {
      body->setCollisionFlags(body->getCollisionFlags() | btCollisionObject::CF_NO_CONTACT_RESPONSE);
    }
    world.bullet.addRigidBody(body.get(), group, MeetsOf(group));
    if (mass == 0) body->forceActivationState(ISLAND_SLEEPING);
    world.changed = true;
  }

  void Put(const Solid::Pose& at) {
    WakeNeighbours();
    body->setWorldTransform(ToBullet(at));
    body->setInterpolationWorldTransform(ToBullet(at));
    body->activate(true);
  }

  /// Bullet goes by speed alone, and one slice that trembles where it lies would keep the whole heap awake.
  void RestIfTrembling(const Solid::Pose& at) {
    const bool trembling = glm::distance(spot.position, at.position) < kTrembling &&
                           std::abs(glm::dot(spot.rotation, at.rotation)) > kTremblingTurn;
    if (!trembling) spot = at;
    body->setSleepingThresholds(trembling ? BT_LARGE_FLOAT : kRestingSpeed * kBulletUnits,
                                trembling ? BT_LARGE_FLOAT : kRestingSpin);
  }

  /// Bullet's clock of how long it has been slow runs faster for what lies still.
  void RestSooner() {
    const bool still = body->getLinearVelocity().length() < kStillSpeed * kBulletUnits &&
                       body->getAngularVelocity().length() < kStillSpin;
    if (still && body->getDeactivationTime() > 0) {
      body->setDeactivationTime(body->getDeactivationTime() + (kSooner - 1) * Time::FixedDelta());
    }
  }

  /// Notes whether any point of it has moved by more than kStray since it was last noted to have.
  void NoteIfStrayed() {
    const btTransform& at = body->getWorldTransform();
    btScalar turned = 0;  // the square of the angle, for one this small
    for (int row = 0; row < 3; ++row) turned += (at.getBasis()[row] - foundAt.getBasis()[row]).length2() / 2;
    const btScalar way = (at.getOrigin() - foundAt.getOrigin()).length() + reach * std::sqrt(turned);
    strayed = way > kStray * kBulletUnits;
    if (strayed) foundAt = at;
  }

  /// What lies on it must fall when it goes.
  void WakeNeighbours() {
    for (int i = 0; i < world.dispatcher.getNumManifolds(); ++i) {
      const btPersistentManifold& touch = *world.dispatcher.getManifoldByIndexInternal(i);
      if (touch.getBody0() == body.get()) touch.getBody1()->activate(true);
      if (touch.getBody1() == body.get()) touch.getBody0()->activate(true);
    }
  }

  SimulatedWorld& world;
  const int group;
  int layer = 0;
  std::vector<ChildShape> children;
  std::unique_ptr<btCompoundShape> compound;
  std::unique_ptr<btRigidBody> body;

  Solid::Pose pose;     // a standing one's, at the last step
  Solid::Pose target;   // where it moves in this one
  Solid::Pose middle;   // a falling one's, on its object
  Solid::Pose spot;     // where a falling one was when it last went anywhere
  btTransform foundAt;  // where its contacts were last looked for
  bool strayed = true;  // from there
  btScalar reach = 0;   // of its points from its middle, in Bullet's units
  mat4 seen{1};         // where its object was left
};

namespace {

SimulatedBody& BodyOf(const void* bulletBody) {
  return *static_cast<SimulatedBody*>(static_cast<const btCollisionObject*>(bulletBody)->getUserPointer());
}
const std::vector<SimulatedBody::ChildShape>& ChildrenOf(const void* bulletBody) {
  return BodyOf(bulletBody).children;
}

bool Filter::needBroadphaseCollision(btBroadphaseProxy* a, btBroadphaseProxy* b) const {
  if (!(a->m_collisionFilterGroup & b->m_collisionFilterMask)) return false;
  const auto &first = ChildrenOf(a->m_clientObject), &second = ChildrenOf(b->m_clientObject);
  if (first.empty() || second.empty()) return false;
  return first.size() > 1 || second.size() > 1 || first[0].collider->MayTouch(*second[0].collider);
}

/// For compound shapes, whose colliders Bullet asks about one by one.
bool MayTouch(const btCollisionShape* a, const btCollisionShape* b) {
  const auto* first = static_cast<const Collider*>(a->getUserPointer());
  const auto* second = static_cast<const Collider*>(b->getUserPointer());
  return !first || !second || first->MayTouch(*second);
}

btScalar MeanFriction(const btCollisionObject* a, const btCollisionObject* b) {
  return (a->getFriction() + b->getFriction()) / 2;
}
btScalar MeanBounce(const btCollisionObject* a, const btCollisionObject* b) {
  return (a->getRestitution() + b->getRestitution()) / 2;
}

}  // namespace

void BulletWorld::performDiscreteCollisionDetection() {
  for (int i = 0; i < m_collisionObjects.size(); ++i) BodyOf(m_collisionObjects[i]).NoteIfStrayed();
  btDiscreteDynamicsWorld::performDiscreteCollisionDetection();
}

/// Most of the time that a heap takes goes into finding where its pieces touch, and most of them hardly move.
void FindContacts(btBroadphasePair& pair, btCollisionDispatcher& dispatcher, const btDispatcherInfo& info) {
  void *a = pair.m_pProxy0->m_clientObject, *b = pair.m_pProxy1->m_clientObject;
  if (!pair.m_algorithm || BodyOf(a).strayed || BodyOf(b).strayed) {
    return btCollisionDispatcher::defaultNearCallback(pair, dispatcher, info);
  }
  if (!dispatcher.needsCollision(static_cast<btCollisionObject*>(a), static_cast<btCollisionObject*>(b))) return;
  btManifoldArray touches;
  pair.m_algorithm->getAllContactManifolds(touches);
  for (int i = 0; i < touches.size(); ++i) {
    touches[i]->refreshContactPoints(touches[i]->getBody0()->getWorldTransform(),
                                     touches[i]->getBody1()->getWorldTransform());
  }
}

Simulation::Simulation() : _world(std::make_unique<SimulatedWorld>()) {
  btDiscreteDynamicsWorld& bullet = _world->bullet;
  bullet.setGravity(ToBullet({0, -kGravity, 0}));
  bullet.setForceUpdateAllAabbs(false);
  bullet.getPairCache()->setOverlapFilterCallback(&_world->filter);
  // Things this small fall through a good part of their own height in each step. With Bullet's usual settings, made for
  // crates and cars, a pile of slices would creep apart.
  bullet.getSolverInfo().m_splitImpulse = false;
  bullet.getSolverInfo().m_solverMode |=
      SOLVER_USE_2_FRICTION_DIRECTIONS | SOLVER_DISABLE_VELOCITY_DEPENDENT_FRICTION_DIRECTION;
  gContactBreakingThreshold = 0.1f;
  gDeactivationTime = kRestingTime;
  gCompoundChildShapePairCallback = gCompoundCompoundChildShapePairCallback = &MayTouch;
  gCalculateCombinedFrictionCallback = &MeanFriction;
  gCalculateCombinedRestitutionCallback = &MeanBounce;
}

Simulation::~Simulation() = default;

void Simulation::Step(const std::vector<Collider*>& colliders, const std::vector<RigidBody*>& bodies) {
  if (bodies.empty() && _contacts.empty()) return;
  if (!TakeFromScene(colliders, bodies)) return;
  std::vector<Contact> contacts;
  for (int substep = 1; substep <= kSubsteps; ++substep) {
    const float fraction = float(substep) / kSubsteps;
    for (SimulatedBody* pushing : _world->pushing) {
      pushing->body->setWorldTransform(
          ToBullet({glm::mix(pushing->pose.position, pushing->target.position, fraction),
                    glm::slerp(pushing->pose.rotation, pushing->target.rotation, fraction)}));
    }
    _world->bullet.stepSimulation(Time::FixedDelta() / kSubsteps, 0);
    NoteContacts(contacts);
  }
  for (SimulatedBody* pushing : _world->pushing) {
    pushing->pose = pushing->target;
    pushing->body->setLinearVelocity({0, 0, 0});
    pushing->body->setAngularVelocity({0, 0, 0});
    pushing->body->forceActivationState(ISLAND_SLEEPING);  // until it is moved again
  }
  GiveToScene(bodies);
  NotifyContacts(std::move(contacts));
}

/// Gives whether there is anything to simulate.
bool Simulation::TakeFromScene(const std::vector<Collider*>& colliders, const std::vector<RigidBody*>& bodies) {
  _world->pushing.clear();
  bool moving = false;
  for (RigidBody* body : bodies) body->_colliders.clear();
  for (Collider* collider : colliders) {
    RigidBody* body = collider->Body();
    if (body && !body->IsKinematic() && !collider->IsTrigger()) {
      collider->_simulated.reset();
      body->_colliders.push_back(collider);
    } else if (Follow(*collider, body != nullptr)) {
      moving = true;
    }
  }
  for (RigidBody* body : bodies) {
    if (!body->IsKinematic() && Prepare(*body)) moving = true;
  }
  return std::exchange(_world->changed, false) || moving;
}

/// Keeps a standing or moved collider where its object is. Gives whether it moved.
bool Simulation::Follow(Collider& collider, bool carried) {
  const int group = collider.IsTrigger() ? (carried ? MovedTrigger : StillTrigger) : (carried ? Moved : Still);
  const int layer = collider.Owner()->Layer();
  const std::shared_ptr<SimulatedShape>& shape = collider.GetShape();
  SimulatedBody* simulated = collider._simulated.get();
  if (!simulated || simulated->group != group || simulated->layer != layer || simulated->children[0].shape != shape) {
    collider._simulated = std::make_shared<SimulatedBody>(*_world, group);
    simulated = collider._simulated.get();
    simulated->layer = layer;
    simulated->children.push_back({&collider, shape, {}});
    simulated->pose = collider._pose;
    simulated->Enter(shape->shape.get(), 0, {0, 0, 0}, collider._pose);
    return true;
  }
  const Solid::Pose &from = simulated->pose, &to = collider._pose;
  if (from == to) return false;
  if (glm::distance(from.position, to.position) > kPushed || std::abs(glm::dot(from.rotation, to.rotation)) < kTurned) {
    simulated->pose = to;
    simulated->Put(to);
  }
  simulated->target = to;
  simulated->body->activate(true);
  _world->pushing.push_back(simulated);
  return true;
}

/// Gives a falling body what the game changed. Gives whether it is awake.
bool Simulation::Prepare(RigidBody& body) {
  const Solid::Pose object = PoseOf(*body.Owner());
  SimulatedBody* simulated = body._simulated.get();
  const auto isSame = [&](const SimulatedBody::ChildShape& child, const Collider* collider) {
    return child.collider == collider && child.shape == collider->GetShape() &&
           Near(child.pose, object.Inverse() * collider->_pose);
  };
  if (!simulated || simulated->layer != body.Owner()->Layer() ||
      !std::equal(simulated->children.begin(), simulated->children.end(), body._colliders.begin(),
                  body._colliders.end(), isSame)) {
    Build(body, object);
    simulated = body._simulated.get();
  } else if (body.Owner()->WorldMatrix() != simulated->seen) {
    simulated->Put(object * simulated->middle);
  }
  btRigidBody& bullet = *simulated->body;
  if (body._dirty) {
    body._dirty = false;
    bullet.setGravity(ToBullet({0, body._useGravity ? -kGravity : 0, 0}));
    bullet.setLinearVelocity(ToBullet(body._velocity));
    bullet.setAngularVelocity({body._angularVelocity.x, body._angularVelocity.y, body._angularVelocity.z});
    if (body._asleep) {
      bullet.forceActivationState(ISLAND_SLEEPING);
    } else {
      bullet.activate(true);
    }
  }
  return bullet.isActive();
}

void Simulation::Build(RigidBody& body, const Solid::Pose& object) {
  body._simulated = std::make_shared<SimulatedBody>(*_world, Falling);
  SimulatedBody& simulated = *body._simulated;
  simulated.layer = body.Owner()->Layer();
  float volume = 0;
  vec3 middle(0);
  for (Collider* collider : body._colliders) {
    simulated.children.push_back({collider, collider->GetShape(), object.Inverse() * collider->_pose});
    const vec3 size = collider->_bounds.Size();
    const float share = std::max(size.x * size.y * size.z, 1e-9f);
    middle += simulated.children.back().pose.position * share;
    volume += share;
  }

  btCollisionShape* shape;
  if (simulated.children.size() == 1) {
    simulated.middle = simulated.children[0].pose;
    shape = simulated.children[0].shape->shape.get();
  } else {
    simulated.middle.position = middle / std::max(volume, 1e-9f);
    simulated.compound = std::make_unique<btCompoundShape>();
    for (const SimulatedBody::ChildShape& child : simulated.children) {
      simulated.compound->addChildShape(ToBullet(simulated.middle.Inverse() * child.pose), child.shape->shape.get());
    }
    shape = simulated.compound.get();
  }
  btVector3 inertia(1, 1, 1);
  if (!simulated.children.empty()) shape->calculateLocalInertia(body.Mass(), inertia);
  simulated.Enter(shape, body.Mass(), inertia, object * simulated.middle);

  // Continuous collision detection keeps thin pieces from tunnelling.
  btVector3 min, max;
  shape->getAabb(btTransform::getIdentity(), min, max);
  const float thinnest = (max - min)[(max - min).minAxis()] / 2;
  simulated.body->setCcdMotionThreshold(thinnest);
  simulated.body->setCcdSweptSphereRadius(thinnest / 2);
  // Peas don't roll for ever.
  simulated.body->setRollingFriction(thinnest * 0.05f);
  simulated.body->setSpinningFriction(thinnest * 0.05f);
  simulated.body->setDamping(1 - std::exp(-body._drag), 1 - std::exp(-body._angularDrag));
  simulated.seen = body.Owner()->WorldMatrix();
  body._dirty = true;
}

void Simulation::GiveToScene(const std::vector<RigidBody*>& bodies) {
  for (RigidBody* body : bodies) {
    SimulatedBody* simulated = body->_simulated.get();
    if (!simulated) continue;
    const btRigidBody& bullet = *simulated->body;
    const bool asleep = !bullet.isActive();
    if (asleep && body->_asleep) continue;
    body->_asleep = asleep;
    body->_velocity = asleep ? vec3(0) : FromBullet(bullet.getLinearVelocity());
    const btVector3& spin = bullet.getAngularVelocity();
    body->_angularVelocity = asleep ? vec3(0) : vec3(spin.x(), spin.y(), spin.z());
    const Solid::Pose at = FromBullet(bullet.getWorldTransform());
    if (!asleep) {
      simulated->RestIfTrembling(at);
      simulated->RestSooner();
    }
    const Solid::Pose pose = at * simulated->middle.Inverse();
    body->Owner()->SetPosition(pose.position);
    body->Owner()->SetRotation(pose.rotation);
    simulated->seen = body->Owner()->WorldMatrix();
  }
}

void Simulation::NoteContacts(std::vector<Contact>& contacts) {
  for (int i = 0; i < _world->dispatcher.getNumManifolds(); ++i) {
    const btPersistentManifold& touch = *_world->dispatcher.getManifoldByIndexInternal(i);
    const btManifoldPoint* nearest = nullptr;
    for (int point = 0; point < touch.getNumContacts(); ++point) {
      const btManifoldPoint& one = touch.getContactPoint(point);
      if (!nearest || one.getDistance() < nearest->getDistance()) nearest = &one;
    }
    if (!nearest) continue;
    const auto partOf = [](const btCollisionObject* object, int index) {
      const std::vector<SimulatedBody::ChildShape>& children = ChildrenOf(object);
      return children[children.size() == 1 ? 0 : static_cast<std::size_t>(index)].collider;
    };
    Collider* a = partOf(touch.getBody0(), nearest->m_index0);
    Collider* b = partOf(touch.getBody1(), nearest->m_index1);
    if (a->GetLife().slot > b->GetLife().slot) std::swap(a, b);
    contacts.push_back({std::uint64_t(a->GetLife().slot) << 32 | b->GetLife().slot, a, b,
                        FromBullet(nearest->getPositionWorldOnB()), nearest->getDistance() < kTouching * kBulletUnits});
  }
}

/// Notifies the components of the collider's object, and of its body's.
template <class F>
static void NotifyComponents(const Collider& own, const F& notify) {
  std::vector<Ref<Component>> told;
  const auto add = [&](const SceneObject* object) {
    told.insert(told.end(), object->Components().begin(), object->Components().end());
  };
  add(own.Owner());
  if (const RigidBody* body = own.Body(); body && body->Owner() != own.Owner()) add(body->Owner());
  for (const Ref<Component>& component : told) {
    if (component && component->IsRunning()) notify(*component);
  }
}

void Simulation::NotifyContacts(std::vector<Contact> contacts) {
  const auto byPair = [](const Contact& a, const Contact& b) { return a.pair < b.pair; };
  std::erase_if(_contacts, [](const Contact& contact) { return !contact.a || !contact.b; });
  std::sort(contacts.begin(), contacts.end(), [](const Contact& a, const Contact& b) {
    return std::tuple(a.pair, !a.close) < std::tuple(b.pair, !b.close);
  });
  contacts.erase(std::unique(contacts.begin(), contacts.end(),
                             [](const Contact& a, const Contact& b) { return a.pair == b.pair; }),
                 contacts.end());
  std::erase_if(contacts, [&](const Contact& contact) {
    return !contact.close && !std::binary_search(_contacts.begin(), _contacts.end(), contact, byPair);
  });
  std::vector<Contact> begun, ended;
  std::set_difference(contacts.begin(), contacts.end(), _contacts.begin(), _contacts.end(), std::back_inserter(begun),
                      byPair);
  std::set_difference(_contacts.begin(), _contacts.end(), contacts.begin(), contacts.end(), std::back_inserter(ended),
                      byPair);
  _contacts = std::move(contacts);

  // Each side is told of the other; what the first one's components do may have ended either.
  for (const Contact& contact : ended) {
    for (const auto& [own, other] : {std::pair(contact.a, contact.b), std::pair(contact.b, contact.a)}) {
      if (!own || !other || !(own->IsTrigger() || other->IsTrigger())) continue;
      NotifyComponents(*own, [&](Component& component) {
        if (other) component.NotifyTriggerExit(other.Get());
      });
    }
  }
  for (const Contact& contact : begun) {
    for (const auto& [own, other] : {std::pair(contact.a, contact.b), std::pair(contact.b, contact.a)}) {
      if (!own || !other) continue;
      const bool trigger = own->IsTrigger() || other->IsTrigger();
      NotifyComponents(*own, [&](Component& component) {
        if (!own || !other) return;
        if (trigger) {
          component.NotifyTriggerEnter(other.Get());
        } else {
          component.NotifyCollisionEnter({own.Get(), other.Get(), contact.point});
        }
      });
    }
  }
}

}  // namespace engine
