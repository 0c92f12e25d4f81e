/*
 * Builds small scenes from JSON inside a test game, runs them for a set time and checks the UI
 * parts in them: dragging, sprites, bars, pulses, screen anchors, text layout, credits and popup
 * pages. Most tests follow one path: bind the services that the scene needs, open it, feed input
 * or change the screen, let frames pass, then read positions, texts and states. Expected values
 * follow from the numbers in the JSON and, where these are absent, from the defaults of the
 * components. The small classes at the top open protected hooks to the tests or stand in for a
 * service, and their reflection entries let the JSON name them by type. Screen size, safe area and
 * orientation are set through static calls, so tests that change them end with a reset.
 */
#include <gtest/gtest.h>

#include "app/device/device_info.h"
#include "app/logging/debug_service.h"
#include "app/profile/uwg_compliance_controller.h"
#include "app/saves/saves_service.h"
#include "engine/physics/collider.h"
#include "engine/platform/input.h"
#include "engine/platform/screen.h"
#include "services/ads/advertisment_controller.h"
#include "services/ads/i_monetization_controller.h"
#include "services/ads/no_ads.h"
#include "tests/kit/sound_game.h"
#include "ui/credits/authors_list_holder.h"
#include "ui/credits/authors_scrollable_area.h"
#include "ui/formatting/text_formaters.h"
#include "ui/formatting/transform_horizontal_centering.h"
#include "ui/pages/pages_list.h"
#include "ui/popups/abstract_popup_screen.h"
#include "ui/sprites/universal_sprite.h"
#include "ui/touch/abstract_drag_item.h"
#include "ui/widgets/progress_bars.h"
#include "ui/widgets/pulse_object.h"
#include "ui/widgets/safe_area_anchor.h"
#include "ui/widgets/wide_screen_dummy.h"

namespace UI {

class TestDragItem : public AbstractDragItem {
  REFLECTED(TestDragItem)
 public:
  /// Where the item must go to be in sight again.
  engine::vec3 WayBack(const engine::UiCamera& camera) {
    // Both recalculations come first, so the answer fits the present position and the present safe
    // area even when no frame has passed since they changed.
    RecalculateBounds();
    RecalculateScreen(camera);
    return CalculateAllScreenRestrictions();
  }
  std::string notes;
  DragItemRestrictionsMode mode = DragRestrictions;
  bool free = false;

 protected:
  // Each hook adds its word and a space, so one string comparison checks both the order of the
  // calls and how many there were.
  DragItemRestrictionsMode RestrictionsMode() const override { return mode; }
  bool IgnoreRestrictions() const override { return free; }
  void StartDrag() override { notes += "start "; }
  void OnDrag() override { notes += "drag "; }
  void EndDrag() override { notes += "end "; }
};
REFLECT(TestDragItem, AbstractDragItem)

/// A banner at one edge of the screen.
class TestBanner : public Services::DummyAdBehavior, public Services::IAdsSettings {
  REFLECTED(TestBanner)
 public:
  using Interfaces = engine::Contracts<Services::IAdBehavior, Services::IAdsSettings>;
  bool IsAnyBannerShowed() const override { return edge.has_value(); }
  // Throws when edge is empty, so IsAnyBannerShowed has to be asked first.
  Services::BannerPosition BannerPosition() const override { return edge.value(); }

  // Empty means that no banner is on the screen. Tests change it while the game runs.
  std::optional<Services::BannerPosition> edge;
};
REFLECT(TestBanner, Services::DummyAdBehavior)

class TestLabels : public engine::Component {
  REFLECTED(TestLabels)
 public:
  AuthorsScrollableArea::Buffer buffer;
};
// The buffer is named here so that a scene can fill its template and root from JSON.
REFLECT(TestLabels, engine::Component, buffer)

/// Shows all of its pages.
class TestSlides : public PagesList::PagesList {
  REFLECTED(TestSlides)
 protected:
  // Takes the place of the start of PagesList. Pages are initialised before the first one is
  // shown, and the whole list is queued in its order, so A opens first and a turn to B can be
  // watched. The plain list in BeginWithTheLastOne opens on B instead.
  void OnStart() override {
    for (const auto& page : _pages) page->Init();
    _pagesQueue.assign(_pages.begin(), _pages.end());
    GoToStartPage();
  }
};
REFLECT(TestSlides, UI::PagesList::PagesList)

namespace {

using Common::Ui::LinearProgressBar;
using engine::Screen;
using engine::vec3;

// On a screen of 800 x 600 this camera shows 100 pixels to a unit with the world's origin in the
// middle. A finger at (100, 600) is thus at ((100 - 400) / 100, (600 - 300) / 100) = (-3, 3).
constexpr const char* kCamera = R"({"name": "Camera", "position": [0, 0, -10], "components": [
    {"type": "engine.Camera"}, {"type": "engine.UiCamera", "_nativeResolution": [800, 600]}]})";

