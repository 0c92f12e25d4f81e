/*
 * Puts creatures and the objects they use into a yard built from JSON, lets time pass and checks
 * what they did. Behaviour trees and state machines report through one shared string in the yard,
 * so a single comparison shows which steps ran and in what order. The helper functions put
 * together the JSON of trees and nodes, and the game class widens short type names before it opens
 * the scene. Other tests drive the activity objects and the animation handler directly and read
 * their state.
 */
#include <gtest/gtest.h>

#include "engine/animation/animator.h"
#include "engine/behavior/behavior_tree.h"
#include "engine/container/signal_bus.h"
#include "engine/data/codecs.h"
#include "engine/navigation/navigation_agent.h"
#include "tests/kit/test_game.h"
#include "village/ai/animation/animation_handlers.h"
#include "village/ai/states/creature_actions.h"
#include "village/ai/watercan.h"
#include "village/pause_controller.h"

namespace CreatureMinds {

using engine::vec3;
using engine::Behavior::BehaviorTree;
using engine::Behavior::TaskStatus;
using namespace Village::AI;
using namespace Village::AI::ActivitiesSystem;
using Target = engine::Ref<engine::SceneObject>;

/// Binds what activity objects need, and keeps notes for trees and states.
class Yard : public engine::Installer {
  REFLECTED(Yard)
 public:
  void InstallBindings(engine::Container& container) override {
    using namespace Village::Common::Signals;
    // Binds the controller that already sits on the yard's object, so injected objects and the
    // scene share one instance.
    container.Bind<ActivityController>().From(Get<ActivityController>());
    container.Bind<engine::SignalBus>();
    // The bus can be resolved here because it was bound just above. The signals are declared
    // during installation, ahead of the scene's play.
    engine::SignalBus& bus = *container.Resolve<engine::SignalBus>();
    bus.Declare<WatercanPlacedSignal>(), bus.Declare<WatercanRemovedSignal>();
    bus.Declare<PauseGameSignal>(), bus.Declare<ResumeGameSignal>();
  }
  void Note(const std::string& text) { notes += text; }
  std::string notes;
};
// Note is listed so that a tree can call it by name, as in "Yard:Note(a)".
REFLECT(Yard, Installer, Note)

class NoteAction : public BaseAction {
  REFLECTED(NoteAction)
 public:
  void Execute(BaseStateMachine&) override { engine::World::Current().Find<Yard>()->Note(text); }
  std::string text;
};
REFLECT(NoteAction, BaseAction, text)

/// A lawn with these objects, in which "B.", "V." and "A." stand for the long namespaces.
class YardGame : public TestGame {
 public:
  // Takes the text by value because it is rewritten in place. It must hold at least one object and
  // no comma at its end, as it is put last in the list.
  explicit YardGame(std::string objects) {
    for (const auto& [brief, full] : {std::pair{"\"B.", "\"engine.Behavior."},
                                      {"\"V.", "\"Village.AI."},
                                      {"\"A.", "\"Village.AI.ActivitiesSystem."}}) {
      // The 3 covers the quote, the letter and the point. The quote keeps the same letters inside
      // other words from matching. Each search starts from the beginning and still ends, because
      // no full name contains a short one: "A.Seeker becomes "Village.AI.ActivitiesSystem.Seeker.
      for (std::size_t at; (at = objects.find(brief)) != std::string::npos;) objects.replace(at, 3, full);
    }
    Open(R"({"objects": [{"name": "Yard", "components": [{"type": "CreatureMinds.Yard"},
      {"type": "Village.AI.ActivitiesSystem.ActivityController"}, {"type": "Village.PauseController"},
      {"type": "engine.WalkArea", "_size": [20, 20]}]}, )" +
         objects + "]}");
  }
  const std::string& Notes() { return Get<Yard>("Yard")->notes; }
};

std::string Creature(const std::string& root, const std::string& name = "Creature") {
  // Fed and Target are the variables that a tree can name; another name is an error that one of
  // the cases relies on. At speed 1 a distance in units is also the walking time in seconds.
  return R"({"name": ")" + name + R"(", "components": [{"type": "engine.NavigationAgent", "_speed": 1},
    {"type": "B.BehaviorTree", "_variables": {"bools": {"Fed": false}, "objects": {"Target": null}}, "_root": )" +
         root + "}]}";
}
std::string Node(const std::string& type, const std::string& children) {
  return R"({"type": "B.)" + type + R"(", "children": [)" + children + "]}";
}
std::string Note(const std::string& text, float seconds = 0) {
  // Builds a call such as "Yard:Note(a)". The first raw string ends after the opening bracket. The
  // second begins with a closing bracket and a quote, which would end a plain raw string, so it
  // needs the delimiter x.
  return engine::Concat(R"({"type": "B.Act", "calls": ["Yard:Note()", text, R"x()"], "seconds": )x", seconds, "}");
}
std::string Search(const std::string& kind, const std::string& mode) {
  return R"({"type": "V.FindActivityByType", "activityTarget": {"variable": "Target"}, "searchMode": ")" + mode +
         R"(", "activityTypeName": ")" + kind + "\"}";
}

