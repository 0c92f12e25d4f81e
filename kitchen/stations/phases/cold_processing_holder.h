/*
 * Gives the steps of cold preparation one place to find every station of the table and to pass on
 * the product between them. The stations are fixed references with plain getters. The product is
 * changing state: PickProduct sets the hub product, its id and its view and clears the processed
 * object, then the steps overwrite single pieces as the product is cut or replaced. None of the
 * setters notifies anyone, so a step sees a change when it next asks. The switcher is apart from
 * this and exists from OnStart on.
 */
#pragma once

#include <optional>

#include "app/product_id.h"
#include "engine/container/services.h"
#include "engine/objects/component.h"
#include "kitchen/core/composition/product_state.h"
#include "kitchen/core/switchers.h"

namespace Kitchen::ColdProcessingHub {
// A forward declaration is enough to pass and store the reference. Calling into the product takes
// the full class, which the source file includes.
class Product;
}
namespace Kitchen::SceneParts::ColdProcessing {
// The stations are declared by name alone, which keeps their headers out of each file that
// includes this one. A step that calls a station has to include that station's own header.
class ICinemaMincer;
class IColdProcessingEnding;
class IColdProcessingHub;
class ICuttingChop;
class ICuttingCubes;
class IDeckPouringHands;
class IDividing;
class IDividingLeafs;
class IIsolation;
class IJarOpen;
class IMeatBalls;
class IMincer;
class IPeelingGarlic;
class IPeelingShrimp;
class IPeelingUniversal;
class IPickDeck;
class IPickKnife;
class IPickKnifeCinema;
class IPlaceToDeck;
class IPouringHand;
class IPouringKnife;
class IPouringKnifeCinema;
class IPressCutlet;
class ISink;
class IStartCharacterAnimation;
class IStartCharacterPick;
class ITableDeck;
class IThrowProductAnimation;
class IСuttingHorizontalAnimation;
namespace CuttingPiecesCinema {
// Sits in a namespace of its own inside the cold one, so its full path is needed wherever the type
// is used.
class ICuttingPiecesCinemaSecond;
}
namespace RemovePart {
class IRemovePart;
}
}  // namespace Kitchen::SceneParts::ColdProcessing

namespace Kitchen {

class ProductView;
namespace Cold = SceneParts::ColdProcessing;

/// The stations of the cold table, and what one step tells the next about the product that is being prepared.
class IColdProcessingHolder {
 public:
  // Virtual so that a holder can be destroyed through a pointer to the interface.
  virtual ~IColdProcessingHolder() = default;
  virtual engine::Ref<Cold::IColdProcessingHub> Hub() const = 0;
  virtual engine::Ref<Cold::ITableDeck> Deck() const = 0;
  virtual engine::Ref<Cold::IPickKnife> PickKnife() const = 0;
  virtual engine::Ref<Cold::IPickKnifeCinema> PickKnifeCinema() const = 0;
  virtual engine::Ref<Cold::IThrowProductAnimation> ThrowProductAnimation() const = 0;
  virtual engine::Ref<Cold::IСuttingHorizontalAnimation> СuttingHorizontalAnimation() const = 0;
  virtual engine::Ref<Cold::IMincer> Mincer() const = 0;
  virtual engine::Ref<Cold::ICinemaMincer> CinemaMincer() const = 0;
  virtual engine::Ref<Cold::IPressCutlet> PressCutlet() const = 0;
  virtual engine::Ref<Cold::IJarOpen> JarOpen() const = 0;
  virtual engine::Ref<Cold::IPouringHand> PouringHand() const = 0;
  virtual engine::Ref<Cold::IStartCharacterAnimation> StartCharacterAnimation() const = 0;
  virtual engine::Ref<Cold::IStartCharacterPick> StartCharacterPick() const = 0;
  virtual engine::Ref<Cold::IPickDeck> PickDeck() const = 0;
  virtual engine::Ref<Cold::IPouringKnife> PouringKnife() const = 0;
  virtual engine::Ref<Cold::IPouringKnifeCinema> PouringKnifeCinema() const = 0;
  virtual engine::Ref<Cold::IDeckPouringHands> DeckPouringHands() const = 0;
  virtual engine::Ref<Cold::IDividing> Dividing() const = 0;
  virtual engine::Ref<Cold::RemovePart::IRemovePart> RemovePart() const = 0;
  virtual engine::Ref<Cold::ICuttingCubes> CuttingCubes() const = 0;
  virtual engine::Ref<Cold::ISink> Sink() const = 0;
  virtual engine::Ref<Cold::IPlaceToDeck> PlaceToDeck() const = 0;
  virtual engine::Ref<Cold::IDividingLeafs> DividingLeafs() const = 0;
  virtual engine::Ref<Cold::IPeelingGarlic> PeelingGarlic() const = 0;
  virtual engine::Ref<Cold::ICuttingChop> CuttingChop() const = 0;
  virtual engine::Ref<Cold::IIsolation> Isolation() const = 0;
  virtual engine::Ref<Cold::IMeatBalls> MeatBalls() const = 0;
  virtual engine::Ref<Cold::IPeelingShrimp> PeelingShrimp() const = 0;
  virtual engine::Ref<Cold::IPeelingUniversal> PeelingUniversal() const = 0;
  virtual engine::Ref<Cold::CuttingPiecesCinema::ICuttingPiecesCinemaSecond> CuttingPiecesCinemaSecond() const = 0;
  virtual engine::Ref<Cold::IColdProcessingEnding> Ending() const = 0;

