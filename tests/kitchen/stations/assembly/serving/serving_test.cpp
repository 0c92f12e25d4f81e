/*
 * Plays the counter scene in which a burger is packed and extras are chosen for the guest's tray.
 * Some tests let the kitchen run by itself, others call Picking directly through TrayGame and
 * count its callbacks, and one builds a PickSet from a scene text of its own. In the direct calls
 * Init goes back to the first choice, ShowComposition puts products on offer, GetInputItems tells
 * which of them can be chosen, and PickProduct sends the chosen one to the tray.
 */
#include <gtest/gtest.h>

#include <set>

#include "app/orders/order.h"
#include "gameplays/characters/character_visual.h"
#include "gameplays/input/i_input_item.h"
#include "kitchen/stations/assembly/serving/built_burger.h"
#include "kitchen/stations/assembly/serving/packing.h"
#include "kitchen/stations/assembly/serving/pick_set.h"
#include "kitchen/stations/assembly/serving/picking.h"
#include "kitchen/stations/assembly/serving/product_generators.h"
#include "tests/kit/kitchen_game.h"
#include "tests/rehearsal/child/child.h"

namespace {

namespace Counter = Kitchen::SceneParts::Serving;
namespace Extras = Kitchen::Storyboards::Serving::Pick;
using App::CharacterTypeId;
using engine::SceneObject;
using Kitchen::ProductId;

/// The extras that can be seen below an object.
std::vector<ProductId> ExtrasUnder(const SceneObject* object) {
  std::vector<ProductId> ids;
  // The ids keep the order in which GetAllInChildren finds the extras, and repeated ones stay, so
  // the result can be compared with a list of taps one by one.
  for (const auto* extra : object->GetAllInChildren<Counter::PickServingProduct>()) ids.push_back(extra->ProductId());
  return ids;
}

/// The kitchen with the tray in its place, and no step that goes on.
struct TrayGame : KitchenGame {
  TrayGame() {
    Cook(R"(["G_Serving_Packing"])");
    Run(2);
    // Restart goes through this pointer, so it has to be set first.
    picking = Get<Counter::Picking>("Picking");
    Restart();
    picking->MoveTray({});
    Run(1);
  }
  void Restart() { picking->Init(Get<Counter::PackingBox>("PackingBox"), nullptr); }
  // The action captures this, so the TrayGame must outlive every call that still holds one.
  engine::Action<> Count() {
    return {this, [this] { ++callbacks; }};
  }

