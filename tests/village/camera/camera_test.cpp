/*
 * Checks how the village camera answers fingers, mouse, wheel and calls from the game, and that
 * its borders hide the end of the world. Input is either played as a whole gesture by VillageGame
 * or set finger by finger through Input, where frames have to be run by hand for the controller to
 * notice a change. The field of view is the measure of zoom: a smaller one is closer. The ranges
 * are overview, default and zoomed, and several tests rely on the range in which the step before
 * left the camera.
 */
#include "engine/drawing/camera.h"

#include <gtest/gtest.h>

#include "app/saves/session_service.h"
#include "engine/drawing/drawing.h"
#include "engine/platform/input.h"
#include "engine/platform/screen.h"
#include "tests/rehearsal/child/child.h"
#include "tests/village/village_game.h"
#include "village/camera/village_camera_simple_controller.h"
#include "village/line/line_controller.h"
#include "village/villagers/abilities/order_abilities.h"
#include "village/villagers/character.h"

namespace VillageCameraTest {

using engine::Input;
using engine::vec2;
using engine::vec3;

class VillageCamera : public testing::Test {
 protected:
  // Entering here gives each test of this fixture a village of its own, with the camera in its
  // starting view.
  VillageCamera() { game.Enter(); }

  vec3 Position() { return game.Camera().Owner()->Position(); }
  float Fov() { return game.Camera().FieldOfView(); }
  Village::VillageCameraSettingsHolder& Settings() {
    return *game.Get<Village::VillageCameraSettingsHolder>("CameraControl");
  }
  Village::VillageCameraSimpleController& Controller() {
    return game.Service<Village::VillageCameraSimpleController>();
  }
  // Switching the controller off and on makes it take the settings again. A test that changes
  // Settings() has to call this before it expects any effect.
  void TakeOverSettings() {
    Controller().SetEnabled(false);
    Controller().SetEnabled(true);
  }