TEST(BehaviorTrees, TasksRunInOrderAndShareVariables) {
  // Both pieces end with a comma, so another node has to follow them.
  const std::string fed = R"({"type": "B.If", "value": {"variable": "Fed"}},)";
  const std::string feed =
      R"({"type": "V.SetSharedBoolValue", "targetVariable": {"variable": "Fed"}, "newValue": true},)";
  const struct {
    // A note is written when its task starts. Under Repeat "a" takes 0.4 seconds and the check
    // then fails, so the tree starts over at 0, 0.4 and 0.8 and one second leaves "aaa". A
    // Selector goes on after a failure and stops at its first success, so there "b" is never
    // reached.
    std::string root, notes;
    TaskStatus status;
    // Stays null where no message is expected, and the log is then not searched.
    const char* logged = nullptr;
  } cases[] = {{Node("Sequence", Note("a", 0.2f) + "," + fed + Note("b")), "a", TaskStatus::Failure},
               {Node("Sequence", feed + fed + Note("b")), "b", TaskStatus::Success},
               {Node("Selector", fed + Note("a") + "," + Note("b")), "a", TaskStatus::Success},
               {Node("Repeat", Note("a", 0.4f) + "," + fed + Note("b")), "aaa", TaskStatus::Running},
               {R"({"type": "V.SetSharedBoolValue"})", "", TaskStatus::Failure},
               {R"({"type": "B.WalkTo", "target": {"variable": "Target"}})", "", TaskStatus::Failure},
               {Search("", "Random"), "", TaskStatus::Failure},
               {Search("A.Castle", "Random"), "", TaskStatus::Failure, "no kind of activity"},
               {R"({"type": "B.If", "value": {"variable": "Fedd"}})", "", TaskStatus::Failure, "no variable \"Fedd\""},
               {R"({"type": "V.RequestFoodHouseAction"})", "", TaskStatus::Failure, "нет CharacterStateHandler"}};
  for (const auto& one : cases) {
    SCOPED_TRACE(one.root);
    YardGame game(Creature(one.root));
    game.Run(1);
    EXPECT_EQ(game.Notes(), one.notes);
    EXPECT_EQ(game.Get<BehaviorTree>("Creature")->Status(), one.status);
    EXPECT_TRUE(!one.logged || game.log.Saw(one.logged));
  }
}

TEST(BehaviorTrees, APausedCreatureStandsAndThenGoesOnFromThere) {
  YardGame game(R"({"name": "Goal", "position": [0, 0, 4], "rotation": [0, 270, 0]},)" +
                Creature(Node("Sequence", Note("a") + R"(, {"type": "B.WalkTo", "target": "Goal"},)" + Note("b"))));
  const engine::SceneObject& creature = *game.Find("Creature");
  game.Run(1);
  game.Get<Village::PauseController>("Yard")->PauseAll();
  const vec3 held = creature.Position();
  // Five seconds would be enough for the whole way of 4 units, so standing still is due to the
  // pause alone.
  game.Run(5);
  EXPECT_EQ(creature.Position(), held);
  game.Get<Village::PauseController>("Yard")->ResumeAll();
  game.Run(5);
  // The walk goes on where it stopped: "a" isn't written twice, and "b" waits for the arrival.
  EXPECT_EQ(game.Notes(), "ab");
  EXPECT_NEAR(creature.Position().z, 4, 0.05f);
  // On arrival the creature takes over the goal's rotation. A turn of 270 degrees about y points
  // forward along -x, while the walk itself went along z.
  EXPECT_NEAR(creature.Forward().x, -1, 0.01f);
}

