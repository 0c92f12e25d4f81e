/*
 * Plays camera transitions in a small scene and checks the order of their signals, their timing,
 * and which transition the editing rules pick next. The fixture writes each transition into the
 * scene's JSON, and a crew object binds the camera services and gathers blend styles and callbacks
 * into one running text, so a single string comparison tells what happened and in which order.
 * Rules judge a candidate against the shot played before it, so the rule tests play a transition
 * before they rely on a pick. The last test compares bare shot sizes without a scene.
 */
#include <gtest/gtest.h>

#include <set>

#include "app/logging/debug_service.h"
#include "engine/cameras/camera_dolly.h"
#include "engine/cameras/virtual_camera.h"
#include "gameplays/camera/camera_transition.h"
#include "gameplays/camera/film_editing_rules.h"
#include "gameplays/camera/main_camera_controller.h"
#include "gameplays/camera/storyboard_transitions_cache_holder.h"
#include "tests/kit/test_game.h"

namespace test {

using namespace engine;
using namespace Kitchen;

/// Binds the camera's services, and is what the transitions call.
class FilmCrew : public engine::Installer {
  REFLECTED(FilmCrew)
 public:
  void InstallBindings(Container& container) override {
    container.BindInterfaces<App::DebugService>();
    container.Bind<StoryboardTransitionsCacheHolder>();
    container.Bind<MainCameraController>().From(Get<MainCameraController>());
    container.Bind<FilmEditing::FilmEditingRules>().From(Get<FilmEditing::FilmEditingRules>());
  }
  // The trailing space is part of the format: expected texts end in one, and the timing test looks
  // for "end " to know that a transition is over.
  void Note(std::string text) { notes += text + " "; }
  // Keeps the callback without calling it, so an await on this method lasts until the test itself
  // calls held.
  void Hold(Action<> done) { held = std::move(done); }

