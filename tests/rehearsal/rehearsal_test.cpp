/*
 * Runs made-up kitchens through Rehearse and checks the failures that come back: none for a sound
 * kitchen, a certain text for each one spoilt on purpose. Picking writes the scene and a recipe of
 * two Pick steps, and PickTomato is the step that the scene names by its reflected type. A test
 * changes the options, and FailuresOf runs them and joins the failures into one string to search.
 * The scene is added inside `prepare`, so a test that replaces `prepare` must still call the
 * earlier one.
 */
#include "tests/rehearsal/run/rehearsal.h"

#include <gtest/gtest.h>

#include "engine/core/time.h"
#include "engine/data/assets.h"
#include "engine/drawing/picture.h"
#include "engine/platform/files.h"
#include "engine/platform/preferences.h"
#include "gameplays/input/base_input_item.h"
#include "kitchen/core/storyboards/gameplay/tap_gameplay_storyboards.h"
#include "sound/sound_manager.h"
#include "tests/rehearsal/run/sheets.h"

// The rehearsal is what tells us that a burger can be cooked, so it must notice what it is there to notice.

namespace RehearsalTest {

using engine::Ref;
using engine::SceneObject;
using Rehearsal::Temper;

// A tap step that can be spoilt from the scene: the cases below override _tomato, _wiggling,
// _pointing, _hum and _lift. _offeredAt isn't reflected, because the step sets it itself.
class PickTomato : public Kitchen::AbstractTapGameplayStoryboard {
  REFLECTED(PickTomato)
 protected:
  InputManager::InputItems Items() override { return {_tomato}; }
  TutorialSettings GetTutorialSettings() override {
    // ExitInner measures from here how long the tomato was on offer.
    _offeredAt = engine::Time::Now();
    // Nothing in this class stops the sound again; the case that expects a loop in the village
    // depends on that.
    if (!_hum.empty()) _sounds->PlaySfx(_hum, "hum", {}, true, true);
    return Gameplays::Common::GameplayTutorialSettings(Gameplays::ShakeTutorialLayerSettings({_wiggling}, 1),
                                                       Gameplays::MaskotTutorialLayerSettings(_mascotPlace, _pointing));
  }
  /// Who comes while the tomato wiggles leaves it that much higher.
  void ExitInner() override {
    // A touch before TimeToShow leaves the tomato where it was, a later one raises it by _lift.
    // With the default _lift of 0 it stays in place either way.
    const bool wiggled = engine::Time::Now() - _offeredAt > Gameplays::ShakeTutorialLayer::TimeToShow;
    SceneObject* tomato = _tomato->Transform();
    if (wiggled) tomato->SetPosition(tomato->Position() + engine::kUp * _lift);
  }

 private:
  Ref<InputManager::IInputItem> _tomato;
  Ref<SceneObject> _wiggling, _mascotPlace;
  Gameplays::MaskotTutorialLayerAction _pointing = Gameplays::MaskotTutorialLayerAction::ShowToLeft;
  std::string _hum;
  float _lift = 0;
  double _offeredAt = 0;
  engine::Injected<Sound::SoundManager> _sounds;
};
// Members listed here can be set from the scene. "_colour" isn't among them, and one case below
// counts on the log complaining about it.
REFLECT(PickTomato, Kitchen::AbstractTapGameplayStoryboard, _tomato, _wiggling, _mascotPlace, _pointing, _hum, _lift,
        _sounds)

/// A kitchen with a tomato on a counter and one sound step, "Pick"; `changes` override some of its objects.
Rehearsal::Options Picking(const std::string& changes = "") {
  // `changes` is captured by copy, because the lambda is called after Picking has returned.
  return {
      .fromLogo = false, .recipe = R"(["Pick", "Pick"])", .prepare = [changes] {
        // The counter is 0.1 high with its centre at -0.05, so its top is at y = 0. The tomato's
        // ball is 0.1 across with its centre at 0.05, so it just touches the top. Heights in the
        // cases are to be read against this: at 0.046 its lowest point is at -0.004, which is the
        // "4 mm below the top of Counter".
        engine::Resources::AddData("Station", R"({"children": [
      {"name": "Counter", "position": [0, -0.05, 0], "components": [{"type": "engine.MeshRenderer", "_mesh": {"box": [1, 0.1, 1]}}]},
      {"name": "[Raw]Tomato", "position": [0, 0.05, 0], "components": [{"type": "engine.BallCollider", "_radius": 0.06}, {"type": "InputManager.BaseInputItem"}],
       "children": [{"name": "Skin", "components": [{"type": "engine.MeshRenderer", "_mesh": {"ball": 0.1}}]}]},
      {"name": "Jar", "position": [-0.3, 0.05, 0], "components": [{"type": "engine.BallCollider", "_radius": 0.06}],
       "children": [{"name": "Glass", "components": [{"type": "engine.MeshRenderer", "_mesh": {"ball": 0.1}}]}]},
      {"name": "MascotPlace", "position": [0.2, 0, 0]},
      {"name": "Close", "active": false, "position": [0, 0.1, -0.6], "components": [{"type": "engine.VirtualCamera"}]},
      {"name": "Pick", "components": [
        {"type": "Kitchen.KitchenCameraTransition", "_cameraBehaviors": [{"cut": "Close"}, {"delay": 3}]},
        {"type": "RehearsalTest.PickTomato", "_step": {"bars": "Hide"}, "_tomato": "[Raw]Tomato", "_wiggling": "[Raw]Tomato", "_mascotPlace": "MascotPlace"}]}]})");
        // The changes become children of the Station: an entry with a name that is already there
        // alters that object, and a new name such as "Stick" adds one.
        engine::Resources::AddData(
            "scenes/KitchenBurger",
            R"({"objects": [{"template": "kitchen/stage"}, {"template": "Station", "children": [)" + changes + "]}]}");
      }};
}

