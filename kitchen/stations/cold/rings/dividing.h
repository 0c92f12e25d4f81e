#pragma once

#include <vector>

#include "engine/container/services.h"
#include "engine/objects/component.h"

namespace engine {
class Container;
class ImpulseSource;
class Particles;
class RigidBody;
class Template;
}  // namespace engine
namespace Sound {
class UniversalSFXHandler;
}

namespace Kitchen::SceneParts::ColdProcessing {

/// Onion slices in a bowl burst into their rings, a share of them at each tap.
class IDividing {
 public:
  virtual ~IDividing() = default;
  virtual engine::Ref<engine::SceneObject> Plate() const = 0;
  virtual void Prepare() = 0;
  /// One burst; after the last, nothing.
  virtual void Action() = 0;
  virtual void Dispose() = 0;
};

class Dividing : public engine::Component, public IDividing {
  REFLECTED(Dividing)
 public:
  engine::Ref<engine::SceneObject> Plate() const override { return _plate; }
  void Prepare() override;
  void Action() override;
  void Dispose() override { Owner()->SetActive(false); }

 private:
  void SpawnRings(engine::SceneObject& part);

  engine::Injected<engine::Container> _container;
  engine::Ref<engine::SceneObject> _plate;
  int _actionsCount = 3;  // bursts
  engine::Ref<engine::SceneObject> _partsRoot;
  std::vector<engine::Ref<engine::SceneObject>> _parts;       // the slices that are still whole
  std::vector<engine::Ref<engine::Template>> _ringTemplates;  // what one slice falls into, each with a body
  engine::Ref<engine::Particles> _explodeFx;
  engine::Ref<engine::ImpulseSource> _impulseSource;
  float _shakeForce = 0.15f;
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;

  int _actionsCounter = 0;  // bursts left
  int _spawnPerAction = 0;
  std::vector<engine::Ref<engine::RigidBody>> _rings;
};

/// Slices that lie as they were poured: each child follows one of the loose slices until those are cleared away.
class PouredSlices : public engine::Component {
  REFLECTED(PouredSlices)
 protected:
  void OnEnable() override { OnUpdate(); }
  void OnUpdate() override;

 private:
  std::vector<engine::Ref<engine::SceneObject>> _pouredBy;  // one of them is on, with its loose slices
};

}  // namespace Kitchen::SceneParts::ColdProcessing