  std::string notes;
  Action<> held;
};
// Note and Hold are listed here because scene data calls them by name, as in "Crew:Note(late)".
REFLECT(FilmCrew, engine::Installer, Note, Hold)

class CameraDirection : public testing::Test {
 protected:
  /// Each transition is its name and its members.
  void Open(const std::vector<std::pair<std::string, std::string>>& transitions, const std::string& rules = "[]") {
    std::string objects;
    for (const auto& [name, members] : transitions) {
      // Each entry starts with a comma because it is appended after the last fixed object of the
      // scene below.
      objects += Concat(R"(, {"name": ")", name, R"(", "components": [{"type": "Kitchen.KitchenCameraTransition", )",
                        members, "}]}");
    }
    // Wide and Close differ by 2 m and, from yaw 350 to 10, by 20 degrees; the rule tests depend
    // on these numbers. Crane rides a track and has a dolly, while Wide has none.
    game.Open(Concat(R"({"objects": [
      {"name": "Crew", "components": [{"type": "engine.Camera"}, {"type": "engine.CameraBrain"},
        {"type": "test.FilmCrew"},
        {"type": "Kitchen.MainCameraController", "_brain": "."},
        {"type": "Kitchen.FilmEditing.FilmEditingRules", "_commonCompareRules": )",
                     rules, R"(}]},
      {"name": "Track", "components": [{"type": "engine.Spline", "_points": [{"at": [0, 0, 0]}, {"at": [0, 3, 0]}]}]},
      {"name": "Crane", "active": false, "components": [
        {"type": "engine.VirtualCamera"}, {"type": "engine.CameraDolly", "_path": "Track"}]},
      {"name": "Table", "position": [5, 0, 0], "shots": {"Front": {}, "Beside": {"yaw": 10}}},
      {"name": "Side", "active": false, "position": [3, 0, 0],
       "components": [{"type": "engine.VirtualCamera", "_lookAt": "Table"}]},
      {"name": "Wide", "active": false, "rotation": [0, 350, 0], "components": [{"type": "engine.VirtualCamera"}]},
      {"name": "Close", "active": false, "position": [2, 0, 0], "rotation": [0, 10, 0],
       "components": [{"type": "engine.VirtualCamera"}]})",
                     objects, "]}"));
    crew = game.Get<FilmCrew>("Crew");
    // Writes each new blend style into the notes, which is where words such as Cut, HardIn and
    // Custom in the expected texts come from.
    game.Get<MainCameraController>("Crew")->OnBrainBlendDefinitionUpdated +=
        {crew, [this](BlendStyle style) { crew->Note(EnumName(style)); }};
  }
  void Play(const char* name) {
    game.Get<BasicCameraTransition>(name)->Enter({crew, [this] { crew->Note("inner"); }},
                                                 {crew, [this] { crew->Note("end"); }});
  }
  // Gives a name instead of a pointer, with "none" for a null result, so that a failed check
  // prints something readable.
  std::string Pick(std::initializer_list<const char*> names) {
    FilmEditing::FilmEditingRules::Transitions candidates;
    for (const char* name : names) candidates.push_back(game.Get<KitchenCameraTransition>(name));
    const KitchenCameraTransition* picked = game.Get<FilmEditing::FilmEditingRules>("Crew")->Pick("Step", candidates);
    return picked ? picked->Owner()->Name() : "none";
  }

  TestGame game;
  FilmCrew* crew = nullptr;
};

TEST_F(CameraDirection, EachBehaviourSignalsAndEndsAtItsTime) {
  // Each case holds the behaviours, the notes right after Enter with no frame run, the seconds
  // until "end ", and the final notes. A cut under a screen effect leaves no note at once and
  // takes 0.6 s, and the same 0.6 s comes on top of a 2 s path. A path on Wide, which has no
  // dolly, ends at once. A group lasts as long as its longest member: delays of 1 and 0.5 end
  // after 1.
  const struct {
    const char *behaviors, *atOnce;
    float seconds;
    const char* inTheEnd;
  } cases[] = {{"", "inner end ", 0, "inner end "},
               {R"({"cut": "Wide"}, {"delay": 1})", "Cut inner ", 1, "Cut inner end "},
               {R"({"delay": 1}, {"cut": "Wide"})", "inner ", 1, "inner Cut end "},
               {R"({"cut": "Wide", "effect": "BlackScreen"})", "", 0.6f, "Cut inner end "},
               {R"({"move": "Close", "time": 1, "style": "HardIn"})", "", 1.05f, "HardIn inner end "},
               {R"({"move": "Close", "time": 1, "curve": [[0, 0], [1, 1]]})", "", 1.05f, "Custom inner end "},
               {R"({"path": "Crane", "time": 2})", "Cut inner ", 2, "Cut inner end "},
               {R"({"path": "Crane", "time": 2, "effect": "WhiteScreen"})", "", 2.6f, "Cut inner end "},
               {R"({"path": "Wide", "time": 2})", "Cut inner end ", 0, "Cut inner end "},
               {R"j({"do": "Crew:Note(late)", "delay": 0.2}, {"delay": 1})j", "inner ", 1, "inner late end "},
               {R"({"together": [{"delay": 1}, {"cut": "Wide"}, {"delay": 0.5}]})", "inner Cut ", 1, "inner Cut end "}};
  for (const auto& one : cases) {
    SCOPED_TRACE(one.behaviors);
    Open({{"Film", Concat(R"("_cameraBehaviors": [)", one.behaviors, "]")}});
    Play("Film");
    EXPECT_EQ(crew->notes, one.atOnce);
    int frames = 0;
    // The limit of 300 frames is 5 s at 60 frames a second, so a transition that never ends fails
    // the checks below and doesn't hang the test.
    for (; !crew->notes.ends_with("end ") && frames < 300; ++frames) game.Frame();
    EXPECT_NEAR(frames / 60.0f, one.seconds, 0.06f);
    EXPECT_EQ(crew->notes, one.inTheEnd);
  }
}

TEST_F(CameraDirection, OnlyTheLiveShotStaysOn) {
  // Close is cut to twice in a row, because turning off the previous shot must not turn off the
  // same camera when it is also the next one.
  Open({{"Film", R"("_cameraBehaviors": [{"cut": "Wide"}, {"cut": "Close"}, {"cut": "Close"}])"}});
  Play("Film");
  game.Frame();
  EXPECT_FALSE(game.Find("Wide")->ActiveSelf());
  // Close stands at x = 2, so this shows that the real camera has followed the last cut.
  EXPECT_EQ(game.Find("Crew")->Position().x, 2);
}

TEST_F(CameraDirection, TheFirstCameraIsFoundInsideGroupsAtAnyDepth) {
  Open({{"Film", R"("_cameraBehaviors": [{"together": [{"delay": 1}, {"together": [{"cut": "Close"}]}]},
                                         {"together": [{"cut": "Wide"}]}])"}});
  const KitchenCameraTransition& film = *game.Get<KitchenCameraTransition>("Film");
  // The search follows the order of the list and goes down into groups: Close lies two groups deep
  // in the first behaviour and so comes before Wide in the second.
  EXPECT_EQ(film.GetFirstCamera()->VirtualCamera(), game.Get<VirtualCamera>("Close"));
  // Unlike that search, ContainsCamera looks at a group's direct members, and here they are a
  // delay and another group.
  EXPECT_FALSE(dynamic_cast<GroupCameraBehavior&>(*film.Behaviors()[0]).ContainsCamera()) << "not its own";
  EXPECT_TRUE(dynamic_cast<GroupCameraBehavior&>(*film.Behaviors()[1]).ContainsCamera());
}

TEST_F(CameraDirection, AWaitEndsOnceAndNeverHangsOnNobody) {
  Open({{"Film", R"j("_cameraBehaviors": [{"await": ["Crew:Note(beside)", "Crew:Hold"]}, {"delay": 1}])j"},
        {"Hollow", R"("_cameraBehaviors": [{"await": []}, {"together": []}])"}});
  Play("Film");
  // Three seconds is far longer than the delay that follows, so the missing "end" proves that the
  // await is still holding.
  game.Run(3);
  // A copy is needed because the second Play overwrites held, and the callback of the first run is
  // called again later.
  const Action<> first = crew->held;
  first();
  // A second call must not move the sequence on again, which would skip the delay and write "end"
  // too early.
  first();
  EXPECT_EQ(crew->notes, "inner beside ");
  game.Run(1.1f);
  Play("Film");
  // The second run is now waiting for its own callback. If this old one released it, the 2 s below
  // would be enough for the 1 s delay and a second "end".
  first();
  game.Run(2);
  EXPECT_EQ(crew->notes, "inner beside end inner beside ") << "the callback of an earlier run does nothing";

  crew->notes.clear();
  // With nobody to wait for, both steps must finish at once and leave a line in the log.
  Play("Hollow");
  EXPECT_EQ(crew->notes, "inner end ");
  EXPECT_TRUE(game.log.Saw("none takes a callback"));
  EXPECT_TRUE(game.log.Saw("has no members"));
}

TEST_F(CameraDirection, RulesRejectTheCutThatLooksBad) {
  // After a wide shot of size 2: "Same" cuts to it again, "Other" moves 2 m and 20 degrees to a shot of size 3.
  const std::pair<const char*, const char*> cases[] = {
      {R"({"type": "Kitchen.FilmEditing.IdenticalZoomFactorCompareRule"})", "Other"},
      {R"({"type": "Kitchen.FilmEditing.CameraModCompareRule", "_cameraMode": "Move"})", "Same"},
      {R"({"type": "Kitchen.FilmEditing.AngleCompareRule", "_compareMode": "LessThen", "_angle": 15})", "Other"},
      {R"({"type": "Kitchen.FilmEditing.DistanceCompareRule", "_compareMode": "MoreThen", "_distance": 2})", "Same"}};
  for (const auto& [rule, winner] : cases) {
    Open({{"Same",
           R"("_firstCameraZoomFactor": "X2_", "_lastCameraZoomFactor": "X2_", "_cameraBehaviors": [{"cut": "Wide"}])"},
          {"Other", R"("_firstCameraZoomFactor": "X3_", "_cameraBehaviors": [{"together": [{"move": "Close"}]}])"}},
         Concat(R"([{"_priority": 2}, {"_priority": 1, "_rules": [)", rule, "]}]"));
    // Picking Same first uses up its turn. When it wins again below, that is because the rule
    // dropped Other and not because it was next in line.
    Pick({"Same"});
    Play("Same");
    EXPECT_EQ(Pick({"Same", "Missing", "Other"}), winner) << rule;
  }
}

TEST_F(CameraDirection, RulesMeasureAShotWhereItWillStandAndExitRulesLastUntilTheNextTransition) {
  // Each piece completes the rule's type name, closes its quote and adds the limit. Beside is 10
  // degrees round from Front, which is within both limits.
  for (const char* tooClose : {R"(AngleCompareRule", "_angle": 30)", R"(DistanceCompareRule", "_distance": 0.3)"}) {
    SCOPED_TRACE(tooClose);
    // Side gets its direction from _lookAt and is inactive when picked, so its angle has to be
    // worked out before the camera goes live.
    Open({{"First", Concat(R"("_cameraBehaviors": [{"cut": "Front"}], "_exitCompareRules": [{"_rules": [
              {"_compareMode": "LessThen", "type": "Kitchen.FilmEditing.)",
                           tooClose, "}]}]")},
          {"Again", R"("_cameraBehaviors": [{"cut": "Front"}])"},
          {"JumpCut", R"("_cameraBehaviors": [{"cut": "Beside"}])"},
          {"GoodCut", R"("_cameraBehaviors": [{"cut": "Side"}])"}});
    Play("First");
    // Repeated picks show that the exit rule outweighs turn-taking: GoodCut keeps winning although
    // JumpCut has not been picked yet.
    for (int i = 0; i < 3; ++i) EXPECT_EQ(Pick({"JumpCut", "GoodCut"}), "GoodCut");
    // Films the same shot but has no exit rules, so JumpCut can be refused only if the rules of
    // First are wrongly still in force.
    Play("Again");
    EXPECT_EQ(Pick({"JumpCut", "GoodCut"}), "JumpCut") << "its turn has come";
  }
}

TEST_F(CameraDirection, EveryWayOfFilmingHasItsTurnEvenWhenTheRulesRejectAll) {
  const std::string cut = R"("_exitCompareRules": [{}], "_cameraBehaviors": [{"cut": "Wide"}])";
  Open({{"A", cut}, {"B", cut}, {"C", cut}, {"NoCamera", R"("_cameraBehaviors": [])"}});
  Play("A");
  for (int round = 0; round < 3; ++round) {
    // Three picks make a set of three only if A, B and C come up once each; their order within a
    // round is left open.
    EXPECT_EQ((std::set{Pick({"A", "B", "C"}), Pick({"A", "B", "C"}), Pick({"A", "B", "C"})}).size(), 3u);
  }
  // A and B have been picked in each round and NoCamera not once, so it is next, even without a
  // shot to compare.
  EXPECT_EQ(Pick({"A", "NoCamera", "B"}), "NoCamera");
  EXPECT_EQ(Pick({"Missing", "Missing"}), "none");
}

TEST(ZoomRules, TellNearbyAndExtremeSizes) {
  using enum CameraZoomFactor;
  const CutVirtualCameraBehavior camera;
  // One step apart is not always nearby: X2_ to X3_ is, but X0_ to X1_ and X5_ to X4_ are not. X1_
  // to X3_ lies between the two rules and matches neither. The camera has no shot set, so the
  // sizes alone decide.
  const struct {
    CameraZoomFactor from, to;
    bool nearby, extreme;
  } cases[] = {{X2_, X3_, true, false}, {X3_, X3_, true, false}, {X0_, X1_, false, false}, {X5_, X4_, false, false},
               {X1_, X4_, false, true}, {X5_, X0_, false, true}, {X1_, X3_, false, false}};
  for (const auto& one : cases) {
    EXPECT_EQ(FilmEditing::NearbyZoomFactorCompareRule().Compare(camera, one.from, camera, one.to), one.nearby);
    EXPECT_EQ(FilmEditing::ExtremeZoomFactorCompareRule().Compare(camera, one.from, camera, one.to), one.extreme);
  }
}

}  // namespace test
