/*
 * Animates one choice of extras from entrance to pick. ServingComposition filters its products
 * down to those asked for, gives them places and starts them one after another; each
 * PickServingProduct then moves itself with tweens between its hidden and its shown waypoint. On a
 * pick the chosen one jumps to the preview and on to the tray, while the others slide out.
 * _currentProducts, filled by Show, is what picking and both getters work on, so Show has to come
 * first.
 */
#include "kitchen/stations/assembly/serving/serving_composition.h"

#include <algorithm>

#include "engine/data/codecs.h"
#include "gameplays/input/i_input_item.h"
#include "sound/players/serving_players.h"

namespace Kitchen::SceneParts::Serving {

using engine::Action;
using engine::Ref;
using engine::SceneObject;
using engine::Sequence;
using engine::Tween;
using engine::vec3;
using CompositionSounds = Sound::ServingCompositionSFXPlayer;

REFLECT(CompositionWpsSet, Component, _showWp, _hideWp)
REFLECT(CompositionWps, void, _sets)
REFLECT(PickServingProduct, Component, _productId, _inputItem, _animators, _wpsSet)
REFLECT(ServingComposition, Component, _allProducts, _sets, _previewWp, _maskotWP, _sfxHandler, _sfxPlayer)

void PickServingProduct::Show(Action<> callback) {
  constexpr float kSlideInTime = 0.6f;
  Owner()->SetActive(true);
  Owner()->SetPosition(_wpsSet->HideWp()->Position());
  Owner()->SetRotation(_wpsSet->HideWp()->Rotation());
  _slide = MoveTo(_wpsSet->ShowWp()->Position(), _wpsSet->ShowWp()->EulerAngles(), kSlideInTime);
  // The callback has its own timer instead of hanging on _slide, which Hide or Pick may kill
  // before the 0.6 seconds are over.
  Tween::Call(kSlideInTime, std::move(callback));
}

void PickServingProduct::Hide() {
  constexpr float kSlideOutTime = 0.5f;
  _slide = MoveTo(_wpsSet->HideWp()->Position(), _wpsSet->HideWp()->EulerAngles(), kSlideOutTime)
               .OnComplete({this, [this] { Owner()->SetActive(false); }});
}

void PickServingProduct::Pick(SceneObject& previewWp, SceneObject& targetWp, Action<> reactionSfxCallback,
                              Action<> endAnimationCallback, Action<> putSfxCallback) {
  constexpr float kRiseTime = 0.5f, kShowOffTime = 0.6f, kLandTime = 0.4f;
  // The reaction sound belongs to the animation, so a product without animators stays silent. Its
  // pause at the preview lasts just as long.
  const Action<> react{this, [this, reactionSfxCallback] {
                         for (const auto& animator : _animators) animator->SetTrigger(TPick);
                         if (!_animators.empty()) reactionSfxCallback();
                       }};
  Owner()->SetParent(&targetWp);
  // Both jumps are built right here, so the positions of preview and target are read now and not
  // when each jump starts. The product rises until 0.5 s, shows off until 1.1 s, when
  // endAnimationCallback runs, and lands at 1.5 s with the put sound.
  Sequence::Create()
      .Append(JumpTo(previewWp.Position(), previewWp.EulerAngles(), kRiseTime))
      .AppendCallback(react)
      .AppendInterval(kShowOffTime)
      .AppendCallback(std::move(endAnimationCallback))
      .Append(JumpTo(targetWp.Position(), targetWp.EulerAngles(), kLandTime))
      .AppendCallback(std::move(putSfxCallback));
}

Sequence PickServingProduct::MoveTo(const vec3& position, const vec3& eulerAngles, float time) {
  // Two tweens would otherwise pull the same object to different places, for example when Hide
  // comes during the entrance.
  _slide.Kill();
  return Sequence::Create()
      .Append(Tween::Move(Owner(), position, time))
      .Join(Tween::Rotate(Owner(), eulerAngles, time));
}

Sequence PickServingProduct::JumpTo(const vec3& position, const vec3& eulerAngles, float time) {
  constexpr float kJumpPower = 0.1f;
  // Only the slide is ended. The jump itself is not stored in _slide, so when Pick builds its
  // second jump, the first one is not killed.
  _slide.Kill();
  return Sequence::Create()
      .Append(Tween::Jump(Owner(), position, kJumpPower, 1, time))
      .Join(Tween::Rotate(Owner(), eulerAngles, time));
}

void ServingComposition::Show(const std::vector<ProductId>& products, Action<> endAnimationCallback) {
  constexpr float kTimeBetweenProducts = 0.13f, kLastPause = 0.2f;
  // The filter works on a copy, so that _allProducts stays complete for the next Show.
  _currentProducts = _allProducts;
  std::erase_if(_currentProducts, [&](const auto& one) { return std::ranges::count(products, one->ProductId()) == 0; });

  const Sequence entrances = Sequence::Create();
  std::size_t slot = 0;
  for (const Ref<PickServingProduct>& product : _currentProducts) {
    if (slot < _sets.size()) product->Init(_sets[slot++]);
    entrances.AppendCallback({this, [this, product] { ShowProduct(*product); }}).AppendInterval(kTimeBetweenProducts);
  }
  // Four products start at 0, 0.13, 0.26 and 0.39 s, and the callback comes at 4 × 0.13 + 0.2 =
  // 0.72 s. The last one arrives only at 0.99 s. With no products the callback comes after 0.2 s.
  entrances.AppendInterval(kLastPause).OnComplete(std::move(endAnimationCallback));
}

void ServingComposition::ShowProduct(PickServingProduct& product) {
  // Products arrive shortly after one another and share one sound player. Each therefore sets its
  // own id immediately before its sound, not when its slide begins.
  product.Show({this, [this, id = product.ProductId()] {
                  _sfxPlayer->SetSelectedProductId(id);
                  _sfxHandler->PlaySFX(CompositionSounds::Show);
                }});
}

void ServingComposition::PickProduct(ProductId productId, SceneObject& pickWp, Action<> endAnimationCallback) {
  const auto chosen = std::ranges::find(_currentProducts, productId, [](const auto& one) { return one->ProductId(); });
  if (chosen == _currentProducts.end()) return endAnimationCallback();

  _sfxHandler->PlaySFX(CompositionSounds::Select);
  (*chosen)->Pick(*_previewWp, pickWp, Sfx(CompositionSounds::PickedReaction), std::move(endAnimationCallback),
                  Sfx(CompositionSounds::PutOnTray));
  // The list is not cleared here, so the getters go on returning these products until the next
  // Show.
  for (const Ref<PickServingProduct>& product : _currentProducts) {
    if (product != *chosen) product->Hide();
  }
  _sfxHandler->PlaySFX(CompositionSounds::FlyAway);
}

Action<> ServingComposition::Sfx(const char* event) {
  // The pointer is captured, not the text. The event name has to outlive the tween, which plays
  // the last sound about 1.5 s after the pick.
  return {this, [this, event] { _sfxHandler->PlaySFX(event); }};
}

ProductInputItems ServingComposition::GetInputItems() const {
  ProductInputItems items;
  for (const auto& product : _currentProducts) items.emplace_back(product->ProductId(), product->InputItem());
  return items;
}

std::vector<Ref<SceneObject>> ServingComposition::GetTutorialItems() const {
  std::vector<Ref<SceneObject>> items;
  for (const auto& product : _currentProducts) items.emplace_back(product->Owner());
  return items;
}

}  // namespace Kitchen::SceneParts::Serving