TEST(DragItem, TellsOfItsDragAndKnowsTheScreen) {
  TestGame game;
  game.Open(engine::Concat(R"({"objects": [)", kCamera, R"(, {"name": "Toy", "components": [
      {"type": "engine.BoxCollider", "_size": [2, 2, 0.1]}, {"type": "engine.UiItem"}, {"type": "engine.DragItem"},
      {"type": "UI.TestDragItem"}]}]})"));
  Screen::SetSize({800, 600});
  game.Frame();
  auto* toy = game.Get<TestDragItem>("Toy");
  engine::Input::PutFinger(1, {400, 300});
  game.Frame();
  engine::Input::MoveFinger(1, {100, 600});
  game.Frame();
  EXPECT_TRUE(toy->IsDrag());
  EXPECT_EQ(toy->Owner()->Position(), vec3(-3, 3, 0));
  // The toy is 2 wide and its centre is at (-3, 3), so it covers x from -4 to -2 and y from 2 to
  // 4. The left edge of the screen is at -4, which just fits; the top is at 3, so it must come
  // down by 1.
  EXPECT_EQ(toy->WayBack(*game.Get<engine::UiCamera>("Camera")), vec3(0, -1, 0));
  Screen::SetSafeArea({100, 0, 700, 500});  // a notch at the left, a bar above
  // The safe area now begins at x = -3 and ends at y = 2. The toy's left side at -4 needs 1 to the
  // right, and its top at 4 needs 2 down.
  EXPECT_EQ(toy->WayBack(*game.Get<engine::UiCamera>("Camera")), vec3(1, -2, 0));
  engine::Input::LiftFinger(1, {100, 600});
  game.Run(0.1f);
  EXPECT_EQ(toy->notes, "start drag drag end ");

  // Switching the drag off has to reach two components, the collider and the engine's own drag
  // item, and DragEnabled must report the result.
  toy->SetDragEnabled(false);
  EXPECT_FALSE(toy->Collider()->Enabled());
  EXPECT_FALSE(toy->Get<engine::DragItem>()->Enabled());
  EXPECT_FALSE(toy->DragEnabled());
  Screen::Reset();
}

TEST(DragItem, StaysWhereTheModeAllowsIt) {
  using enum DragItemRestrictionsMode;
  using enum Services::BannerPosition;
  // The screen shows 8 x 6 units, a banner takes 1.05 of them; the toy reaches 1 to each side.
  const struct {
    DragItemRestrictionsMode mode;
    std::optional<Services::BannerPosition> banner;
    bool free;
    // The finger is in pixels and the place in units. For AllScreen with a banner at the bottom
    // the finger goes to (4, -3): x stops at 4 - 1 = 3 and y at -3 + 1.05 + 1 = -0.95. BannerOnly
    // leaves x alone and limits y just at the banner's own edge, so with a top banner (-4, 3)
    // becomes (-4, 3 - 1.05 - 1) = (-4, 0.95). When free is set, the mode and the banner have no
    // effect.
    engine::vec2 finger, place;
  } cases[] = {{Disabled, Top, false, {0, 600}, {-4, 3}},         {AllScreen, {}, false, {0, 600}, {-3, 2}},
               {AllScreen, Bottom, false, {800, 0}, {3, -0.95f}}, {AllScreen, Top, true, {0, 600}, {-4, 3}},
               {BannerOnly, {}, false, {0, 600}, {-4, 3}},        {BannerOnly, Top, false, {0, 600}, {-4, 0.95f}},
               {BannerOnly, Bottom, false, {0, 600}, {-4, 3}},    {BannerOnly, Bottom, false, {0, 0}, {-4, -0.95f}}};
  for (const auto& one : cases) {
    // The subtraction gives the index of the case. It works because the loop takes a reference
    // into the array; with a copy the pointers would be unrelated.
    SCOPED_TRACE(&one - cases);
    TestGame game;
    game.Engine().Services().BindInterfacesAndSelf<TestBanner>();
    game.Open(engine::Concat(R"({"objects": [)", kCamera, R"(, {"name": "Toy", "components": [
        {"type": "engine.BoxCollider", "_size": [2, 2, 0.1]}, {"type": "engine.UiItem"}, {"type": "engine.DragItem"},
        {"type": "UI.TestDragItem"}]}]})"));
    Screen::SetSize({800, 600});
    game.Frame();
    game.Engine().Services().Resolve<TestBanner>()->edge = one.banner;
    auto* toy = game.Get<TestDragItem>("Toy");
    // Mode and freedom are set before the finger goes down, so the whole drag runs under them.
    toy->mode = one.mode;
    toy->free = one.free;
    engine::Input::PutFinger(1, {400, 300});
    game.Frame();
    engine::Input::MoveFinger(1, one.finger);
    game.Run(0.1f);
    // Taken while the finger is still down. The limits apply during the drag itself, so letting go
    // must not move the toy any further.
    const vec3 held = toy->Owner()->Position();
    engine::Input::LiftFinger(1, one.finger);
    game.Run(0.1f);
    EXPECT_EQ(toy->Owner()->Position(), held);
    EXPECT_NEAR(toy->Owner()->Position().x, one.place.x, 0.001f);
    EXPECT_NEAR(toy->Owner()->Position().y, one.place.y, 0.001f);
    Screen::Reset();
  }
}