TEST(BehaviorTrees, ASearchInRangeKeepsItsIntervalAndNobodyGetsWhatIsReserved) {
  YardGame game(R"({"name": "Near", "position": [3, 0, 0], "components": [{"type": "A.GardenBed"}]},
    {"name": "Far", "position": [8, 0, 0], "components": [{"type": "A.GardenBed"}]},
    {"name": "Court", "components": [{"type": "A.FoodCourt"}]},)" +
                Creature(Search("A.GardenBed", "InRange"), "Slow") + "," +
                Creature(Search("A.GardenBed", "RandomInRange"), "Quick"));
  const auto target = [&](const char* name) { return game.Get<BehaviorTree>(name)->Variable<Target>("Target").Get(); };
  game.Run(2.5f);
  // Near is 3 away and in range, Far at 8 isn't. The food court is closest of all but of another
  // kind.
  EXPECT_EQ(target("Quick"), game.Find("Near"));
  game.Get<GardenBed>("Near")->Release();
  game.Run(1);
  // The bed was freed at 2.5 seconds, and at 3.5 Slow still hasn't looked again. It finds the bed
  // in the second that follows, so being freed doesn't wake a searcher early.
  EXPECT_EQ(target("Slow"), nullptr);
  game.Run(1);
  EXPECT_EQ(target("Slow"), game.Find("Near"));
  EXPECT_TRUE(game.Get<GardenBed>("Near")->IsBusy());
}

TEST(ActivityObjects, TheWateringCanTellsOnlyItsOwnHolder) {
  YardGame game(R"({"name": "Hand", "position": [2, 1, 0]},
    {"name": "Stump", "components": [{"type": "A.WatercanHolder"}]},
    {"name": "Shelf", "components": [{"type": "A.WatercanHolder"}]},
    {"name": "Can", "components": [{"type": "A.Watercan", "_currentWatercanHolder": "Stump"}]})");
  for (const char* user : {"Hand", "Stump"}) {
    game.Get<Watercan>("Can")->MoveAction(game.Find(user));
    game.Run(0.6f);
    // The can becomes a child of its user and has reached the user's origin within 0.6 seconds.
    EXPECT_EQ(game.Find("Can")->Parent(), game.Find(user));
    EXPECT_LT(glm::length(game.Find("Can")->LocalPosition()), 1e-4f);
    // One side has to be a std::string; comparing two character pointers would compare addresses.
    EXPECT_EQ(game.Get<WatercanHolder>("Stump")->IsBusy(), user == std::string("Stump"));
    // Shelf never had the can and is busy from the start. Taking the can from Stump frees Stump
    // alone, so the signal must be matched against the holder it concerns.
    EXPECT_TRUE(game.Get<WatercanHolder>("Shelf")->IsBusy());
  }
}

TEST(ActivityObjects, WhatIsSoughtHearsOfItsSeeker) {
  YardGame game(R"({"name": "Child", "components": [{"type": "A.Seeker"}]},
    {"name": "Ball", "components": [{"type": "A.SeekActivityObject"}]})");
  Seeker& seeker = *game.Get<Seeker>("Child");
  // A child can be reserved for seeking just while IsSeeker is set.
  EXPECT_FALSE(seeker.TryReserve(nullptr));
  seeker.IsSeeker = true;
  EXPECT_TRUE(seeker.TryReserve(nullptr));
  int changes = 0;
  seeker.OnHasReached += {&seeker, [&](bool) { ++changes; }};
  game.Get<SeekActivityObject>("Ball")->SetSeeker(seeker.Owner());
  // The second call brings no change and must not raise the event again.
  seeker.SetHasReached(true), seeker.SetHasReached(true);
  EXPECT_EQ(changes, 1);
  EXPECT_TRUE(game.Get<SeekActivityObject>("Ball")->SeekerHasReached());
}

TEST(CreatureAnimations, OnlyChangesAreWrittenAndClearingPutsBoolsBack) {
  YardGame game(R"({"name": "Hen", "components": [{"type": "V.ChickenAnimations"}, {"type": "engine.Animator",
    "_controller": {"bools": ["action"], "numbers": {"size": 0}, "states": [{"name": "Idle"}]}}]})");
  game.Frame();
  IAnimationHandler& handler = *game.Get<ChickenAnimations>("Hen");
  engine::Animator& animator = *handler.GetAnimator();
  const engine::AnimatorParameter action = "action", size = "size";
  const auto written = [&](const AnimatorValue& value) {
    // Puts -1 into the animator behind the handler's back. If it is still there afterwards, the
    // handler has skipped the write, so it compares with the value it remembers and not with the
    // animator's. The values tried must not be -1.
    animator.SetFloat(size, -1);
    handler.SetAnimatorParameter(AnimatorParameterType::Float, size.id, value);
    return animator.GetFloat(size) != -1;
  };
  EXPECT_TRUE(written(1.0f));
  EXPECT_FALSE(written(1.0000001f));
  // The 2 is an int, and a Float parameter doesn't take it even though the number is new.
  EXPECT_FALSE(written(2));
  EXPECT_TRUE(written(1.1f));
  animator.SetBool(action, true);
  for (bool value : {false, true, false}) handler.SetAnimatorParameter(AnimatorParameterType::Bool, action.id, value);
  EXPECT_FALSE(animator.GetBool(action));
  handler.ClearParameters();
  // Clearing brings back the true that was there before the handler's first write. It also forgets
  // the remembered numbers, so the same 1.1 is written once more.
  EXPECT_TRUE(animator.GetBool(action));
  EXPECT_TRUE(written(1.1f));
}