// Each failure ends with a line break, so an empty result means that there was none. `lines`, when
// given, receives what the rehearsal printed.
std::string FailuresOf(const Rehearsal::Options& options, std::string* lines = nullptr) {
  std::ostringstream out;
  std::string all;
  for (const std::string& failure : Rehearsal::Rehearse(options, out).failures) all += failure + "\n";
  if (lines) *lines = out.str();
  return all;
}

TEST(TheRehearsal, EveryChildGetsFromTheLogoThroughTwoOrders) {
  for (const Temper child : engine::EnumValues<Temper>()) {
    Rehearsal::Options options = Picking();
    options.fromLogo = true;
    options.burgers = {App::BurgerId::Hamburger, App::BurgerId::BigTasty};
    if (child == Temper::idle) std::ranges::reverse(options.burgers);  // the chooser from the first visit on
    options.child = child;
    options.fps = 15;
    std::string lines;
    EXPECT_EQ(FailuresOf(options, &lines), "") << engine::EnumName(child);
    // The leading line break pins the name to the start of a line. It also holds for the idle
    // child, whose first burger is BigTasty, only if something is printed before that line.
    EXPECT_NE(lines.find("\nBigTasty: 0."), std::string::npos) << lines;
  }
}

TEST(TheRehearsal, NoticesWhatIsWrong) {
  // Changes one member of the step; the cases count on Pick's other members and its camera staying
  // as Picking wrote them.
  const auto step = [](const std::string& member) {
    return R"({"name": "Pick", "components": [{"type": "RehearsalTest.PickTomato", )" + member + "}]}";
  };
  // Each pair is a change and a piece of the failure that it must cause. Further failures may come
  // with it, since the piece is only searched for. The covering Jar stands here twice because it
  // must cause two failures.
  const std::pair<std::string, std::string> cases[] = {
      {R"({"name": "[Raw]Tomato", "position": [2, 0.05, 0]})", "outside the picture"},
      {R"({"name": "[Raw]Tomato", "position": [0, 0.05, 2]})", "of the picture's height across"},
      {R"({"name": "Stick", "position": [0, 0.15, 0], "components": [{"type": "InputManager.BaseInputItem"},
           {"type": "engine.BoxCollider", "_size": [0.3, 0.02, 0.02]}]}, )" +
           step(R"("_tomato": "Stick")"),
       "of the picture's height across"},
      {R"({"name": "[Raw]Tomato", "position": [-0.67, 0.44, 0.6]})", "under the button"},
      {R"({"name": "Jar", "position": [0, 0.06, -0.2]})", "covered by the collider of"},
      {R"({"name": "Jar", "position": [0, 0.06, -0.2]})", "for a minute"},
      {R"({"name": "[Raw]Tomato", "position": [0, 0.046, 0]})", "4 mm below the top of Counter"},
      {step(R"("_wiggling": "Jar")"), "nothing on offer is seen to wiggle"},
      {step(R"("_pointing": "ShowToRight")"), "the mascot points past"},
      {R"({"name": "[Raw]Tomato", "position": [-0.15, 0.05, 0]}, {"name": "Jar", "position": [0, 0.05, 0], "components": [{"type": "InputManager.BaseInputItem"}]})",
       "the mascot points at"},
      {R"({"name": "MascotPlace", "position": [0.12, 0, 0.05]})", "the mascot's hand is hidden"},
      {R"({"name": "MascotPlace", "position": [0.2, 0.02, 0]})", "the mascot stands on nothing"},
      {step(R"("_colour": 1)"), "the log says"},
      {step(R"("_hum": "s_Fridge.Drone_Loop")"), "still loops in the village"},
  };
  for (const auto& [change, failure] : cases) {
    Rehearsal::Options options = Picking(change);
    options.child = Temper::idle;
    options.fps = 10;
    // Only a case whose text ends with "village" starts at the logo, because its failure is about
    // what is heard there after the kitchen. The wording of a new case therefore decides where its
    // run starts.
    options.fromLogo = failure.ends_with("village");
    const std::string failures = FailuresOf(options);
    EXPECT_NE(failures.find(failure), std::string::npos) << change << " gave: " << failures;
  }
}

