/*
 * Runs a loop of asking and picking over a shuffled queue. AskForNextProduct takes the next
 * product from the queue, opens the set to taps and sets up the hints; a right tap closes the set
 * and starts the hand; the hand's end callback, OnPicked, asks again or ends the game.
 * _currentNeedProduct ties the parts together: taps are compared with it, and the phone reads it
 * whenever it draws its picture. Init has to come before the start, since it fills the queue and
 * gives the phone that getter.
 */
#include "kitchen/games/collecting_with_list/collecting_with_list_gameplay_controller.h"

#include "app/helpers/list_extensions.h"
#include "app/scenes/scene_cameras.h"
#include "engine/cameras/constraints.h"
#include "engine/data/codecs.h"
#include "gameplays/tutorial/maskot_tutorial_layer.h"
#include "gameplays/tutorial/shake_tutorial_layer.h"
#include "gameplays/tutorial/tutorial_controller_3d.h"
#include "kitchen/games/collecting_with_list/hand.h"
#include "kitchen/games/collecting_with_list/product_list.h"
#include "kitchen/games/collecting_with_list/product_set.h"
#include "sound/players/collecting_players.h"

namespace Gameplays::CollectingWithList {

using engine::Ref;
using Kitchen::ProductId;
using Sounds = Sound::FridgeCollectingSFXPlayer;

REFLECT(CollectingWithListGameplayController::Constraints, void, Position, Rotation)
REFLECT(CollectingWithListGameplayController, AbstractGameplayController, _sceneCameras, _productList, _hand,
        _constraints, _sfxHandler, _sfxPlayer)

namespace {
constexpr float kPhoneShowTime = 0.4f;
constexpr float kPhoneHideTime = 0.3f;
}  // namespace

void CollectingWithListGameplayController::Init(Ref<ProductSet> productSet, std::vector<ProductId>& productsToCollect) {
  App::ListExtensions::Shuffle(productsToCollect);
  // The queue is a copy that gets used up from the front, while the caller's list stays complete
  // in its new order.
  _productsToCollect.assign(productsToCollect.begin(), productsToCollect.end());
  _productSet = productSet;
  if (_productSet) _productSet->Init({this, [this](Product& product) { OnProductClick(product); }});
  // The phone gets a getter, not a value, so a picture drawn late in a fade still shows what is
  // needed at that moment.
  _productList->Init([this] { return _currentNeedProduct; });

  const Ref<engine::SceneObject> camera = _sceneCameras->MainCamera().Transform();
  _constraints.Position->SetSource(camera);
  _constraints.Rotation->SetSource(camera);
}

void CollectingWithListGameplayController::StartGameplayInner() {
  // Asking comes before showing, because Show draws the picture from _currentNeedProduct. With
  // nothing to find, the game ends without the phone.
  if (!AskForNextProduct()) return EndGame();
  _productList->Show(kPhoneShowTime);
}

bool CollectingWithListGameplayController::AskForNextProduct() {
  const Product* wanted = nullptr;
  // Products that the set can't offer are dropped with a warning: for a queue A, B, C without A
  // and B, one call goes straight to C. Without a set, the whole queue drains and the result is
  // false.
  while (!wanted && !_productsToCollect.empty()) {
    _currentNeedProduct = _productsToCollect.front();
    _productsToCollect.pop_front();
    wanted = _productSet ? _productSet->Find(_currentNeedProduct) : nullptr;
    if (!wanted) engine::LogWarning("There is no ", engine::EnumName(_currentNeedProduct), " in the fridge");
  }
  if (!wanted) return false;

  _productSet->SetState(true);
  _tutorialController->SetSettings(
      {std::make_shared<ShakeTutorialLayerSettings>(std::vector<Ref<engine::SceneObject>>{wanted->Owner()}, 1.0f),
       std::make_shared<MaskotTutorialLayerSettings>(_productSet->GetTutorialMaskotPivot(_currentNeedProduct),
                                                     MaskotTutorialLayerAction::ShowToLeft)});
  engine::Tween::Call(0, {this, [this] { PlaySFX(Sounds::PhoneNotificationName); }}).SetClock(engine::TweenClock::Real);
  return true;
}

void CollectingWithListGameplayController::OnProductClick(Product& product) {
  // Kinds are compared, so either of two equal products will do, not just the one the tutorial
  // shakes. A wrong tap changes neither the queue nor the hints, and the set stays open.
  if (product.ProductId() != _currentNeedProduct) {
    product.WrongAction();
    return _productList->WrongReaction();
  }
  _tutorialController->Interrupt();
  _tutorialController->ResetSettings();
  _sfxPlayer->SetCurrentProductId(_currentNeedProduct);
  PlaySFX(Sounds::PickName);
  // Keeps a second tap from starting another pick while the hand is busy; AskForNextProduct opens
  // the set again.
  _productSet->SetState(false);
  // After the last tap the phone leaves at once, without waiting for the hand.
  if (_productsToCollect.empty()) {
    _productList->Hide(kPhoneHideTime);
    _currentNeedProduct = ProductId::Unknown;
  }
  _hand->PickAnimation(&product, {this, [this] { PlaySFX(Sounds::GrabName); }},
                       {this, &CollectingWithListGameplayController::OnPicked});
}

void CollectingWithListGameplayController::OnPicked() {
  // The hand has switched the taken product off by now, so Find passes over it when the same kind
  // is asked for twice.
  if (!AskForNextProduct()) return EndGame();
  _productList->SwapPicture();
}

// The end may start the next run, so everything is put away before it.
void CollectingWithListGameplayController::Skip() {
  if (InProgress()) _productList->Hide(kPhoneHideTime);
  AbstractGameplayController::Skip();
}

void CollectingWithListGameplayController::EndGameplayInner() {
  // Drops a pick that is still running, so that OnPicked can't ask for another product after the
  // end.
  _hand->Stop();
  _currentNeedProduct = ProductId::Unknown;
  if (_productSet) _productSet->SetState(false);
}

void CollectingWithListGameplayController::Dispose(bool isHard) {
  if (_productSet) _productSet->Dispose(isHard);
}

void CollectingWithListGameplayController::PlaySFX(const std::string& sfxName) {
  _sfxHandler->PlaySFX(sfxName);
}

void CollectingWithListGameplayController::StopSFX(const std::string& sfxName) {
  _sfxHandler->StopSFX(sfxName);
}

}  // namespace Gameplays::CollectingWithList
