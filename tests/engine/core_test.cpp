/*
 * Checks that callbacks and references notice when the object they lean on is gone, that an event
 * copes with handlers that change it or fail while it is raised, and that turns convert back and
 * forth. Bell serves both as the owner that dies and as the source of the event. The tests build
 * their own Bell objects, so none leans on what another left behind.
 */
#include <gtest/gtest.h>

#include "engine/core/event.h"
#include "engine/core/math.h"

namespace engine {
namespace {

struct Bell : Tracked {
  Event<int> rung;
  int last = 0;
  void OnRung(int count) { last = count; }
};

TEST(Action, DoesNothingOnceItsOwnerIsGone) {
  int calls = 0;
  auto owner = std::make_unique<Bell>();
  Action<> action{owner.get(), [&calls] { ++calls; }};
  action();
  owner.reset();
  EXPECT_FALSE(action);
  action();
  EXPECT_EQ(calls, 1);
}

TEST(Action, ThrowsWhenItsOwnerIsNone) {
  Bell* const none = nullptr;
  EXPECT_THROW((Action<>{none, [] {}}), EmptyReference);
  EXPECT_THROW((Action<int>{none, &Bell::OnRung}), EmptyReference);
}

TEST(Action, MayReplaceItselfWhileItRuns) {
  Bell owner;
  Action<> next;
  int calls = 0;
  // The closure empties the very action that runs it and then still reads its string, so a call
  // has to keep the closure alive until it returns.
  next = Action<>{&owner, [&, big = std::string(100, 'x')] {
                    next = nullptr;
                    calls += big.size() == 100;
                  }};
  next();
  EXPECT_EQ(calls, 1);
}

TEST(Event, HandlersComeAndGoWhileItIsRaised) {
  Bell bell, other;
  std::vector<int> heard;
  Action<int> second{&other, [&](int) { heard.push_back(2); }};
  Action<int> first;
  first = Action<int>{&other, [&](int) {
                        heard.push_back(1);
                        bell.rung -= first;
                        bell.rung += second;
                      }};
  bell.rung += first;
  bell.rung(0);
  // The first raise hears only 1, since second joined while it ran; this one hears only 2.
  bell.rung(0);
  EXPECT_EQ(heard, (std::vector{1, 2}));
  bell.rung += Action{&bell, &Bell::OnRung};
  bell.rung(7);
  bell.rung -= Action{&bell, &Bell::OnRung};
  bell.rung(8);
  EXPECT_EQ(bell.last, 7);
}

TEST(Event, AFailingHandlerKeepsNobodyFromHearing) {
  Bell bell;
  int heard = 0;
  bell.rung += {&bell, [](int) { throw std::runtime_error("too loud"); }};
  bell.rung += {&bell, [&](int) { ++heard; }};
  bell.rung(1);
  EXPECT_EQ(heard, 1);
}

TEST(Ref, ReadsAsNoneAndThrowsOnceTheTargetIsGone) {
  auto bell = std::make_unique<Bell>();
  Ref<Bell> ref(bell.get());
  EXPECT_TRUE(ref);
  bell.reset();
  // A Bell made after the old one went must not pass for the target.
  Bell reusesTheSlot;
  EXPECT_FALSE(ref);
  EXPECT_THROW(static_cast<void>(*ref), EmptyReference);
}

TEST(Math, EulerAnglesSurviveTheWayThroughAQuaternion) {
  for (const vec3 degrees : {vec3(10, 20, 30), vec3(300, 350, 10), vec3(0, 180, 0), vec3(90, 45, 0)}) {
    const quat turn = FromEuler(degrees);
    // A quaternion and its negative are the same turn, so a dot product of -1 counts too.
    EXPECT_NEAR(std::abs(glm::dot(turn, FromEuler(ToEuler(turn)))), 1, 1e-4) << degrees.x << ' ' << degrees.y;
  }
  EXPECT_NEAR((FromEuler({0, 90, 0}) * kForward).x, 1, 1e-5);
  EXPECT_NEAR((LookAlong({1, 0, 0}) * kForward).x, 1, 1e-5);
}

}  // namespace
}  // namespace engine
