/*
 * Declares the rig that pours pieces from a board into a plate, behind an interface for the
 * storyboards. A caller starts the pour with a loader for the pieces, waits for the completion
 * callback, may go on using the plate, and calls Dispose when the plate is no longer needed.
 */
#pragma once

#include "engine/core/action.h"
#include "engine/objects/component.h"
#include "kitchen/stations/cold/pouring/load_pouring_product.h"

namespace engine {
class Animator;
}
namespace Kitchen {
class HandView;
class UniversalAnimatorHandler;
}  // namespace Kitchen
namespace Sound {
class PouringHandsSFXPlayer;
}

namespace Kitchen::SceneParts::ColdProcessing {

/// Two hands that tip a board of small pieces into a plate.
class IDeckPouringHands {
 public:
  using LoadProduct = LoadPouringProduct;

  virtual ~IDeckPouringHands() = default;
  virtual engine::Ref<engine::SceneObject> Plate() const = 0;
  // onComplete follows the clip's end event, not the arrival of the plate. It does not put the rig
  // away.
  virtual void StartPouring(ProductId productId, ProductState productState, const LoadProduct& loadProduct,
                            engine::Action<> onComplete) = 0;
  virtual void Dispose() = 0;
};

class DeckPouringHands : public engine::Component, public IDeckPouringHands {
  REFLECTED(DeckPouringHands)
 public:
  engine::Ref<engine::SceneObject> Plate() const override { return _plateRoot; }
  void StartPouring(ProductId productId, ProductState productState, const LoadProduct& loadProduct,
                    engine::Action<> onComplete) override;
  void Dispose() override;

 protected:
  void OnCreate() override;

 private:
  engine::Ref<engine::Animator> _animator;  // its first clip is the pouring
  engine::Ref<UniversalAnimatorHandler> _animatorHandler;
  engine::Ref<HandView> _rightHand, _leftHand;
  float _rightGrip = 1.3f, _leftGrip = 0.3f;  // of the board, and of the plate
  // The plate is set to the position of _hideWp at each start and slides to that of _showWp.
  engine::Ref<engine::SceneObject> _plateRoot, _hideWp, _showWp;
  engine::Ref<engine::SceneObject> _productParent;
  engine::Ref<Sound::PouringHandsSFXPlayer> _sfxPlayer;

  // Null before the first pour, and after a start whose loader was empty or returned nothing.
  engine::Ref<engine::SceneObject> _currentProduct;
  // Replaced by each StartPouring, so one pour at a time can report its end.
  engine::Action<> _endAnimationCallback;
};

}  // namespace Kitchen::SceneParts::ColdProcessing
