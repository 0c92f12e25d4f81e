/*
 * Tests the hints that come when a player does nothing: things wiggle first, then the mascot
 * appears and points. The fixture puts six equal things and a waypoint into the overlay scene,
 * gives settings to the hint host and follows over game time which things move and when the mascot
 * is there. Interrupt stands for the player's touch and starts the waiting again. Further tests
 * drive the mascot directly, through its states, camera cuts and quick changes between hiding and
 * showing.
 */
#include <gtest/gtest.h>

#include <set>

#include "engine/container/signal_bus.h"
#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/renderer.h"
#include "gameplays/camera/main_camera_controller.h"
#include "gameplays/mascot/mascot_animator.h"
#include "gameplays/mascot/mascot_state_machine.h"
#include "gameplays/tutorial/maskot_tutorial_layer.h"
#include "gameplays/tutorial/shake_tutorial_layer.h"
#include "gameplays/tutorial/tutorial_controller_3d.h"
#include "sound/sound_manager.h"
#include "tests/gameplays/overlay/overlay_scene.h"

/// Moves the mascot's figure by states of its own.
class Puppeteer : public engine::Component {
  REFLECTED(Puppeteer)
 public:
  Kitchen::Mascot::MascotAnimator animator;
};
// Reflecting the field lets a scene's JSON fill the animator by its name.
REFLECT(Puppeteer, Component, animator)

namespace {

using Gameplays::MaskotTutorialLayerAction;
using Kitchen::Mascot::StateId;

// Starts a fresh scene for each test. The host is resolved from the game's services, so game has
// to stay declared before host: members are built in the order of their declaration.
class HintHost : public testing::Test {
 protected:
  HintHost() : game(Things()), host(game.Service<Gameplays::TutorialController3D>()) {}

  // Static, as it runs while the game member is still being built. The things are turned by 40
  // degrees and scaled by 2 so that a carrier put in without regard to their pose would visibly
  // shift the skin.
  static std::string Things() {
    std::string things = R"({"name": "Wp", "position": [0, 0.9, 0], "scale": 0.5},)";
    for (char name = 'A'; name <= 'F'; ++name) {
      things += engine::Concat(R"({"name": ")", name, R"(", "position": [1, 2, 3], "rotation": [0, 40, 0], "scale": 2,
                                   "children": [{"name": "Skin", "position": [0.1, 0, 0], "components": [
                                     {"type": "engine.MeshRenderer", "_mesh": {"box": [0.1, 0.1, 0.1]}}]}]},)");
    }
    return things;
  }
  // One letter for each thing, in the order wanted: "DBCA" gives four things starting with D, and
  // an empty text gives settings without any.
  Gameplays::SharedTutorialSettings Shake(std::string_view names, Gameplays::ShakeTweenID how = {}) {
    std::vector<engine::Ref<engine::SceneObject>> objects;
    for (const char name : names) objects.emplace_back(game.Find(std::string(1, name)));
    return std::make_shared<Gameplays::ShakeTutorialLayerSettings>(objects, 2.0f, how);
  }
  Gameplays::SharedTutorialSettings Point(MaskotTutorialLayerAction action) {
    return std::make_shared<Gameplays::MaskotTutorialLayerSettings>(game.Find("Wp"), action);
  }
  /// The things that are out of their rest now.
  std::string Moved() {
    std::string names;
    // A thing counts as moved when its TutorialShake child is off its zero position or is turned;
    // the turn is measured by how far it carries the point (1, 1, 1). Without such a child the
    // thing has not wiggled yet and is at rest.
    for (char name = 'A'; name <= 'F'; ++name) {
      const engine::SceneObject* carrier = game.Find(std::string(1, name))->Find("TutorialShake");
      if (!carrier) continue;
      const float tilt = glm::length(carrier->LocalRotation() * engine::vec3(1) - engine::vec3(1));
      if (glm::length(carrier->LocalPosition()) > 1e-4f || tilt > 1e-3f) names += name;
    }
    return names;
  }
  /// The things in the order in which they start to move.
  std::string Watch(float seconds) {
    std::string order;
    // The condition always answers false, so the whole time is run and each frame is sampled. A
    // name already at the end is not added again: A wiggling for 30 frames, or twice in a row,
    // gives "A", while D, B and D again give "DBD".
    game.RunUntil(
        [&] {
          const std::string now = Moved();
          if (!now.empty() && !order.ends_with(now)) order += now;
          return false;
        },
        seconds);
    return order;
  }
  /// How far above its place it is drawn.
  static float SeenAbove(const engine::SceneObject& skin) {
    // Takes the height from the matrix handed to drawing, whose column 3 is the translation, and
    // not from the object. The two differ while something is drawn gliding.
    std::vector<engine::DrawItem> items;
    skin.Get<engine::MeshRenderer>()->Draw(items, {});
    return items.at(0).world[3].y - skin.Position().y;
  }
  float ScreenX(const char* name) {
    return game.Get<engine::Camera>("Camera")->WorldToScreen(game.Find(name)->Position()).x;
  }

