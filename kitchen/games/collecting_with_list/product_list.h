#pragma once

#include <functional>

#include "app/product_id.h"
#include "engine/objects/component.h"
#include "engine/tween/tween.h"

namespace engine {
class Renderer;
}
namespace Kitchen {
class PreviewsCamera;
}
namespace UI {
class PulseObject;
}

namespace Gameplays::CollectingWithList {

/// The shopping list of a child who can't read: a phone that shows one product at a time.
class ProductList : public engine::Component {
  REFLECTED(ProductList)
 public:
  static constexpr float PhoneHideRotation = 85;    // degrees about x, by which it lies back out of the picture
  static constexpr float PhoneSwapRotationY = -65;  // degrees by which it swings for a new picture

  void Init(std::function<Kitchen::ProductId()> getProductIdFunc) { _getProductId = std::move(getProductIdFunc); }
  void Show(float duration);
  void Hide(float duration);
  /// It pulses: "look here".
  void WrongReaction();
  /// It swings, and the picture fades over to the product that is needed now.
  void SwapPicture();

  /// What its screen shows.
  Kitchen::ProductId Shown() const { return _shown; }

 private:
  void RefreshPicture(float time);
  void RenderPreview();
  engine::Tween FadePicture(float alpha, float time);
  void SetAlpha(float alpha);

  engine::Ref<engine::Renderer> _mesh;  // the picture on its screen
  engine::Ref<engine::SceneObject> _phoneObjectRoot;
  engine::Ref<engine::SceneObject> _showWp;
  engine::Ref<UI::PulseObject> _pulseObject;
  engine::Ref<Kitchen::PreviewsCamera> _previewsCamera;  // none: the scene's

  std::function<Kitchen::ProductId()> _getProductId;
  engine::quat _hiddenRotation{1, 0, 0, 0};  // local, since the phone goes with the camera
  Kitchen::ProductId _shown = Kitchen::ProductId::Unknown;
  float _alpha = 1;
};

}  // namespace Gameplays::CollectingWithList
