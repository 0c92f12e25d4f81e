/*
 * Tests the overlay's parts in a running scene: cinematic bars, back button, finger tips,
 * full-screen covers, particles, the masked shadow and the product preview. A test asks a
 * controller for something, lets game time pass and then looks at scene objects, at events
 * gathered in a string or at pixels. Many of the checks cut one request short with another, since
 * the order of calls and the time between them decide the outcome.
 */
#include <gtest/gtest.h>

#include "engine/drawing/blur_volume.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/drawing.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/effects/particles.h"
#include "gameplays/overlay/cinematic_effect_controller.h"
#include "kitchen/core/overlay/previews_camera.h"
#include "sound/sound_manager.h"
#include "tests/gameplays/overlay/overlay_scene.h"
#include "ui/popups/popup_manager.h"

namespace {

using Kitchen::Overlay::CinematicBarsShowMode;
using TipType = Kitchen::Overlay::ILinedTips::TipType;

TEST(Overlay, TheBarsComeInFromTheEdgeOfEveryScreen) {
  const struct {
    engine::ivec2 screen;
    // The top bar's y when it is asked for, and once it has come in. The edge is 10.24 * height /
    // width: 1000x800 gives 8.192 and 1280x720 gives 5.76. A screen wider than 16:9 keeps the 16:9
    // value, so 1600x720 has 5.76 too and not 4.61.
    float edge, height;
  } cases[] = {{{1024, 768}, 7.68f, 5.89f},
               {{1280, 720}, 5.76f, 4.76f},
               {{1600, 720}, 5.76f, 4.76f},
               {{1000, 800}, 8.192f, 5.89f}};
  for (const auto& one : cases) {
    SCOPED_TRACE(one.screen.x);
    // The size is an option of the scene's constructor, so each case needs a scene of its own.
    OverlayScene game({}, {.size = one.screen});
    int arrivals = 0;
    game.overlay->CinematicBarsController()->Show({game.overlay, [&] { ++arrivals; }});
    // No frame has run yet: Show itself must put the bar at the edge, or it would be seen jumping
    // there.
    EXPECT_NEAR(game.Find("Top")->Find("Bar")->Position().y, one.edge, 0.01f);
    game.Run(1);
    EXPECT_NEAR(game.Find("Top")->Find("Bar")->Position().y, one.height, 0.01f);
    EXPECT_NEAR(game.Find("Bottom")->Find("Bar")->Position().y, -one.height, 0.01f);
    EXPECT_EQ(arrivals, 1);
  }
}

// Hide comes 0.2 s into the entrance. The callback of the interrupted Show is dropped, not called
// late, and the bars count as showed until they have left; then both of their objects are off.
TEST(Overlay, BarsSentBackHalfwayTellOnlyOfTheirLeaving) {
  OverlayScene game;
  const auto bars = game.overlay->CinematicBarsController();
  std::string heard;
  bars->Show({game.overlay, [&] { heard += "in"; }});
  game.Run(0.2f);
  bars->Hide({game.overlay, [&] { heard += "out"; }});
  EXPECT_TRUE(bars->IsShowed());
  game.Run(1);
  EXPECT_EQ(heard, "out");
  EXPECT_FALSE(bars->IsShowed());
  EXPECT_FALSE(game.Find("Top")->ActiveSelf() || game.Find("Bottom")->ActiveSelf());
}

TEST(Overlay, TheLastLookHoldsEvenWhenStepsFollowInOneFrame) {
  using enum CinematicBarsShowMode;
  // Steps of a case follow each other without a frame between them, and the state is checked a
  // second later. Inherited keeps what the step before it chose: after Show it is still watching,
  // after Hide it is not. The scene is shared, so a case starts from where the last one ended.
  const struct {
    std::vector<CinematicBarsShowMode> steps;
    bool watching;
  } cases[] = {{{Show}, true},
               {{Show, Inherited}, true},
               {{Show, Hide}, false},
               {{Hide, Show}, true},
               {{Hide, Inherited}, false}};
  OverlayScene game;
  // Holds the last volume announced, also from one case to the next. A case that announces no
  // change is checked against the value left by the case before.
  float music = 0;
  game.Service<Sound::SoundManager>()->OnChangeSoundVolume +=
      {game.overlay, [&](Sound::SoundKeyType, const std::string&, float volume, float) { music = volume; }};
  for (const auto& one : cases) {
    for (const auto mode : one.steps) game.Service<Kitchen::Common::CinematicEffectController>()->ChangeState(mode);
    game.Run(1);
    EXPECT_EQ(game.overlay->CinematicBarsController()->IsShowed(), one.watching);
    // While the player watches, the back button is shrunk to nothing and not switched off, so its
    // scale tells whether it is there.
    EXPECT_EQ(game.Find("BackButton")->LocalScale().x, one.watching ? 0 : 1);
    EXPECT_EQ(music == 1, one.watching);
  }
  // The last case ended with Hide, so the button is back at full size and can be tapped.
  game.Tap("BackButton/Button");
  game.Run(0.5f);
  EXPECT_EQ(game.Service<UI::PopupManager>()->LastPopupId(), UI::PopupId::ConfirmExit);
}

TEST(Overlay, TheBackButtonComesWhenAWatchedStepIsStuck) {
  using enum CinematicBarsShowMode;
  OverlayScene game;
  auto* look = game.Service<Kitchen::Common::CinematicEffectController>();
  const auto isThere = [&] { return game.Find("BackButton")->LocalScale().x == 1; };
  // Every change of state starts the wait again, Inherited included. Four steps of 29 s make 116 s
  // of watching without a button; it then comes between 29 and 31 s after the last step.
  for (const auto mode : {Show, Inherited, Show, Inherited}) {
    look->ChangeState(mode);
    game.Run(29);
    EXPECT_FALSE(isThere());
  }
  game.Run(2);
  EXPECT_TRUE(isThere());
  // One more step sends the button away again.
  look->ChangeState(Show);
  game.Run(1);
  EXPECT_FALSE(isThere());
}

TEST(Overlay, OneTipAtATimeLiesOverItsWaypoint) {
  OverlayScene game(R"({"name": "Tomato", "position": [0.1, 0.9, 0.05]},)");
  const auto alpha = [&](const char* tip) {
    return game.Find(tip)->Find("Visual/Arrow")->Get<engine::SpriteRenderer>()->Alpha();
  };
  // Nothing is shown yet, so this Hide has nothing to end; it must not disturb the Show that
  // follows.
  game.overlay->LinedTips()->Hide();
  game.overlay->LinedTips()->Show(TipType::Arrow, 90, game.Find("Tomato"));
  game.Run(0.4f);
  const engine::SceneObject* visual = game.Find("SwipeTip")->Find("Visual");
  const engine::vec2 tomato(game.Get<engine::Camera>("Camera")->WorldToScreen(game.Find("Tomato")->Position()));
  // Both places are on the screen, so the tip has to lie less than one pixel from where the camera
  // sees the tomato.
  EXPECT_LT(glm::distance(game.PlaceOf(*visual), tomato), 1);
  // An angle of 90 turns the tip's up from (0, 1) to (-1, 0), a quarter turn to the left. The
  // finger is turned back and stays upright.
  EXPECT_NEAR(visual->Up().x, -1, 0.01f);
  EXPECT_NEAR(visual->FindAnywhere("Finger")->Up().y, 1, 0.01f);
  EXPECT_EQ(alpha("SwipeTip"), 1);

  // A second Show without a Hide replaces the first tip. After 0.2 s the old one is off and the
  // new one is half faded in.
  game.overlay->LinedTips()->Show(TipType::ArrowCircled, 0, nullptr);
  game.Run(0.2f);
  EXPECT_FALSE(game.Find("SwipeTip")->ActiveSelf());
  EXPECT_NEAR(alpha("StirTip"), 0.5f, 0.05f);

  // Hide and Show of the same tip fall into one frame. The end of the hiding must not switch the
  // tip off later, so a whole second passes before the check.
  game.overlay->LinedTips()->Hide();
  game.overlay->LinedTips()->Show(TipType::ArrowCircled, 0, nullptr);
  game.Run(1);
  EXPECT_TRUE(game.Find("StirTip")->ActiveSelf());
  EXPECT_EQ(alpha("StirTip"), 1);
}

TEST(Overlay, CoversFadeInAndOutAndTurnBackHalfway) {
  using enum Kitchen::CameraEffectType;
  OverlayScene game;
  auto* effects = game.Get<Kitchen::CameraEffectsController>("Overlay");
  for (const auto& [type, name] :
       {std::pair(BlackScreen, "BlackScreen"), {WhiteScreen, "WhiteScreen"}, {Blur, "Blur"}}) {
    SCOPED_TRACE(name);
    const auto* effect = game.Get<Kitchen::AbstractClamped01CameraEffect>(name);
    effects->Show(type);
    // Half the cover after 0.1 s means a full fade of 0.2 s. Hide then breaks off the fade-in, and
    // Show breaks off the fade-out; 0.3 s is enough to be full again from wherever it turned.
    game.Run(0.1f);
    EXPECT_NEAR(effect->GetCurrentValue(), 0.5f, 0.01f);
    effects->Hide();
    game.Run(0.1f);
    effects->Show(type);
    game.Run(0.3f);
    EXPECT_TRUE(effect->IsRunning());
    EXPECT_EQ(effect->GetCurrentValue(), 1);
    effects->Hide();
    game.Run(0.2f);
    EXPECT_FALSE(effect->IsRunning());
    EXPECT_EQ(effect->GetCurrentValue(), 0);
  }
  // No cover belongs to None, and none is up, so both calls have nothing to do. There is no
  // expectation here: they just have to return.
  effects->Show(None);
  effects->Hide();
}

TEST(Overlay, StarsRingAndSmokeClearsAtOnce) {
  OverlayScene game;
  game.overlay->OverlayParticles()->PlayGratsParticles();
  game.overlay->OverlayParticles()->PlayGrillSmokeParticles();
  game.Run(0.5f);
  EXPECT_TRUE(game.Service<Sound::SoundManager>()->IsPlayed("s_Common.Win"));
  EXPECT_GT(game.Get<engine::Particles>("StarsRight")->Count(), 0);
  // Screen places count upwards from the lower edge, so a negative y means that the stars start
  // from below the picture.
  EXPECT_LT(game.PlaceOf(*game.Find("StarsRight")).y, 0);
  EXPECT_EQ(game.Get<engine::Particles>("ConfettiLeft")->Count(), 0);
  EXPECT_GT(game.Get<engine::Particles>("Smoke")->Count(), 0);
  game.overlay->OverlayParticles()->StopGrillSmokeParticles();
  // No frame runs between the stop and this count: the smoke already in the air goes too, instead
  // of fading out.
  EXPECT_EQ(game.Get<engine::Particles>("Smoke")->Count(), 0);
}

TEST(Overlay, AShadowThatIsCutShortEndsBeforeTheNextBegins) {
  OverlayScene game;
  const auto shadow = game.overlay->MaskedShadow();
  std::string heard;
  shadow->OnShowMaskGroup += {game.overlay, [&](const std::string& group) { heard += "+" + group; }};
  shadow->OnHideMaskGroup += {game.overlay, [&](const std::string& group) { heard += "-" + group; }};
  shadow->Show("A");
  game.Run(0.1f);
  shadow->Hide("A");
  game.Run(0.1f);
  // B is asked for while A is still on its way out. Listeners must hear A end before B begins, and
  // each just once, so the string has to be exactly +A-A+B.
  shadow->Show("B");
  game.Run(1);
  EXPECT_EQ(heard, "+A-A+B");
  EXPECT_TRUE(shadow->IsRunning() && game.Find("OverlayMask")->ActiveInHierarchy());
  EXPECT_EQ(game.Get<engine::Camera>("OverlayMask")->Target()->Size(), engine::ivec2(128, 72));
  shadow->Hide("B");
  game.Run(0.2f);
  EXPECT_EQ(heard, "+A-A+B-B");
  EXPECT_FALSE(shadow->IsRunning() || game.Find("OverlayMask")->ActiveInHierarchy());
}

TEST(Overlay, ASceneMaskCutsItsHoleForItsOwnGroupAlone) {
  std::string objects;
  // Two groups differ in nothing but the case of a letter, which shows that names are compared
  // exactly. Each mask has a hole of its own that starts switched off.
  for (const std::string group : {"Food", "food", "Knife"}) {
    objects += R"({"name": ")" + group + R"(", "components": [{"type": "Kitchen.Overlay.SceneMask", "_visual": "Hole)" +
               group + R"(", "_maskGroupName": ")" + group + R"("}], "children": [{"name": "Hole)" + group +
               R"(", "active": false}]},)";
  }
  OverlayScene game(objects);
  // Joins the names of the open holes, so that one comparison shows both that the right one is
  // open and that the others are shut.
  const auto holes = [&] {
    std::string shown;
    for (const char* name : {"HoleFood", "Holefood", "HoleKnife"}) shown += game.Find(name)->ActiveSelf() ? name : "";
    return shown;
  };
  // The order matters: Knife is off while its group is announced and on again afterwards. A mask
  // learns of its group by the announcement and does not catch up later.
  game.Find("Knife")->SetActive(false);
  for (const char* group : {"Food", "Knife"}) game.overlay->MaskedShadow()->Show(group);
  game.Run(1);
  game.Find("Knife")->SetActive(true);
  EXPECT_EQ(holes(), "HoleFood") << "one that was off has missed its group";
  game.overlay->MaskedShadow()->Hide("Food");
  game.Run(1);
  EXPECT_EQ(holes(), "");
}