TEST(Sprites, OfBothKindsAreColouredAndSwappedAlike) {
  for (const char* components :
       {R"({"type": "engine.SpriteRenderer", "_sprite": "ui/star"}, {"type": "UI.SpriteRendererUniversalSprite",
            "_spriteRenderer": ".", "_switchableSprites": ["ui/star", "ui/mail"]})",
        R"({"type": "engine.UiSprite", "_collection": "Icons", "_name": "star"},
           {"type": "UI.ToolkitUniversalSprite", "_toolkitSprite": "."})"}) {
    SCOPED_TRACE(components);
    SoundGame game;
    // The second variant takes its sprites from this collection by name, so it has to be there
    // before the scene opens. The first variant carries its own list and doesn't use it.
    engine::Resources::AddData("Icons", R"({"_sprites": ["ui/star", "ui/mail"]})");
    game.Open(engine::Concat(R"({"objects": [{"name": "Icon", "components": [)", components, "]}]}"));
    auto* icon = game.Get<UniversalSprite>("Icon");
    // Just "mail" matches. "Star" differs in case and "cross" is in neither list, and such names
    // leave the present sprite as it is; if case didn't matter, the icon would end as ui/star.
    for (const char* name : {"mail", "Star", "cross"}) icon->SetSprite(name);
    EXPECT_EQ(icon->Get<engine::SpriteRenderer>()->GetSprite()->AssetName(), "ui/mail");
    icon->SetColor({1, 0, 0, 1});
    EXPECT_TRUE(icon->SetColor({0, 0, 1, 1}, 0.2f));
    game.Run(0.1f);
    // Halfway from red to blue the blue part would be 0.5 at an even pace. The wide tolerance, 0.3
    // to 0.9, leaves room for an eased curve.
    EXPECT_NEAR(icon->Color().b, 0.6f, 0.3f);
    game.Run(0.2f);
    // By now 0.3 seconds have passed and the fade of 0.2 is over. A duration of 0 applies the
    // alpha at once, and the blue that was reached must stay.
    icon->SetAlpha(0.5f, 0);
    EXPECT_EQ(icon->Color(), engine::Color(0, 0, 1, 0.5f));
  }
}

TEST(Sprites, AnOutlineLearnsTheSizeOfAPackedOne) {
  SoundGame game;
  // The picture is put in without quotes, so the caller can pass either a JSON object for a part
  // of a texture or an asset name that brings its own quotes.
  const auto sprite = [](const char* name, const char* picture, const char* shader) {
    return engine::Concat(R"({"name": ")", name, R"(", "components": [{"type": "engine.SpriteRenderer", "_sprite": )",
                          picture, R"(, "_materials": [{"shader": ")", shader,
                          R"("}]}, {"type": "UI.SpriteRendererAtlasOutlining"}]})");
  };
  const char* packed = R"({"_texture": "ui/star", "_area": [0, 0, 16, 16]})";
  game.Open(R"({"objects": [)" + sprite("Packed", packed, "Custom/Sprite/SpriteOutline") + ", " +
            sprite("Grey", packed, "Custom/Sprite/SpriteGrayscale") + ", " +
            sprite("Whole", R"("ui/star")", "Custom/Sprite/SpriteGrayscale") + "]}");
  game.Run(0.1f);
  auto* renderer = game.Get<engine::SpriteRenderer>("Packed");
  EXPECT_EQ(renderer->OwnMaterial().GetFloat("_atlasScale"), renderer->GetSprite()->AtlasScale());
  // Grey shows a packed picture too, but its shader isn't the outline one. The component then has
  // no material to write the scale to and says so in the log, with the name of the object.
  EXPECT_TRUE(game.log.Saw("объекта \"Grey\" не найден нужный материал"));
}

TEST(LoadIcon, TurnsClockwiseWhileItIsShown) {
  TestGame game;
  game.Open(R"({"objects": [{"name": "LoadIcon", "components": [{"type": "UI.IconLoadRotation"}]}]})");
  engine::SceneObject& icon = *game.Find("LoadIcon");
  game.Run(1.5f);  // a turn and a quarter
  // A turn and a quarter in 1.5 seconds is 450 degrees, or 300 a second. What is left over a full
  // turn is 90 degrees clockwise, which points the icon's own x axis down, so the world's down
  // direction reads as x = 1 in local space.
  EXPECT_NEAR(icon.ToLocal({0, -1, 0}).x, 1, 0.02f);
  icon.SetActive(false);
  game.Run(0.5f);
  // Hiding puts the icon upright again and it doesn't turn while hidden, as 0.5 seconds would have
  // added 150 degrees. The tolerance is tighter because this angle doesn't depend on frame times.
  EXPECT_NEAR(icon.ToLocal({1, 0, 0}).x, 1, 0.0001f);
}

