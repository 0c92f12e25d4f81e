#include <gtest/gtest.h>

#include "engine/core/math.h"

namespace {

/// Each test meets the same chance in every run, so that a failure can be had again. With --gtest_repeat, each round
/// has a seed of its own.
class SameChance : public testing::EmptyTestEventListener {
  void OnTestIterationStart(const testing::UnitTest&, int round) override { _seed = unsigned(round) + 1; }
  void OnTestStart(const testing::TestInfo&) override { engine::SeedRandom(_seed); }

  unsigned _seed = 1;
};

[[maybe_unused]] const bool listening = (testing::UnitTest::GetInstance()->listeners().Append(new SameChance), true);

}  // namespace
