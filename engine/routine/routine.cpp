/*
 * Drives coroutines over the frames. Start puts a routine into the shared list and resumes it to
 * its first wait, where await_suspend notes in its RoutineRun which coroutine paused and for what.
 * Update resumes those whose wait is over, UpdateEndOfFrame those that wait for the frame's end.
 * Stopping only sets a mark; Tidy, at the end of Update, destroys what is no longer alive.
 */
#include "engine/routine/routine.h"

#include <algorithm>
#include <memory>
#include <vector>

#include "engine/core/log.h"
#include "engine/core/time.h"
#include "engine/frame/frame.h"
#include "engine/objects/scene_object.h"

namespace engine {

/// A started routine and what it waits for.
struct RoutineRun {
  std::uint64_t number = 0;
  Ref<Component> owner;
  std::uint32_t activations = 0;  // of its object, at the start
  std::string name;
  Routine routine;

  std::coroutine_handle<> waiting;  // the innermost coroutine; null while it runs
  Wait wait;
  long since = 0;    // the frame in which the wait began
  double until = 0;  // on the clock of the wait
  bool stopped = false;

  // Comparing the activations ends a routine even if its object was switched off and on again
  // between two checks.
  bool IsAlive() const {
    if (stopped || !owner) return false;
    const SceneObject* object = owner->Owner();
    return object->ActiveInHierarchy() && object->Activations() == activations;
  }
  const std::exception_ptr& Failure() const { return routine._handle.promise().failure; }
};

namespace {

constexpr double kTolerance = 1e-5;  // frame times are sums of fractions

std::vector<std::unique_ptr<RoutineRun>>& Runs() {
  static auto& runs = *new std::vector<std::unique_ptr<RoutineRun>>;
  return runs;
}

RoutineRun* Find(std::uint64_t number) {
  for (const auto& run : Runs()) {
    if (run->number == number) return run.get();
  }
  return nullptr;
}

std::string PlaceOf(const RoutineRun& run) {
  return (run.owner ? run.owner->DebugName() : "a lost component") + ", in a routine";
}

bool IsDue(RoutineRun& run) {
  // A wait begun in frame 7 is due in frame 8 at the earliest, so a routine started during Update
  // isn't resumed again by the same pass.
  if (run.wait.until == Wait::Until::EndOfFrame || Time::Frame() <= run.since) return false;
  switch (run.wait.until) {
    case Wait::Until::GameTime:
      // Half a second begun at 2.0 ends at 2.5; a clock at 2.499995 passes instead of costing
      // another frame.
      return Time::Now() + kTolerance >= run.until;
    case Wait::Until::RealTime:
      return Time::UnscaledNow() + kTolerance >= run.until;
    case Wait::Until::Condition: {
      bool due = false;
      run.stopped = !Guarded([&] { due = run.wait.condition(); }, [&] { return PlaceOf(run); });
      return due;
    }
    default:
      return true;
  }
}

void Resume(RoutineRun& run) {
  // Cleared first: if it is still null afterwards, no new wait was reached and the outermost
  // routine has ended.
  std::exchange(run.waiting, nullptr).resume();
  if (run.waiting) return;
  run.stopped = true;  // it came to its end
  if (run.Failure()) Guarded([&] { std::rethrow_exception(run.Failure()); }, [&] { return PlaceOf(run); });
}

/// Only here are routines destroyed, so none is while it runs.
void Tidy() {
  // Holds the runs until the sweep is done, because destroying a coroutine runs the destructors of
  // its locals, and these may use the list.
  std::vector<std::unique_ptr<RoutineRun>> over;
  std::erase_if(Runs(), [&](std::unique_ptr<RoutineRun>& run) {
    if (run->IsAlive()) return false;
    over.push_back(std::move(run));
    return true;
  });
}

}  // namespace

void Routine::promise_type::Pause::await_suspend(Handle routine) {
  RoutineRun& run = *routine.promise().run;
  run.waiting = routine;
  run.since = Time::Frame();
  run.until = wait.seconds + (wait.until == Wait::Until::RealTime ? Time::UnscaledNow() : Time::Now());
  run.wait = std::move(wait);
}

bool RunningRoutine::IsRunning() const {
  const RoutineRun* run = Find(_number);
  return run && run->IsAlive();
}

void RunningRoutine::Stop() const {
  // A routine that stops itself still runs on to its next wait.
  if (RoutineRun* run = Find(_number)) run->stopped = true;
}

Routines::Routines(Frame& frame) {
  frame.At(Stage::Routines, Update);
  frame.At(Stage::EndOfFrame, UpdateEndOfFrame);
}

Routines::~Routines() {
  const auto over = std::move(Runs());
  Runs().clear();
}

RunningRoutine Routines::Start(Component* owner, Routine routine, std::string name) {
  // Its number 0 fits no run, as counting starts at 1, so a refused start reports that nothing is
  // running.
  RunningRoutine running;
  if (!owner->Owner()->ActiveInHierarchy()) {
    LogWarning(owner->DebugName(), ": a routine can't start while its object is switched off");
    return running;
  }
  static std::uint64_t last = 0;
  running._number = ++last;
  const Routine::Handle handle = routine._handle;
  // Each run has its own place on the heap, so `run` stays valid when Resume starts other routines
  // and the list grows.
  RoutineRun& run = *Runs().emplace_back(
      new RoutineRun{last, owner, owner->Owner()->Activations(), std::move(name), std::move(routine)});
  handle.promise().run = &run;
  run.waiting = handle;
  Resume(run);
  return running;
}

void Routines::Stop(Component* owner, const std::string& name) {
  for (const auto& run : Runs()) {
    if (run->owner == owner && run->name == name) run->stopped = true;
  }
}

void Routines::StopAll(Component* owner) {
  for (const auto& run : Runs()) {
    if (run->owner == owner) run->stopped = true;
  }
}

void Routines::Update() {
  for (std::size_t i = 0; i < Runs().size(); ++i) {  // routines may start others
    RoutineRun& run = *Runs()[i];
    if (run.IsAlive() && run.waiting && IsDue(run)) Resume(run);
  }
  Tidy();
}

void Routines::UpdateEndOfFrame() {
  // Gathered first, so that a routine that waits for the end of a frame again is resumed in the
  // next frame, not twice in this one.
  std::vector<std::uint64_t> due;  // what waits for this frame's end by now
  for (const auto& run : Runs()) {
    if (run->waiting && run->wait.until == Wait::Until::EndOfFrame) due.push_back(run->number);
  }
  for (const std::uint64_t number : due) {
    // Still in the list, as only Tidy takes runs out, but one resumed before it may have stopped
    // it.
    RoutineRun* run = Find(number);
    if (run->IsAlive()) Resume(*run);
  }
}

}  // namespace engine
