#pragma once

#include <memory>
#include <vector>

#include "kitchen/core/products/i_interaction_element.h"
#include "kitchen/core/products/wrap_states.h"

namespace Kitchen {

/// One mesh of a product with the looks that it can take on.
class IWrappingElement : public IInteractionElement {
 public:
  /// Before any of its states is used. Whoever cooks the product calls it.
  virtual void Init() = 0;

  /// The first of that class, or none.
  template <class T>
  T* GetWrapState() const {
    for (const auto& state : States()) {
      if (T* found = dynamic_cast<T*>(state.get())) return found;
    }
    return nullptr;
  }

 protected:
  virtual const std::vector<std::unique_ptr<BaseWrapState>>& States() const = 0;
};

class BaseWrappingElement : public engine::DataObject, public IWrappingElement {
  REFLECTED(BaseWrappingElement)
 public:
  void Init() override;

 protected:
  const std::vector<std::unique_ptr<BaseWrapState>>& States() const override { return _states; }

 private:
  engine::Ref<engine::MeshRenderer> _meshRenderer;
  std::vector<std::unique_ptr<BaseWrapState>> _states;
};

/// A piece of food that stations ask by type for what can be done with it. The container fills its elements with it.
///
///     {"type": "Kitchen.UniversalProduct", "_interactionElement": [{"type": "Kitchen.BaseWrappingElement",
///       "_meshRenderer": "Slice", "_states": [{"type": "Kitchen.Roasted"}, {"type": "Kitchen.Spiced"}]}]}
class UniversalProduct : public engine::Component {
  REFLECTED(UniversalProduct)
 public:
  template <class T>
  std::vector<T*> GetElements() const {
    std::vector<T*> elements;
    for (const auto& element : _interactionElement) {
      if (T* found = dynamic_cast<T*>(element.get())) elements.push_back(found);
    }
    return elements;
  }
  /// It is used up.
  void Dispose() { Owner()->SetActive(false); }

 private:
  std::vector<std::unique_ptr<IInteractionElement>> _interactionElement;
};

}  // namespace Kitchen
