/*
 * Declares the teppan as the rest of the kitchen reaches it, and its body, which is what is seen
 * and heard. Teppan hands out its tools as interfaces, so callers don't depend on the classes
 * behind them, and keeps the list of products that lie on it. TeppanBody holds the waypoints,
 * curves and sound references that its movements use, and lends some of its objects to input and
 * the tutorial.
 */
#pragma once

#include "engine/core/curve.h"
#include "engine/objects/component.h"
#include "kitchen/stations/hot/griddle/i_teppan.h"

namespace engine {
class ImpulseSource;
}
namespace Sound {
class TeppanSFXPlayer;
class UniversalSFXHandler;
}  // namespace Sound

namespace Kitchen::SceneParts::HotProcessing {

class Teppan : public engine::Component, public ITeppan {
  REFLECTED(Teppan)
 public:
  engine::Ref<ITeppanBody> TeppanBody() const override { return _teppanBody; }
  engine::Ref<IDropProduct> DropProduct() const override { return dropProduct; }
  engine::Ref<IButterPainting> ButterPainting() const override { return _butterPainting; }
  engine::Ref<IMixing> Mixing() const override { return _mixing; }
  engine::Ref<IEggPut> EggPut() const override { return _eggPut; }
  engine::Ref<ITeppanMeatBallsPress> MeatBallsPress() const override { return _press; }
  engine::Ref<ITeppanMeatBallsTake> MeatBallsTake() const override { return _take; }
  // Callers get the list itself and not a copy, so what they remove or reorder changes for
  // everyone. A reference to an element may dangle after AddProduct, as the vector can grow.
  std::vector<engine::Ref<UniversalProduct>>& ProductsInTeppan() override { return _productsInTeppan; }
  // Nothing is checked here: a product that is added twice is listed twice.
  void AddProduct(engine::Ref<UniversalProduct> product) override { _productsInTeppan.push_back(product); }

 private:
  engine::Ref<ITeppanBody> _teppanBody;
  engine::Ref<IDropProduct> dropProduct;
  engine::Ref<IButterPainting> _butterPainting;
  engine::Ref<IMixing> _mixing;
  engine::Ref<ITeppanMeatBallsPress> _press;
  engine::Ref<ITeppanMeatBallsTake> _take;
  engine::Ref<IEggPut> _eggPut;

  std::vector<engine::Ref<UniversalProduct>> _productsInTeppan;
};

/// Drops onto the worktop, and hops onto the grill when the child has tapped it.
class TeppanBody : public engine::Component, public ITeppanBody {
  REFLECTED(TeppanBody)
 public:
  const std::vector<engine::Ref<engine::SceneObject>>& ProductsWps() const override { return _productsWps; }
  engine::Ref<InputManager::IInputItem> SelectButton() const override { return _selectButton; }
  // The same object that Show and PlaceOnGrill move, so a shake of its position would compete with
  // their tweens.
  engine::Ref<engine::SceneObject> TutorialShakeRoot() const override { return _view; }
  engine::Ref<engine::SceneObject> TutorialMaskotRoot() const override { return _maskotWp; }
  engine::Ref<engine::SceneObject> Surface() const override { return _surface; }
  engine::Ref<engine::SceneObject> CageParent() const override { return _cageParent; }
  const TeppanCage& Cage() const override { return teppanCage; }
  const Gameplays::Swipe::SwipeGameplayComponentsSettings& SwipeGameplayComponentsSettings() const override {
    return _swipeGameplayComponentsSettings;
  }
  void Show(engine::Action<> onComplete) override;
  void PlaceOnGrill(engine::Action<> onComplete) override;
  void PlayFryingLoopSfx() override;
  void StopFryingLoopSfx() override;

 private:
  // Shared by both movements: at 0.7 of the way through Show, and at the end of PlaceOnGrill.
  void Land();

  // What moves. The waypoints must not be its children, or they would move along with it.
  engine::Ref<engine::SceneObject> _view;
  engine::Ref<engine::ImpulseSource> _pickImpulseSource;
  engine::Ref<InputManager::IInputItem> _selectButton;
  Gameplays::Swipe::SwipeGameplayComponentsSettings _swipeGameplayComponentsSettings;
  engine::Ref<engine::SceneObject> _maskotWp;
  // Show uses the position of the first and both position and rotation of the second; PlaceOnGrill
  // uses both of the third.
  engine::Ref<engine::SceneObject> _hideWP, _showWP, _onGrillWP;
  std::vector<engine::Ref<engine::SceneObject>> _productsWps;
  engine::Ref<engine::SceneObject> _surface;
  engine::Curve _fallCurve;  // it touches down at 0.7
  engine::Curve _placingCurve;
  engine::Ref<engine::SceneObject> _cageParent;
  TeppanCage teppanCage;
  // Starts and stops the sounds, while the player below is only asked whether the loop is running.
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;
  engine::Ref<Sound::TeppanSFXPlayer> _sfxPlayer;
};

}  // namespace Kitchen::SceneParts::HotProcessing
