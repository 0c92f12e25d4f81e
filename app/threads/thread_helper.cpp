/*
 * Keeps the pieces in one queue for the whole process and runs them in the order they came,
 * holding the lock meanwhile.
 */
#include "app/threads/thread_helper.h"

#include <deque>
#include <mutex>

#include "engine/data/codecs.h"

namespace Marlune::Plugins {

REFLECT(ThreadHelper, Service)

static std::recursive_mutex tasksLock;  // the running piece may bring more
static std::deque<std::function<void()>> tasks;

void ThreadHelper::ExecuteOnMainThread(std::function<void()> action) {
  const std::lock_guard lock(tasksLock);
  tasks.push_back(std::move(action));
}

void ThreadHelper::Tick() {
  const std::lock_guard lock(tasksLock);
  if (tasks.empty()) return;
  // Taken off the queue first, so a piece that throws isn't run again.
  const std::function<void()> action = std::move(tasks.front());
  tasks.pop_front();
  if (action) action();
}

}  // namespace Marlune::Plugins
