/*
 * Plays a list of camera behaviours one after another. Enter prepares the run and starts the
 * first; each behaviour gets NextCameraBehavior as its completion callback, so the chain drives
 * itself until the list is used up. SignalEnterInner is handed to all of them, but the stored
 * callback is spent on the first signal. The Kitchen variant also passes its exit rules to the
 * film-editing rules when it starts.
 */
#include "gameplays/camera/camera_transition.h"

#include "engine/container/container.h"
#include "gameplays/camera/film_editing_rules.h"

namespace Kitchen {
namespace {

AbstractVirtualCameraBehavior* FirstCameraOf(const CameraBehaviors& behaviors) {
  for (const auto& behavior : behaviors) {
    auto* camera = dynamic_cast<AbstractVirtualCameraBehavior*>(behavior.get());
    // A group without a camera gives null, and the search goes on with the next behaviour.
    if (auto* group = dynamic_cast<GroupCameraBehavior*>(behavior.get())) camera = FirstCameraOf(group->Behaviors());
    if (camera) return camera;
  }
  return nullptr;
}

}  // namespace

REFLECT(BasicCameraTransition, Component, _diContainer, _cameraBehaviors)
REFLECT(KitchenCameraTransition, BasicCameraTransition, _filmEditingRules, _exitCompareRules, _firstCameraZoomFactor,
        _lastCameraZoomFactor)

void BasicCameraTransition::Enter(engine::Action<> enterInner, engine::Action<> complete) {
  PrepareInner(std::move(enterInner), std::move(complete));
  NextCameraBehavior();
}

void BasicCameraTransition::PrepareInner(engine::Action<> enterInner, engine::Action<> complete) {
  const ResolveDependenciesDelegate inject{this, [this](AbstractCameraBehavior& one) { _diContainer->Inject(one); }};
  // Dependencies go in before any behaviour is entered, and again on each run.
  for (const auto& behavior : _cameraBehaviors) behavior->ResolveDependencies(inject);
  _enterInnerCallback = std::move(enterInner);
  _completeCallback = std::move(complete);
  _next = 0;
}

void BasicCameraTransition::NextCameraBehavior() {
  if (_next < _cameraBehaviors.size()) {
    // _next moves on before Enter runs, because a behaviour that ends at once calls this method
    // again from inside Enter. With the old index it would start the same behaviour a second time.
    return _cameraBehaviors[_next++]->Enter({this, &BasicCameraTransition::SignalEnterInner},
                                            {this, &BasicCameraTransition::NextCameraBehavior});
  }
  // Taken out first, as either callback may start this transition again and store new ones. The
  // signal comes before completion even if no behaviour gave it, for instance with an empty list.
  const engine::Action<> complete = std::exchange(_completeCallback, {});
  SignalEnterInner();
  complete();
}

void BasicCameraTransition::SignalEnterInner() {
  // A step that fails to set its scene up must not stop the film as well.
  engine::Guarded(std::exchange(_enterInnerCallback, {}), [this] { return DebugName(); });
}

void KitchenCameraTransition::PrepareInner(engine::Action<> enterInner, engine::Action<> complete) {
  BasicCameraTransition::PrepareInner(std::move(enterInner), std::move(complete));
  // These rules describe what may follow this transition, so they take effect at the next pick,
  // not for this one.
  _filmEditingRules->SetExitRules(_exitCompareRules);
}

AbstractVirtualCameraBehavior* KitchenCameraTransition::GetFirstCamera() const {
  return FirstCameraOf(Behaviors());
}

}  // namespace Kitchen
