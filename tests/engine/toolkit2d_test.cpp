/*
 * Plays small JSON scenes frame by frame to check how the 2D toolkit handles touches, presses,
 * scrolling, camera scaling and sprite lookup. The fixture opens a scene behind a fixed camera,
 * turns places in the world into pixels for simulated fingers, and runs a frame after each finger
 * event so that the scene has reacted before the next check. Item events flow into one shared
 * string, which a test reads and empties between steps, so the words in it stand in the order of
 * the events. Input and screen state is static and is reset when the fixture goes.
 */
#include <gtest/gtest.h>

#include "engine/physics/collider.h"
#include "engine/platform/input.h"
#include "engine/platform/screen.h"
#include "engine/toolkit2d/camera_anchor.h"
#include "engine/toolkit2d/scroll_area.h"
#include "engine/toolkit2d/ui_camera.h"
#include "engine/toolkit2d/ui_sprite.h"
#include "engine/toolkit2d/ui_touches.h"
#include "tests/kit/test_game.h"

namespace engine {
namespace {

/// Writes down what happens to an item.
struct Diary : Tracked {
  // The handlers hold this object's address, both as captured pointer and as owner of the
  // subscription, so a diary has to stay where it was built. They reach the name through Note,
  // which reads the member and not the parameter that has been moved from.
  explicit Diary(UiItem& item, std::string name, std::string& text) : text(text), name(std::move(name)) {
    item.OnDown += {this, [this] { Note("down"); }};
    item.OnUp += {this, [this] { Note("up"); }};
    item.OnClick += {this, [this] { Note("click"); }};
    item.OnRelease += {this, [this] { Note("release"); }};
  }
  void Note(const char* what) { text += name + " " + what + "; "; }

  // Diaries of several items share this string, which shows how their events interleave.
  std::string& text;
  std::string name;
};

/// A screen of 800 x 600 pixels that shows 8 x 6 units, and fingers on it.
class Toolkit2d : public testing::Test {
 protected:
  // The objects are pasted behind the camera and a comma, so there must be at least one, and
  // several need commas between them.
  void Open(const std::string& objects) {
    game.Open(R"({"objects": [{"name": "Camera", "position": [0, 0, -10], "components": [
        {"type": "engine.Camera"}, {"type": "engine.UiCamera", "_nativeResolution": [800, 600]}]}, )" +
              objects + "]}");
    Screen::SetSize({800, 600});
    game.Frame();
  }
  // Shifts the origin from the middle of the view to its corner and takes 100 pixels for a unit:
  // (-1, 0) becomes (3, 3) * 100 = (300, 300). This holds only for the screen size and camera set
  // in Open.
  static vec2 Pixel(vec2 place) { return (place + vec2(4, 3)) * 100.0f; }
  // The frame belongs to the gesture: without it, a finger could be put down and lifted before any
  // update had seen it.
  void Down(vec2 place, int finger = 1) { Input::PutFinger(finger, Pixel(place)), game.Frame(); }
  void Move(vec2 place, int finger = 1) { Input::MoveFinger(finger, Pixel(place)), game.Frame(); }
  void Up(vec2 place, int finger = 1) { Input::LiftFinger(finger, Pixel(place)), game.Frame(); }
  void Tap(vec2 place) { Down(place), Up(place); }
  // Leaves the diary empty, so each expectation covers just the events since the last call.
  std::string Told() { return std::exchange(diary, ""); }

  ~Toolkit2d() override { Input::Reset(), Screen::Reset(); }

  TestGame game;
  std::string diary;
};

// A list with a button on it, and another button that covers a part of that one.
constexpr const char* kButtons = R"(
  {"name": "List", "components": [{"type": "engine.BoxCollider", "_size": [6, 5, 0.1]}, {"type": "engine.UiItem"}],
   "children": [{"name": "Button", "position": [-1, 0, -1], "components": [
     {"type": "engine.BoxCollider", "_size": [2, 1, 0.1]}, {"type": "engine.UiItem"},
     {"type": "engine.PressAnimation", "_pressedScale": 0.5}]}]},
  {"name": "Top", "position": [0, 0, -2], "components": [
     {"type": "engine.BoxCollider", "_size": [1, 1, 0.1]}, {"type": "engine.UiItem"}]})";

