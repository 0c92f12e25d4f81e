/*
 * Runs the coloring of one shape from setup to the saved picture. Init ties it to a painting
 * camera and lists the pixels to paint, and StartGameplay opens it to the finger. Each progress
 * read strikes painted pixels off that list, and the share struck off is the progress.
 * CheckCompletion or a timeout leads to Finish, then through fade and effect to Complete, which
 * saves and tells the listeners. Init has to come before StartGameplay, because the timed reads
 * use the camera.
 */
#include "gameplays/coloring/painting_shape_controller.h"

#include <algorithm>

#include "app/helpers/fades.h"
#include "app/storage/file_manager.h"
#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/effects/particles.h"
#include "engine/physics/collider.h"
#include "engine/routine/repeating_calls.h"
#include "gameplays/coloring/stationary_painting_camera_controller.h"

namespace Gameplays::Coloring {

REFLECT(PaintingShapeController, Component, _paintingSprite, _subSprite, _outlineSprites, _boxCollider,
        _completeAlphaTime, _completeAlphaValue, _completeFx, _completeFxDelay, _savePath, _autoLoadAtStart, _scaleCoef,
        _winFillingPercent, _autoCompletion, _checkProgressPeriod, _winReleasePercent, _winTimeoutStartPercent,
        _winTimeout)

namespace {

using ::Common::Utils::FileManager;

constexpr float kOutlineFade = 0.25f;  // seconds
constexpr const char* kProgressReads = "CheckProgress";
constexpr std::uint8_t kNotPaintedColor[] = {255, 255, 255, 255};

}  // namespace

void PaintingShapeController::OnCreate() {
  // Outlines and collider stay off until StartGameplay, so the shape can't be painted before.
  FadeOutlines(0, 0);
  _boxCollider->SetEnabled(false);
}

void PaintingShapeController::OnStart() {
  if (!_autoLoadAtStart) return;
  // Without a camera there is no target to load into, so the loading is left to Init.
  _loadAtInit = !_paintingCameraController;
  LoadToTexture();
}

const engine::SpriteRenderer& PaintingShapeController::Sprite() const {
  return *_paintingSprite;
}

engine::BoxCollider& PaintingShapeController::Collider() const {
  return *_boxCollider;
}

void PaintingShapeController::Init(StationaryPaintingCameraController* camera) {
  const engine::Action<bool> check{this, &PaintingShapeController::CheckCompletion};
  // Init may be called again. Without this the old camera would still report here, or the same
  // camera would report twice.
  if (_paintingCameraController) _paintingCameraController->OnEndInput -= check;
  _paintingCameraController = camera;
  camera->OnEndInput += check;
  const engine::ivec2 size = _paintingSprite->GetSprite()->GetTexture()->Size();
  _sizeScaled = ScaledSize(size, _scaleCoef);
  camera->Init(this, size, _scaleCoef);
  _progressTexture = engine::Picture(_sizeScaled.x, _sizeScaled.y, {1, 1, 1, 1});
  camera->PrepeareForNewColoring(*_paintingSprite);
  ShowMask();
  // Counted only once: a second count would add every pixel to the list again and bring back those
  // already struck off.
  if (!std::exchange(_counted, true)) FindPixelsToColor();
  if (std::exchange(_loadAtInit, false)) LoadToTexture();
}

void PaintingShapeController::ShowMask() {
  _paintingSprite->Values().SetTexture(MaskTexturePropertyID, _paintingCameraController->PaintingCamera().Target());
}

void PaintingShapeController::FindPixelsToColor() {
  // The shape is drawn at the scaled size so that its pixel indices fit the pictures that
  // UpdateGameplayProgress reads.
  engine::RenderTexture scaled(_sizeScaled);
  scaled.Draw(*_paintingSprite->GetSprite()->GetTexture());
  const engine::Picture shape = scaled.Read();
  for (std::uint32_t pixel = 0; pixel < shape.pixels.size() / 4; ++pixel) {
    // Each pixel has four bytes with alpha last, so the alpha of pixel 5 is byte 23. Fully
    // transparent pixels lie outside the shape and don't count.
    if (shape.pixels[pixel * 4 + 3] > 0) _progressCheck.push_back(pixel);
  }
  _checkPixelsCount = _progressCheck.size();
}

void PaintingShapeController::StartGameplay() {
  _finished = false;
  _boxCollider->SetEnabled(true);
  // The painting camera's raycast accepts only a collider with this tag as paintable.
  _boxCollider->Owner()->SetTag(StationaryPaintingCameraController::FigureTag);
  _availability = true;
  FadeOutlines(1, kOutlineFade);
  // A period of zero or less means no timed reads.
  if (_checkProgressPeriod <= 0) return;
  engine::RepeatingCalls::Start(this, kProgressReads, _checkProgressPeriod, _checkProgressPeriod,
                                {this, [this] { _paintingCameraController->ForceCheckProgress(); }});
}

void PaintingShapeController::UpdateGameplayProgress() {
  _progressTexture = _paintingCameraController->PaintingCamera().Target()->Read();
  // A pixel is painted as soon as one of its four bytes differs from white. Once struck off it is
  // not looked at again, so progress never falls and later reads have less to compare.
  const std::size_t colored = std::erase_if(_progressCheck, [this](std::uint32_t pixel) {
    return !std::equal(kNotPaintedColor, kNotPaintedColor + 4, &_progressTexture.pixels.at(pixel * 4));
  });
  // Nothing new, so no event. This also covers a shape without any pixels, for which the division
  // below would be by zero.
  if (colored == 0) return;
  // With 1000 pixels in the shape and 250 still on the list, progress is 0.75.
  _currentProgress = float(_checkPixelsCount - _progressCheck.size()) / float(_checkPixelsCount);
  OnUpdateGameplayProgress(_currentProgress);
}

void PaintingShapeController::CheckCompletion(bool strokeEnded) {
  if (_finished) return;
  // Progress has to be above the threshold, not just at it. A timeout that is already running
  // isn't started anew, so further strokes don't put it off.
  if (_currentProgress > _winTimeoutStartPercent && !IsComplete() && !_winTimeoutRoutine.IsRunning()) {
    _winTimeoutRoutine = engine::Routines::Start(this, WinAfterTimeout());
  }
  // Reaching the release percentage counts only when the finger lifts, while a complete shape with
  // automatic completion ends even in mid-stroke.
  if ((strokeEnded && _currentProgress >= _winReleasePercent) || (IsComplete() && _autoCompletion)) {
    _autoCompletion = false;
    Finish();
  }
}

engine::Routine PaintingShapeController::WinAfterTimeout() {
  co_await engine::Wait::Seconds(_winTimeout);
  _winFillingPercent = 0;
  _autoCompletion = false;
  // The handle is cleared first, because Finish stops the timeout routine and would otherwise stop
  // the one it is being called from.
  _winTimeoutRoutine = {};
  Finish();
}

void PaintingShapeController::Finish() {
  // A stroke and the timeout can both lead here; the first one wins, until StartGameplay opens the
  // shape again.
  if (std::exchange(_finished, true)) return;
  engine::RepeatingCalls::Cancel(this, kProgressReads);
  _winTimeoutRoutine.Stop();
  _availability = false;
  _boxCollider->SetEnabled(false);
  OnPreComplete();
  if (_subSprite) App::SpriteRendererExtensions::SetAlpha(_subSprite, _completeAlphaValue, _completeAlphaTime);
  // Only this fade carries the callback, so that AfterFade runs once whether or not there is a
  // second sprite.
  App::SpriteRendererExtensions::SetAlpha(_paintingSprite, _completeAlphaValue, _completeAlphaTime,
                                          {this, &PaintingShapeController::AfterFade});
  if (_completeAlphaTime <= 0) AfterFade();  // a fade without time doesn't call back
}

void PaintingShapeController::AfterFade() {
  if (_paintingCameraController) {
    _paintingCameraController->SetState(false);
    // The camera can go on to serve another shape without its strokes being checked here.
    _paintingCameraController->OnEndInput -= {this, &PaintingShapeController::CheckCompletion};
  }
  FadeOutlines(0, kOutlineFade);
  if (_completeFx) {
    _completeFx->Play();
    engine::Tween::Call(_completeFxDelay, {_completeFx.Get(), &engine::Particles::Stop});
  }
  // The delay applies without an effect, too.
  engine::Tween::Call(_completeFxDelay, {this, &PaintingShapeController::Complete});
}

void PaintingShapeController::Complete() {
  // Saved first, so that listeners who look for the picture find the new one.
  Save();
  OnComplete();
}

void PaintingShapeController::FadeOutlines(float alpha, float seconds) {
  for (const auto& outline : _outlineSprites) App::ColoringExtensions::SetAlpha(*outline, alpha, seconds);
}

void PaintingShapeController::Save() {
  if (_savePath.empty() || _progressTexture.Empty()) return;
  const std::vector<std::uint8_t> png = _progressTexture.ToPng();
  FileManager::SaveBytes(_savePath, {reinterpret_cast<const char*>(png.data()), png.size()});
}

std::unique_ptr<engine::RenderTexture> PaintingShapeController::Load(int width, int height) {
  if (_savePath.empty() || !FileManager::IsFileExists(_savePath)) return nullptr;
  engine::Texture stored;
  try {
    const std::string png = FileManager::LoadBytes(_savePath);
    stored.SetPicture(engine::Picture::FromPng({reinterpret_cast<const std::uint8_t*>(png.data()), png.size()}));
  } catch (const std::runtime_error&) {
    return nullptr;  // the child starts on a clean shape
  }
  // The stored picture may have another size, so it is stretched to the one asked for.
  auto scaled = std::make_unique<engine::RenderTexture>(engine::ivec2(width, height));
  scaled->Draw(stored);
  return scaled;
}

void PaintingShapeController::LoadToTexture() {
  if (!_paintingCameraController) return;
  const std::unique_ptr<engine::RenderTexture> stored = Load(_sizeScaled.x, _sizeScaled.y);
  if (!stored) return;
  _progressTexture = stored->Read();
  // Goes into the camera's own target, so that new strokes add to the stored paint and the next
  // progress read counts it.
  _paintingCameraController->PaintingCamera().Target()->Draw(*stored);
  ShowMask();
}

}  // namespace Gameplays::Coloring
