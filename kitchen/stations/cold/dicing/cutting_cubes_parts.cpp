/*
 * Plays the clips of the two knives and the left hand, and puts each one's root at the product's
 * waypoints. Code sets a trigger, and the clip answers through its events: "MoveKnife" sends a
 * knife's root to the next cut, "EndAnimation" calls the stored callback. A part needs its Init
 * before it is shown or played, since that binds the events.
 */
#include "kitchen/stations/cold/dicing/cutting_cubes_parts.h"

#include "engine/animation/animator.h"
#include "engine/data/codecs.h"
#include "engine/physics/rigid_body.h"
#include "engine/tween/tween.h"
#include "gameplays/cutting_cubes/part_group.h"
#include "kitchen/core/hands/hand_view.h"

namespace Kitchen::SceneParts::ColdProcessing {

using engine::Action;
using engine::Ref;
using engine::SceneObject;
using Gameplays::CuttingCubes::CuttingType;

REFLECT(AbstractCuttingCubesPart, DataObject, _transformRoot, _animator, _animatorHandler, _handView)
REFLECT(Cutting, AbstractCuttingCubesPart)
REFLECT(CuttingCubesPart, AbstractCuttingCubesPart, _knifeRigidbody, _makeCubesDelay)
REFLECT(LeftHand, AbstractCuttingCubesPart, _productWp)

void AbstractCuttingCubesPart::InitAnimatorHandler(UniversalAnimatorHandler::Actions triggers) {
  _animatorHandler->Init(std::move(triggers));
}

void AbstractCuttingCubesPart::Show(float grip, Action<> endAnimationCallback) {
  if (endAnimationCallback) _endAnimationCallback = std::move(endAnimationCallback);
  _transformRoot->SetActive(true);
  _handView->SetGrip(grip, 0);
}

void AbstractCuttingCubesPart::EndAnimationCallback() {
  // Not cleared afterwards: each "EndAnimation" calls the callback stored last, until Show or Play
  // puts in another.
  _endAnimationCallback();
}

void AbstractCuttingCubesPart::Play(const char* trigger, Action<> endAnimationCallback) {
  _endAnimationCallback = std::move(endAnimationCallback);
  _animator->SetTrigger(trigger);
}

void AbstractCuttingCubesPart::StartSeries(const Product& product, CuttingType type) {
  product->SetWaypointsList(type);
  // Without a current waypoint the root stays where it was.
  if (Ref<SceneObject> wp; product->TryGetCurrentWaypoint(wp)) _transformRoot->SetPosition(wp->Position());
}

bool AbstractCuttingCubesPart::MoveToNextWaypoint(const Product& product) {
  Ref<SceneObject> wp;
  if (!product->TryMoveToNextWaypoint(wp)) return false;
  engine::Tween::Move(_transformRoot, wp->Position(), 0.12f);  // over before the clip is
  return true;
}

void Cutting::Init(Product product) {
  _cuttingProduct = product;
  StartSeries(product, CuttingType::Cutting);
  InitAnimatorHandler({{"MoveKnife", {this, &Cutting::TryMoveToNextCut}},
                       {"ShowCutline", {this, [this] { _cuttingProduct->ShowCutline(); }}},
                       {"EndAnimation", {this, [this] { EndAnimationCallback(); }}}});
}

void Cutting::TryMoveToNextCut() {
  _cuttingProduct->RefreshPartGroupsLists();
  // With three waypoints StartSeries stands at the first, two events move on, and the third finds
  // none left and reports completion. So three strokes are made, if each clip raises the event
  // once.
  if (!MoveToNextWaypoint(_cuttingProduct)) IsCompletedCallback();
}

void CuttingCubesPart::Init(Product product) {
  _cuttingProduct = product;
  StartSeries(product, CuttingType::CuttingCubes);
  InitAnimatorHandler({{"MoveKnife", {this, &CuttingCubesPart::TryMoveToNextCut}},
                       {"EndAnimation", {this, [this] { EndAnimationCallback(); }}}});
}

void CuttingCubesPart::CuttingCubesAnimation(Action<> endAnimationCallback) {
  Play("t_cut", std::move(endAnimationCallback));
  // Counted from the trigger rather than raised by the clip, so a changed clip speed needs a
  // changed delay.
  engine::Tween::Call(_makeCubesDelay, {this, &CuttingCubesPart::MakeCubes});
}

void CuttingCubesPart::MakeCubes() {
  _cuttingProduct->RefreshPartGroupsLists();
  const Ref<Gameplays::CuttingCubes::PartGroup> row = _cuttingProduct->GetCurrentPartGroup();
  // No row left to free is no error: the stroke then only plays its clip.
  if (!row) return;
  row->SetKinematicState(false);
  row->HideCutlines();
}

void LeftHand::Init(const SceneObject& waypoint) {
  _transformRoot->SetPosition(waypoint.Position());
  InitAnimatorHandler({{"EndAnimation", {this, [this] { EndAnimationCallback(); }}}});
}

void LeftHand::TakeOutAnimation(SceneObject& taken, Action<> endAnimationCallback) {
  // Hung on the hand before the clip starts, so that it goes along with the hand from the
  // beginning.
  taken.SetParent(_productWp.Get());
  Play("t_out", std::move(endAnimationCallback));
}

}  // namespace Kitchen::SceneParts::ColdProcessing
