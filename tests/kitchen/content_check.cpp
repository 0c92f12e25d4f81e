/*
 * Goes through a recipe's steps in order, carrying a small table of what is known so far, and
 * looks up the storyboard of each single step. Storyboard classes are matched by name with rows of
 * templates, whose names are filled in from that table; a matching row may also change the table
 * for what comes after it. Hubs walk each branch with a fresh table and compare the branches with
 * the set on offer. What is missing is gathered in a set of complaints, so one walk can report
 * many of them.
 */
#include "tests/kitchen/content_check.h"

#include "engine/objects/template.h"
#include "gameplays/camera/camera_transition.h"
#include "kitchen/core/kitchen_state_machine.h"
#include "kitchen/core/recipes/variant_step.h"
#include "kitchen/core/storyboards/composite_storyboards.h"

using namespace Kitchen;
using namespace Kitchen::Configs;
using engine::Concat;

namespace {

/// What a class of storyboards asks the factories for, and how it leaves the product on the table.
/// {B} is the burger, {P} the product, {C} how it is cut.
struct Needs {
  std::vector<std::string> classes;  // without their namespaces
  std::vector<std::string> templates;
  // Null here, as in the ending, leaves the table as it was.
  const char* cut = nullptr;
  const char* ending = nullptr;  // that the product's name gets; "" takes "RemovePart" off again
};

// A row's templates are looked for before its cut and ending take effect. With Flour on the table,
// CuttingPieces needs [CuttingPieces]Flour and sets the cut to CuttingSlices, so a later
// PickDeckStoryboard needs [Pouring]FlourCuttingSlices. Some cutting classes are listed twice
// under names that look alike: one of each pair begins with a Cyrillic letter, and the comparison
// tells them apart.
const Needs kNeeds[] = {
    {{"CollectingStart"}, {"[FridgeDoorProductSet]{B}", "[FridgeShelvesProductSet]{B}", "[RackProductSet]{B}"}},
    {{"CollectingEnd", "ColdProcessingHubStoryBoard"}, {"[HubSet]{B}"}},
    {{"ColdProcessingEnd"}, {"[CompleteSet]{B}"}},
    {{"СuttingHorizontal", "СuttingHorizontalCinema", "CuttingHorizontal", "CuttingHorizontalCinema"}, {}, {}, "Half"},
    {{"СuttingPieces", "CuttingPieces"}, {"[CuttingPieces]{P}"}, "CuttingSlices", ""},
    {{"CuttingPiecesCinemaSecond"}, {"[CuttingPiecesCinema]{P}"}, "CuttingSlices", ""},
    {{"CuttingCubesStoryboard"}, {"[CuttingCubes]{P}"}, "CuttingCubes"},
    {{"CuttingChopEnter"}, {"[CuttingChop]{P}"}, "Chopped"},
    {{"PickDeckStoryboard", "DeckPouringHandStoryboard", "PouringKnifeStoryboard", "PouringKnifeCinemaStoryboard"},
     {"[Pouring]{P}{C}"}},
    {{"PouringHand"}, {"[DeckPreview]{P}", "[PouringHand]{P}"}},
    {{"DeckAwayCinema"}, {"[DeckPreview]{P}"}},
    {{"JarOpen"}, {"[Raw]{P}Single"}},
    {{"SinkStart"}, {"[Washing]{P}"}},
    {{"PlaceProductToDeck"}, {"[Raw]{P}"}},
    {{"PeelingUniversalSequence"}, {"[PeelingUniversal]{P}", "[Raw]{P}Peeled"}},
    {{"Peeling"}, {"[Peeling]{P}"}},
    {{"ProductCatch"}, {"[Raw]{P}Peeled"}},
    {{"RemovePart"}, {"[RemovePart]{P}", "[Raw]{P}RemovePart"}, {}, "RemovePart"},
    {{"StartIsolation"}, {"[GreensIsolation]{P}"}},
    {{"GrillProductsOverview"}, {"[RawProductsSet]{B}", "[GrillingSet]{B}"}},
    {{"PlaceProductsSide"}, {"[Grilled]{P}"}},
    {{"CheeseSlicePlaceToCutlet"}, {"[CheeseSlice]{P}"}},
    {{"CheeseSlicePlaceToFlatted"}, {"[CheeseSlice]Flatted{P}"}},
    {{"CheesePlaceToCutletSequence"}, {"[CheeseToBreak]{P}"}},
    {{"RemoveBun"}, {"[CookedProductsSet]{B}"}},
    {{"EggPutExit"}, {"[Grilled]Egg"}},
    {{"MeatBallsPressSequence"}, {"[Grilled]FlattedMeatballFirst", "[Grilled]FlattedMeatballSecond"}},
    {{"TeppanDropProduct"}, {"[DishPhysics]Heap{P}"}},
    {{"DeepFryerStart"}, {"[DeepFryingSet]BaconCheeseburger"}},
    {{"BreadingStart"}, {"[BreadingSet]{B}"}},
    {{"PrepareSauceCold"}, {"[SauceHubSet]{P}"}},
    {{"PrepareSauceHot"}, {"[SauceInstrumentsSet]SauceCaramelOnion"}},
    {{"GraterSequence"}, {"[Grate]{P}", "[Grate]{P}Grated"}},
    {{"BuildingBurgerStart"}, {"[BuildingBurgerSet]{B}"}},
};

// Templates whose pattern starts with one of these become the table's offer, which the next hub
// compares with its branches.
const std::string kSetsOfHubs[] = {"[HubSet]", "[SauceHubSet]", "[BreadingSet]", "[BuildingBurgerSet]"};

/// Empty when it names something that is not known.
std::string Filled(std::string pattern, const ContentCheck::Table& table) {
  for (const auto& [mark, value] : {std::pair("{B}", table.burger), {"{P}", table.product}, {"{C}", table.cut}}) {
    const std::size_t at = pattern.find(mark);
    if (at == std::string::npos) continue;
    // One unknown mark makes the whole name empty, and the caller then asks for no template,
    // rather than for one with a gap in its name.
    if (value.empty()) return "";
    // Three is the length of a mark such as {P}.
    pattern.replace(at, 3, value);
  }
  return pattern;
}

std::string WithEnding(const std::string& product, const std::string& ending) {
  // Without "RemovePart" in the name, find gives npos and substr keeps the whole name.
  const std::string changed = ending.empty() ? product.substr(0, product.find("RemovePart")) : product + ending;
  // Only names that ProductId knows are taken. A product that has no "Half" of its own keeps its
  // plain name after a horizontal cut.
  return engine::EnumValue<ProductId>(changed) ? changed : product;
}

/// The products or plates in a set.
void GatherOffered(const engine::Value& object, std::set<std::string>& offered) {
  for (std::size_t i = 0; i < object["components"].Size(); ++i) {
    const engine::Value component = object["components"][i];
    // Only the end of the type is compared, so the namespace doesn't matter, but the dot must be
    // there: Hub.Product counts.
    if (component["type"].Text().ends_with(".Product")) offered.emplace(component["_productId"].Text());
    if (component["type"].Text().ends_with(".BreadingSetPlate")) offered.emplace(component["_id"].Text());
  }
  for (std::size_t i = 0; i < object["children"].Size(); ++i) GatherOffered(object["children"][i], offered);
}

/// What the meshes below an object look like: each with its materials.
void GatherLooks(const engine::Value& object, std::set<std::string>& looks) {
  for (std::size_t i = 0; i < object["components"].Size(); ++i) {
    const engine::Value component = object["components"][i];
    // Mesh and materials make one key, so the same mesh in other materials is a different look.
    if (component["_mesh"]) looks.insert(component["_mesh"].ToText() + component["_materials"].ToText());
  }
  for (std::size_t i = 0; i < object["children"].Size(); ++i) GatherLooks(object["children"][i], looks);
}

// Looks at direct children only and takes the first of that name. The empty value for a missing
// child can be searched again, so a chain of calls needs no checks in between.
engine::Value Child(const engine::Value& object, std::string_view name) {
  for (std::size_t i = 0; i < object["children"].Size(); ++i) {
    if (object["children"][i]["name"].Text() == name) return object["children"][i];
  }
  return {};
}

/// Whether the assembly's patty shows what a step at the grill has laid on it.
bool IsOnAssembledPatty(const std::string& burger, const std::string& topping) {
  engine::Value patty = engine::ResolvedData("[BuildingBurgerSet]" + burger);
  // Goes down one level for each name, ending at Burger/Cutlet/Body/Falling. If one of them is
  // missing, patty ends up empty and shows nothing.
  for (const char* name : {"Burger", "Cutlet", "Body", "Falling"}) patty = Child(patty, name);
  std::set<std::string> laid, shown;
  GatherLooks(engine::ResolvedData(topping), laid);
  GatherLooks(patty, shown);
  // One look in common is enough. A topping without meshes has none, so it counts as not shown.
  return std::ranges::any_of(laid, [&](const std::string& look) { return shown.contains(look); });
}

// The names come in the order of the set, so the text doesn't depend on the order in the data:
// Onion and Egg give "Egg, Onion".
std::string Listed(const std::set<std::string>& names) {
  std::string text;
  for (const std::string& name : names) text += (text.empty() ? "" : ", ") + name;
  return text;
}

// A storyboard that isn't composite gives an empty list, so callers can loop over the result
// without asking first.
StoryBoards MembersOf(const AbstractStoryBoard& storyBoard) {
  const auto* composite = dynamic_cast<const AbstractCompositeStoryBoard*>(&storyBoard);
  return composite ? composite->Members() : StoryBoards();
}

/// The clean-up after the step before runs only at a change of the camera.
bool StartsWithAShot(const AbstractStoryBoard& storyBoard) {
  const auto transitions = storyBoard.Transitions();
  // Own transitions decide alone, and each of them must have a camera, as any one may be the one
  // that plays. Only without them does the first member answer, down through nested composites;
  // with neither, the answer is no.
  if (!transitions.empty()) return std::ranges::all_of(transitions, [](auto one) { return one->ContainsAnyCamera(); });
  const StoryBoards members = MembersOf(storyBoard);
  return !members.empty() && StartsWithAShot(*members.front());
}

}  // namespace

