/*
 * Declares the pile that grows while food is grated, and the handler that has it created, shows
 * its growth and removes it. The function that creates the pile is passed to Init, so the handler
 * needs no factory of its own.
 */
#pragma once

#include <functional>
#include <vector>

#include "app/product_id.h"
#include "engine/animation/animator.h"

namespace engine {
class MeshRenderer;
}

namespace Kitchen::SceneParts::HotProcessing::Sauce {

/// The root of a "[Grate]...Grated": the pile that grows under the grater.
class GratedProduct : public engine::Component {
  REFLECTED(GratedProduct)
 public:
  void SetShowProgress(engine::AnimatorParameter parameter, float progress);

 private:
  ProductId _productId = ProductId::Unknown;
  engine::Ref<engine::Animator> _animator;
};

/// Keeps that pile in the bowl.
class IGratedProductHandler {
 public:
  using LoadGratedProduct = std::function<GratedProduct*(ProductId, engine::SceneObject* parent)>;

  virtual ~IGratedProductHandler() = default;
  virtual void Init(ProductId product, const LoadGratedProduct& load) = 0;
  /// From 0 to 1.
  virtual void SetShowProgress(float progress) = 0;
  // Searched afresh on each call, so the list holds what stands under the root at that moment.
  virtual std::vector<engine::Ref<engine::MeshRenderer>> PileMeshes() const = 0;
  /// Takes every pile away.
  virtual void Clear() = 0;
};

class GratedProductHandler : public engine::Component, public IGratedProductHandler {
  REFLECTED(GratedProductHandler)
 public:
  static constexpr const char* AnimatorParameterName = "DEMO";

  void Init(ProductId product, const LoadGratedProduct& load) override;
  void SetShowProgress(float progress) override;
  std::vector<engine::Ref<engine::MeshRenderer>> PileMeshes() const override;
  void Clear() override;

 private:
  // Parent handed to the load function. PileMeshes and Clear search below it, so a pile placed
  // elsewhere would be missed by both.
  engine::Ref<engine::SceneObject> _gratedProductRoot;

  // Null after Clear, or when Init got no pile; progress is then dropped.
  engine::Ref<GratedProduct> _currentGratedProduct;
};

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
