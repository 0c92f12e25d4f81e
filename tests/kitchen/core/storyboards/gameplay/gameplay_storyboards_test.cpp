#include <gtest/gtest.h>

#include "app/loading/level_changer.h"
#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "gameplays/input/base_input_item.h"
#include "gameplays/tutorial/tutorial_controller_3d.h"
#include "kitchen/core/storyboards/gameplay/distance_gameplay_storyboards.h"
#include "kitchen/core/storyboards/gameplay/drag_n_drop_gameplay_storyboards.h"
#include "kitchen/core/storyboards/gameplay/hold_gameplay_storyboard.h"
#include "kitchen/core/storyboards/gameplay/painting_gameplay_storyboard.h"
#include "kitchen/core/storyboards/gameplay/swype_gameplay_storyboard.h"
#include "kitchen/core/storyboards/gameplay/tap_gameplay_storyboards.h"
#include "tests/kit/kitchen_game.h"
#include "tests/rehearsal/child/child.h"

namespace GameplayStepsTest {

using namespace Kitchen;
using namespace Gameplays;
using engine::Ref;
using engine::SceneObject;
using InputManager::BaseInputItem;
using InputManager::InputItems;

SceneObject* Thing(std::string_view name) {
  return engine::World::Current().FindObject(name, true);
}

bool breaks = false;

/// While `breaks` is set, it throws when its mini-game has begun.
template <class Base>
class Breakable : public Base {
 protected:
  void StartGameplay() override {
    Base::StartGameplay();
    if (breaks) throw std::runtime_error("a broken prop");
  }
};

class Tap : public Breakable<AbstractTapGameplayStoryboard> {
  REFLECTED(Tap)
 protected:
  InputItems Items() override { return {Thing("Tomato")->Get<BaseInputItem>()}; }
  TutorialSettings GetTutorialSettings() override {
    if (!_hinted) return std::nullopt;
    return Gameplays::Common::GameplayTutorialSettings(ShakeTutorialLayerSettings({Thing("Tomato")}, 1), std::nullopt);
  }

 private:
  bool _hinted = false;
};
REFLECT(Tap, AbstractTapGameplayStoryboard, _hinted)

class TapsItself : public Tap {
  REFLECTED(TapsItself)
 protected:
  bool AllowAutoPlay() const override { return true; }
};
REFLECT(TapsItself, Tap)

class Choose : public Breakable<AbstractTapOneOfManyGameplayStoryboard<std::string>> {
  REFLECTED(Choose)
 public:
  std::vector<std::string> picked;

 protected:
  Choices GetInputItems() override {
    Choices choices;
    for (const std::string& name : _offered) choices.emplace_back(name, Thing(name)->Get<BaseInputItem>());
    return choices;
  }
  void PickInner(const Choice& choice) override { picked.push_back(choice.first); }

 private:
  std::vector<std::string> _offered{"Tomato", "Onion"};
};
REFLECT(Choose, BaseTapGameplayStoryboard, _offered)

class Stroke : public Breakable<AbstractSwypeGameplayStoryboard> {
  REFLECTED(Stroke)
 protected:
  Swipe::SwipeGameplayComponentsSettings SwipeGameplayComponentsSettings() override {
    return {Thing("Tomato")->Get<engine::Collider>(), Thing("High"),
            std::make_shared<Swipe::FloatTargetVectorGetter>(90)};
  }
};
REFLECT(Stroke, AbstractSwypeGameplayStoryboard)

class Pour : public Breakable<AbstractHoldGameplayStoryboard> {
  REFLECTED(Pour)
 protected:
  InputItems Items() override { return {Thing("Tomato")->Get<BaseInputItem>()}; }
};
REFLECT(Pour, AbstractHoldGameplayStoryboard)

class Rub : public Breakable<AbstractTraceDistanceGameplayStoryboard> {
  REFLECTED(Rub)
 public:
  std::vector<float> reported;
  float gained = 0;

