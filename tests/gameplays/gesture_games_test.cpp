/*
 * Plays gesture mini-games with simulated fingers and checks that they end once, at low and high
 * frame rates and after disturbances. Counter builds a scene with the things to touch, looks up
 * the controllers, and has start methods that hand a controller its objects and a callback counted
 * in ends. A test starts a game, sends touches through Child or straight through Input, and lets
 * frames run. It then reads ends, progress, colliders, tips and positions.
 */
#include <gtest/gtest.h>

#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/platform/input.h"
#include "engine/tween/sequence.h"
#include "gameplays/drag_distance/drag_distance_gameplay_controller.h"
#include "gameplays/drag_n_drop/drag_n_drop_gameplay_controller.h"
#include "gameplays/hold/simple_hold_gameplay_controller.h"
#include "gameplays/input/base_input_item.h"
#include "gameplays/simple_tap/simple_tap_gameplay_controller.h"
#include "gameplays/swipe/swipe_gameplay_controller.h"
#include "gameplays/tap/tap_gameplay_controller.h"
#include "gameplays/trace_distance/trace_distance_gameplay_controller.h"
#include "gameplays/tutorial/tutorial_controller_3d.h"
#include "sound/sound_manager.h"
#include "tests/kit/mini_game_scene.h"
#include "tests/rehearsal/child/child.h"

/// Opened by one swipe and closed by another.
class SwipedLid : public engine::Component {
  REFLECTED(SwipedLid)
 public:
  // Both have the same type but are filled from their own key in the scene data, so one component
  // can hold two directions.
  Gameplays::Swipe::SerializableSwipeable opening, closing;
};
REFLECT(SwipedLid, Component, opening, closing)

namespace {

using namespace Gameplays;
using engine::Input;
using engine::vec2;
using engine::vec3;
using Rehearsal::Child;

/// Something for every gesture, and each mini-game's start as a step makes it.
struct Counter : MiniGameScene {
  // Leaf and Ring are the two things to drag, and Plate is the one place for both. Top and Bottom,
  // 0.2 apart, give the swipe its direction and the cheese its track.
  Counter()
      : MiniGameScene(R"(
      {"name": "Tomato", "position": [-0.4, 0.15, 0], "components": [{"type": "engine.BallCollider", "_radius": 0.06}, {"type": "InputManager.BaseInputItem", "_colliders": ["."]}]},
      {"name": "Onion", "position": [-0.2, 0.15, 0], "components": [{"type": "engine.BallCollider", "_radius": 0.06}, {"type": "InputManager.BaseInputItem", "_colliders": ["."]}]},
      {"name": "Leaf", "position": [-0.4, -0.2, 0], "components": [{"type": "engine.BallCollider", "_radius": 0.06}, {"type": "Gameplays.DragNDrop.DragObject"}]},
      {"name": "Ring", "position": [-0.2, -0.2, 0], "components": [{"type": "engine.BallCollider", "_radius": 0.06}, {"type": "Gameplays.DragNDrop.DragObject"}]},
      {"name": "Air", "layer": "DragPlane", "components": [{"type": "engine.BoxCollider", "_size": [2, 2, 0.001]}, {"type": "Gameplays.DragNDrop.DragPlane"}]},
      {"name": "Plate", "layer": "DragTarget", "position": [0.3, -0.1, 0], "components": [{"type": "engine.BallCollider", "_radius": 0.1}, {"type": "Gameplays.DragNDrop.DropTarget"}]},
      {"name": "Cheese", "components": [{"type": "Gameplays.DragDistance.DragObject"}]},
      {"name": "Top", "position": [0.1, 0.1, 0]}, {"name": "Bottom", "position": [0.1, -0.1, 0]},
      {"name": "Taps", "active": false, "components": [{"type": "Gameplays.Tap.TapGameplayController"}]})") {}

  // A null name gives an empty list, which the tap and hold games take as a touch anywhere.
  InputManager::InputItems Items(const char* name) {
    return name ? InputManager::InputItems{Get<InputManager::BaseInputItem>(name)} : InputManager::InputItems();
  }
  bool IsTouchable(const char* name) { return Get<engine::Collider>(name)->Enabled(); }