  // Unknown until a product is picked or an id is set. It can be changed apart from the view, so
  // the two agree only as far as the callers keep them in step.
  virtual ProductId CurrentProductId() const = 0;
  // May be null, at the latest before the first pick, so test it before use.
  virtual engine::Ref<ProductView> CurrentProductView() const = 0;
  /// What stands for the product on the table now: the hub's own object, a plate of slices, a patty.
  virtual engine::Ref<engine::SceneObject> ProcessedProduct() const = 0;
  /// The last cut made, even if that was to an earlier product.
  virtual Kitchen::ProductState ProductState() const = 0;
  /// All that is pending on it runs when a product is done.
  virtual ::ColdProcessingSwitcher& ColdProcessingSwitcher() = 0;

  // Begins a new product: replaces the id and the view and resets ProcessedProduct to null. Call
  // SetProcessedProduct after this, as an object set before it is lost.
  virtual void PickProduct(engine::Ref<Kitchen::ColdProcessingHub::Product> product) = 0;
  /// Hides the hub's object of the picked product.
  virtual void DisposeProduct() = 0;
  // Changes the id alone and keeps the view, for a step after which the same object counts as
  // another product.
  virtual void RefreshProduct(ProductId product) = 0;
  // Changes the view alone and keeps the id. The view it replaces is not hidden here, and HubStart
  // will no longer reach it, so the caller has to deal with the old one first.
  virtual void RefreshProductView(engine::Ref<ProductView> view) = 0;
  // Changes both in one call, so that no reader finds a new id next to an old view.
  virtual void RefreshProductView(ProductId product, engine::Ref<ProductView> view) = 0;
  // The value outlives the product: neither PickProduct nor DisposeProduct resets it. A step that
  // must not see the previous cut has to set the state itself.
  virtual void SetProductState(Kitchen::ProductState state) = 0;
  /// Hides the view of the product before, if there was one.
  virtual void HubStart() = 0;
  // Replaces the reference and leaves the former object as it is in the scene. Null is accepted
  // and means that there is no such object, as after a pick.
  virtual void SetProcessedProduct(engine::Ref<engine::SceneObject> product) = 0;
};

// The one set of fields behind the interface. The short setters are written in place, while those
// that touch several fields or call into a product are in the source file.
class ColdProcessingHolder : public engine::Component, public IColdProcessingHolder {
  REFLECTED(ColdProcessingHolder)
 public:
  engine::Ref<Cold::IColdProcessingHub> Hub() const override { return _hub; }
  engine::Ref<Cold::ITableDeck> Deck() const override { return _deck; }
  engine::Ref<Cold::IPickKnife> PickKnife() const override { return _pickKnife; }
  engine::Ref<Cold::IPickKnifeCinema> PickKnifeCinema() const override { return _pickKnifeCinema; }
  engine::Ref<Cold::IThrowProductAnimation> ThrowProductAnimation() const override { return _throwProductAnimation; }
  // The getter starts with the same Cyrillic letter as its type, while the field behind it is
  // spelled in Latin letters.
  engine::Ref<Cold::IСuttingHorizontalAnimation> СuttingHorizontalAnimation() const override {
    return _cuttingHorizontalAnimation;
  }
  engine::Ref<Cold::IMincer> Mincer() const override { return _mincer; }
  engine::Ref<Cold::ICinemaMincer> CinemaMincer() const override { return _cinemaMincer; }
  engine::Ref<Cold::IPressCutlet> PressCutlet() const override { return _pressCutlet; }
  engine::Ref<Cold::IJarOpen> JarOpen() const override { return _jarOpen; }
  engine::Ref<Cold::IPouringHand> PouringHand() const override { return _pouringHand; }
  engine::Ref<Cold::IStartCharacterAnimation> StartCharacterAnimation() const override {
    return _startCharacterAnimation;
  }
  engine::Ref<Cold::IStartCharacterPick> StartCharacterPick() const override { return _startCharacterPick; }
  engine::Ref<Cold::IPickDeck> PickDeck() const override { return _pickDeck; }
  engine::Ref<Cold::IPouringKnife> PouringKnife() const override { return _pouringKnife; }
  engine::Ref<Cold::IPouringKnifeCinema> PouringKnifeCinema() const override { return _pouringKnifeCinema; }
  engine::Ref<Cold::IDeckPouringHands> DeckPouringHands() const override { return deckPouringHands; }
  engine::Ref<Cold::IDividing> Dividing() const override { return _dividing; }
  engine::Ref<Cold::RemovePart::IRemovePart> RemovePart() const override { return _removePart; }
  engine::Ref<Cold::ICuttingCubes> CuttingCubes() const override { return _cuttingCubes; }
  engine::Ref<Cold::ISink> Sink() const override { return _sink; }
  engine::Ref<Cold::IPlaceToDeck> PlaceToDeck() const override { return _placeToDeck; }
  engine::Ref<Cold::IDividingLeafs> DividingLeafs() const override { return _dividingLeafs; }
  engine::Ref<Cold::IPeelingGarlic> PeelingGarlic() const override { return _peelingGarlic; }
  engine::Ref<Cold::ICuttingChop> CuttingChop() const override { return _cuttingChop; }
  engine::Ref<Cold::IIsolation> Isolation() const override { return _isolation; }
  engine::Ref<Cold::IMeatBalls> MeatBalls() const override { return _meatballs; }
  engine::Ref<Cold::IPeelingShrimp> PeelingShrimp() const override { return _peelingShrimp; }
  engine::Ref<Cold::IPeelingUniversal> PeelingUniversal() const override { return _peelingUniversal; }
  engine::Ref<Cold::CuttingPiecesCinema::ICuttingPiecesCinemaSecond> CuttingPiecesCinemaSecond() const override {
    return _cuttingPiecesCinemaSecond;
  }
  engine::Ref<Cold::IColdProcessingEnding> Ending() const override { return _ending; }

