#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>

#include "engine/platform/device.h"
#include "engine/platform/files.h"
#include "engine/platform/preferences.h"

namespace engine {
namespace {

/// Tests leave the settings and the progress of whoever runs them alone, and open no browser.
struct OwnFolder : testing::Environment {
  void SetUp() override {
    std::filesystem::remove_all(folder);  // left by a run that was cut off, whose process had the same number
    SetPrivateFolder(folder);
    Device::SetLinkOpener([](const std::string&) { return true; });
  }
  void TearDown() override {
    Preferences::Reload();
    std::filesystem::remove_all(folder);
  }

  const std::filesystem::path folder =
      std::filesystem::temp_directory_path() / ("game-tests-" + std::to_string(getpid()));
};

[[maybe_unused]] const testing::Environment* const environment = testing::AddGlobalTestEnvironment(new OwnFolder);

}  // namespace
}  // namespace engine