TEST_F(Toolkit2d, TouchesReachTheNearestItemAndTheOneAboveIt) {
  Open(kButtons);
  // The button spans x from -2 to 0 and the top item from -0.5 to 0.5, so a touch at x -1 meets
  // the button. The list is the button's parent and hears of the press as well, but it gets no
  // click.
  const Diary list(*game.Get<UiItem>("List"), "list", diary), button(*game.Get<UiItem>("Button"), "button", diary),
      top(*game.Get<UiItem>("Top"), "top", diary);
  UiItem& item = *game.Get<UiItem>("Button");

  Down({-1, 0});
  EXPECT_EQ(Told(), "button down; list down; ");
  EXPECT_TRUE(item.IsPressed());
  EXPECT_EQ(UiTouches::Current().PressedItem(), &item);
  Move({-1.1f, 0});
  EXPECT_EQ(item.HeldTouch().position, Pixel({-1.1f, 0}));
  Up({-1.1f, 0});
  EXPECT_EQ(Told(), "button up; list up; button click; button release; list release; ");
  EXPECT_FALSE(UiTouches::Current().PressedItem());

  // Button, list and top item all lie under this point. The top one is nearest to the camera at z
  // -2, and it has no parent item that would be told too.
  Tap({0, 0.4f});
  EXPECT_EQ(Told(), "top down; top up; top click; top release; ") << "the nearest collider takes the touch";
  Down({-1, 0});
  // The finger is still over the list here, but the press began on the button, so neither of them
  // is clicked.
  Up({2, 2});
  EXPECT_EQ(Told(), "button down; list down; button up; list up; button release; list release; ")
      << "no click where the finger left the button";
  // Gives the press animation time to restore the full size. At half size the button would reach
  // only from -1.5 to -0.5, and the touch at -1.95 would miss it.
  game.Run(0.5f);
  Down({-1.95f, 0});
  game.Run(0.2f);  // the button has shrunk away from the finger
  // The finger has not moved, yet the edge went from -2 to -1.5 beneath it. That must still count
  // as a click.
  Up({-1.95f, 0});
  EXPECT_NE(Told().find("button click"), std::string::npos);
  // The list ends at x 3, so nothing is hit.
  Tap({3.5f, 0});
  EXPECT_EQ(Told(), "");

  // A simulated click runs through the same four events but does not involve the parent.
  item.SimulateClick();
  EXPECT_EQ(Told(), "button down; button up; button click; button release; ");
}

TEST_F(Toolkit2d, WhatEndsAPressWithoutAClick) {
  Open(kButtons);
  const Diary top(*game.Get<UiItem>("Top"), "top", diary);
  // Each event happens while a finger holds the top item. Only a lost touch still reports an up;
  // the others go straight to the release.
  const struct {
    const char* what;
    std::function<void()> happens;
    const char* expected;
  } cases[] = {
      {"the touch is lost", [] { Input::CancelTouches(); }, "top down; top up; top release; "},
      {"input is switched off", [] { UiTouches::Current().SetInputEnabled(false); }, "top down; top release; "},
      {"the item is switched off", [&] { game.Find("Top")->SetActive(false); }, "top down; top release; "},
      {"another finger presses another item",
       [&] {
         // This place is on the list, clear of the button and the top item. Outside multi-touch
         // mode the new press replaces the old one. The list has no diary, so its own events stay
         // out of the text.
         Input::PutFinger(2, Pixel({-2, 2}));
       },
       "top down; top release; "},
  };
  for (const auto& one : cases) {
    Down({0, 0});
    one.happens();
    game.Frame();
    // The press is already over, so lifting the finger must add nothing.
    Up({0, 0});
    EXPECT_EQ(Told(), one.expected) << one.what;
    // Undoes whatever the case did, including a second finger left on the screen, before the next
    // one starts.
    Input::Reset();
    UiTouches::Current().SetInputEnabled(true);
    game.Find("Top")->SetActive(true);
    game.Frame();
  }
  UiTouches::Current().SetInputEnabled(false);
  Tap({0, 0});
  EXPECT_EQ(Told(), "");
  UiTouches::Current().SetInputEnabled(true);
  game.Get<BoxCollider>("Top")->SetEnabled(false);
  Tap({0, 0});
  EXPECT_EQ(Told(), "") << "no collider, no touch";
}