  OverlayScene game;
  Gameplays::TutorialController3D* host;
};

TEST_F(HintHost, FirstThingsWiggleThenTheMascotComesAndATouchStartsBothWaitsOver) {
  host->SetSettings({Shake("A"), Point(MaskotTutorialLayerAction::ShowToLeft)});
  // Settings alone start nothing; the host must also be active.
  EXPECT_EQ(Watch(5), "");
  host->SetActive(true);
  EXPECT_EQ(Watch(0.45f), "");
  EXPECT_EQ(Watch(0.2f), "A");
  game.Run(1.7f);  // into its second wiggle
  ASSERT_EQ(Moved(), "A");
  host->Interrupt();
  EXPECT_EQ(Moved(), "");  // a hand that comes at once finds it in its place
  // The touch came 2.35 s after the start. The mascot now appears about 3.5 s after the touch; had
  // its wait run on from the start, it would have been there after some 1.15 s.
  game.Run(3.45f);
  EXPECT_FALSE(game.mascot->IsShowed());
  game.Run(0.1f);
  EXPECT_TRUE(game.mascot->IsShowed());
  EXPECT_TRUE(game.Service<Sound::SoundManager>()->IsPlayed("s_Common.MouseChefAppear"));
  // The mascot takes over the scale of its waypoint, which is 0.5.
  EXPECT_EQ(game.mascot->Owner()->LocalScale(), engine::vec3(0.5f));
  host->SetActive(false);
  game.Run(0.55f);
  EXPECT_FALSE(game.mascot->IsShowed());
  EXPECT_EQ(Watch(5), "");
}

TEST_F(HintHost, OnlyACarrierWigglesAndItIsMadeOnce) {
  engine::SceneObject* thing = game.Find("A");
  const engine::SceneObject* skin = thing->Find("Skin");
  const engine::mat4 pose = skin->WorldMatrix();
  host->SetActive(true);
  for (const auto how : engine::EnumValues<Gameplays::ShakeTweenID>()) {
    host->SetSettings(Shake("A", how));
    // The path must fit in every round. A second carrier made inside the first would push the skin
    // one level deeper and this lookup would miss it.
    EXPECT_EQ(thing->Find("TutorialShake/Skin"), skin);
    EXPECT_LT(glm::distance(skin->WorldMatrix() * engine::vec4(1), pose * engine::vec4(1)), 1e-3f);
    EXPECT_EQ(Watch(0.65f), "A");
    // The thing itself stays put while its carrier moves, so whoever reads its position during a
    // hint gets the true one.
    EXPECT_EQ(thing->Position(), engine::vec3(1, 2, 3));
    host->Interrupt();
    game.Run(0.2f);
  }
}

