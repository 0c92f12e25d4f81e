#pragma once

#include "app/product_id.h"
#include "engine/container/services.h"
#include "engine/objects/component.h"
#include "engine/tween/tween.h"

namespace Kitchen {

class ProductsFactory;

/// Takes a picture of a raw product for the phone at the fridge, into its camera's render texture.
class PreviewsCamera : public engine::Component {
  REFLECTED(PreviewsCamera)
 public:
  /// A product without a "[PhonePreview]" template gives an empty picture.
  void RefreshRawProductPreview(ProductId product);

 private:
  void Finish();

  engine::Injected<ProductsFactory> _productsFactory;
  engine::Ref<engine::SceneObject> _previewLoadWp;
  engine::Ref<engine::Camera> _camera;

  engine::Ref<engine::SceneObject> _lastPreview;
  engine::Tween _finish;
};

}  // namespace Kitchen
