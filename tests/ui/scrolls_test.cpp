/*
 * Plays scroll strips, paged areas, menus and self-running lists with a simulated finger and game
 * time, and checks where their rows come to rest. A test opens its scene through the fixture,
 * sends finger events that take a frame apiece, lets the game run for a set time, then reads the
 * row's position, the events noted or the clicks counted. Positions are in world units: a strip
 * resting on element i has its row at -3 * i, while the paged rows have their pages 15.5 units
 * apart. Screen size and time scale are set through static calls, so the tests put them back after
 * use.
 */
#include <gtest/gtest.h>

#include "engine/core/time.h"
#include "engine/platform/input.h"
#include "engine/platform/screen.h"
#include "tests/kit/test_game.h"
#include "ui/scrolls/auto_scrolling.h"
#include "ui/scrolls/page_scroll.h"
#include "ui/scrolls/page_scrollable_area.h"
#include "ui/scrolls/pages_scroll.h"
#include "ui/scrolls/pages_view.h"

using Common::Ui::Scroll::Pages::PagesScroll;
using Common::Ui::Scroll::Pages::PagesScrollElement;
using engine::Concat;
using engine::Input;
using engine::vec2;

namespace UI {

// Counts its clicks, so that a test can tell a tap that reached the element from one that merely
// moved the strip. Scene texts name it as UI.TestElement.
class TestElement : public PagesScrollElement {
  REFLECTED(TestElement)
 public:
  void Click() override { ++clicks; }
  int clicks = 0;
};
REFLECT(TestElement, PagesScrollElement)

namespace {

/// A screen of 800 x 600 pixels that shows 8 x 6 units, and a finger on it.
class Scrolls : public testing::Test {
 protected:
  // The objects are spliced in behind the camera and a comma, so the text must hold at least one
  // JSON object, with commas between several. The frame at the end lets the scene run once before
  // a test touches it.
  void Open(const std::string& objects) {
    engine::Screen::SetSize({800, 600});
    game.Open(R"({"objects": [{"name": "Camera", "position": [0, 0, -10], "components": [
        {"type": "engine.Camera"}, {"type": "engine.UiCamera", "_nativeResolution": [800, 600]}]}, )" +
              objects + "]}");
    game.Frame();
  }
  /// A strip of elements, three units from one to the next.
  PagesScroll* OpenStrip(int count, const std::string& settings,
                         const std::string& ofElements = R"("_hideBorder": 100)") {
    // Both settings texts are spliced between other JSON members, so they must be non-empty lists
    // of members without braces or outer commas. The elements are loaded on one spot, at x 0; the
    // strip itself spreads them out. They lie at z -1, nearer to the camera than the strip's own
    // collider. The default border of 100 is far beyond the last element of the longest strip
    // here, 24 units away, so none is hidden by distance.
    std::string names, elements;
    for (int i = 0; i < count; ++i) {
      // The comma goes before an entry except the first, so two elements give "E0", "E1" with
      // nothing left over at the end.
      names += Concat(i ? ", " : "", "\"E", i, "\"");
      elements += Concat(i ? ", " : "", R"({"name": "E)", i, R"(", "position": [0, 0, -1], "components": [
          {"type": "engine.BoxCollider", "_size": [2, 2, 0.1]}, {"type": "engine.UiItem"},
          {"type": "UI.TestElement"}]})");
    }
    Open(R"({"name": "Strip", "components": [{"type": "engine.BoxCollider", "_size": [8, 6, 0.1]},
        {"type": "engine.UiItem"}, {"type": "Common.Ui.Scroll.Pages.PagesScroll",
         "_commonSettings": {"_container": "Row", )" +
         settings + R"(}, "_elementsSettings": {)" + ofElements +
         R"(, "_enableScrollToElementByClick": true, "_elements": [)" + names +
         R"(]}}], "children": [{"name": "Row", "children": [)" + elements + "]}]}");
    return game.Get<PagesScroll>("Strip");
  }
  // A unit is 100 pixels and x 0 is the middle of the screen: 0 gives pixel 400, and -4 gives the
  // left edge at 0. Values beyond 4 either way lie off the screen and are still sent.
  static vec2 Pixel(float x) { return {(x + 4) * 100, 300}; }
  // One event, then one frame: the distance between two calls is therefore the finger's way per
  // frame, which sets the speed of a flick.
  void Down(float x) { Input::PutFinger(1, Pixel(x)), game.Frame(); }
  void Move(float x) { Input::MoveFinger(1, Pixel(x)), game.Frame(); }
  void Up(float x) { Input::LiftFinger(1, Pixel(x)), game.Frame(); }
  /// A frame of rest, then three of movement.
  void Flick(float step) { Down(0), Move(0), Move(step), Move(2 * step), Move(3 * step), Up(3 * step); }
  float RowX() { return game.Find("Row")->LocalPosition().x; }
  // Finds the index by comparing components, and gives -1 when the centre element is not among E0
  // and its followers.
  int Center(const PagesScroll& strip) {
    for (int i = 0; i < strip.ElementsCount(); ++i) {
      if (game.Find(Concat("E", i))->Get<TestElement>() == strip.GetCenterElement<TestElement>()) return i;
    }
    return -1;
  }

  // The screen size is not part of the game object, so it would otherwise stay set for later
  // tests. The game member still exists here, as members are destroyed after this body.
  ~Scrolls() override { engine::Screen::Reset(); }

  TestGame game;
};

