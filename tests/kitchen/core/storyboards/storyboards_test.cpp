#include <gtest/gtest.h>

#include "app/loading/level_changer.h"
#include "app/saves/saves_service.h"
#include "engine/data/codecs.h"
#include "gameplays/camera/main_camera_controller.h"
#include "kitchen/core/kitchen_scene_controller.h"
#include "kitchen/core/kitchen_state_machine.h"
#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "tests/kit/kitchen_game.h"
#include "ui/animations/animation_element.h"
#include "ui/popups/popup_manager.h"

namespace StoryboardsTest {

using namespace Kitchen;
using Events = std::vector<std::string>;

Events events;
std::function<std::string()> sight;  // what else is noted with each event

void Note(const std::string& event) {
  events.push_back(sight ? event + sight() : event);
}

/// Notes its hooks, and stays until it is told to exit.
class Noting : public BaseStoryBoard {
  REFLECTED(Noting)
 public:
  void Hook() { Note("hook"); }
  void Await(engine::Action<> done) { awaited = done; }

  engine::Action<> awaited;

 protected:
  bool CheckForAutoSkip() override {
    Note("CheckForAutoSkip");
    return _skips;
  }
  void EnterInner() override { Note("EnterInner"); }
  void EnterComplete() override { Note(EnterCompleted() ? "EnterComplete" : "EnterComplete too early"); }
  void ExitInner() override { Note("ExitInner"); }

 private:
  bool _skips = false;
};
REFLECT(Noting, BaseStoryBoard, _skips, Hook, Await)

/// Its work is done when it is asked for the third time.
class TwoPasses : public Storyboards::AbstractDynamicQueueStoryBoard {
  REFLECTED(TwoPasses)
 protected:
  bool IsCompleted() const override { return _asked++ >= _passes; }

 private:
  int _passes = 2;
  mutable int _asked = 0;
};
REFLECT(TwoPasses, AbstractDynamicQueueStoryBoard, _passes)

/// Its station is not in the kitchen.
class Broken : public Storyboards::AbstractPrepareCookingPhaseStoryboard {
  REFLECTED(Broken)
 protected:
  void Prepare() override { throw std::runtime_error("no mincer"); }
  void ExitInner() override { throw std::runtime_error("no board"); }
};
REFLECT(Broken, AbstractPrepareCookingPhaseStoryboard)

/// What it needs is not in the kitchen.
class Lacking : public BaseStoryBoard {
  REFLECTED(Lacking)
 protected:
  bool CheckForAutoSkip() override {
    if (_asks) throw std::runtime_error("no knife");
    return false;
  }
  void EnterComplete() override {
    if (_exits) Exit();
    throw std::runtime_error("no knife");
  }

 private:
  bool _asks = false, _exits = false;
};
REFLECT(Lacking, BaseStoryBoard, _asks, _exits)

class Storyboard : public testing::Test {
 protected:
  ~Storyboard() override { sight = nullptr; }

  /// With a last step, "End", that stays.
  void Cook(const std::string& objects, const std::string& steps) {
    events.clear();
    game.CookOnStage(objects + R"(, {"name": "End", "components": [{"type": "Kitchen.BaseStoryBoard"}]},
        {"name": "Wide", "active": false, "components": [{"type": "engine.VirtualCamera"}]},
        {"name": "Close", "active": false, "components": [{"type": "engine.VirtualCamera"}]})",
                     "[" + steps + R"(, "End"])");
    machine = game.Service<KitchenStateMachine>();
    machine->OnChangeStoryBoard += {&game, [this](const std::string& name) { changes.push_back(name); }};
  }
  static std::string Plain(const std::string& name, const std::string& type, const std::string& rest = "") {
    return engine::Concat(R"({"name": ")", name, R"(", "components": [{"type": ")", type, "\"}]", rest, "}");
  }

  KitchenGame game;
  KitchenStateMachine* machine = nullptr;
  Events changes;
};

