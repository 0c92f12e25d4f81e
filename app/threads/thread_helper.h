#pragma once

#include <functional>

#include "engine/container/container.h"

namespace Marlune::Plugins {

/// Brings work from other threads to the main one. A burst of it is spread out: one piece runs in each frame.
class ThreadHelper : public engine::Service, public engine::ITickable {
  REFLECTED(ThreadHelper)
 public:
  using Interfaces = engine::Contracts<engine::ITickable>;

  /// From any thread. Other threads wait with theirs while a piece runs.
  static void ExecuteOnMainThread(std::function<void()> action);
  void Tick() override;
};

}  // namespace Marlune::Plugins
