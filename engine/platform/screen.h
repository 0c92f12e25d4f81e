#pragma once

#include "engine/core/math.h"

namespace engine {

enum class ScreenOrientation { Unknown, Portrait, PortraitUpsideDown, LandscapeLeft, LandscapeRight };

/// The part of the device that the game draws on, and how often it does. Pixels, from the lower left corner.
class Screen {
 public:
  static ivec2 Size();
  static float Width() { return static_cast<float>(Size().x); }
  static float Height() { return static_cast<float>(Size().y); }
  /// Of the whole display, of which a window may have only a part.
  static ivec2 DisplaySize();
  static float Dpi();
  static ScreenOrientation Orientation();
  /// What notches, round corners and system bars leave free; the whole screen where nothing was set.
  static Rect SafeArea();

  static int TargetFrameRate();
  static void SetTargetFrameRate(int framesPerSecond);
  /// How many refreshes of the display a frame lasts; 0 doesn't wait for the display.
  static int VerticalSync();
  static void SetVerticalSync(int refreshes);
  /// Keeps the screen from dimming while nobody touches it.
  static bool NeverSleeps();
  static void SetNeverSleeps(bool never);

  // Set by the window, and by tests that try another device.
  static void SetSize(ivec2 pixels);
  static void SetDisplaySize(ivec2 pixels);
  static void SetDpi(float dotsPerInch);
  static void SetOrientation(ScreenOrientation orientation);
  static void SetSafeArea(const Rect& area);
  /// Back to the size, dpi, orientation and safe area of a plain screen.
  static void Reset();

  /// Sleeps until the next frame is due by the target frame rate. Called by the main loop after a frame was shown.
  static void WaitForNextFrame();
};

}  // namespace engine