TEST_F(Storyboard, OneStepChangeGoesInThisOrder) {
  Cook(R"({"name": "C_Building_End", "components": [
             {"type": "StoryboardsTest.Noting", "_step": {"bars": "Hide"}},
             {"type": "Kitchen.KitchenCameraTransition", "_cameraBehaviors": [{"cut": "Wide"}]}]},
          {"name": "Next", "components": [{"type": "StoryboardsTest.Noting", "_step": {"bars": "Show"}}], "children": [
             {"name": "Shot", "components": [{"type": "Kitchen.KitchenCameraTransition", "_cameraBehaviors": [
               {"cut": "Close"}, {"do": "Next:Hook"}]}]}]})",
       R"("C_Building_End<Salt>", "Next<Egg>")");
  game.Run(2);
  auto& kitchen = *game.Service<KitchenSceneController>();
  auto& cameras = *game.Service<MainCameraController>();
  const auto& backButton = *game.Get<UI::AnimationElement>("BackButton");  // the first to go when the bars come
  machine->OnExitStoryBoard += {&game, [](const std::string& id) { Note("exit " + id); }};
  machine->OnEnterStoryBoard += {&game, [](const std::string& id) { Note("enter " + id); }};
  machine->OnChangeStoryBoard += {&game, [](const std::string& name) { Note("change " + name); }};
  BuildingBurgerSwitcher station(*machine, cameras);
  using Storyboards::BaseSwitcher;
  kitchen.CommonSwitcher().AddSwitcher({BaseSwitcher::At("End"), [] { Note("a later step's switcher"); }});
  kitchen.CommonSwitcher().AddSwitcher({BaseSwitcher::At("Next"), [] { Note("first switcher"); }});
  kitchen.CommonSwitcher().AddSwitcher({BaseSwitcher::AtNextStep(), [] { Note("second switcher"); }});
  station.AddSwitcher({BaseSwitcher::Never(), [] { Note("station's switcher"); }});
  sight = [&] {
    return engine::Concat(": ", engine::EnumName(kitchen.RecipeSequentor().GetParam<ProductId>()),
                          backButton.Showed() ? " buttons" : "", game.Find("Wide")->ActiveSelf() ? " Wide" : "",
                          game.Find("Close")->ActiveSelf() ? " Close" : "");
  };

  events.clear();
  machine->CurrentStoryBoard()->Exit();

  EXPECT_EQ(events, (Events{"ExitInner: Salt buttons Wide",            //
                            "exit C_Building_End: Salt buttons Wide",  //
                            "enter Next: Egg Wide",                    //
                            "CheckForAutoSkip: Egg Wide",              //
                            "change Next/Shot: Egg Wide",              //
                            "first switcher: Egg Wide",                //
                            "second switcher: Egg Wide",               //
                            "station's switcher: Egg Wide",            //
                            "EnterInner: Egg Wide Close",              //
                            "hook: Egg Close",                         //
                            "EnterComplete: Egg Close"}));
}

TEST_F(Storyboard, ASwitcherWaitsForTheNextShotAndABrokenOneStopsNoOther) {
  Cook(Plain("Blind", "StoryboardsTest.Noting") + R"(, {"name": "Seen", "components": [
          {"type": "Kitchen.BaseStoryBoard"},
          {"type": "Kitchen.KitchenCameraTransition", "_cameraBehaviors": [{"cut": "Wide"}, {"cut": "Close"}]}]})",
       R"("Blind", "Seen")");
  auto& switchers = game.Service<KitchenSceneController>()->CommonSwitcher();
  switchers.AddSwitcher({Storyboards::BaseSwitcher::At("Blind"), [] { throw std::runtime_error("a broken prop"); }});
  switchers.AddSwitcher({Storyboards::BaseSwitcher::At("Blind"), [] { Note("switched"); }});
  game.Run(1);
  EXPECT_EQ(std::ranges::count(events, "switched"), 0);
  machine->CurrentStoryBoard()->Exit();
  EXPECT_EQ(std::ranges::count(events, "switched"), 1);
  EXPECT_TRUE(game.log.Saw("a broken prop"));
}