  void StartTap(const char* item) {
    tap->StartGameplay(CountEnd(), {Items(item), SimpleTap::SimpleTapGameplaySerializedSettings()});
  }
  void StartSwipe(bool allowTap = false) {
    const auto down = std::make_shared<Swipe::WpsTargetVectorGetter>(Find("Top"), Find("Bottom"));
    swipe->StartGameplay(CountEnd(), {{Get<engine::Collider>("Tomato"), nullptr, down}, {._allowTap = allowTap}});
  }
  void StartDrag() {
    // Init is called once per thing, before the start; placing Leaf alone doesn't end the game.
    for (const char* name : {"Leaf", "Ring"})
      drag->Init(First<DragNDrop::DragPlane>(), First<DragNDrop::DropTarget>(), Get<DragNDrop::DragObject>(name));
    drag->StartGameplay(CountEnd());
  }
  void StartTrace() {
    trace->Init({});
    trace->StartGameplay(CountEnd());
  }
  void StartHold(const char* item) {
    hold->Init({Items(item), 0.f});
    hold->StartGameplay(CountEnd());
  }
  void StartGrating() {
    grate->Init({{}, First<DragDistance::DragObject>(), Find("Top"), Find("Bottom"), nullptr});
    grate->StartGameplay(CountEnd());
  }

