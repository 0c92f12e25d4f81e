/*
 * Checks when tutorial hints appear, what they show and what is left once they go, by running
 * small scenes for set times. Open builds a scene from the JSON that Thing writes: buttons with
 * one hint each, a wide wrong-action area behind them, and an installer that swaps the voices for
 * a recorder. It has to come first in a test, because it also resolves the controller that some
 * tests steer. After that a test lets time pass, taps or changes the scene, and reads the outcome
 * through Shows, Hand and IsAt.
 */
#include <gtest/gtest.h>

#include "engine/data/codecs.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/effects/trail.h"
#include "engine/physics/collider.h"
#include "engine/platform/input.h"
#include "engine/toolkit2d/ui_camera.h"
#include "gameplays/tutorial/scheduler/tutorial_controller.h"
#include "gameplays/tutorial/scheduler/tutorial_object.h"
#include "sound/voice_manager.h"
#include "tests/kit/test_game.h"
#include "ui/popups/popup_manager.h"

/// Waits for a tap, which is the right action.
class HintedButton : public UI::AbstractButton, public Gameplays::Tutorial::ITutorialObject {
  REFLECTED(HintedButton)
 public:
  // Tests clear the flag themselves to say that the thing needs no more help; a tap alone leaves
  // it set.
  bool IsAvailable() const override { return waits; }
  // Without a target in the scene's data the button points at its own object.
  engine::SceneObject* TutorialTarget() const override { return target ? target.Get() : Owner(); }
  void ButtonAction() override { OnTutorAction(); }

  bool waits = true;
  engine::Ref<engine::SceneObject> target;
};
REFLECT(HintedButton, UI::AbstractButton, waits, target)

/// Takes the place of the scene's voices, and notes what was to be said.
class HeardVoices : public engine::Installer {
  REFLECTED(HeardVoices)
 public:
  struct Voices : Sound::VoiceManager {
    // Keys are joined without a separator, so with one-letter keys the length of the text is the
    // number of voices. The end callback is dropped and never called.
    void PlayTutorialVoice(const std::string& key, const std::string&, engine::Action<>) override { said += key; }
    std::string said;
  } voices;
  void InstallBindings(engine::Container& container) override {
    // The container gets the address of a member, so this component has to outlive whatever uses
    // the binding.
    container.Bind<Sound::VoiceManager>().From<Sound::VoiceManager>(&voices);
  }
};
REFLECT(HeardVoices, Installer)

namespace {

class Tutorial : public testing::Test {
 protected:
  Tutorial() : game(TestGame::With::GameResources) {}

  /// A button with a hint: its class in Gameplays.Tutorial, and its fields.
  static std::string Thing(const char* name, const char* position, const char* hint, const char* fields = "",
                           const char* target = "") {
    // The fields are pasted in front of "type", so a non-empty text must end with a comma. The
    // object ends with one too, which lets several things be joined and followed by the scene's
    // fixed objects.
    return engine::Concat(R"({"name": ")", name, R"(", "layer": "Ui", "position": )", position, R"(, "components": [
        {"type": "engine.BoxCollider", "_size": [2, 2, 0.1]}, {"type": "engine.UiItem"},
        {"type": "HintedButton", "target": ")",
                          target, R"("}, {)", fields, R"("type": "Gameplays.Tutorial.)", hint, "\"}]},");
  }
  void Open(const std::string& things) {
    // "Beside" is 40 units wide and lies at z = 5, behind the buttons at z = 0. Its centre at (0,
    // 0) is clear of Bun, whose box spans x from -5 to -3, so a tap there is a miss.
    game.Open(R"({"objects": [)" + things + R"(
      {"name": "Services", "components": [{"type": "UI.CommonPopupInstaller"}, {"type": "HeardVoices"},
        {"type": "Gameplays.Tutorial.TutorialInstaller", "_tutorialController": "tutorial_controller"}]},
      {"template": "gameplays/overlay/ui_camera"},
      {"name": "Goal", "position": [3, 4, 0]},
      {"name": "Beside", "layer": "Ui", "position": [0, 0, 5], "components": [
        {"type": "engine.BoxCollider", "_size": [40, 40, 0.1]}, {"type": "engine.UiItem"},
        {"type": "Gameplays.Tutorial.TutorialWrongActionButton"}]}]})");
    // Belongs to the scene just opened, so it is fetched anew with each Open.
    controller = engine::Scenes::Current().Services().Resolve<Gameplays::Tutorial::TutorialController>();
  }
  bool Shows(const char* name) { return game.Get<Gameplays::Tutorial::AbstractTutorialObject>(name)->IsShowed(); }
  float Hand(const char* tutor) {
    return game.Find(tutor)->Find("Finger/Glove")->Get<engine::SpriteRenderer>()->Alpha();
  }
  bool IsAt(const char* name, engine::vec2 place) {
    // Compares x and y only; the depth of the tutor doesn't matter here.
    return glm::distance(engine::vec2(game.Find(name)->Position()), place) < 0.01f;
  }

