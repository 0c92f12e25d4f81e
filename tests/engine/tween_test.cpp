/*
 * Checks tweens and sequences by advancing a simulated clock in fixed frames and comparing values
 * and callback order at chosen moments. The first fixtures drive the static tween system directly
 * and move a plain float; the object tests let a whole game run its frames and move a cup in a
 * scene. Callbacks append short marks to one string, so a single comparison shows which of them
 * ran, how often and in which order. Curves and gradients, which need no clock, are evaluated
 * directly at the end.
 */
#include <gtest/gtest.h>

#include <memory>
#include <string>
#include <vector>

#include "engine/core/gradient.h"
#include "engine/core/log.h"
#include "engine/core/time.h"
#include "engine/tween/sequence.h"
#include "engine/tween/tweens.h"
#include "tests/kit/test_game.h"

namespace engine {
namespace {

// Being Tracked, it can own tweens, which end when it is destroyed.
struct Prop : Tracked {
  float height = 0;
  // The tween gets a getter, not a number, so the start value is read when the tween starts and
  // not when it is made.
  Tween Rise(float to, float seconds) {
    return Tween::Value(
        this, [this] { return height; }, [this](float value) { height = value; }, to, seconds);
  }
};

class TweenTest : public testing::Test {
 protected:
  void SetUp() override { Time::Reset(); }

  // The clock has to advance before the update, which works with the time of the new frame. The
  // count is rounded because a float division such as 0.5 / 0.02 may fall just short of 25.
  static void Run(float seconds, float frame = 0.02f) {
    for (int i = 0; i < std::lround(seconds / frame); ++i) {
      Time::Advance(frame);
      Tweens::Update();
    }
  }
  // The action is bound to the fixture's prop, so it does not depend on the props a test destroys.
  // The text is captured by copy, as the action runs long after this call.
  Action<> Note(const std::string& text) {
    return {&prop, [this, text] { notes += text; }};
  }