  // The base class is constructed before these initializers run, so the scene is there to be
  // searched. The pointers are borrowed from it.
  SimpleTap::SimpleTapGameplayController* tap = First<SimpleTap::SimpleTapGameplayController>();
  Swipe::SwipeGameplayController* swipe = First<Swipe::SwipeGameplayController>();
  DragNDrop::DragNDropGameplayController* drag = First<DragNDrop::DragNDropGameplayController>();
  TraceDistance::TraceDistanceGameplayController* trace = First<TraceDistance::TraceDistanceGameplayController>();
  Hold::SimpleHoldGameplayController* hold = First<Hold::SimpleHoldGameplayController>();
  DragDistance::DragDistanceGameplayController* grate = First<DragDistance::DragDistanceGameplayController>();
};

// The lambdas capture nothing, which lets them be stored as plain function pointers. The two
// anywhere rows pass null instead of an item.
const struct {
  const char* name;
  void (*start)(Counter&);
} kGames[] = {
    {"tap", [](Counter& counter) { counter.StartTap("Tomato"); }},
    {"tap anywhere", [](Counter& counter) { counter.StartTap(nullptr); }},
    {"swipe", [](Counter& counter) { counter.StartSwipe(); }},
    {"drag", [](Counter& counter) { counter.StartDrag(); }},
    {"trace", [](Counter& counter) { counter.StartTrace(); }},
    {"hold", [](Counter& counter) { counter.StartHold("Tomato"); }},
    {"hold anywhere", [](Counter& counter) { counter.StartHold(nullptr); }},
    {"grate", [](Counter& counter) { counter.StartGrating(); }},
};

// Shared finish for the tests that play a game through: ends has to become 1 and stay there, and
// afterwards no offer, tutorial or tip may remain that would still invite the child.
void ExpectPlayedToItsEnd(Counter& counter, Child& child) {
  EXPECT_TRUE(child.PlayUntil([&] { return counter.ends > 0; }, 12));
  // One more second gives a repeated callback time to show as ends == 2.
  child.Wait(1);
  EXPECT_EQ(counter.ends, 1);
  EXPECT_EQ(child.Complaints(), "");
  EXPECT_FALSE(Rehearsal::FindOffer());
  EXPECT_FALSE(counter.Service<TutorialController3D>()->IsActive());
  EXPECT_FALSE(counter.First<TestTips>()->shown);
}

TEST(GestureGames, EachWaitsForTheChildAndIsPlayedAtAnyFrameRate) {
  for (const auto& game : kGames) {
    for (const float fps : {8.f, 120.f}) {
      SCOPED_TRACE(engine::Concat(game.name, " at ", fps));
      Counter counter;
      Child child(fps);
      game.start(counter);
      child.Wait(5);
      EXPECT_EQ(counter.ends, 0);
      ExpectPlayedToItsEnd(counter, child);
    }
  }
}

TEST(GestureGames, NoMishapLeavesOneStuck) {
  // Each mishap begins with the child's finger down. The last one also leaves it down, so the
  // child has to play on from there.
  const struct {
    const char* name;
    void (*happen)(Counter&, Child&);
  } mishaps[] = {
      {"a second finger outstays the first",
       [](Counter& counter, Child& child) {
         Input::PutFinger(2, counter.At("Ring"));
         child.Wait(0.2f);
         child.Lift();
         Input::MoveFinger(2, counter.At("Plate"));
         child.Wait(0.2f);
         Input::LiftFinger(2, counter.At("Plate"));
       }},
      {"the finger leaves the window",
       [](Counter&, Child& child) {
         child.MoveTo({-300, 900}), child.Lift();
       }},
      {"the system takes the touch",
       [](Counter&, Child& child) { Input::CancelTouches(), child.Wait(0.2f), child.Lift(); }},
      {"the settings open",
       [](Counter& counter, Child& child) { counter.OpenSettings(), child.Lift(), counter.CloseSettings(); }},
      {"time stands still",
       [](Counter&, Child& child) {
         // With scale 0 the finger moves while no game time passes. The scale is global, so it has
         // to be set back before play goes on.
         engine::Time::SetScale(0);
         child.MoveTo({600, 500});
         engine::Time::SetScale(1);
       }},
  };
  for (const auto& game : kGames) {
    for (const auto& mishap : mishaps) {
      SCOPED_TRACE(engine::Concat(game.name, ": ", mishap.name));
      Counter counter;
      Child child(30);
      game.start(counter);
      // The drag game is the one that needs a press on Leaf; Tomato serves all the others.
      const vec2 start = counter.At(counter.drag->InProgress() ? "Leaf" : "Tomato");
      child.Press(start);
      child.MoveTo(start + vec2(30, 10), 0.2f);
      mishap.happen(counter, child);
      ExpectPlayedToItsEnd(counter, child);
    }
  }
}

TEST(GestureGames, AnEndedOneDoesNotEndAgainAndItsCallbackMayStartItAnew) {
  Counter counter;
  counter.hold->Init({});
  // This callback starts a new hold on Onion instead of counting, so ends stays 0 through the
  // first Skip, and the controller has to accept a new start while it is still ending the old one.
  counter.hold->StartGameplay({counter.hold, [&] { counter.StartHold("Onion"); }});
  counter.hold->Skip();
  EXPECT_TRUE(counter.hold->InProgress() && counter.hold->IsRunning());
  EXPECT_TRUE(counter.Service<TutorialController3D>()->IsActive());
  counter.hold->Skip();
  counter.hold->Skip();
  EXPECT_EQ(counter.ends, 1);
}

TEST(GestureGames, OfSeveralTapsEachCallsBackByItself) {
  Counter counter;
  Child child;
  counter.StartTap("Tomato");
  counter.StartTap("Onion");
  child.Tap({640, 100});
  EXPECT_EQ(counter.ends, 0);
  child.Press(counter.At("Onion"));
  child.Wait(0.1f);
  EXPECT_EQ(counter.ends, 1) << "as the finger comes down";
  EXPECT_FALSE(counter.IsTouchable("Onion"));
  EXPECT_TRUE(counter.IsTouchable("Tomato"));
  // BreakAll drops the Tomato tap without its callback: neither this call nor the later tap raises
  // ends from 1.
  counter.tap->BreakAll();
  child.Tap(counter.At("Tomato"));
  EXPECT_EQ(counter.ends, 1);
  EXPECT_FALSE(counter.tap->IsRunning());
}

TEST(GestureGames, ATapIsHeardAtOnceButNotASkippedOne) {
  Counter counter;
  Child child;
  const auto* sounds = counter.Engine().Services().Resolve<Sound::SoundManager>();
  counter.StartTap("Tomato");
  counter.StartTap("Onion");
  // The skip ends the Tomato tap in silence, so the sound found later can only come from the press
  // on Onion.
  counter.tap->SkipFirst();
  EXPECT_FALSE(sounds->IsPlayed("s_Common.Tap"));
  child.Press(counter.At("Onion"));
  child.Wait(0.05f);
  EXPECT_TRUE(sounds->IsPlayed("s_Common.Tap"));
}

TEST(GestureGames, TapsCanBePausedAndSkippedOneByOne) {
  Counter counter;
  Child child;
  counter.StartTap("Tomato");
  counter.StartTap("Onion");
  // The argument is false for paused and true for running, so the tap that follows is ignored.
  counter.tap->SetPauseState(false);
  child.Tap(counter.At("Tomato"));
  EXPECT_EQ(counter.ends, 0);
  counter.tap->SetPauseState(true);
  // SkipFirst takes the oldest tap, Tomato. Skip then ends Onion, and the last SkipFirst finds
  // nothing, which leaves two callbacks.
  counter.tap->SkipFirst();
  EXPECT_TRUE(!counter.IsTouchable("Tomato") && counter.IsTouchable("Onion"));
  counter.tap->Skip();
  counter.tap->SkipFirst();
  EXPECT_EQ(counter.ends, 2);
  EXPECT_FALSE(counter.tap->IsRunning());
}

TEST(GestureGames, AThingThatHopsAsAHintLandsAgainUnlessItIsPressed) {
  for (const bool pressed : {false, true}) {
    Counter counter;
    Child child;
    counter.StartTap("Tomato");
    // 0.15 is Tomato's y in the scene, so this is the height above its resting place.
    const auto height = [&] { return counter.Find("Tomato")->Position().y - 0.15f; };
    counter.tap->ActiveGameplays().front()->PlayTutorial(engine::Sequence::Create());
    ASSERT_TRUE(child.WaitUntil([&] { return height() > 0.01f; }, 1));
    if (pressed) child.Press(counter.At("Tomato"));
    child.Wait(1);
    // One comparison holds both cases: unpressed, the height has to be back within 0.0001;
    // pressed, it has to stay above that.
    EXPECT_EQ(height() > 1e-4f, pressed) << "the step that takes it over moves it on from where it is";
  }
}

TEST(GestureGames, ASwipeIsJudgedByItsStartAndDirection) {
  // The points in way are offsets from the start, not from the point before, with y growing
  // upward. 115 across and 100 down is atan(1.15), about 49 degrees from straight down, and 124
  // across gives about 51, so the limit lies between them.
  const struct {
    const char* what;
    const char* from;
    std::vector<vec2> way;
    bool allowTap, succeeds;
  } cases[] = {
      {"49 degrees off", "Tomato", {{115, -100}}, false, true},
      {"51 degrees off", "Tomato", {{124, -100}}, false, false},
      {"short but right", "Tomato", {{0, -10}}, false, true},
      {"no movement", "Tomato", {}, false, true},
      {"a slip the wrong way", "Tomato", {{0, 10}}, false, false},
      {"the same where taps count", "Tomato", {{0, 10}}, true, true},
      {"up first, then down", "Tomato", {{0, 100}, {0, -200}}, false, true},
      {"down and back within a frame", "Tomato", {{0, -200}, {0, 20}}, false, true},
      {"begun beside it", "Onion", {{-200, -300}}, false, false},
  };
  for (const auto& stroke : cases) {
    Counter counter;
    counter.StartSwipe(stroke.allowTap);
    const vec2 start = counter.At(stroke.from);
    Input::PutFinger(1, start);
    // All samples are put in before a frame runs, so the game gets the whole stroke at once. Down
    // 200 and then back to 20 above the start must still count, so the end point alone can't
    // decide.
    for (const vec2& point : stroke.way) Input::MoveFinger(1, start + point);
    Input::LiftFinger(1, stroke.way.empty() ? start : start + stroke.way.back());
    counter.Run(0.6f);
    EXPECT_EQ(counter.ends, stroke.succeeds ? 1 : 0) << stroke.what;
    EXPECT_EQ(counter.First<TestTips>()->shown.has_value(), !stroke.succeeds) << stroke.what;
    EXPECT_NEAR(std::abs(counter.First<TestTips>()->angle), stroke.succeeds ? 0 : 180, 0.1f) << stroke.what;
  }
}

TEST(GestureGames, OneThingMayHaveSeveralSwipesInItsData) {
  MiniGameScene scene(
      R"({"name": "Lid", "components": [{"type": "engine.BallCollider", "_radius": 0.1}, {"type": "SwipedLid",
      "opening": {"_swipeGameplayComponentsSettings": {"_collider": ".",
        "_targetVectorGetter": {"type": "Gameplays.Swipe.FloatTargetVectorGetter", "_targetAngle": 90}}},
      "closing": {"_swipeGameplayComponentsSettings": {"_collider": ".",
        "_targetVectorGetter": {"type": "Gameplays.Swipe.FloatTargetVectorGetter", "_targetAngle": 270}}}}]})");
  const SwipedLid& lid = *scene.Get<SwipedLid>("Lid");
  // Angle 90 is a swipe to the right, +150 pixels, and 270 one to the left, -150.
  for (const auto& [swipe, way] : {std::pair{&lid.opening, 150.f}, {&lid.closing, -150.f}}) {
    scene.ends = 0;
    scene.First<Swipe::SwipeGameplayController>()->StartGameplay(scene.CountEnd(),
                                                                 {swipe->SwipeGameplayComponentsSettings(), {}});
    // The wrong direction comes first: it has to leave the swipe unfinished yet still open to the
    // right stroke after it.
    for (const float stroke : {-way, way}) {
      const vec2 start = scene.At("Lid"), end = start + vec2(stroke, 0);
      Input::PutFinger(1, start);
      Input::MoveFinger(1, end);
      Input::LiftFinger(1, end);
      scene.Run(0.6f);
      EXPECT_EQ(scene.ends, stroke == way ? 1 : 0) << way;
    }
  }
}

