/*
 * Tests the engine's own alert: who may answer it, how it sets Arabic, and how it keeps input from
 * the game. Answers are gathered in one string, so a wrong, missing or doubled answer shows. The
 * alert and the input are shared by the whole program, so the fixture resets the input and each
 * test closes what it opened.
 */
#include "engine/platform/alert.h"

#include <gtest/gtest.h>

#include "engine/platform/input.h"
#include "engine/platform/screen.h"
#include "engine/text/text.h"
#include "tests/kit/test_game.h"

using namespace engine;

namespace {

struct AlertTest : testing::Test {
  AlertTest() : game(TestGame::With::GameResources) {
    Input::Reset();
    game.Open(R"({"objects": []})");
  }

  void Tap(vec2 point) {
    // The finger is put down and lifted before a frame runs, so even such a short tap must count.
    Input::PutFinger(1, point);
    Input::LiftFinger(1, point);
    game.Run(0.1f);
  }
  void TapButton(int button) {
    const Rect area = Alert::ButtonArea(button);
    Tap({area.x + area.width / 2, area.y + area.height / 2});
  }
  Action<> Saying(std::string answer) {
    return {&owner, [this, answer] { answers += answer; }};
  }
  // Stay is button 0 and Leave button 1; the result tells whether the alert was accepted, which
  // fails while another is shown.
  bool Ask() {
    return Alert::Show("Leave?", "The burger isn't ready yet.",
                       {{"Stay", Saying("stay ")}, {"Leave", Saying("leave ")}}, Saying("dismissed "));
  }

  TestGame game;
  Tracked owner;
  std::string answers;
};

TEST_F(AlertTest, OnlyItsButtonsAndTheBackKeyAnswer) {
  EXPECT_TRUE(Ask());
  EXPECT_FALSE(Ask());
  game.Run(0.5f);
  Tap({2, 2});
  EXPECT_TRUE(Alert::IsShown());
  TapButton(1);
  EXPECT_EQ(answers, "leave ");
  EXPECT_FALSE(Alert::IsShown());

  EXPECT_TRUE(Ask());
  Input::PressKey(Key::Escape);
  Input::ReleaseKey(Key::Escape);
  game.Run(0.1f);
  EXPECT_EQ(answers, "leave dismissed ");
  // The alert has used up the key, so the game must not see its release as well.
  EXPECT_FALSE(Input::KeyUp(Key::Escape));
}

TEST_F(AlertTest, ArabicIsJoinedAndStartsAtTheRight) {
  Alert::Show("رز 25\nab", "رز", {{"OK", {}}});
  // Both letters take their isolated forms. Digits and Latin are turned round within their line,
  // because the layout runs from the right and turns them back: 25 is stored as 52.
  EXPECT_EQ(game.Get<Text>("Title")->GetText(), "\uFEAD\uFEAF 52\nba") << "each line by itself";
  const auto& letters = game.Get<Text>("Body")->Layout().quads;
  EXPECT_GT(letters[0].corners[0].x, letters[1].corners[0].x);
  game.Run(0.5f);
  TapButton(0);
}

TEST_F(AlertTest, AnAnswerMayAskTheNextQuestion) {
  // Asking succeeds only if the first alert is already gone when its answer runs.
  Alert::Show("One", "", {{"OK", {&owner, [this] { EXPECT_TRUE(Ask()); }}}});
  game.Run(0.5f);
  TapButton(0);
  EXPECT_TRUE(Alert::IsShown());
  game.Run(0.5f);
  TapButton(0);
  EXPECT_EQ(answers, "stay ");
}

TEST_F(AlertTest, TheGameBehindItFeelsNothing) {
  // This finger is down before the alert opens, so the game must be told once that its touch is
  // cancelled.
  Input::PutFinger(7, {5, 5});
  game.Frame();
  Ask();
  game.Frame();
  ASSERT_EQ(Input::Touches().size(), 1u);
  EXPECT_EQ(Input::Touches()[0].phase, TouchPhase::Cancelled);
  Input::PutFinger(8, {9, 9});
  Input::PressKey(Key::Space);
  game.Frame();
  EXPECT_TRUE(Input::Touches().empty());
  EXPECT_FALSE(Input::MouseHeld() || Input::KeyHeld(Key::Space));
  game.Run(0.5f);
  TapButton(0);
  Tap({3, 3});
  EXPECT_TRUE(Input::Touches().empty());
  // Fingers 7 and 8 were not lifted. They must stay unseen after the alert closes, so only the new
  // finger counts.
  Input::PutFinger(9, {1, 1});
  game.Frame();
  EXPECT_EQ(Input::Touches().size(), 1u);
}

}  // namespace
