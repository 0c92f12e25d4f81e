/*
 * Turns a product or a burger, together with a station's tag, into the name of a template, and has
 * InstantiateTemplate make an instance of it. The name is put together by NameOf in the common
 * base; the concrete factories differ in tag, suffix and expected component. Failure is reported
 * in three ways: a plain null, a null with an error in the log for the sets that go through
 * LoadSet, and an exception from LoadBreadingSet. The factories declare no fields, so no call
 * prepares another. Since names are built from enum members, renaming a member means renaming its
 * templates too.
 */
#pragma once

#include "app/helpers/string_extensions.h"
#include "app/ids.h"
#include "app/product_id.h"
#include "engine/core/log.h"
#include "gameplays/common/abstract_factory.h"
#include "kitchen/core/composition/made_by_factories.h"
#include "kitchen/core/composition/product_state.h"

// Every operation makes an instance of one template and gives its component; null when there is no such template, or
// it lacks the component. They are function templates only so that a caller includes no more than the class it asks
// for: call them without template arguments.

namespace Kitchen {

/// The base of factories whose templates are named by a tag and a product or burger: "[Raw]Tomato".
class TaggedFactory : public AbstractFactory {
  REFLECTED(TaggedFactory)
 public:
  // Joins the tag and the member's name with nothing in between, so brackets must be part of the
  // tag. A value that has no name falls back to its number: with the tag "[Raw]", the member
  // Tomato gives "[Raw]Tomato", and a nameless value 57 would give "[Raw]57". An empty tag gives
  // the bare name.
  template <engine::NamedEnum E>
  static std::string NameOf(const char* tag, E value) {
    const std::string& member = engine::EnumName(value);
    // The parentheses are needed: + binds tighter than ?:, so without them the tag would be added
    // to the result of empty().
    return tag + (member.empty() ? std::to_string(static_cast<int>(value)) : member);
  }
};

/// One product, in the form that a station needs.
class ProductsFactory : public TaggedFactory {
  REFLECTED(ProductsFactory)
 public:
  template <class T = ProductView>
  T* CreateRawProduct(ProductId product, engine::SceneObject* parent) const {
    return InstantiateTemplate<T>(NameOf("[Raw]", product), parent);
  }
  // The suffix follows the product's name, as in "[Raw]OnionPeeled", so the peeled, single and
  // dirty forms keep the tag of the whole product. There is no parent to choose here: null is
  // passed on, and placing the instance is left to the caller.
  template <class T = ProductView>
  T* CreatePeeledProduct(ProductId product) const {
    return InstantiateTemplate<T>(NameOf("[Raw]", product) + "Peeled", nullptr);
  }
  template <class T = ProductView>
  T* CreateSingleProduct(ProductId product, engine::SceneObject* parent) const {
    return InstantiateTemplate<T>(NameOf("[Raw]", product) + "Single", parent);
  }
  template <class T = ProductView>
  T* CreateDirtyProduct(ProductId product, engine::SceneObject* parent) const {
    return InstantiateTemplate<T>(NameOf("[Raw]", product) + "Dirty", parent);
  }
  // Asks for no component, so the result is the scene object itself and null can't mean that a
  // component is lacking.
  engine::SceneObject* CreatePreviewProduct(ProductId product, engine::SceneObject* parent) const {
    return InstantiateTemplate(NameOf("[PhonePreview]", product), parent);
  }
  template <class T = Gameplays::CuttingCubes::CuttingProduct>
  T* CreateCuttingCubesProduct(ProductId product, engine::SceneObject* parent) const {
    // TemplatePreloader looks for the word in this tag to tell which templates belong to the
    // costly cut. Change the tag and its constant together.
    return InstantiateTemplate<T>(NameOf("[CuttingCubes]", product), parent);
  }
  template <class T = Gameplays::Washing::WashingProduct>
  T* CreateWashingProduct(ProductId product, engine::SceneObject* parent) const {
    return InstantiateTemplate<T>(NameOf("[Washing]", product), parent);
  }
  // Two enum names follow the tag. NameOf with an empty tag turns the state into plain text, so
  // Tomato in the state CuttingCubes gives "[Pouring]TomatoCuttingCubes". Base is no exception: it
  // is written out too, as in "[Pouring]TomatoBase", so each state that is poured needs its own
  // template.
  engine::SceneObject* CreatePouringProduct(ProductId product, ProductState state, engine::SceneObject* parent) const {
    return InstantiateTemplate(NameOf("[Pouring]", product) + NameOf("", state), parent);
  }
  template <class T = SceneParts::HotProcessing::CheeseToBreak>
  T* CreateCheeseToBreak(ProductId product, engine::SceneObject* parent) const {
    return InstantiateTemplate<T>(NameOf("[CheeseToBreak]", product), parent);
  }
  // The product before grating; CreateGratedProduct uses the same tag and adds "Grated" for what
  // comes out. The two have different components, so they can't stand in for each other.
  template <class T = Gameplays::DragDistance::DragContainer>
  T* CreateProductToGrate(ProductId product, engine::SceneObject* parent) const {
    return InstantiateTemplate<T>(NameOf("[Grate]", product), parent);
  }
  template <class T = SceneParts::HotProcessing::Sauce::GratedProduct>
  T* CreateGratedProduct(ProductId product, engine::SceneObject* parent) const {
    return InstantiateTemplate<T>(NameOf("[Grate]", product) + "Grated", parent);
  }
  // Not to be confused with "[Peeling]" in GameplaysFactory: the closing bracket keeps the two
  // tags apart, and this one demands a component.
  template <class T = SceneParts::ColdProcessing::UniversalPeelingProduct>
  T* CreatePeelingUniversalProduct(ProductId product, engine::SceneObject* parent) const {
    return InstantiateTemplate<T>(NameOf("[PeelingUniversal]", product), parent);
  }
  template <class T = SceneParts::ColdProcessing::CuttingPiecesCinema::CuttingPiecesCinemaProduct>
  T* CreatePiecesCinemaProduct(ProductId product, engine::SceneObject* parent) const {
    return InstantiateTemplate<T>(NameOf("[CuttingPiecesCinema]", product), parent);
  }
  // A template of its own beside "[Pouring]", and one that doesn't depend on how the product was
  // cut.
  engine::SceneObject* CreatePouringHandProduct(ProductId product, engine::SceneObject* parent) const {
    return InstantiateTemplate(NameOf("[PouringHand]", product), parent);
  }
  template <class T = SceneParts::ColdProcessing::DeckPreviewProduct>
  T* CreateDeckPreviewProduct(ProductId product, engine::SceneObject* parent) const {
    return InstantiateTemplate<T>(NameOf("[DeckPreview]", product), parent);
  }
};

/// All that one burger has at one station.
class SetsFactory : public TaggedFactory {
  REFLECTED(SetsFactory)
 public:
  // The shelves and the door of the fridge use the same component class, so only the tag tells
  // their sets apart. A template saved under the wrong one of the two would load without
  // complaint.
  template <class T = Gameplays::CollectingWithList::ProductSet>
  T* LoadFridgeShelvesProductSet(App::BurgerId burger, engine::SceneObject* parent) const {
    return LoadSet<T>("[FridgeShelvesProductSet]", burger, parent);
  }
  template <class T = Gameplays::CollectingWithList::ProductSet>
  T* LoadFridgeDoorProductSet(App::BurgerId burger, engine::SceneObject* parent) const {
    return LoadSet<T>("[FridgeDoorProductSet]", burger, parent);
  }
  template <class T = Gameplays::CollectingFromGroups::ProductSet>
  T* LoadRackProductSet(App::BurgerId burger, engine::SceneObject* parent) const {
    return LoadSet<T>("[RackProductSet]", burger, parent);
  }
  template <class T = ColdProcessingHub::ProductsSet>
  T* LoadColdProcessingHubSet(App::BurgerId burger, engine::SceneObject* parent) const {
    return LoadSet<T>("[HubSet]", burger, parent);
  }
  // Goes round LoadSet, as a bare scene object is wanted and LoadSet deals in components. A
  // missing template therefore leaves no message of its own from this class.
  engine::SceneObject* LoadColdProcessingCompleteSet(App::BurgerId burger, engine::SceneObject* parent) const {
    return InstantiateTemplate(NameOf("[CompleteSet]", burger), parent);
  }
  template <class T = SceneParts::HotProcessing::RawProductsSet>
  T* LoadHotProcessingRawProductsSet(App::BurgerId burger, engine::SceneObject* parent) const {
    return LoadSet<T>("[RawProductsSet]", burger, parent);
  }
  template <class T = SceneParts::HotProcessing::GrillingSet>
  T* LoadHotProcessingGrillingSet(App::BurgerId burger, engine::SceneObject* parent) const {
    return LoadSet<T>("[GrillingSet]", burger, parent);
  }
  template <class T = SceneParts::HotProcessing::CookedProductsSet>
  T* LoadHotProcessingCookedProductsSet(App::BurgerId burger, engine::SceneObject* parent) const {
    return LoadSet<T>("[CookedProductsSet]", burger, parent);
  }
  // Doesn't use LoadSet, so a burger without such a set gives null with no error logged here. The
  // caller has to check the result before using it.
  template <class T = SceneParts::HotProcessing::DeepFryer::DeepFryingSet>
  T* LoadHotProcessingDeepFryingSet(App::BurgerId burger, engine::SceneObject* parent) const {
    return InstantiateTemplate<T>(NameOf("[DeepFryingSet]", burger), parent);
  }
  template <class T = SceneParts::BuildingBurger::BuildingBurgerSet>
  T* LoadBuildingBurgerSet(App::BurgerId burger, engine::SceneObject* parent) const {
    return LoadSet<T>("[BuildingBurgerSet]", burger, parent);
  }
  // Null without an error from this class when the burger has no such template; the same goes for
  // LoadPickSet.
  template <class T = SceneParts::Serving::PackingBurger>
  T* LoadPackingBurger(App::BurgerId burger, engine::SceneObject* parent) const {
    return InstantiateTemplate<T>(NameOf("[PackingBurger]", burger), parent);
  }
  template <class T = SceneParts::Serving::PickSet>
  T* LoadPickSet(App::BurgerId burger, engine::SceneObject* parent) const {
    return InstantiateTemplate<T>(NameOf("[PickSet]", burger), parent);
  }