 protected:
  Ref<SceneObject> TipWp() override { return Thing("High"); }
  void ProgressUpdated(float progress) override { reported.push_back(progress); }
  void ProgressDelta(float delta) override { gained += delta; }
};
REFLECT(Rub, AbstractTraceDistanceGameplayStoryboard)

class Grate : public Breakable<AbstractDragDistanceGameplayStoryboard> {
  REFLECTED(Grate)
 protected:
  Ref<DragDistance::DragObject> ObjectToDrag() override { return Thing("Cheese")->Get<DragDistance::DragObject>(); }
  Ref<SceneObject> Limiter1() override { return Thing("High"); }
  Ref<SceneObject> Limiter2() override { return Thing("Low"); }
  Ref<SceneObject> TipWp() override { return Thing("High"); }
};
REFLECT(Grate, AbstractDragDistanceGameplayStoryboard)

class Spread : public AbstractPaintingGameplayStoryboard {
  REFLECTED(Spread)
 public:
  int fades = 0;

 protected:
  Ref<Painting::PaintingObject> PaintingObject() override { return Thing("Coat")->Get<Painting::PaintingObject>(); }
  void PreCompleteAction() override { ++fades; }
};
REFLECT(Spread, AbstractPaintingGameplayStoryboard)

template <class Base>
class OntoThePlate : public Base {
 protected:
  Ref<DragNDrop::DragPlane> DragPlane() override { return Thing("Air")->Get<DragNDrop::DragPlane>(); }
  Ref<DragNDrop::DropTarget> DropTarget() override { return Thing("Plate")->Get<DragNDrop::DropTarget>(); }
};

class Carry : public Breakable<OntoThePlate<AbstractDragNDropGameplayStoryboard>> {
  REFLECTED(Carry)
 protected:
  Ref<DragNDrop::DragObject> DragObject() override { return Thing("Leaf")->Get<DragNDrop::DragObject>(); }
};
REFLECT(Carry, AbstractDragNDropGameplayStoryboard)

class CarryAll : public OntoThePlate<AbstractDragNDropGroupGameplayStoryboard> {
  REFLECTED(CarryAll)
 public:
  std::vector<double> landings;

 protected:
  std::vector<Ref<DragNDrop::DragObject>> DragObjects() override { return _things; }
  Events GetEvents(Ref<DragNDrop::DragObject>) override {
    return {{DragNDrop::DragNDropGameplayController::EventType::Complete,
             {this, [this] { landings.push_back(engine::Time::Now()); }}}};
  }

 private:
  std::vector<Ref<DragNDrop::DragObject>> _things;
};
REFLECT(CarryAll, AbstractDragNDropGroupGameplayStoryboard, _things)

class GameplaySteps : public testing::Test {
 protected:
  /// "Step" is of this class and has these members; "Plain" is a tap without hints, "End" stays.
  void Cook(const std::string& type, const std::string& members = "", const char* recipe = R"(["Step", "End"])") {
    const std::string ball = R"("components": [{"type": "engine.BallCollider", "_radius": 0.06}, )";
    const std::string item = ball + R"({"type": "InputManager.BaseInputItem", "_colliders": ["."]}]},)";
    const std::string carried = ball + R"({"type": "Gameplays.DragNDrop.DragObject"}]},)";
    game.CookOnStage(R"(
      {"name": "Tomato", "position": [-0.3, 0.1, 0], "children": [{"name": "Skin"}], )" +
                         item + R"(
      {"name": "Onion", "position": [-0.1, 0.1, 0], )" +
                         item + R"(
      {"name": "Leaf", "position": [-0.3, -0.15, 0], )" +
                         carried + R"(
      {"name": "Ring", "position": [-0.1, -0.15, 0], )" +
                         carried + R"(
      {"name": "Air", "layer": "DragPlane", "components": [
        {"type": "engine.BoxCollider", "_size": [2, 2, 0.001]}, {"type": "Gameplays.DragNDrop.DragPlane"}]},
      {"name": "Plate", "layer": "DragTarget", "position": [0.3, -0.1, 0], "components": [
        {"type": "engine.BallCollider", "_radius": 0.1}, {"type": "Gameplays.DragNDrop.DropTarget"}]},
      {"template": "gameplays/painting/paint_layer", "name": "Coat", "position": [5, 0, 0]},
      {"name": "Cheese", "components": [{"type": "Gameplays.DragDistance.DragObject"}]},
      {"name": "High", "position": [0.1, 0.1, 0]}, {"name": "Low", "position": [0.1, -0.1, 0]},
      {"name": "Close", "active": false, "position": [0, 0, -1], "components": [{"type": "engine.VirtualCamera"}]},
      {"name": "End", "components": [{"type": "Kitchen.BaseStoryBoard"}]},
      {"name": "Pause", "components": [{"type": "Kitchen.BaseStoryBoard"}]},
      {"name": "Plain", "components": [{"type": "GameplayStepsTest.Tap"}]},
      {"name": "Twice", "components": [{"type": "Kitchen.SequenceStoryBoard", "_sequence": ["Step", "Step"]}]},
      {"name": "Around", "components": [{"type": "Kitchen.ParallelStoryBoard", "_group": ["Twice"]}]},
      {"name": "Step", "components": [
        {"type": "Kitchen.KitchenCameraTransition", "_cameraBehaviors": [{"cut": "Close"}, {"delay": 0.5}]},
        {"type": "GameplayStepsTest.)" +
                         type + R"(", "_step": {"bars": "Hide"})" + members + "}]}",
                     recipe);
  }
  bool IsPlayedUpTo(std::size_t steps) {
    return child.PlayUntil([&] { return game.steps.size() >= steps; }, 15);
  }