template <class Holder>
std::unique_ptr<Storyboards::BaseSwitchersHolder> MakeHolder(KitchenStateMachine& machine,
                                                             MainCameraController& cameras) {
  return std::make_unique<Holder>(machine, cameras);
}

TEST_F(Storyboard, AStationsSwitchersBecomeDueWithItsOwnClosingStep) {
  Cook(Plain("Only", "Kitchen.BaseStoryBoard"), R"("Only")");
  auto& cameras = *game.Service<MainCameraController>();
  const std::pair<std::string, decltype(&MakeHolder<GrillSwitcher>)> closings[] = {
      {"C_ColdProcessing_End_Zoom", MakeHolder<ColdProcessingSwitcher>},
      {"C_ColdProcessing_End_Character", MakeHolder<ColdProcessingSwitcher>},
      {"C_HotProcessing_Grill_End", MakeHolder<GrillSwitcher>},
      {"C_HotProcessing_Sauces_Universal_End", MakeHolder<SauceSwitcher>},
      {"C_Building_End", MakeHolder<BuildingBurgerSwitcher>}};
  for (const auto& [closing, make] : closings) {
    for (const auto& [exiting, makeOther] : closings) {
      events.clear();
      const auto holder = make(*machine, cameras);
      holder->AddSwitcher({Storyboards::BaseSwitcher::Never(), [] { Note("switched"); }});
      machine->OnExitStoryBoard(exiting);
      EXPECT_TRUE(events.empty());
      cameras.SetBrainBlendDefinition({});
      EXPECT_EQ(events.size(), make == makeOther ? 1u : 0u) << closing << " at " << exiting;
    }
  }
}

TEST_F(Storyboard, ABrokenPropStopsNoStep) {
  Cook(Plain("Unseen", "StoryboardsTest.Broken") + R"(, {"name": "Seen", "components": [
          {"type": "StoryboardsTest.Broken"},
          {"type": "Kitchen.KitchenCameraTransition", "_cameraBehaviors": [{"move": "Wide", "time": 0.5}]}]})",
       R"("Unseen", "Seen")");
  EXPECT_TRUE(game.Reaches("End", 1));
  EXPECT_TRUE(game.log.Saw("at its entry: no mincer"));
  EXPECT_TRUE(game.log.Saw("at its exit: no board"));
}

TEST_F(Storyboard, AStepWhoseStartThrowsIsLeftOut) {
  const std::string lacking = R"("components": [{"type": "StoryboardsTest.Lacking")";
  Cook(R"({"name": "Unseen", )" + lacking + R"(}]}, {"name": "Asks", )" + lacking + R"(, "_asks": true}]},
          {"name": "Exits", )" +
           lacking + R"(, "_exits": true}]}, {"name": "Seen", )" + lacking + R"(},
            {"type": "Kitchen.KitchenCameraTransition", "_cameraBehaviors": [{"move": "Wide", "time": 0.5}]}]})",
       R"("Unseen", "Asks", "Exits", "Seen")");
  ASSERT_TRUE(game.Reaches("End", 1));
  game.Get<AbstractStoryBoard>("Seen")->Exit();  // something that it had begun comes to its end
  EXPECT_EQ(game.steps, (Events{"Unseen", "Asks", "Exits", "Seen", "End"}));
  EXPECT_FALSE(game.IsFinished());
  for (const std::string& step : game.steps) {
    EXPECT_EQ(game.log.Saw(step + ", at its start: no knife"), step != "End") << step;
  }
}

