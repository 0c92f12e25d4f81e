/*
 * Checks that progress survives restarts, old formats, damaged files, a full device and sudden
 * death. Each GameRun stands for one start of the game: it builds the saves and session services
 * anew, so a later one sees just what earlier ones left on disk. The fixture clears files and
 * preferences before each test. The harshest tests fork, so that limits and kill signals strike
 * the child alone, and the parent then reads the file with a fresh GameRun.
 */
#include <gtest/gtest.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>

#include "app/saves/saves_service.h"
#include "app/saves/session_service.h"
#include "app/storage/file_manager.h"
#include "engine/platform/encoding.h"
#include "engine/platform/files.h"
#include "engine/platform/preferences.h"
#include "services/rate/rate_controller.h"
#include "tests/kit/stand_ins.h"
#include "tests/kit/test_game.h"

namespace App {
namespace {

using Common::Utils::FileManager;
using engine::Preferences;

/// One run of the game's saves and session, over the files that earlier runs left.
struct GameRun {
  GameRun() {
    container.BindTo<Services::IParentalControl, OpenGate>();
    container.BindTo<Services::IInternetConnection, TestInternet>();
    container.Bind<Services::RateController>();
    container.BindInterfacesAndSelf<SessionService>();
    container.BindInterfacesAndSelf<SavesService>();
    container.SetOrder<SavesService>(-101);
    container.SetOrder<SessionService>(-100);
    // The bindings and their order have to be complete before the services are started, and the
    // pointers below are taken from the started container.
    container.MakeEager();
    container.Initialize();
    saves = container.Resolve<SavesService>();
    session = container.Resolve<SessionService>();
  }

  // Declared before the container, so it already listens while the saves are read and outlives the
  // services.
  LogWatch log;
  engine::Container container;
  // Owned by the container, so this is valid only as long as the run. In a statement such as
  // GameRun().saves->..., the temporary lasts until the semicolon.
  SavesService* saves;
  SessionService* session;
};

// Gives the save as readable JSON, although the file itself holds Base64.
std::string SavedText() {
  return FileManager::Load(SavesService::SaveFileName);
}

/// A later version, which counts two cycles for each one of an old file.
class Doubling : public SavesService {
 protected:
  // Receives what was read, before it is put to use. The document may be empty, and is then passed
  // on as it is.
  std::optional<SavesData> ProcessingSaves(std::optional<SavesData> document) override {
    if (document) document->CompletedCycles *= 2;
    return document;
  }
};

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
  // The whole text is compared, so a renamed or added field shows up here before it meets players'
  // files. JSON has no number for NaN, so a share not yet drawn is written as a string. The flag
  // in AppFlagsData is already true, because the first run has set it, while the field of the same
  // name further down stays false.
  EXPECT_EQ(SavedText(), R"({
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
  "AppStarted": false,
  "ProjectUserInfo": {
    "_ageGroup": null,
    "_interactionRatio": "NaN",
    "AgeGroup": "Unset",
    "InteractionRatio": "NaN",
    "IsAgeGroupNeedToBeSet": true,
    "IsInteractionRatioNeedToBeSet": true
  },
  "CompletedCycles": 0,
  "IsLogoCompleted": false
})");
  EXPECT_FALSE(GameRun().session->IsFirstLaunch());
}