TEST(Overlay, TheShadowSparesWhatTheMaskCameraSees) {
  // The ball is on a layer that the main camera does not draw, so it cuts the shadow without being
  // seen itself. It lies at the height the camera looks at, hence on the middle row, 90 of 180.
  OverlayScene game(R"({"name": "Hole", "layer": "OverlayMask", "position": [0.15, 0.9, 0], "components": [
                        {"type": "engine.MeshRenderer", "_mesh": {"ball": 0.2}}]},)",
                    {.visible = false, .size = {320, 180}});
  const engine::vec2 hole(game.Get<engine::Camera>("Camera")->WorldToScreen(game.Find("Hole")->Position()));
  const auto green = [](float x) { return int(engine::Drawing::ReadScreen().At(int(x), 90)[1]); };
  const int bright = green(hole.x);
  game.overlay->MaskedShadow()->Show("Food");
  for (int frame = 0; frame < 5; ++frame) game.Frame(0.1f);
  EXPECT_NEAR(green(hole.x), bright, 2);
  // 320 - hole.x is the hole mirrored about the middle of the picture. There and at the left edge
  // the shadow must take more than half of the green measured before.
  EXPECT_LT(green(320 - hole.x), bright / 2);
  EXPECT_LT(green(0), bright / 2);
}

