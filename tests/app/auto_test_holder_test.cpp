/*
 * Tests automatic play, which takes its settings from a file. Initialize of the holder reads the
 * file and sets the time scale to 5, and the run is then driven by StartNewIteration and
 * CompleteIteration. The time scale is shared by all tests, so each of them ends with it at 1.
 */
#include "app/autoplay/auto_test_holder.h"

#include <gtest/gtest.h>

#include "app/storage/file_manager.h"
#include "engine/core/time.h"
#include "tests/kit/test_game.h"

namespace Debug {
namespace {

using Common::Utils::FileManager;

TEST(AutoTest, ATestersFileSpeedsUpOneRun) {
  LogWatch log;
  FileManager::Save("AutoPlaySettings.dat", std::string_view(R"({"BurgerIds": ["Hamburger"],
      "InteractivePercents": ["x40"], "Iterations": 2})"));
  AutoTestHolder().Initialize();
  EXPECT_EQ(engine::Time::Scale(), 5);
  // The same file doesn't speed up a second start.
  AutoTestHolder().Initialize();
  EXPECT_EQ(engine::Time::Scale(), 1);

  // Text that can't be read as settings is logged as damaged and leaves the scale at 1.
  FileManager::SaveBytes("AutoPlaySettings.dat", "no settings");
  AutoTestHolder().Initialize();
  EXPECT_EQ(engine::Time::Scale(), 1);
  EXPECT_TRUE(log.Saw("AutoPlaySettings.dat is damaged"));
  FileManager::DeleteFile("AutoPlaySettings.dat");
}

TEST(AutoTest, TheGameFindsTheFileAtItsStart) {
  TestGame game(TestGame::With::GameResources);
  // {"BurgerIds":["BigBro"],"InteractivePercents":["x40"],"Iterations":1}
  FileManager::SaveBytes(
      AutoTest::AutoTestSettingsFileName,
      "eyJCdXJnZXJJZHMiOlsiQmlnQnJvIl0sIkludGVyYWN0aXZlUGVyY2VudHMiOlsieDQwIl0sIkl0ZXJhdGlvbnMiOjF9");
  // The file has to be saved before this, since the holder looks for it when the game starts.
  game.OpenScene("Logo");
  EXPECT_EQ(engine::Time::Scale(), 5);
  AutoTest* run = game.Engine().Services().Resolve<AutoTestHolder>()->AutoTest();
  ASSERT_TRUE(run);
  run->StartNewIteration();
  EXPECT_EQ(run->BurgerId(), App::BurgerId::BigBro);
  // This run is never completed, so the scale would stay at 5 for the tests that follow.
  engine::Time::SetScale(1);
}

TEST(AutoTest, HandsOutEveryBurgerAtEveryPercentageAndThenSlowsDown) {
  // Burgers change slowest, then percentages, then iterations: two of each make 2 * 2 * 2 = 8
  // plays. Zero iterations still give one play for each pair, percentages keep the order of the
  // file, and without burgers nothing is played.
  const std::pair<const char*, const char*> cases[] = {
      {R"({"BurgerIds": ["Hamburger", "BigTasty"], "InteractivePercents": ["x00", "x100"], "Iterations": 2})",
       "Hamburger 0, Hamburger 0, Hamburger 1, Hamburger 1, BigTasty 0, BigTasty 0, BigTasty 1, BigTasty 1, "},
      {R"({"BurgerIds": ["BigBro"], "InteractivePercents": ["x60", "x20"], "Iterations": 0})",
       "BigBro 0.6, BigBro 0.2, "},
      {R"({"BurgerIds": [], "InteractivePercents": ["x40"], "Iterations": 3})", ""}};
  for (const auto& [file, expected] : cases) {
    LogWatch log;
    FileManager::Save(AutoTest::AutoTestSettingsFileName, std::string_view(file));
    AutoTestHolder holder;
    holder.Initialize();
    ASSERT_TRUE(holder.AutoTest());
    AutoTest& run = *holder.AutoTest();
    run.CompleteIteration();  // before the first play it counts for nothing
    EXPECT_FALSE(run.Enabled());

    std::string played;
    // The limit of 500 characters ends the loop if a run never does; the comparison below then
    // fails.
    for (run.StartNewIteration(); run.Enabled() && played.size() < 500; run.StartNewIteration()) {
      EXPECT_EQ(engine::Time::Scale(), 5);
      played += engine::Concat(engine::EnumName(run.BurgerId()), " ", run.InterPercent(), ", ");
      run.CompleteIteration();
    }
    EXPECT_EQ(played, expected);
    EXPECT_EQ(engine::Time::Scale(), 1);
  }
}

}  // namespace
}  // namespace Debug
