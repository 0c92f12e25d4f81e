#include "kitchen/core/overlay/previews_camera.h"

#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/drawing.h"
#include "kitchen/core/composition/factories.h"

namespace Kitchen {

REFLECT(PreviewsCamera, Component, _productsFactory, _previewLoadWp, _camera)

void PreviewsCamera::RefreshRawProductPreview(ProductId product) {
  _finish.Kill();
  if (_lastPreview) _lastPreview->SetActive(false);
  _lastPreview = _productsFactory->CreatePreviewProduct(product, _previewLoadWp.Get());
  if (_lastPreview) _lastPreview->SetLayerRecursively("Preview");
  Owner()->SetActive(true);
  _finish = engine::Tween::Call(0.01f, {this, &PreviewsCamera::Finish}).SetClock(engine::TweenClock::Real);
}

void PreviewsCamera::Finish() {
  // The picture is taken once and shown for long: a game that runs unseen needs it too, for the frames that it draws.
  const bool unseen = engine::Drawing::IsUnseen();
  engine::Drawing::SetUnseen(false);
  _camera->Render();  // the delay is shorter than a frame, and may be over before any camera has drawn
  engine::Drawing::SetUnseen(unseen);
  if (_lastPreview) _lastPreview->SetActive(false);
  Owner()->SetActive(false);
}

}  // namespace Kitchen