TEST_F(Storyboard, WithoutAMemberADynamicQueueEndsWithItsFirstPass) {
  Cook(Plain("Q", "StoryboardsTest.TwoPasses",
             R"(, "children": [)" +
                 Plain("Inner", "Kitchen.SequenceStoryBoard",
                       R"(, "children": [)" + Plain("Cut", "StoryboardsTest.Lacking") + "]") +
                 R"(, {"name": "Look", "components": [{"type": "Kitchen.SimpleCinemaStoryBoard"},
                    {"type": "Kitchen.KitchenCameraTransition", "_cameraBehaviors": [{"delay": 0.1}]}]}])"),
       R"("Q")");
  ASSERT_TRUE(game.Reaches("End", 1));
  EXPECT_EQ(changes, (Events{"Q/none", "Q/Inner/none", "Q/Inner/Cut/none", "Q/Look/Look", "End/none"}));
  EXPECT_TRUE(game.log.Saw("Q/Inner/Cut, at its start: no knife"));
}

TEST_F(Storyboard, ASkippedStepIsEnteredAndLeftButNeverShown) {
  Cook(R"({"name": "Skipped", "components": [{"type": "StoryboardsTest.Noting", "_skips": true}]})", R"("Skipped")");
  game.Frame();
  EXPECT_EQ(game.steps, (Events{"Skipped", "End"}));
  EXPECT_EQ(events, (Events{"CheckForAutoSkip", "ExitInner"}));
  EXPECT_EQ(changes, (Events{"End/none"}));
}

TEST_F(Storyboard, AShotThatIsToldTwiceToGoOnSkipsNoStep) {
  Cook(R"({"name": "Waits", "components": [
            {"type": "Kitchen.SimpleCinemaStoryBoard"},
            {"type": "Kitchen.KitchenCameraTransition", "_cameraBehaviors": [{"await": "Prop:Await"}]}]}, )" +
           Plain("Prop", "StoryboardsTest.Noting"),
       R"("Waits", "Prop")");
  game.Frame();
  const engine::Action<> done = game.Get<Noting>("Prop")->awaited;
  done();
  done();
  EXPECT_EQ(game.steps, (Events{"Waits", "Prop"}));
}

TEST_F(Storyboard, SequencesPlayTheirChildrenOrTheirListAtEveryEntry) {
  const std::string cinema = "Kitchen.SimpleCinemaStoryBoard";
  Cook(R"({"name": "Outer", "components": [{"type": "Kitchen.SequenceStoryBoard", "_step": {"bars": "Show"}}],
           "children": [)" +
           Plain("Empty", "Kitchen.SequenceStoryBoard") + R"(, {"name": "Prop"},
            {"name": "Inner", "components": [{"type": "Kitchen.SequenceStoryBoard", "_sequence": ["B", "A", "B"]}],
             "children": [)" +
           Plain("A", cinema) + ", " + Plain("B", cinema) + "]}]}",
       R"("Outer", "Outer")");
  game.Frame();
  Events expected;
  for (int entry = 0; entry < 2; ++entry) {
    expected.insert(expected.end(), {"Outer/none", "Outer/Empty/none", "Outer/Inner/none", "Outer/Inner/B/none",
                                     "Outer/Inner/A/none", "Outer/Inner/B/none"});
  }
  expected.push_back("End/none");
  EXPECT_EQ(changes, expected);
  EXPECT_EQ(game.steps, (Events{"Outer", "Outer", "End"}));
}

TEST_F(Storyboard, AParallelOneExitsOnceWithItsLastMember) {
  Cook(Plain("All", "Kitchen.ParallelStoryBoard",
             R"(, "children": [)" + Plain("Quick", "Kitchen.SimpleCinemaStoryBoard") + ", " +
                 Plain("Slow", "Kitchen.BaseStoryBoard") + ", " + Plain("Slower", "Kitchen.BaseStoryBoard") + "]"),
       R"("All", "All")");
  game.Frame();
  for (std::size_t entry = 1; entry <= 2; ++entry) {
    game.Get<BaseStoryBoard>("Slow")->Exit();
    EXPECT_EQ(game.steps.size(), entry);
    game.Get<BaseStoryBoard>("Slower")->Exit();
  }
  game.Get<BaseStoryBoard>("Slower")->Exit();
  EXPECT_EQ(game.steps, (Events{"All", "All", "End"}));
  EXPECT_FALSE(game.IsFinished());
}

TEST_F(Storyboard, ADynamicQueuePlaysWholePassesUntilTheWorkIsDone) {
  const std::string member = R"(, "components": [{"type": "Kitchen.SimpleCinemaStoryBoard"},
      {"type": "Kitchen.KitchenCameraTransition", "_cameraBehaviors": [{"delay": 0.1}]}]})";
  Cook(Plain("Q", "StoryboardsTest.TwoPasses",
             R"(, "children": [{"name": "A")" + member + R"(, {"name": "B")" + member + "]"),
       R"("Q", "Q")");
  ASSERT_TRUE(game.Reaches("End"));
  EXPECT_EQ(changes, (Events{"Q/none", "Q/A/A", "Q/B/B", "Q/A/A", "Q/B/B", "Q/none", "End/none"}));
}