TEST(GestureGames, ADraggedThingGoesHomeUnlessDroppedOnItsPlaceOrTapped) {
  Counter counter;
  Child child;
  counter.StartDrag();
  const vec2 home = counter.At("Leaf");
  child.Press(home);
  child.MoveTo({640, 600});
  child.Wait(0.1f);
  EXPECT_LT(glm::distance(counter.At("Leaf"), vec2(640, 600)), 2);
  child.Lift();
  // It can't be touched while it flies home, so it isn't caught again halfway.
  EXPECT_FALSE(counter.IsTouchable("Leaf"));
  child.Wait(0.4f);
  EXPECT_LT(glm::distance(counter.At("Leaf"), home), 1);

  child.Press(home);
  child.MoveTo({640, 600});
  // Settings that open in mid-drag have to send Leaf home, although the finger lifts while they
  // are open.
  counter.OpenSettings();
  child.Lift();
  counter.CloseSettings();
  child.Wait(0.5f);
  EXPECT_LT(glm::distance(counter.At("Leaf"), home), 1);

  child.Tap(home);
  // After the tap the controller has to leave Leaf alone, or the position set here would be
  // overwritten during the next half second.
  counter.Find("Leaf")->SetPosition(vec3(0));  // as a station would
  child.Wait(0.5f);
  EXPECT_EQ(counter.drag->LastCompletedDragObjectTransform(), counter.Find("Leaf"));
  EXPECT_EQ(counter.Find("Leaf")->Position(), vec3(0));
  EXPECT_FALSE(counter.IsTouchable("Leaf"));
  EXPECT_TRUE(counter.IsTouchable("Plate")) << "the ring still needs it";
  EXPECT_EQ(counter.ends, 0);
}

