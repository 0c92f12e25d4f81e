/*
 * Checks how scenes, templates and assets written as JSON become objects with components, and how
 * those live, fail and end. Small reflected classes serve as material: their fields are filled
 * from data, their methods are called by operations, and their hooks write to a shared list of
 * notes. Tests open a scene in a game of their own, run frames where work waits for one, and then
 * look at fields, notes and log. The last test works the other way and turns objects into text
 * without a game.
 */
#include <gtest/gtest.h>

#include <fstream>

#include "engine/container/signal_bus.h"
#include "engine/data/codecs.h"
#include "engine/data/operation.h"
#include "engine/platform/files.h"
#include "tests/kit/test_game.h"

namespace test {

using namespace engine;

// The gap before Cheese means that a name can't be turned into its value by its place in the list.
ENUM(Filling, None, Cheese = 4, Onion)

struct Slice {
  REFLECTED_RECORD(Slice)
  float thickness = 1;
  Filling filling = Filling::None;
};
REFLECT(Slice, void, thickness, filling)

class Rule : public DataObject {
  REFLECTED(Rule)
 public:
  int amount = 0;
};
REFLECT(Rule, DataObject, amount)

class NestedRule : public Rule {
  REFLECTED(NestedRule)
 public:
  // Owns its rules through pointers to the base class, so an element may be a Rule or another
  // NestedRule, to any depth.
  std::vector<std::unique_ptr<Rule>> inner;
};
REFLECT(NestedRule, Rule, inner)

class IBell {
 public:
  virtual ~IBell() = default;
  virtual void Ring() = 0;
};

// Made on first use and shared by all tests in the process, so the fixture empties it before each
// one.
std::vector<std::string>& Notes() {
  static std::vector<std::string> notes;
  return notes;
}

// Counts rings and notes its hooks under the name of its owner. It offers methods that take
// nothing, a number, or a callback that is run at once or merely kept, so that operations can be
// tried with each kind.
class Probe : public Component, public IBell {
  REFLECTED(Probe)
 public:
  void Ring() override { ++rung; }
  void RingTimes(int times) { rung += times; }
  void RingThen(Action<> done) { ++rung, done(); }
  // Keeps the callback without running it, as a method does whose work goes on for a while.
  void RingLater(Action<> done) { _later = done; }
  void Knock() { ++rung; }
  void Knock(Action<> done) { _later = done; }

  int rung = 0;
  float force = 1;
  Ref<SceneObject> target;
  Ref<IBell> bell;
  std::vector<Slice> slices;
  std::unique_ptr<Rule> rule;
  Operation whenTapped;
  Curve rise;
  Gradient glow;

 protected:
  Action<> _later;

  void Note(const char* what) { Notes().push_back(Owner()->Name() + " " + what); }
  void OnCreate() override { Note("create"); }
  void OnEnable() override { Note("enable"); }
  void OnStart() override { Note("start"); }
  void OnDisable() override { Note("disable"); }
  void OnDestroy() override { Note("destroy"); }
};
// Knock is overloaded, so each version is listed in parentheses with its parameter types.
REFLECT(Probe, Component, force, target, bell, slices, rule, whenTapped, rise, glow, Ring, RingTimes, RingThen,
        RingLater, (Knock), (Knock, Action<>))

class Thrower : public Component {
  REFLECTED(Thrower)
 public:
  int frames = 0;