  ProductId CurrentProductId() const override { return _currentProductId; }
  engine::Ref<ProductView> CurrentProductView() const override { return _currentProductView; }
  // Null from each PickProduct until a step sets an object.
  engine::Ref<engine::SceneObject> ProcessedProduct() const override { return _processedProduct; }
  Kitchen::ProductState ProductState() const override { return _productState; }
  ::ColdProcessingSwitcher& ColdProcessingSwitcher() override { return _switcher.value(); }

  void PickProduct(engine::Ref<Kitchen::ColdProcessingHub::Product> product) override;
  void DisposeProduct() override;
  void RefreshProduct(ProductId product) override { _currentProductId = product; }
  void RefreshProductView(engine::Ref<ProductView> view) override { _currentProductView = view; }
  void RefreshProductView(ProductId product, engine::Ref<ProductView> view) override;
  void SetProductState(Kitchen::ProductState state) override { _productState = state; }
  void HubStart() override;
  void SetProcessedProduct(engine::Ref<engine::SceneObject> product) override { _processedProduct = product; }

 protected:
  void OnStart() override;

 private:
  // These two are injected, not picked from the scene's stations, and serve to build the switcher
  // in OnStart.
  engine::Injected<KitchenStateMachine> _kitchenStateMachine;
  engine::Injected<MainCameraController> _mainCameraController;
  engine::Ref<Cold::IColdProcessingHub> _hub;
  engine::Ref<Cold::ITableDeck> _deck;
  engine::Ref<Cold::IPickKnife> _pickKnife;
  engine::Ref<Cold::IPickKnifeCinema> _pickKnifeCinema;
  engine::Ref<Cold::IThrowProductAnimation> _throwProductAnimation;
  engine::Ref<Cold::IСuttingHorizontalAnimation> _cuttingHorizontalAnimation;
  engine::Ref<Cold::IMincer> _mincer;
  engine::Ref<Cold::ICinemaMincer> _cinemaMincer;
  engine::Ref<Cold::IPressCutlet> _pressCutlet;
  engine::Ref<Cold::IJarOpen> _jarOpen;
  engine::Ref<Cold::IPouringHand> _pouringHand;
  engine::Ref<Cold::IStartCharacterAnimation> _startCharacterAnimation;
  engine::Ref<Cold::IStartCharacterPick> _startCharacterPick;
  engine::Ref<Cold::IPickDeck> _pickDeck;
  engine::Ref<Cold::IPouringKnife> _pouringKnife;
  engine::Ref<Cold::IPouringKnifeCinema> _pouringKnifeCinema;
  // Has no leading underscore, unlike its neighbours. The reflection list in the source file uses
  // this exact spelling, so the two have to change together.
  engine::Ref<Cold::IDeckPouringHands> deckPouringHands;
  engine::Ref<Cold::IDividing> _dividing;
  engine::Ref<Cold::RemovePart::IRemovePart> _removePart;
  engine::Ref<Cold::ICuttingCubes> _cuttingCubes;
  engine::Ref<Cold::ISink> _sink;
  engine::Ref<Cold::IPlaceToDeck> _placeToDeck;
  engine::Ref<Cold::IDividingLeafs> _dividingLeafs;
  engine::Ref<Cold::IPeelingGarlic> _peelingGarlic;
  engine::Ref<Cold::ICuttingChop> _cuttingChop;
  engine::Ref<Cold::IIsolation> _isolation;
  engine::Ref<Cold::IMeatBalls> _meatballs;
  engine::Ref<Cold::IPeelingShrimp> _peelingShrimp;
  engine::Ref<Cold::IPeelingUniversal> _peelingUniversal;
  engine::Ref<Cold::CuttingPiecesCinema::ICuttingPiecesCinemaSecond> _cuttingPiecesCinemaSecond;
  engine::Ref<Cold::IColdProcessingEnding> _ending;

  // The hub's own product from the last pick, kept so that DisposeProduct can reach it. The
  // refresh methods do not touch it, so it may differ from what the id and view below describe.
  engine::Ref<Kitchen::ColdProcessingHub::Product> _product;
  // With the view below this is what the later steps work on. Both start from the hub product and
  // then go their own way.
  ProductId _currentProductId = ProductId::Unknown;
  // Also what HubStart hides, so it should still hold the finished product when that is called.
  engine::Ref<ProductView> _currentProductView;
  // Cleared by PickProduct and written by SetProcessedProduct, nowhere else in the holder.
  engine::Ref<engine::SceneObject> _processedProduct;
  // Base holds until the first SetProductState. The type is written with Kitchen:: because the
  // method ProductState hides the bare name inside the class.
  Kitchen::ProductState _productState = Kitchen::ProductState::Base;
  // Empty until OnStart; asking for the switcher before that throws std::bad_optional_access.
  // Being declared after the injected services, it is destroyed before them.
  std::optional<::ColdProcessingSwitcher> _switcher;
};

}  // namespace Kitchen