TEST_F(Toolkit2d, EachFingerHasItsOwnItemInMultiTouchMode) {
  Open(kButtons);
  // Without this mode the second finger would end the first one's press, as the test above shows.
  UiTouches::Current().SetMultiTouch(true);
  Down({0, 0}, 1);
  Down({-1.5f, 0}, 2);
  EXPECT_TRUE(game.Get<UiItem>("Top")->IsPressed());
  EXPECT_TRUE(game.Get<UiItem>("Button")->IsPressed());
  Up({0, 0}, 1);
  EXPECT_FALSE(game.Get<UiItem>("Top")->IsPressed());
  EXPECT_TRUE(game.Get<UiItem>("Button")->IsPressed());
}

TEST_F(Toolkit2d, AThrowingHandlerLeavesTheOthersAlone) {
  Open(kButtons);
  const Diary top(*game.Get<UiItem>("Top"), "top", diary);
  // The release has to follow although the click handler throws, and the message has to end up in
  // the log.
  game.Get<UiItem>("Top")->OnClick += [] { throw std::runtime_error("burnt"); };
  Tap({0, 0});
  EXPECT_EQ(Told(), "top down; top up; top click; top release; ");
  EXPECT_TRUE(game.log.Saw("burnt"));
}

TEST_F(Toolkit2d, DraggedItemsFollowTheFinger) {
  Open(R"({"name": "Toy", "position": [1, 1, 2], "components": [
      {"type": "engine.BoxCollider"}, {"type": "engine.UiItem"}, {"type": "engine.DragItem"}]})");
  // The toy is taken 0.2 to the right of its middle and keeps that distance: with the finger at x
  // -1 it stands at -1.2. Its z of 2 stays as it was.
  Down({1.2f, 1});
  Move({-1, -1});
  EXPECT_LT(glm::distance(game.Find("Toy")->Position(), vec3(-1.2f, -1, 2)), 0.001f);
  Up({-1, -1});
  // The toy is no longer near (3, 2), so this drag takes hold of nothing.
  Down({3, 2}), Move({0, 0});
  EXPECT_LT(glm::distance(game.Find("Toy")->Position(), vec3(-1.2f, -1, 2)), 0.001f);
}

// A content length of 12 with 4 visible leaves 8 units to scroll, so a value of 0.5 puts the
// content at y 4.
constexpr const char* kScroll = R"(
  {"name": "Area", "components": [
     {"type": "engine.BoxCollider", "_size": [4, 4, 0.1]}, {"type": "engine.UiItem"},
     {"type": "engine.ScrollArea", "_content": "Content", "_contentLength": 12, "_visibleLength": 4}],
   "children": [{"name": "Content", "children": [{"name": "Entry", "position": [0, 0, -1], "components": [
     {"type": "engine.BoxCollider", "_size": [4, 1, 0.1]}, {"type": "engine.UiItem"}]}]}]})";

TEST_F(Toolkit2d, AListFollowsTheFingerGlidesOnAndSpringsBack) {
  Open(kScroll);
  ScrollArea& area = *game.Get<ScrollArea>("Area");
  const SceneObject& content = *game.Find("Content");
  const Diary entry(*game.Get<UiItem>("Entry"), "entry", diary);

  Tap({0, 0});
  EXPECT_NE(Told().find("click"), std::string::npos);
  EXPECT_EQ(area.Value(), 0);

  // Pushed up, the list follows; its buttons let go.
  Down({0, 0});
  for (int i = 1; i <= 10; ++i) Move({0, 0.2f * static_cast<float>(i)});
  EXPECT_NEAR(content.LocalPosition().y, 1.9f, 0.2f);
  // Once the list moves, the entry is released without an up or a click, so that scrolling does
  // not set off a button.
  EXPECT_EQ(Told(), "entry down; entry release; ");
  const float let = content.LocalPosition().y;
  Up({0, 2});
  game.Run(3);
  EXPECT_GT(content.LocalPosition().y, let + 1) << "it glides on";
  EXPECT_FALSE(area.IsSwiping());

  // Pulled down beyond its start it gives way, but less and less, and springs back.
  area.SetValue(0);
  Down({0, 1.5f});
  // The finger travels 3 units down, but the content may follow by less than 2.
  for (int i = 1; i <= 10; ++i) Move({0, 1.5f - 0.3f * static_cast<float>(i)});
  EXPECT_LT(content.LocalPosition().y, -0.5f);
  EXPECT_GT(content.LocalPosition().y, -2);
  Up({0, -1.5f});
  EXPECT_TRUE(game.RunUntil([&] { return !area.IsSwiping(); }, 3));
  EXPECT_EQ(area.Value(), 0);
  EXPECT_EQ(content.LocalPosition().y, 0);

  area.SetValue(0.5f);
  EXPECT_EQ(content.LocalPosition().y, 4);
  // Now only 5 - 4 = 1 unit can be scrolled. The content stood at 4, beyond that, so it is held at
  // the end, which is value 1.
  area.SetContentLength(5);
  EXPECT_EQ(area.Value(), 1) << "a shorter list stays in sight";
  area.SetSwipeAllowed(false);
  Down({0, 0}), Move({0, -1}), Up({0, -1});
  EXPECT_EQ(area.Value(), 1);
}

TEST_F(Toolkit2d, AListThatCanAlwaysBeTouchedScrollsWhileOthersAreSwitchedOff) {
  for (const bool always : {false, true}) {
    game.Open(
        Concat(R"({"objects": [{"name": "Camera", "position": [0, 0, -10], "components": [{"type": "engine.Camera"},
        {"type": "engine.UiCamera", "_nativeResolution": [800, 600], "_alwaysTouchable": )",
               always ? "true" : "false", "}]}, ", kScroll, "]}"));
    Screen::SetSize({800, 600});
    UiTouches::Current().SetInputEnabled(false);
    game.Frame();
    Down({0, 0});
    for (int i = 1; i <= 10; ++i) Move({0, 0.2f * static_cast<float>(i)});
    Up({0, 2});
    Input::MoveMouse(Pixel({0, 0}));
    Input::TurnMouseWheel(-1);
    game.Frame();
    // Without the flag neither the drag nor the wheel may move the content; with it, the drag of 2
    // units carries it past 1.
    EXPECT_EQ(game.Find("Content")->LocalPosition().y > 1, always);
    UiTouches::Current().SetInputEnabled(true);
  }
}

// Supplies the pages and only notes which one is asked for, without moving anything; -1 means not
// asked yet.
struct Pages : Tracked, IScrollPages {
  const std::vector<Ref<SceneObject>>& PageItems() const override { return items; }
  float SlowestGlide() const override { return 1; }
  void MoveToPage(int page, float) override { asked = page; }
  std::vector<Ref<SceneObject>> items;
  int asked = -1;
};

TEST_F(Toolkit2d, AListWithPagesStopsAtOne) {
  Open(R"({"name": "Area", "components": [
     {"type": "engine.BoxCollider", "_size": [8, 4, 0.1]}, {"type": "engine.UiItem"},
     {"type": "engine.ScrollArea", "_content": "Content", "_axis": "X", "_contentLength": 20, "_visibleLength": 5}],
   "children": [{"name": "Content", "children": [
     {"name": "A"}, {"name": "B", "position": [5, 0, 0]}, {"name": "C", "position": [10, 0, 0]}]}]})");
  ScrollArea& area = *game.Get<ScrollArea>("Area");
  Pages pages;
  for (const char* name : {"A", "B", "C"}) pages.items.push_back(game.Find(name));
  area.SetPages(&pages);
  std::vector<int> changes;
  int pinned = -1;
  area.OnPageChanged += {&pages, [&](int page) { changes.push_back(page); }};
  area.OnPinToPageComplete += {&pages, [&](int page) { pinned = page; }};

  Down({2, 0});
  // The finger goes 3.6 units to the left, more than half of the 5 between pages. Whether the
  // glide ends at the second or third page is left open, so the checks go by the page reported.
  for (int i = 1; i <= 12; ++i) Move({2 - 0.3f * static_cast<float>(i), 0});
  Up({-1.6f, 0});
  EXPECT_TRUE(game.RunUntil([&] { return pinned >= 0; }, 3));
  EXPECT_GE(pinned, 1);
  // The content moves against the page's own place: page 1 at x 5 comes into view with the content
  // at -5.
  EXPECT_EQ(game.Find("Content")->LocalPosition().x, -5.0f * static_cast<float>(pinned));
  EXPECT_EQ(changes.back(), pinned);
  EXPECT_EQ(area.PageIndex(), pinned);

  Input::MoveMouse(Pixel({0, 0}));
  Input::TurnMouseWheel(1);
  game.Frame();
  // The wheel leaves the move to the page source, which is asked for the page before.
  EXPECT_EQ(pages.asked, pinned - 1);
}

