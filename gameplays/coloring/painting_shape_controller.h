#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/event.h"
#include "engine/drawing/texture.h"
#include "engine/objects/component.h"
#include "engine/routine/routine.h"
#include "gameplays/tutorial/scheduler/tutorial_object.h"

namespace engine {
class BoxCollider;
class LineRenderer;
class Particles;
class SpriteRenderer;
}  // namespace engine

namespace Gameplays::Coloring {

class StationaryPaintingCameraController;

/// A flat shape that shows its colours where a finger has painted. It counts its own opaque pixels in the mask and is
/// generous: nearly full it completes by itself, and from four fifths on lifting the finger or a short wait will do.
class PaintingShapeController : public engine::Component, public Tutorial::ITutorialObject {
  REFLECTED(PaintingShapeController)
 public:
  static constexpr const char* MaskTexturePropertyID = "_TouchMask";

  engine::Event<float> OnUpdateGameplayProgress;
  /// Painting is over, and the closing fade begins.
  engine::Event<> OnPreComplete;
  engine::Event<> OnComplete;

  /// Puts the camera over the shape. A second call keeps what was painted and counted.
  virtual void Init(StationaryPaintingCameraController* camera);
  virtual void StartGameplay();
  virtual void ForceFinish() { Finish(); }

  /// Reads the mask back and counts what is newly coloured.
  void UpdateGameplayProgress();
  void PostRender() { UpdateGameplayProgress(); }
  /// From 0 to 1.
  float CurrentProgress() const { return _currentProgress; }
  bool IsComplete() const { return _currentProgress >= _winFillingPercent; }

  /// What is painted, and what a finger must touch for it.
  const engine::SpriteRenderer& Sprite() const;
  engine::BoxCollider& Collider() const;

  bool IsAvailable() const override { return _availability && !IsComplete(); }
  engine::SceneObject* TutorialTarget() const override { return Owner(); }
  void SetAvailability(bool available) { _availability = available; }
  void TutorAction() { OnTutorAction(); }

  /// Stores the mask as it was last read, when there is a `_savePath`.
  virtual void Save();
  /// The stored mask at this size; none when there is no file, or one that is no picture.
  virtual std::unique_ptr<engine::RenderTexture> Load(int width, int height);
  /// Puts the stored mask into the camera's. It counts as progress only when the mask is next read.
  virtual void LoadToTexture();

 protected:
  void OnCreate() override;
  void OnStart() override;
  virtual void Finish();
  virtual void Complete();

 private:
  void FindPixelsToColor();
  void CheckCompletion(bool strokeEnded);
  engine::Routine WinAfterTimeout();
  void AfterFade();
  void FadeOutlines(float alpha, float seconds);
  void ShowMask();

  engine::Ref<engine::SpriteRenderer> _paintingSprite;  // its shader, as "Sprite/Painted", shows the mask
  engine::Ref<engine::SpriteRenderer> _subSprite;       // may be missing; it takes part in the closing fade
  std::vector<engine::Ref<engine::LineRenderer>> _outlineSprites;
  engine::Ref<engine::BoxCollider> _boxCollider;
  float _completeAlphaTime = 0.3f;  // seconds
  float _completeAlphaValue = 1;
  engine::Ref<engine::Particles> _completeFx;  // may be missing
  float _completeFxDelay = 0;                  // seconds from the fade's end to completion
  std::string _savePath;
  bool _autoLoadAtStart = false;
  float _scaleCoef = 1;  // the mask's resolution, as a share of the sprite's
  float _winFillingPercent = 0.95f;
  bool _autoCompletion = true;
  float _checkProgressPeriod = 0.5f;  // seconds; 0: only after strokes. Reading back stalls the graphics card.
  float _winReleasePercent = 0.8f;
  float _winTimeoutStartPercent = 0.8f;
  float _winTimeout = 5;  // seconds

  engine::Ref<StationaryPaintingCameraController> _paintingCameraController;
  float _currentProgress = 0;
  bool _availability = false;
  bool _finished = false;
  bool _loadAtInit = false;  // it started before it had a camera
  engine::RunningRoutine _winTimeoutRoutine;
  engine::ivec2 _sizeScaled{0};               // of the mask
  engine::Picture _progressTexture;           // the mask as it was last read
  std::vector<std::uint32_t> _progressCheck;  // the pixels that count and are not coloured yet
  std::size_t _checkPixelsCount = 0;          // how many count
  bool _counted = false;
};

}  // namespace Gameplays::Coloring