  VillageGame game;
};

TEST_F(VillageCamera, TheVillageStaysUnderTheFingerAndGlidesOnAfterAFlick) {
  const vec3 guest = game.Find("MenuPoint")->Position();
  const vec2 screen(engine::Screen::Size()), from = Rehearsal::OnScreen(guest) / screen, to = from - vec2(0.2f, 0);
  // A drag spread over 60 frames is slow enough to leave no momentum, so the camera stays exactly
  // where the finger left it. The 6 frames of the next one make it a flick.
  game.Drag(from, to, 60);
  EXPECT_NEAR(Rehearsal::OnScreen(guest).x / screen.x, to.x, 0.04f);
  const vec3 lifted = Position();
  game.Run(1);
  EXPECT_EQ(Position(), lifted) << "a slow finger";

  game.Drag({0.7f, 0.1f}, {0.8f, 0.1f}, 6);
  const float flicked = Position().x;
  game.Run(1);
  // The finger went to the right, so the camera moves to the left, and it must cover more than 1
  // unit after the finger has been lifted.
  EXPECT_LT(Position().x, flicked - 1);

  Controller().SetInputState(false);
  const vec3 off = Position();
  game.Drag({0.7f, 0.1f}, {0.3f, 0.1f});
  EXPECT_EQ(Position(), off);
}

TEST_F(VillageCamera, ASwipeThatBeginsOnTheWishMovesTheVillageAndOrdersNothing) {
  // The line having a current order only means that a wish is shown. It counts as ordered once
  // OrderHolder has it, which is what the end of the test looks at.
  ASSERT_TRUE(game.RunUntil([&] { return game.Line().CurrentOrder(); }));
  const float before = Position().x;
  const vec2 wish = Rehearsal::OnScreen(game.Find("GetOrderButton")->Position()) / vec2(engine::Screen::Size());
  game.Drag(wish, wish + vec2(0.2f, 0));
  EXPECT_LT(Position().x, before - 1);
  game.Run(1);
  EXPECT_FALSE(game.Service<App::OrderHolder>().CurrentOrder);
}

TEST_F(VillageCamera, APinchTowardsTheWishOrdersNothing) {
  ASSERT_TRUE(game.RunUntil([&] { return game.Line().CurrentOrder(); }));
  const auto wish = [&] { return Rehearsal::OnScreen(game.Find("GetOrderButton")->Position()); };
  const vec2 first = wish(), second = vec2(0.9f, 0.1f) * vec2(engine::Screen::Size());
  Input::PutFinger(1, first);
  game.Frame();
  Input::PutFinger(2, second);
  for (int frame = 0; frame < 20; ++frame) {
    game.Frame();
    // The button's place is asked for in each frame because zooming shifts it on the screen.
    Input::MoveFinger(2, glm::mix(second, wish(), float(frame) / 20));
  }
  // The first finger lifts just where it came down, on the button, and the second ends there too.
  // Taken alone, either could pass for a tap, so both lifts must be ignored.
  Input::LiftFinger(1, first);
  game.Frame();
  Input::LiftFinger(2, wish());
  game.Frame();
  EXPECT_FALSE(game.Service<App::OrderHolder>().CurrentOrder);
}

TEST_F(VillageCamera, APinchStopsAtTheDefaultViewAndItsLastFingerDoesNotPan) {
  const float usual = Fov();
  // The rows build on each other. The first zooms in to the limit; the next gets back only to the
  // default view although 0.2 would lead further; only another pinch goes on to the overview. The
  // way in stops at the default view as well. The last stays inside a range, where the factor
  // simply divides the field of view.
  const std::pair<float, float> pinches[] = {{4, Settings().ZoommedCameraSettings.ZoomMinFOV()},
                                             {0.2f, usual},
                                             {0.2f, Settings().OverviewCameraSettings.DefaultFov},
                                             {4, usual},
                                             {1.2f, usual / 1.2f}};
  for (const auto& [factor, fov] : pinches) {
    game.Pinch(factor);
    EXPECT_NEAR(Fov(), fov, 0.01f) << factor;
  }

  Input::PutFinger(1, {100, 20});
  Input::PutFinger(2, {200, 20});
  game.Run(0.1f);
  Input::LiftFinger(2, {200, 20});
  game.Run(0.1f);
  const vec3 before = Position();
  // The finger left over from the pinch moves 200 pixels, and still the camera must not follow.
  Input::MoveFinger(1, {300, 20});
  game.Run(0.1f);
  EXPECT_EQ(Position(), before);
}

TEST_F(VillageCamera, AWholeHandThatIsLiftedFingerByFingerZoomsNothing) {
  const float usual = Fov();
  const vec2 places[] = {{100, 20}, {130, 20}, {200, 20}};
  for (const int finger : {0, 1, 2}) Input::PutFinger(finger, places[finger]);
  game.Run(0.1f);
  // Lifting finger 1 first leaves fingers 0 and 2, which are 100 pixels apart where 0 and 1 were
  // 30. Taking the new pair for a continued pinch would zoom by more than 3, though no finger has
  // moved.
  for (const int finger : {1, 0, 2}) {
    Input::LiftFinger(finger, places[finger]);
    game.Run(0.1f);
    EXPECT_EQ(Fov(), usual) << finger;
  }
}

TEST_F(VillageCamera, AFingerThatComesDownAsTheOtherLiftsPans) {
  Input::PutFinger(2, {100, 20});
  game.Run(0.1f);
  // No frame is run between this lift and the drag, so the new finger can arrive before the
  // controller has seen the old one go.
  Input::LiftFinger(2, {100, 20});
  const float before = Position().x;
  game.Drag({0.7f, 0.1f}, {0.5f, 0.1f});
  EXPECT_GT(Position().x, before + 1);
}

TEST_F(VillageCamera, TheGameZoomsAsAPinchWould) {
  using Control = Village::VillageCameraSimpleController;
  // The table is filled before any zoom, so Fov() in the middle row is still the starting view.
  // The overview comes last because the check after the loop needs the camera there.
  const std::pair<void (Control::*)(), float> zooms[] = {
      {&Control::ChangeZoomMax, Settings().ZoommedCameraSettings.ZoomMinFOV()},
      {&Control::ChangeZoomDefault, Fov()},
      {&Control::ChangeZoomMin, Settings().OverviewCameraSettings.DefaultFov}};
  for (const auto& [zoom, fov] : zooms) {
    (Controller().*zoom)();
    game.Frame();
    EXPECT_NEAR(Fov(), fov, 0.01f);
  }
  EXPECT_FLOAT_EQ(Position().z, game.Find("OverviewLow")->Position().z);
}

TEST_F(VillageCamera, ARememberedViewIsFromThenOnThatOfItsRange) {
  // The view is set on the camera directly, and RememberOverview then copies it into the settings
  // of the overview. The same is done below for the default range with 30, so that the two can be
  // told apart.
  game.Camera().SetFieldOfView(50);
  game.Camera().Owner()->SetEulerAngles({15, 3, 0});
  Controller().RememberOverview();
  EXPECT_NEAR(Settings().OverviewCameraSettings.DefaultRotation.x, 15, 0.001f);
  game.Camera().SetFieldOfView(30);
  Controller().RememberDefault();
  Controller().ChangeZoomMin();
  EXPECT_NEAR(Fov(), 50, 0.001f);
  EXPECT_NEAR(game.Camera().Owner()->EulerAngles().y, 3, 0.001f);
  Controller().ChangeZoomDefault();
  EXPECT_NEAR(Fov(), 30, 0.001f);
  // Taking the settings over again must not bring the former view back.
  TakeOverSettings();
  Controller().ChangeZoomMin();
  EXPECT_NEAR(Fov(), 50, 0.001f);
}

TEST_F(VillageCamera, TheWheelZoomsEvenOverTheOrderButtonButNotUnderAPopup) {
  game.Run(1);
  const float usual = Fov();
  Input::MoveMouse(Rehearsal::OnScreen(game.Find("GetOrderButton")->Position()));
  Input::TurnMouseWheel(2);
  game.Run(1);
  const float zoomed = Fov();
  // Turning the wheel by 2 narrows the field of view by more than 5 degrees, even with the pointer
  // on the button, and doesn't count as a click.
  EXPECT_LT(zoomed, usual - 5);
  EXPECT_FALSE(game.Service<App::OrderHolder>().CurrentOrder);
  game.Tap("SettingsButton/Button");
  game.Run(1);
  Input::TurnMouseWheel(2);
  game.Drag({0.02f, 0.5f}, {0.1f, 0.5f});
  game.Run(1);
  // Compared exactly: with the popup open, neither the wheel nor the drag may have the slightest
  // effect.
  EXPECT_EQ(Fov(), zoomed);
}

TEST_F(VillageCamera, TheMousePansAtOnceWhileTheWheelStillTurns) {
  Input::TurnMouseWheel(1);
  game.Run(0.1f);
  const float before = Position().x;
  for (int frame = 0; frame < 20; ++frame) {
    const vec2 place = vec2(0.7f - 0.01f * float(frame), 0.1f) * vec2(engine::Screen::Size());
    frame == 0 ? Input::PressMouse(engine::MouseButton::Left, place) : Input::MoveMouse(place);
    // The wheel keeps turning during the first five frames of the drag, so zooming and panning
    // overlap.
    if (frame < 5) Input::TurnMouseWheel(0.1f);
    game.Frame();
  }
  EXPECT_GT(Position().x, before + 1);
}

TEST_F(VillageCamera, AVillagerWhoWaitsForATapGetsItBeforeTheSurface) {
  int taps = 0;
  game.InLine(2).GetAbility<Village::ClickAbility>()->StartWaiting({&game, [&] { ++taps; }});
  // The tap aims 0.8 above the villager's root, since the root itself is at the feet.
  Rehearsal::Child().Tap(Rehearsal::OnScreen(game.InLine(2).Root()->Position() + vec3(0, 0.8f, 0)));
  EXPECT_EQ(taps, 1);
}

TEST_F(VillageCamera, TheMagnetPullsAPinchThatEndsNearAnEndOfTheDefaultRange) {
  Settings().DefaultCameraSettings._zoomMaxValue = 1.5f;  // 36 to 24, and the magnet reaches 3.6
  Settings().ZoommedCameraSettings.DefaultFov = 24;
  TakeOverSettings();
  // Each factor is computed from the present view, so a pinch aims at the given end. 30 is 6 away
  // from both limits and stays; 26 is only 2 from 24 and is pulled there. The last pinch starts at
  // 24 and is expected to stay.
  const std::pair<float, float> endsAndResults[] = {{30, 30}, {26, 24}, {35, 24}};
  for (const auto& [end, result] : endsAndResults) {
    game.Pinch(Fov() / end);
    EXPECT_NEAR(Fov(), result, 0.01f) << end;
  }
}

TEST_F(VillageCamera, TheOverviewTurnsTowardsItsBorderAndKeepsItsHeightWhenItCannotRise) {
  Settings().OverviewCameraSettings.MoveYActivated = false;
  TakeOverSettings();
  game.Pinch(0.2f);
  EXPECT_FLOAT_EQ(Position().y, Settings().OverviewCameraSettings.MiddleYPoint());
  EXPECT_NEAR(game.Camera().Owner()->Forward().x, 0, 0.001f);
  // Dragging right takes the camera to its left border, where the turn must have reached the full
  // rotation of the first zone.
  game.Drag({0.1f, 0.1f}, {0.9f, 0.3f});
  EXPECT_FLOAT_EQ(Position().x, game.Find("OverviewLow")->Position().x);
  EXPECT_NEAR(game.Camera().Owner()->EulerAngles().y, Settings().OverviewCameraSettings.RotationZones[0].MaxRotation.y,
              0.01f);
}

TEST_F(VillageCamera, APoseKeptInTheSessionIsTakenOnce) {
  game.Service<App::SessionService>().SaveCameraData({4, 3, -9}, engine::FromEuler({11, 0, 0}), 25);
  game.Enter();
  EXPECT_EQ(Position(), vec3(4, 3, -9));
  EXPECT_EQ(Fov(), 25);
  // Entering has used up the kept pose, so a later visit won't find it.
  EXPECT_FALSE(game.Service<App::SessionService>().TryGetCameraData());
}

/// Whether the camera's background shows anywhere below this many degrees over the horizon.
bool SeesNothingBelow(engine::Camera& camera, float degrees) {
  // Magenta marks the places where nothing was drawn. The thresholds below accept a pixel that is
  // nearly, not exactly, this colour.
  camera.SetBackground({1, 0, 1, 1});
  // Drawing is switched on for this one picture and off again afterwards, which is the state the
  // caller works in.
  engine::Drawing::SetUnseen(false);
  camera.Render();
  const engine::Picture picture = engine::Drawing::ReadScreen();
  engine::Drawing::FinishFrame();
  engine::Drawing::SetUnseen(true);
  for (int y = 0; y < picture.height; ++y) {
    for (int x = 0; x < picture.width; ++x) {
      const std::uint8_t* pixel = picture.At(x, y);
      if (pixel[0] < 240 || pixel[1] > 15 || pixel[2] < 240) continue;
      // Picture rows and screen coordinates count in opposite directions, hence the flipped y. The
      // height of a ray's unit direction is the sine of its angle over the horizon: with 90
      // degrees practically any hole counts, with -2 only one clearly below the horizon.
      if (camera.ScreenRay(vec2(x, picture.height - 1 - y)).direction.y < std::sin(glm::radians(degrees))) return true;
    }
  }
  return false;
}

TEST(VillageBorders, NoCornerAtAnyZoomShowsTheEndOfTheWorld) {
  for (const engine::ivec2 size : {engine::ivec2(120, 90), engine::ivec2(200, 90)}) {
    VillageGame game({.visible = false, .size = size});
    engine::Drawing::SetUnseen(true);
    for (const float pinch : {4.0f, 1.3f, 1.0f, 0.9f, 0.2f}) {
      game.Enter();
      game.Pinch(pinch);
      game.Find("Sun")->SetActive(false);  // shadows take time
      for (const vec2 corner : {vec2(1, 1), vec2(1, -1), vec2(-1, -1), vec2(-1, 1)}) {
        SCOPED_TRACE(engine::Concat(size.x, " wide, pinched by ", pinch, ", at ", corner.x, " ", corner.y));
        // For the corner (1, 1) this drags from (0.8, 0.75) to (0.05, 0.05). Eight pulls should
        // reach the border; the ninth, which must no longer move the camera, proves that they did.
        for (int pull = 0; pull < 8; ++pull) game.Drag(0.5f + corner * vec2(0.3f, 0.25f), 0.5f - corner * 0.45f, 3);
        const vec3 position = game.Camera().Owner()->Position();
        game.Drag(0.5f + corner * vec2(0.3f, 0.25f), 0.5f - corner * 0.45f, 3);
        ASSERT_LT(glm::distance(game.Camera().Owner()->Position(), position), 0.001f) << "not at the border";
        EXPECT_FALSE(SeesNothingBelow(game.Camera(), 90)) << "a hole";
        // Without the sky the background shows wherever the land doesn't reach, which the sky
        // would otherwise cover. It is put back for the next corner.
        game.Find("Sky")->SetActive(false);
        EXPECT_FALSE(SeesNothingBelow(game.Camera(), -2)) << "the land ends before the horizon";
        game.Find("Sky")->SetActive(true);
      }
    }
  }
}

}  // namespace VillageCameraTest
