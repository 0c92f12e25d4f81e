/*
 * Holds the parts of the deep-frying station together and hands each of them out as an interface,
 * so that callers drive the parts directly. Init wakes the fryer alone, and the other parts wait
 * for calls of their own. Dispose puts all of them away at once.
 */
#include "engine/data/codecs.h"
#include "kitchen/stations/hot/fryer/adding_oil.h"
#include "kitchen/stations/hot/fryer/deep_fryer.h"
#include "kitchen/stations/hot/fryer/deep_frying_set.h"
#include "kitchen/stations/hot/fryer/frying_product.h"
#include "kitchen/stations/hot/fryer/i_deep_frying.h"
#include "kitchen/stations/hot/fryer/place_product.h"
#include "kitchen/stations/hot/fryer/transfer_to_plate.h"

namespace Kitchen::SceneParts::HotProcessing::DeepFryer {

using engine::Ref;

// Defined in a source file, so code elsewhere works with it as IDeepFrying, and its fields can
// change without touching a header.
class DeepFrying : public engine::Component, public IDeepFrying {
  REFLECTED(DeepFrying)
 public:
  Ref<IDeepFryer> DeepFryer() const override { return _deepFryer; }
  Ref<IDeepFryingSetHolder> ProductsSetHolder() const override { return _productsSetHolder; }
  Ref<IFryingProductHolder> FryingProductHolder() const override { return _fryingProductHolder; }
  Ref<IAddingOil> AddingOil() const override { return _addingOil; }
  Ref<IPlaceProduct> PlaceProduct() const override { return _placeProduct; }
  Ref<ITransferToPlate> TransferToPlate() const override { return _transferToPlate; }

  void Init() override { _deepFryer->Init(); }
  void Dispose() override {
    _deepFryer->Dispose();
    _addingOil->Dispose();
    _placeProduct->Dispose();
    _transferToPlate->Dispose();
    // DeepFryingSetHolder checks for a set first, so this does nothing if none was loaded.
    _productsSetHolder->DisposeSet();
    _fryingProductHolder->RemoveProduct();
    // The owner goes last, once each part has been put away by its own call.
    Owner()->SetActive(false);
  }

 private:
  Ref<IDeepFryer> _deepFryer;
  Ref<IDeepFryingSetHolder> _productsSetHolder;
  Ref<IFryingProductHolder> _fryingProductHolder;
  Ref<IAddingOil> _addingOil;
  Ref<IPlaceProduct> _placeProduct;
  Ref<ITransferToPlate> _transferToPlate;
};
REFLECT(DeepFrying, Component, _deepFryer, _productsSetHolder, _fryingProductHolder, _addingOil, _placeProduct,
        _transferToPlate)

}  // namespace Kitchen::SceneParts::HotProcessing::DeepFryer
