/*
 * Advances the clock, then runs the work of each stage in order, passing every call through
 * Guarded.
 */
#include "engine/frame/frame.h"

#include "engine/core/log.h"
#include "engine/core/time.h"

namespace engine {

void Frame::Run(float seconds) {
  Time::Advance(seconds);
  for (const std::vector<std::function<void()>>& stage : _work) {
    for (const std::function<void()>& work : stage) Guarded(work, [] { return "in the frame"; });
  }
}

}  // namespace engine