  TestGame game;
  Gameplays::Tutorial::TutorialController* controller = nullptr;
};

TEST_F(Tutorial, TheHandComesToTheFirstThingThatHasWaitedAndATapSendsItAway) {
  Open(Thing("Bun", "[-4, 2, 0]", "TapTutorialObject", R"("_offset": [0.5, 0, 0],)") +
       Thing("Egg", "[4, -2, 0]", "TapTutorialObject", R"("_rotationSettings": {"_autoRotation": true},)"));
  // No delay is given, so the default counts: the hint has to come between 6.9 and 7.6 seconds.
  game.Run(6.9f);
  EXPECT_FALSE(Shows("Bun"));
  game.Run(0.7f);
  EXPECT_TRUE(Shows("Bun"));
  EXPECT_FALSE(Shows("Egg"));
  // Bun's x of -4 plus the offset of 0.5 gives -3.5.
  EXPECT_TRUE(IsAt("TapTutor", {-3.5f, 2}));
  EXPECT_EQ(Hand("TapTutor"), 1);

  game.Tap("Bun");
  // With Bun out of the running, the next hint has to be Egg's.
  game.Get<HintedButton>("Bun")->waits = false;
  EXPECT_FALSE(Shows("Bun"));
  game.Run(0.5f);
  // The hand gets 0.5 s to fade, then has to stay away for 6 s more. At 7.5 s after the tap Egg is
  // shown, so the tap has started the wait afresh.
  EXPECT_FALSE(game.RunUntil([&] { return Hand("TapTutor") > 0; }, 6));
  game.Run(1);
  EXPECT_TRUE(Shows("Egg"));
  // Egg lies below the middle of the screen, and with auto rotation the finger is turned upside
  // down.
  EXPECT_NEAR(game.Find("TapTutor")->Find("Finger")->Up().y, -1, 0.01f);
}

TEST_F(Tutorial, ThreeMissesInARowBringTheHintAtOnce) {
  Open(Thing("Bun", "[-4, 2, 0]", "VoiceTutorialObject"));
  // Four misses, but the tap on Bun between them breaks the row, so the count is at two when the
  // loop ends.
  for (const char* tapped : {"Beside", "Beside", "Bun", "Beside", "Beside"}) {
    game.Tap(tapped);
    EXPECT_FALSE(Shows("Bun"));
  }
  game.Tap("Beside");
  EXPECT_TRUE(Shows("Bun"));
}

TEST_F(Tutorial, BreaksPopupsAndTheSwitchHoldHintsBack) {
  Open(Thing("Bun", "[-4, 2, 0]", "VoiceTutorialObject", R"("_showDelayTime": 1,)"));
  const auto shows = [&] { return Shows("Bun"); };
  ASSERT_TRUE(game.RunUntil(shows, 1.1f));
  controller->BreakAction();
  // After a break the hint returns between 0.45 and 0.6 s, about half of its delay of 1 s.
  EXPECT_FALSE(game.RunUntil(shows, 0.45f));
  EXPECT_TRUE(game.RunUntil(shows, 0.15f));

  controller->SetTutorialEnabled(false);
  EXPECT_FALSE(game.RunUntil(shows, 3));
  controller->SetTutorialEnabled(true);
  // Far less than the delay of 1 s: switching the tutorial back on doesn't begin the wait again.
  EXPECT_TRUE(game.RunUntil(shows, 0.1f));

  engine::Scenes::Current().Services().Resolve<UI::PopupManager>()->ShowPopup(UI::PopupId::ConfirmExit);
  EXPECT_FALSE(game.RunUntil(shows, 3));
  controller->EnabledWithPopups = true;
  // Unlike the switch, the popup costs the whole delay: once allowed, the hint comes between 0.9
  // and 1.1 s.
  EXPECT_FALSE(game.RunUntil(shows, 0.9f));
  EXPECT_TRUE(game.RunUntil(shows, 0.2f));
}