 protected:
  void OnUpdate() override {
    ++frames;
    Ref<SceneObject>()->SetActive(true);
  }
};
REFLECT(Thrower, Component)

class Objects : public testing::Test {
 protected:
  void SetUp() override { Notes().clear(); }
};

TEST_F(Objects, FieldsOfAllKindsAreReadFromData) {
  TestGame game;
  // The raw string needs a delimiter of its own, because the operation's text contains a closing
  // parenthesis followed by a quote, which would end a plain one.
  game.Open(R"data({"objects": [
    {"name": "Table", "children": [{"name": "Plate", "position": [1, 2, 3], "scale": 2, "components": [{"type": "test.Probe"}]}]},
    {"name": "Cook", "components": [{"type": "test.Probe", "force": 2.5, "target": "Table/Plate", "bell": "Plate",
      "slices": [{"thickness": 3, "filling": "Cheese"}, {}],
      "rule": {"type": "test.NestedRule", "amount": 1, "inner": [{"amount": 2}, {"type": "test.NestedRule"}]},
      "whenTapped": "Plate:RingTimes(3)", "rise": [[0, 1], [2, 3, 0]],
      "glow": {"colors": [[0, "#ff0000"], [1, "#00ff00"]], "alphas": [[0.5, 1], [1, 0]]}}]}]})data");
  Probe* cook = game.Get<Probe>("Cook");
  Probe* plate = game.Get<Probe>("Plate");
  EXPECT_EQ(cook->force, 2.5f);
  EXPECT_EQ(cook->target, game.Find("Plate"));
  // The data names an object, but the field wants an interface, so the component that implements
  // it is looked up on that object.
  EXPECT_EQ(cook->bell, plate);
  ASSERT_EQ(cook->slices.size(), 2u);
  EXPECT_EQ(cook->slices[0].filling, Filling::Cheese);
  // An empty record keeps the defaults of its class.
  EXPECT_EQ(cook->slices[1].thickness, 1);
  const auto* rule = dynamic_cast<NestedRule*>(cook->rule.get());
  // The first inner rule names no type and becomes the declared Rule; the second names its own.
  ASSERT_TRUE(rule && rule->inner.size() == 2);
  EXPECT_EQ(rule->inner[0]->amount, 2);
  EXPECT_EQ(cook->rise(0), 1);
  // Past its last key a curve keeps that key's value.
  EXPECT_EQ(cook->rise(9), 3);
  // Colours and alphas have keys of their own. 0.75 is three quarters from red to green, but
  // halfway from alpha 1 at 0.5 to alpha 0 at 1.
  EXPECT_EQ(cook->glow(0.75f), (Color{0.25f, 0.75f, 0, 0.5f}));
  cook->whenTapped();
  EXPECT_EQ(plate->rung, 3);
  // The plate's scale of 2 stretches the point before its position is added: 1 + 2 * 1 = 3.
  EXPECT_EQ(plate->Owner()->ToWorld({1, 0, 0}), vec3(3, 2, 3));
}

TEST_F(Objects, BrokenDataIsNamedAndTheRestPlays) {
  // Each case puts one broken component before a good one, and expects a message about the first
  // and the second intact.
  const struct {
    const char* component;
    const char* message;
  } cases[] = {
      {R"({"type": "test.Prob"})", "names no component class"},
      {R"({"type": "test.Probe", "forse": 1})", "is for \"forse\""},
      {R"({"type": "test.Probe", "force": "big"})", "should be a number"},
      {R"({"type": "test.Probe", "target": "Tabel"})", "is the name of no object"},
      {R"({"type": "test.Probe", "bell": "Table"})", "has no test.IBell"},
      {R"({"type": "test.Probe", "slices": [{"filling": "Chese"}]})", "is none of None, Cheese, Onion"},
      {R"({"type": "test.Probe", "rise": [[0, 1], [2]]})", "should be [time, value]"},
      {R"({"type": "test.Probe", "rule": {"type": "test.Slice"}})", "names a class that there isn't"},
      {R"({"type": "test.Probe", "whenTapped": "Table:Dance"})", "names an operation that Table doesn't have"},
      {R"({"type": "test.Probe", "enabled": "no"})", "should be true or false"},
      {R"("test.Probe")", "stands in \"components\""},
  };
  for (const auto& [component, message] : cases) {
    TestGame game;
    game.Open(Concat(R"({"objects": [{"name": "Table"}, {"name": "Cook", "components": [)", component,
                     R"(, {"type": "test.Probe", "force": 7}]}]})"));
    EXPECT_TRUE(game.log.Saw(message)) << component;
    ASSERT_TRUE(game.Find("Cook")) << component;
    // The last Probe is the good one. A broken one may stand before it, since a bad field needn't
    // cost the whole component.
    EXPECT_EQ(game.Find("Cook")->GetAll<Probe>().back()->force, 7) << component;
  }
}