TEST_F(Scrolls, AFlickMovesOnByItsSpeed) {
  PagesScroll* strip = OpenStrip(9, R"("_isMagnet": true, "_visibleScrollLength": 0)");
  // The row starts at -12, on element 4. A step of -1 drags it to -15, which is element 5, while
  // -0.1 drags it by 0.3 and it falls back to 4.
  const struct {
    float step;
    int settled;
  } cases[] = {{-1, 5}, {-3.7f, 7}, {2.5f, 2}, {-0.1f, 4}, {0, 4}};
  for (const auto& [step, settled] : cases) {
    SCOPED_TRACE(step);
    // Brings the strip back to element 4 before the handler is added, so that the end of this move
    // is not taken for the end of the flick.
    strip->ScrollToIndex(4, 0.1f, false);
    game.Run(0.2f);
    const TestElement* rests = nullptr;
    // Declared after the variable that the handler writes to, so the owner is destroyed first at
    // the end of the round.
    const engine::Tracked owner;
    strip->OnFadeScroll += {&owner, [&](PagesScrollElement* element) { rests = dynamic_cast<TestElement*>(element); }};
    Flick(step);
    game.Run(1.2f);
    EXPECT_EQ(Center(*strip), settled);
    EXPECT_NEAR(RowX(), -3.0f * static_cast<float>(settled), 0.001f);
    // Without movement there may be nothing to come to rest, so the event is checked just for the
    // real flicks.
    if (step != 0) {
      EXPECT_EQ(rests, game.Get<TestElement>(Concat("E", settled)));
    }
  }
}

TEST_F(Scrolls, AFiniteStripStopsAtItsEnds) {
  PagesScroll* strip = OpenStrip(5, R"("_visibleScrollLength": 6)");
  Down(3);
  // Drags by 20 units, from 3 to -17, though the last element is 12 units from the first. With a
  // visible length of 6 the row must stop at -9.
  for (int i = 1; i <= 20; ++i) Move(3 - static_cast<float>(i));
  EXPECT_EQ(RowX(), -9);
  Up(-17);
  game.Run(1);
  EXPECT_EQ(RowX(), -9);
  // With no visible length the last element can reach the middle, which is value 1. An offset of
  // one more from there must not lead past the end.
  strip->SetVisibleScrollLength(0);
  strip->ScrollToIndex(4, 0.1f, false);
  game.Run(0.3f);
  EXPECT_EQ(strip->Value(), 1);
  strip->ScrollWithOffset(1, 0.1f);
  game.Run(0.3f);
  EXPECT_EQ(strip->Value(), 1);

  // One that is all in sight doesn't jump to and fro.
  strip->SetVisibleScrollLength(100);
  // Looked at after two successive frames, since a row that flips between two places could be
  // right in one of them by chance.
  Down(0), Move(1), Move(2);
  EXPECT_EQ(RowX(), 0);
  Move(3);
  EXPECT_EQ(RowX(), 0);
  Up(3);
}

TEST_F(Scrolls, AnEndlessStripFindsTheNearestCopy) {
  PagesScroll* strip = OpenStrip(5, R"("_isMagnet": true, "_isInfinite": true)");
  // A round is 5 * 3 = 15 units. From 4 to 0 the fast way goes one slot on, to slot 5 at -15; the
  // plain way goes back to slot 0. From 1 to 4 the fast way goes back two slots to -1, so the row
  // ends at +3.
  const struct {
    int from, to;
    bool fast;
    float slot;  // counted on over all rounds
  } cases[] = {{4, 0, true, 5}, {4, 0, false, 0}, {1, 4, true, -1}, {1, 4, false, 4}, {2, 3, true, 3}};
  for (const auto& [from, to, fast, slot] : cases) {
    SCOPED_TRACE(Concat(from, " to ", to, fast ? " fast" : ""));
    // The row is moved behind the strip's back, as the previous case may have left it in another
    // round. Refresh makes the strip take up the new place before the scroll starts.
    game.Find("Row")->SetLocalPosition({-3.0f * static_cast<float>(from), 0, 0});
    strip->Refresh();
    EXPECT_EQ(Center(*strip), from);
    strip->ScrollToIndex(to, 0.1f, fast);
    game.Run(0.3f);
    EXPECT_EQ(Center(*strip), to);
    EXPECT_NEAR(RowX(), -3 * slot, 0.001f);
  }
}

TEST_F(Scrolls, TapsReachElementsAndPressesStopTheStrip) {
  PagesScroll* strip = OpenStrip(5, R"("_isMagnet": true)");
  const auto clicks = [&](int i) { return game.Get<TestElement>(Concat("E", i))->clicks; };
  Down(0), Up(0);
  game.Run(1);
  EXPECT_EQ(clicks(0), 1);
  // E1 stands at 3 and is two units wide, from 2 to 4, so a finger at 2.5 hits it. The tap is
  // spent on bringing it to the middle and does not count as a click.
  Down(2.5f), Up(2.5f);  // beside the middle: it comes there first
  game.Run(1.2f);
  EXPECT_EQ(clicks(1), 0);
  EXPECT_EQ(Center(*strip), 1);
  Down(0), Move(-0.4f), Move(-0.8f), Up(-0.8f);  // a drag is no tap
  game.Run(1);
  EXPECT_EQ(clicks(1), 0);

  int rested = 0;
  const engine::Tracked owner;
  strip->OnFadeScroll += {&owner, [&](PagesScrollElement*) { ++rested; }};
  // The finger comes down 0.1 seconds into a move of 0.5, so the row is held between two elements.
  // Neither the broken move nor the refused one may report an element at rest.
  strip->ScrollToIndex(4, 0.5f, false);
  game.Run(0.1f);
  Down(0);
  const float held = RowX();
  strip->ScrollToIndex(0, 0.1f, false);  // refused: a finger is on it
  game.Run(0.5f);
  EXPECT_EQ(RowX(), held);
  EXPECT_EQ(rested, 0);
  // Switched off under the finger, it is free again later.
  game.Find("Strip")->SetActive(false);
  game.Frame();
  game.Find("Strip")->SetActive(true);
  game.Run(1);
  EXPECT_FALSE(strip->ScrollInProgress());
}

TEST_F(Scrolls, ElementsShrinkAndVanishOnTheirWayToTheSide) {
  PagesScroll* strip = OpenStrip(5, R"("_isMagnet": true)",
                                 R"("_hideBorder": 5, "_autoScalingEnabled": true, "_sideElementScale": 0.5)");
  // Puts E0 at -1.5, E1 at 1.5, E2 at 4.5 and E3 at 7.5. E0 is half a spacing from the middle, so
  // its scale is halfway between 1 and 0.5, or 0.75. E2 is more than a spacing away and has the
  // full side scale, yet lies inside the border of 5; E3 is beyond it and is switched off.
  game.Find("Row")->SetLocalPosition({-1.5f, 0, 0});
  strip->Refresh(true);
  EXPECT_EQ(game.Find("E0")->LocalScale().x, 1) << "the elements are left alone";
  strip->Refresh();
  EXPECT_FLOAT_EQ(game.Find("E0")->LocalScale().x, 0.75f);
  EXPECT_FLOAT_EQ(game.Find("E2")->LocalScale().x, 0.5f);
  EXPECT_TRUE(game.Find("E2")->ActiveSelf());
  EXPECT_FALSE(game.Find("E3")->ActiveSelf());
}

TEST_F(Scrolls, AnUprightStripRunsDownwardsAndGlidesOn) {
  OpenStrip(5, R"("_mode": "Vertical", "_visibleScrollLength": 6)");
  const auto rowY = [&] { return game.Find("Row")->LocalPosition().y; };
  // The second element after the first lies 2 * 3 units below it, so the row has to rise to bring
  // later elements into view.
  EXPECT_EQ(game.Find("E2")->LocalPosition().y, -6);
  Input::PutFinger(1, {400, 100}), game.Frame();
  for (const float y : {130.0f, 160.0f, 190.0f}) Input::MoveFinger(1, {400, y}), game.Frame();
  // The finger went from 100 to 190, and 90 pixels are 0.9 units.
  EXPECT_NEAR(rowY(), 0.9f, 0.001f);
  Input::LiftFinger(1, {400, 190});
  game.Run(1);
  // Without the magnet the row keeps some of its speed after the lift, so it must get clearly
  // beyond the 0.9 it was dragged.
  EXPECT_GT(rowY(), 1.5f);
  game.Get<PagesScroll>("Strip")->ScrollToIndex(4, 0.1f, false);
  game.Run(0.2f);
  // The last element is 12 units down, so a row at 9 shows it at -3 and not in the middle.
  EXPECT_EQ(rowY(), 9) << "its end stays in sight";
}

TEST_F(Scrolls, TheGameFindsElementsAndTheNewestMoveHolds) {
  PagesScroll* strip = OpenStrip(5, R"("_isMagnet": true)");
  const auto named = [](const char* name) {
    // The name is captured by value, because the predicate is used after this helper has returned.
    return [name](const TestElement& element) { return element.Owner()->Name() == name; };
  };
  // The neighbours are counted round the ends, even though this strip is not endless: left of E0
  // is E4.
  EXPECT_EQ(strip->GetLeftElement<TestElement>(), game.Get<TestElement>("E4"));
  EXPECT_EQ(strip->GetRightElement<TestElement>(), game.Get<TestElement>("E1"));
  // A case starts where the one before it ended. The inverse results fit the count minus the
  // index: E1 gives 5 - 1 = 4 and E2 gives 3, while E0 would give 5 and is held at the last index,
  // 4. A name that nobody has leads to index 0.
  const struct {
    const char* name;
    bool inverse;
    int settled;
  } cases[] = {{"E2", false, 2}, {"E1", true, 4}, {"E2", true, 3}, {"E0", true, 4}, {"Nobody", false, 0}};
  for (const auto& [name, inverse, settled] : cases) {
    engine::Routines::Start(strip, inverse ? strip->ScrollToElementInverse<TestElement>(named(name), 0.1f, false)
                                           : strip->ScrollToElement<TestElement>(named(name), 0.1f, false));
    game.Run(0.3f);
    EXPECT_EQ(Center(*strip), settled) << name;
  }
  strip->ScrollToIndex(4, 1, false);
  strip->ScrollToIndex(1, 0.1f, false);
  // Runs longer than the first move's full second, so that move would show itself if it were still
  // pulling the row towards 4.
  game.Run(1.2f);
  EXPECT_EQ(RowX(), -3);
}

