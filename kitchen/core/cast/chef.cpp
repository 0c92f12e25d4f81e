/*
 * Moves the chef along waypoints and lets his animation carry a tray. A walk sets the walking flag
 * until its tween completes. A push hangs the tray under _trayParent, and the animation's end
 * event gives it back to its former parent.
 */
#include "kitchen/core/cast/chef.h"

#include "engine/animation/animator.h"
#include "engine/data/codecs.h"
#include "engine/tween/tween.h"
#include "gameplays/animation/universal_animator_handler.h"

namespace Kitchen::SceneParts::Common {

using engine::Ref;
using engine::SceneObject;

REFLECT(Chef, Component, _animator, _animatorHandler, _trayParent, SetState, MoveInstant, MoveTrayAnimation)

namespace {
const engine::AnimatorParameter kWalking = "b_walking";
const engine::AnimatorParameter kPushTray = "t_pushTray";
}  // namespace

void Chef::OnCreate() {
  _animatorHandler->Init({{"EndAnimation", {this, &Chef::PutTrayBack}}});
}

void Chef::Move(const std::vector<Ref<SceneObject>>& path, float time) {
  engine::Path way{.smooth = false};
  // Positions are read now, so waypoints that move later don't bend the walk.
  for (const Ref<SceneObject>& wp : path) way.points.push_back(wp->Position());
  _animator->SetBool(kWalking, true);
  engine::Tween::Follow(Owner(), way, time).SetEase(engine::Ease::Linear).OnComplete({this, &Chef::StopWalking});
}

void Chef::StopWalking() {
  _animator->SetBool(kWalking, false);
}

void Chef::MoveInstant(Ref<SceneObject> wp) {
  Owner()->SetPosition(wp->Position());
  Owner()->SetRotation(wp->Rotation());
}

void Chef::MoveTrayAnimation(Ref<SceneObject> tray) {
  _tray = tray;
  // Must be read before SetParent, or the tray's own place in the scene would be lost.
  _trayPreviousParent = tray->Parent();
  tray->SetParent(&*_trayParent);
  _animator->SetTrigger(kPushTray);
}

void Chef::PutTrayBack() {
  // Without a tray in hand the end event does nothing.
  if (_tray) _tray->SetParent(_trayPreviousParent.Get());
  _tray = nullptr;
}

}  // namespace Kitchen::SceneParts::Common