 private:
  /// Every burger that comes to that station needs this one.
  template <class T>
  T* LoadSet(const char* tag, App::BurgerId burger, engine::SceneObject* parent) const {
    // Kept in a variable because the error below has to show the very name that was looked up.
    const std::string name = NameOf(tag, burger);
    T* set = InstantiateTemplate<T>(name, parent);
    // Null stands both for a template that doesn't exist and for one without a T, which is why the
    // message names both. The error doesn't stop anything: the caller still receives the null.
    if (!set) engine::LogError("there is no ", name, " under resources/kitchen/recipes/, or it isn't one");
    return set;
  }
};

/// Products that a mini-game takes apart.
class GameplaysFactory : public TaggedFactory {
  REFLECTED(GameplaysFactory)
 public:
  // Gives the bare object, whereas the other two operations of this class also demand a component
  // on it.
  engine::SceneObject* CreatePeelingGameplayProduct(ProductId product, engine::SceneObject* parent) const {
    return InstantiateTemplate(NameOf("[Peeling]", product), parent);
  }
  template <class T = Gameplays::CuttingPieces::MainProduct>
  T* CreateCuttingPiecesGameplayProduct(ProductId product, engine::SceneObject* parent) const {
    return InstantiateTemplate<T>(NameOf("[CuttingPieces]", product), parent);
  }
  template <class T = SceneParts::ColdProcessing::RemovePart::Product>
  T* CreateRemovePart(ProductId product, engine::SceneObject* parent) const {
    return InstantiateTemplate<T>(NameOf("[RemovePart]", product), parent);
  }
};

/// Herbs and garlic, to be picked and chopped.
class ColdProcessingFactory : public TaggedFactory {
  REFLECTED(ColdProcessingFactory)
 public:
  // The chopped products come as one object with no component asked for; whatever the caller needs
  // on it, it has to find by itself.
  engine::SceneObject* CreateCuttingChopProducts(ProductId product, engine::SceneObject* parent) const {
    return InstantiateTemplate(NameOf("[CuttingChop]", product), parent);
  }
  template <class T = SceneParts::ColdProcessing::GreenIsolationElement>
  T* CreateGreenIsolationElement(ProductId product, engine::SceneObject* parent) const {
    return InstantiateTemplate<T>(NameOf("[GreensIsolation]", product), parent);
  }
};

/// What goes on the grill and the griddle.
class GrillFactory : public TaggedFactory {
  REFLECTED(GrillFactory)
 public:
  template <class T = SceneParts::HotProcessing::SimpleGrilledProduct>
  T* CreateGrilledProduct(ProductId product, engine::SceneObject* parent) const {
    return InstantiateTemplate<T>(NameOf("[Grilled]", product), parent);
  }
  // "Flatted" is part of the tag argument and so stands before the product's name, unlike the
  // suffixes in ProductsFactory: "[Grilled]Flatted" plus the name. The component is the same as
  // for the unflattened product, so callers can treat both alike.
  template <class T = SceneParts::HotProcessing::SimpleGrilledProduct>
  T* CreateGrilledFlattedMeatball(ProductId product, engine::SceneObject* parent) const {
    return InstantiateTemplate<T>(NameOf("[Grilled]Flatted", product), parent);
  }
  engine::SceneObject* CreateCheeseSlice(ProductId product, engine::SceneObject* parent) const {
    return InstantiateTemplate(NameOf("[CheeseSlice]", product), parent);
  }
  // Follows the same word order as the flattened meatball: the form first, then the product.
  engine::SceneObject* CreateFlattedCheeseSlice(ProductId product, engine::SceneObject* parent) const {
    return InstantiateTemplate(NameOf("[CheeseSlice]Flatted", product), parent);
  }
  // "Heap" also precedes the product's name, so a template called after the product first wouldn't
  // be found.
  template <class T = ProductHeap>
  T* CreateProductHeap(ProductId product, engine::SceneObject* parent) const {
    return InstantiateTemplate<T>(NameOf("[DishPhysics]Heap", product), parent);
  }
};

/// What a sauce is made of.
class SauceFactory : public TaggedFactory {
  REFLECTED(SauceFactory)
 public:
  // The product here is the sauce's own id, not one of its ingredients; the instruments below use
  // such an id as well.
  template <class T = SceneParts::HotProcessing::Sauce::SauceProductSet>
  T* CreateSauceSet(ProductId product, engine::SceneObject* parent) const {
    return InstantiateTemplate<T>(NameOf("[SauceHubSet]", product), parent);
  }
  /// Caramel onion is the only hot sauce.
  template <class T = SceneParts::HotProcessing::Sauce::InstrumentsSet>
  T* CreateInstrumentsSet(ProductId, engine::SceneObject* parent) const {
    // The product passed in is ignored, which is why it has no name in the signature. Whatever is
    // asked for, the template is "[SauceInstrumentsSet]SauceCaramelOnion".
    return InstantiateTemplate<T>(NameOf("[SauceInstrumentsSet]", ProductId::SauceCaramelOnion), parent);
  }
};

namespace Burgers::SceneParts::HotProcessing::Breading::Factory {

/// The plates and products of one burger's breading.
class BreadingFactory : public TaggedFactory {
  REFLECTED(BreadingFactory)
 public:
  // The burger's name takes the place of {0}, so BigTasty gives "[BreadingSet]BigTasty", the same
  // shape that NameOf makes from a tag.
  static constexpr const char* BreadingSetLoadPathFromat = "[BreadingSet]{0}";

  /// Throws when the burger has none.
  template <class T = Set::BreadingSet>
  T* LoadBreadingSet(App::BurgerId burger) const {
    // The tag is already in the pattern, so NameOf gets an empty one and supplies the bare name.
    const std::string name = App::StringExtensions::Format(BreadingSetLoadPathFromat, {NameOf("", burger)});
    // Logged before the attempt, so that the name is on record even when the exception follows.
    engine::LogInfo(name);
    // Made without a parent, so the caller has to hang the set where it belongs.
    if (T* set = InstantiateTemplate<T>(name, nullptr)) return set;
    // Reached on any null, also when the template exists but has no T. NameOf serves here only to
    // join the text and the burger's name.
    throw std::runtime_error(NameOf("Breading set for ", burger) + " not found");
  }
};

}  // namespace Burgers::SceneParts::HotProcessing::Breading::Factory
}  // namespace Kitchen
