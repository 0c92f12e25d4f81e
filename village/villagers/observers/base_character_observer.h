#pragma once

#include <vector>

#include "engine/container/services.h"
#include "engine/objects/component.h"
#include "village/villagers/archetype_id.h"

namespace Village {

class BaseZone;
class Character;
class ICharactersPoolController;
class InteractionPoint;
class IZonesHolder;

/// Fills the zones that have something to do for one role with villagers of that role.
class BaseCharacterObserver : public engine::Component {
  REFLECTED(BaseCharacterObserver)
 public:
  /// Once, after the zones have started and the pools were made.
  void Init();
  /// A villager who belongs to the zone, and stands nowhere yet.
  Character* CreateCharacter(BaseZone& zone, ArchetypeId archetypeId, ArchetypeVariantId variantId);

 protected:
  /// Says which role it looks after.
  virtual void InitInner() = 0;
  virtual void StartCreationAlgorithm() {}
  virtual void OnZoneCollectionIncreased([[maybe_unused]] BaseZone& zone) {}
  virtual void OnZoneCollectionDecreased([[maybe_unused]] BaseZone& zone) {}

  /// On the point, facing as the point does.
  static void PutOn(const InteractionPoint& point, Character& character);

  ArchetypeId _archetypeId = ArchetypeId::Unknown;
  ArchetypeVariantId _variantId = ArchetypeVariantId::Standing;
  std::vector<const engine::Type*> _activityTypes;  // a zone needs one of these
  std::vector<engine::Ref<BaseZone>> _zones;

 private:
  engine::Injected<ICharactersPoolController> _charactersPoolController;
  engine::Injected<IZonesHolder> _zonesHolder;
};

class ICharacterObserversHolder {
 public:
  virtual ~ICharacterObserversHolder() = default;
  virtual void Init() = 0;
};

/// The scene's observers, in the order in which they fill the village.
class CharacterObserversHolder : public engine::Component, public ICharacterObserversHolder {
  REFLECTED(CharacterObserversHolder)
 public:
  void Init() override;

 private:
  std::vector<engine::Ref<BaseCharacterObserver>> _characterObservers;
};

}  // namespace Village