TEST(GestureGames, TheCirclingArrowsMakeWayWhileTheFingerStirs) {
  Counter counter;
  Child child;
  counter.StartTrace();
  child.Wait(0.2f);
  EXPECT_TRUE(counter.First<TestTips>()->shown);
  child.Press({300, 300});
  child.MoveTo({340, 300}, 0.3f);
  EXPECT_FALSE(counter.First<TestTips>()->shown);
  child.Lift();
  child.Wait(0.2f);
  EXPECT_TRUE(counter.First<TestTips>()->shown) << "a child who stops is shown again what to do";
}

TEST(GestureGames, RubbingCountsFromTheStartAndByEverySample) {
  for (const float fps : {8.f, 120.f}) {
    Counter counter;
    Child child(fps);
    // The controller is active but not started, and strokes and taps made in this state must leave
    // the progress at 0.
    counter.trace->Owner()->SetActive(true);
    counter.trace->Init({});
    child.Stroke({100, 100}, {1100, 500});
    child.Tap({300, 300});
    child.Wait(0.5f);
    EXPECT_EQ(counter.trace->GetCurrentProgress(), 0) << "the camera is still on its way";

    counter.trace->StartGameplay(counter.CountEnd());
    child.Press({300, 300});
    // The finger swings between 300 and 390, eight strokes of 90 pixels, 720 in all. At 8 fps a
    // frame lasts 0.125 s and holds about two strokes of 0.06 s, which end near where they began,
    // so the change from frame to frame would miss most of the way.
    for (int i = 0; i < 8; ++i) child.MoveTo({i % 2 ? 300 : 390, 300}, 0.06f);  // a screen's height: half the way
    child.Lift();
    child.Wait(0.3f);
    EXPECT_NEAR(counter.trace->GetCurrentProgress(), 0.52f, 0.03f) << fps;
    child.Tap({300, 300});
    child.Wait(1);
    EXPECT_NEAR(counter.trace->GetCurrentProgress(), 0.73f, 0.04f) << fps;
    child.Press({300, 300});
    // From about 0.73 a resting finger must not finish within 2 s but has to within 3.5 s.
    EXPECT_FALSE(child.WaitUntil([&] { return counter.ends; }, 2));
    EXPECT_TRUE(child.WaitUntil([&] { return counter.ends; }, 1.5f)) << "a resting finger gets there too";
  }
}