TEST(ProgressBar, FollowsItsValueAtASteadyPace) {
  TestGame game;
  game.Open(
      R"({"objects": [{"name": "Bar", "components": [{"type": "engine.Text"}, {"type": "Common.Ui.LinearProgressBar",
      "_time": 2, "_progressBarLabel": ".", "_maskTransform": "Mask", "_maskPosition0": -3, "_maskPosition1": 1}]},
      {"name": "Mask"}]})");
  auto* bar = game.Get<LinearProgressBar>("Bar");
  bar->SetValue(0.5f, "half");
  game.Run(0.5f);
  // The time of 2 seconds is for the full range from 0 to 1, so the way to 0.5 takes one second
  // and half of it is done after 0.5.
  EXPECT_NEAR(bar->VisualValue, 0.25f, 0.02f);
  game.Run(0.6f);
  EXPECT_EQ(bar->VisualValue, 0.5f);
  // The mask lies between its two positions in proportion to the value: -3 + 0.5 * (1 - (-3)) =
  // -1.
  EXPECT_EQ(game.Find("Mask")->LocalPosition().x, -1);
  EXPECT_EQ(bar->Get<engine::Text>()->GetText(), "half");
  bar->SetValueInstant(1.5f);
  // The stored value is limited to 1 while VisualValue keeps the 1.5 it was given. The mask is
  // limited as well and stops at 1; without that it would stand at -3 + 1.5 * 4 = 3.
  EXPECT_EQ(bar->Value(), 1);
  EXPECT_EQ(bar->VisualValue, 1.5f);
  EXPECT_EQ(game.Find("Mask")->LocalPosition().x, 1);
  // No text was passed with the instant value, so the label keeps the last one.
  EXPECT_EQ(bar->Get<engine::Text>()->GetText(), "half");
  bar->SetValue(0, "");
  EXPECT_EQ(bar->Get<engine::Text>()->GetText(), "");
}

TEST(Pulse, KeepsStillWhileItIsHeld) {
  TestGame game;
  game.Open(R"({"objects": [{"name": "Phone", "components": [{"type": "engine.BoxCollider"}, {"type": "engine.UiItem"},
      {"type": "UI.PulseObject", "_finishScale": 2, "_time": 0.5, "_uiItem": "."}]}]})");
  auto* pulse = game.Get<PulseObject>("Phone");
  const auto size = [&] { return pulse->Owner()->LocalScale().x; };
  // Half a second takes the phone from 1 to 2. Waiting for a size instead of a moment keeps the
  // test free of the exact frame in which the top is reached; the last argument limits the wait.
  EXPECT_TRUE(game.RunUntil([&] { return size() > 1.95f; }, 1));
  pulse->Get<engine::UiItem>()->OnDown();
  const float held = size();
  game.Run(0.3f);
  EXPECT_EQ(size(), held);
  pulse->Get<engine::UiItem>()->OnRelease();
  // After the release the pulse goes on from the size it was held at. Seeing it small and then
  // large once more shows that it repeats and doesn't end after one swing.
  EXPECT_TRUE(game.RunUntil([&] { return size() < 1.05f; }, 1));
  EXPECT_TRUE(game.RunUntil([&] { return size() > 1.95f; }, 1)) << "again and again";
  pulse->PulseStop();
  game.Run(0.3f);
  // Stopping brings the object back to its first size within 0.3 seconds, and then no tween may be
  // left running.
  EXPECT_EQ(size(), 1);
  EXPECT_FALSE(pulse->IsTweening());
}

TEST(Pulse, ReturnsToTheSizeThatItsMakerGaveIt) {
  TestGame game;
  game.Open(R"({"objects": [{"name": "Phone", "components": [{"type": "UI.PulseObject"}]}]})");
  // The size changes after the scene is opened but before its first frame, as when code makes an
  // object and then scales it. The pulse must therefore take 2 as its resting size; one noted at
  // creation would bring the phone back to 1.
  game.Find("Phone")->SetLocalScale(vec3(2));
  game.Run(0.5f);
  game.Get<PulseObject>("Phone")->PulseStop();
  game.Run(0.3f);
  EXPECT_EQ(game.Find("Phone")->LocalScale(), vec3(2));
}