  Prop prop;
  std::string notes;
};

TEST_F(TweenTest, RunsFromTheValueAtItsStartToItsTargetAndReportsOnce) {
  // The delay is over after 0.5 s, so the height of 4 set at 0.48 s is the start, not the earlier
  // 2. At 1 s the move is half done: 4 + 6 / 2 = 7.
  const Tween tween = prop.Rise(10, 1).SetDelay(0.5f).SetEase(Ease::Linear);
  // A second OnComplete replaces the first, so "lost" never shows up.
  tween.OnStart(Note("s")).OnComplete(Note("lost")).OnComplete(Note("c")).OnEnd(Note("e"));
  prop.height = 2;
  Run(0.48f);
  EXPECT_EQ(notes, "");
  prop.height = 4;
  Run(0.52f);
  EXPECT_NEAR(prop.height, 7, 1e-3);
  EXPECT_EQ(notes, "s");
  Run(0.5f);
  EXPECT_EQ(prop.height, 10);
  EXPECT_EQ(notes, "sce");
  EXPECT_FALSE(tween.IsActive());
  prop.height = 0;
  // The handle outlives its tween. Calls on it then do nothing: no callback comes again and the
  // height stays 0.
  tween.Restart();
  tween.Complete();
  tween.Kill();
  Run(1);
  EXPECT_EQ(notes, "sce");
  EXPECT_EQ(prop.height, 0);
}

TEST_F(TweenTest, OptionsChangeHowItRuns) {
  struct Case {
    const char* name;
    // A plain function pointer, so the lambdas in the table cannot capture anything.
    Tween (*set)(const Tween&);
    // Seconds to run, and the height expected then.
    float after, height;
    bool over;
  };
  // Each move goes from 1 to 10, a span of 9. Quadratic out gives 0.75 at half time: 1 + 0.75 * 9
  // = 7.75. Relative adds the 10 to the start. Speed based reads the duration of 1 as units per
  // second, so half a second makes 0.5. There and back has returned for 0.2 s after 1.2 s: 10 -
  // 1.8 = 8.2.
  const Case cases[] = {
      {"quadratic out by default", [](const Tween& t) { return t; }, 0.5f, 7.75f, false},
      {"named ease", [](const Tween& t) { return t.SetEase(Ease::InQuad); }, 0.5f, 3.25f, false},
      {"overshoot", [](const Tween& t) { return t.SetEase(Ease::OutBack); }, 0.5f, 1 + 9 * 1.0877f, false},
      {"curve",
       [](const Tween& t) {
         return t.SetEase(Curve({{0, 0}, {0.5f, 1}, {1, 0}}));
       },
       0.5f, 10, false},
      {"curve back",
       [](const Tween& t) {
         // A curve that ends at 0 leaves the value at its start, although the tween has completed.
         return t.SetEase(Curve({{0, 0}, {0.5f, 1}, {1, 0}}));
       },
       1, 1, true},
      {"relative", [](const Tween& t) { return t.SetRelative(); }, 1, 11, true},
      {"speed", [](const Tween& t) { return t.SetEase(Ease::Linear).SetSpeedBased(); }, 0.5f, 1.5f, false},
      {"twice", [](const Tween& t) { return t.SetEase(Ease::Linear).SetLoops(2); }, 1.5f, 5.5f, false},
      {"there and back", [](const Tween& t) { return t.SetEase(Ease::Linear).SetYoyoLoops(2); }, 1.2f, 8.2f, false},
      {"back at the end", [](const Tween& t) { return t.SetYoyoLoops(2); }, 2, 1, true},
      {"endless", [](const Tween& t) { return t.SetEase(Ease::Linear).SetLoops(kEndless); }, 99.5f, 5.5f, false},
  };
  for (const Case& c : cases) {
    // The prop goes at the end of each round and takes its tween with it, so unfinished and
    // endless ones do not run on into the next case.
    Prop one;
    one.height = 1;
    const Tween tween = c.set(one.Rise(10, 1));
    Run(c.after);
    EXPECT_NEAR(one.height, c.height, 0.02) << c.name;
    EXPECT_EQ(tween.IsActive(), !c.over) << c.name;
  }
}

TEST_F(TweenTest, EveryKindOfValueArrivesExactly) {
  int count = 0;
  Color color{1, 0, 0, 1};
  quat turn(1, 0, 0, 0);
  Tween::Value(
      &prop, [&] { return count; }, [&](int c) { count = c; }, 5, 1)
      .SetEase(Ease::Linear);
  // These parts have no exact float form. Comparing them for equality at the end shows that the
  // target itself arrives, not a sum that rounding has moved.
  Tween::Value(
      &prop, [&] { return color; }, [&](const Color& c) { color = c; }, {0.1f, 0.7f, 0.3f, 0}, 1);
  Tween::Value(
      &prop, [&] { return turn; }, [&](const quat& q) { turn = q; }, FromEuler({0, 90, 0}), 1)
      .SetEase(Ease::Linear);
  Run(0.5f);
  EXPECT_EQ(count, 2);  // half to even
  EXPECT_NEAR(ToEuler(turn).y, 45, 0.01);
  Run(0.5f);
  EXPECT_EQ(count, 5);
  EXPECT_EQ(color, (Color{0.1f, 0.7f, 0.3f, 0}));
}

TEST_F(TweenTest, EndsSilentlyWithItsOwnerOrTarget) {
  auto door = std::make_unique<Prop>(), handle = std::make_unique<Prop>();
  // The first tween belongs to the door, the next two only have the handle as target. Losing
  // either object must end them without a callback.
  const Tween owned = door->Rise(1, 1).OnComplete(Note("owned"));
  const Tween targeted = prop.Rise(1, 1).SetTarget(handle.get()).OnComplete(Note("targeted"));
  const Tween call = Tween::Call(0.5f, Note("call")).SetTarget(handle.get());
  const Sequence endless = Sequence::Create();
  // The interval alone does not keep this sequence alive: its only moving member belongs to the
  // door.
  endless.Append(door->Rise(1, 0.2f)).AppendInterval(0.2f).SetLoops(kEndless);
  // Short enough that the call due at 0.5 s is still waiting when its target goes.
  Run(0.2f);
  door.reset();
  handle.reset();
  Run(1);
  EXPECT_EQ(notes, "");
  EXPECT_FALSE(owned || targeted || call || endless);
}

TEST_F(TweenTest, KillsByTargetWithoutCompleting) {
  Prop knife;
  const auto hold = [&](const Tween& tween) { return tween.SetTarget(&knife); };
  // A kill still runs OnEnd but not OnComplete.
  const Tween killed = hold(knife.Rise(1, 1)).OnComplete(Note("complete")).OnEnd(Note("end"));
  const Tween call = hold(Tween::Call(0.1f, Note("call")));
  // Owned by the knife but without a target, so it survives the kill, which goes by target alone.
  const Tween free = knife.Rise(1, 1);
  // Once inside a sequence, a member is not killed by its target; it plays to its end with the
  // sequence.
  const Sequence sequence = Sequence::Create().Append(hold(prop.Rise(1, 1)));
  EXPECT_TRUE(Tweens::IsTweening(&knife));
  Tweens::Kill(&knife);
  EXPECT_EQ(notes, "end");
  EXPECT_FALSE(killed || call);
  EXPECT_TRUE(free && sequence);
  EXPECT_TRUE(Tweens::IsTweening(&knife));  // the sequence's member
  Run(1);
  EXPECT_FALSE(Tweens::IsTweening(&knife));
  EXPECT_EQ(prop.height, 1);
}

TEST_F(TweenTest, DelayedCallsComeInOrderAndNeverInsideTheCall) {
  Tween::Call(0, Note("1"));
  // Its real-time clock does not change its place among the others. The call it makes from inside
  // the update waits for the next one, which is why "4" takes another frame.
  Tween::Call(0, {&prop,
                  [this] {
                    notes += "2";
                    Tween::Call(0, Note("4"));
                  }})
      .SetClock(TweenClock::Real);
  const Tween cancelled = Tween::Call(0, Note("x"));
  Tween::Call(0, Note("3"));
  cancelled.Kill();
  EXPECT_EQ(notes, "");
  Run(0.02f);
  EXPECT_EQ(notes, "123");
  Run(0.02f);
  EXPECT_EQ(notes, "1234");
}

TEST_F(TweenTest, ClocksAndPauses) {
  Prop game, real, physics, late;
  // A scale of 0 stops the game clock only. The real clock goes on, and the physics clock waits
  // for its own updates.
  Time::SetScale(0);
  game.Rise(1, 1);
  Tween::Call(0, Note("game"));
  real.Rise(1, 1).SetClock(TweenClock::Real);
  physics.Rise(1, 1).SetClock(TweenClock::Physics).SetEase(Ease::Linear);
  Run(1);
  EXPECT_EQ(game.height, 0);
  EXPECT_EQ(notes, "");
  EXPECT_EQ(real.height, 1);
  EXPECT_EQ(physics.height, 0);
  // Half of the move in 25 updates means 0.02 s for each.
  for (int i = 0; i < 25; ++i) Tweens::UpdatePhysics();
  EXPECT_NEAR(physics.height, 0.5f, 1e-4);

  Time::SetScale(1);
  const Tween sleeper = real.Rise(5, 1);
  // Pausing applies to the tweens that exist now, including the game call still waiting from
  // above. The one made afterwards runs as usual.
  Tweens::PauseAll();
  // A paused tween is still active but does not play.
  EXPECT_TRUE(sleeper && !sleeper.IsPlaying());
  late.Rise(1, 1);
  Run(1);
  EXPECT_EQ(real.height, 1);
  EXPECT_EQ(late.height, 1);
  Tweens::ResumeAll();
  Run(1);
  EXPECT_EQ(real.height, 5);
  EXPECT_EQ(notes, "game");
}

TEST_F(TweenTest, AFailingCallbackOrSetterStopsNothingElse) {
  int errors = 0;
  // The listener writes to a local variable, so it must be removed before the test returns.
  const int listener = AddLogListener([&](LogLevel level, const std::string&) { errors += level == LogLevel::Error; });
  const auto fail = [] { throw std::runtime_error("broken prop"); };
  Tween::Call(0, {&prop, fail});
  // The setter throws at its first use, which ends the tween and runs OnEnd. Five frames pass, yet
  // it adds only one of the three errors.
  Tween::Value(
      &prop, [] { return 0.0f; }, [=](float) { fail(); }, 1, 1)
      .OnEnd(Note("end"));
  // The second callback still comes after the first has thrown.
  Sequence::Create().AppendCallback({&prop, fail}).AppendCallback(Note("next"));
  Run(0.1f);
  RemoveLogListener(listener);
  EXPECT_EQ(errors, 3);
  EXPECT_EQ(notes, "endnext");
}

TEST_F(TweenTest, ATweenMayEndOthersAndItselfWhileItRuns) {
  // Declared before the callback is built, which captures both by reference and uses them only
  // once they have been assigned.
  Tween self, other;
  self = prop.Rise(1, 1).OnUpdate({&prop, [&] {
                                     self.Kill();
                                     other.Complete();
                                     // Makes and ends a thousand tweens while the update is
                                     // running, so it has to cope with its tweens changing under
                                     // it.
                                     for (int i = 0; i < 1000; ++i) prop.Rise(2, 1).Kill();
                                   }});
  self.OnEnd(Note("self")).OnComplete(Note("wrong"));
  Prop plate;
  other = plate.Rise(3, 1).OnComplete(Note("other"));
  Run(0.1f);
  // The killed tween ends without completing, while the other one reaches its target of 3 at once,
  // long before its second is over.
  EXPECT_EQ(notes, "selfother");
  EXPECT_EQ(plate.height, 3);
}

TEST_F(TweenTest, RestartGoesBackToTheStartValue) {
  prop.height = 5;
  const Tween tween = prop.Rise(10, 1);
  Run(0.8f);
  // The start value is back at once, before any update, and the full second begins again: after
  // 0.8 s the tween is still active.
  tween.Restart();
  EXPECT_EQ(prop.height, 5);
  Run(0.8f);
  EXPECT_TRUE(tween.IsActive());
  Run(0.2f);
  EXPECT_EQ(prop.height, 10);
}

class SequenceTest : public TweenTest {};

TEST_F(SequenceTest, AllCallsComeInOrderHoweverLongAFrameIs) {
  // The longest frame covers the whole sequence in a single update, which must still make the
  // calls one by one in the order of their times.
  for (const float frame : {0.01f, 0.05f, 10.0f}) {
    notes.clear();
    prop.height = 0;
    Prop side;
    const auto height = [&] { notes += std::to_string(std::lround(prop.height)); };
    const Sequence inner = Sequence::Create();
    inner.AppendCallback(Note("i")).Append(prop.Rise(6, 0.5f).OnComplete(Note("I")));
    // The first move ends at 1 s and the joined one at 0.2 + 2 = 2.2 s. What is appended then
    // starts behind the longer one: "4" at 2.2, the inner sequence at 2.3 after the interval, and
    // its end at 2.3 + 0.5 = 2.8. Inserted calls have fixed times and do not lengthen the whole.
    // "A" and "n" are both due at 1 s and come in the order they were added.
    const Sequence sequence = Sequence::Create();
    sequence.AppendCallback(Note("a"))
        .Append(prop.Rise(4, 1).OnComplete(Note("A")))
        .Join(side.Rise(1, 2).SetDelay(0.2f).OnComplete(Note("S")))
        .AppendCallback({&prop,
                         [&] {
                           height();
                           prop.height = 2;  // the next member starts from here
                         }})
        .AppendInterval(0.1f)
        .Append(inner)
        .AppendCallback({&prop, height})
        .InsertCallback(0.5f, Note("m"))
        .InsertCallback(1, Note("n"));
    EXPECT_NEAR(sequence.Length(), 2.8f, 1e-5);
    sequence.OnComplete(Note("!")).OnEnd(Note("e"));
    EXPECT_EQ(notes, "");
    Run(10, frame);
    EXPECT_EQ(notes, "amAnS4iI6!e") << frame;
    EXPECT_FALSE(sequence.IsActive());
  }
}

// Nothing runs at creation, even without any length, so callbacks can still be attached to the
// finished chain.
TEST_F(SequenceTest, AnEmptyOneEndsAtTheNextUpdate) {
  Sequence::Create().OnComplete(Note("empty"));
  Sequence::Create().AppendCallback(nullptr).OnComplete(Note(" null"));
  Sequence::Create().Append(prop.Rise(3, 0)).OnComplete(Note(" zero"));
  EXPECT_EQ(notes, "");
  EXPECT_EQ(prop.height, 0);
  Run(0.02f);
  EXPECT_EQ(notes, "empty null zero");
  EXPECT_EQ(prop.height, 3);
}

TEST_F(SequenceTest, EachLoopStartsAgain) {
  for (const float frame : {0.01f, 2.5f}) {
    notes.clear();
    prop.height = 1;
    const Sequence sequence = Sequence::Create();
    // There and back takes 1 s, then come the call, the jump to 9 and a pause of 1 s, so a loop
    // lasts 2 s. After 2.5 s the second loop is at the turning point, height 3, and its start has
    // been reported again. The long frame has to play a whole loop and a half in one update.
    sequence.Append(prop.Rise(3, 0.5f).SetEase(Ease::Linear).SetYoyoLoops(2).OnStart(Note("s")))
        .AppendCallback(Note("c"))
        .Append(prop.Rise(9, 0))
        .AppendInterval(1)
        .SetLoops(2);
    Run(2.5f, frame);
    EXPECT_NEAR(prop.height, 3, 1e-4) << frame;
    EXPECT_EQ(notes, "scs") << frame;
    Run(2.5f, frame);
    EXPECT_EQ(notes, "scsc") << frame;
    EXPECT_EQ(prop.height, 9) << frame;
    EXPECT_FALSE(sequence.IsActive());
  }
}

TEST_F(SequenceTest, YoyoRunsTheMembersBackwards) {
  Prop late;
  const Sequence sequence = Sequence::Create();
  sequence.Append(prop.Rise(1, 1).SetEase(Ease::Linear))
      .AppendCallback(Note("c"))
      .Append(late.Rise(1, 1))
      .SetYoyoLoops(3);
  // A pass takes 2 s, so after 3.5 s the second one has run back 1.5 s: the later move is undone
  // and the first stands at half.
  Run(3.5f);
  EXPECT_EQ(late.height, 0);
  EXPECT_NEAR(prop.height, 0.5f, 1e-3);
  Run(2.5f);
  EXPECT_EQ(late.height, 1);
  // The call comes in the two forward passes and is left out on the way back.
  EXPECT_EQ(notes, "cc");
}

TEST_F(SequenceTest, AnEaseOnTheWholeMakesMembersLinear) {
  Prop own;
  const Sequence sequence = Sequence::Create();
  // With an ease on the whole, a member without one of its own runs linearly, so halfway it stands
  // at 0.5 cubed = 0.125. A member's own ease is applied on top: 0.125 squared.
  sequence.Append(prop.Rise(1, 1)).Join(own.Rise(1, 1).SetEase(Ease::InQuad)).SetEase(Ease::InCubic);
  sequence.AppendCallback(Note("end"));
  Run(0.5f);
  EXPECT_NEAR(prop.height, 0.125f, 1e-3);
  EXPECT_NEAR(own.height, 0.125f * 0.125f, 1e-3);
  Run(0.5f);
  EXPECT_EQ(notes, "end");

  notes.clear();
  Sequence::Create().Append(prop.Rise(5, 1)).AppendCallback(Note("end")).SetEase(Ease::OutBack);
  // The overshooting ease gives about 1.014 here. Callbacks go by the time that has really passed,
  // so this one waits for the full second.
  Run(0.9f);
  EXPECT_EQ(notes, "");  // although the ease is past its end by now
  Run(0.1f);
  EXPECT_EQ(notes, "end");
}

TEST_F(SequenceTest, ALostPropEndsItOnlyWhenNothingElseIsLeftToMove) {
  auto egg = std::make_unique<Prop>();
  Sequence::Create().Append(egg->Rise(1, 0.2f)).AppendInterval(0.5f).AppendCallback(Note("fried"));
  Run(0.3f);
  // Destroys the first egg only after its move of 0.2 s, so the rest of that sequence plays on.
  egg = std::make_unique<Prop>();  // its move was over
  Sequence::Create().Append(egg->Rise(1, 1)).Join(prop.Rise(1, 1)).AppendCallback(Note(" both"));
  Sequence::Create().Append(egg->Rise(1, 1)).AppendCallback(Note(" alone"));
  Run(0.5f);
  // Both sequences lose a moving member halfway. The one with the prop goes on to its callback;
  // the other has nothing left to move and ends without it.
  egg.reset();
  Run(2);
  EXPECT_EQ(notes, "fried both");
}

/// Scene objects: what the tween shows halfway and at its end.
class ObjectTweenTest : public testing::Test {
 protected:
  void SetUp() override {
    // The parent stands away from the origin so that world and local positions differ by 10 along
    // x.
    SceneObject* table = SceneObject::Create("Table");
    table->SetPosition({10, 0, 0});
    cup = SceneObject::Create("Cup", table);
    Time::Reset();
  }
  void Run(float seconds) {
    // Whole game frames, so the tweens are updated by the game itself.
    for (int i = 0; i < std::lround(seconds / 0.02f); ++i) game.Frame(0.02f);
  }
  static void ExpectNear(const vec3& a, const vec3& b, const char* name) {
    EXPECT_NEAR(glm::distance(a, b), 0, 0.02) << name << ": " << a.x << ' ' << a.y << ' ' << a.z;
  }