  KitchenGame game;
  Rehearsal::Child child;
};

class EveryGameplayStep : public GameplaySteps, public testing::WithParamInterface<const char*> {};

TEST_P(EveryGameplayStep, WaitsForTheChildEachTimeAndExitsOnce) {
  Cook(GetParam(), "", R"(["Step", "Step", "End"])");
  for (std::size_t step = 1; step <= 2; ++step) {
    child.Wait(5);
    ASSERT_EQ(game.steps.size(), step);
    ASSERT_TRUE(IsPlayedUpTo(step + 1));
  }
  child.Wait(2);
  EXPECT_EQ(game.steps.back(), "End");
  EXPECT_FALSE(game.IsFinished());
  EXPECT_FALSE(game.Service<TutorialController3D>()->IsActive());
  EXPECT_EQ(child.Complaints(), "");
}

TEST_P(EveryGameplayStep, ASkipFromOutsideEndsOnlyTheOneThatRuns) {
  Cook(GetParam(), "", R"(["Around", "End"])");
  for (int run = 0; run < 2; ++run) {
    child.Wait(1);
    ASSERT_EQ(game.steps.back(), "Around");
    game.Get<AbstractStoryBoard>("Around")->Skip();
  }
  child.Wait(2);
  EXPECT_EQ(game.steps.back(), "End");
  EXPECT_FALSE(game.IsFinished());
  EXPECT_FALSE(Rehearsal::FindOffer());
}

TEST_P(EveryGameplayStep, OneThatBreaksAtItsStartIsNotInTheWayOfTheNext) {
  breaks = true;
  Cook(GetParam(), "", R"(["Step", "Pause", "Step", "End"])");
  child.Wait(1);
  breaks = false;
  ASSERT_EQ(game.steps.back(), "Pause");
  EXPECT_TRUE(game.log.Saw("Step, at its start: a broken prop"));
  EXPECT_FALSE(game.Service<TutorialController3D>()->IsActive());
  EXPECT_FALSE(Rehearsal::FindOffer());
  game.Get<AbstractStoryBoard>("Pause")->Exit();
  child.Wait(2);
  ASSERT_EQ(game.steps.size(), 3u);
  EXPECT_TRUE(IsPlayedUpTo(4));
}

TEST_P(EveryGameplayStep, TheChildMayLeaveInTheMiddleOfIt) {
  Cook(GetParam());
  child.Wait(2);
  child.Stroke({300, 300}, {320, 300});
  child.Tap(game.PlaceOf(*game.Find("BackButton")));
  child.Wait(1);
  ASSERT_TRUE(game.Find("LeaveButton"));
  child.Tap(game.PlaceOf(*game.Find("LeaveButton")));
  EXPECT_TRUE(
      child.WaitUntil([&] { return game.Service<App::LevelChanger>()->CurrentLevel() == App::LevelId::Village; }));
  child.Wait(1);
  EXPECT_FALSE(game.IsFinished());
}