TEST_F(Saves, EveryKindOfProgressIsThereAfterARestart) {
  {
    GameRun run;
    run.saves->CompleteCycle();
    run.saves->MarkLogoAsCompleted();
    run.saves->SetTrafficSource("Магазин");
    run.saves->ProjectUserInfo().SetAge(UserAgeGroupType::FourFive);
    run.saves->ProjectUserInfo().SetInteractionRatio(0.6f);
    run.saves->UserInfo().SetAge(5);
    run.saves->UserInfo().SetUserId("cook-7");
    run.saves->UserInfo().SetEmail("parent@example.com");
    run.saves->UserInfo().SetCountry("PT");
    run.saves->UserInfo().SetStoreRegion("Unknown");
    run.saves->UserSettings().VibrationSettings().SetVibrationState(false);
    // An event counts only when its step lies beyond the last one recorded for that name. After
    // step 3, another 3 is refused, and so is a 2 after the restart, while 4 is accepted.
    EXPECT_TRUE(run.saves->CheckFunnelsEvent("village", 3));
    EXPECT_FALSE(run.saves->CheckFunnelsEvent("village", 3));
  }
  GameRun run;
  EXPECT_EQ(run.saves->CompletedCycles(), 1);
  EXPECT_TRUE(run.saves->IsLogoCompleted());
  EXPECT_EQ(run.saves->TrafficSource(), "Магазин");
  EXPECT_EQ(run.saves->ProjectUserInfo().AgeGroup(), UserAgeGroupType::FourFive);
  EXPECT_EQ(run.saves->ProjectUserInfo().InteractionRatio(), 0.6f);
  EXPECT_EQ(run.saves->UserInfo().Age(), 5);
  EXPECT_TRUE(run.saves->UserInfo().IsUnderCoppaAge() && run.saves->UserInfo().IsUnderConsentAge());
  EXPECT_EQ(run.saves->UserInfo().UserId(), "cook-7");
  EXPECT_EQ(run.saves->UserInfo().Email(), "parent@example.com");
  EXPECT_EQ(run.saves->UserInfo().Country(), "PT");
  // The region "Unknown" was set explicitly, yet it counts as not defined.
  EXPECT_FALSE(run.saves->UserInfo().StoreRegionDefined());
  EXPECT_FALSE(run.saves->UserSettings().VibrationSettings().VibrationEnabled());
  EXPECT_FALSE(run.saves->CheckFunnelsEvent("village", 2));
  EXPECT_TRUE(run.saves->CheckFunnelsEvent("village", 4));
}

TEST_F(Saves, SomeListenersHearOfAChangeBeforeTheFileAndSomeAfter) {
  GameRun run;
  std::vector<std::string> heard;
  // Makes a listener that looks into the file at the moment it is called. If the new value is
  // already there it notes "after", otherwise "before", so the given text must not occur in the
  // file beforehand.
  const auto note = [&](const char* what, const char* written) {
    return engine::Action<>{run.saves, [&heard, what, written] {
                              const bool isWritten = SavedText().find(written) != std::string::npos;
                              heard.push_back(std::string(what) + (isWritten ? " after" : " before"));
                            }};
  };
  run.saves->OnCycleCompleted += note("cycle", "\"CompletedCycles\": 1");
  run.saves->ProjectUserInfo().OnAgeGroupUpdate += note("group", "TenPlus");
  run.saves->UserInfo().OnAgeUpdate += note("age", "\"Age\": 11");
  run.saves->CompleteCycle();
  run.saves->ProjectUserInfo().SetAge(UserAgeGroupType::TenPlus);
  run.saves->UserInfo().SetAge(11);
  // A listener to a cycle or an age group that reads the file still finds the old value there. The
  // player's age is written first and announced second.
  EXPECT_EQ(heard, (std::vector<std::string>{"cycle before", "group before", "age after"}));
}