  Counter::Picking* picking;
  int callbacks = 0;
};

TEST(Serving, TheGuestGetsTheVeryBurgerThatWasBuiltAndTheExtrasThatWereTapped) {
  KitchenGame game;
  game.Cook(R"(["assemble_hamburger", "serve"])");
  Rehearsal::Child child(30);
  ASSERT_TRUE(child.PlayUntil([&] { return game.Find("Picking")->ActiveSelf(); }));
  std::vector<ProductId> tapped;
  // Hooked in only once Picking is active, so that moves made while the burger was being built
  // don't count as taps on extras.
  child.onMove = [&](const std::string& name, const engine::Collider*) {
    tapped.push_back(game.Get<Counter::PickServingProduct>(name)->ProductId());
  };
  ASSERT_TRUE(child.PlayUntil([&] { return game.steps.back() == "C_Serving_End"; }));

  const SceneObject* tray = game.Find("ServingTray");
  const SceneObject* burger = Counter::BuiltBurger(*game.Service<Kitchen::IBuildingBurgerHolder>())->BurgerRoot();
  EXPECT_TRUE(burger->ActiveInHierarchy() && burger->IsInside(tray));
  EXPECT_LT(glm::distance(burger->Position(), game.Find("PackingBox")->Position()), 0.001f);
  EXPECT_FLOAT_EQ(game.Get<engine::Animator>("PackingBox")->GetFloat("f_isOpen"), 0.45f);
  EXPECT_EQ(tapped.size(), 4u);
  // Order matters here: the extras have to lie under the tray in the order they were tapped.
  EXPECT_EQ(ExtrasUnder(tray), tapped);
  EXPECT_EQ(ExtrasUnder(game.Find("Serving")).size(), 4u) << "the others have left";
  EXPECT_LT(glm::distance(tray->Position(), game.Find("TrayAtCustomer")->Position()), 0.005f);
  EXPECT_EQ(child.Complaints(), "");
}

TEST(Serving, WhoeverOrderedIsSeatedAndOtherwiseTheCat) {
  using enum CharacterTypeId;
  // The scale is written against 1.6, and the test divides by that: the giraffe's 1.25 / 1.6 gives
  // a world scale of 0.78125, while the pig and the cat come to 1.
  const struct {
    std::optional<CharacterTypeId> orderer;
    CharacterTypeId seated;
    float scale;
  } cases[] = {{Giraffe, Giraffe, 1.25f},
               {Elephant, Elephant, 1.5f},
               {Pig, Pig, 1.6f},
               {Unknown, Cat, 1.6f},
               {std::nullopt, Cat, 1.6f}};
  for (const auto& [orderer, seated, scale] : cases) {
    KitchenGame game;
    game.Cook(R"(["C_Serving_IssuingOrder"])");
    auto& order = game.Service<App::OrderHolder>()->CurrentOrder;
    // No order at all and an order from Unknown are different cases, a null pointer and a real
    // object, and both have to seat the cat.
    order = orderer ? std::make_shared<App::Order>(App::OrdererInfo{*orderer}, App::KitchenId{}, 1) : nullptr;
    ASSERT_TRUE(game.Reaches("C_Serving_IssuingOrder"));
    game.Frame();

    const auto guests = game.Find("CustomerWp")->GetAllInChildren<Village::CharacterVisual>();
    ASSERT_EQ(guests.size(), 1u);
    EXPECT_EQ(guests[0]->TypeId(), seated);
    EXPECT_NEAR(guests[0]->Owner()->WorldScale().y, scale / 1.6f, 0.001f);
    EXPECT_TRUE(guests[0]->Animator().GetBool("b_kitchenSit"));
    const engine::SceneObject* shadow = guests[0]->Owner()->Find("ShadowWP");
    EXPECT_TRUE(shadow && !shadow->ActiveSelf());
  }
}

TEST(Serving, AnExtraThatIsChosenWhileItStillSlidesInLandsOnTheTray) {
  TrayGame game;
  game.picking->ShowComposition({ProductId::PotatoWedges, ProductId::DrinkLime, ProductId::PotatoFrenchFries},
                                game.Count());
  ASSERT_TRUE(game.RunUntil([&] { return game.callbacks == 1; }));
  const auto offered = game.picking->GetInputItems();
  ASSERT_EQ(offered.size(), 2u) << "a drink is no potato";
  EXPECT_EQ(offered[1].first, ProductId::PotatoWedges) << "in the composition's own order";

  const SceneObject* wedges = game.Find("PotatoWedges");
  // Called as soon as the callback of ShowComposition has come, without waiting for the extras to
  // settle.
  game.picking->PickProduct(ProductId::PotatoWedges, game.Count());
  ASSERT_TRUE(game.RunUntil([&] { return game.callbacks == 2; }));
  const engine::vec3 place = game.Find("PotatoesOnTray")->Position();
  EXPECT_GT(glm::distance(wedges->Position(), place), 0.3f) << "the step goes on while it flies";
  game.Run(0.5f);
  EXPECT_LT(glm::distance(wedges->Position(), place), 0.001f);
  EXPECT_EQ(ExtrasUnder(game.Find("Serving")), std::vector{ProductId::PotatoWedges});
}

TEST(Serving, AChoiceWithNothingOnOfferIsPassedOver) {
  TrayGame game;
  // Four choices that have no such product, and a fifth that the counter doesn't have at all.
  for (int choice = 1; choice <= 5; ++choice) {
    // Each round adds two callbacks, one for showing and one for picking, so the third round goes
    // from 5 to 6. If either were lost, whoever waits for it would never go on.
    game.picking->ShowComposition({ProductId::HomemadeSauceRed}, game.Count());
    ASSERT_TRUE(game.RunUntil([&] { return game.callbacks == 2 * choice - 1; }, 1));
    EXPECT_TRUE(game.picking->GetInputItems().empty());
    EXPECT_TRUE(game.picking->GetTutorialItems().empty());
    game.picking->PickProduct(ProductId::PotatoWedges, game.Count());
    // No time runs between the pick and this check, so the callback has to come within PickProduct
    // itself.
    ASSERT_EQ(game.callbacks, 2 * choice);
  }
  game.Restart();
  game.picking->ShowComposition({ProductId::PotatoWedges}, {});
  EXPECT_EQ(game.picking->GetInputItems().size(), 1u) << "the choices start over";
}

TEST(Serving, ABurgersOwnChoicesComeInOrderAndTheLastOneStays) {
  TestGame game;
  game.Open(R"({"objects": [
    {"name": "Drinks", "components": [{"type": "Kitchen.SceneParts.Serving.ServingComposition"}]},
    {"name": "Gloves", "components": [{"type": "Kitchen.SceneParts.Serving.ServingComposition"}]},
    {"name": "Tray", "active": false, "children": [{"name": "Middle"}],
     "components": [{"type": "Kitchen.SceneParts.Serving.Tray", "_onTrayWp": "./Middle"}]},
    {"name": "Set", "components": [
      {"type": "Kitchen.SceneParts.Serving.PickSet", "_tray": "Tray",
       "_servingCompositions": ["Drinks", "Gloves"]}]}]})");
  auto* set = game.Get<Counter::PickSet>("Set");
  // The tray is inactive in the scene, and its middle can only be active in the hierarchy once
  // SetState has switched the tray on.
  set->Tray()->SetState(true);
  EXPECT_TRUE(set->Tray()->TrayWp()->ActiveInHierarchy());
  set->Init();
  // Gloves is listed twice because the step past the last composition has to stay there instead of
  // running off the end.
  for (const char* choice : {"Drinks", "Gloves", "Gloves"}) {
    EXPECT_EQ(set->CurrentComposition()->Owner()->Name(), choice);
    set->ToNextComposition();
  }
}

