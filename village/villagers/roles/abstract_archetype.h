#pragma once

#include "engine/objects/component.h"
#include "village/villagers/archetype_id.h"

namespace Village {

class BaseZone;
class Character;

/// The role that a villager plays: it knows which activities of its zone it uses, and which abilities it drives.
class AbstractArchetype : public engine::Component {
  REFLECTED(AbstractArchetype)
 public:
  void Init(Village::Character* character, Village::BaseZone* zone);
  /// Its villager leaves: the role stops and belongs to nobody.
  void Reset();

  virtual Village::ArchetypeId ArchetypeId() const = 0;
  virtual Village::ArchetypeVariantId ArchetypeVariantId() const = 0;

  // None until it has a zone.
  const engine::Ref<Village::Character>& Character() const { return _character; }
  const engine::Ref<Village::BaseZone>& BaseZone() const { return _zone; }

 protected:
  virtual void InitInner() {}
  virtual void ResetInner() {}

 private:
  engine::Ref<Village::Character> _character;
  engine::Ref<Village::BaseZone> _zone;
};

}  // namespace Village
