#pragma once

#include <vector>

#include "engine/core/lifetime.h"
#include "engine/data/reflected.h"

namespace engine {
class MeshRenderer;
class Renderer;
class SceneObject;
}  // namespace engine
namespace Kitchen {
class UniversalProduct;
}

namespace Kitchen::SceneParts::HotProcessing {

/// How brown a product on the grill, or a layer of the burger, looks.
struct GrilledProductMesh {
  REFLECTED_RECORD(GrilledProductMesh)

  /// 0 is raw and 1 done.
  void SetGrilledState(float progress);
  void SwitchOnFriedLines();

 private:
  void RoastWrappingParts(float progress);

  float _startValue = 0;                                             // the shader's "_GrillProgress" when raw
  float _endValue = 1;                                               // and when done
  std::vector<engine::Ref<engine::MeshRenderer>> _meshRenderers;     // their first material browns
  std::vector<engine::Ref<engine::Renderer>> _skinnedMeshRenderers;  // meshes that bend; all their materials brown
  std::vector<engine::Ref<engine::SceneObject>> _friedLines;         // the grill marks, switched off at first
  std::vector<engine::Ref<UniversalProduct>> _wrappingParts;         // pieces that get a crust instead
  bool _isWrappingInitialized = false;
};

}  // namespace Kitchen::SceneParts::HotProcessing