TEST_F(Objects, ObjectsOfTheWrongShapeAreNamedAndTheRestPlays) {
  const struct {
    const char* object;
    const char* message;
  } cases[] = {
      {R"({"children": "Plate"})", "\"children\" should be a list"},
      {R"({"components": {"type": "test.Probe"}})", "\"components\" should be a list"},
      {R"({"template": "cup", "children": [5, {"name": "Handle", "remove": 1}]})", "5 stands in \"children\""},
      {R"({"template": 5})", "there is no template"},
      {R"({"active": "yes"})", "should be true or false"},
      {R"({"position": [1, 2]})", "should be a list of 3 numbers"},
      {R"("Plate")", "stands in \"objects\""},
  };
  for (const auto& [object, message] : cases) {
    TestGame game;
    Resources::AddData("cup", R"({"children": [{"name": "Handle"}]})");
    game.Open(Concat(R"({"objects": [)", object, R"(, {"name": "Cook"}]})"));
    EXPECT_TRUE(game.log.Saw(message)) << object;
    EXPECT_TRUE(game.Find("Cook")) << object;
  }
  // None of these holds a list of objects: two aren't even JSON objects, one has text in its
  // place, and one lacks it. The open scene must stay as it is.
  for (const char* scene : {"[]", "7", R"({"objects": "none"})", R"({"name": "Kitchen"})"}) {
    TestGame game;
    game.Open(R"({"objects": [{"name": "Kitchen"}]})");
    game.Open(scene);
    EXPECT_TRUE(game.log.Saw("has no \"objects\"")) << scene;
    // The result isn't checked: only the message about "objects" is asked of each of these scenes.
    game.log.Saw("should");
    EXPECT_TRUE(game.Find("Kitchen")) << "the child plays on where it was";
  }
}

TEST_F(Objects, HooksRunInTheirOrder) {
  TestGame game;
  game.Open(R"({"objects": [{"name": "A", "components": [{"type": "test.Probe"}],
      "children": [{"name": "B", "active": false, "components": [{"type": "test.Probe"}]}]},
      {"name": "C", "components": [{"type": "test.Probe", "enabled": false}]}]})");
  // B is inactive, so it isn't even created yet. C's object is active and only its component is
  // disabled, so it is created but not enabled. Creation of all comes before the first enabling,
  // and starts wait for a frame.
  EXPECT_EQ(Notes(), (std::vector<std::string>{"A create", "C create", "A enable"}));
  game.Frame();
  Notes().clear();
  game.Find("B")->SetActive(true);
  // Showing an object creates and enables it within the call; only its start is left for the next
  // frame.
  EXPECT_EQ(Notes(), (std::vector<std::string>{"B create", "B enable"}));
  game.Find("A")->SetActive(false);
  game.Find("B")->SetParent(nullptr);  // moved from a hidden place to a visible one: it is back at once
  EXPECT_TRUE(game.Find("B")->ActiveInHierarchy());
  game.Frame();
  // No frame has run since B was created, so its start is still due, although it was hidden and
  // shown in between.
  EXPECT_EQ(Notes().back(), "B start");
  Notes().clear();
  const Ref<SceneObject> b(game.Find("B"));
  World::Destroy(b.Get());
  // Destruction waits for the frame, so the reference holds until then and is empty afterwards.
  EXPECT_TRUE(b);
  game.Frame();
  EXPECT_FALSE(b);
  EXPECT_EQ(Notes(), (std::vector<std::string>{"B disable", "B destroy"}));
}

TEST_F(Objects, AnExceptionEndsOneCallbackAndNotTheFrame) {
  TestGame game;
  game.Open(R"({"objects": [{"name": "Pan", "components": [{"type": "test.Thrower"}, {"type": "test.Thrower"}]}]})");
  game.Frame();
  game.Frame();
  // Two on one object for two frames: the first one's exception stops neither the second nor the
  // next frame.
  for (const Thrower* thrower : game.Find("Pan")->GetAll<Thrower>()) EXPECT_EQ(thrower->frames, 2);
  EXPECT_TRUE(game.log.Saw("Pan (test.Thrower), in its update: a reference to a engine.SceneObject is empty"));
}

TEST_F(Objects, TemplatesNestAndChange) {
  TestGame game;
  Resources::AddData("food/bun", R"({"components": [{"type": "test.Probe", "force": 2, "target": "Seeds"}],
      "children": [{"name": "Seeds"}, {"name": "Shadow"}]})");
  // A component of the same type changes the base's instead of adding another, so the target stays
  // while the force becomes 5. Children are matched by name: one is removed and one is moved.
  Resources::AddData("food/topbun", R"({"template": "food/bun", "components": [{"type": "test.Probe", "force": 5}],
      "children": [{"name": "Shadow", "remove": true}, {"name": "Seeds", "position": [0, 1, 0]}]})");
  game.Open(R"({"objects": [{"name": "Burger", "children": [
      {"template": "food/bun", "name": "Bottom"}, {"template": "food/topbun", "name": "Top"}]}]})");
  Probe* top = game.Get<Probe>("Top");
  EXPECT_EQ(top->force, 5);
  EXPECT_EQ(top->target, game.Find("Burger")->Find("Top/Seeds"));  // a template finds its own parts first
  EXPECT_EQ(game.Get<Probe>("Bottom")->target, game.Find("Burger")->Find("Bottom/Seeds"));
  EXPECT_FALSE(game.Find("Top")->Find("Shadow"));

  // Made from code, a template's object is named after the last part of its path and finds its own
  // parts as in a scene. A path without a template gives null.
  SceneObject* copy = Scenes::Current().Services().Instantiate("food/topbun", game.Find("Burger"));
  EXPECT_EQ(copy->Name(), "topbun");
  EXPECT_EQ(copy->Get<Probe>()->target, copy->Find("Seeds"));
  EXPECT_FALSE(Scenes::Current().Services().Instantiate("food/none"));

  // A template that contains itself would nest without end, so it must be noticed and reported.
  Resources::AddData("food/loop", R"({"children": [{"template": "food/loop"}]})");
  Scenes::Current().Services().Instantiate("food/loop");
  EXPECT_TRUE(game.log.Saw("holds itself"));
}