TEST_F(HintHost, WhatComesToAThingLaterWigglesWithItAndWhatIsDoneRests) {
  const auto add = [&](const char* name) { engine::SceneObject::Create(name, game.Find("A")); };
  host->SetActive(true);
  host->SetSettings(Shake("A"));
  // Something added during a hint is taken into the carrier by the time the thing has wiggled;
  // something added between two hints is taken in as soon as new settings name the thing.
  add("CheeseDuringTheHint");
  ASSERT_EQ(Watch(0.65f), "A");
  EXPECT_TRUE(game.Find("A")->Find("TutorialShake/CheeseDuringTheHint"));
  add("CheeseBetweenTwoHints");
  host->Interrupt();
  host->SetSettings(Shake("AB"));
  EXPECT_TRUE(game.Find("A")->Find("TutorialShake/CheeseBetweenTwoHints"));

  // A forgotten thing drops out of the settings in force, and B wiggles without it.
  host->Forget(*game.Find("A"));
  EXPECT_EQ(Watch(2.5f), "B");
}

TEST_F(HintHost, FourThingsWiggleInOrderAndMoreTakeTurnsByHalves) {
  host->SetActive(true);
  host->SetSettings(Shake("DBCA"));
  // Eight letters show two full rounds in the same order.
  EXPECT_EQ(Watch(7), "DBCADBCA");
  host->Interrupt();
  host->SetSettings(Shake("ABCDEF"));
  const std::string order = Watch(5.7f);
  ASSERT_EQ(order.size(), 6u);
  // Within a half the order is left open, hence the sets. Together with the size of 6 they show
  // that the first three had their turn before the others and that none came twice.
  EXPECT_EQ(std::set(order.begin(), order.begin() + 3), std::set({'A', 'B', 'C'}));
  EXPECT_EQ(std::set(order.begin() + 3, order.end()), std::set({'D', 'E', 'F'}));
}

TEST_F(HintHost, NothingStaysInTheAirWhenSettingsChangeOrThingsGoInMidWiggle) {
  host->SetActive(true);
  host->SetSettings(Shake("A"));
  game.Run(0.7f);
  // A is in mid-wiggle when it vanishes from the settings, so the host must bring it back to rest
  // although it no longer belongs to a hint.
  host->SetSettings(Shake("BC"));
  host->Interrupt();
  game.Run(0.2f);
  EXPECT_EQ(Moved(), "");

  game.Run(0.5f);
  ASSERT_EQ(Moved(), "B");
  // C loses its carrier before its own turn. The run that follows leads past that turn, and the
  // reset then has to cope with a carrier that is gone.
  engine::World::Destroy(game.Find("C")->Find("TutorialShake"));
  game.Run(2.2f);
  host->ResetSettings();
  game.Run(0.2f);
  EXPECT_EQ(Watch(3), "");
}

TEST_F(HintHost, WhatIsTouchedInMidHopIsSeenToComeDownAlsoWhenItIsTakenCopiedOrReplaced) {
  host->SetActive(true);
  host->SetSettings(Shake("A"));
  game.Run(0.8f);
  engine::SceneObject* skin = game.Find("A")->Find("TutorialShake/Skin");
  const engine::vec3 hop = skin->Position();
  // During the hop the skin is drawn exactly where it is. After the touch the object is back in
  // its place at once, and only the drawing comes down from the height it had.
  EXPECT_EQ(SeenAbove(*skin), 0);
  host->Interrupt();
  const float height = hop.y - skin->Position().y;
  // A hop too low would make the comparisons below meaningless.
  ASSERT_GT(height, 0.03f);

  // The glide must go along to a new parent, to a copy and, through PassGlide, to the skin below
  // C.
  skin->SetParent(game.Find("Wp"));
  const engine::SceneObject* copy = skin->Clone(game.Find("B"));
  engine::Renderer::PassGlide(*skin, *game.Find("C"));
  float last = SeenAbove(*skin);
  EXPECT_NEAR(last, height, 1e-5f);
  for (int frame = 1; frame <= 9; ++frame) {
    game.Frame();
    const float now = SeenAbove(*skin);
    EXPECT_LT(now, last);
    // Each of the nine frames has to sink, but by less than a fifth of the height: from 0.05 that
    // is under 0.01 a frame. An even descent would take a ninth.
    EXPECT_GT(now, last - height / 5);
    EXPECT_NEAR(SeenAbove(*copy), now, 1e-5f);
    EXPECT_NEAR(SeenAbove(*game.Find("C")->Find("Skin")), now, 1e-5f);
    last = now;
  }
  EXPECT_NEAR(last, 0, 1e-5f);
}