TEST_F(Saves, FilesAndSettingsOfOldVersionsAreTakenOver) {
  // An older file has a name without an extension and may hold unknown fields, which are skipped.
  // A null where an object belongs is read as that object's defaults.
  FileManager::Save("Saves", R"({"$type": "Old", "CompletedCycles": 12, "Unheard": [1], "ProjectUserInfo": null,
      "UserInfoData": {"Country": "PT"}})");
  // Older versions kept these in the preferences. The age moves into the saves and its key is
  // removed, and a 0 for the first launch means that the game was started before.
  Preferences::SetInt("USER_AGE", 7);
  Preferences::SetInt("APP_FIRST_LAUNCH", 0);
  {
    GameRun run;
    EXPECT_FALSE(run.session->IsFirstLaunch());
    EXPECT_EQ(run.saves->CompletedCycles(), 12);
    EXPECT_EQ(run.saves->UserInfo().Country(), "PT");
    EXPECT_EQ(run.saves->UserInfo().Age(), 7);
    EXPECT_TRUE(run.saves->ProjectUserInfo().IsAgeGroupNeedToBeSet());
    EXPECT_FALSE(Preferences::Has("USER_AGE"));
    EXPECT_FALSE(FileManager::IsFileExists("Saves"));
  }
  // An old file that turns up when the new one exists must not undo progress: 12 stays, not 1.
  FileManager::Save("Saves", R"({"CompletedCycles": 1})");
  EXPECT_EQ(GameRun().saves->CompletedCycles(), 12) << "the newer file must win";
  EXPECT_EQ(GameRun().saves->UserInfo().Age(), 7);
}

TEST_F(Saves, ALaterVersionMayReworkWhatItReads) {
  GameRun().saves->DebugSetCompletedCycles(3);
  engine::Container container;
  const auto later = container.Create<Doubling>();
  // Called by hand, as this container is never initialized itself. The temporary run above has
  // stored 3, which the later version turns into 6 on reading.
  later->Initialize();
  EXPECT_EQ(later->CompletedCycles(), 6);
}

TEST_F(Saves, ADamagedFileIsSetAsideAndTheGameStarts) {
  const std::filesystem::path file = FileManager::GetFileFullPath("Saves.dat");
  const std::string whole = engine::ToBase64(R"({"CompletedCycles": 12})");
  // Each text fails at another stage. Nine characters are no whole number of Base64 groups; twelve
  // decode to the nine bytes {"Complet, which is broken JSON; "5" is valid JSON but no object; and
  // "?" is no Base64 at all.
  for (const std::string& broken : {whole.substr(0, 9), whole.substr(0, 12), engine::ToBase64("5"), std::string("?")}) {
    engine::WriteFile(file, broken);
    GameRun run;
    EXPECT_TRUE(run.log.Saw("set aside")) << broken;
    EXPECT_EQ(run.saves->CompletedCycles(), 0);
    // The damaged bytes are kept unchanged next to the save, and a later damaged file takes the
    // place of the earlier one.
    EXPECT_EQ(engine::ReadFile(file.string() + ".damaged"), broken);
  }
  // An empty file must not stop the start either, and progress begins at 0.
  engine::WriteFile(file, "");
  EXPECT_EQ(GameRun().saves->CompletedCycles(), 0);
}

/// Runs this in a process of its own and waits for its end.
template <class F>
int InAnotherProcess(const F& call) {
  // The child works on a copy of this process's memory, so nothing it changes there reaches the
  // test.
  const pid_t child = fork();
  if (child == 0) {
    call();
    // Leaves at once, without running exit handlers or the destructors of copied objects, and
    // without carrying on with the tests a second time.
    _exit(0);
  }
  int status = 0;
  waitpid(child, &status, 0);
  // This is the raw status of waitpid, to be read with macros such as WIFSIGNALED, and not an exit
  // code.
  return status;
}

TEST_F(Saves, AFileCutOffAtAnyByteNeverReplacesTheOldOne) {
  GameRun run;
  run.saves->DebugSetCompletedCycles(1234);
  const long long size = FileManager::GetFileSize("Saves.dat");
  // Both numbers of cycles have four digits, so the new file is as long as the old one and no room
  // below size can hold it. The step of 13 is odd, so the two kinds of failure take turns: 0 is a
  // full device, 13 a kill, 26 a full device again.
  for (long long room = 0; room < size; room += 13) {
    const bool isKilled = room % 2;  // else the device is full, and the game goes on
    const int status = InAnotherProcess([&] {
      const rlimit limit{static_cast<rlim_t>(room), static_cast<rlim_t>(room)}, none{0, 0};
      // A kill by SIGXFSZ would normally dump core, so the size of dumps is set to zero.
      setrlimit(RLIMIT_CORE, &none);
      setrlimit(RLIMIT_FSIZE, &limit);
      // Writing past the limit raises this signal. Its default action ends the process in the
      // middle of the write; when it is ignored, the write fails with an error, which the game has
      // to survive.
      signal(SIGXFSZ, isKilled ? SIG_DFL : SIG_IGN);
      run.saves->DebugSetCompletedCycles(5678);
    });
    EXPECT_EQ(WIFSIGNALED(status), isKilled);
    ASSERT_EQ(GameRun().saves->CompletedCycles(), 1234) << "with room for " << room << " bytes";
  }
}

