#pragma once

#include "engine/objects/component.h"

namespace Kitchen {
class HandView;
}

namespace Kitchen::SceneParts::ColdProcessing::CuttingPiecesCinema {

class CuttingPiecesCinemaKnife;
class CuttingPiecesCinemaProduct;

/// The hand with the knife that slices a product while the child watches.
class ICuttingPiecesCinemaSecond {
 public:
  virtual ~ICuttingPiecesCinemaSecond() = default;
  virtual void AddCuttingCinemaProduct(CuttingPiecesCinemaProduct* product) = 0;
  /// Without a product it calls back at once.
  virtual void StartAnimation(engine::Action<> onComplete) = 0;
  /// The slices go too.
  virtual void Dispose() = 0;
};

class CuttingPiecesCinemaSecond : public engine::Component, public ICuttingPiecesCinemaSecond {
  REFLECTED(CuttingPiecesCinemaSecond)
 public:
  void AddCuttingCinemaProduct(CuttingPiecesCinemaProduct* product) override;
  void StartAnimation(engine::Action<> onComplete) override;
  void Dispose() override;

 private:
  engine::Ref<CuttingPiecesCinemaKnife> _knife;
  engine::Ref<HandView> _hand;

  engine::Ref<CuttingPiecesCinemaProduct> _cinemaProduct;
};

}  // namespace Kitchen::SceneParts::ColdProcessing::CuttingPiecesCinema
