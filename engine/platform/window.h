#pragma once

#include <functional>
#include <stdexcept>
#include <string>

#include "engine/core/math.h"

union SDL_Event;
struct SDL_Window;

namespace engine {

/// The screen cannot show the game. Its text is meant for a parent.
class NoPicture : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

/// The window that the game is drawn into; without a screen it throws NoPicture. Tests and the automatic run draw out
/// of sight instead, and see the same pictures. There is one at a time.
class Window {
 public:
  struct Settings {
    std::string title = "Burger";
    ivec2 size{1280, 720};  // points; a phone takes its whole screen
    bool visible = true;    // false: out of sight even where there is a screen
  };

  explicit Window(const Settings& settings);
  ~Window();
  Window(const Window&) = delete;
  Window& operator=(const Window&) = delete;

  /// The open window, or null: then nothing is drawn, and the game runs on.
  static Window* Current();

  /// Hands every waiting event to `onEvent` and tells Screen the window's size.
  void ReadEvents();
  /// Shows what was drawn, in step with the display where Screen asks for it.
  void Present();

  ivec2 PixelSize() const;
  SDL_Window* Handle() const { return _window; }

  /// Touches, keys, typed text, pauses and the wish to quit: HandleWindowEvent.
  std::function<void(const SDL_Event&)> onEvent;

 private:
  void FollowSize();

  SDL_Window* _window = nullptr;
  void* _context = nullptr;
  int _verticalSync = -1;
};

}  // namespace engine
