#pragma once

#include <functional>
#include <vector>

#include "app/product_id.h"
#include "engine/core/action.h"
#include "engine/objects/component.h"

namespace engine {
class ImpulseSource;
}
namespace InputManager {
class BaseInputItem;
}
namespace Sound {
class UniversalSFXHandler;
}

namespace Kitchen::SceneParts::ColdProcessing {

class PeelingPieceSettings;
class UniversalPeelingPiece;

/// A product made of pieces of peel, of which each tap takes some off: the root of "[PeelingUniversal]" + the product.
class UniversalPeelingProduct : public engine::Component {
  REFLECTED(UniversalPeelingProduct)
 public:
  /// Deals the pieces out to that many taps by chance, the outer ones first.
  void Init(int reactionsCount, engine::Ref<engine::SceneObject> groundReference);
  /// Peels the next group, and calls back when all of it has landed.
  void Reaction(engine::Action<> endAnimationCallback);
  void Dispose();

  engine::Ref<engine::SceneObject> MaskotWp() const { return _maskotWP; }
  engine::Ref<InputManager::BaseInputItem> InputItem() const { return _inputItem; }

 private:
  using Pieces = std::vector<engine::Ref<UniversalPeelingPiece>>;

  void SplitPartsRandomly();
  void Deal(const Pieces& pieces, std::size_t firstGroup, std::size_t groups);

  engine::Ref<InputManager::BaseInputItem> _inputItem;
  engine::Ref<PeelingPieceSettings> _outerPeelSettings;
  Pieces _allPieces;
  engine::Ref<engine::SceneObject> _maskotWP;

  std::vector<Pieces> _piecesGroups;  // one for each tap
  std::size_t _currentReactionIndex = 0;
};

/// Peeling on the board, in five taps.
class IPeelingUniversal {
 public:
  using LoadProduct = std::function<UniversalPeelingProduct*(ProductId, engine::SceneObject* parent)>;

  virtual ~IPeelingUniversal() = default;
  virtual engine::Ref<engine::SceneObject> ProductParent() const = 0;
  virtual engine::Ref<UniversalPeelingProduct> Product() const = 0;
  virtual engine::Ref<engine::SceneObject> MaskotWP() const = 0;
  virtual bool IsCompleted() const = 0;
  virtual void Init(ProductId productId, const LoadProduct& loadProductDelegate,
                    engine::Ref<engine::SceneObject> productParentWp) = 0;
  virtual void Reaction(engine::Action<> endAnimationCallback) = 0;
  virtual void Dispose() = 0;
};

class PeelingUniversal : public engine::Component, public IPeelingUniversal {
  REFLECTED(PeelingUniversal)
 public:
  static constexpr int ReactionsCount = 5;

  engine::Ref<engine::SceneObject> ProductParent() const override { return _productParent; }
  engine::Ref<UniversalPeelingProduct> Product() const override { return _product; }
  engine::Ref<engine::SceneObject> MaskotWP() const override { return _product->MaskotWp(); }
  bool IsCompleted() const override { return _currentReactionNumber > ReactionsCount; }
  void Init(ProductId productId, const LoadProduct& loadProductDelegate,
            engine::Ref<engine::SceneObject> productParentWp) override;
  void Reaction(engine::Action<> endAnimationCallback) override;
  void Dispose() override;

 private:
  engine::Ref<engine::SceneObject> _productParent;
  engine::Ref<engine::SceneObject> _table;  // the peel falls to its height
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;
  engine::Ref<engine::ImpulseSource> _shakeImpulse;
  float _shakeForce = 0.15f;

  int _currentReactionNumber = 1;  // of the tap to come
  engine::Ref<UniversalPeelingProduct> _product;
};

}  // namespace Kitchen::SceneParts::ColdProcessing