TEST(GestureGames, AHoldRunsOnAfterATapAndNearItsEndButNotIntoTheNextStep) {
  // The cast gives both list entries one type; with a bare nullptr the type could not be deduced.
  for (const char* item : {"Tomato", static_cast<const char*>(nullptr)}) {
    Counter counter;
    Child child;
    counter.StartHold(item);
    // A still touch of 0.3 s is too long for a tap, so its progress falls back to 0, whereas the
    // tap below keeps about 0.2.
    child.Stroke(counter.At("Tomato"), counter.At("Tomato"), 0.3f);
    child.Wait(1);
    EXPECT_EQ(counter.hold->GameplayProgress(), 0);
    child.Tap(counter.At("Tomato"));
    child.Wait(3);
    EXPECT_NEAR(counter.hold->GameplayProgress(), 0.2f, 0.02f);
    EXPECT_EQ(counter.hold->HoldProgress(), 0);

    child.Tap(counter.At("Tomato"));
    // The hold starts while the tap's own run is still going, and the end of that run must not
    // break it off.
    child.Press(counter.At("Tomato"));
    EXPECT_TRUE(child.WaitUntil([&] { return counter.hold->GameplayProgress() > 0.955f; }, 3))
        << "the tap's end lets go";
    // Lifted just above 0.955, the game has to run the rest by itself.
    child.Lift();
    child.Wait(1);
    EXPECT_EQ(counter.ends, 1);

    counter.StartHold(item);
    child.Wait(5);
    EXPECT_EQ(counter.hold->GameplayProgress(), 0);
  }
}

TEST(GestureGames, CheeseKeepsToItsTrackAndItsSpeedAndCoasts) {
  Counter counter;
  Child child;
  counter.StartGrating();
  const engine::SceneObject& cheese = *counter.Find("Cheese");
  EXPECT_LT(glm::distance(cheese.Position(), vec3(0.1f, 0, 0)), 1e-5f);
  child.Stroke({200, 600}, {200, 200}, 0.08f);
  child.Wait(0.5f);
  EXPECT_NEAR(cheese.Position().y, -0.085f, 0.014f) << "4 cm under the finger, as much again by itself";
  // A slow stroke of the same length pushes Cheese against the lower end of its track, where it
  // has to stop at Bottom's y.
  child.Stroke({200, 600}, {200, 200}, 2);
  EXPECT_NEAR(cheese.Position().y, -0.1f, 1e-5f);
  EXPECT_NEAR(counter.grate->CurrentProgress(), 0.1f, 1e-4f);

  // Distance adds up: 0.1 so far plus 0.05 - (-0.1) = 0.15 gives 0.25, while Cheese itself stays
  // where it is.
  counter.First<DragDistance::DragObject>()->UpdateCurrentDistance(0.05f);  // 15 cm from where it stands
  EXPECT_NEAR(counter.grate->CurrentDistance(), 0.25f, 1e-4f);
  EXPECT_NEAR(cheese.Position().y, -0.1f, 1e-5f);
}

TEST(GestureGames, TapGoalsCountGroupByGroup) {
  for (const bool manual : {false, true}) {
    Counter counter;
    Child child;
    auto* game = counter.First<Tap::TapGameplayController>();
    // Tomato twice forms the first group and Onion once the second. The two early Onion taps come
    // before their group's turn, so they don't count and one more is needed at the end.
    const auto goals =
        Tap::MakeTapSequence({{{{counter.Find("Tomato"), 2}}, true}, {{{counter.Find("Onion"), 1}}, false}}, manual);
    game->AddTap(goals);
    game->StartGameplay(counter.CountEnd());
    for (const char* name : {"Onion", "Tomato", "Onion", "Tomato"}) child.Tap(counter.At(name));
    EXPECT_EQ(counter.ends, 0);
    // In manual mode the test moves the groups on itself before the last tap.
    if (manual) goals->SwitchToNextTap(), goals->SwitchToNextTap();
    child.Tap(counter.At("Onion"));
    EXPECT_EQ(counter.ends, 1);
    game->Dispose(false);
    EXPECT_FALSE(counter.IsTouchable("Tomato"));
  }
}

}  // namespace