void ContentCheck::CheckRecipe(BurgerRecipe& recipe) {
  FridgeRecipePart& fridge = recipe.CollectingFridge();
  for (const auto& products : {fridge.ProductsToCollectingOnDoor(), fridge.ProductsToCollectingOnShelves()}) {
    for (const ProductId product : products) NeedTemplate("[PhonePreview]" + engine::EnumName(product), "the fridge");
  }
  // Only the burger is known at the start; product, cut and offer stay empty until a step sets
  // them.
  Walk(recipe, {}, {.burger = engine::EnumName(recipe.BurgerId())});
}

std::string ContentCheck::Complaints() const {
  std::string text;
  for (const std::string& complaint : _complaints) text += complaint + "\n";
  return text;
}

// The set keeps one copy of a complaint, however many variants or branches lead to the same asker
// and template.
void ContentCheck::NeedTemplate(const std::string& name, const std::string& asker) {
  if (!engine::Resources::HasData(name)) _complaints.insert(Concat(asker, " needs the template ", name));
}

// Params come by value, so what a queue adds reaches its own children and not the steps after it.
// The kinds of step with a meaning of their own are tried first; what is left is taken as a choice
// between versions.
ContentCheck::Table ContentCheck::Walk(AbstractStep& step, Params params, Table table) {
  if (const auto* single = dynamic_cast<SingleStep*>(&step)) return WalkSingle(*single, params, table);
  if (const auto* hub = dynamic_cast<ProductHubSequence*>(&step)) return WalkHub(*hub, params, table);
  if (const auto* hub = dynamic_cast<BreadingPlateHubSequence*>(&step)) return WalkHub(*hub, params, table);
  if (const auto* queue = dynamic_cast<AbstractQueueSequence*>(&step)) {
    for (const Param& param : queue->Params()) {
      Params own;
      param->Update(own);
      // Parameters are kept by type, and insert doesn't overwrite: the outer value stays in force
      // and the clash is noted. A queue with "true" around the step "End<false>" is such a case.
      if (!params.insert(*own.begin()).second) _complaints.insert(step.Name() + " gives a second parameter of a type");
    }
    // Steps of a queue follow one another, so each gets the table that the one before it left.
    for (const auto& child : step.Children()) table = Walk(*child, params, table);
    return table;
  }
  if (step.Children().empty()) _complaints.insert(step.Name() + " has nothing to play");
  Table after = table;
  // Versions replace one another, so each starts from the same table, and the last one's result
  // goes on. With a cinema and an interactive version, the cut left by the interactive one, if it
  // is last, is what the next step sees.
  for (const auto& version : step.Children()) after = Walk(*version, params, table);
  return after;
}

