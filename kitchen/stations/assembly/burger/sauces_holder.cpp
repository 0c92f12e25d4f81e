/*
 * Shows the sauces of a burger as a mix of two, as drops and as spots, each looked up by product
 * in one table. The first sauce only fills its half of the mix material, and the second fills the
 * other half and fades the mix in. Reset makes the next sauce the first again.
 */
#include "kitchen/stations/assembly/burger/sauces_holder.h"

#include <algorithm>

#include "app/helpers/fades.h"
#include "engine/container/container.h"
#include "engine/data/codecs.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/objects/template.h"
#include "engine/tween/sequence.h"
#include "engine/tween/tweens.h"

REFLECT(SaucesHolder::TextureData, void, _productId, _texture, _sprite, _material)
REFLECT(SaucesHolder, Component, _texturesData, _mixedSauces, _drops, _dropsMeshRenderer, _spotsTemplate, _container)

const SaucesHolder::TextureData* SaucesHolder::Find(Kitchen::ProductId productId) const {
  const auto found = std::ranges::find(_texturesData, productId, &TextureData::ProductId);
  return found != _texturesData.end() ? &*found : nullptr;
}

void SaucesHolder::SetSauce(Kitchen::ProductId productId) {
  const TextureData* sauce = Find(productId);
  if (!sauce) return;
  _dropsMeshRenderer->SetMaterial(sauce->Material());
  // A sauce without a texture changes the drops but takes no place in the mix.
  if (!sauce->Texture()) return;
  // The exchange yields the old count, so this is true once after a Reset. A third sauce would
  // replace the second.
  const bool first = std::exchange(_counter, 1) == 0;
  const auto line = sauce->Sprite() ? sauce->Sprite()->GetTexture() : sauce->Texture();
  _mixedSauces->OwnMaterial().SetTexture(first ? "_FirstSauce" : "_SecondSauce", sauce->Texture());
  _mixedSauces->OwnMaterial().SetTexture(first ? "_FirstLine" : "_SecondLine", line);
  if (!first) ShowMixedSauces();
}

void SaucesHolder::ShowMixedSauces() {
  engine::SceneObject* mix = _mixedSauces->Owner();
  mix->SetActive(true);
  // An older fade would go on setting the alpha too. The new one is tied to the same object, so
  // that this call and Reset can find it.
  engine::Tweens::Kill(mix);
  App::SpriteRendererExtensions::SetAlpha(_mixedSauces, 1, 0.8f).SetTarget(mix);
}

void SaucesHolder::ShowSaucesDrops() {
  _drops->SetActive(true);
  engine::Sequence::Create()
      .Append(engine::Tween::MoveLocal(_drops, engine::vec3(0), 0.2f))
      .Append(engine::Tween::Scale(_drops, 0.95f, 0.2f));
}

engine::SpriteRenderer* SaucesHolder::CreateSpots(Kitchen::ProductId productId) {
  const TextureData* sauce = Find(productId);
  auto* spots = sauce ? _container->Instantiate<engine::SpriteRenderer>(_spotsTemplate.Get(), Owner()) : nullptr;
  if (!spots) return nullptr;
  // The order grows with each call, so later spots are drawn over earlier ones.
  spots->SetSortingOrder(_spotsCounter++);
  spots->Owner()->SetActive(true);
  spots->SetSprite(sauce->Sprite());
  return spots;
}

void SaucesHolder::RefreshSpots(engine::Ref<engine::SpriteRenderer> spots, float value, float time) {
  // Tied to the holder, not to the spots: a new call stops the change of whichever spots came
  // before, even when it is given none itself.
  engine::Tweens::Kill(Owner());
  if (!spots) return;
  engine::Tween::Value(
      spots.Get(), [spots] { return spots->OwnMaterial().GetFloat("_SpotSize"); },
      [spots](float size) { spots->OwnMaterial().SetFloat("_SpotSize", size); }, std::clamp(value, 0.f, 1.f), time)
      .SetEase(engine::Ease::Linear)
      .SetTarget(Owner());
}

void SaucesHolder::Reset() {
  _counter = 0;
  // Stopped before the alpha is cleared, or a running fade would bring it back.
  engine::Tweens::Kill(_mixedSauces->Owner());
  _mixedSauces->Owner()->SetActive(false);
  _mixedSauces->SetAlpha(0);
  _drops->SetActive(false);
  _drops->SetLocalPosition({0, 0.005f, 0});
  _drops->SetLocalScale(engine::vec3(0.9f));
}
