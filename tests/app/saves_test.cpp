#include <gtest/gtest.h>

#include "app/saves/saves_service.h"
#include "app/saves/session_service.h"
#include "app/storage/file_manager.h"
#include "engine/platform/encoding.h"
#include "engine/platform/files.h"
#include "engine/platform/preferences.h"
#include "services/rate/rate_controller.h"
#include "tests/kit/test_game.h"

namespace App {
namespace {

using Common::Utils::FileManager;
using engine::Preferences;

/// One run of the game's saves and session, over the files that earlier runs left.
struct GameRun {
  GameRun() {
    container.Bind<Services::RateController>();
    container.BindInterfacesAndSelf<SessionService>();
    container.BindInterfacesAndSelf<SavesService>();
    container.SetOrder<SavesService>(-101);
    container.SetOrder<SessionService>(-100);
    container.MakeEager();
    container.Initialize();
    saves = container.Resolve<SavesService>();
    session = container.Resolve<SessionService>();
  }

  LogWatch log;
  engine::Container container;
  SavesService* saves;
  SessionService* session;
};

std::string SavedText() {
  return FileManager::Load(SavesService::SaveFileName);
}

struct Saves : testing::Test {
  Saves() {
    FileManager::DeleteCache();
    Preferences::DeleteAll();
  }
};

TEST_F(Saves, TheFirstRunWritesANewFileAndTheSecondKnowsIt) {
  {
    GameRun first;
    EXPECT_TRUE(first.session->IsFirstLaunch());
  }
  EXPECT_EQ(SavedText(), R"({
  "ProjectUserInfo": {
    "_ageGroup": null,
    "_interactionRatio": "NaN",
    "AgeGroup": "Unset",
    "InteractionRatio": "NaN",
    "IsAgeGroupNeedToBeSet": true,
    "IsInteractionRatioNeedToBeSet": true
  },
  "CompletedCycles": 0,
  "IsLogoCompleted": false,
  "UserInfoData": {
    "Age": null,
    "UserId": "",
    "Email": "",
    "Country": "",
    "StoreRegion": "Unknown"
  },
  "UserSettingsData": {
    "VibrationEnabled": true
  },
  "AppFlagsData": {
    "AppStarted": true
  },
  "AnalyticsData": null,
  "TrafficSource": null,
  "AppStarted": false
})");
  EXPECT_FALSE(GameRun().session->IsFirstLaunch());
}

}  // namespace
}  // namespace App
