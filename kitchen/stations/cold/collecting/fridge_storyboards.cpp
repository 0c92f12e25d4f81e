/*
 * Drives the fridge through its part of the collecting, either as a game for the child or as a
 * scene to watch. The game steps share one controller, and the door and shelf variants supply only
 * the product set and the list to collect. In the watched version, Shelves picks up to two
 * products on entry, each Grab() takes one of them off the queue, and TakeRest() hides what is
 * still to be taken. Both versions rely on the fridge having been stocked beforehand.
 */
#include "kitchen/stations/cold/collecting/fridge_storyboards.h"

#include "app/helpers/list_extensions.h"
#include "engine/cameras/virtual_camera.h"
#include "engine/data/codecs.h"
#include "kitchen/core/cast/grabber.h"
#include "kitchen/core/kitchen_scene_controller.h"
#include "kitchen/games/collecting_with_list/product_set.h"
#include "kitchen/stations/cold/collecting/fridge.h"
#include "kitchen/stations/cold/collecting/shelves_take.h"
#include "kitchen/stations/cold/collecting/take_out.h"

namespace Kitchen::Storyboards {

using engine::Ref;
using FridgeGame = Gameplays::CollectingWithList::CollectingWithListGameplayController;
using FridgeProduct = Gameplays::CollectingWithList::Product;
using FridgeSet = Gameplays::CollectingWithList::ProductSet;

REFLECT(FridgeOpening, SimpleCinemaStoryBoard, _collectingHolder, OpenDoors, OpenDoorsCalm)
REFLECT(FridgeClosing, SimpleCinemaStoryBoard, _collectingHolder, CloseDoors, CloseDoorsCalm)
REFLECT(AbstractFridgeCollectingProducts, BaseGameplayStoryboard, _sceneController, _collectingHolder)
REFLECT(FridgeDoorCollectingProducts, AbstractFridgeCollectingProducts)
REFLECT(FridgeShelvesCollectingProducts, AbstractFridgeCollectingProducts)
REFLECT(Shelves, SequenceStoryBoard, _sceneController, _collectingHolder, _commonHolder, _virtualCameras, OpenDoors,
        CloseDoors, Grab, TakeRest)

namespace {
constexpr float kFlingOpenTime = 0.7f;
constexpr float kSlamTime = 0.3f;
}  // namespace

void FridgeOpening::OpenDoors() {
  _collectingHolder->Fridge()->OpenDoors(kFlingOpenTime);
}

void FridgeOpening::OpenDoorsCalm() {
  _collectingHolder->Fridge()->OpenDoorsCalmly(1);
}

void FridgeClosing::CloseDoors() {
  _collectingHolder->Fridge()->CloseDoors(kSlamTime);
}

void FridgeClosing::CloseDoorsCalm() {
  _collectingHolder->Fridge()->CloseDoorsCalmly(0.8f);
}

Ref<FridgeGame> AbstractFridgeCollectingProducts::GameplayController() const {
  return _gameplaysHolder->FridgeCollecting();
}

void AbstractFridgeCollectingProducts::StartGameplay() {
  // The controller must know its set and its list before the base class starts the game.
  GameplayController()->Init(ProductSet(), ProductsToCollect());
  BaseGameplayStoryboard::StartGameplay();
}

void AbstractFridgeCollectingProducts::ExitInner() {
  // The disposal waits for the step "C_Collecting_End" instead of happening here, so the
  // controller keeps its state through this exit.
  _sceneController->CommonSwitcher().AddSwitcher(
      {BaseSwitcher::At("C_Collecting_End"), {this, [this] { GameplayController()->Dispose(true); }}});
}

Ref<FridgeSet> FridgeDoorCollectingProducts::ProductSet() const {
  return _collectingHolder->Fridge()->DoorSet();
}

std::vector<ProductId>& FridgeDoorCollectingProducts::ProductsToCollect() const {
  return _sceneController->RecipeHolder().Collecting().GetFridgeDoorProducts();
}

Ref<FridgeSet> FridgeShelvesCollectingProducts::ProductSet() const {
  return _collectingHolder->Fridge()->ShelvesSet();
}

std::vector<ProductId>& FridgeShelvesCollectingProducts::ProductsToCollect() const {
  return _sceneController->RecipeHolder().Collecting().GetFridgeShelvesProducts();
}

void Shelves::EnterInner() {
  // A queue with products left is kept, so entering again does not change a choice that is half
  // carried out.
  if (_queue.empty()) BuildQueue();
  const auto take = _collectingHolder->ShelvesTake();
  // The focus is placed before the cameras are told to follow it. With nothing to grab it stays
  // where it was, and the cameras follow it all the same.
  if (!_queue.empty()) take->SetFocusAtProduct(*_queue.front());
  for (const auto& camera : _virtualCameras) camera->SetFollow(take->FocusRoot().Get());
}

void Shelves::BuildQueue() {
  namespace Lists = App::ListExtensions;
  constexpr float kLeastShelfGap = 0.1f;
  const Ref<FridgeSet> set = _collectingHolder->Fridge()->ShelvesSet();
  // Without a set on the shelves the queue stays empty, and Grab() then reports back at once.
  if (!set) return;
  const auto& recipe = _sceneController->RecipeHolder().Collecting();
  std::vector<Ref<FridgeProduct>> chosen, lower, upper;
  // Where the shelves hold only one thing that the burger needs from them, the hand also takes what the child would
  // find on the door.
  for (const std::vector<ProductId>& wanted : {recipe.GetFridgeShelvesProducts(), recipe.GetFridgeDoorProducts()}) {
    // The door's list is tried only if the shelves' own list gave fewer than two products. Both
    // passes search the products on the shelves, so nothing is taken from the door itself.
    if (chosen.size() > 1) break;
    std::ranges::copy_if(set->Products(), std::back_inserter(chosen),
                         [&](const auto& product) { return std::ranges::count(wanted, product->ProductId()) > 0; });
  }
  if (TrySplitByLargestYGap(chosen, kLeastShelfGap, lower, upper)) {
    // One product from each side of the gap sends the hand to two different heights. If no split
    // is found, all the chosen products stay in the draw.
    chosen = {Lists::GetRandomItem(lower), Lists::GetRandomItem(upper)};
  }
  // Shuffling comes before the cut to two, so the pair is a random one when there was no split.
  // After a split it only settles whether the lower or the upper product goes first.
  Lists::Shuffle(chosen);
  // The minimum keeps resize() from adding empty references: five products become two, but one
  // stays one.
  chosen.resize(std::min<std::size_t>(chosen.size(), 2));
  _queue.assign(chosen.begin(), chosen.end());
}

void Shelves::OpenDoors() {
  _collectingHolder->Fridge()->OpenDoors(kFlingOpenTime);
}

void Shelves::CloseDoors() {
  _collectingHolder->Fridge()->CloseDoors(kSlamTime);
}

void Shelves::Grab(engine::Action<> onComplete) {
  // A call beyond the last product completes at once, so whoever waits for the hand is not held
  // up.
  if (_queue.empty()) return onComplete();
  // Held by value, because pop_front() ends the life of the queue's own element. The product
  // leaves the queue before the animation starts, so the next call gets the next one.
  const Ref<FridgeProduct> product = _queue.front();
  _queue.pop_front();
  _collectingHolder->ShelvesTake()->PlayAnimation(_commonHolder->Grabber(), *product, std::move(onComplete));
}

void Shelves::TakeRest() {
  const auto& recipe = _sceneController->RecipeHolder().Collecting();
  const auto fridge = _collectingHolder->Fridge();
  std::vector<Ref<FridgeProduct>> all;
  for (const Ref<FridgeSet>& set : {fridge->DoorSet(), fridge->ShelvesSet()}) {
    // A set is null when the fridge was given an empty loader for it.
    if (set) std::ranges::copy(set->Products(), std::back_inserter(all));
  }
  // This must be a copy: the recipe returns a reference to its own list, and the shelves' products
  // are appended here.
  std::vector<ProductId> wanted = recipe.GetFridgeDoorProducts();
  std::ranges::copy(recipe.GetFridgeShelvesProducts(), std::back_inserter(wanted));
  // The products are only switched off, so they remain in their sets.
  for (const auto& product : SceneParts::Collecting::StillToTake(all, wanted)) product->Owner()->SetActive(false);
}

}  // namespace Kitchen::Storyboards
