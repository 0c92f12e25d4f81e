#pragma once

#include <optional>
#include <utility>
#include <vector>

#include "gameplays/characters/character_visual.h"
#include "village/villagers/pools/typed_pool.h"
#include "village/villagers/roles/abstract_archetype.h"

// The pools of the two pieces that a villager's shell wears. Asking for a piece without a template throws; one that
// comes back and has no pool is destroyed.

namespace Village {

using ArchetypesPool = TypedPool<AbstractArchetype, ArchetypeId, ArchetypeVariantId>;
using VisualsPool = TypedPool<CharacterVisual, App::CharacterTypeId, App::CharacterTypeVariantId>;

class IArchetypesPoolController {
 public:
  virtual ~IArchetypesPoolController() = default;
  virtual AbstractArchetype* GetArchetype(ArchetypeId id, ArchetypeVariantId variant, engine::SceneObject* root) = 0;
  virtual void ReturnArchetype(AbstractArchetype* archetype) = 0;
};

class IVisualsPoolController {
 public:
  virtual ~IVisualsPoolController() = default;
  /// What is Unknown is chosen: the least used one.
  virtual CharacterVisual* GetVisual(App::CharacterTypeId type, App::CharacterTypeVariantId variant,
                                     engine::SceneObject* root) = 0;
  /// Never the same twice in a row while there is a choice; chance decides between equals.
  virtual CharacterVisual* GetLeastUsedVisual(engine::SceneObject* root) = 0;
  virtual void ReturnVisual(CharacterVisual* visual) = 0;
};

class ArchetypesPoolController : public IArchetypesPoolController {
  REFLECTED_RECORD(ArchetypesPoolController)
  void Init(engine::Container& container);
  AbstractArchetype* GetArchetype(ArchetypeId id, ArchetypeVariantId variant, engine::SceneObject* root) override;
  void ReturnArchetype(AbstractArchetype* archetype) override;

 private:
  engine::Ref<engine::SceneObject> _poolRoot;
  int _initCapacity = 0;  // made in advance, of each role

  std::vector<ArchetypesPool> _archetypesPools;
};

class VisualsPoolController : public IVisualsPoolController {
  REFLECTED_RECORD(VisualsPoolController)
  void Init(engine::Container& container);
  CharacterVisual* GetVisual(App::CharacterTypeId type, App::CharacterTypeVariantId variant,
                             engine::SceneObject* root) override;
  CharacterVisual* GetLeastUsedVisual(engine::SceneObject* root) override;
  void ReturnVisual(CharacterVisual* visual) override;

 private:
  App::CharacterTypeId LeastUsedType() const;
  App::CharacterTypeVariantId LeastUsedVariant(App::CharacterTypeId type) const;

  engine::Ref<engine::SceneObject> _poolRoot;
  int _initCapacity = 0;  // made in advance, of each look

  std::vector<VisualsPool> _visualPools;  // shuffled
  std::optional<std::pair<App::CharacterTypeId, App::CharacterTypeVariantId>> _lastUsed;
};

}  // namespace Village
