/*
 * Maps one progress number to the look of grilled food. SetGrilledState writes it into the shader
 * of the meshes and then passes it on to the wrapping parts, while the grill marks are a separate,
 * one-way switch.
 */
#include "kitchen/stations/hot/grill/grilled_product_mesh.h"

#include "engine/data/codecs.h"
#include "engine/drawing/material.h"
#include "engine/drawing/renderer.h"
#include "engine/objects/scene_object.h"
#include "kitchen/core/products/universal_product.h"
#include "kitchen/core/products/wrap_states.h"

namespace Kitchen::SceneParts::HotProcessing {

REFLECT(GrilledProductMesh, void, _startValue, _endValue, _meshRenderers, _skinnedMeshRenderers, _friedLines,
        _wrappingParts)

void GrilledProductMesh::SetGrilledState(float progress) {
  static const engine::ShaderValueId GrillProgress = "_GrillProgress";
  // Not clamped. With _startValue 0.2 and _endValue 0.8, progress 0.5 gives 0.2 + 0.6 * 0.5 = 0.5.
  const float value = _startValue + (_endValue - _startValue) * progress;
  for (const auto& renderer : _meshRenderers) renderer->OwnMaterial().SetFloat(GrillProgress, value);
  for (const auto& renderer : _skinnedMeshRenderers) {
    for (int i = 0; i < renderer->MaterialCount(); ++i) renderer->OwnMaterial(i).SetFloat(GrillProgress, value);
  }
  RoastWrappingParts(progress);
}

void GrilledProductMesh::RoastWrappingParts(float progress) {
  for (const auto& part : _wrappingParts) {
    const std::vector<BaseWrappingElement*> elements = part->GetElements<BaseWrappingElement>();
    Roasted* roasted = elements.empty() ? nullptr : elements.front()->GetWrapState<Roasted>();
    if (!roasted) continue;
    // The flag is raised only after the loop, so the first call prepares every part that can
    // roast, not just the first one.
    if (!_isWrappingInitialized) {
      elements.front()->Init();
      roasted->UpdateTexture();
    }
    roasted->WrapToValue(progress);
  }
  _isWrappingInitialized = true;
}

void GrilledProductMesh::SwitchOnFriedLines() {
  for (const auto& lines : _friedLines) lines->SetActive(true);
}

}  // namespace Kitchen::SceneParts::HotProcessing
