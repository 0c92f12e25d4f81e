/*
 * Turns what the window reports about fingers, mouse, wheel and keys into one steady picture for
 * each frame. Methods such as PutFinger and PressKey only queue what happened; Sample clears what
 * held for the last frame and applies the queue, and the getters read the result. When a finger,
 * key or button begins or ends, the rest from the same source waits for the next frame, so a tap
 * shorter than a frame is still seen. A new finger goes to the game, to a shield or above the
 * cover, and stays there until it ends. The left mouse button is played as a finger, and a finger
 * in the game plays the left button.
 */
#include "engine/platform/input.h"

#include <algorithm>
#include <array>
#include <climits>
#include <cmath>
#include <utility>

#include "engine/core/time.h"
#include "engine/platform/screen_keyboard.h"
#include "engine/platform/touch_shield.h"

namespace engine {
namespace {

/// The left mouse button among the fingers.
constexpr long kMouseFinger = LONG_MIN;
/// The two of a pinch made from the wheel: one rests at the pointer, the other slides away from it or towards it.
constexpr long kRestingFinger = LONG_MIN + 1, kSlidingFinger = LONG_MIN + 2;

enum class Kind {
  FingerDown,
  FingerMove,
  FingerUp,
  FingerCancel,
  MouseMove,
  ButtonDown,
  ButtonUp,
  KeyDown,
  KeyUp,
  Text
};

// One report waiting for Sample. What the source means depends on the kind: a finger's id, or an
// index into the buttons or the keys.
struct Happening {
  Kind kind;
  long source = 0;  // finger, button or key
  vec2 position{0};
  std::string text;
  double time = Time::Wall();
};

/// A key or a mouse button.
struct Switch {
  // held lasts as long as the press; down and up mark the change and last until the next Settle.
  bool held = false, down = false, up = false;

  void Set(bool now) {
    // A repeated report, such as a held key's auto-repeat, makes no second press.
    if (now == held) return;
    held = now;
    (now ? down : up) = true;
  }
  void Settle() { down = up = false; }
};

/// The fingers that the game feels, those on a shield, or those on what stands above it.
struct Hand {
  std::vector<Touch> touches;
  // sources[i] belongs to touches[i], so both lists have to grow and shrink together.
  std::vector<long> sources;  // side by side

  Touch* Find(long source) {
    const auto found = std::find(sources.begin(), sources.end(), source);
    return found == sources.end() ? nullptr : &touches[found - sources.begin()];
  }
  /// The next frame begins: what has ended goes, the rest stands still until it moves.
  void Settle();
};

struct WheelPinch {
  bool asked = false, running = false;
  vec2 center{0};
  float notches = 0, shownNotches = 0;  // since it began; the fingers glide after the wheel
  float restSeconds = 0;
};

struct InputState {
  std::vector<Happening> coming;