TEST_F(Tutorial, AHintSpeaksWhileItShowsAndNeverRepeatsItself) {
  Open(Thing("Bun", "[-4, 2, 0]", "VoiceTutorialObject",
             R"("_showDelayTime": 0, "_voiceSettings": {"_voices": ["a", "b", "c"], "_voiceRepeatRate": 1},)"));
  // A reference, so it sees what is added while the game runs.
  const std::string& said = game.Get<HeardVoices>("Services")->voices.said;
  game.Run(20);
  controller->SetTutorialEnabled(false);
  game.Run(3);
  // One voice a second for 20 s, and nothing more in the 3 s after the switch is off.
  EXPECT_EQ(said.size(), 20u);
  EXPECT_EQ(std::adjacent_find(said.begin(), said.end()), said.end()) << said;
}

TEST_F(Tutorial, TheShadowLiftsTheThingWhichCanStillBeTapped) {
  Open(Thing("Bun", "[-4, 2, 0]", "MovingTapTutorialObject",
             R"("_showDelayTime": 1, "_withShadow": true, "_additionalObjects": ["Goal"],)"));
  engine::UiCamera* camera = game.Get<engine::UiCamera>("UiCamera");
  camera->SetZoomFactor(2);
  camera->Owner()->SetPosition({-3, 1, -10});
  // Taken before the hint shows, to compare with where the tutor is drawn after Bun has been
  // lifted to another layer.
  const engine::vec2 place = game.PlaceOf(*game.Find("Bun"));
  game.Run(1.5f);
  EXPECT_EQ(engine::Layers::Name(game.Find("Goal")->Layer()), "Tutorial");
  EXPECT_NEAR(game.Get<engine::SpriteRenderer>("Shadow")->Alpha(), 0.6f, 0.01f);
  EXPECT_LT(glm::distance(game.PlaceOf(*game.Find("TapTutor")), place), 1);
  // The scene's camera has a zoom of 2, and the tutor is scaled by 1 / 2.
  EXPECT_EQ(game.Find("TapTutor")->LocalScale().x, 0.5f);
  // The moving kind of hint has to follow its thing within a single frame.
  game.Find("Bun")->SetPosition({-3, 2, 0});
  game.Frame();
  EXPECT_TRUE(IsAt("TapTutor", {-3, 2}));

  game.Tap("Bun");
  game.Run(0.2f);
  EXPECT_FALSE(Shows("Bun"));
  EXPECT_FALSE(game.Get<engine::BoxCollider>("Shadow")->Enabled());
  EXPECT_EQ(engine::Layers::Name(game.Find("Bun")->Layer()), "Ui");
  // Goal names no layer in the scene, so the default one is where it has to return.
  EXPECT_EQ(game.Find("Goal")->Layer(), engine::Layers::kDefault);
}

TEST_F(Tutorial, ItsCameraGoesBackToRestWhenItIsNoLongerToFollow) {
  Open(Thing("Bun", "[-4, 2, 0]", "TapTutorialObject", R"("_showDelayTime": 0,)"));
  engine::UiCamera* camera = game.Get<engine::UiCamera>("UiCamera");
  camera->SetZoomFactor(2);
  camera->Owner()->SetPosition({-3, 1, -10});
  game.Run(0.1f);
  // The camera under the controller, not the scene's "UiCamera" that it copies.
  const engine::UiCamera* own = controller->Owner()->GetInChildren<engine::UiCamera>();
  ASSERT_EQ(own->ZoomFactor(), 2);
  controller->SetIsSyncCameras(false);
  game.Run(0.1f);
  EXPECT_EQ(own->ZoomFactor(), 1);
  EXPECT_EQ(engine::vec2(own->Owner()->LocalPosition()), engine::vec2(0));
}

TEST_F(Tutorial, TheSwipeRunsAlongItsPathWithTheArrowAheadAgainAndAgain) {
  Open(Thing("Bun", "[3, -2, 0]", "SwypeTutorialObject",
             R"("_showDelayTime": 0, "_type": "Hand, Trail, Arrow", "_path": ["Goal"],)"));
  const engine::SceneObject* arrow = game.Find("SwypeTutor")->Find("Arrow");
  const engine::Trail* trail = game.Find("SwypeTutor")->GetInChildren<engine::Trail>(true);
  // The delay is 0, so one frame starts the hint before the timing below begins.
  game.Frame();
  for (int cycle = 0; cycle < 2; ++cycle) {
    // One round takes 0.6 + 1.1 + 1.5 + 1.6 = 4.8 s. The second round checks the same moments, so
    // it passes only if the swipe repeats at that pace.
    game.Run(0.6f);
    EXPECT_TRUE(IsAt("SwypeTutor", {3, -2}));
    EXPECT_EQ(Hand("SwypeTutor"), 1);
    EXPECT_EQ(arrow->LocalScale().x, 0);
    game.Run(1.1f);
    EXPECT_TRUE(IsAt("SwypeTutor", {3, 4}));
    // The path leads from (3, -2) to (3, 4), straight up, so the arrow's right side has to point
    // along y.
    EXPECT_NEAR(arrow->Right().y, 1, 0.01f);
    EXPECT_TRUE(trail->IsRunning() && trail->Colors()(0).a > 0.9f);
    game.Run(1.5f);
    EXPECT_EQ(Hand("SwypeTutor") + trail->Colors()(0).a + arrow->GetInChildren<engine::SpriteRenderer>()->Alpha(), 0);
    game.Run(1.6f);
  }
}

