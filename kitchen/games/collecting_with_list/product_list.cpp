/*
 * Tilts the phone into and out of view and keeps its picture in step with the product that the
 * getter names. Show has to come before Hide, because it records the lying-back rotation to which
 * Hide returns. Each picture change goes through RenderPreview, either at once or between two
 * fades.
 */
#include "kitchen/games/collecting_with_list/product_list.h"

#include "engine/data/codecs.h"
#include "engine/drawing/renderer.h"
#include "engine/objects/world.h"
#include "engine/tween/tweens.h"
#include "kitchen/core/overlay/previews_camera.h"
#include "ui/widgets/pulse_object.h"

namespace Gameplays::CollectingWithList {

using engine::Ease;
using engine::Tween;
using engine::vec3;

REFLECT(ProductList, Component, _mesh, _phoneObjectRoot, _showWp, _pulseObject, _previewsCamera)

void ProductList::Show(float duration) {
  RefreshPicture(0);
  _phoneObjectRoot->SetPosition(_showWp->Position());
  _phoneObjectRoot->SetRotation(_showWp->Rotation() * engine::FromEuler({PhoneHideRotation, 0, 0}));
  // Read after the tilt is set and before the spin begins; otherwise it would hold a partly raised
  // pose.
  _hiddenRotation = _phoneObjectRoot->LocalRotation();
  _phoneObjectRoot->SetActive(true);
  engine::Tweens::Kill(_phoneObjectRoot.Get());
  Tween::Spin(_phoneObjectRoot, {-PhoneHideRotation, 0, 0}, duration).SetEase(Ease::OutBack);
}

// The child may have tapped while it was still rising.
void ProductList::Hide(float duration) {
  // Stops a rise that is still under way. The target is the recorded rotation, not a turn by 85
  // degrees, so a half-raised phone ends in the same place as a full one.
  engine::Tweens::Kill(_phoneObjectRoot.Get());
  Tween::RotateLocal(_phoneObjectRoot, _hiddenRotation, duration)
      .SetEase(Ease::OutSine)
      .OnComplete({this, [this] { _phoneObjectRoot->SetActive(false); }});
}

void ProductList::WrongReaction() {
  if (!_pulseObject->IsTweening()) _pulseObject->PulseStart();
}

void ProductList::SwapPicture() {
  Tween::PunchRotation(_phoneObjectRoot, {0, PhoneSwapRotationY, 0}, 0.6f, 5, 0.5f).SetEase(Ease::OutCubic);
  // The fade out starts at 0.1 s, the picture changes at 0.25 s and is fully back at 0.4 s, all
  // within the 0.6 s swing.
  Tween::Call(0.1f, {this, [this] { RefreshPicture(0.3f); }});
}

void ProductList::RefreshPicture(float time) {
  if (time <= 0) return RenderPreview();
  FadePicture(0, time / 2).OnComplete({this, [this, time] {
                                         RenderPreview();
                                         FadePicture(1, time / 2);
                                       }});
}

void ProductList::RenderPreview() {
  _shown = _getProductId();
  // Looked up once and then kept; if none is found, the next picture searches again.
  if (!_previewsCamera) _previewsCamera = engine::World::Current().Find<Kitchen::PreviewsCamera>(true);
  if (_previewsCamera) _previewsCamera->RefreshRawProductPreview(_shown);
}

Tween ProductList::FadePicture(float alpha, float time) {
  // Starts from the present _alpha, which SetAlpha keeps equal to the shader's value, so a fade
  // never jumps at its beginning.
  return Tween::Value(
      this, [this] { return _alpha; }, [this](float value) { SetAlpha(value); }, alpha, time);
}

void ProductList::SetAlpha(float alpha) {
  static const engine::ShaderValueId kAlpha("_Alpha");
  _alpha = alpha;
  _mesh->Values().SetFloat(kAlpha, alpha);
}

}  // namespace Gameplays::CollectingWithList