TEST_F(Saves, AGameKilledWhileItSavesLosesNothing) {
  GameRun().saves->DebugSetCompletedCycles(0);
  int reached = 0;
  for (int death = 0; death < 60; ++death) {
    int saved[2];
    ASSERT_EQ(pipe(saved), 0);
    const pid_t child = fork();
    if (child == 0) {
      // Runs until it is killed. Each number is sent only after CompleteCycle has returned, so a
      // number that the parent receives stands for a finished save.
      for (GameRun run;;) {
        run.saves->CompleteCycle();
        const int cycles = run.saves->CompletedCycles();
        if (write(saved[1], &cycles, sizeof cycles) < 0) _exit(1);
      }
    }
    // The parent must give up its own writing end, or the reads below would never see the end of
    // the pipe after the child's death.
    close(saved[1]);
    // Waits for one to three reports, depending on the round, so the child is surely past its
    // start when the kill comes.
    for (int i = 0; i <= death % 3; ++i) ASSERT_EQ(read(saved[0], &reached, sizeof reached), ssize_t{sizeof reached});
    for (volatile int pause = 0; pause < death * 8000;) pause = pause + 1;  // another moment each time
    kill(child, SIGKILL);
    // Once the child is gone, nothing more can enter the pipe. The reports still in it are then
    // read, which leaves the last one in reached.
    waitpid(child, nullptr, 0);
    while (read(saved[0], &reached, sizeof reached) > 0) continue;
    close(saved[0]);
    const int cycles = GameRun().saves->CompletedCycles();
    // The kill may fall between a finished save and its report, so one cycle more than reported is
    // right: after a report of 7, the file may hold 7 or 8. Fewer would mean lost progress.
    ASSERT_TRUE(cycles == reached || cycles == reached + 1) << cycles << " cycles are left of " << reached;
  }
}

TEST_F(Saves, TheSessionRemembersTheVillageUntilTheGameEnds) {
  GameRun run;
  EXPECT_TRUE(run.session->IsLogoNeeded());
  run.session->SaveLogoData(false);
  EXPECT_FALSE(run.session->IsLogoNeeded());
  EXPECT_FALSE(run.session->NeedToShowRateByPush());

  // A flag for a character that was never saved is dropped and creates no entry for it.
  run.session->SetHaveFoodFlag("Cat", true);
  EXPECT_EQ(run.session->TryGetCharacterData("Cat"), nullptr);
  run.session->SaveCharacterState("Cat", {1, 0, 2});
  run.session->SetHaveFoodFlag("Cat", true);
  run.session->ClearResumeFlag("Cat");
  // Saving again replaces the position and turns the resume flag back on, but keeps the food flag
  // that was set in between.
  run.session->SaveCharacterState("Cat", {3, 0, 4});
  const CharacterSaveData* cat = run.session->TryGetCharacterData("Cat");
  ASSERT_TRUE(cat);
  EXPECT_TRUE(cat->haveFood && cat->resumeFlag && cat->lastPosition.x == 3);

  run.session->SaveCameraData({1, 2, 3}, {1, 0, 0, 0}, 5);
  EXPECT_EQ(run.session->TryGetCameraData()->Zoom, 5);
  run.session->ClearCameraData();
  EXPECT_EQ(run.session->TryGetCameraData(), nullptr);
}

}  // namespace
}  // namespace App
