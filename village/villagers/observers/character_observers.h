#pragma once

#include "village/villagers/observers/base_character_observer.h"

namespace Village {

/// Puts a villager with a wish on every free make-order point. They order beside the line, from the same rotation of
/// burgers, so a village with a line leaves this observer out.
class OrdererObserver : public BaseCharacterObserver {
  REFLECTED(OrdererObserver)
 protected:
  void InitInner() override;
  void StartCreationAlgorithm() override;
};

/// Lets villagers stroll through every zone that has room for them, and replaces those who leave.
class WandererObserver : public BaseCharacterObserver {
  REFLECTED(WandererObserver)
 public:
  static constexpr int MaxPerZone = 3;
  static constexpr float SpawnDelaySeconds = 10;

 protected:
  void InitInner() override;
  void StartCreationAlgorithm() override;
  void OnZoneCollectionDecreased(BaseZone& zone) override;

 private:
  /// How many more the zone takes.
  int RoomIn(const BaseZone& zone) const;
  void Place(BaseZone& zone);
};

// Two roles that have no template: their observers make nobody.

class RecipientObserver : public BaseCharacterObserver {
  REFLECTED(RecipientObserver)
 protected:
  void InitInner() override;
};

class RunnerObserver : public BaseCharacterObserver {
  REFLECTED(RunnerObserver)
 protected:
  void InitInner() override { _archetypeId = ArchetypeId::Runner; }
};

}  // namespace Village
