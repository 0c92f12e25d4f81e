/*
 * Plays the clips of a butter knife, a sliding knife and a spice spoon, and tells the caller when
 * they reach set points. Each rig binds its animator events in OnCreate; a later call stores the
 * caller's callbacks, then wakes the object or sets a trigger, and the event runs whatever is
 * stored by then. The butter rigs are joined to their pat by Init before they are shown.
 */
#include "kitchen/stations/hot/sauce/instruments/butter_and_spice.h"

#include "engine/animation/animator.h"
#include "engine/data/codecs.h"
#include "engine/effects/particles.h"
#include "gameplays/animation/universal_animator_handler.h"

namespace Kitchen::SceneParts::HotProcessing::Sauce {

using engine::Action;
using engine::Ref;
using engine::SceneObject;
using engine::vec3;

REFLECT(ButterSlicing, Component, _animator, _animatorHandler, _toolWp, _followTarget, _swipeGameplayComponentsSettings)
REFLECT(ButterSliding, Component, _animator, _animatorHandler, _customPointOnDish, _toolWp)
REFLECT(SpiceSpoonAnimation, Component, _animator, _animatorHandler, _spiceFx, _coloredMeshes)

void ButterSlicing::OnCreate() {
  // A copy is run, so the callback may itself call Cut and replace the stored one while it is
  // still running.
  _animatorHandler->Init({{"EndAnimation", {this, [this] { Action<>{_endAnimationCallback}(); }}}});
}

void ButterSlicing::Init(Ref<SceneObject> visualParent) {
  // Shifts the whole rig by the gap between pat and tool: with the rig at x = 1, the tool at 2 and
  // the pat at 5, the rig goes to 4 and the tool meets the pat.
  Owner()->SetPosition(Owner()->Position() + visualParent->Position() - _toolWp->Position());
  visualParent->SetParent(&*_toolWp);
}

void ButterSlicing::Show(Action<> callback) {
  _endAnimationCallback = std::move(callback);
  Owner()->SetActive(true);
}

// Call it once Show's clip has ended: both share one slot, so an earlier call would drop Show's
// callback.
void ButterSlicing::Cut(Action<> callback) {
  _endAnimationCallback = std::move(callback);
  _animator->SetTrigger("t_action");
}

void ButterSliding::OnCreate() {
  _animatorHandler->Init({{"EndAnimation", {this, [this] { Action<>{_endAnimationCallback}(); }}},
                          {"Reparent", {this, [this] { Action<>{_reparentCallback}(); }}}});
}

void ButterSliding::Init(Ref<SceneObject> rootWp, Ref<SceneObject> pointOnDish, const vec3& offset,
                         Ref<SceneObject> visual) {
  Owner()->SetPosition(rootWp->Position());
  _customPointOnDish->SetPosition(pointOnDish->Position());
  visual->SetParent(&*_toolWp);
  // Puts the carried point, not the origin, on the tool: with the tool at height 1.00 and an
  // offset of 0.02, the origin goes to 0.98.
  visual->SetPosition(_toolWp->Position() - offset);
}

void ButterSliding::Slide(Action<> reparentCallback, Action<> endAnimationCallback) {
  _reparentCallback = std::move(reparentCallback);
  _endAnimationCallback = std::move(endAnimationCallback);
  Owner()->SetActive(true);
}

void SpiceSpoonAnimation::OnCreate() {
  _animatorHandler->Init({{"EndAnimation", {this, [this] { Action<>{_endAnimationCallback}(); }}},
                          {"ShowSpice", {this, &SpiceSpoonAnimation::ShowSpice}}});
}

void SpiceSpoonAnimation::Show(Action<> callback) {
  _endAnimationCallback = std::move(callback);
  Owner()->SetActive(true);
}

void SpiceSpoonAnimation::Pour(Action<> callback, Action<> showSpiceCallback) {
  _endAnimationCallback = std::move(callback);
  _showSpiceCallback = std::move(showSpiceCallback);
  _animator->SetTrigger("t_pourOut");
}

void SpiceSpoonAnimation::ShowSpice() {
  _spiceFx->Play();
  Action<>{_showSpiceCallback}();
}

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
