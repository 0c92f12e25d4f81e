/*
 * Puts the burger that the child built on the packing place and opens the serving box through its
 * animator. Packing takes the burger from the building holder and keeps its root in _burger, which
 * GetBurgerTransform hands on to whoever runs the packing.
 */
#include "kitchen/stations/assembly/serving/packing.h"

#include "engine/data/codecs.h"
#include "kitchen/stations/assembly/serving/built_burger.h"
#include "kitchen/stations/assembly/serving/sit_on.h"
#include "kitchen/stations/phases/building_burger_holder.h"

namespace Kitchen::SceneParts::Serving {

REFLECT(PackingBurger, Component)
REFLECT(PackingBox, Component, _animator)
REFLECT(Packing, Component, _buildingBurgerHolder, _burgerWp, _packingBox, _swipeGameplayComponentsSettings)

void PackingBox::ReparentTo(engine::SceneObject& parent) {
  SitOn(*Owner(), parent);
}

void PackingBox::OpenBox() {
  constexpr float kLidUpright = 0.45f;
  _animator->SetTrigger(TReaction);
  _animator->SetFloat(FIsOpen, kLidUpright);
}

void Packing::Init(const LoadBurger&, App::BurgerId) {
  Owner()->SetActive(true);
  // With no built burger, or one without a root, _burger is left untouched. After a first Init it
  // is then null, and users of GetBurgerTransform have to expect that.
  if (const auto burger = BuiltBurger(*_buildingBurgerHolder); burger && burger->BurgerRoot()) {
    _burger = burger->BurgerRoot();
    SitOn(*_burger, *_burgerWp);
    burger->InitFinalCondition();
  }
}

}  // namespace Kitchen::SceneParts::Serving
