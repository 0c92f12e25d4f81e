#pragma once

#include <functional>
#include <vector>

namespace engine {

/// What happens in one frame, in this order.
enum class Stage {
  Input,     // touches and keys are sampled once; work from other threads
  Start,     // start hooks of new objects
  Physics,   // fixed steps with their contacts
  Update,    // OnUpdate, by execution order
  Routines,  // step routines
  Tweens,    // tweens and delayed calls
  Animators,
  LateUpdate,  // OnLateUpdate
  Cameras,     // the virtual cameras move the real one
  Drawing,
  EndOfFrame,   // routines that wait for the end of the frame
  Destruction,  // marked objects end; the next scene opens
};

/// The list of what runs at each stage. Modules add themselves once, when they are made.
class Frame {
 public:
  void At(Stage stage, std::function<void()> work) {
    _work[static_cast<std::size_t>(stage)].push_back(std::move(work));
  }
  /// One frame of so many real seconds.
  void Run(float seconds);

 private:
  std::vector<std::function<void()>> _work[static_cast<std::size_t>(Stage::Destruction) + 1];
};

}  // namespace engine
