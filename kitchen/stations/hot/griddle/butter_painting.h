#pragma once

#include <optional>

#include "engine/objects/component.h"
#include "kitchen/stations/hot/griddle/i_teppan.h"

namespace engine {
class Particles;
}

namespace Kitchen::SceneParts::HotProcessing {

/// A pat of butter on a fork, which goes where the child paints.
class ForkWithButter : public engine::Component {
  REFLECTED(ForkWithButter)
 public:
  void Show(const engine::vec3& position, engine::Action<> onComplete);
  void Show(engine::Action<> onComplete);
  void Hide(engine::Action<> onComplete);
  void Follow(engine::Ref<engine::SceneObject> target);
  engine::Ref<engine::SceneObject> TutorialObject() const { return _tutorialObject; }

 protected:
  void OnLateUpdate() override;

 private:
  engine::Ref<engine::SceneObject> _visulal;    // its origin is the underside of the butter
  engine::Ref<engine::SceneObject> _hidePivot;  // out of the picture
  engine::Ref<engine::SceneObject> _showPivot;
  engine::Ref<engine::SceneObject> _invitation;      // shown while the butter waits for the child; may be none
  engine::Ref<engine::SceneObject> _tutorialObject;  // what wiggles then
  engine::Ref<engine::SceneObject> _followTarget;
  std::optional<engine::vec3> _followedTo;  // where the target stood in the last frame
  float _restSeconds = 0;                   // since the child moved it
};

class ButterPainting : public engine::Component, public IButterPainting {
  REFLECTED(ButterPainting)
 public:
  engine::Ref<Gameplays::Painting::PaintingObject> ButterPaintingObject() const override {
    return butterPaintingObject;
  }
  engine::Ref<HotProcessing::ForkWithButter> ForkWithButter() const override { return _forkWithButter; }
  void Setup(engine::Ref<engine::SceneObject> wp) override;
  void Prepare() override { Owner()->SetActive(true); }
  void Boiling() override;

 private:
  engine::Ref<Gameplays::Painting::PaintingObject> butterPaintingObject;
  engine::Ref<HotProcessing::ForkWithButter> _forkWithButter;
  engine::Ref<engine::Particles> _boilingParticles;  // may be none
};

}  // namespace Kitchen::SceneParts::HotProcessing