template <class Id>
ContentCheck::Table ContentCheck::WalkHub(const AbstractHubSequence<Id>& hub, const Params& params, Table table) {
  // The first child is the step of the hub itself. It is walked before the branches because its
  // storyboard may set the offer that they are compared with.
  const engine::Ref<AbstractStep> hubStep = hub.Children().front();
  table = Walk(*hubStep, params, table);
  const AbstractStoryBoard* storyBoard = _kitchen.FindStoryBoard(hubStep->Name());
  // The storyboard has to point back to this very step object. A storyboard that isn't found is
  // left to the walk above.
  if (storyBoard && storyBoard->Step() != hubStep.Get()) _complaints.insert(hubStep->Name() + " lacks its \"_step\"");

  std::set<std::string> branches, offered;
  for (const StepData<Id>& branch : hub.Branches) {
    branches.insert(engine::EnumName(branch.Id));
    // A branch knows the burger and, if the hub is one of products, its own product; cut and offer
    // begin empty. Its result is dropped, so one branch can't affect the next or the steps after
    // the hub.
    Walk(*branch.Step, params, {table.burger, std::is_same_v<Id, ProductId> ? engine::EnumName(branch.Id) : ""});
  }
  if (const engine::Value set = engine::ResolvedData(table.offer)) {
    GatherOffered(set, offered);
    // The sets must be equal, so both a thing on offer without a branch and a branch that can't be
    // chosen are noted.
    if (offered != branches) {
      _complaints.insert(Concat(table.offer, " offers ", Listed(offered), ", but the branches are ", Listed(branches)));
    }
  }
  return table;
}