TEST(Overlay, ThePreviewShowsTheProductAskedForLastAndNoOther) {
  using Kitchen::ProductId;
  OverlayScene game({}, {.visible = false, .size = {160, 90}});
  engine::Resources::AddData("[PhonePreview]Tomato", R"({"components": [{"type": "engine.MeshRenderer",
      "_mesh": {"ball": 0.2, "at": [0, 0.1, 0], "color": "#ff0000"}}]})");
  engine::Resources::AddData("[PhonePreview]Lettuce", R"({"children": [{"name": "Leaf", "components": [
      {"type": "engine.MeshRenderer", "_mesh": {"ball": 0.1, "at": [0, 0.05, 0], "color": "#00ff00"}}]}]})");
  auto* previews = game.Get<Kitchen::PreviewsCamera>("PreviewsCamera");
  // Reads the middle pixel of the preview camera's picture, after a moment for the preview to be
  // drawn. Alpha is tested first: an empty pixel of (0, 0, 0, 0) has no more red than green and
  // would otherwise be called green.
  const auto middle = [&] {
    game.Run(0.05f);
    const engine::Picture picture = previews->Owner()->GetInChildren<engine::Camera>(true)->Target()->Read();
    const std::uint8_t* pixel = picture.At(picture.width / 2, picture.height / 2);
    return std::string(pixel[3] == 0 ? "nothing" : pixel[0] > pixel[1] ? "red" : "green");
  };
  previews->RefreshRawProductPreview(ProductId::Tomato);
  EXPECT_EQ(middle(), "red");
  // Tomato is asked for again and Lettuce right after it, with no frame between: the last request
  // wins and no red is left over it.
  previews->RefreshRawProductPreview(ProductId::Tomato);
  previews->RefreshRawProductPreview(ProductId::Lettuce);
  EXPECT_EQ(middle(), "green");
  // An id without a product clears the picture and stops the camera.
  previews->RefreshRawProductPreview(ProductId::Unknown);
  EXPECT_EQ(middle(), "nothing");
  EXPECT_FALSE(previews->IsRunning());
}

}  // namespace
