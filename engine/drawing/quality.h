#pragma once

#include <span>

namespace engine {

/// How much work a picture may cost.
struct Quality {
  bool multisampling = true;
  int shadowMapSize = 2048;  // pixels along a side, at most; 0: no shadows
  bool fineShading = true;   // false: one lookup in the shadow map instead of nine, and approximate gamma curves
  float sceneScale = 1;      // the resolution of perspective views, as a share of the screen's; 2D layers stay sharp

  /// From the best to the cheapest.
  static std::span<const Quality> Levels();
  /// What the screen is drawn with. It is the best until somebody lowers it, and again with each new engine.
  static const Quality& Current();
  static int Level();
  static void SetLevel(int level);
};

/// Dynamic resolution scaling for machines without a graphics card: lowers the quality while frames stay slow, and
/// tries a better one when they have long been fast. The main loop feeds it, so pictures written by tools and tests
/// keep the full quality.
class AdaptiveQuality {
 public:
  static constexpr float kSlowFrame = 0.04f;  // seconds

  /// With the seconds that a frame has worked, without the wait for the next one.
  void AddFrame(float seconds);

 private:
  void Change(int by);

  int _frames = 0, _slowFrames = 0;  // of the stretch that is being watched
  float _seconds = 0;
  float _fastSeconds = 0;  // for which there has been time to spare
  float _patience = 4;     // seconds of that before a better quality is tried
  bool _trying = false;    // the last change was upwards
};

}  // namespace engine
