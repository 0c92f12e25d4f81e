/*
 * Holds what the adding rigs share: the root marker, which is the animator's owner, and the way
 * back to rest.
 */
#include "kitchen/stations/hot/sauce/add/adding_rig.h"

#include "app/helpers/animator_extensions.h"
#include "engine/data/codecs.h"
#include "engine/objects/scene_object.h"
#include "gameplays/animation/universal_animator_handler.h"
#include "sound/station/universal_sfx_handler.h"

namespace Kitchen::SceneParts::HotProcessing::Sauce {

REFLECT(AddingRig, Component, _animator, _animatorHandler, _sfxHandler, _toolWp, _customParentWp, _hand)

engine::Ref<engine::SceneObject> AddingRig::RootWp() const {
  return _animator->Owner();
}

void AddingRig::PutAway() {
  Owner()->SetEulerAngles(engine::vec3(0));
  // The animator is reset while its object is still active; hiding comes last.
  App::AnimatorExtensions::Reset(*_animator);
  Owner()->SetActive(false);
}

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