TEST_F(HintHost, SettingsThatAskForNothingShowNothing) {
  host->SetActive(true);
  host->SetSettings({Shake(""), Point(MaskotTutorialLayerAction::None), nullptr,
                     std::make_shared<Gameplays::AbstractTutorialSettings>()});
  // Five seconds are longer than the wait after which the mascot comes in the first test.
  EXPECT_FALSE(game.RunUntil([&] { return game.mascot->IsShowed(); }, 5));
}

TEST_F(HintHost, TheMascotPointsAndLooksToTheSideOfThePictureHoweverItsWaypointIsTurned) {
  host->SetActive(true);
  for (const float turn : {0.0f, 180.0f, 70.0f}) {
    for (const float side : {-1.0f, 1.0f}) {
      SCOPED_TRACE(engine::Concat(turn, " ", side));
      game.Find("Wp")->SetEulerAngles({0, turn, 0});
      host->SetSettings(
          Point(side < 0 ? MaskotTutorialLayerAction::ShowToLeft : MaskotTutorialLayerAction::ShowToRight));
      game.Run(5);
      // Twice the waypoint's x minus both fingertips' x tells which arm reaches further. With the
      // waypoint at 640 and the fingertips at 560 and 680 it is 1280 - 1240 = 40, a reach to the
      // left; times the side of -1 that is -40, below -10.
      const float reach = ScreenX("Wp") * 2 - [&] {
        float sum = 0;
        for (const char* arm : {"ArmL", "ArmR"}) {
          const engine::vec3 fingertip = game.Find(arm)->Find("Index")->ToWorld({0.02f, 0, 0});
          sum += game.Get<engine::Camera>("Camera")->WorldToScreen(fingertip).x;
        }
        return sum;
      }();
      EXPECT_LT(reach * side, -10);  // the pointing arm is the longer one
      const engine::vec3 gaze = -game.Find("Face")->Forward();
      EXPECT_GT(gaze.x * side, 0.2f);
      // The camera stands at negative z, so the face has to look mostly towards the player while
      // it turns to its side.
      EXPECT_LT(gaze.z, -0.7f);
      host->Interrupt();
      // Gives the mascot time to go away before the next side is asked for.
      game.Run(0.6f);
    }
  }
}

TEST_F(HintHost, TheMascotGreetsAndCheersThenRestsAndFidgets) {
  const auto rightAction = [&] { game.Service<engine::SignalBus>()->Fire<Kitchen::RightActionSignal>(); };
  // A mascot that is not showed ignores the right action and stays idle.
  rightAction();
  game.Run(0.1f);
  EXPECT_EQ(game.mascot->CurrentState(), StateId::Idle);

  game.mascot->ShowOnWp(game.Find("Wp"));
  game.mascot->SwitchState(StateId::Greeting);
  game.Run(1);
  EXPECT_EQ(game.mascot->CurrentState(), StateId::Greeting);
  EXPECT_TRUE(game.RunUntil([&] { return game.mascot->CurrentState() == StateId::Idle; }, 2));
  rightAction();
  EXPECT_TRUE(game.RunUntil([&] { return game.Find("Pop")->LocalPosition().y > 0.04f; }, 1));
  EXPECT_TRUE(game.RunUntil([&] { return game.mascot->CurrentState() == StateId::Idle; }, 2));

  // A fidget is a lean of the body, where 0.995 is the cosine of about 5.7 degrees, or a lifted
  // hat. The first one must come between 6.8 and 7.8 s after the mascot has come to rest.
  const auto fidgets = [&] { return game.Find("Pop")->Up().y < 0.995f || game.Find("Hat")->LocalPosition().y > 0.07f; };
  EXPECT_FALSE(game.RunUntil(fidgets, 6.8f));
  EXPECT_TRUE(game.RunUntil(fidgets, 1));
}

