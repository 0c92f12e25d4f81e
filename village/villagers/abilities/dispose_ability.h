#pragma once

#include "engine/core/event.h"
#include "village/villagers/abilities/abstract_ability.h"

namespace Village {

/// Lets a villager leave the village.
class DisposeAbility : public AbstractAbility {
  REFLECTED(DisposeAbility)
 public:
  /// What takes it away in the end: the pools set it.
  void SetDisposeAction(engine::Action<> action) { _disposeAction = std::move(action); }
  void Dispose();

  /// Before it is taken away. Listeners hear of one leaving only, not of the shell's later lives.
  engine::Event<> OnDisposeAction;

 private:
  engine::Action<> _disposeAction;
};

}  // namespace Village
