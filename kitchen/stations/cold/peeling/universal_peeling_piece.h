#pragma once

#include "engine/core/action.h"
#include "engine/objects/component.h"
#include "engine/routine/routine.h"

namespace Kitchen::SceneParts::ColdProcessing {

/// How peel flies off. Lengths in metres, times in seconds.
class PeelingPieceSettings : public engine::Asset {
  REFLECTED(PeelingPieceSettings)
 public:
  float MinDistance = 0.1f, MaxDistance = 0.4f;
  float MinSpeed = 0.4f, MaxSpeed = 0.7f;
  float ArcHeight = 0.15f;
  float ScaleDownDelay = 0.1f;                          // in flight before it starts to shrink
  float ScaleDownTime = 0.7f;                           // to shrink to nothing in flight
  float CollapseDuration = 0.3f;                        // for what is left of it when it has landed
  float MinRotationSpeed = 90, MaxRotationSpeed = 360;  // degrees a second
};

/// One piece of a product that is peeled by taps.
class UniversalPeelingPiece : public engine::Component {
  REFLECTED(UniversalPeelingPiece)
 public:
  /// It will fly away from `explosionCenter`, down to the height of `groundReference`.
  virtual void Init(const engine::vec3& explosionCenter, engine::Ref<engine::SceneObject> groundReference,
                    engine::Ref<PeelingPieceSettings> settings) = 0;
  virtual void Execute(engine::Action<> endAnimationCallback) = 0;
};

/// Skin: it flies off in an arc, spinning and shrinking.
class OuterPeel : public UniversalPeelingPiece {
  REFLECTED(OuterPeel)
 public:
  void Init(const engine::vec3& explosionCenter, engine::Ref<engine::SceneObject> groundReference,
            engine::Ref<PeelingPieceSettings> settings) override;
  /// It calls back when it lands.
  void Execute(engine::Action<> endAnimationCallback) override;

 private:
  engine::Routine Fly(engine::vec3 target, float duration, engine::Action<> onLanded);

  engine::Ref<PeelingPieceSettings> _settings;
  engine::Ref<engine::SceneObject> _groundReference;
  engine::vec3 _startPos{0};
  engine::vec3 _explosionCenter{0};
  engine::vec3 _rotationAxis{0};
  float _rotationSpeed = 0;
};

/// A layer that stays on. Its tap only jolts the picture, and it has no landing to tell of.
class InnerPeel : public UniversalPeelingPiece {
  REFLECTED(InnerPeel)
 public:
  void Init(const engine::vec3&, engine::Ref<engine::SceneObject>, engine::Ref<PeelingPieceSettings>) override {}
  void Execute(engine::Action<>) override {}
};

}  // namespace Kitchen::SceneParts::ColdProcessing