TEST(CreatureStates, TransitionsSwitchOnlyWhenTheirDecisionHolds) {
  // Entering a state writes "+" and its name, leaving it writes "-" and its name.
  const auto state = [](const std::string& name, const std::string& transitions = "") {
    const std::string note = R"([{"type": "CreatureMinds.NoteAction", "text": ")";
    return R"({"type": "V.State", "onEnterActions": )" + note + "+" + name + R"("}], "onExitActions": )" + note + "-" +
           name + R"("}], "transitions": [)" + transitions + "]}";
  };
  const auto when = [](const std::string& range, const std::string& one, const std::string& two) {
    return R"({"decision": {"type": "V.In)" + range + R"(DistanceDecision"}, "stateOne": )" + one +
           R"(, "stateTwo": )" + two + "}";
  };
  const std::string remain = R"({"type": "V.RemainInState"})", b = state("b"), c = state("c");
  // The hen stands 2 from the bug, exactly at the chase range, which counts as inside; the action
  // range of 1 doesn't reach. stateTwo is no "else" branch: it is taken when the decision holds
  // and stateOne says to remain, and a failed decision changes nothing.
  const std::pair<std::string, std::string> cases[] = {
      {when("Chase", b, c), "-a+b"},       {when("Chase", remain, c), "-a+c"},
      {when("Chase", remain, remain), ""}, {when("Action", b, c), ""},
      {when("Chase", "null", "null"), ""}, {when("Chase", b, remain) + "," + when("Chase", c, remain), "-a+b-b+c"}};
  for (const auto& [transitions, notes] : cases) {
    YardGame game(R"({"name": "Bug", "position": [2, 0, 0], "components": [{"type": "V.TargetMarker"}]},
      {"name": "Hen", "components": [{"type": "V.CheckTargetInRange", "_target": "Bug", "_chaseRange": 2,
        "_actionRange": 1}, {"type": "V.BaseStateMachine", "_initialState": )" +
                  state("a", transitions) + "}]}");
    game.Run(0.1f);
    // There is no "+a", as the initial state is entered without its actions. In the last case b
    // has no transitions of its own, so "-b+c" shows that the rest of a's list is still gone
    // through after the switch.
    EXPECT_EQ(game.Notes(), notes) << transitions;
  }
}

TEST(CreatureStates, APatrolGoesRoundItsActivePointsAndWhoLacksComponentsStands) {
  const std::string machine = R"({"type": "V.BaseStateMachine", "_initialState": {"type": "V.State", "actions": [
    {"type": "V.PatrolAction"}, {"type": "V.ChaseAction"}, {"type": "V.IdleAction"}, {"type": "V.ActionAnimation"}]}})";
  // Points are gathered at any depth: Q is a child of P and stands at (2, 0, 2). The inactive Off
  // is left out. Stone runs the same actions without an agent or patrol points, and they must cope
  // with that.
  YardGame game(R"({"name": "Round", "children": [{"name": "P", "position": [2, 0, 0], "children": [
      {"name": "Q", "position": [0, 0, 2]}]}, {"name": "Off", "position": [9, 0, 9], "active": false}, {"name": "R"}]},
    {"name": "Stone", "components": [)" +
                machine + R"(]}, {"name": "Hen", "components": [{"type": "engine.NavigationAgent"},
      {"type": "V.PatrolPoints", "_areaPatrolPoints": "Round"}, )" +
                machine + "]}");
  // The second P shows that the round starts again after its last point.
  for (const char* point : {"P", "Q", "R", "P"}) {
    const auto there = [&] {
      return glm::distance(game.Find("Hen")->Position(), game.Find(point)->Position()) < 0.15f;
    };
    EXPECT_TRUE(game.RunUntil(there, 3)) << point;
  }
}

}  // namespace CreatureMinds
