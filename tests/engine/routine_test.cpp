/*
 * Checks that coroutines started through Routines resume at the right moment, end with the
 * activity of the object they run on, and hand on their failures. Lamp's routines append to one
 * string, notes, so a test can read the order and number of resumptions from plain text. A routine
 * runs at once up to its first wait; after that a test advances the game by frames or seconds and
 * compares. Repeating calls write to the same notes but go on while the object is inactive.
 */
#include "engine/routine/routine.h"

#include <gtest/gtest.h>

#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/routine/repeating_calls.h"
#include "tests/kit/test_game.h"

namespace test {

using namespace engine;

class Lamp : public Component {
  REFLECTED(Lamp)
 public:
  Routine Steps() {
    notes += "a";
    co_await Wait::NextFrame();
    notes += "b";
    co_await Wait::Seconds(0.5f);
    notes += "c";
    co_await Wait::For([this] { return ready; });
    notes += "d";
    co_await Dim(std::string("dim", 3));
    notes += "e";
  }
  // Taken by value, the text lies in the coroutine's own frame and lives as long as the routine,
  // whatever becomes of the caller's temporary.
  Routine Dim(std::string text) {
    notes += text;
    // A wait of no length still suspends until the next frame, so "!" comes one frame after the
    // text.
    co_await Wait::RealSeconds(0);
    notes += "!";
  }
  Routine WaitFor(RunningRoutine other) {
    co_await other;
    notes += "over";
  }
  Routine EndsOfFrame() {
    for (;;) {
      co_await Wait::EndOfFrame();
      notes += lateUpdated ? "E" : "?";
      // Cleared here so that the next "E" needs a late update in the next frame.
      lateUpdated = false;
    }
  }
  // With inside true, the failure of the inner routine comes out of the co_await one frame later
  // and is noted. The outer routine then goes on, waits a frame of its own and fails in turn, with
  // nobody around it to catch that.
  Routine Fail(bool inside) {
    if (inside) {
      try {
        co_await Fail(false);
      } catch (const std::exception& exception) {
        notes += exception.what();
      }
    }
    co_await Wait::NextFrame();
    throw std::runtime_error("burnt");
  }

  std::string notes;
  bool ready = false, lateUpdated = false;

