/*
 * Runs the slicing game by passing its stages on to one MainProduct. Init has to come first, since
 * it creates that product and the later steps work on it. Starting hands the product a callback
 * that ends the game, and ending disposes of the product's knife and sounds. When Init made
 * nothing, the later steps skip the product and the game still ends.
 */
#include "kitchen/games/cutting_pieces/cutting_pieces_gameplay_controller.h"

#include "engine/data/codecs.h"
#include "gameplays/tutorial/shake_tutorial_layer.h"
#include "gameplays/tutorial/tutorial_controller_3d.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/games/cutting_pieces/main_product.h"

namespace Gameplays::CuttingPieces {

REFLECT(CuttingPiecesGameplayController, AbstractGameplayController, _gameplaysFactory)

void CuttingPiecesGameplayController::Init(Kitchen::ProductId productId, engine::SceneObject* productParent) {
  _mainProduct = _gameplaysFactory->CreateCuttingPiecesGameplayProduct(productId, productParent);
  if (!_mainProduct) return engine::LogWarning(DebugName(), ": there is no ", engine::EnumName(productId), " to slice");
  _mainProduct->Init();
}

void CuttingPiecesGameplayController::SetProductState(bool state) {
  if (_mainProduct) _mainProduct->Owner()->SetActive(state);
}

void CuttingPiecesGameplayController::Reparent(engine::SceneObject* parent) {
  if (!_mainProduct) return;
  engine::SceneObject& product = *_mainProduct->Owner();
  product.SetParent(parent);
  product.SetLocalPosition(engine::vec3(0));
  product.SetLocalEulerAngles(engine::vec3(0));
}

void CuttingPiecesGameplayController::StartGameplayInner() {
  const engine::Action<> end{this, [this] { EndGameplay(); }};
  if (!_mainProduct) {
    // With nothing to cut, the end goes through a zero-length call, so that EndGameplay doesn't
    // run inside the start that is still under way.
    engine::Tween::Call(0, end);
    return;
  }
  _mainProduct->StartInner(end);
  _tutorialController->SetSettings(std::make_shared<ShakeTutorialLayerSettings>(
      std::vector{_mainProduct->TutorialObject()}, 1, ShakeTweenID::Knife));
}

void CuttingPiecesGameplayController::EndGameplayInner() {
  if (_mainProduct) _mainProduct->Dispose();
}

}  // namespace Gameplays::CuttingPieces