TEST(SafeArea, TheSettingsMakeRoomForABannerAtTheirEdge) {
  TestGame game;
  engine::Container& services = game.Engine().Services();
  services.BindInterfacesAndSelf<App::DeviceInfo>();
  services.BindInterfacesAndSelf<TestBanner>();
  const auto anchor = [](const char* place) {
    // One word serves as the name of the object and as the corner it is anchored to, so the
    // offsets can be looked up by corner below.
    return engine::Concat(R"(, {"name": ")", place, R"(", "components": [{"type": "engine.CameraAnchor",
        "_camera": "Camera", "_anchor": ")",
                          place, R"("}, {"type": "Common.Ui.Popup.Settings.SettingsSafeAreaAnchor"}]})");
  };
  game.Open(engine::Concat(R"({"objects": [)", kCamera, anchor("UpperLeft"), anchor("MiddleLeft"), anchor("LowerRight"),
                           "]}"));
  auto* banner = services.Resolve<TestBanner>();
  const auto heightsWith = [&](Services::BannerPosition edge) {
    banner->edge = edge;
    // The edge is set before the banner is announced, so whoever reacts to the call reads the new
    // one.
    banner->OnShowed("", Services::AdType::Banner, "");
    game.Run(0.1f);
    const auto y = [&](const char* name) { return game.Get<SafeAreaAnchor>(name)->Offset().y; };
    // The vector is just a triple of heights, from the upper anchor to the lower one.
    return vec3(y("UpperLeft"), y("MiddleLeft"), y("LowerRight"));
  };
  EXPECT_EQ(heightsWith(Services::BannerPosition::Top), vec3(-220, 0, 0));
  // Offsets point into the screen: down, so negative, from the top and up from the bottom. The
  // middle anchor belongs to neither edge. The upper one is back at 0, so an offset is worked out
  // anew and not added to the previous one.
  EXPECT_EQ(heightsWith(Services::BannerPosition::Bottom), vec3(0, 0, 220));
}

TEST(SafeArea, AnchorsStayClearOfNotches) {
  TestGame game;
  engine::Container& services = game.Engine().Services();
  services.BindInterfacesAndSelf<App::DeviceInfo>();
  game.Open(engine::Concat(R"({"objects": [)", kCamera, R"(,
      {"name": "Corner", "components": [{"type": "engine.CameraAnchor", "_camera": "Camera", "_anchor": "UpperLeft",
        "_offset": [10, -10]}, {"type": "UI.SafeAreaAnchor", "_saveAreaMultiplierY": 2}]},
      {"name": "Edge", "components": [{"type": "engine.CameraAnchor", "_camera": "Camera", "_anchor": "LowerLeft"},
        {"type": "UI.SafeAreaAnchor", "_offsetX": false}]}]})"));
  // The screen has the camera's native resolution, so insets in pixels and offsets can be compared
  // without scaling.
  Screen::SetSize({800, 600});
  Screen::SetSafeArea({40, 20, 760, 550});
  game.Run(0.1f);
  // The insets are 40 at the left and 600 - 20 - 550 = 30 at the top. With its own offset of (10,
  // -10) the corner gets x = 10 + 40 * 0.9 = 46 and y = -10 - 30 * 2 = -70.
  EXPECT_EQ(game.Get<SafeAreaAnchor>("Corner")->Offset(), engine::vec2(46, -70))
      << "a notch at the side counts nine tenths";
  // With _offsetX off the 40 at the left is ignored, and the 20 at the bottom counts in full.
  EXPECT_EQ(game.Get<SafeAreaAnchor>("Edge")->Offset(), engine::vec2(0, 20));
  Screen::SetSafeArea({0, 0, 800, 600});
  game.Run(0.1f);
  // Without insets the offset written in the scene comes back exactly, so that first value must be
  // kept apart from the adjusted one.
  EXPECT_EQ(game.Get<SafeAreaAnchor>("Corner")->Offset(), engine::vec2(10, -10));
  Screen::Reset();
}

TEST(WideScreen, TheFillingTurnsWithTheDevice) {
  TestGame game(TestGame::With::GameResources);
  engine::Container& services = game.Engine().Services();
  services.BindInterfacesAndSelf<App::DeviceInfo>();
  Common::WideScreenDummy::WideScreenDummyInstaller::Install(services);
  // The scene is empty because the dummy and its camera come from the installer through the
  // container.
  game.Open(R"({"objects": []})");
  auto* dummy = services.Resolve<Common::WideScreenDummy::WideScreenDummy>();
  const auto* camera = dummy->Owner()->GetInChildren<engine::UiCamera>();
  Screen::SetOrientation(engine::ScreenOrientation::Portrait);
  game.Frame();
  // The native size is turned along with the device, 1152 x 2048 upright and 2048 x 1152 lying, on
  // the same camera object, which was looked up once before the first turn.
  EXPECT_EQ(camera->NativeResolution(), engine::ivec2(1152, 2048));
  EXPECT_EQ(camera->CurrentAutoScale(), engine::AutoScale::FitWidth);
  Screen::SetOrientation(engine::ScreenOrientation::LandscapeLeft);
  game.Frame();
  EXPECT_EQ(camera->NativeResolution(), engine::ivec2(2048, 1152));
  Screen::Reset();
}

class TextFormaters : public testing::Test {
 protected:
  // This is the width of the text as drawn, not of the rectangle it is laid out in.
  float Width(const char* name) { return game.Get<engine::Text>(name)->Rendered().x; }
  float X(const char* name) { return game.Find(name)->LocalPosition().x; }
  SoundGame game;
};

