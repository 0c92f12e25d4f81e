/*
 * Loads the breading set for the burger of the current recipe, places it on the worktop and hands
 * it out under its separate interfaces.
 */
#include "kitchen/stations/hot/breading/breading.h"

#include "engine/data/codecs.h"
#include "kitchen/core/kitchen_scene_controller.h"
#include "kitchen/stations/hot/breading/props/egg_beat_up.h"
#include "kitchen/stations/hot/breading/props/egg_break.h"
#include "kitchen/stations/hot/breading/props/loose_pouring.h"
#include "kitchen/stations/hot/breading/set/breading_set.h"

REFLECT(BreadingHub, Component, _kitchenSceneController, _breadingSetWP, loosePouringAnimationObject, breadingEggBeatUp,
        eggBreakBreak)

engine::Ref<BreadingParts::Set::IBreadingRoll> BreadingHub::BreadingRoll() const {
  // The conversion to the interface needs the full definition of BreadingSet. The header only
  // declares that class, so this getter and the next one are defined here.
  return _breadingSet;
}

engine::Ref<BreadingParts::Set::IBreadingShakeOff> BreadingHub::BreadingShakeOff() const {
  return _breadingSet;
}

// The loader must return a set, since the result is dereferenced at once. The parent is set before
// the local values because these are relative to it: zero offset, zero rotation and a scale of one
// put the set exactly on the waypoint.
void BreadingHub::Init(const LoadBreadingSet& loadBreadingSet) {
  _breadingSet = loadBreadingSet(_kitchenSceneController->RecipeHolder().BurgerId());
  engine::SceneObject& set = *_breadingSet->Owner();
  set.SetParent(&*_breadingSetWP);
  set.SetLocalPosition(engine::vec3(0));
  set.SetLocalScale(engine::vec3(1));
  set.SetLocalEulerAngles(engine::vec3(0));
}

namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading {

REFLECT(Breading, Component, _breadingHub, _looseMixingWhiskAnimationObject)

}  // namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading
