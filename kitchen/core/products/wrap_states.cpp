/*
 * Writes the looks of cooked food to a mesh: a texture with a strength, up to two spice colours,
 * or extra objects switched on. Init supplies the mesh and must come before anything that writes
 * to it. Wrap then applies the look at once or through a tween, while the WrapToValue methods let
 * a caller drive the progress itself.
 */
#include "kitchen/core/products/wrap_states.h"

#include <cmath>

#include "engine/data/codecs.h"
#include "engine/tween/tween.h"
#include "kitchen/core/products/product_wrapping_data.h"

namespace Kitchen {

REFLECT(BaseWrapState, DataObject)
REFLECT(TextureChangingState, BaseWrapState)
REFLECT(Roasted, TextureChangingState, _data)
REFLECT(Sauced, TextureChangingState, _wrapStrength)
REFLECT(ColorChangingState, BaseWrapState)
REFLECT(Spiced, ColorChangingState, _color)
REFLECT(MeshAddingState, BaseWrapState, _objectsToAdd)
REFLECT(Coated, MeshAddingState)

void BaseWrapState::Init(engine::Ref<engine::MeshRenderer> mesh) {
  Mesh = mesh;
  InitInner();
}

void BaseWrapState::Wrap(float time) {
  if (!Available()) return;
  // Zero, subnormal, infinite and NaN times are not normal, so they wrap at once and never reach a
  // tween.
  if (std::isnormal(time)) {
    WrapIterative(time);
  } else {
    WrapImmediate();
  }
}

void TextureChangingState::UpdateTexture() {
  Mesh->Values().SetTexture("_WrapTex", ChangingTexture());
  _wasCovered = bool(ChangingTexture());
}

void TextureChangingState::SetStrength(float strength) {
  Mesh->Values().SetFloat("_WrapStrength", strength);
  // Read back from the mesh's values, not from this state, so a picture that another state put
  // there counts too.
  _wasCovered = bool(Mesh->Values().GetTexture("_WrapTex"));
}

void TextureChangingState::WrapImmediate() {
  UpdateTexture();
  SetStrength(WrapStrength());
}

void TextureChangingState::WrapIterative(float time) {
  // Fading in from 0 would make the picture that is already there vanish first, so the new one
  // replaces it at full strength.
  if (_wasCovered) return WrapImmediate();
  UpdateTexture();
  SetStrength(0);
  engine::Tween::Value(
      this, [] { return 0.0f; }, [this](float strength) { SetStrength(strength); }, WrapStrength(), time);
}

engine::Ref<engine::Texture> Roasted::ChangingTexture() const {
  return _data->RoastedTexture;
}

void Sauced::SetTexture(engine::Ref<engine::Texture> texture) {
  _texture = texture;
  UpdateTexture();
}

void ColorChangingState::WrapToValue(float value) {
  // This doesn't use the layer up: repeated calls keep writing to the same one until a wrap takes
  // it.
  if (Available()) SetLayer(_usedLayers, value);
}

void ColorChangingState::WrapAllToValue(float value) {
  for (int layer = 0; layer < _usedLayers; ++layer) SetLayer(layer, value);
}

void ColorChangingState::WrapIterative(float time) {
  // The layer is taken when the tween is made, so a second wrap during the fade gets the next
  // layer.
  engine::Tween::Value(
      this, [] { return 0.0f; }, [this, layer = _usedLayers++](float alpha) { SetLayer(layer, alpha); }, Color().a,
      time);
}

void ColorChangingState::SetLayer(int layer, float alpha) {
  engine::Color color = Color();
  color.a = alpha;
  Mesh->Values().SetColor(layer == 0 ? "_Spice1Color" : "_Spice2Color", color);
}

void MeshAddingState::WrapImmediate() {
  for (const auto& object : _objectsToAdd) object->SetActive(true);
}

}  // namespace Kitchen