TEST_F(TextFormaters, StandByEachOthersSize) {
  game.Open(R"({"objects": [
    {"name": "Row", "components": [{"type": "Common.Formating.Text.HorizontalCenteringTextFormater", "_list": [
       {"_transform": "A", "_label": "A"}, {"_transform": "B", "_label": "B"}, {"_transform": "C", "_label": "C"}]}]},
    {"name": "A", "components": [{"type": "engine.Text", "_text": "No"}]},
    {"name": "B", "active": false, "position": [7, 0, 0], "components": [{"type": "engine.Text", "_text": "Never"}]},
    {"name": "C", "components": [{"type": "engine.Text", "_text": "Maybe"}, {"type": "engine.BoxCollider"}]},
    {"name": "Sides", "components": [{"type": "Common.Formating.Text.SidePivotFormater", "_textMesh": "Title",
       "_rightPivot": {"_transform": "Right", "_offset": 1}, "_leftPivot": {"_transform": "Left", "_offset": 1}}]},
    {"name": "Title", "position": [10, 0, 0], "components": [
       {"type": "engine.Text", "_text": "Menu", "_rectangle": [8, 0], "_alignment": "Left"}]},
    {"name": "Left"}, {"name": "Right"},
    {"name": "Column", "components": [{"type": "Common.Formating.Text.VerticalListFormater", "_offset": 0.5,
       "_list": ["First", "Empty", "Second"]}]},
    {"name": "First", "components": [{"type": "engine.Text", "_text": "One"}]},
    {"name": "Empty", "position": [0, 9, 0], "components": [{"type": "engine.Text"}]},
    {"name": "Second", "components": [{"type": "engine.Text", "_text": "Two"}]}]})");
  game.Frame();
  const float first = Width("A"), second = Width("C"), total = first + second + 1;
  // The row is centred on 0 with a gap of 1. With widths 2 and 5 the total is 8, so A stands at (2
  // - 8) / 2 = -3 and C at (8 - 5) / 2 = 1.5. The inactive B takes neither width nor gap and isn't
  // moved. C's collider is fitted to its text.
  EXPECT_NEAR(X("A"), (first - total) / 2, 0.001f);
  EXPECT_NEAR(X("C"), (total - second) / 2, 0.001f);
  EXPECT_EQ(X("B"), 7);
  EXPECT_EQ(game.Get<engine::BoxCollider>("C")->Size().x, second);

  // The title starts at 10 - 4.
  EXPECT_NEAR(X("Left"), 5, 0.001f);
  // The right pivot follows the drawn text and not the rectangle: 6 where the text begins, plus
  // its width, plus the offset of 1.
  EXPECT_NEAR(X("Right"), 7 + Width("Title"), 0.001f);

  // Second goes below First by the height of its text and the offset of 0.5. An entry without text
  // takes no room in the column and keeps its place.
  EXPECT_NEAR(game.Find("Second")->LocalPosition().y, -game.Get<engine::Text>("First")->Rendered().y - 0.5f, 0.001f);
  EXPECT_EQ(game.Find("Empty")->LocalPosition().y, 9);

  game.Get<engine::Text>("A")->SetText("Certainly");
  game.language->LocalizationChange("es", true);
  game.Frame();
  // A's own width f drops out, as (f - (f + second + 1)) / 2 = -(second + 1) / 2, so the check
  // holds for any new text once the row has been laid out again.
  EXPECT_NEAR(X("A"), -(second + 1) / 2, 0.001f);
}

TEST_F(TextFormaters, BendAlongACurve) {
  game.Open(
      R"({"objects": [{"name": "Sign", "components": [{"type": "engine.Text", "_text": "ooooo", "_rectangle": [9, 0]},
      {"type": "Common.Formating.Text.CurvedText", "_label": ".", "_curveScale": 2}]}]})");
  auto* sign = game.Get<engine::Text>("Sign");
  // The second text has more letters, so the bend must be worked out again whenever the text
  // changes. The letters are all alike so that differences in height come from the curve alone.
  for (const char* text : {"ooooo", "ooooooo"}) {
    sign->SetText(text);
    const std::vector<engine::TextQuad>& letters = sign->Layout().quads;
    const auto rise = [&](std::size_t i) {
      // Corners 0 and 2 are opposite, so their mean is the middle of the letter however it is
      // tilted. Measured from the baseline, it tells how far the curve lifts it.
      return (letters[i].corners[0].y + letters[i].corners[2].y) / 2 - letters[i].baseline;
    };
    const std::size_t last = letters.size() - 1;
    EXPECT_GT(rise(last / 2), rise(0) + 0.3f);
    EXPECT_NEAR(rise(0), rise(last), 0.05f);
    EXPECT_GT(letters[0].corners[3].y, letters[0].corners[0].y) << "the first letter leans up the slope";
    EXPECT_LT(letters[last].corners[3].y, letters[last].corners[0].y);
  }
}

