#include "engine/platform/input.h"

#include <algorithm>
#include <array>
#include <climits>
#include <utility>

#include "engine/platform/screen_keyboard.h"

namespace engine {
namespace {

/// The left mouse button among the fingers.
constexpr long kMouseFinger = LONG_MIN;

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

struct Happening {
  Kind kind;
  long source = 0;  // finger, button or key
  vec2 position{0};
  std::string text;
};

/// A key or a mouse button.
struct Switch {
  bool held = false, down = false, up = false;

  void Set(bool now) {
    if (now == held) return;
    held = now;
    (now ? down : up) = true;
  }
  void Settle() { down = up = false; }
};

/// The fingers that the game feels, or those on what stands above it.
struct Hand {
  std::vector<Touch> touches;
  std::vector<long> sources;  // side by side

  Touch* Find(long source) {
    const auto found = std::find(sources.begin(), sources.end(), source);
    return found == sources.end() ? nullptr : &touches[found - sources.begin()];
  }
  /// The next frame begins: what has ended goes, the rest stands still until it moves.
  void Settle();
};

struct State {
  std::vector<Happening> coming;

  Hand game, above;
  bool covered = false;
  bool backAbove = false;
  long mouseTouch = 0;  // the source that plays the mouse while the left button is held
  vec2 mouse{0}, mouseDelta{0};
  float comingWheel = 0, wheel = 0;
  std::array<Switch, 3> buttons;
  std::array<Switch, static_cast<size_t>(Key::Count)> keys;
  std::string typed;
};

State& Now() {
  static State state;
  return state;
}

bool HasEnded(const Touch& touch) {
  return touch.phase == TouchPhase::Ended || touch.phase == TouchPhase::Cancelled;
}

void Hand::Settle() {
  for (size_t i = touches.size(); i-- > 0;) {
    if (!HasEnded(touches[i])) continue;
    touches.erase(touches.begin() + i);
    sources.erase(sources.begin() + i);
  }
  for (Touch& touch : touches) {
    touch.phase = TouchPhase::Stationary;
    touch.delta = vec2(0);
  }
}

int SmallestFreeFinger(const std::vector<Touch>& touches) {
  int finger = 0;
  while (std::any_of(touches.begin(), touches.end(), [&](const Touch& t) { return t.finger == finger; })) ++finger;
  return finger;
}

/// Gives whether something began or ended: the rest from this source then waits for the next frame.
bool MoveTouch(State& state, const Happening& event) {
  Switch& button = state.buttons[static_cast<int>(MouseButton::Left)];
  Touch* known = state.above.Find(event.source);
  if (!known) known = state.game.Find(event.source);
  if (!known) {
    if (event.kind != Kind::FingerDown) return false;
    Hand& hand = state.covered ? state.above : state.game;
    hand.touches.push_back({SmallestFreeFinger(hand.touches), TouchPhase::Began, event.position});
    hand.sources.push_back(event.source);
    if (!state.covered && !button.held && !button.up) {
      state.mouseTouch = event.source;
      state.mouse = event.position;
      state.mouseDelta = vec2(0);
      button.Set(true);
    }
    return true;
  }
  Touch& touch = *known;
  const bool isMouse = button.held && state.mouseTouch == event.source;
  if (event.kind != Kind::FingerCancel) {
    const vec2 step = event.position - touch.position;
    touch.position = event.position;
    touch.delta += step;
    if (isMouse) {
      state.mouse = event.position;
      state.mouseDelta += step;
    }
  }
  if (event.kind == Kind::FingerDown || event.kind == Kind::FingerMove) {
    if (touch.delta != vec2(0)) touch.phase = TouchPhase::Moved;
    return false;
  }
  touch.phase = event.kind == Kind::FingerUp ? TouchPhase::Ended : TouchPhase::Cancelled;
  if (isMouse) button.Set(false);
  return true;
}

bool Apply(State& state, const Happening& event) {
  switch (event.kind) {
    case Kind::FingerDown:
    case Kind::FingerMove:
    case Kind::FingerUp:
    case Kind::FingerCancel:
      return MoveTouch(state, event);
    case Kind::MouseMove:
      if (state.buttons[static_cast<int>(MouseButton::Left)].held) return false;
      state.mouseDelta += event.position - state.mouse;
      state.mouse = event.position;
      return false;
    case Kind::ButtonDown:
    case Kind::ButtonUp:
      state.buttons[event.source].Set(event.kind == Kind::ButtonDown && !state.covered);
      return true;
    case Kind::KeyDown:
      if (state.covered) {
        state.backAbove |= event.source == static_cast<long>(Key::Escape);
        return false;
      }
      if (ScreenKeyboard::IsOpen()) {
        const Key key = static_cast<Key>(event.source);
        if (key == Key::Escape || key == Key::Return) ScreenKeyboard::Close();
        return false;
      }
      state.keys[event.source].Set(true);
      return true;
    case Kind::KeyUp:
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
      return {0, event.source};
    case Kind::ButtonDown:
    case Kind::ButtonUp:
      return {1, event.source};
    case Kind::KeyDown:
    case Kind::KeyUp:
      return {2, event.source};
    default:
      return {3, 0};
  }
}

}  // namespace

const std::vector<Touch>& Input::Touches() {
  return Now().game.touches;
}
vec2 Input::MousePosition() {
  return Now().mouse;
}
vec2 Input::MouseDelta() {
  return Now().mouseDelta;
}
float Input::MouseWheel() {
  return Now().wheel;
}
bool Input::MouseDown(MouseButton button) {
  return Now().buttons[static_cast<int>(button)].down;
}
bool Input::MouseHeld(MouseButton button) {
  return Now().buttons[static_cast<int>(button)].held;
}
bool Input::MouseUp(MouseButton button) {
  return Now().buttons[static_cast<int>(button)].up;
}
bool Input::KeyDown(Key key) {
  return Now().keys[static_cast<int>(key)].down;
}
bool Input::KeyHeld(Key key) {
  return Now().keys[static_cast<int>(key)].held;
}
bool Input::KeyUp(Key key) {
  return Now().keys[static_cast<int>(key)].up;
}
const std::string& Input::TypedText() {
  return Now().typed;
}

void Input::SetCovered(bool covered) {
  State& state = Now();
  if (std::exchange(state.covered, covered) == covered || !covered) return;
  for (const long source : state.game.sources) state.coming.push_back({Kind::FingerCancel, source});
}

const std::vector<Touch>& Input::TouchesAbove() {
  return Now().above.touches;
}

bool Input::BackKeyAbove() {
  return Now().backAbove;
}

void Input::PutFinger(long source, vec2 position) {
  Now().coming.push_back({Kind::FingerDown, source, position});
}
void Input::MoveFinger(long source, vec2 position) {
  Now().coming.push_back({Kind::FingerMove, source, position});
}
void Input::LiftFinger(long source, vec2 position) {
  Now().coming.push_back({Kind::FingerUp, source, position});
}

void Input::CancelTouches() {
  State& state = Now();
  std::erase_if(state.coming, [](const Happening& event) { return StreamOf(event).first == 0; });
  for (const Hand* hand : {&state.game, &state.above}) {
    for (const long source : hand->sources) state.coming.push_back({Kind::FingerCancel, source});
  }
}

void Input::MoveMouse(vec2 position) {
  Now().coming.push_back({Kind::FingerMove, kMouseFinger, position});
  Now().coming.push_back({Kind::MouseMove, 0, position});
}

void Input::TurnMouseWheel(float notches) {
  Now().comingWheel += notches;
}

void Input::PressMouse(MouseButton button, vec2 position) {
  if (button == MouseButton::Left) return PutFinger(kMouseFinger, position);
  MoveMouse(position);
  Now().coming.push_back({Kind::ButtonDown, static_cast<long>(button)});
}

void Input::ReleaseMouse(MouseButton button, vec2 position) {
  if (button == MouseButton::Left) return LiftFinger(kMouseFinger, position);
  MoveMouse(position);
  Now().coming.push_back({Kind::ButtonUp, static_cast<long>(button)});
}

void Input::PressKey(Key key) {
  Now().coming.push_back({Kind::KeyDown, static_cast<long>(key)});
}
void Input::ReleaseKey(Key key) {
  Now().coming.push_back({Kind::KeyUp, static_cast<long>(key)});
}
void Input::TypeText(std::string_view text) {
  Now().coming.push_back({Kind::Text, 0, vec2(0), std::string(text)});
}

void Input::Sample() {
  State& state = Now();
  state.game.Settle();
  state.above.Settle();
  state.backAbove = false;
  for (Switch& button : state.buttons) button.Settle();
  for (Switch& key : state.keys) key.Settle();
  state.mouseDelta = vec2(0);
  state.typed.clear();
  state.wheel = std::exchange(state.comingWheel, 0.f);

  std::vector<std::pair<int, long>> waiting;
  std::vector<Happening> later;
  for (Happening& event : std::exchange(state.coming, {})) {
    const auto stream = StreamOf(event);
    if (std::find(waiting.begin(), waiting.end(), stream) != waiting.end()) {
      later.push_back(std::move(event));
    } else if (Apply(state, event)) {
      waiting.push_back(stream);
    }
  }
  state.coming.insert(state.coming.begin(), std::make_move_iterator(later.begin()),
                      std::make_move_iterator(later.end()));
}

void Input::Reset() {
  Now() = State();
}

}  // namespace engine