 protected:
  void OnLateUpdate() override { lateUpdated = true; }
};
REFLECT(Lamp, Component)

class RoutineTest : public testing::Test {
 protected:
  void SetUp() override {
    game.Open(R"({"objects": [{"name": "Lamp", "components": [{"type": "test.Lamp"}]}]})");
    lamp = game.Get<Lamp>("Lamp");
    game.Frame();
  }
  TestGame game;
  Lamp* lamp = nullptr;
};

TEST_F(RoutineTest, RunsToEachWaitAndOn) {
  const RunningRoutine steps = Routines::Start(lamp, lamp->Steps());
  Routines::Start(lamp, lamp->WaitFor(steps));
  EXPECT_EQ(lamp->notes, "a");
  game.Frame();
  EXPECT_EQ(lamp->notes, "ab");
  // 0.45 seconds fall short of the half second; the 0.1 after it make 0.55 and pass it.
  game.Run(0.45f);
  EXPECT_EQ(lamp->notes, "ab");
  game.Run(0.1f);
  EXPECT_EQ(lamp->notes, "abc");
  lamp->ready = true;
  // One frame carries the routine through the condition and straight into Dim, whose text is noted
  // before its first wait.
  game.Frame();
  EXPECT_EQ(lamp->notes, "abcddim");
  EXPECT_TRUE(steps.IsRunning());
  // The end of Dim resumes Steps, and the end of Steps resumes WaitFor, within the same frame.
  game.Frame();
  EXPECT_EQ(lamp->notes, "abcddim!eover");
  EXPECT_FALSE(steps.IsRunning());
}

TEST_F(RoutineTest, WaitsForTheEndOfTheFrame) {
  Routines::Start(lamp, lamp->EndsOfFrame());
  EXPECT_EQ(lamp->notes, "");
  game.Frame();
  game.Frame();
  EXPECT_EQ(lamp->notes, "EE");
}

TEST_F(RoutineTest, GameTimeStandsStillAndRealTimeDoesNot) {
  Time::SetScale(0);
  Routines::Start(lamp, lamp->Dim("r"));
  Routines::Start(lamp, lamp->Steps());
  game.Run(1);
  // "r" and "a" are noted at the start, "!" and "b" a frame later. The half second of game time
  // never passes at scale 0, so "c" is missing.
  EXPECT_EQ(lamp->notes, "ra!b");
}

TEST_F(RoutineTest, EndsWithTheActivityOfItsObjectOnly) {
  const RunningRoutine steps = Routines::Start(lamp, lamp->Steps());
  // Disabling the component leaves its routine running; only the inactive object ends it, and
  // making the object active again doesn't bring it back.
  lamp->SetEnabled(false);
  game.Frame();
  EXPECT_EQ(lamp->notes, "ab");
  lamp->Owner()->SetActive(false);
  EXPECT_FALSE(steps.IsRunning());
  lamp->Owner()->SetActive(true);
  game.Run(1);
  EXPECT_EQ(lamp->notes, "ab");

  lamp->Owner()->SetActive(false);
  EXPECT_FALSE(Routines::Start(lamp, lamp->Steps()).IsRunning());
  EXPECT_TRUE(game.log.Saw("Lamp (test.Lamp): a routine can't start"));
  lamp->Owner()->SetActive(true);
  Routines::Start(lamp, lamp->EndsOfFrame());
  // The endless routine is still waiting here. The frames that follow must not resume it, as it
  // would write into a destroyed lamp.
  World::Destroy(lamp->Owner());
  game.Run(0.1f);
}

TEST_F(RoutineTest, StopsByNameAndByHandle) {
  Routines::Start(lamp, lamp->Steps(), "steps");
  const RunningRoutine second = Routines::Start(lamp, lamp->Steps());
  Routines::Stop(lamp, "steps");
  game.Frame();
  // Both routines noted "a" when they started, but only the one without the name lived to note
  // "b".
  EXPECT_EQ(lamp->notes, "aab");
  second.Stop();
  game.Run(1);
  EXPECT_EQ(lamp->notes, "aab");
}

TEST_F(RoutineTest, AFailureIsLoggedOrCaughtByTheRoutineAround) {
  Routines::Start(lamp, lamp->Fail(false));
  game.Frame();
  EXPECT_TRUE(game.log.Saw("Lamp (test.Lamp), in a routine: burnt"));
  Routines::Start(lamp, lamp->Fail(true));
  game.Frame();
  EXPECT_EQ(lamp->notes, "burnt");
  game.Frame();
  EXPECT_TRUE(game.log.Saw("burnt"));
}

TEST_F(RoutineTest, RepeatingCalls) {
  const Action<> speak{lamp, [this] { lamp->notes += "."; }};
  // The first call comes after 0.1 seconds and the next ones a second apart: 0.1, 1.1 and 2.1 lie
  // within the 2.5 seconds run below, hence three dots.
  RepeatingCalls::Start(lamp, "voice", 0.1f, 1, speak);
  RepeatingCalls::Start(lamp, "other", 0.1f, 1, speak);
  RepeatingCalls::Cancel(lamp, "other");
  EXPECT_TRUE(RepeatingCalls::IsScheduled(lamp, "voice"));
  EXPECT_FALSE(RepeatingCalls::IsScheduled(lamp, "other"));
  lamp->Owner()->SetActive(false);
  game.Run(2.5f);
  EXPECT_EQ(lamp->notes, "...");
  RepeatingCalls::Cancel(lamp, "voice");
  game.Run(2);
  EXPECT_EQ(lamp->notes, "...");
}

}  // namespace test
