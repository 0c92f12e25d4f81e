/*
 * Holds what is known about the screen and the wishes for frame rate, vertical sync and sleep, and
 * paces frames when vertical sync doesn't. The setters store what they are given unchecked, and
 * measures that were never set are derived from the size when asked for.
 */
#include "engine/platform/screen.h"

#include <SDL.h>

#include <chrono>
#include <optional>
#include <thread>

namespace engine {
namespace {

/// A small tablet, until a window says otherwise.
struct Measures {
  ivec2 size{1280, 720};
  std::optional<ivec2> displaySize;
  float dpi = 160;
  std::optional<ScreenOrientation> orientation;
  std::optional<Rect> safeArea;
} measures;

int targetFrameRate = 60;
int verticalSync = 1;
bool neverSleeps = false;

}  // namespace

ivec2 Screen::Size() {
  return measures.size;
}
ivec2 Screen::DisplaySize() {
  return measures.displaySize.value_or(measures.size);
}
float Screen::Dpi() {
  return measures.dpi;
}

ScreenOrientation Screen::Orientation() {
  // A square counts as wide. The initial 1280 by 720 gives LandscapeLeft until an orientation is
  // set.
  const bool wide = measures.size.x >= measures.size.y;
  return measures.orientation.value_or(wide ? ScreenOrientation::LandscapeLeft : ScreenOrientation::Portrait);
}

Rect Screen::SafeArea() {
  // Until an area is set, the whole screen is safe, and this follows later changes of size.
  return measures.safeArea.value_or(Rect{0, 0, Width(), Height()});
}

int Screen::TargetFrameRate() {
  return targetFrameRate;
}
void Screen::SetTargetFrameRate(int framesPerSecond) {
  targetFrameRate = framesPerSecond;
}

int Screen::VerticalSync() {
  return verticalSync;
}
void Screen::SetVerticalSync(int refreshes) {
  verticalSync = refreshes;
}

bool Screen::NeverSleeps() {
  return neverSleeps;
}
void Screen::SetNeverSleeps(bool never) {
  neverSleeps = never;
  if (never) {
    SDL_DisableScreenSaver();
  } else {
    SDL_EnableScreenSaver();
  }
}

void Screen::SetSize(ivec2 pixels) {
  measures.size = pixels;
}
void Screen::SetDisplaySize(ivec2 pixels) {
  measures.displaySize = pixels;
}
void Screen::SetDpi(float dotsPerInch) {
  measures.dpi = dotsPerInch;
}
void Screen::SetOrientation(ScreenOrientation orientation) {
  measures.orientation = orientation;
}
void Screen::SetSafeArea(const Rect& area) {
  measures.safeArea = area;
}
void Screen::Reset() {
  // The frame rate, vertical sync and sleep settings lie outside the measures and stay as they
  // are.
  measures = {};
}

void Screen::WaitForNextFrame() {
  using Clock = std::chrono::steady_clock;
  static Clock::time_point due = Clock::now();
  if (verticalSync > 0 || targetFrameRate <= 0) return;  // showing the frame has waited, or nothing should
  // Counts from the last due time, not from now, so that waking a little late doesn't add up. At
  // 60 frames a second each step is 16,666,666 nanoseconds.
  due += std::chrono::nanoseconds(1'000'000'000 / targetFrameRate);
  const auto now = Clock::now();
  if (due < now) {
    // A late frame drops its debt; otherwise the following ones would run without a wait until
    // they had caught up.
    due = now;
  } else {
    std::this_thread::sleep_until(due);
  }
}

}  // namespace engine
