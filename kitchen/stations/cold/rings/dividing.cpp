/*
 * Bursts slices into rings, a share at each tap, and lets other slices copy the poses of loose
 * bodies. Prepare has to come first, since it sets the number of bursts and the size of a share;
 * Action then draws slices at random, and SpawnRings puts ring bodies in their place. PouredSlices
 * works apart from this, at each update.
 */
#include "kitchen/stations/cold/rings/dividing.h"

#include "app/helpers/list_extensions.h"
#include "app/helpers/transform_extensions.h"
#include "engine/cameras/impulse_source.h"
#include "engine/container/container.h"
#include "engine/data/codecs.h"
#include "engine/drawing/renderer.h"
#include "engine/effects/particles.h"
#include "engine/objects/template.h"
#include "engine/physics/rigid_body.h"
#include "sound/players/peeling_players.h"

namespace Kitchen::SceneParts::ColdProcessing {

REFLECT(Dividing, Component, _container, _plate, _actionsCount, _partsRoot, _parts, _ringTemplates, _explodeFx,
        _impulseSource, _shakeForce, _sfxHandler)
REFLECT(PouredSlices, Component, _pouredBy)

void Dividing::Prepare() {
  Owner()->SetActive(true);
  _actionsCounter = _actionsCount;
  _spawnPerAction = _actionsCount == 0 ? 0 : static_cast<int>(_parts.size()) / _actionsCount;
  _rings.clear();
}

void Dividing::Action() {
  if (_actionsCounter <= 0) return;
  --_actionsCounter;
  // The loop counts what may remain, so the remainder of the division goes into the first burst:
  // ten slices in three bursts give a share of 3, leave 6, 3 and 0, and so burst 4, 3 and 3.
  while (std::ssize(_parts) > _actionsCounter * _spawnPerAction) {
    _sfxHandler->PlaySFX(Sound::DividingSFXPlayer::Divide);
    SpawnRings(*App::ListExtensions::RemoveRandomItem(_parts));
    // The list holds the rings of earlier slices too, so those are pushed again with each new one.
    for (const auto& ring : _rings) ring->AddExplosionImpulse(1, _plate->Position(), 1, 1);
    _explodeFx->Play();
  }
  _impulseSource->Generate(_shakeForce);
}

void Dividing::SpawnRings(engine::SceneObject& part) {
  for (const auto& ringTemplate : _ringTemplates) {
    engine::SceneObject* ring = _container->Instantiate(ringTemplate.Get(), _partsRoot.Get());
    App::TransformExtensions::CopyPose(*ring, part);
    engine::Renderer::PassGlide(part, *ring);
    ring->SetActive(true);
    _rings.emplace_back(ring->Get<engine::RigidBody>());
  }
  part.SetActive(false);
}

void PouredSlices::OnUpdate() {
  auto slice = Owner()->Children().begin();
  for (const auto& station : _pouredBy) {
    for (const auto* body : station->GetAllInChildren<engine::RigidBody>()) {
      if (body->IsKinematic()) continue;  // the knife
      // Slices and bodies are paired by order alone, across all stations. Surplus bodies are
      // ignored, and surplus slices keep their last pose.
      if (slice == Owner()->Children().end()) return;
      App::TransformExtensions::CopyPose(**slice++, *body->Owner());
    }
  }
}

}  // namespace Kitchen::SceneParts::ColdProcessing
