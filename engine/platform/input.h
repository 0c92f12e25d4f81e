#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/math.h"

namespace engine {

enum class TouchPhase { Began, Moved, Stationary, Ended, Cancelled };

/// A piece of what a finger did within one frame.
struct TouchStep {
  TouchPhase phase = TouchPhase::Began;
  vec2 position{0};
  float seconds = 0;  // its share of the frame's game time
};

/// One finger on the screen. Its number stays the same until it has ended, and is the smallest free one.
struct Touch {
  int finger = 0;
  TouchPhase phase = TouchPhase::Began;
  vec2 position{0};        // pixels from the lower left corner
  vec2 delta{0};           // since the last frame
  std::vector<vec2> path;  // every sample of its movement since the last frame; not the place where it lifted
  double beganAt = 0;      // by Time::Wall: when it really came down, which may be long before a slow frame
  double time = 0;         // when it really lifted; until then, now
  bool fromWheel = false;  // one of the two fingers of a pinch made from the mouse wheel

  bool HasEnded() const { return phase == TouchPhase::Ended || phase == TouchPhase::Cancelled; }
  float SecondsDown() const { return static_cast<float>(time - beganAt); }
  /// This frame's part of the touch as a fast machine would have seen it: a move for each sample, then the end. Whoever
  /// follows a stroke walks these, or on a slow machine he misses its bends, and all of a quick one.
  std::vector<TouchStep> Steps() const;
};

enum class MouseButton { Left, Right, Middle };

/// Digits stand for the top row and the numeric keypad alike; Escape is also a phone's back key.
// clang-format off
enum class Key {
  A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
  Digit0, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9,
  F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
  Space, Tab, Escape, Return, Backspace, Delete, End, Left, Right, Up, Down,
  LeftShift, RightShift, LeftControl, RightControl, LeftAlt, RightAlt,
  Count
};
// clang-format on

/// What the child's fingers, the mouse and the keys do, sampled once at the start of a frame: everybody sees the same
/// until the next one. The left mouse button is a touch, and the first touch is the mouse. Nothing gets lost between
/// two frames: a tap that came and went in between begins in one frame and ends in the next.
class Input {
 public:
  /// In the order in which the fingers came down.
  static const std::vector<Touch>& Touches();
  /// The steps of the oldest touch; none without a touch.
  static std::vector<TouchStep> FirstTouchSteps();
  /// For what zooms with two fingers: call it in each frame in which turning the mouse wheel shall be felt as a pinch
  /// at the pointer. Its fingers end as cancelled when the wheel rests, or in the frame before a real one is felt.
  static void AskForWheelPinch();

  static vec2 MousePosition();
  static vec2 MouseDelta();                                       // pixels since the last frame
  static float MouseWheel();                                      // notches, up is positive
  static bool MouseDown(MouseButton button = MouseButton::Left);  // went down this frame
  static bool MouseHeld(MouseButton button = MouseButton::Left);  // the frame of going down included
  static bool MouseUp(MouseButton button = MouseButton::Left);    // went up this frame

  static bool KeyDown(Key key);
  static bool KeyHeld(Key key);
  static bool KeyUp(Key key);

  /// What was typed since the last frame, as UTF-8; '\b' takes a character back and '\n' is the return key.
  static const std::string& TypedText();

  // Something stands above the whole game, such as a question to a grown-up. What the game held ends as cancelled, and
  // new touches and keys are only seen here until it is gone.
  static void SetCovered(bool covered);
  static const std::vector<Touch>& TouchesAbove();
  static bool BackKeyAbove();  // went down this frame

  // What the window reports and what tests play by hand. It is seen from the next frame on.

  /// When it happened, by Time::Wall; nothing: now.
  using Timestamp = std::optional<double>;
  /// `source` is any number that tells fingers apart while they are down.
  static void PutFinger(long source, vec2 position, Timestamp at = {});
  static void MoveFinger(long source, vec2 position);
  static void LiftFinger(long source, vec2 position, Timestamp at = {});
  /// The system took the touches away: the game went to the background.
  static void CancelTouches();
  static void MoveMouse(vec2 position);
  static void TurnMouseWheel(float notches);
  static void PressMouse(MouseButton button, vec2 position, Timestamp at = {});
  static void ReleaseMouse(MouseButton button, vec2 position, Timestamp at = {});
  static void PressKey(Key key);
  static void ReleaseKey(Key key);
  static void TypeText(std::string_view text);

  /// Called by the frame.
  static void Sample();
  /// Forgets everything, also what is still to come.
  static void Reset();
};

}  // namespace engine
