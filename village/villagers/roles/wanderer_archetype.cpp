/*
 * Runs a villager's stroll through a WanderModule that lives from Init() to Reset(), and leads the
 * villager to an exit point. The stroll and the ten-second callback run side by side, and neither
 * ends the other. WanderStarter sets off a role that already has its zone.
 */
#include "village/villagers/roles/wanderer_archetype.h"

#include "engine/data/codecs.h"
#include "engine/tween/tweens.h"
#include "village/villagers/abilities/move_abilities.h"
#include "village/villagers/character.h"
#include "village/zones/base_zone.h"
#include "village/zones/interaction_point.h"

namespace Village {

using engine::Action;
using engine::Tween;

namespace {

constexpr float kStrollSeconds = 10;

}  // namespace

REFLECT(WandererArchetype, AbstractArchetype)
REFLECT(WanderStarter, Component, _longestWait)

void WandererArchetype::InitInner() {
  _moveAbility = Character()->GetAbility<MoveAbility>();
  // Made anew for each zone, because the module fixes its ground mask when it is constructed.
  _wanderModule = std::make_unique<WanderModule>(_moveAbility.Get(), BaseZone()->Id());
}

void WandererArchetype::ResetInner() {
  engine::Tweens::Kill(this);
  _wanderModule.reset();
}

void WandererArchetype::StartWandering(Action<> onComplete) {
  const engine::vec3 start = Character()->Root()->Position();
  _wanderModule->StartWandering(start);
  const auto complete = [onComplete] {
    // "has strolled enough"
    engine::LogInfo("Добродил");
    onComplete();
  };
  // The target is how ResetInner() finds this call and kills it, so a role that was reset doesn't
  // call back for its former villager.
  Tween::Call(kStrollSeconds, {this, complete}).SetClock(engine::TweenClock::Real).SetTarget(this);
}

void WandererArchetype::ExitZone(const InteractionPoint& point, Action<> onComplete) {
  // The stroll's next step would lead it somewhere else, and that arrival would pass for the exit.
  if (_wanderModule) _wanderModule->StopWandering();
  _moveAbility->MoveTo(point.GetClosestPosition(), std::move(onComplete));
}

void WanderStarter::OnEnable() {
  const auto start = [this] {
    WandererArchetype* wanderer = Get<WandererArchetype>();
    // Without a role or a zone by now, nothing starts, and there is no second try until the next
    // enabling.
    if (wanderer && wanderer->BaseZone()) wanderer->StartWandering();
  };
  _start = Tween::Call(engine::RandomFloat(0, _longestWait), {this, start});
}

}  // namespace Village