TEST_F(Objects, ATemplateMayAddWhatItsBaseLeavesOut) {
  TestGame game;
  // The base has null where the change has an object, so there is nothing to merge into and the
  // new value must be taken whole.
  Resources::AddData("food/bun", R"({"components": [{"type": "test.Probe", "rule": null}]})");
  game.Open(R"({"objects": [{"name": "Bun", "template": "food/bun", "components": [
      {"type": "test.Probe", "rule": {"type": "test.NestedRule", "amount": 3}, "slices": [{"thickness": 2}]}]}]})");
  ASSERT_TRUE(game.Get<Probe>("Bun")->rule);
  EXPECT_EQ(game.Get<Probe>("Bun")->rule->amount, 3);
}

class Kit : public Component {
  REFLECTED(Kit)
 public:
  // Holds a template and not an object: nothing of it stands in the scene until it is
  // instantiated.
  Ref<Template> piece;
};
REFLECT(Kit, Component, piece)

TEST_F(Objects, ATemplateWrittenInPlaceMayStartFromAnother) {
  TestGame game;
  Resources::AddData("food/bun", R"({"components": [{"type": "test.Probe", "force": 2, "target": "Seeds"}],
      "children": [{"name": "Seeds"}]})");
  game.Open(R"({"objects": [{"name": "Kit", "components": [{"type": "test.Kit",
      "piece": {"template": "food/bun", "name": "Half", "components": [{"type": "test.Probe", "force": 9}]}}]}]})");
  const SceneObject* half = Scenes::Current().Services().Instantiate(game.Get<Kit>("Kit")->piece.Get());
  ASSERT_TRUE(half && half->Get<Probe>());
  // The piece's own force wins over the 2 of its base, while the target and the child come from
  // the base.
  EXPECT_EQ(half->Get<Probe>()->force, 9);
  EXPECT_EQ(half->Get<Probe>()->target, half->Find("Seeds"));
}

TEST_F(Objects, AHiddenObjectDoesntCoverAnotherOfItsName) {
  TestGame game;
  game.Open(R"({"objects": [{"name": "Table", "children": [{"name": "Plate", "active": false},
      {"name": "Tray", "children": [{"name": "Plate"}]}]}]})");
  // The hidden plate comes first in the tree. An ordinary search passes over it, and one that
  // includes hidden objects finds it.
  EXPECT_EQ(game.World().FindObject("Plate"), game.Find("Tray")->Find("Plate"));
  EXPECT_EQ(game.World().FindObject("Plate", true), game.Find("Table")->Find("Plate"));
}

/// Leaves crumbs behind when it goes.
class Crumbling : public Component {
  REFLECTED(Crumbling)
 protected:
  // Creates an object while its own scene is being taken down, so clearing the scene must also
  // catch what appears during the clearing.
  void OnDisable() override { SceneObject::Create("Crumbs"); }
};
REFLECT(Crumbling, Component)

TEST_F(Objects, NothingButWhatIsKeptOutlivesTheScene) {
  TestGame game;
  game.Open(R"({"objects": [{"name": "Bread", "components": [{"type": "test.Crumbling"}]}, {"name": "Radio"}]})");
  // Kept objects survive the change of scene; the bread must go, and its crumbs with it.
  World::KeepAcrossScenes(game.Find("Radio"));
  game.Open(R"({"objects": [{"name": "Garden"}]})");
  EXPECT_TRUE(game.Find("Garden") && game.Find("Radio"));
  EXPECT_FALSE(game.Find("Bread") || game.Find("Crumbs"));
}