TEST_F(Toolkit2d, TheCameraFitsTheScreenAndAnchorsKeepToItsEdges) {
  Open(R"({"name": "Corner", "position": [0, 0, 3], "components": [
      {"type": "engine.CameraAnchor", "_camera": "Camera", "_anchor": "UpperRight", "_offset": [-50, -100]}]})");
  UiCamera& camera = *game.Get<UiCamera>("Camera");
  const SceneObject& corner = *game.Find("Corner");
  // The upper right corner is at (4, 3), and the offset of (-50, -100) pixels is (-0.5, -1) units.
  EXPECT_LT(glm::distance(corner.Position(), vec3(3.5f, 2, 3)), 0.001f);

  Screen::SetSize({1200, 600});
  const struct {
    AutoScale scale;
    vec2 shown;
  } cases[] = {{AutoScale::FitHeight, {12, 6}}, {AutoScale::FitWidth, {8, 4}}, {AutoScale::FitVisible, {12, 6}}};
  // At 1200 x 600, fitting the height keeps 6 units and widens the view to 12, while fitting the
  // width keeps 8 and cuts the height to 4. The anchor's offset stays (-0.5, -1) units throughout,
  // so FitWidth puts the corner at (3.5, 1).
  for (const auto& one : cases) {
    camera.SetCurrentAutoScale(one.scale);
    game.Frame();
    EXPECT_EQ(vec2(camera.ScreenExtents().width, camera.ScreenExtents().height), one.shown) << EnumName(one.scale);
    EXPECT_LT(glm::distance(corner.Position(), vec3(one.shown / 2.0f - vec2(0.5f, 1), 3)), 0.001f);
  }
  // The last case left 12 units across; a zoom of 2 halves them, which puts the right edge at x 3.
  camera.SetZoomFactor(2);
  EXPECT_EQ(camera.ScreenExtents().width, 6);
  EXPECT_LT(glm::distance(camera.ScreenToWorld({1200, 300}, 3), vec3(3, 0, 3)), 0.001f);

  // The first override that fits the screen holds.
  ResolutionOverride tablet, phone;
  // 1200 / 600 = 2 is too wide for the tablet, so the phone's entry holds. At 800 / 600 = 1.33
  // both would fit and the tablet wins by coming first.
  tablet.widest = 1.5f;
  phone.autoScale = AutoScale::FitWidth;
  camera.SetOverrides({tablet, phone});
  EXPECT_EQ(camera.CurrentAutoScale(), AutoScale::FitWidth);
  Screen::SetSize({800, 600});
  EXPECT_EQ(camera.CurrentAutoScale(), AutoScale::FitHeight);
}

TEST(SpriteCollection, HasItsSpritesByNameAndSharperOnesForLargeScreens) {
  constexpr const char* kScene = R"({"objects": [{"name": "Button", "components": [{"type": "engine.UiSprite",
      "_collection": {"_sprites": ["ui/button", "ui/star"]}, "_name": "button"}]}]})";
  vec2 size(0), pixels(0);
  for (const char* platform : {"1x", "2x"}) {
    TestGame game(TestGame::With::GameResources);
    Resources::AddData("project", "{}");  // the game's services would load these sprites first
    // The platform is chosen before the scene opens, and each round has a game of its own.
    SpriteCollection::SetCurrentPlatform(platform);
    game.Open(kScene);
    UiSprite& button = *game.Get<UiSprite>("Button");
    EXPECT_EQ(button.SpriteId(), 0);
    EXPECT_EQ(button.FindId("star"), 1);
    EXPECT_EQ(button.FindId("moon"), -1);
    // The 1x round comes first and sets the measure: at 2x the sprite must keep its size in the
    // world with twice the pixels.
    if (size == vec2(0)) {
      size = button.GetSprite()->Size();
      pixels = button.GetSprite()->PixelSize();
    }
    EXPECT_EQ(button.GetSprite()->Size(), size);
    EXPECT_EQ(button.GetSprite()->PixelSize(), pixels * (platform == std::string("2x") ? 2.0f : 1.0f));
    // An id outside the collection is ignored and the sprite stays as it was.
    button.SetSpriteId(-1);
    EXPECT_EQ(button.SpriteId(), 0);
    button.SetSpriteId(1);
    EXPECT_EQ(button.GetSprite()->Name(), "star");
  }
  // The platform is static and would otherwise stay at 2x for later tests.
  SpriteCollection::SetCurrentPlatform("1x");
}

}  // namespace
}  // namespace engine