TEST_F(Scrolls, AnElementMayJoinLaterAndDotsAndArrowsComeAndGo) {
  Open(R"({"name": "Strip", "components": [{"type": "engine.BoxCollider", "_size": [8, 6, 0.1]},
      {"type": "engine.UiItem"}, {"type": "Common.Ui.Scroll.Pages.PagesScroll",
       "_commonSettings": {"_container": "Row", "_isMagnet": true, "_pagesView": "Dots"},
       "_elementsSettings": {"_hideBorder": 100, "_elements": ["E0"]}}],
     "children": [{"name": "Row", "children": [
       {"name": "E0", "components": [{"type": "engine.BoxCollider"}, {"type": "engine.UiItem"}, {"type": "UI.TestElement"}]},
       {"name": "E1", "components": [{"type": "engine.BoxCollider"}, {"type": "engine.UiItem"}, {"type": "UI.TestElement"}]}]},
       {"name": "Next", "position": [3, 2, -1], "components": [{"type": "engine.BoxCollider"}, {"type": "engine.UiItem"},
         {"type": "Common.Ui.Scroll.Pages.PagesScrollOffsetButton", "_touchSound": false}]}]},
    {"name": "Dots", "components": [{"type": "Common.Ui.Scroll.Pages.PagesView", "_pages": ["First", "Second"]}],
     "children": [{"name": "First", "components": [{"type": "Common.Ui.Scroll.Pages.BasePage"}]},
       {"name": "Second", "components": [{"type": "Common.Ui.Scroll.Pages.BasePage", "_activeObjects": ["Light"]}],
        "children": [{"name": "Light", "active": false}]}]})");
  auto* strip = game.Get<PagesScroll>("Strip");
  auto* arrow = game.Get<Common::Ui::Scroll::Pages::PagesScrollOffsetButton>("Next");
  // E1 is a child of the row from the start but not listed among the strip's elements, so until
  // this call the strip has just E0.
  strip->AddItem(game.Get<TestElement>("E1"));
  strip->PagesView()->Hide(0.1f);
  arrow->Hide();
  game.Run(0.2f);
  // One sum covers both: the dot of the second page and the arrow must have shrunk to nothing.
  EXPECT_EQ(game.Find("Second")->LocalScale().x + arrow->Owner()->LocalScale().x, 0);

  strip->PagesView()->Show(0.1f);
  arrow->Show();
  game.Run(0.4f);
  EXPECT_EQ(game.Find("Second")->LocalScale().x, 1);
  game.Tap("Next");
  game.Run(1.5f);
  EXPECT_EQ(Center(*strip), 1);
  // Light belongs to the second page's active objects and starts switched off, so it shows that
  // the dots followed the strip.
  EXPECT_TRUE(game.Find("Light")->ActiveSelf());
}

TEST_F(Scrolls, TheFingerMayLiftWhileTheGameStandsStill) {
  PagesScroll* strip = OpenStrip(5, R"("_isMagnet": true)");
  // Frames now last no game time, so a speed worked out as distance by time would have no finite
  // value. The flick must still end with the strip at rest.
  engine::Time::SetScale(0);
  Flick(-0.05f);
  EXPECT_FALSE(strip->ScrollInProgress());
  engine::Time::SetScale(1);
}

