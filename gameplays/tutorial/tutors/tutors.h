#pragma once

#include <vector>

#include "engine/core/gradient.h"
#include "engine/objects/component.h"
#include "engine/tween/sequence.h"
#include "gameplays/tutorial/tutors/tutor_settings.h"

namespace engine {
class SpriteRenderer;
class Trail;
}  // namespace engine

namespace Gameplays::Tutorial {

/// The hand that shows a gesture; its fingertip lies on the object's origin.
class TutorHand : public engine::Component {
  REFLECTED(TutorHand)
 public:
  /// Ends the cycles and fades out.
  virtual void Hide() {}
  /// Keeps its size on the screen under a camera's zoom.
  virtual void SyncScale(float zoomFactor);

 protected:
  static constexpr float kPressedScale = 0.9f;

  TutorHand() = default;
  engine::Tween SetVisualAlpha(float targetAlpha, float time);
  /// In place of the cycle or fade that runs.
  engine::Sequence StartCycle(const AbstractTutorialObjectSettings& settings);
  void FadeOut(float time);

  engine::Ref<engine::SceneObject> _visualRoot;

 private:
  bool _rotatable = true;
  std::vector<engine::Ref<engine::SpriteRenderer>> _sprites;

  engine::Tween _tween;
};

/// Plays one kind of hint in cycles, each with fresh settings, so that it follows a thing that has moved.
template <class T>
class AbstractTutor : public TutorHand {
 public:
  /// Until Hide, or until the owner of the settings is gone.
  virtual void Show(const Supplier<T>& getSettings) {
    if (!getSettings) return;
    const T settings = getSettings();
    const engine::Sequence cycle = StartCycle(settings);
    FillCycle(cycle, settings);
    cycle.AppendInterval(settings.RepeatDelayTime).AppendCallback({this, [this, getSettings] { Show(getSettings); }});
  }

 protected:
  virtual void FillCycle(const engine::Sequence& cycle, const T& settings) = 0;
};

/// Presses twice.
class TapTutor : public AbstractTutor<TapTutorialObjectSettings> {
  REFLECTED(TapTutor)
 public:
  void Hide() override { FadeOut(0.4f); }
  /// It keeps its own depth.
  void SetPosition(const engine::vec3& position);

 protected:
  void FillCycle(const engine::Sequence& cycle, const TapTutorialObjectSettings& settings) override;
};

/// Slides along a path, with a trail behind it and an arrow ahead if the settings ask for them.
class SwypeTutor : public AbstractTutor<SwypeTutorialObjectSettings> {
  REFLECTED(SwypeTutor)
 public:
  void Hide() override;
  void SyncScale(float zoomFactor) override;

 protected:
  void OnCreate() override;
  void FillCycle(const engine::Sequence& cycle, const SwypeTutorialObjectSettings& settings) override;

 private:
  static constexpr float kTrailFadeTime = 0.4f;

  bool Draws(SwypeTutorialType what) const { return HasFlag(_settings.Type, what); }
  void StartTrail();
  void EndTrail();
  /// 1 as the data has it, 0 unseen.
  void SetTrailAlpha(float proportion);
  engine::Sequence Move();
  void AimArrow();

  engine::Ref<engine::Trail> _trail;
  engine::Ref<engine::SceneObject> _arrowRoot;  // points along its x axis
  engine::Ref<engine::SpriteRenderer> _arrowSprite;

  SwypeTutorialObjectSettings _settings;
  engine::vec3 _previousPos{0};
  std::vector<engine::Gradient::AlphaKey> _previousAlphaKeys;
};

/// Takes the ghost of a thing and carries it to its place.
class DragAndDropTutor : public AbstractTutor<DragAndDropObjectSettings> {
  REFLECTED(DragAndDropTutor)
 public:
  void Hide() override;
  /// The ghost keeps the size of its thing.
  void SyncScale(float zoomFactor) override;

 protected:
  void FillCycle(const engine::Sequence& cycle, const DragAndDropObjectSettings& settings) override;

 private:
  engine::Ref<engine::SceneObject> _phantomsParent;

  engine::Ref<DragAndDropPhantom> _currentPhantom;
};

}  // namespace Gameplays::Tutorial
