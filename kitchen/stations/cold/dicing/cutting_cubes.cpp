/*
 * Runs a product through the dicing station: Init gives it a flat side, the lengthwise strokes
 * follow, InitCuttingCubes slices it into cubes, and Dispose clears up. The meshes are sliced
 * here, while the hands and knives are moved by their own parts. InitCuttingCubes works on the
 * product that Init stored, so Init must come first.
 */
#include "kitchen/stations/cold/dicing/cutting_cubes.h"

#include "engine/animation/animator.h"
#include "engine/data/codecs.h"
#include "engine/objects/world.h"
#include "engine/slicing/sliceable.h"
#include "engine/tween/tween.h"
#include "gameplays/cutting_cubes/part_group.h"

namespace Kitchen::SceneParts::ColdProcessing {

REFLECT(CuttingCubes, Component, _leftHand, _cutting, _cuttingCubesPart)

void CuttingCubes::OnEnable() {
  _cutting->IsCompletedCallback = {this, [this] { _isCompleted = true; }};
}

void CuttingCubes::Init(Product cuttingProduct, engine::Action<> onCompleted) {
  _isCompleted = false;
  _currentProduct = cuttingProduct;
  _productRoot = cuttingProduct->Owner()->Parent();
  _leftHand->Init(*cuttingProduct->LeftHandWp());
  _cutting->Init(cuttingProduct);
  Owner()->SetActive(true);
  SliceAll(cuttingProduct->GetNextHorizontalWp(), engine::kUp);
  // It was sliced lying, but the very first picture shows it whole: the knife is yet to come.
  constexpr float kMoment = 0.0001f;
  if (auto* animator = cuttingProduct->Get<engine::Animator>()) animator->Update(kMoment);
  // onCompleted runs before this: the neg parts last 0.1 s longer than the call.
  engine::Tween::Call(0.1f, {this, &CuttingCubes::DestroyNegParts});
  onCompleted();
}

void CuttingCubes::InitCuttingCubes(engine::Action<> onCompleted) {
  _cutting->Dispose();
  _cuttingCubesPart->Init(_currentProduct);
  _leftHand->Init(*_currentProduct->LeftHandWp());
  // Each plane cuts all pieces made so far. One convex piece cut at two heights gives 3 layers,
  // and four cuts across then give 3 × 5 = 15 cubes.
  SliceAll(_currentProduct->GetNextHorizontalWp(), engine::kUp);
  SliceAll(_currentProduct->GetNextHorizontalWp(), engine::kUp);
  for (const auto& cut : _currentProduct->CuttingWps()) SliceAll(cut, engine::kForward);
  onCompleted();
}

void CuttingCubes::SliceAll(engine::Ref<engine::SceneObject> wp, const engine::vec3& normal) {
  if (!wp) return engine::LogWarning(_currentProduct->DebugName(), " lacks a waypoint to be cut at");
  const engine::Plane plane = engine::Plane::Through(wp->Position(), normal);
  for (engine::Sliceable* piece : _productRoot->GetAllInChildren<engine::Sliceable>()) piece->Slice(plane);
}

void CuttingCubes::DestroyNegParts() {
  for (const auto& group : _currentProduct->PartGroups()) group->DestroyNegParts();
}

void CuttingCubes::Dispose() {
  _cuttingCubesPart->Dispose();
  // After LeftHandTakeOut this hangs under the hand, so hiding the station alone would leave it
  // there for the next product.
  if (_currentProduct) engine::World::Destroy(_currentProduct->Ass().Get());
  Owner()->SetActive(false);
}

}  // namespace Kitchen::SceneParts::ColdProcessing
