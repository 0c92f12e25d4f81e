#include "engine/drawing/quality.h"

#include <algorithm>

namespace engine {
namespace {

constexpr Quality kQualityLevels[] = {
    {},
    {.multisampling = false},
    {.multisampling = false, .fineShading = false},
    {.multisampling = false, .shadowMapSize = 1024, .fineShading = false, .sceneScale = 0.75f},
    {.multisampling = false, .shadowMapSize = 1024, .fineShading = false, .sceneScale = 0.5f},
    {.multisampling = false, .shadowMapSize = 0, .fineShading = false, .sceneScale = 0.5f}};
int qualityLevel = 0;

}  // namespace

std::span<const Quality> Quality::Levels() {
  return kQualityLevels;
}

const Quality& Quality::Current() {
  return kQualityLevels[qualityLevel];
}

int Quality::Level() {
  return qualityLevel;
}

void Quality::SetLevel(int level) {
  qualityLevel = std::clamp(level, 0, int(Levels().size()) - 1);
}

void AdaptiveQuality::AddFrame(float seconds) {
  // A loading scene or a new shader makes a few frames long: what counts is how many of a stretch are slow.
  constexpr int kFewestFrames = 8;
  constexpr float kStretch = 0.6f;                 // seconds
  constexpr float kFastFrame = kSlowFrame * 0.5f;  // the next better level takes up to twice as long
  constexpr float kDisplayFrame = 1.0f / 60;       // no frame is shown for less
  const float shown = std::max(seconds, kDisplayFrame);
  ++_frames;
  _slowFrames += seconds > kSlowFrame;
  _seconds += shown;
  _fastSeconds = seconds < kFastFrame ? _fastSeconds + shown : std::max(_fastSeconds - 4 * shown, 0.0f);
  if (_frames < kFewestFrames || _seconds < kStretch) return;

  if (_slowFrames * 3 >= _frames * 2) {
    if (_trying) _patience *= 4;  // so that the picture doesn't flicker between two levels
    Change(+1);
  } else if (_fastSeconds >= _patience && Quality::Level() > 0) {
    Change(-1);
  }
  _frames = _slowFrames = 0;
  _seconds = 0;
}

void AdaptiveQuality::Change(int by) {
  Quality::SetLevel(Quality::Level() + by);
  _trying = by < 0;
  _fastSeconds = 0;
}

}  // namespace engine
