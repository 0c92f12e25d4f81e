#pragma once

#include "engine/objects/object.h"

namespace engine {
class Animator;
class SceneObject;
}  // namespace engine

namespace Village {

class CharacterVisual;
class ICharacter;

/// One thing that a villager can do. It stays with its shell for good, while the shell wears one look after another.
class AbstractAbility : public engine::DataObject {
  REFLECTED(AbstractAbility)
 public:
  void Init(ICharacter* character, CharacterVisual* visual);
  /// Forgets the villager who has left. Stops the tweens and delayed calls that have the ability as their target.
  virtual void Reset();

  ICharacter& Character() const;
  CharacterVisual& Visual() const;
  engine::Animator& Animator() const;

 private:
  engine::Ref<ICharacter> _character;
  engine::Ref<CharacterVisual> _visual;
};

}  // namespace Village