TEST_F(Objects, AFailingListenerDoesntKeepTheNextSceneFromOpening) {
  TestGame game;
  game.Open(R"({"objects": [{"name": "Radio"}]})");
  World::KeepAcrossScenes(game.Find("Radio"));
  const auto fail = [](const std::string&) { throw std::runtime_error("torn"); };
  // The listeners belong to the radio, which is kept, so they still have a living owner both when
  // the old scene unloads and when the new one has loaded.
  Scenes::Current().OnUnloading += {game.Find("Radio"), fail};
  Scenes::Current().OnLoaded += {game.Find("Radio"), fail};
  game.Open(R"({"objects": [{"name": "Garden"}]})");
  EXPECT_TRUE(game.Find("Garden"));
  game.Frame();
  // Removes the failing listener, so that no later unloading calls it again.
  Scenes::Current().OnUnloading.Clear();
  EXPECT_TRUE(game.log.Saw("torn"));
}

TEST_F(Objects, WhatLiesBelowIsOnTheSameLayer) {
  TestGame game;
  Resources::AddData("layers", R"(["Ui", "Food"])");
  // Reads the list that was just added, so it comes after AddData and before a scene that uses the
  // names.
  Layers::Load();
  game.Open(R"({"objects": [{"name": "Button", "layer": "Ui", "children": [{"name": "Icon"},
      {"name": "Bun", "layer": "Food"}, {"name": "Room", "layer": "Default"}]}]})");
  // The icon names no layer and takes the button's. The other two name their own, and "Default"
  // counts as a choice although it isn't in the list.
  for (const auto& [name, layer] : {std::pair("Icon", "Ui"), {"Bun", "Food"}, {"Room", "Default"}}) {
    EXPECT_EQ(Layers::Name(game.Find(name)->Layer()), layer) << name;
  }
  // The parent's layer also goes to objects made from code.
  EXPECT_EQ(SceneObject::Create("Label", game.Find("Button"))->Layer(), Layers::Find("Ui"));
}

class Recipe : public Asset {
  REFLECTED(Recipe)
 public:
  int steps = 0;
  Ref<Recipe> next;
};
REFLECT(Recipe, Asset, steps, next)

class Reader : public Component {
  REFLECTED(Reader)
 public:
  Ref<Recipe> recipe;
};
REFLECT(Reader, Component, recipe)

TEST_F(Objects, AnAssetIsSharedInASceneAndFreshInTheNext) {
  TestGame game;
  Resources::AddData("recipes/one", R"({"steps": 1, "next": "recipes/two"})");
  // The two recipes refer to each other, so loading one must hand out the one already begun
  // instead of reading it again without end.
  Resources::AddData("recipes/two", R"({"steps": 2, "next": "recipes/one"})");
  const char* scene = R"({"objects": [{"name": "A", "components": [{"type": "test.Reader", "recipe": "recipes/one"}]},
      {"name": "B", "components": [{"type": "test.Reader", "recipe": "recipes/two"}]}]})";
  game.Open(scene);
  game.Get<Reader>("A")->recipe->steps = 10;
  // B goes from the second recipe back to the first and sees the change made through A: both hold
  // the same object.
  EXPECT_EQ(game.Get<Reader>("B")->recipe->next->steps, 10);
  game.Open(scene);
  // The next scene reads the asset anew, so changes made during play don't carry over.
  EXPECT_EQ(game.Get<Reader>("A")->recipe->steps, 1);
}

TEST_F(Objects, AnAssetIsTheSameByItsPathAndByItsBareName) {
  const std::filesystem::path folder = PrivateFolder() / "recipes of a test";
  std::filesystem::create_directories(folder / "steps");
  // The name has a dot and brackets of its own: what follows the dot is no extension, and the
  // brackets stand for themselves.
  std::ofstream(folder / "steps" / "1.[Hub]Step.json") << R"({"steps": 1})";
  std::ofstream(folder / "steps" / "Soup.json") << R"({"steps": 1})";
  std::ofstream(folder / "Soup.json") << R"({"steps": 2})";
  // Cut off in the middle, so it can't be parsed.
  std::ofstream(folder / "steps" / "Broken.json") << R"({"steps": )";
  TestGame game(TestGame::With::Nothing, {.resources = {folder}});
  game.Open(R"({"objects": [{"name": "A", "components": [{"type": "test.Reader", "recipe": "1.[Hub]Step"}]},
      {"name": "B", "components": [{"type": "test.Reader", "recipe": "steps/1.[Hub]Step"}]},
      {"name": "C", "components": [{"type": "test.Reader", "recipe": "Broken"}]},
      {"name": "D", "components": [{"type": "test.Reader", "recipe": "Soup"}]}]})");
  ASSERT_TRUE(game.Get<Reader>("A")->recipe && game.Get<Reader>("D")->recipe);
  // Two files bear this name; the bare name means the one directly in the resource folder, with 2
  // steps, and not the one below.
  EXPECT_EQ(game.Get<Reader>("D")->recipe->steps, 2);
  EXPECT_EQ(game.Get<Reader>("A")->recipe, game.Get<Reader>("B")->recipe);
  // A file that can't be read leaves the reference empty, and both the file and the field that
  // wanted it are named in the log.
  EXPECT_FALSE(game.Get<Reader>("C")->recipe);
  EXPECT_TRUE(game.log.Saw("Broken.json is no valid data file"));
  EXPECT_TRUE(game.log.Saw("\"Broken\" is no test.Recipe"));
}

