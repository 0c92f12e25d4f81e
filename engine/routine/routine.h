#pragma once

#include <coroutine>
#include <cstdint>
#include <exception>
#include <functional>
#include <string>
#include <utility>

namespace engine {

class Component;
struct RoutineRun;

/// A hold on a started routine; it may be kept for good. `co_await` it to wait until that routine is over.
class RunningRoutine {
 public:
  bool IsRunning() const;
  void Stop() const;

 private:
  friend class Routines;
  std::uint64_t _number = 0;
};

/// What a routine waits for. Every wait costs at least a frame, except the one for this frame's end.
struct Wait {
  enum class Until { NextFrame, EndOfFrame, GameTime, RealTime, Condition };

  static Wait NextFrame() { return {Until::NextFrame}; }
  /// After drawing: everything has its place and size by then.
  static Wait EndOfFrame() { return {Until::EndOfFrame}; }
  static Wait Seconds(float seconds) { return {Until::GameTime, seconds}; }
  static Wait RealSeconds(float seconds) { return {Until::RealTime, seconds}; }
  static Wait For(std::function<bool()> condition) { return {Until::Condition, 0, std::move(condition)}; }

  Until until = Until::NextFrame;
  float seconds = 0;
  std::function<bool()> condition;
};

/// Steps over several frames, written one after another in a method of a component:
///
///     Routine Lamp::Blink() {
///       SetLight(true);
///       co_await Wait::Seconds(0.5f);
///       co_await Wait::For([this] { return _ready; });
///       co_await Fade();  // another routine, as a part of this one
///     }
///     Routines::Start(this, Blink());
///
/// Arguments are copied into the routine; take them by value. A lambda with captures must outlive its routine, so write
/// a method instead.
class [[nodiscard]] Routine {
 public:
  struct promise_type;
  using Handle = std::coroutine_handle<promise_type>;

  explicit Routine(Handle handle) : _handle(handle) {}
  Routine(Routine&& other) noexcept : _handle(std::exchange(other._handle, nullptr)) {}
  Routine& operator=(Routine&& other) noexcept {
    std::swap(_handle, other._handle);
    return *this;
  }
  ~Routine() {
    if (_handle) _handle.destroy();
  }

 private:
  friend class Routines;
  struct Part;    // awaits a routine inside another
  struct Pause;   // awaits a Wait
  struct Return;  // at its end, back to the routine that it is a part of
  Handle _handle;
};

/// All running routines. They belong to a component: they end with it and when its object is switched off, but not
/// when only the component is.
class Routines {
 public:
  /// Runs it to its first wait at once. The name is for Stop.
  static RunningRoutine Start(Component* owner, Routine routine, std::string name = {});
  static void Stop(Component* owner, const std::string& name);
  static void StopAll(Component* owner);

  // Called by the frame.
  static void Update();
  static void UpdateEndOfFrame();
};

}  // namespace engine