TEST(Spreading, GoesToBothSidesOfTheMiddle) {
  TestGame game;
  game.Open(R"({"objects": [{"name": "Row", "components": [{"type": "UI.TransformHorizontalCentering"}],
      "children": [{"name": "A"}, {"name": "B"}, {"name": "C"}]}, {"name": "Lone", "components": [
      {"type": "UI.TransformHorizontalCentering"}], "children": [{"name": "D", "position": [3, 0, 0]}]}]})");
  auto* row = game.Get<TransformHorizontalCentering>("Row");
  row->RebuildWithExtremeValue();
  // The outer children go to 8 on either side of the parent and B stays between them.
  // RebuildWithOffset sets them 1 apart instead, which gives -1, 0 and 1.
  EXPECT_EQ(game.Find("A")->Position().x, -8);
  EXPECT_EQ(game.Find("C")->Position().x, 8);
  row->RebuildWithOffset();
  EXPECT_EQ(game.Find("A")->Position().x, -1);
  game.Get<TransformHorizontalCentering>("Lone")->RebuildWithExtremeValue();
  // A single child has nothing to be spread against and keeps the place it had.
  EXPECT_EQ(game.Find("D")->Position().x, 3);
}

TEST(Credits, ListWhoDidWhat) {
  SoundGame game;
  engine::Container& services = game.Engine().Services();
  engine::Resources::AddData("Configs/AutorsList", R"([
    {"CategoryName": "Kitchen", "Posts": [{"PostName": "Cooks", "Members": ["", "Ann", "", "Bo"]},
       {"PostName": "Nobody", "Members": []}]},
    {"CategoryName": "", "Posts": [{"PostName": "Waiters", "Members": ["Cy"]}]},
    {"CategoryName": "Garden", "Posts": [{"PostName": "Gardeners"}, {"Members": ["Di"]}]},
    {"CategoryName": "Cellar", "Posts": []}])");
  services.BindInterfaces<App::DebugService>();
  services.Bind<AuthorsListHolder>();
  Services::AdvertismentInstaller::Install<Services::AdvertismentController, Services::WithOutConsent>(services, true);
  game.Open(R"({"objects": [{"template": "ui/credits/credits_list"}]})");
  game.Run(0.1f);
  std::vector<std::string> texts;
  float expected = 0, last = 0;
  for (const AuthorsLabel* label : game.Find("Labels")->GetAllInChildren<AuthorsLabel>()) {
    texts.push_back(label->Owner()->GetInChildren<engine::Text>()->GetText());
    // The first label starts at 0, and the next one begins below it after a gap of 0.6.
    if (texts.size() == 1) expected = label->GetHeight() + 0.6f;
    if (texts.size() == 2) {
      EXPECT_NEAR(label->Owner()->LocalPosition().y, -expected, 0.001f);
    }
    // The lower edge of the latest label; after the loop it is the bottom of the whole list.
    last = label->Owner()->LocalPosition().y - label->GetHeight();
  }
  // Empty members before the first name are dropped, and one between names becomes a blank line. A
  // post without members or without a name isn't shown. Garden keeps its heading although neither
  // of its posts is, while Cellar, with no posts at all, loses it. A category without a name shows
  // its posts with no heading.
  EXPECT_EQ(texts, (std::vector<std::string>{"Kitchen", "Cooks", "Ann\n\nBo", "Waiters", "Cy", "Garden"}));
  EXPECT_NEAR(game.Find("ClosingLine")->LocalPosition().y, last - 1.1f, 0.001f);
  const float closing = game.Get<engine::Text>("ClosingLine")->Rendered().y;
  EXPECT_NEAR(game.Get<engine::ScrollArea>("CreditsList")->ContentLength(), -last + 1.1f + closing + 0.25f + 1, 0.001f);
}

TEST(Credits, LabelsThatStandReadyAreTakenFirst) {
  SoundGame game;
  game.Open(R"({"objects": [{"name": "Holder", "components": [{"type": "UI.TestLabels",
      "buffer": {"_labelTemplate": "ui/credits/credits_post", "_root": "."}}], "children": [{"name": "Stale"}]}]})");
  engine::Container& services = game.Engine().Services();
  auto& buffer = game.Get<TestLabels>("Holder")->buffer;
  const auto children = [&] { return game.Find("Holder")->Children(); };
  buffer.Rebuild(services, 5);
  buffer.Rebuild(services, 2);
  // Checked before a frame passes: children above the wanted number, Stale among them, must leave
  // the root at once. Otherwise the labels handed out below would not match the order of the
  // children.
  ASSERT_EQ(children().size(), 2u);
  game.Frame();
  EXPECT_FALSE(game.Find("Stale"));
  for (std::size_t i = 0; i < 3; ++i) {
    const AuthorsLabel* label = buffer.GetLabel(services);
    // The count goes 2, 2, 3. Two requests are met by labels that stand ready, taken in their
    // order, and the third makes a new one at the end.
    ASSERT_EQ(children().size(), std::max<std::size_t>(i + 1, 2));
    EXPECT_EQ(label->Owner(), children()[i]);
  }
}