TEST_F(Objects, AMethodGetsACompletionCallbackOnceEvenWhenItFails) {
  TestGame game;
  game.Open(R"({"objects": [{"name": "A", "components": [{"type": "test.Probe", "whenTapped": "A:RingThen"}]},
      {"name": "B", "components": [{"type": "test.Probe", "whenTapped": "A:Ring"}]}]})");
  int done = 0;
  // RingThen runs the callback itself, while Ring doesn't take one, so the operation must run it
  // after the call. Either way it comes once, which makes 2. Both operations ring A, hence its
  // count of 2.
  const Action<> count{game.Find("A"), [&] { ++done; }};
  game.Get<Probe>("A")->whenTapped(count);
  game.Get<Probe>("B")->whenTapped(count);
  EXPECT_EQ(done, 2);
  EXPECT_EQ(game.Get<Probe>("A")->rung, 2);
}

TEST_F(Objects, DotsChooseTheOverloadThatCallsBack) {
  TestGame game;
  // As the text holds a closing parenthesis and a quote side by side, the raw string has its own
  // delimiter.
  game.Open(R"json({"objects": [{"name": "A", "components": [{"type": "test.Probe", "whenTapped": "A:Knock"}]},
      {"name": "B", "components": [{"type": "test.Probe", "whenTapped": "A:Knock(...)"}]}]})json");
  // The bare name means the version without parameters, and the three dots mean the one that takes
  // a callback.
  EXPECT_FALSE(game.Get<Probe>("A")->whenTapped.TakesCompletion());
  EXPECT_TRUE(game.Get<Probe>("B")->whenTapped.TakesCompletion());
}

TEST_F(Objects, WhoeverWaitsForSomethingThatIsDestroyedGoesOn) {
  TestGame game;
  game.Open(R"({"objects": [{"name": "Bell"}, {"name": "Cook", "components": [
      {"type": "test.Probe", "whenTapped": "Cook:RingLater"}]}]})");
  int done = 0;
  // Cook merely keeps the callback, so nothing has called it after a frame. The callback belongs
  // to the bell, which outlives Cook, so it can still run when Cook is destroyed.
  game.Get<Probe>("Cook")->whenTapped({game.Find("Bell"), [&] { ++done; }});
  game.Frame();
  EXPECT_EQ(done, 0);
  World::Destroy(game.Find("Cook"));
  game.Frame();
  game.Frame();
  // Once, and not again in the second frame.
  EXPECT_EQ(done, 1);
}

TEST(Writing, WhatIsWrittenReadsBack) {
  NestedRule rule;
  rule.amount = 3;
  rule.inner.push_back(std::make_unique<Rule>());
  rule.inner.push_back(std::make_unique<NestedRule>());
  const std::string text = Writing::ToText(rule);
  // A type is written only where the object's class differs from the declared one: the plain Rule
  // has none, the NestedRule has. Base fields come before those of the derived class, and an empty
  // list is still written.
  EXPECT_EQ(text, R"({
  "amount": 3,
  "inner": [
    {
      "amount": 0
    },
    {
      "$type": "test.NestedRule",
      "amount": 0,
      "inner": []
    }
  ]
})");
  Slice slice;
  slice.thickness = NAN;
  slice.filling = Filling::Onion;
  // JSON has no number for NaN, so it is written as text. An enum value is written by its name, so
  // its number doesn't show in the data.
  EXPECT_EQ(Writing::ToText(slice), "{\n  \"thickness\": \"NaN\",\n  \"filling\": \"Onion\"\n}");
}

}  // namespace test