  TestGame game;
  // Belongs to the world; the fixture only points to it.
  SceneObject* cup = nullptr;
};

TEST_F(ObjectTweenTest, Moves) {
  // Static, so that a lambda without captures can use it. From (10, 0, 0) the way is 3 + 1 = 4
  // units long, and half of it ends at (10, 0, 2), before the corner.
  static const Path kCorner{.points = {{10, 0, 3}, {11, 0, 3}}, .smooth = false};
  struct Case {
    const char* name;
    Tween (*make)(SceneObject* cup);
    vec3 half, end;  // in the world; the cup starts at (10, 0, 0), its parent's place
  };
  // A jump adds its height to the straight line: halfway that is y 1 + 3 = 4. With two hops the
  // middle is a landing, so the height there is 0. Two units at a speed of 2 take one second, like
  // the other cases.
  const Case cases[] = {
      {"world", [](SceneObject* c) { return Tween::Move(c, vec3(0, 2, 0), 1); }, {5, 1, 0}, {0, 2, 0}},
      {"local", [](SceneObject* c) { return Tween::MoveLocal(c, vec3(0, 2, 0), 1); }, {10, 1, 0}, {10, 2, 0}},
      {"relative", [](SceneObject* c) { return Tween::Move(c, kRight, 1).SetRelative(); }, {10.5f, 0, 0}, {11, 0, 0}},
      {"one axis", [](SceneObject* c) { return Tween::MoveLocalZ(c, 4, 1); }, {10, 0.5f, 2}, {10, 1, 4}},
      {"speed",
       [](SceneObject* c) { return Tween::Move(c, vec3(12, 0, 0), 2).SetSpeedBased(); },
       {11, 0, 0},
       {12, 0, 0}},
      {"jump", [](SceneObject* c) { return Tween::Jump(c, vec3(0, 2, 0), 3, 1, 1); }, {5, 4, 0}, {0, 2, 0}},
      {"dip", [](SceneObject* c) { return Tween::Jump(c, kUp, -3, 1, 1).SetRelative(); }, {10, -2.5f, 0}, {10, 1, 0}},
      {"two hops", [](SceneObject* c) { return Tween::JumpLocal(c, vec3(0), 3, 2, 1); }, {10, 0, 0}, {10, 0, 0}},
      {"path", [](SceneObject* c) { return Tween::Follow(c, kCorner, 1); }, {10, 0, 2}, {11, 0, 3}},
      {"one point", [](SceneObject* c) { return Tween::Follow(c, Path{{kUp}}, 1); }, {5, 0.5f, 0}, {0, 1, 0}},
      {"no point", [](SceneObject* c) { return Tween::Follow(c, Path{}, 1); }, {10, 0, 0}, {10, 0, 0}},
  };
  for (const Case& c : cases) {
    cup->SetLocalPosition(vec3(0));
    const Tween tween = c.make(cup).SetEase(Ease::Linear);
    // Each single-axis tween must leave the other axes alone, or one would undo the other's
    // progress.
    if (c.name == std::string("one axis")) Tween::MoveY(cup, 1, 1).SetEase(Ease::Linear);  // both at a time
    Run(0.5f);
    ExpectNear(cup->Position(), c.half, c.name);
    Run(0.5f);
    ExpectNear(cup->Position(), c.end, c.name);
    EXPECT_FALSE(tween.IsActive()) << c.name;
  }
}

TEST_F(ObjectTweenTest, Turns) {
  struct Case {
    const char* name;
    Tween (*make)(SceneObject* cup);
    float half, end;  // the angle about y; it starts at 350
  };
  // Rotate takes the shorter way, 20 degrees from 350 to 10. Turn goes through the numbers, from
  // 350 down to 10, and is at 180 halfway. Spin may exceed a full turn: 350 - 225 = 125, then 350
  // - 450 = -100, which is 260.
  const Case cases[] = {
      {"the short way", [](SceneObject* c) { return Tween::Rotate(c, vec3(0, 10, 0), 1); }, 0, 10},
      {"to a rotation", [](SceneObject* c) { return Tween::RotateLocal(c, FromEuler(vec3(0, 10, 0)), 1); }, 0, 10},
      {"towards a point", [](SceneObject* c) { return Tween::LookAt(c, c->Position() + vec3(2, 0, 0), 1); }, 40, 90},
      {"straight", [](SceneObject* c) { return Tween::Turn(c, vec3(0, 10, 0), 1); }, 180, 10},
      {"half a turn on", [](SceneObject* c) { return Tween::Turn(c, vec3(0, 180, 0), 1).SetRelative(); }, 80, 170},
      {"over a full turn", [](SceneObject* c) { return Tween::Spin(c, vec3(0, -450, 0), 1); }, 125, 260},
      {"40 degrees a second", [](SceneObject* c) { return Tween::Rotate(c, vec3(0, 30, 0), 40).SetSpeedBased(); }, 10,
       30},
  };
  for (const Case& c : cases) {
    cup->SetLocalEulerAngles({0, 350, 0});
    c.make(cup).SetEase(Ease::Linear);
    Run(0.5f);
    // Directions are compared instead of angles, since 0 and 360 are the same direction but not
    // the same number.
    ExpectNear(FromEuler({0, c.half, 0}) * kForward, cup->Forward(), c.name);
    Run(0.5f);
    ExpectNear(FromEuler({0, c.end, 0}) * kForward, cup->Forward(), c.name);
  }
  Tween::Spin(cup, {90, 0, 0}, 1);  // about its own axis, whichever way it stands
  // Taken before the spin: a quarter turn about the cup's own x axis brings its up direction to
  // where forward was.
  const vec3 forward = cup->Forward();
  Run(1);
  ExpectNear(cup->Up(), forward, "own axis");
}

TEST_F(ObjectTweenTest, APathIsWalkedEvenlyAndMayBeLookedAlong) {
  const Path path{{{12, 0, 0}, {12, 0, 6}, {10, 0, 6}}};
  // The cup's back is set to lead, which is why the check below compares the steps with the
  // opposite of its forward direction.
  const Tween tween = Tween::Follow(cup, path, {.ahead = 0.01f, .forward = -kForward}, 2).SetEase(Ease::Linear);
  vec3 last = cup->Position();
  // Start beyond any real step length, so the first step replaces both.
  float least = 10, most = 0;
  for (int i = 0; i < 100; ++i) {
    Run(0.02f);
    const vec3 step = cup->Position() - last;
    last = cup->Position();
    least = std::min(least, glm::length(step));
    most = std::max(most, glm::length(step));
    EXPECT_GT(glm::dot(glm::normalize(step), -cup->Forward()), 0.95f) << i;
  }
  // The walk is even if no step is over 30 percent longer than the shortest, bends included.
  EXPECT_LT(most, least * 1.3f);
  EXPECT_FALSE(tween.IsActive());
  ExpectNear(last, {10, 0, 6}, "end");
}

TEST_F(ObjectTweenTest, ShakesAndPunchesReturnToTheStart) {
  cup->SetLocalPosition({1, 2, 3});
  Tween::ShakePosition(cup, {0.1f, 0, 0.2f}, 1);
  Tween::PunchRotation(cup, {0, 40, 0}, 1, 5, 0.5f);
  vec3 farthest(0);
  float left = 0, right = 0;
  for (int i = 0; i < 50; ++i) {
    farthest = glm::max(farthest, glm::abs(cup->LocalPosition() - vec3(1, 2, 3)));
    // Brings the angle into -180 to 180, so that a swing to 344 counts as -16 to the left.
    const float angle = std::remainder(cup->LocalEulerAngles().y, 360.0f);
    left = std::min(left, angle), right = std::max(right, angle);
    Run(0.02f);
  }
  // An axis with no strength must not move at all, hence the exact comparison.
  EXPECT_EQ(farthest.y, 0);
  EXPECT_GT(farthest.x + farthest.z, 0.05f);
  EXPECT_LE(farthest.x, 0.1001f);
  EXPECT_NEAR(right, 40, 1);
  EXPECT_NEAR(left, -16, 1);
  ExpectNear(cup->LocalPosition(), {1, 2, 3}, "position");
  ExpectNear(cup->Forward(), kForward, "rotation");
}

TEST_F(ObjectTweenTest, MayBeAdvancedInThePhysicsStep) {
  Tween::MoveLocalY(cup, 1, 1).SetEase(Ease::Linear).SetClock(TweenClock::Physics);
  // Half a second of frames that are shorter than a physics step. The tolerance allows for one
  // step of 0.02 s that is still due.
  for (int i = 0; i < 50; ++i) game.Frame(0.01f);
  EXPECT_NEAR(cup->LocalPosition().y, 0.5f, 0.021f);
}

TEST_F(ObjectTweenTest, GoesOnWhileSwitchedOffAndEndsWithTheObject) {
  // Switching the object off does not pause its tweens; only destroying it ends them.
  cup->SetActive(false);
  const Tween tween = Tween::MoveLocal(cup, {0, 1, 0}, 1).SetEase(Ease::Linear);
  Run(0.5f);
  ExpectNear(cup->LocalPosition(), {0, 0.5f, 0}, "inactive");
  World::Destroy(cup);
  Run(0.1f);
  EXPECT_FALSE(tween.IsActive());
}

TEST(Curve, PassesItsKeysSmoothlyWithoutOvershoot) {
  const Curve hill({{0, 0}, {0.5f, 1}, {1, 0}});
  // A smooth curve through these keys could swing above the peak; none of the samples may.
  for (float t = 0; t <= 1; t += 0.01f) EXPECT_LE(hill(t), 1);
  EXPECT_EQ(hill(0.5f), 1);
  // Before the first key the curve keeps that key's value.
  EXPECT_EQ(hill(-1), 0);
  // Without keys it returns its input, as a linear ease would.
  EXPECT_FLOAT_EQ(Curve()(0.3f), 0.3f);
  // Of two keys at the same time, the later one holds from that moment on.
  EXPECT_EQ(Curve({{0, 2}, {1, 2}, {1, 5}, {2, 5}})(1), 5);  // a step
}

TEST(Gradient, ItsAlphaHasKeysOfItsOwn) {
  const Gradient gradient{{{{1, 0, 0, 1}, 0.2f}, {{0, 1, 0, 1}, 0.6f}}, {{1, 0}, {0, 1}}};
  EXPECT_EQ(gradient(0), (Color{1, 0, 0, 1}));
  // 0.4 lies halfway between the colour keys at 0.2 and 0.6. Alpha runs from 1 at 0 to 0 at 1 and
  // is 0.6 here, whatever alpha the colour keys carry.
  EXPECT_NEAR(gradient(0.4f).g, 0.5f, 1e-5);
  EXPECT_NEAR(gradient(0.4f).a, 0.6f, 1e-5);
  // Beyond the last keys, colour and alpha each keep their final value.
  EXPECT_EQ(gradient(2), (Color{0, 1, 0, 0}));
}

}  // namespace
}  // namespace engine
