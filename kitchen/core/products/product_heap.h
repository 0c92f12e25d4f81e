#pragma once

#include <vector>

#include "kitchen/core/products/universal_product.h"

namespace Kitchen {

/// The pieces of one ingredient in a pan or on a plate: they take sauce and spice, move and go together.
class ProductHeap : public engine::Component {
  REFLECTED(ProductHeap)
 public:
  const std::vector<engine::Ref<UniversalProduct>>& Products() const { return _products; }

  void SetTexture(engine::Ref<engine::Texture> texture);
  /// From 0 to 1.
  void UpdateSaucedTexture(float progress);
  void SetSpiceColor(const engine::Color& color);
  /// From 0 to 1; nothing before there is a colour.
  void UpdateSpiceColor(float progress);

  void Reparent(engine::SceneObject* parent, bool resetLocalPosition);
  void Dispose();

  template <class T>
  std::vector<T*> GetInteractionElements() const {
    std::vector<T*> all;
    for (const auto& product : _products) {
      for (T* element : product->GetElements<T>()) all.push_back(element);
    }
    return all;
  }
  template <class T, class F>
  void GroupAction(const F& action) const {
    for (T* element : GetInteractionElements<T>()) action(*element);
  }

 private:
  void InitOnce();

  std::vector<engine::Ref<UniversalProduct>> _products;

  std::vector<engine::Ref<Sauced>> _wrappingStates;
  std::vector<engine::Ref<Spiced>> _spicedStates;
  bool _isInit = false;
  bool _isSpiceSet = false;
};

}  // namespace Kitchen
