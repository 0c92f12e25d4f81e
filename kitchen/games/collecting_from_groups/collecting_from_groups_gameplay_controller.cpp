/*
 * Lets the child, or a scripted cinema, collect wanted products from a rack, group by group. Init
 * loads the rack and the list, InitCinemaMode may then shorten the list, and the start sends the
 * camera to the first group that holds something wanted. An accepted click leads through Pick to
 * CompletePick, which goes on to another kit, the next group or the end. The list of wanted
 * products decides what remains, and _isAnimationPlaying stays set from a pick until the camera
 * arrives.
 */
#include "kitchen/games/collecting_from_groups/collecting_from_groups_gameplay_controller.h"

#include "app/helpers/list_extensions.h"
#include "engine/data/codecs.h"
#include "gameplays/tutorial/shake_tutorial_layer.h"
#include "gameplays/tutorial/tutorial_controller_3d.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/core/hands/hand_view.h"
#include "kitchen/games/collecting_from_groups/product_set.h"
#include "sound/players/collecting_players.h"
#include "sound/sound_manager.h"

namespace Gameplays::CollectingFromGroups {

using engine::Action;
using engine::Ref;
using engine::SceneObject;
using engine::Tween;
using Kitchen::ProductId;

REFLECT(CollectingFromGroupsGameplayController, AbstractGameplayController, _setsFactory, _soundManager, _hand,
        _sfxHandler, _sfxPlayer)

ProductSet* CollectingFromGroupsGameplayController::Init(App::BurgerId burgerId,
                                                         const std::vector<ProductId>& productsToCollect,
                                                         SceneObject* productsSetParent,
                                                         Action<ProductId> pickProductCallback) {
  _isAnimationPlaying = true;
  _isCinemaMode = false;
  PrepareGameplay();
  _productsToCollect.clear();
  for (const ProductId product : productsToCollect) {
    // Keeps the first of each product, in order: A, A, B becomes A, B. CompletePick erases by
    // value, and the cut to two in cinema mode needs two different products.
    if (std::ranges::count(_productsToCollect, product) == 0) _productsToCollect.push_back(product);
  }
  _pickProductCallback = std::move(pickProductCallback);

  _productSet = _setsFactory->LoadRackProductSet(burgerId, productsSetParent);
  // Without a set CurrentGroup is null, so a start after this ends the game at once.
  if (!_productSet) return nullptr;
  _productSet->RotateObject(0, 90, 0);
  _productSet->Init({this, [this](Product& product) { OnProductClick(product, {}); }});
  return _productSet.Get();
}

void CollectingFromGroupsGameplayController::InitCinemaMode() {
  // Call it after Init, which clears this flag and refills the list. The cut comes before the
  // shuffle: of A, B, C the first two stay, and only their order changes.
  _isCinemaMode = true;
  if (_productsToCollect.size() < 2) return;
  _productsToCollect.resize(2);
  App::ListExtensions::Shuffle(_productsToCollect);
}

void CollectingFromGroupsGameplayController::StartGameplayInner() {
  if (_productSet) _productSet->SetState(true);
  TryNextGroup(true);
}

ProductGroup* CollectingFromGroupsGameplayController::CurrentGroup() const {
  // Null means that no group is left; an index past the end is the normal way to get there.
  if (!_productSet || _currentGroupIndex >= _productSet->ProductGroups().size()) return nullptr;
  return _productSet->ProductGroups()[_currentGroupIndex].Get();
}

bool CollectingFromGroupsGameplayController::Wants(const Product& product) const {
  return std::ranges::count(_productsToCollect, product.ProductId()) > 0;
}

auto CollectingFromGroupsGameplayController::RemainingKits() const -> Kits {
  // Needs a current group. The erasing works on a local copy, and a kit stays while at least one
  // of its products is wanted.
  Kits kits = CurrentGroup()->ProductKits();
  std::erase_if(kits, [this](const auto& kit) {
    return std::ranges::none_of(kit->Products(), [this](const auto& product) { return Wants(*product); });
  });
  return kits;
}

ProductKit* CollectingFromGroupsGameplayController::KitOf(const Product& product) const {
  if (!CurrentGroup()) return nullptr;
  // Looks in the current group only, so a click on a product of another group finds no kit and is
  // ignored.
  for (const auto& kit : CurrentGroup()->ProductKits()) {
    if (kit->Contains(product)) return kit.Get();
  }
  return nullptr;
}

void CollectingFromGroupsGameplayController::TryNextGroup(bool ignoreCinemaMode) {
  // Only a pick leads out of a group: one with nothing to collect is passed over.
  while (CurrentGroup() && RemainingKits().empty()) ++_currentGroupIndex;
  // The start passes true so that cinema mode gets its first group. With A in group 0 and B in
  // group 1, it ends after A, because CompletePick passes false.
  if (!CurrentGroup() || (_isCinemaMode && !ignoreCinemaMode)) {
    Dispose(false);
    return EndGameplay();
  }
  ShakeOneOfEach(CurrentGroup()->ProductKits());
  CurrentGroup()->GroupCameraTransition({this, &CollectingFromGroupsGameplayController::OnCameraArrived});
}

void CollectingFromGroupsGameplayController::ShakeOneOfEach(const Kits& kits) {
  std::vector<Ref<SceneObject>> objects;
  for (const auto& kit : kits) {
    if (const Ref<Product> product = App::ListExtensions::GetRandomItem(kit->Products())) {
      objects.push_back(product->Root());
    }
  }
  _tutorialController->SetSettings(std::make_shared<ShakeTutorialLayerSettings>(objects, 1.0f));
}

void CollectingFromGroupsGameplayController::OnCameraArrived() {
  _isAnimationPlaying = false;
  Invite(!_isCinemaMode);
}

void CollectingFromGroupsGameplayController::Invite(bool state) {
  if (!CurrentGroup()) return;
  // All go off first, so that a kit with nothing left to collect loses its invitation.
  for (const auto& kit : CurrentGroup()->ProductKits()) kit->Invite(false);
  if (!state) return;
  for (const auto& kit : RemainingKits()) kit->Invite(true);
}

void CollectingFromGroupsGameplayController::CollectProductCinema(ProductId productId, const Action<bool>& callback) {
  if (!CurrentGroup()) return;
  for (const auto& kit : CurrentGroup()->ProductKits()) {
    // This takes the same path as a tap; a click that is ignored there returns without calling the
    // callback.
    if (Product* product = kit->GetProduct(productId)) OnProductClick(*product, callback);
  }
}

void CollectingFromGroupsGameplayController::OnProductClick(Product& product, const Action<bool>& resultCallback) {
  if (!IsWaitingForClick() || !KitOf(product)) return;
  if (_soundManager) _soundManager->PlaySfx("s_Common.Tap");  // the hand takes a while to get there
  if (!Wants(product)) {
    product.WrongAction();
    return resultCallback(false);
  }
  // Set before the callbacks run; the product itself stays on the wanted list until CompletePick.
  _isAnimationPlaying = true;
  Invite(false);
  _tutorialController->Interrupt();
  _tutorialController->ResetSettings();
  resultCallback(true);
  _pickProductCallback(product.ProductId());
  Pick(&product);
}

void CollectingFromGroupsGameplayController::Pick(Ref<Product> product) {
  SceneObject* hand = _hand->Owner();
  const engine::vec3 start = KitOf(*product)->HandKitWp()->Position();
  _productSet->SetState(false);
  hand->SetActive(true);
  hand->SetPosition(start);

  const auto take = [this, product] {
    // The player must know the product before the sound is asked for.
    _sfxPlayer->SetCurrentProductId(product->ProductId());
    _sfxHandler->PlaySFX(Sound::RackSFXPlayer::Pick);
    product->Root()->SetParent(_hand->Owner());
  };
  // The grip starts at 0.2 s and takes 0.4 s, so it closes at 0.6 s, just as the hand arrives.
  // Then the product is attached, and the way back takes 0.55 s: 1.15 s in all.
  _pick = engine::Sequence::Create()
              .Append(Tween::Move(hand, product->HandWp()->Position(), 0.6f).SetEase(engine::Ease::InOutCubic))
              .Insert(0.2f, _hand->SetGrip(product->HandGripForce(), 0.4f).SetEase(engine::Ease::InQuint))
              .AppendCallback({this, take})
              .Append(Tween::Jump(hand, start, 0.1f, 1, 0.55f))
              .OnComplete({this, [this, product] { CompletePick(*product); }});
}

void CollectingFromGroupsGameplayController::CompletePick(Product& product) {
  product.Root()->SetActive(false);
  std::erase(_productsToCollect, product.ProductId());
  _hand->Owner()->SetActive(false);
  _hand->SetGrip(0, 0);
  _productSet->SetState(true);

  // Must come before the index moves on, since KitOf searches the current group. With A and C
  // wanted from kits {A, B} and {C}, picking A leaves {C}, whose camera comes next.
  KitOf(product)->SetKitCameraState(false);
  const Kits remaining = RemainingKits();
  if (remaining.empty()) {
    ++_currentGroupIndex;
    return TryNextGroup(false);
  }
  remaining.front()->SetKitCameraState(true, {this, &CollectingFromGroupsGameplayController::OnCameraArrived});
  ShakeOneOfEach(remaining);
}

void CollectingFromGroupsGameplayController::Skip() {
  // Reads the front of the list, so it has to come before the clear; at most one product is
  // reported.
  if (!_productsToCollect.empty()) _pickProductCallback(_productsToCollect.front());
  _productsToCollect.clear();
  if (_productSet) _productSet->Skip();
  AbstractGameplayController::Skip();
}

void CollectingFromGroupsGameplayController::EndGameplayInner() {
  Invite(false);
  // Stops a pick that is under way, so that CompletePick does not follow the end; the hand it
  // would have hidden is hidden here.
  _pick.Kill();
  _hand->Owner()->SetActive(false);
}

void CollectingFromGroupsGameplayController::Dispose(bool isHard) {
  if (_productSet) _productSet->Dispose(isHard);
}

}  // namespace Gameplays::CollectingFromGroups
