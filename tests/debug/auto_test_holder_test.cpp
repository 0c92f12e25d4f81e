/*
 * Checks that a settings file speeds up game time for a single Initialize, and that a damaged file
 * is logged and leaves the speed at normal.
 */
#include "debug/auto_test_holder.h"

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
  // The file isn't saved again before this call, and the second Initialize brings the scale from 5
  // back to 1.
  AutoTestHolder().Initialize();
  EXPECT_EQ(engine::Time::Scale(), 1);

  FileManager::SaveBytes("AutoPlaySettings.dat", "no settings");
  AutoTestHolder().Initialize();
  EXPECT_EQ(engine::Time::Scale(), 1);
  EXPECT_TRUE(log.Saw("AutoPlaySettings.dat is damaged"));
  FileManager::DeleteFile("AutoPlaySettings.dat");
}

}  // namespace
}  // namespace Debug
