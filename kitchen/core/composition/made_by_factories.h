/*
 * Declares, without defining them, the component classes that the factories use as default
 * template arguments, which lets factories.h do without their headers. An incomplete class is
 * enough to name such a default; the full definition is needed where an operation is called. Each
 * class must stay in the namespace of its definition, or this would declare a second, unrelated
 * one.
 */
#pragma once

// The components on the templates that the factories make.

namespace Gameplays::CollectingFromGroups {
// CollectingWithList has a ProductSet too; the namespace alone tells them apart.
class ProductSet;
}
namespace Gameplays::CollectingWithList {
class ProductSet;
}
namespace Gameplays::CuttingCubes {
class CuttingProduct;
}
namespace Gameplays::CuttingPieces {
class MainProduct;
}
namespace Gameplays::DragDistance {
class DragContainer;
}
namespace Gameplays::Washing {
class WashingProduct;
}
namespace Kitchen {
class ProductHeap;
class ProductView;
}  // namespace Kitchen
namespace Kitchen::ColdProcessingHub {
class ProductsSet;
}
namespace Kitchen::SceneParts::ColdProcessing {
class DeckPreviewProduct;
class GreenIsolationElement;
class UniversalPeelingProduct;
}  // namespace Kitchen::SceneParts::ColdProcessing
namespace Kitchen::SceneParts::ColdProcessing::CuttingPiecesCinema {
class CuttingPiecesCinemaProduct;
}
namespace Kitchen::SceneParts::ColdProcessing::RemovePart {
class Product;
}
namespace Kitchen::SceneParts::HotProcessing {
class CheeseToBreak;
class CookedProductsSet;
class GrillingSet;
class RawProductsSet;
class SimpleGrilledProduct;
}  // namespace Kitchen::SceneParts::HotProcessing
namespace Kitchen::SceneParts::HotProcessing::DeepFryer {
class DeepFryingSet;
}
namespace Kitchen::SceneParts::HotProcessing::Sauce {
class GratedProduct;
class InstrumentsSet;
class SauceProductSet;
}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
namespace Kitchen::SceneParts::BuildingBurger {
class BuildingBurgerSet;
}
namespace Kitchen::SceneParts::Serving {
class PackingBurger;
class PickSet;
}  // namespace Kitchen::SceneParts::Serving
namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading::Set {
// BreadingFactory can write Set::BreadingSet because Set and Factory both lie in Breading.
class BreadingSet;
}