  Hand game, shielded, above;
  bool covered = false;
  bool backAbove = false;
  // Compared only while the left button is held; at other times it may name a finger long gone.
  long mouseTouch = 0;  // the source that plays the mouse while the left button is held
  vec2 mouse{0}, mouseDelta{0};
  // The first gathers turns between frames, the second is what this frame sees.
  float comingWheel = 0, wheel = 0;
  WheelPinch pinch;
  std::array<Switch, 3> buttons;
  std::array<Switch, static_cast<size_t>(Key::Count)> keys;
  std::string typed;
};

InputState& Inputs() {
  static InputState state;
  return state;
}

void Hand::Settle() {
  // Going backwards keeps the indices still to be visited right after an erase.
  for (size_t i = touches.size(); i-- > 0;) {
    if (!touches[i].HasEnded()) continue;
    touches.erase(touches.begin() + i);
    sources.erase(sources.begin() + i);
  }
  for (Touch& touch : touches) {
    touch.phase = TouchPhase::Stationary;
    touch.delta = vec2(0);
    touch.path.clear();
    touch.time = Time::Wall();
  }
}

// Numbers are used again: with fingers 0 and 2 down, the next one is 1.
int SmallestFreeFinger(const std::vector<Touch>& touches) {
  int finger = 0;
  while (std::any_of(touches.begin(), touches.end(), [&](const Touch& t) { return t.finger == finger; })) ++finger;
  return finger;
}

/// Gives whether something began or ended: the rest from this source then waits for the next frame.
bool MoveTouch(InputState& state, const Happening& event) {
  Switch& button = state.buttons[static_cast<int>(MouseButton::Left)];
  // A known finger is looked for in all three hands, so it stays with the one it landed in even
  // when it slides over a shield or the cover changes.
  Touch* known = state.above.Find(event.source);
  if (!known) known = state.shielded.Find(event.source);
  if (!known) known = state.game.Find(event.source);
  if (!known) {
    // Moves and lifts of a finger that isn't down are dropped. MoveMouse counts on this, since it
    // reports a finger's move even when no button is pressed.
    if (event.kind != Kind::FingerDown) return false;
    // The cover comes before a shield, and a shield before the game. Only the place of landing
    // counts.
    Hand& hand = state.covered ? state.above : TouchShield::TopmostAt(event.position) ? state.shielded : state.game;
    hand.touches.push_back({.finger = SmallestFreeFinger(hand.touches),
                            .position = event.position,
                            .beganAt = event.time,
                            .time = event.time,
                            .fromWheel = event.source == kRestingFinger || event.source == kSlidingFinger});
    hand.sources.push_back(event.source);
    // The first finger in the game takes the mouse, and further ones leave it there. A button that
    // went up in this frame is not taken, or it would be up and down at once.
    if (&hand == &state.game && !hand.touches.back().fromWheel && !button.held && !button.up) {
      state.mouseTouch = event.source;
      state.mouse = event.position;
      state.mouseDelta = vec2(0);
      button.Set(true);
    }
    return true;
  }
  Touch& touch = *known;
  const bool isMouse = button.held && state.mouseTouch == event.source;
  // A cancel carries no position, so the touch ends where it was last seen.
  if (event.kind != Kind::FingerCancel) {
    const vec2 step = event.position - touch.position;
    touch.position = event.position;
    // Several moves in a frame add up: from x 0 to 3 and on to 5 gives a delta of 5 and two
    // samples in the path.
    touch.delta += step;
    // The place of a lift stays out of the path, because Steps adds it as the closing step.
    if (event.kind != Kind::FingerUp && step != vec2(0)) touch.path.push_back(event.position);
    if (isMouse) {
      state.mouse = event.position;
      state.mouseDelta += step;
    }
  }
  if (event.kind == Kind::FingerDown || event.kind == Kind::FingerMove) {
    // A move that goes nowhere leaves the phase as it is.
    if (!touch.path.empty()) touch.phase = TouchPhase::Moved;
    return false;
  }
  touch.phase = event.kind == Kind::FingerUp ? TouchPhase::Ended : TouchPhase::Cancelled;
  // A time given by the caller may lie before the beginning; this keeps a touch from lasting less
  // than nothing.
  touch.time = std::max(event.time, touch.beganAt);
  if (isMouse) button.Set(false);
  return true;
}

bool Apply(InputState& state, const Happening& event) {
  switch (event.kind) {
    case Kind::FingerDown:
    case Kind::FingerMove:
    case Kind::FingerUp:
    case Kind::FingerCancel:
      return MoveTouch(state, event);
    case Kind::MouseMove:
      // While the left button is held, the finger that plays it moves the mouse. Heeding the
      // pointer too would make the position jump between two sources.
      if (state.buttons[static_cast<int>(MouseButton::Left)].held) return false;
      state.mouseDelta += event.position - state.mouse;
      state.mouse = event.position;
      return false;
    case Kind::ButtonDown:
    case Kind::ButtonUp:
      // Under a cover a press counts as not held, while a release still goes through, so a button
      // pressed before the cover came doesn't stick.
      state.buttons[event.source].Set(event.kind == Kind::ButtonDown && !state.covered);
      return true;
    case Kind::KeyDown:
      if (state.covered) {
        // Escape is the one key heard under a cover, as the back key, and it doesn't reach the
        // game's keys.
        state.backAbove |= event.source == static_cast<long>(Key::Escape);
        return false;
      }
      // While the screen keyboard is open, key presses are kept from the game; letters reach it as
      // Text, and Escape or Return closes it.
      if (ScreenKeyboard::IsOpen()) {
        const Key key = static_cast<Key>(event.source);
        if (key == Key::Escape || key == Key::Return) ScreenKeyboard::Close();
        return false;
      }
      state.keys[event.source].Set(true);
      return true;
    case Kind::KeyUp:
      // Releases pass in any state, so a key held when a cover or keyboard appeared is let go. For
      // a key that isn't held this does nothing.
      state.keys[event.source].Set(false);
      return true;
    case Kind::Text:
      if (state.covered) return false;
      if (ScreenKeyboard::IsOpen()) {
        ScreenKeyboard::Type(event.text);
      } else {
        state.typed += event.text;
      }
      return false;
  }
  return false;
}

/// Which stream an event belongs to, for the order that must be kept.
std::pair<int, long> StreamOf(const Happening& event) {
  switch (event.kind) {
    case Kind::FingerDown:
    case Kind::FingerMove:
    case Kind::FingerUp:
    case Kind::FingerCancel:
      // CancelTouches finds finger events by this 0, so the two have to agree.
      return {0, event.source};
    case Kind::ButtonDown:
    case Kind::ButtonUp:
      return {1, event.source};
    case Kind::KeyDown:
    case Kind::KeyUp:
      return {2, event.source};
    default:
      // Mouse moves and text share a stream that is never held back, because Apply gives false for
      // both.
      return {3, 0};
  }
}

/// Gives whether its fingers end in this frame. Real ones then wait for the next, to be the first there.
bool PinchByWheel(InputState& state) {
  constexpr float kFirstGap = 8;         // pixels: both fingers land on the same thing
  constexpr float kGapPerNotch = 1.12f;  // a factor
  constexpr float kGlideSeconds = 0.06f, kRestSeconds = 0.35f;
  WheelPinch& pinch = state.pinch;
  // The wish holds for one Sample only and has to be repeated until a pinch starts. A running
  // pinch goes on without it.
  const bool asked = std::exchange(pinch.asked, false);
  // The gap grows by a factor for each notch: 8 pixels at first, 8.96 after one notch and about
  // 15.8 after six. Turning the other way shrinks it.
  const auto sliding = [&] { return pinch.center + vec2(kFirstGap * std::pow(kGapPerNotch, pinch.shownNotches), 0); };
  // Checked before the pinch queues fingers of its own, which would count here as well.
  const bool realFinger =
      std::ranges::any_of(state.coming, [](const Happening& event) { return event.kind == Kind::FingerDown; });
  if (!pinch.running) {
    if (!asked || state.wheel == 0 || state.covered || realFinger || !state.game.touches.empty()) return false;
    // The shown notches start at 0, so the fingers land 8 pixels apart in this frame and begin to
    // glide in the next.
    pinch = {.running = true, .center = state.mouse, .notches = state.wheel};
    Input::PutFinger(kRestingFinger, pinch.center);
    Input::PutFinger(kSlidingFinger, sliding());
    return false;
  }
  pinch.notches += state.wheel;
  // Each turn of the wheel starts the rest anew; the pinch ends after more than 0.35 seconds
  // without one.
  pinch.restSeconds = state.wheel != 0 ? 0 : pinch.restSeconds + Time::UnscaledDelta();
  if (pinch.restSeconds > kRestSeconds || realFinger) {
    pinch.running = false;
    // The cancels are applied in this same Sample, so the fingers show as cancelled for a frame
    // and are removed by the next Settle.
    for (const long finger : {kRestingFinger, kSlidingFinger}) state.coming.push_back({Kind::FingerCancel, finger});
    return true;
  }
  // Closes a share of the remaining way that depends on the time passed, not on the number of
  // frames: after 0.06 seconds about 37% is left. Unscaled time keeps the glide the same when the
  // game's time is slowed.
  pinch.shownNotches = glm::mix(pinch.notches, pinch.shownNotches, std::exp(-Time::UnscaledDelta() / kGlideSeconds));
  Input::MoveFinger(kSlidingFinger, sliding());
  return false;
}

}  // namespace

std::vector<TouchStep> Touch::Steps() const {
  std::vector<TouchStep> steps;
  for (const vec2& sample : path) {
    // The frame's time is shared evenly: three samples in 0.03 seconds get 0.01 each.
    steps.push_back({TouchPhase::Moved, sample, Time::Delta() / static_cast<float>(path.size())});
  }
  // A moved touch already ends with its last sample. Other phases add a closing step, which takes
  // the whole frame when there were no samples and no time otherwise, so the steps always sum to
  // the frame.
  if (phase != TouchPhase::Moved) steps.push_back({phase, position, path.empty() ? Time::Delta() : 0});
  return steps;
}

const std::vector<Touch>& Input::Touches() {
  return Inputs().game.touches;
}
std::vector<TouchStep> Input::FirstTouchSteps() {
  return Touches().empty() ? std::vector<TouchStep>() : Touches().front().Steps();
}
void Input::AskForWheelPinch() {
  Inputs().pinch.asked = true;
}
vec2 Input::MousePosition() {
  return Inputs().mouse;
}
vec2 Input::MouseDelta() {
  return Inputs().mouseDelta;
}
float Input::MouseWheel() {
  return Inputs().wheel;
}
bool Input::MouseDown(MouseButton button) {
  return Inputs().buttons[static_cast<int>(button)].down;
}
bool Input::MouseHeld(MouseButton button) {
  return Inputs().buttons[static_cast<int>(button)].held;
}
bool Input::MouseUp(MouseButton button) {
  return Inputs().buttons[static_cast<int>(button)].up;
}
bool Input::KeyDown(Key key) {
  return Inputs().keys[static_cast<int>(key)].down;
}
bool Input::KeyHeld(Key key) {
  return Inputs().keys[static_cast<int>(key)].held;
}
bool Input::KeyUp(Key key) {
  return Inputs().keys[static_cast<int>(key)].up;
}
const std::string& Input::TypedText() {
  return Inputs().typed;
}

void Input::SetCovered(bool covered) {
  InputState& state = Inputs();
  // Only the moment of covering does something: touches in the game and on shields are cancelled
  // at the next Sample. Those above stay, also after the cover goes.
  if (std::exchange(state.covered, covered) == covered || !covered) return;
  for (const Hand* hand : {&state.game, &state.shielded}) {
    for (const long source : hand->sources) state.coming.push_back({Kind::FingerCancel, source});
  }
}

const std::vector<Touch>& TouchShield::Touches() {
  return Inputs().shielded.touches;
}

const std::vector<Touch>& Input::TouchesAbove() {
  return Inputs().above.touches;
}

bool Input::BackKeyAbove() {
  return Inputs().backAbove;
}

void Input::PutFinger(long source, vec2 position, Timestamp at) {
  Inputs().coming.push_back({Kind::FingerDown, source, position, {}, at.value_or(Time::Wall())});
}
void Input::MoveFinger(long source, vec2 position) {
  Inputs().coming.push_back({Kind::FingerMove, source, position});
}
void Input::LiftFinger(long source, vec2 position, Timestamp at) {
  Inputs().coming.push_back({Kind::FingerUp, source, position, {}, at.value_or(Time::Wall())});
}

void Input::CancelTouches() {
  InputState& state = Inputs();
  // Finger events still queued go first, since a waiting FingerDown would otherwise begin a touch
  // that nothing cancels.
  std::erase_if(state.coming, [](const Happening& event) { return StreamOf(event).first == 0; });
  for (const Hand* hand : {&state.game, &state.shielded, &state.above}) {
    for (const long source : hand->sources) state.coming.push_back({Kind::FingerCancel, source});
  }
}

void Input::MoveMouse(vec2 position) {
  // Reported twice: the finger's move counts while the left button's finger is down, the mouse's
  // move while the left button isn't held.
  Inputs().coming.push_back({Kind::FingerMove, kMouseFinger, position});
  Inputs().coming.push_back({Kind::MouseMove, 0, position});
}

void Input::TurnMouseWheel(float notches) {
  Inputs().comingWheel += notches;
}

void Input::PressMouse(MouseButton button, vec2 position, Timestamp at) {
  if (button == MouseButton::Left) return PutFinger(kMouseFinger, position, at);
  // The move is queued before the press, so the game finds the pointer at the right place when the
  // button goes down.
  MoveMouse(position);
  Inputs().coming.push_back({Kind::ButtonDown, static_cast<long>(button)});
}

void Input::ReleaseMouse(MouseButton button, vec2 position, Timestamp at) {
  if (button == MouseButton::Left) return LiftFinger(kMouseFinger, position, at);
  MoveMouse(position);
  Inputs().coming.push_back({Kind::ButtonUp, static_cast<long>(button)});
}

void Input::PressKey(Key key) {
  Inputs().coming.push_back({Kind::KeyDown, static_cast<long>(key)});
}
void Input::ReleaseKey(Key key) {
  Inputs().coming.push_back({Kind::KeyUp, static_cast<long>(key)});
}
void Input::TypeText(std::string_view text) {
  Inputs().coming.push_back({Kind::Text, 0, vec2(0), std::string(text)});
}

void Input::Sample() {
  InputState& state = Inputs();
  state.game.Settle();
  state.shielded.Settle();
  state.above.Settle();
  state.backAbove = false;
  for (Switch& button : state.buttons) button.Settle();
  for (Switch& key : state.keys) key.Settle();
  state.mouseDelta = vec2(0);
  state.typed.clear();
  state.wheel = std::exchange(state.comingWheel, 0.f);
  // Has to run after the wheel was taken and before the queue is, because it reads the one and
  // adds to the other.
  const bool wheelFingersEnd = PinchByWheel(state);

  std::vector<std::pair<int, long>> waiting;
  std::vector<Happening> later;
  // The queue is swapped for an empty one, so anything reported while events are applied waits for
  // the next frame.
  for (Happening& event : std::exchange(state.coming, {})) {
    const auto stream = StreamOf(event);
    if (wheelFingersEnd && event.kind == Kind::FingerDown) waiting.push_back(stream);
    // With down, move and up of one finger queued together, this frame gets the down and the next
    // one the move and the up. Other sources go on meanwhile.
    if (std::find(waiting.begin(), waiting.end(), stream) != waiting.end()) {
      later.push_back(std::move(event));
    } else if (Apply(state, event)) {
      waiting.push_back(stream);
    }
  }
  // What waited goes in front of newer reports, which keeps each source's events in order.
  state.coming.insert(state.coming.begin(), std::make_move_iterator(later.begin()),
                      std::make_move_iterator(later.end()));
}

void Input::Reset() {
  Inputs() = InputState();
}

}  // namespace engine