TEST(PagesOfAPopup, AreTurnedByTheirButtonsAndInTheStrictModeOfferAWayOut) {
  SoundGame game;
  engine::Container& services = game.Engine().Services();
  services.BindInterfacesAndSelf<App::SavesService>();
  services.BindInterfaces<App::DebugService>();
  services.Bind<App::UwgComplianceController>();
  services.BindInterfaces<Services::DummyMonetizationController>();
  PopupsInstaller::Install(services, services.GetAssets().Load<engine::Template>("popups/popup_camera"));
  services.Resolve<App::UwgComplianceController>()->SetValue(true, "a test");
  game.Open(engine::Concat(R"({"objects": [)", kCamera, R"(, {"name": "List", "components": [
      {"type": "UI.PopupScreenWindow", "_window": "Frame"},
      {"type": "UI.TestSlides", "_pages": ["A", "B"], "_incomePosition": [9, 0, 0], "_outcomePosition": [-9, 0, 0]}],
    "children": [{"name": "Frame"},
      {"name": "A", "components": [{"type": "UI.PagesList.BasePage", "_nextPageButton": "Next"}], "children": [
        {"name": "Next", "components": [{"type": "engine.BoxCollider"}, {"type": "engine.UiItem"},
          {"type": "UI.PagesList.NextPageButton", "_pagesList": "List"}]}]},
      {"name": "B", "components": [{"type": "UI.PagesList.VariantPage", "_iosVariant": {"_root": "Unused"},
         "_androidVariant": {"_root": "Used", "_popupCloseButton": "Close"}}], "children": [
        {"name": "Unused"}, {"name": "Used", "active": false, "children": [
          {"name": "Close", "components": [{"type": "UI.PagesList.PopupClosePageButton"}]}]}]}]}]})"));
  int ends = 0;
  auto* list = game.Get<TestSlides>("List");
  // The end is counted without another press: it comes once B, the last page, is in place.
  list->OnListEnd += {list, [&] { ++ends; }};
  game.Run(0.8f);
  game.Tap("Next");  // it didn't let the child wait
  game.Run(0.2f);
  // The turn is under way: A is moving towards -9 and B is coming in from 9. The close button has
  // no size yet, so it can't be seen before its page has settled.
  EXPECT_LT(game.Find("A")->LocalPosition().x, 0);
  EXPECT_GT(game.Find("B")->LocalPosition().x, 0);
  EXPECT_EQ(game.Find("Close")->LocalScale(), vec3(0));
  EXPECT_EQ(ends, 0);
  game.Run(1.3f);
  EXPECT_EQ(ends, 1);
  EXPECT_FALSE(game.Find("A")->ActiveSelf());
  EXPECT_FALSE(game.Find("Unused")->ActiveSelf());
  // Used is inactive in the scene, so the page itself has to switch on the variant it chooses.
  EXPECT_TRUE(game.Find("Close")->ActiveInHierarchy());
  EXPECT_EQ(game.Find("Close")->LocalScale(), vec3(1));
}

TEST(PagesOfAPopup, BeginWithTheLastOne) {
  SoundGame game;
  engine::Container& services = game.Engine().Services();
  services.BindInterfacesAndSelf<App::SavesService>();
  services.BindInterfaces<Services::DummyMonetizationController>();
  game.Open(R"({"objects": [{"name": "List", "components": [{"type": "UI.PagesList.PagesList", "_pages": ["A", "B"],
      "_showPosition": [1, 0, 0]}]},
    {"name": "A", "components": [{"type": "UI.PagesList.BasePage"}]},
    {"name": "B", "components": [{"type": "UI.PagesList.BasePage", "_nextPageButton": "Next", "_pulseObject": "Next"}],
     "children": [{"name": "Next", "components": [{"type": "engine.BoxCollider"}, {"type": "engine.UiItem"},
       {"type": "UI.PulseObject", "_autoStart": false},
       {"type": "UI.PagesList.NextPageButton", "_pagesList": "List"}]}]}]})");
  game.Run(0.1f);
  EXPECT_FALSE(game.Find("A")->ActiveSelf());
  EXPECT_EQ(game.Find("B")->LocalPosition(), vec3(1, 0, 0));
  game.Run(2.8f);
  // At 2.9 seconds the button is still hidden. Its pulse has _autoStart off, so it is the page
  // that starts it, which has happened by 3.8 seconds.
  EXPECT_EQ(game.Find("Next")->LocalScale(), vec3(0));
  game.Run(0.9f);
  EXPECT_TRUE(game.Get<PulseObject>("Next")->IsTweening());
  game.Get<PagesList::NextPageButton>("Next")->SimulateClick();  // there is no next one
  game.Run(1);
  EXPECT_TRUE(game.Find("B")->ActiveSelf());
  // A press turns the button's collider off even when there is no page to go to, and B stays on
  // the screen.
  EXPECT_FALSE(game.Get<engine::BoxCollider>("Next")->Enabled());
}

}  // namespace
}  // namespace UI
