#pragma once

#include <coroutine>
#include <cstdint>
#include <exception>
#include <functional>
#include <string>
#include <utility>

namespace engine {

class Component;
class Frame;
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

/// A C++20 coroutine: steps over several frames, written one after another in a method of a component:
///
///     Routine Lamp::Blink() {
///       SetLight(true);
///       co_await Wait::Seconds(0.5f);
///       co_await Wait::For([this] { return _ready; });
///       co_await Fade();  // another routine, nested in this one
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
  ~Routine() {
    if (_handle) _handle.destroy();
  }

 private:
  friend class Routines;
  friend struct RoutineRun;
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

  // The engine's module.
  explicit Routines(Frame& frame);
  ~Routines();

 private:
  friend class RunningRoutine;
  static void Update();
  static void UpdateEndOfFrame();
};

/// The coroutine promise with its awaiters; nested routines resume each other by symmetric transfer.
struct Routine::promise_type {
  RoutineRun* run = nullptr;
  std::coroutine_handle<> caller;  // the routine that this one is nested in
  std::exception_ptr failure;

  struct Pause {
    Wait wait;
    bool await_ready() const { return false; }
    void await_suspend(Handle routine);
    void await_resume() const {}
  };
  struct Nested {
    Routine nested;
    bool await_ready() const { return false; }
    Handle await_suspend(Handle routine) {
      nested._handle.promise().run = routine.promise().run;
      nested._handle.promise().caller = routine;
      return nested._handle;
    }
    void await_resume() const {
      if (nested._handle.promise().failure) std::rethrow_exception(nested._handle.promise().failure);
    }
  };
  struct Return {
    bool await_ready() const noexcept { return false; }
    std::coroutine_handle<> await_suspend(Handle routine) const noexcept {
      const std::coroutine_handle<> caller = routine.promise().caller;
      return caller ? caller : std::noop_coroutine();
    }
    void await_resume() const noexcept {}
  };

  Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
  std::suspend_always initial_suspend() const noexcept { return {}; }
  Return final_suspend() const noexcept { return {}; }
  void return_void() const {}
  void unhandled_exception() { failure = std::current_exception(); }

  Pause await_transform(Wait wait) const { return {std::move(wait)}; }
  Pause await_transform(RunningRoutine other) const {
    return {Wait::For([other] { return !other.IsRunning(); })};
  }
  Nested await_transform(Routine nested) const { return {std::move(nested)}; }
};

}  // namespace engine
