/*
 * Collects functions from any thread in one locked queue and runs them in the order they were
 * posted, on the thread that calls RunPostedWork.
 */
#include "engine/platform/main_thread.h"

#include <mutex>
#include <utility>
#include <vector>

#include "engine/core/log.h"

namespace engine {
namespace {

struct Queue {
  std::mutex mutex;
  std::vector<std::function<void()>> work;
};

Queue& Posted() {
  static Queue& queue = *new Queue;  // a thread may still post while the program ends
  return queue;
}

}  // namespace

void PostToMainThread(std::function<void()> work) {
  const std::scoped_lock lock(Posted().mutex);
  Posted().work.push_back(std::move(work));
}

void RunPostedWork() {
  std::vector<std::function<void()>> due;
  {
    const std::scoped_lock lock(Posted().mutex);
    // Taking the whole batch frees the lock before anything runs, so work may itself post more;
    // that waits for the next call.
    due.swap(Posted().work);
  }
  for (const auto& work : due) {
    if (work) Guarded(work, [] { return "work handed over by another thread"; });
  }
}

}  // namespace engine