TEST_F(Scrolls, AnAreaWithPagesTellsOfThem) {
  Open(
      R"({"name": "Area", "components": [{"type": "engine.BoxCollider", "_size": [8, 6, 0.1]}, {"type": "engine.UiItem"},
      {"type": "engine.ScrollArea", "_content": "Row", "_axis": "X", "_contentLength": 70, "_visibleLength": 8,
       "_useFixedScroll": true},
      {"type": "UI.PageScrollableArea", "_items": ["A", "B", "C", "D", "E"]}],
      "children": [{"name": "Row", "children": [
        {"name": "A"}, {"name": "B"}, {"name": "C"}, {"name": "D"}, {"name": "E"}]}]})");
  auto* pages = game.Get<PageScrollableArea>("Area");
  pages->SortItems();
  // The row can travel 70 - 8 = 62 units, shared by the four gaps between five pages: 15.5 each,
  // so D, at index 3, is at 46.5.
  EXPECT_EQ(game.Find("D")->LocalPosition().x, 46.5f);
  std::string notes;
  pages->OnPageChanged += {pages, [&](int page) { notes += Concat("page ", page, ", "); }};
  pages->OnPinToPageComplete += {pages, [&](int page) { notes += Concat("rests ", page, ", "); }};
  pages->OnEndScroll += {pages, [&] { notes += "end, "; }};
  // There is no page 7, so the move ends on the last one, 4, at -62, and that is also the number
  // reported.
  pages->MoveToPos(7, 0.2f, {pages, [&] { notes += "done, "; }});
  game.Run(0.4f);
  EXPECT_EQ(RowX(), -62);
  EXPECT_EQ(notes, "page 4, end, done, ");
  pages->MoveToPos(-1);
  EXPECT_EQ(RowX(), 0);

  notes.clear();
  // At -10 the row is 10 / 15.5 = 0.65 pages along, so page 1 is the nearest. This settling
  // reports that it rests, which the ordered move above did not.
  game.Find("Row")->SetLocalPosition({-10, 0, 0});
  Down(0), Up(0);
  game.Run(1);
  EXPECT_EQ(RowX(), -15.5f) << "a tap settles it";
  EXPECT_EQ(notes, "end, page 1, rests 1, ");

  pages->SetElements({game.Find("E"), game.Find("A")}, 8);
  // Two pages are left, so 4 is held to index 1, which is A.
  pages->MoveToPos(4);
  EXPECT_EQ(game.Find("A")->Position().x, 0) << "the last of its new pages";
}

TEST_F(Scrolls, AMenuSettlesOnAPage) {
  Open(R"({"name": "Menu", "components": [{"type": "MenuChoose.PageScroll", "_camera": "Camera", "_content": "Row",
      "_elems": ["A", "B", "C", "D"]}]},
      {"name": "Row", "children": [{"name": "A"}, {"name": "B"}, {"name": "C"}, {"name": "D"}]})");
  auto* menu = game.Get<MenuChoose::PageScroll>("Menu");
  EXPECT_EQ(game.Find("C")->LocalPosition().x, 31);
  std::string notes;
  menu->OnStartClosing += {menu, [&](int page, float) { notes += Concat("to ", page, ", "); }};
  menu->OnStopClosing += {menu, [&](int page) { notes += Concat("at ", page, ", "); }};

  // The place is held to the last page, 3 * 15.5 = 46.5, but the events carry the number that was
  // asked for, 9.
  menu->MoveToPos(9, 0.1f, {});
  game.Run(0.3f);
  EXPECT_EQ(RowX(), -46.5f);
  menu->MoveToPos(1);
  // The drag covers three units of 15.5, so page 1 is still by far the nearest; it is the speed
  // that carries the menu on to page 2.
  Down(2), Move(1), Move(0), Up(-1);  // a flick to the left
  game.Run(0.5f);
  EXPECT_EQ(RowX(), -31);
  // The long rests before and after the movement take the speed out of it, so distance alone
  // decides. Until the lift the menu counts as scrolling.
  Down(0);
  game.Run(1);
  Move(3);
  game.Run(1);
  EXPECT_TRUE(menu->IsScrolling());
  Up(3);
  game.Run(0.5f);
  EXPECT_EQ(RowX(), -31) << "let go slowly, the nearest page comes back";
  EXPECT_FALSE(menu->IsScrolling());
  EXPECT_EQ(notes, "to 9, at 9, to 2, at 2, to 2, at 2, ");

  notes.clear();
  // The overtaken move still gets its callback, once the new one has been announced, but there is
  // no "at 0" for it.
  menu->MoveToPos(0, 1, {menu, [&] { notes += "overtaken, "; }});
  menu->MoveToPos(1, 0.1f, {menu, [&] { notes += "there, "; }});
  game.Run(1.2f);
  EXPECT_EQ(RowX(), -15.5f);
  EXPECT_EQ(notes, "to 0, to 1, overtaken, there, at 1, ");

  menu->SetElements({game.Find("D"), game.Find("A")}, 8);
  menu->MoveToPos(3);
  EXPECT_EQ(game.Find("A")->Position().x, 0) << "the last of its new pages";
}