ContentCheck::Table ContentCheck::WalkSingle(const SingleStep& step, const Params& params, Table table) {
  // A product given as a parameter replaces the one on the table, and stays there for the steps
  // that follow.
  if (const auto product = params.find(typeid(ProductId)); product != params.end()) {
    table.product = engine::EnumName(std::any_cast<ProductId>(product->second));
  }
  const AbstractStoryBoard* storyBoard = _kitchen.FindStoryBoard(step.Name());
  if (!storyBoard) {
    _complaints.insert(step.Name() + " has no storyboard on an active object");
    return table;
  }
  // Steps with "Prepare" in their name are exempt from starting with a shot.
  const bool prepares = step.Name().find("Prepare") != std::string::npos;
  if (!prepares && !StartsWithAShot(*storyBoard)) _complaints.insert(step.Name() + " doesn't start with a shot");
  return WalkStoryBoard(*storyBoard, table);
}

ContentCheck::Table ContentCheck::WalkStoryBoard(const AbstractStoryBoard& storyBoard, Table table) {
  const std::string& type = storyBoard.GetType().Name();
  for (const Needs& needs : kNeeds) {
    // Cuts off the namespaces: ContentTest.CuttingPieces becomes CuttingPieces. Without a dot,
    // npos plus one is zero and the whole name is compared.
    if (std::ranges::find(needs.classes, type.substr(type.rfind('.') + 1)) == needs.classes.end()) continue;
    for (const std::string& pattern : needs.templates) {
      const std::string name = Filled(pattern, table);
      if (!name.empty()) NeedTemplate(name, storyBoard.Id());
      // Covers the cheese slices and the cheese to break. Without a known burger there is no
      // assembly to compare with.
      if (name.starts_with("[Cheese") && !table.burger.empty() && !IsOnAssembledPatty(table.burger, name)) {
        _complaints.insert(Concat(storyBoard.Id(), " lays ", name, " on the patty, but [BuildingBurgerSet]",
                                  table.burger, " has nothing of it in Burger/Cutlet/Body/Falling"));
      }
      if (std::ranges::any_of(kSetsOfHubs, [&](const std::string& tag) { return pattern.starts_with(tag); })) {
        table.offer = name;
      }
    }
    if (needs.cut) table.cut = needs.cut;
    if (needs.ending) table.product = WithEnding(table.product, needs.ending);
  }
  // Members come after the composite's own row, and each hands its table to the next, so a cut
  // made deep inside still reaches the step after the composite.
  for (const auto& member : MembersOf(storyBoard)) table = WalkStoryBoard(*member, table);
  return table;
}