INSTANTIATE_TEST_SUITE_P(GameplaySteps, EveryGameplayStep,
                         testing::Values("Tap", "Choose", "Stroke", "Pour", "Rub", "Grate", "Carry"));

TEST_F(GameplaySteps, APaintingStepHearsOfItsFadeBeforeItExits) {
  Cook("Spread");
  game.Find("Close")->SetPosition({5, 0.3f, -0.2f});
  game.Find("Close")->SetEulerAngles({56, 0, 0});
  ASSERT_TRUE(child.PlayUntil([&] { return game.Get<Spread>("Step")->fades > 0; }, 30));
  EXPECT_EQ(game.steps.size(), 1u);
  EXPECT_TRUE(game.Reaches("End", 5));
  EXPECT_EQ(game.Get<Spread>("Step")->fades, 1);
}

TEST_F(GameplaySteps, TheTappedOneOfManyIsPickedAndTheOthersAreOff) {
  Cook("Choose");
  child.Wait(1);
  const engine::vec2 tomato = child.Aim(*game.Get<engine::Collider>("Tomato"));
  child.Tap(child.Aim(*game.Get<engine::Collider>("Onion")));
  child.Tap(tomato);
  child.Wait(1);
  EXPECT_EQ(game.Get<Choose>("Step")->picked, std::vector<std::string>{"Onion"});
  EXPECT_EQ(game.steps.size(), 2u);
}

TEST_F(GameplaySteps, OnlyAMiniGameThatMayPlayItselfLetsTheStepsAroundItDoSo) {
  for (const auto& [type, allowed] : {std::pair{"Tap", false}, {"Choose", false}, {"TapsItself", true}}) {
    Cook(type);
    EXPECT_EQ(game.Get<AbstractStoryBoard>("Around")->GetAllowAutoPlay(), allowed) << type;
    EXPECT_FALSE(game.Get<AbstractStoryBoard>("End")->GetAllowAutoPlay());
  }
}

TEST_F(GameplaySteps, NothingToChooseOrToCarryIsNoDeadEnd) {
  Cook("Choose", R"(, "_offered": [])");
  EXPECT_TRUE(game.Reaches("End", 2));
  Cook("CarryAll");
  EXPECT_TRUE(game.Reaches("End", 2));
}

TEST_F(GameplaySteps, AGroupIsOverASecondAfterItsLastThing) {
  Cook("CarryAll", R"(, "_things": ["Leaf", "Ring"])");
  ASSERT_TRUE(IsPlayedUpTo(2));
  const std::vector<double>& landings = game.Get<CarryAll>("Step")->landings;
  ASSERT_EQ(landings.size(), 2u);
  EXPECT_NEAR(engine::Time::Now() - landings.back(), 1, 0.15);
}

TEST_F(GameplaySteps, TheFoodFollowsTheProgressFromNoughtAtEveryEntry) {
  Cook("Rub", "", R"(["Step", "Step", "End"])");
  Rub& rub = *game.Get<Rub>("Step");
  for (std::size_t step = 1; step <= 2; ++step) {
    ASSERT_TRUE(IsPlayedUpTo(step + 1));
    ASSERT_GT(rub.reported.size(), 10u);
    EXPECT_TRUE(std::ranges::is_sorted(rub.reported));
    EXPECT_LT(rub.reported.front(), 0.1f);
    EXPECT_GT(rub.reported.back(), 0.9f);
    EXPECT_NEAR(std::exchange(rub.gained, 0), rub.reported.back(), 0.001f);
    rub.reported.clear();
  }
}

TEST_F(GameplaySteps, HintsComeInTheirOwnStepOnly) {
  Cook("Tap", R"(, "_hinted": true)", R"(["Step", "Plain", "End"])");
  const auto wiggles = [&] {
    const engine::mat4 atRest = game.Find("Skin")->WorldMatrix();
    return child.WaitUntil([&] { return game.Find("Skin")->WorldMatrix() != atRest; }, 12);
  };
  EXPECT_TRUE(wiggles());
  ASSERT_TRUE(IsPlayedUpTo(2));
  child.Wait(1);
  EXPECT_FALSE(wiggles());
}

}  // namespace GameplayStepsTest
