/*
 * Passes requests on to the animator under the enumerators' own names and brings two named clip
 * events back into C++. Init binds those events, so it has to run before the end of a clip can
 * reach the callback given with a request.
 */
#include "gameplays/mascot/mascot_animator.h"

#include "engine/animation/animator.h"
#include "engine/data/codecs.h"
#include "gameplays/animation/universal_animator_handler.h"

namespace Kitchen::Mascot {

REFLECT(MascotAnimator, void, _animator, _animatorHandler)

void MascotAnimator::Init() {
  _animatorHandler->Init({{"EndAnimation", {this, &MascotAnimator::EndAnimation}},
                          {"poofFX", {this, &MascotAnimator::LaunchPoofParticles}}});
}

void MascotAnimator::SetTrigger(MascotAnimatorParamId parameter, engine::Action<> endCallback) {
  // EndAnimation calls this without clearing it, so it answers every such event until the next
  // request puts another, or an empty one, in its place.
  _endAnimationCallback = std::move(endCallback);
  _animator->SetTrigger(engine::EnumName(parameter));
}

void MascotAnimator::SetBool(MascotAnimatorParamId parameter, bool value, engine::Action<> endCallback) {
  _endAnimationCallback = std::move(endCallback);
  _animator->SetBool(engine::EnumName(parameter), value);
}

void MascotAnimator::SetFloat(MascotAnimatorParamId parameter, float value, engine::Action<> endCallback) {
  _endAnimationCallback = std::move(endCallback);
  _animator->SetFloat(engine::EnumName(parameter), value);
}

}  // namespace Kitchen::Mascot