TEST_F(Scrolls, ATappedButtonSendsTheMenuToItsPage) {
  Open(R"({"name": "Menu", "components": [{"type": "MenuChoose.PageScroll", "_camera": "Camera", "_content": "Row",
      "_elems": ["A", "B", "C"]}]}, {"name": "Row", "children": [{"name": "A"}, {"name": "B"}, {"name": "C"}]},
      {"name": "Button", "components": [{"type": "engine.BoxCollider"}, {"type": "engine.UiItem"},
        {"type": "MenuChoose.PageScrollButton", "_scroll": "Menu", "_pos": 2}]})");
  Down(0), Up(0);
  game.Run(0.5f);
  EXPECT_EQ(RowX(), -31);
  game.Get<MenuChoose::PageScroll>("Menu")->MoveToPos(0);
  // The button is not a child of the row and stays under the finger. A drift of 0.15 units, 15
  // pixels, must still count as a tap.
  Down(0), Move(-0.15f), Up(-0.15f);  // a trembling finger drags the row a little
  game.Run(0.5f);
  EXPECT_EQ(RowX(), -31);
}

TEST_F(Scrolls, AListGoesOnAfterAFingerAndRewindsWhenHidden) {
  Open(R"({"name": "Area", "components": [{"type": "engine.BoxCollider", "_size": [8, 6, 0.1]},
      {"type": "engine.UiItem"}, {"type": "engine.ScrollArea", "_content": "Row", "_contentLength": 10,
       "_visibleLength": 4},
      {"type": "UI.AutoScrolling", "_scrollableArea": ".", "_repeatableScroll": true, "_rewindWhenHidden": true}],
      "children": [{"name": "Row"}]})");
  const auto* area = game.Get<engine::ScrollArea>("Area");
  // A second of waiting and two of movement bring the list to 0.25, since the whole way takes
  // eight seconds. After the tap it waits and runs again, by another 0.25.
  game.Run(3);
  Down(0), Up(0);
  game.Run(3);
  EXPECT_NEAR(area->Value(), 0.5f, 0.02f);
  // Hidden for three seconds, it must start from the beginning: one second of waiting and two of
  // running give 0.25. Had it kept its place, it would be at 0.5 or beyond.
  area->Owner()->SetActive(false);
  game.Run(3);
  area->Owner()->SetActive(true);
  game.Run(3);
  EXPECT_NEAR(area->Value(), 0.25f, 0.02f);
}

TEST_F(Scrolls, AListRunsByItselfUntilAFingerStopsIt) {
  Open(
      R"({"name": "Area", "components": [{"type": "engine.BoxCollider", "_size": [8, 6, 0.1]}, {"type": "engine.UiItem"},
      {"type": "engine.ScrollArea", "_content": "Row", "_contentLength": 10, "_visibleLength": 4},
      {"type": "UI.AutoScrolling", "_scrollableArea": "."}], "children": [{"name": "Row"}]})");
  const auto* area = game.Get<engine::ScrollArea>("Area");
  // The tap restarts the wait of about a second, so after 0.95 nothing has moved. By 5.05 seconds
  // it has run for about four, which is half the way.
  Down(0), Up(0);  // before it has begun: it waits anew
  game.Run(0.95f);
  EXPECT_EQ(area->Value(), 0);
  game.Run(4.1f);
  EXPECT_NEAR(area->Value(), 0.5f, 0.02f);
  Down(0), Up(0);
  const float stopped = area->Value();
  // Longer than the wait at the start, so a list that merely paused would have moved again.
  game.Run(3);
  EXPECT_EQ(area->Value(), stopped);
  auto* scrolling = game.Get<AutoScrolling>("Area");
  scrolling->Reset();
  scrolling->StartAutoScroll();
  // The whole way takes eight seconds, so this is enough to reach the end from any starting value.
  game.Run(8.1f);
  EXPECT_EQ(area->Value(), 1);
}

}  // namespace
}  // namespace UI