TEST(MascotStates, HidingShrinksTheFigureAway) {
  OverlayScene game(R"({"name": "Puppet", "template": "gameplays/mascot/mascot",
      "components": [{"type": "Puppeteer", "animator": {"_animator": "./Figure", "_animatorHandler": "./Figure"}}]},)");
  game.Get<Puppeteer>("Puppet")->animator.Init();
  // The state machine works on the puppet's own animator, which must be initialised first. The
  // body is looked for below the puppet because the scene's mascot has a Pop of its own.
  Kitchen::Mascot::MascotStateMachine states(game.Get<Puppeteer>("Puppet")->animator);
  const engine::SceneObject* body = game.Find("Puppet")->FindAnywhere("Pop");
  game.Find("Puppet")->Find("Figure")->SetActive(true);
  game.Run(0.5f);
  EXPECT_GT(body->LocalScale().y, 0.8f);
  states.SwitchState(StateId::Hide);
  game.Run(1);
  EXPECT_LT(body->LocalScale().y, 0.05f);
}

TEST_F(HintHost, AfterACutTheMascotCanBeBackAtOnceWithoutPuffOrChangeOfSize) {
  game.mascot->ShowOnWp(game.Find("Wp"));
  // The first appearance has to stop sounding; otherwise the later check could not tell an old
  // sound from a new one.
  ASSERT_TRUE(
      game.RunUntil([&] { return !game.Service<Sound::SoundManager>()->IsPlayed("s_Common.MouseChefAppear"); }));
  game.mascot->HideInstant();
  game.mascot->ShowOnWpInstant(game.Find("A"));
  EXPECT_TRUE(game.mascot->IsShowed());
  game.Frame();
  EXPECT_EQ(game.mascot->CurrentState(), StateId::Idle);
  EXPECT_LT(glm::distance(game.mascot->Owner()->Position(), game.Find("A")->Position()), 1e-4f);
  // The size is still that of Wp, though A has a scale of 2: coming back at once changes the place
  // and leaves the scale.
  EXPECT_EQ(game.mascot->Owner()->LocalScale(), engine::vec3(0.5f));
  EXPECT_FALSE(game.Service<Sound::SoundManager>()->IsPlayed("s_Common.MouseChefAppear"));
  game.Run(0.5f);
  EXPECT_GT(game.Find("Pop")->LocalScale().y, 0.8f);
}

TEST_F(HintHost, ACutTakesTheMascotAwayAtOnceAndAMoveDoesNot) {
  const auto& blend = game.Service<Kitchen::MainCameraController>()->OnBrainBlendDefinitionUpdated;
  // The cut is tried on a mascot that has stood for a second and on one that has just been asked
  // for, with its state change still fresh. Both must be gone without a frame passing and idle
  // after the next.
  for (const float shownFor : {1.0f, 0.0f}) {
    game.mascot->ShowOnWp(game.Find("Wp"));
    game.mascot->SwitchState(StateId::ShowOnLeftItem);
    game.Run(shownFor);
    blend(engine::BlendStyle::EaseInOut);
    EXPECT_TRUE(game.mascot->IsShowed());
    blend(engine::BlendStyle::Cut);
    EXPECT_FALSE(game.mascot->IsShowed());
    game.Frame();
    EXPECT_EQ(game.mascot->CurrentState(), StateId::Idle);
  }
  game.mascot->Show();
  game.Frame();
  EXPECT_LT(game.Find("Pop")->LocalScale().y, 0.5f);  // it grows out of its puff again

  // A Show that comes 0.3 s into the hiding does not turn it back: 0.3 s later the mascot is gone
  // all the same.
  game.mascot->Hide();
  game.Run(0.3f);
  game.mascot->Show();
  game.Run(0.3f);
  EXPECT_FALSE(game.mascot->IsShowed());
}

}  // namespace
