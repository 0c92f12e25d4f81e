/*
 * Holds three independent scene components: one eases a head towards a target, one turns its
 * object to the main camera, and one drops copies of an object around it.
 */
#include "village/ambient/scene_helpers.h"

#include "app/scenes/scene_cameras.h"
#include "engine/core/time.h"
#include "engine/data/codecs.h"

namespace Village {

using engine::vec3;

REFLECT(HeadLookAt, Component, headBone, target, targetOffset, rotationOffsetEuler, rotationSpeed)
REFLECT(Billboard, Component, _sceneCameras)
REFLECT(ObjectSpawner, Component, _objectForSpawn, _spawnParent, _spawnRadius, Spawn)

void HeadLookAt::OnLateUpdate() {
  if (!headBone || !target) return;
  const vec3 direction = target->Position() + targetOffset - headBone->Position();
  // Multiplied on the right, the offset turns the bone about its own axes, after it has been
  // aimed.
  const engine::quat desired = engine::LookAlong(direction) * engine::FromEuler(rotationOffsetEuler);
  // A frame of 0.02 seconds at speed 5 closes a tenth of the angle; the clamp stops a long frame
  // from overshooting.
  const float share = glm::clamp(engine::Time::Delta() * rotationSpeed, 0.0f, 1.0f);
  headBone->SetRotation(glm::slerp(headBone->Rotation(), desired, share));
}

void Billboard::OnUpdate() {
  if (!_sceneCameras) return;
  Owner()->SetRotation(engine::LookAlong(_sceneCameras->MainCamera().Transform()->Position() - Owner()->Position()));
}

void ObjectSpawner::Spawn() {
  const auto scatter = [this] { return engine::RandomFloat(-_spawnRadius, _spawnRadius); };
  engine::SceneObject* copy = _objectForSpawn->CloneAsleep(_spawnParent.Get());
  // Each call draws anew, so copies fill a square: radius 2 allows corners about 2.8 away. The
  // copy sleeps until it is in place.
  copy->SetPosition(_objectForSpawn->Position() + vec3{scatter(), 0, scatter()});
  copy->SetRotation(_objectForSpawn->Rotation());
  copy->Wake();
}

}  // namespace Village
