#pragma once

#include <memory>

#include "engine/tween/tween.h"
#include "village/villagers/roles/abstract_archetype.h"
#include "village/villagers/roles/wander_module.h"

namespace Village {

class InteractionPoint;

/// One who strolls about its zone.
class WandererArchetype : public AbstractArchetype {
  REFLECTED(WandererArchetype)
 public:
  Village::ArchetypeId ArchetypeId() const override { return Village::ArchetypeId::Wanderer; }
  Village::ArchetypeVariantId ArchetypeVariantId() const override { return Village::ArchetypeVariantId::Standing; }

  /// Calls back after 10 s, and strolls on.
  void StartWandering(engine::Action<> onComplete = {});
  /// Ends the stroll, and calls back at the point.
  void ExitZone(const InteractionPoint& point, engine::Action<> onComplete = {});

 protected:
  void InitInner() override;
  void ResetInner() override;

 private:
  std::unique_ptr<WanderModule> _wanderModule;
  engine::Ref<MoveAbility> _moveAbility;
};

/// Sets the wanderer beside it off, a moment after it was placed.
class WanderStarter : public engine::Component {
  REFLECTED(WanderStarter)
 protected:
  void OnEnable() override;
  void OnDisable() override { _start.Kill(); }

 private:
  float _longestWait = 2;  // seconds; so that they don't all leave at once

  engine::Tween _start;
};

}  // namespace Village