TEST_F(Tutorial, ASwipeOrACarriedGhostLeavesNothingBehindWheneverTheChildActs) {
  const struct {
    const char *hint, *tutor, *fields;
  } hints[] = {{"SwypeTutorialObject", "SwypeTutor",
                R"("_showDelayTime": 0, "_type": "Hand, Trail, Arrow", "_path": ["Goal"],)"},
               {"DragAndDropObject", "DragAndDropTutor", R"("_showDelayTime": 0, "_type": "Hand, Phantom",
      "_phantomTemplate": {"name": "Ghost", "components": [{"type": "engine.SpriteRenderer", "_sprite": "ui/star"}]},)"}};
  for (const auto& [hint, tutor, fields] : hints) {
    // Moments spread over one showing, so that the tap interrupts the animation in different
    // phases.
    for (const float seconds : {0.1f, 0.7f, 1.2f, 1.9f, 2.4f, 3.5f}) {
      SCOPED_TRACE(engine::Concat(hint, " after ", seconds));
      Open(Thing("Bun", "[-4, 2, 0]", hint, fields, "Goal"));
      game.Run(seconds);
      ASSERT_TRUE(Shows("Bun"));
      game.Get<HintedButton>("Bun")->waits = false;
      game.Tap("Bun");
      // Names what can still be seen under the tutor: sprites that aren't fully transparent, and
      // the trail. The names make a failure readable.
      const auto seen = [&] {
        std::string names;
        for (const auto* sprite : game.Find(tutor)->GetAllInChildren<engine::SpriteRenderer>()) {
          if (sprite->Alpha() > 0) names += sprite->Owner()->Name() + " ";
        }
        return game.Find(tutor)->GetInChildren<engine::Trail>() ? names + "trail" : names;
      };
      // Half a second is allowed for fading; after that nothing may turn up for 5 s.
      game.Run(0.5f);
      EXPECT_FALSE(game.RunUntil([&] { return !seen().empty(); }, 5)) << seen();
    }
  }
}

TEST_F(Tutorial, TheHandCarriesAGhostFromWhereTheThingIsNowAndEndsWithIt) {
  Open(Thing("Bun", "[-4, 2, 0]", "DragAndDropObject",
             R"("_showDelayTime": 0, "_type": "Hand, Phantom", "_phantomTemplate":
      {"name": "Ghost", "components": [{"type": "engine.SpriteRenderer", "_sprite": "ui/star"}]},)",
             "Goal"));
  game.Run(0.5f);
  // A Ref, because it is asked at the end whether the ghost is gone.
  const engine::Ref<engine::SpriteRenderer> ghost = game.Find("Phantoms")->GetInChildren<engine::SpriteRenderer>();
  EXPECT_EQ(ghost->Alpha(), 0);
  game.Run(0.7f);
  EXPECT_EQ(ghost->Alpha(), 0.5f);
  // Halfway between Bun at x = -4 and Goal at x = 3 is -0.5; the tolerance covers the motion.
  EXPECT_NEAR(ghost->Owner()->Position().x, -0.5f, 0.4f);
  // Moved in mid-flight: this round still ends at Goal, and the next one has to start from the new
  // place.
  game.Find("Bun")->SetPosition({-5, -1, 0});
  game.Run(1.3f);
  EXPECT_TRUE(IsAt("DragAndDropTutor", {3, 4}));
  EXPECT_EQ(ghost->Alpha() + Hand("DragAndDropTutor"), 0);
  game.Run(2);
  EXPECT_TRUE(IsAt("DragAndDropTutor", {-5, -1}));
  // The second round must not leave another ghost beside the first.
  EXPECT_EQ(game.Find("Phantoms")->ChildCount(), 1);

  // Here the thing itself disappears while its hint is running, without a tap.
  engine::World::Destroy(game.Find("Bun"));
  game.Run(2.5f);
  EXPECT_FALSE(ghost);
  EXPECT_FALSE(game.RunUntil([&] { return Hand("DragAndDropTutor") > 0; }, 5));
}

}  // namespace
