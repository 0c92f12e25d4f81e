/*
 * Keeps how done one piece of food is as a number and passes it on to the mesh, while sizzle and
 * animator triggers are set off separately. Both InitPlacing and the browning tween change that
 * number through SetGrillState, so the stored value and the look of the mesh stay together.
 * InitPlacing has to come before the child drags the food, since it stores the callback that a
 * drop calls.
 */
#include "kitchen/stations/hot/grill/simple_grilled_product.h"

#include <algorithm>

#include "engine/animation/animator.h"
#include "engine/data/codecs.h"
#include "engine/effects/particles.h"
#include "engine/objects/scene_object.h"
#include "gameplays/drag_n_drop/drag_object.h"

namespace Kitchen::SceneParts::HotProcessing {

using engine::Action;
using engine::Ease;
using engine::SceneObject;
using engine::Tween;
using engine::vec3;

REFLECT(SaltingProduct, Component, _pepperSpecks)
REFLECT(SimpleGrilledProduct, Component, _productId, _dragObject, _inputItem, _wps, _grilledProductMesh, _animators,
        _grillingStep0, _grillingStep1, _grillingStep2, _grillingFx, _needToTurn, _forcepsSqueezeForce,
        _hangsFromForceps, _componentsHolder)

void SaltingProduct::AddPepper() {
  // Switches on the first speck that is still off and leaves at once, so three calls show three
  // specks in list order. When all are on, a call changes nothing.
  for (const engine::Ref<engine::SceneObject>& specks : _pepperSpecks) {
    if (!specks->ActiveInHierarchy()) return specks->SetActive(true);
  }
}

SceneObject* SimpleGrilledProduct::GetWp(std::string_view name) const {
  // Empty references are passed over before their name is read.
  const auto found = std::ranges::find_if(_wps, [&](const auto& wp) { return wp && wp->Name() == name; });
  return found != _wps.end() ? found->Get() : Owner();
}

void SimpleGrilledProduct::InitPlacing(PlaceProductCallback placeCallback) {
  SetGrillState(_grillingStep0);
  _placeProductCallback = std::move(placeCallback);
  // Subscribes last, so that a drop can't find the callback unset.
  _dragObject->OnTargetPlace += Action{this, &SimpleGrilledProduct::OnTargetPlace};
}

void SimpleGrilledProduct::OnTargetPlace() {
  // Unsubscribing first keeps it to one call for each InitPlacing, even if the callback sets off
  // another drop.
  _dragObject->OnTargetPlace -= Action{this, &SimpleGrilledProduct::OnTargetPlace};
  _placeProductCallback(this, true);
}

void SimpleGrilledProduct::MoveToParent(SceneObject* parent, bool moveToZero) {
  constexpr float kSeconds = 0.6f;
  // Comes first, because the position and rotation read below must be relative to the new parent.
  Owner()->SetParent(parent);
  if (!moveToZero) return;
  // One that was only tapped starts on the board, below the grate: it hops over the rim instead of through it.
  const float below = std::max(-Owner()->LocalPosition().y, 0.0f);
  // One that lies on its back needs room to turn over.
  const float room = (Owner()->LocalRotation() * engine::kUp).y < 0 ? 0.08f : 0;
  // Food 0.1 below its spot jumps with 0.15, or 0.23 when on its back. Jump and rotation share one
  // duration, so they end together.
  Tween::JumpLocal(Owner(), vec3(0), 1.5f * below + room, 1, kSeconds);
  Tween::RotateLocal(Owner(), vec3(0), kSeconds);
}

Tween SimpleGrilledProduct::SetGrillingValue(float target, float seconds) {
  const auto get = [this] { return _grillStateNormalized; };
  const auto set = [this](float progress) { SetGrillState(progress); };
  // A target of 1.3 is cut to 1. The start is read from the stored state, so a second call carries
  // on from the present browning.
  return Tween::Value(this, get, set, std::clamp(target, 0.0f, 1.0f), seconds).SetEase(Ease::Linear);
}

void SimpleGrilledProduct::SetGrillState(float progress) {
  _grillStateNormalized = progress;
  _grilledProductMesh.SetGrilledState(progress);
}

void SimpleGrilledProduct::SetGrillingParticlesState(bool sizzles) {
  if (_grillingFx) sizzles ? _grillingFx->Play() : _grillingFx->Stop();
}

void SimpleGrilledProduct::AnimationPlay() {
  // Static, so the parameter is built from its name once and shared by all products.
  static const engine::AnimatorParameter THot = "t_hot";
  _grilledProductMesh.SwitchOnFriedLines();
  for (const auto& animator : _animators) animator->SetTrigger(THot);
}

void SimpleGrilledProduct::AnimationHang() {
  static const engine::AnimatorParameter THang = "t_hang";
  // _hangsFromForceps is not looked at here; the caller decides whether the food hangs.
  for (const auto& animator : _animators) animator->SetTrigger(THang);
}

void SimpleGrilledProduct::AnimationTurn() {
  static const engine::AnimatorParameter TTurn = "t_turn";
  for (const auto& animator : _animators) animator->SetTrigger(TTurn);
}

}  // namespace Kitchen::SceneParts::HotProcessing