TEST(TheRehearsal, NoticesFoodThatATouchDuringAHintLeavesInTheAir) {
  // The eager child touches the tomato before the wiggle is due, so ExitInner lifts nothing. The
  // hesitant one touches it later and leaves it 0.003 higher, which is reported as 3 mm. The check
  // must speak for the second and keep silent for the first.
  for (const Temper child : {Temper::eager, Temper::hesitant}) {
    Rehearsal::Options options =
        Picking(R"({"name": "Pick", "components": [{"type": "RehearsalTest.PickTomato", "_lift": 0.003}]})");
    options.child = child;
    options.fps = 15;
    const std::string failures = FailuresOf(options);
    EXPECT_EQ(failures.find("rests 3 mm from where") != std::string::npos, child == Temper::hesitant) << failures;
  }
}

TEST(TheRehearsal, NoticesAWarningBeforeTheChildSitsDown) {
  Rehearsal::Options options = Picking();
  // The capture copies the old `prepare` before the new one is assigned, so station() adds the
  // kitchen and doesn't call itself.
  options.prepare = [station = options.prepare] {
    station();
    engine::LogWarning("a file is damaged");
  };
  // Compared as a whole: the warning must be the only failure, and be told once.
  EXPECT_EQ(FailuresOf(options), "the log says: a file is damaged\n");
}

TEST(TheRehearsal, NoticesTheDebugPanel) {
  Rehearsal::Options options = Picking();
  options.child = Rehearsal::Temper::wild;
  options.prepare = [station = options.prepare] {
    station();
    engine::Preferences::SetInt("DEBUG_PANEL_ENABLED", 1);
  };
  EXPECT_NE(FailuresOf(options).find("the child can get at the debug panel"), std::string::npos);
}

TEST(TheRehearsal, NamesTheClassesOfStepsThatItNeverSawButNoBases) {
  std::ostringstream out;
  // Rehearse needs no namespace here, because its argument is a Rehearsal::Options and the lookup
  // follows the argument's type.
  const std::set<std::string> unseen = Rehearse(Picking(), out).neverEntered;
  EXPECT_TRUE(unseen.contains("Kitchen.Storyboards.FridgeOpening"));
  // PickTomato was entered in this run, and the other two are bases of steps, so none of them may
  // be listed as never entered.
  for (const char* name : {"RehearsalTest.PickTomato", "Kitchen.BaseStoryBoard", "Kitchen.SimpleCinemaStoryBoard"}) {
    EXPECT_FALSE(unseen.contains(name)) << name;
  }
}

TEST(TheRehearsal, TheSameSeedGivesTheSameRunAndItsSheetShowsTheFinger) {
  Rehearsal::Options options = Picking();
  options.size = {320, 180};
  options.child = Temper::wild;
  std::string first, again;
  EXPECT_EQ(FailuresOf(options, &first), "");
  FailuresOf(options, &again);
  // All the printed text is compared, so anything in it that differs from run to run, such as a
  // time of day, would fail here.
  EXPECT_EQ(first, again);

  options.child = Temper::eager;
  std::ostringstream out;
  // The second of the two Pick steps. Its record comes from a run without pictures, and its
  // moments fit the next run only because the same seed repeats the run.
  const Rehearsal::StepRecord second = Rehearse(options, out).steps.at(1);
  // Only this step gets moments, so the next run must write the sheet 002 and no sheet 001.
  options.moments[second.SheetName()] = ChooseMoments(second, 6);
  options.pictures = engine::PrivateFolder() / "sheets";
  Rehearse(options, out);
  EXPECT_FALSE(std::filesystem::exists(options.pictures / "001_Pick.png"));
  const engine::Picture sheet = engine::Picture::Load(options.pictures / "002_Pick.png");
  int ink = 0;
  // A pixel takes four bytes. One whose first channel is below 40 and whose third is above 240
  // counts as the finger's ink: 10 and 250 count, 60 and 250 don't.
  for (std::size_t i = 0; i < sheet.pixels.size(); i += 4) ink += sheet.pixels[i] < 40 && sheet.pixels[i + 2] > 240;
  EXPECT_GT(ink, 5);
}

}  // namespace RehearsalTest
