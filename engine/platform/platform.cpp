#include "engine/platform/platform.h"

#include <SDL.h>

#include "engine/core/time.h"
#include "engine/platform/application.h"
#include "engine/platform/input.h"
#include "engine/platform/main_thread.h"
#include "engine/platform/preferences.h"
#include "engine/platform/screen.h"

namespace engine {
namespace {

/// By place, not by letter: the developers' keys work under every keyboard layout.
Key KeyOf(SDL_Scancode place) {
  struct Row {
    SDL_Scancode first, last;
    Key key;
  };
  static constexpr Row kRows[] = {
      {SDL_SCANCODE_A, SDL_SCANCODE_Z, Key::A},
      {SDL_SCANCODE_1, SDL_SCANCODE_9, Key::Digit1},
      {SDL_SCANCODE_0, SDL_SCANCODE_0, Key::Digit0},
      {SDL_SCANCODE_KP_1, SDL_SCANCODE_KP_9, Key::Digit1},
      {SDL_SCANCODE_KP_0, SDL_SCANCODE_KP_0, Key::Digit0},
      {SDL_SCANCODE_F1, SDL_SCANCODE_F12, Key::F1},
      {SDL_SCANCODE_SPACE, SDL_SCANCODE_SPACE, Key::Space},
      {SDL_SCANCODE_TAB, SDL_SCANCODE_TAB, Key::Tab},
      {SDL_SCANCODE_ESCAPE, SDL_SCANCODE_ESCAPE, Key::Escape},
      {SDL_SCANCODE_AC_BACK, SDL_SCANCODE_AC_BACK, Key::Escape},
      {SDL_SCANCODE_RETURN, SDL_SCANCODE_RETURN, Key::Return},
      {SDL_SCANCODE_KP_ENTER, SDL_SCANCODE_KP_ENTER, Key::Return},
      {SDL_SCANCODE_BACKSPACE, SDL_SCANCODE_BACKSPACE, Key::Backspace},
      {SDL_SCANCODE_DELETE, SDL_SCANCODE_DELETE, Key::Delete},
      {SDL_SCANCODE_END, SDL_SCANCODE_END, Key::End},
      {SDL_SCANCODE_LEFT, SDL_SCANCODE_LEFT, Key::Left},
      {SDL_SCANCODE_RIGHT, SDL_SCANCODE_RIGHT, Key::Right},
      {SDL_SCANCODE_UP, SDL_SCANCODE_UP, Key::Up},
      {SDL_SCANCODE_DOWN, SDL_SCANCODE_DOWN, Key::Down},
      {SDL_SCANCODE_LSHIFT, SDL_SCANCODE_LSHIFT, Key::LeftShift},
      {SDL_SCANCODE_RSHIFT, SDL_SCANCODE_RSHIFT, Key::RightShift},
      {SDL_SCANCODE_LCTRL, SDL_SCANCODE_LCTRL, Key::LeftControl},
      {SDL_SCANCODE_RCTRL, SDL_SCANCODE_RCTRL, Key::RightControl},
      {SDL_SCANCODE_LALT, SDL_SCANCODE_LALT, Key::LeftAlt},
      {SDL_SCANCODE_RALT, SDL_SCANCODE_RALT, Key::RightAlt},
  };
  for (const Row& row : kRows) {
    if (place >= row.first && place <= row.last) return static_cast<Key>(static_cast<int>(row.key) + place - row.first);
  }
  return Key::Count;
}

/// From a part of the window, counted from its upper left corner, to pixels from the lower left one.
vec2 PixelAt(float x, float y) {
  return {x * Screen::Width(), (1 - y) * Screen::Height()};
}

/// The mouse is reported in points of the desktop, of which a fine screen has fewer than pixels.
vec2 MousePixel(Uint32 windowId, int x, int y) {
  int width = 0, height = 0;
  if (SDL_Window* const window = SDL_GetWindowFromID(windowId)) SDL_GetWindowSize(window, &width, &height);
  if (width <= 0 || height <= 0) return {x + 0.5f, Screen::Height() - y - 0.5f};
  return PixelAt((x + 0.5f) / width, (y + 0.5f) / height);
}

/// When the window's events were last read, by Time::Wall.
double lastReading = 0;

double TimeOf(Uint32 timestamp) {
  return Time::Wall() - (SDL_GetTicks() - timestamp) / 1000.0;
}

/// Some desktops stamp an event only as it is read, so that it may be a whole frame older than it says. A finger gets
/// the benefit of the doubt and has lifted at the earliest moment: a tap stays a tap however long the frame took.
double TimeOfLift(Uint32 timestamp) {
  constexpr Uint32 kJustNow = 3;  // milliseconds
  return SDL_GetTicks() - timestamp <= kJustNow ? lastReading : TimeOf(timestamp);
}

void HandleKey(const SDL_KeyboardEvent& event) {
  const Key key = KeyOf(event.keysym.scancode);
  if (event.type == SDL_KEYDOWN) {
    if (key == Key::Backspace) Input::TypeText("\b");  // repeats while it is held, as letters do
    if (key == Key::Return && !event.repeat) Input::TypeText("\n");
  }
  if (key == Key::Count || event.repeat) return;
  if (event.type == SDL_KEYDOWN) {
    Input::PressKey(key);
  } else {
    Input::ReleaseKey(key);
  }
}

void HandleMouseButton(const SDL_MouseButtonEvent& event) {
  const vec2 position = MousePixel(event.windowID, event.x, event.y);
  const MouseButton button = event.button == SDL_BUTTON_LEFT    ? MouseButton::Left
                             : event.button == SDL_BUTTON_RIGHT ? MouseButton::Right
                                                                : MouseButton::Middle;
  if (event.type == SDL_MOUSEBUTTONDOWN) {
    Input::PressMouse(button, position, TimeOf(event.timestamp));
  } else {
    Input::ReleaseMouse(button, position, TimeOfLift(event.timestamp));
  }
}

void HandleWindowChange(const SDL_WindowEvent& event) {
  switch (event.event) {
    case SDL_WINDOWEVENT_MINIMIZED:
    case SDL_WINDOWEVENT_HIDDEN:
      return Application::SetPaused(true);
    case SDL_WINDOWEVENT_RESTORED:
    case SDL_WINDOWEVENT_SHOWN:
      return Application::SetPaused(false);
  }
}

}  // namespace

void BeginPlatformFrame() {
  lastReading = Time::Wall();
  Input::Sample();
  RunPostedWork();
  Preferences::SaveWhenDue();
}

void HandleWindowEvent(const SDL_Event& event) {
  switch (event.type) {
    case SDL_FINGERDOWN:
      if (event.tfinger.touchId == SDL_MOUSE_TOUCHID) return;  // the mouse speaks for itself
      return Input::PutFinger(event.tfinger.fingerId, PixelAt(event.tfinger.x, event.tfinger.y),
                              TimeOf(event.tfinger.timestamp));
    case SDL_FINGERMOTION:
      if (event.tfinger.touchId == SDL_MOUSE_TOUCHID) return;
      return Input::MoveFinger(event.tfinger.fingerId, PixelAt(event.tfinger.x, event.tfinger.y));
    case SDL_FINGERUP:
      if (event.tfinger.touchId == SDL_MOUSE_TOUCHID) return;
      return Input::LiftFinger(event.tfinger.fingerId, PixelAt(event.tfinger.x, event.tfinger.y),
                               TimeOfLift(event.tfinger.timestamp));
    case SDL_MOUSEMOTION:
      if (event.motion.which == SDL_TOUCH_MOUSEID) return;  // so does the finger
      return Input::MoveMouse(MousePixel(event.motion.windowID, event.motion.x, event.motion.y));
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
      if (event.button.which == SDL_TOUCH_MOUSEID) return;
      return HandleMouseButton(event.button);
    case SDL_MOUSEWHEEL:
      return Input::TurnMouseWheel(event.wheel.preciseY);
    case SDL_KEYDOWN:
    case SDL_KEYUP:
      return HandleKey(event.key);
    case SDL_TEXTINPUT:
      return Input::TypeText(event.text.text);
    case SDL_WINDOWEVENT:
      return HandleWindowChange(event.window);
    case SDL_APP_WILLENTERBACKGROUND:
      return Application::SetPaused(true);
    case SDL_APP_DIDENTERFOREGROUND:
      return Application::SetPaused(false);
    case SDL_QUIT:
    case SDL_APP_TERMINATING:
      return Application::Quit();
  }
}

}  // namespace engine
