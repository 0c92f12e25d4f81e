/*
 * Keeps the grated pile in step with the rubbing. The handler has the pile loaded under its root,
 * passes progress on to the pile's animator, lists the meshes below the root and destroys the
 * piles again. Init has to come before SetShowProgress, which without a current pile does nothing.
 */
#include "kitchen/stations/hot/sauce/grater/grated_product.h"

#include "engine/core/log.h"
#include "engine/data/codecs.h"
#include "engine/drawing/renderer.h"
#include "engine/objects/scene_object.h"
#include "engine/objects/world.h"

namespace Kitchen::SceneParts::HotProcessing::Sauce {

REFLECT(GratedProduct, Component, _productId, _animator)
REFLECT(GratedProductHandler, Component, _gratedProductRoot)

void GratedProduct::SetShowProgress(engine::AnimatorParameter parameter, float progress) {
  if (!_animator) return engine::LogInfo("No animator set in ", Owner()->Name());
  _animator->SetFloat(parameter, progress);
}

void GratedProductHandler::Init(ProductId product, const LoadGratedProduct& load) {
  // An empty load function leaves no current pile. Init itself destroys nothing, so piles already
  // under the root stay until Clear.
  _currentGratedProduct = load ? load(product, _gratedProductRoot.Get()) : nullptr;
}

void GratedProductHandler::SetShowProgress(float progress) {
  if (_currentGratedProduct) _currentGratedProduct->SetShowProgress(AnimatorParameterName, progress);
}

std::vector<engine::Ref<engine::MeshRenderer>> GratedProductHandler::PileMeshes() const {
  const auto meshes = _gratedProductRoot->GetAllInChildren<engine::MeshRenderer>(true);
  return {meshes.begin(), meshes.end()};
}

void GratedProductHandler::Clear() {
  // Searches the root instead of using _currentGratedProduct, so piles left from earlier Init
  // calls go too.
  for (GratedProduct* pile : _gratedProductRoot->GetAllInChildren<GratedProduct>(true)) {
    engine::World::Destroy(pile->Owner());
  }
  _currentGratedProduct = nullptr;
}

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