TEST_F(Storyboard, ADynamicQueueThatGetsNowhereFreezesNothing) {
  Cook(Plain("Idle", "StoryboardsTest.TwoPasses") + R"(, {"name": "Endless",
          "components": [{"type": "StoryboardsTest.TwoPasses", "_passes": 1000000}], "children": [)" +
           Plain("Instant", "Kitchen.SimpleCinemaStoryBoard") + "]}",
       R"("Idle", "Endless")");
  game.Run(0.5f);
  EXPECT_TRUE(game.log.Saw("Idle has work left"));
  EXPECT_NEAR(std::ranges::count(changes, "Endless/Instant/none"), 30, 2);
}

TEST_F(Storyboard, TheOrderIsHandedOverOnceAfterTheLastExit) {
  Cook(Plain("Only", "Kitchen.SimpleCinemaStoryBoard"), R"("Only")");
  game.Frame();
  int exits = 0;
  machine->OnExitStoryBoard += {&game, [&](const std::string&) { exits += !game.IsFinished() ? 1 : 100; }};
  game.Get<BaseStoryBoard>("End")->Exit();
  game.Get<BaseStoryBoard>("End")->Exit();
  EXPECT_EQ(exits, 1);
  EXPECT_TRUE(game.IsFinished());
}

TEST_F(Storyboard, NoBackButtonComesBehindTheRating) {
  Cook(R"({"name": "Watched", "components": [{"type": "Kitchen.SimpleCinemaStoryBoard", "_step": {"bars": "Show"}}]})",
       R"("Watched")");
  game.Service<App::SavesService>()->DebugSetCompletedCycles(1);
  game.Run(1);
  game.Get<BaseStoryBoard>("End")->Exit();
  game.Run(31);
  EXPECT_EQ(game.Service<UI::PopupManager>()->LastPopupId(), UI::PopupId::Rate);
  EXPECT_EQ(game.Find("BackButton")->LocalScale().x, 0);
}

TEST_F(Storyboard, BehindTheLoadScreenTheFirstStepWaits) {
  Cook(Plain("First", "StoryboardsTest.Noting"), R"("First")");
  game.Frame();
  auto& levels = *game.Service<App::LevelChanger>();
  events.clear();
  levels.StartLoadLevel(App::LevelId::KitchenBurger, true);
  ASSERT_TRUE(game.RunUntil([&] { return !events.empty(); }));
  EXPECT_FALSE(levels.IsLoadScreenShowed());
  levels.OnLoadScreenHide();
  EXPECT_EQ(events, (Events{"CheckForAutoSkip", "EnterInner", "EnterComplete"}));
}

}  // namespace StoryboardsTest
