/*
 * Manages the plates of a breading set: finds them, tracks which can still be chosen, and slides
 * plates and food into view. DisablePlate adds to a list of exceptions, which AvailablePlates
 * subtracts for the choice of plates, while _plates itself stays whole. BreadingShakeOff handles
 * the end of the work: SetProduct comes first, then the product flies in, loses crumbs with each
 * Shake and flies to a serving place.
 */
#include "kitchen/stations/hot/breading/set/breading_set.h"

#include "app/helpers/list_extensions.h"
#include "engine/data/codecs.h"
#include "kitchen/stations/hot/common/fly_to.h"

namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading::Set {
namespace {

constexpr float kSlideSeconds = 0.5f;
constexpr float kSecondsBetweenEntries = 0.25f;

}  // namespace

using engine::Action;
using engine::Ref;
using engine::Tween;
using engine::vec3;
using Kitchen::SceneParts::HotProcessing::FlyTo;

REFLECT(BreadingSet::BreadingShakeOff, void, _showPoint, _servingPlate, _servingPivots, _meshesDropPercent)
REFLECT(BreadingSet, Component, _plates, _product, breadingProductContainer, _dragPlane, _servingPlateWP, _processRoll,
        _shakeOff)

BreadingSet::Plate BreadingSet::GetPlate(BreadingPlate id) const {
  const auto found = std::find(_plates.begin(), _plates.end(), id);
  // An unknown id gives null, which DisablePlate relies on to ignore it.
  return found != _plates.end() ? *found : nullptr;
}

Ref<DragProducts::BreadingSetPlateTarget> BreadingSet::GetDropTarget(int plateNumber) const {
  return PlateAt(plateNumber)->DropTarget();
}

vec3 BreadingSet::GetMidPoint(int plateNumber) const {
  // The waiting products stand before plate 0, so their container is the first starting point. For
  // plate 2 the result lies halfway between plates 1 and 2.
  const engine::SceneObject* from =
      plateNumber == 0 ? breadingProductContainer->Owner() : PlateAt(plateNumber - 1)->Owner();
  return (from->Position() + PlateAt(plateNumber)->Owner()->Position()) / 2.0f;
}

std::vector<BreadingSet::Plate> BreadingSet::AvailablePlates() const {
  // Works on a copy, because plate numbers and the entry animations need the full list. A plate
  // disabled twice does no harm: the second erase finds nothing.
  std::vector<Plate> left = _plates;
  for (const Plate& chosen : _exceptPlates) std::erase(left, chosen);
  return left;
}

std::vector<std::pair<BreadingPlate, Ref<InputManager::IInputItem>>> BreadingSet::GetInputItems() const {
  std::vector<std::pair<BreadingPlate, Ref<InputManager::IInputItem>>> items;
  for (const Plate& plate : AvailablePlates()) items.emplace_back(plate->ID(), plate->PickButton());
  return items;
}

std::vector<BreadingSet::ObjectRef> BreadingSet::GetAvailablePlates() const {
  std::vector<ObjectRef> objects;
  for (const Plate& plate : AvailablePlates()) objects.emplace_back(plate->Owner());
  return objects;
}

void BreadingSet::DisablePlate(BreadingPlate id) {
  if (const Plate plate = GetPlate(id)) _exceptPlates.push_back(plate);
}

void BreadingSet::PlatesAnimation(Action<> onComplete) {
  float delay = 0;
  for (const Plate& plate : _plates) {
    // Only the last plate carries the callback. It also has the longest delay: three plates start
    // at 0, 0.25 and 0.5 s. The set needs at least one plate for the callback to run.
    plate->ShowPlateVisual(delay, plate == _plates.back() ? onComplete : Action<>());
    delay += kSecondsBetweenEntries;
  }
}

void BreadingSet::ProductsAnimation(Action<> onComplete) {
  // Runs on across plates, so the products come one by one and not one from each plate together.
  float delay = 0;
  for (const Plate& plate : _plates) {
    for (const ObjectRef& product : plate->ProductsForStartAnimation()) {
      Tween::MoveLocal(product, vec3(0), kSlideSeconds).SetDelay(delay);
      Tween::RotateLocal(product, vec3(0), kSlideSeconds).SetDelay(delay);
      delay += kSecondsBetweenEntries;
    }
  }
  // The delay has already been raised past the last product. With four, the last starts at 0.75 s
  // and lands at 1.25, and this calls back at 1.5. With none it calls back after half a second.
  Tween::Call(delay + kSlideSeconds, std::move(onComplete)).SetClock(engine::TweenClock::Real);
}

void BreadingSet::MoveOutProduct(Action<> onComplete) {
  Tween::MoveLocal(_product, vec3(0), kSlideSeconds).OnComplete(std::move(onComplete));
}

void BreadingSet::ShowBreadingProduct(Action<> onComplete) {
  breadingProductContainer->Owner()->SetActive(true);
  Tween::MoveLocal(breadingProductContainer->Owner(), vec3(0), kSlideSeconds).OnComplete(std::move(onComplete));
}

void BreadingSet::BreadingShakeOff::SetProduct(Ref<DragProducts::BreadingProduct> product) {
  _workingProduct = product;
  // Counts how far into the shuffled list the crumbs have gone, so it has to restart with each
  // product.
  _dropedMeshes = 0;
  // A copy, so that shuffling leaves the product's own order as it was.
  _breadingMeshes = product->BreadingMeshes();
  App::ListExtensions::Shuffle(_breadingMeshes);
}

void BreadingSet::BreadingShakeOff::MoveIn(Action<> onComplete) {
  FlyTo(_workingProduct->Root(), *_showPoint, std::move(onComplete));
}

void BreadingSet::BreadingShakeOff::Shake(Action<> onComplete) {
  // The setting is used as a fraction of 1, and the result is rounded down: 0.25 of 10 crumbs
  // gives 2.
  const auto share = static_cast<std::size_t>(_meshesDropPercent * static_cast<float>(_breadingMeshes.size()));
  // At least one crumb falls per shake while there are some left, even if the share rounds to 0.
  // The cap keeps the index inside the list; once all are gone, the product still shakes.
  const std::size_t upTo = std::min(_dropedMeshes + std::max<std::size_t>(share, 1), _breadingMeshes.size());
  while (_dropedMeshes < upTo) Tween::Scale(_breadingMeshes[_dropedMeshes++], 0, 0.1f);
  Tween::ShakePosition(_workingProduct->Root(), vec3(0.025f), 1).OnComplete(std::move(onComplete));
}

void BreadingSet::BreadingShakeOff::MoveOut(ObjectRef lookPoint, Action<> onComplete) {
  // With no product or no free place the step is skipped, but the callback still runs so that the
  // caller can go on.
  if (!_workingProduct || _servingPivots.empty()) return onComplete();
  // Taken out of the list, so no two products land on the same place.
  const ObjectRef spot = App::ListExtensions::RemoveRandomItem(_servingPivots);
  if (lookPoint) {
    // The look point is optional and heads for the middle between itself and the serving place.
    // The callback doesn't wait for it, only for the product's flight.
    Tween::Move(lookPoint, (lookPoint->Position() + spot->Position()) / 2.0f, 0.75f)
        .SetEase(engine::Ease::InOutSine)
        .SetYoyoLoops(2);
  }
  FlyTo(_workingProduct->Root(), *spot, std::move(onComplete));
}

void BreadingSet::BreadingShakeOff::ShowServingPlate(Action<> onComplete) {
  _servingPlate->SetActive(true);
  Tween::MoveLocal(_servingPlate, vec3(0), 1).OnComplete(std::move(onComplete));
}

}  // namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading::Set
