/*
 * Drives show and hide effects, most of them described as JSON and hung on small scenes, and
 * checks whom they call back, how often and in what order. The tests open a scene in a TestGame of
 * their own, start a switch and then look at a counter, a string or the objects; where time
 * matters, Run moves it on first. Some switches begin while an earlier one is still under way,
 * because the callback of the interrupted one matters too.
 */
#include <gtest/gtest.h>

#include "tests/kit/test_game.h"
#include "ui/animations/animation_element.h"
#include "ui/touch/abstract_touche_object.h"

namespace UI {
namespace {

TEST(PageSwitchers, CallBackOnceWhenTheLastMemberIsDone) {
  const struct {
    const char* switcher;
    // When the callback is due, counted from Show. The delayed case adds up: 0.5 of delay and 0.35
    // for the fade, which names no time of its own, give 0.85.
    float seconds;
  } cases[] = {
      {R"({"type": "UI.GroupPageSwitcher"})", 0},
      {R"({"type": "UI.GroupPageSwitcher", "_switchers": [{"type": "UI.ScaleSwitcher", "_scaleTransform": "Page"},
          {"type": "UI.SetActiveSwitcher", "_roots": ["Page"]}]})",
       0.35f},
      {R"({"type": "UI.DelayedPageSwitcher", "_delayForShow": 0.5,
          "_pageSwitcher": {"type": "UI.SpriteAlphaSwitcher", "_sprites": ["Page"]}})",
       0.85f},
      {R"({"type": "UI.TextAlphaSwitcher", "_texts": ["Page"], "_showTime": 0.6})", 0.6f},
      {"null", 0},
  };
  for (const auto& [switcher, seconds] : cases) {
    SCOPED_TRACE(switcher);
    TestGame game;
    game.Open(engine::Concat(R"({"objects": [
        {"name": "Page", "components": [{"type": "engine.SpriteRenderer"}, {"type": "engine.Text"}]},
        {"name": "Element", "components": [{"type": "UI.AnimationElement", "_animation": )",
                             switcher, "}]}]}"));
    auto* element = game.Get<AnimationElement>("Element");
    int called = 0;
    element->Show({element, [&] { ++called; }});
    EXPECT_TRUE(element->Showed());
    // Looks just before and just after the due time: for 0.6 that is at 0.55 and 0.67. Where it is
    // 0, the call must have come by the first look.
    game.Run(seconds - 0.05f);
    EXPECT_EQ(called, seconds == 0 ? 1 : 0);
    game.Run(0.12f);
    EXPECT_EQ(called, 1);
  }
}

TEST(PageSwitchers, ANewSwitchEndsTheOldOneWhichStillCallsBackOnce) {
  const std::string scale =
      R"({"type": "UI.ScaleSwitcher", "_scaleTransform": "Page", "_showTime": 1, "_hideTime": 0.1})";
  const std::string fade =
      R"({"type": "UI.SpriteAlphaSwitcher", "_sprites": ["Page"], "_showTime": 1, "_hideTime": 0.1})";
  for (const std::string& switcher :
       {scale, fade, R"({"type": "UI.DelayedPageSwitcher", "_delayForShow": 0.5, "_pageSwitcher": )" + scale + "}",
        R"({"type": "UI.GroupPageSwitcher", "_switchers": [)" + scale + ", " + fade + "]}"}) {
    for (const auto hide : {&AnimationElement::Hide, &AnimationElement::HideImmediate}) {
      SCOPED_TRACE(switcher);
      TestGame game;
      game.Open(R"({"objects": [{"name": "Page", "components": [{"type": "engine.SpriteRenderer"},
          {"type": "UI.AnimationElement", "_animation": )" +
                switcher + "}]}]}");
      auto* element = game.Get<AnimationElement>("Page");
      std::string called;
      element->HideImmediate();
      element->Show({element, [&] { called += "shown "; }});
      // Breaks in while the show is under way, 0.2 into a show of 1, or still inside the 0.5 of
      // delay.
      game.Run(0.2f);
      (element->*hide)({element, [&] { called += "hidden"; }});
      game.Run(2);
      // One switcher works on the scale and the other on the alpha, so the product is 0 as soon as
      // either has hidden the page, and one check serves all four cases.
      EXPECT_EQ(element->Owner()->LocalScale().x * element->Get<engine::SpriteRenderer>()->Alpha(), 0);
      EXPECT_EQ(called, "shown hidden");
    }
  }
}

TEST(PageSwitchers, AnUnknownMemberHoldsNobodyUp) {
  TestGame game;
  game.Open(R"({"objects": [{"name": "Element", "components": [{"type": "UI.AnimationElement", "_animation":
      {"type": "UI.GroupPageSwitcher", "_switchers": [
        {"type": "UI.Nothing"}, {"type": "UI.SetActiveSwitcher"}]}}]}]})");
  EXPECT_TRUE(game.log.Saw("UI.Nothing"));
  auto* element = game.Get<AnimationElement>("Element");
  int called = 0;
  element->Show({element, [&] { ++called; }});
  // No time is run before the count: neither call may wait for the member that could not be made.
  element->HideImmediate({element, [&] { ++called; }});
  EXPECT_EQ(called, 2);
}

TEST(ShowHide, AButtonShownWhileItsHideWaitsStays) {
  TestGame game;
  game.Open(R"({"objects": [{"name": "Element", "components": [{"type": "engine.BoxCollider"},
      {"type": "engine.UiItem"}, {"type": "UI.UniversalButton"}, {"type": "UI.ScaleShowHideElement",
      "_abstractButton": ".", "_scaleRoot": "Element", "_delay": 0.5, "_time": 0.2}]}]})");
  auto* element = game.Get<ScaleShowHideElement>("Element");
  game.Frame();
  element->Show({});
  game.Run(1);
  element->Hide({});
  // 0.2 is less than the delay of 0.5, so the hide is still waiting. The last Run outlasts 0.5 +
  // 0.2, and a hide left pending would show in the scale or the collider.
  game.Run(0.2f);
  element->Show({});
  game.Run(1);
  EXPECT_EQ(element->Owner()->LocalScale(), engine::vec3(1));
  EXPECT_TRUE(element->Get<AbstractToucheObject>()->Collider()->Enabled());
}

TEST(SingleTween, EndsTheOneBeforeUnheard) {
  TestGame game;
  game.Open(R"({"objects": []})");
  SingleTween single;
  std::string done;
  single.Start(engine::Tween::Call(0.2f, {&single, [&] { done += "first "; }}));
  // Starts before any time has passed for the first tween; the Run below outlasts both, so a
  // callback of the first would be heard.
  single.Start(engine::Tween::Call(0.4f, {&single, [&] { done += "second "; }}));
  game.Run(1);
  EXPECT_EQ(done, "second ");
}

}  // namespace
}  // namespace UI
