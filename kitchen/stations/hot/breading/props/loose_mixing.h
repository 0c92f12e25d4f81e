/*
 * Describes a whisk's visit to one plate: a settings record holds the places, and a component
 * moves the whisk between them. The order is Init, Show, Movement once a frame, then Hide. Show
 * and Hide report their end through callbacks, so the caller knows when to start and when to move
 * on to the next step.
 */
#pragma once

#include "engine/container/services.h"
#include "engine/objects/scene_object.h"
#include "engine/physics/collider.h"

namespace App {
class SceneCameras;
}

namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading::Loose::Mixing {

/// The whisk's way at one plate.
struct LooseMixingWhiskSettings {
  // Whisk isn't among the fields that the source file lists for reflection, so code has to fill it
  // in before the record goes to Init.
  REFLECTED_RECORD(LooseMixingWhiskSettings)
  engine::Ref<engine::SceneObject> Whisk;  // borrowed for the step

  engine::Ref<engine::SceneObject> StartWp() const { return _startWP; }
  engine::Ref<engine::SceneObject> ShowWp() const { return _showWP; }
  engine::Ref<engine::SceneObject> HideWp() const { return _HideWP; }
  engine::Ref<engine::Collider> WhiskMovementZone() const { return _whiskMovementZone; }
  float WhiskMovementRadius() const { return _whiskMovementRadius; }

 private:
  engine::Ref<engine::SceneObject> _startWP, _showWP, _HideWP;
  engine::Ref<engine::Collider> _whiskMovementZone;  // its object stands where the whisk stirs around
  float _whiskMovementRadius = 0;                    // metres
};

/// Leads a whisk through a plate.
class ILooseMixingWhiskAnimationObject {
 public:
  virtual ~ILooseMixingWhiskAnimationObject() = default;
  virtual void Init(const LooseMixingWhiskSettings& settings) = 0;
  // Calls back once the whisk has arrived and its zone is enabled.
  virtual void Show(engine::Action<> onComplete) = 0;
  // Calls back after the whisk has been given back.
  virtual void Hide(engine::Action<> onComplete) = 0;
  /// One frame of following the finger.
  virtual void Movement() = 0;
};

class LooseMixingWhiskAnimationObject : public engine::Component, public ILooseMixingWhiskAnimationObject {
  REFLECTED(LooseMixingWhiskAnimationObject)
 public:
  // Keeps a copy of the record, so later changes to the caller's own, such as another Whisk, need
  // a new Init.
  void Init(const LooseMixingWhiskSettings& settings) override { _settings = settings; }
  void Show(engine::Action<> onComplete) override;
  void Hide(engine::Action<> onComplete) override;
  void Movement() override;
  /// Gives the whisk back.
  void Dispose();

 private:
  engine::Injected<App::SceneCameras> _sceneCameras;

  LooseMixingWhiskSettings _settings;
  // Written by Show and read by Dispose, so a Dispose belongs after a Show.
  engine::Ref<engine::SceneObject> _whiskOldParent;
};

}  // namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading::Loose::Mixing
