/*
 * Gathers the sauce and spice states of a heap's pieces and passes textures, colours and progress
 * on to all of them at once. The states are collected by the first call that sets a texture or a
 * colour, so progress updates before that find empty lists and change nothing.
 */
#include "kitchen/core/products/product_heap.h"

#include "engine/data/codecs.h"

namespace Kitchen {

REFLECT(ProductHeap, Component, _products, Dispose)

void ProductHeap::InitOnce() {
  if (std::exchange(_isInit, true)) return;
  GroupAction<IWrappingElement>([this](IWrappingElement& element) {
    element.Init();
    // An element contributes at most its first state of each kind; one that has neither is still
    // initialised.
    if (auto* sauced = element.GetWrapState<Sauced>()) _wrappingStates.emplace_back(sauced);
    if (auto* spiced = element.GetWrapState<Spiced>()) _spicedStates.emplace_back(spiced);
  });
}

void ProductHeap::SetTexture(engine::Ref<engine::Texture> texture) {
  InitOnce();
  for (const auto& state : _wrappingStates) state->SetTexture(texture);
}

void ProductHeap::UpdateSaucedTexture(float progress) {
  for (const auto& state : _wrappingStates) state->WrapToValue(progress);
}

void ProductHeap::SetSpiceColor(const engine::Color& color) {
  _isSpiceSet = true;
  InitOnce();
  for (const auto& state : _spicedStates) state->SetColor(color);
}

void ProductHeap::UpdateSpiceColor(float progress) {
  if (!_isSpiceSet) return;
  for (const auto& state : _spicedStates) state->WrapToValue(progress);
}

void ProductHeap::Reparent(engine::SceneObject* parent, bool resetLocalPosition) {
  Owner()->SetParent(parent);
  if (resetLocalPosition) Owner()->SetLocalPosition(engine::vec3(0));
}

void ProductHeap::Dispose() {
  for (const auto& product : _products) product->Dispose();
}

}  // namespace Kitchen
