#include "engine/platform/window.h"

#include <SDL.h>
#include <epoxy/gl.h>

#include <algorithm>
#include <cstdlib>

#include "engine/core/log.h"
#include "engine/drawing/gpu/gpu.h"
#include "engine/platform/heap.h"
#include "engine/platform/screen.h"

namespace engine {
namespace {

Window* current = nullptr;

constexpr const char* kNoScreen = "The game can't open its window. Please connect a screen and start it again.";
constexpr const char* kOldDriver =
    "This device's graphics can't show the game. Updating the graphics driver usually helps; the game needs OpenGL 3.3 "
    "or OpenGL ES 3.0.";

/// Whether SDL found nothing to show a picture on, and nobody asked for that.
bool LacksScreen() {
  const std::string driver = SDL_GetCurrentVideoDriver();
  return (driver == "offscreen" || driver == "dummy") && !std::getenv("SDL_VIDEODRIVER");
}

/// Opens the system's screen, or a picture in memory that takes its place.
bool OpenVideo(bool inMemory) {
  SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, inMemory ? "offscreen" : nullptr, SDL_HINT_OVERRIDE);
  const bool opened = SDL_InitSubSystem(SDL_INIT_VIDEO) == 0;
  SDL_ResetHint(SDL_HINT_VIDEODRIVER);
  return opened;
}

SDL_GLContext MakeContext(SDL_Window* window, int profile, int major, int minor) {
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, profile);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, major);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, minor);
  return SDL_GL_CreateContext(window);
}

/// Makes the window smaller, in its shape, if it doesn't fit with its title bar between the system's bars.
void FitIntoScreen(SDL_Window* window) {
  SDL_Rect room;
  if (SDL_GetDisplayUsableBounds(SDL_GetWindowDisplayIndex(window), &room) != 0) return;
  int top = 0, left = 0, bottom = 0, right = 0;
  for (int tries = 0; tries < 20 && top == 0; ++tries) {  // the desktop adds them a moment later, if at all
    SDL_Delay(5);
    SDL_PumpEvents();
    SDL_GetWindowBordersSize(window, &top, &left, &bottom, &right);
  }
  const ivec2 free(room.w - left - right, room.h - top - bottom);
  ivec2 size;
  SDL_GetWindowSize(window, &size.x, &size.y);
  const vec2 share = vec2(free) / vec2(size);
  if (std::min(share.x, share.y) >= 1) return;
  size = ivec2(vec2(size) * std::min(share.x, share.y));
  SDL_SetWindowSize(window, size.x, size.y);
  const ivec2 corner = ivec2(room.x + left, room.y + top) + (free - size) / 2;
  SDL_SetWindowPosition(window, corner.x, corner.y);
}

}  // namespace

Window::Window(const Settings& settings) {
  if (current) throw std::logic_error("there is a window already");
  Heap::KeepFreedMemory();
  bool opened = OpenVideo(!settings.visible);
  if (!opened && !settings.visible) opened = OpenVideo(false);  // no picture in memory here: a hidden window will do
  if (!opened) {
    LogError("no video driver: ", SDL_GetError());
    throw NoPicture(kNoScreen);
  }
  if (settings.visible && LacksScreen()) {
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    throw NoPicture(kNoScreen);
  }
  const bool hidden = !settings.visible;
  const auto fail = [&](const char* text) {
    LogError("no picture: ", SDL_GetError());
    if (_window) SDL_DestroyWindow(_window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    throw NoPicture(text);
  };

  const Uint32 flags = SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI |
                       Uint32(hidden ? SDL_WINDOW_HIDDEN : SDL_WINDOW_SHOWN);
  _window = SDL_CreateWindow(settings.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, settings.size.x,
                             settings.size.y, flags);
  if (!_window) fail(kNoScreen);
  if (!hidden) FitIntoScreen(_window);
  _context = MakeContext(_window, SDL_GL_CONTEXT_PROFILE_CORE, 3, 3);
  if (!_context) _context = MakeContext(_window, SDL_GL_CONTEXT_PROFILE_ES, 3, 0);
  if (!_context) fail(kOldDriver);
  if (epoxy_gl_version() < (epoxy_is_desktop_gl() ? 33 : 30)) {
    SDL_GL_DeleteContext(_context);
    fail(kOldDriver);
  }
  current = this;
  GpuContext::Begin();
  FollowSize();
  SDL_DisplayMode display;  // in points of the desktop, of which a fine screen has fewer than pixels
  if (!hidden && SDL_GetDesktopDisplayMode(SDL_GetWindowDisplayIndex(_window), &display) == 0) {
    int width = 1;
    SDL_GetWindowSize(_window, &width, nullptr);
    Screen::SetDisplaySize(ivec2(display.w, display.h) * PixelSize().x / std::max(width, 1));
  }
  // Projectors and virtual screens report sizes that no screen has; swipes, measured in inches, would go unnoticed.
  constexpr float kCoarsestDpi = 50, kFinestDpi = 700;
  float dpi = 0;
  if (!hidden) SDL_GetDisplayDPI(SDL_GetWindowDisplayIndex(_window), &dpi, nullptr, nullptr);
  if (dpi >= kCoarsestDpi && dpi <= kFinestDpi) Screen::SetDpi(dpi);
}

Window::~Window() {
  GpuContext::End();
  current = nullptr;
  SDL_GL_DeleteContext(_context);
  SDL_DestroyWindow(_window);
  SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

Window* Window::Current() {
  return current;
}

void Window::ReadEvents() {
  for (SDL_Event event; SDL_PollEvent(&event);) {
    if (onEvent) onEvent(event);
  }
  FollowSize();
}

void Window::Present() {
  if (_verticalSync != Screen::VerticalSync()) {
    _verticalSync = Screen::VerticalSync();
    SDL_GL_SetSwapInterval(_verticalSync > 0 ? 1 : 0);
  }
  SDL_GL_SwapWindow(_window);
}

ivec2 Window::PixelSize() const {
  ivec2 size;
  SDL_GL_GetDrawableSize(_window, &size.x, &size.y);
  return size;
}

void Window::FollowSize() {
  const ivec2 size = PixelSize();
  // A minimised window has no size; the game keeps its own until it is back.
  if (size.x > 0 && size.y > 0) Screen::SetSize(size);
}

}  // namespace engine