TEST(Serving, TheCounterHasEveryExtraThatCanBeDrawn) {
  TrayGame game;
  const Extras::PotatosGenerator potatoes;
  const Extras::SaucesGenerator sauces;
  const Extras::DrinkGenerator drinks;
  const Extras::GlovesGenerator gloves;
  // The generators stand in the order of the counter's choices, as a choice offers nothing for
  // products of another kind. The number is how many extras each choice must offer.
  const std::pair<const Extras::AbstractProductGenerator*, std::size_t> choices[] = {
      {&potatoes, 2}, {&sauces, 4}, {&drinks, 3}, {&gloves, 2}};
  // A fixed seed makes the draws the same in every run, so the total below can't depend on luck.
  engine::SeedRandom(1);
  std::set<ProductId> seen;
  for (int order = 0; order < 30; ++order) {
    game.Restart();
    for (const auto& [generator, count] : choices) {
      // Nothing is picked in between, so showing alone has to take the counter to its next choice.
      game.picking->ShowComposition(generator->Generate(), {});
      const auto offered = game.picking->GetInputItems();
      ASSERT_EQ(offered.size(), count);
      for (const auto& [id, item] : offered) seen.insert(id);
    }
  }
  // One round offers 2 + 4 + 3 + 2 = 11 extras, so it takes several rounds with different draws to
  // see all 16.
  EXPECT_EQ(seen.size(), 16u);
}

}  // namespace
