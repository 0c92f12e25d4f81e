/*
 * Checks what the game learns from its surroundings: the build record, the apps installed on the
 * computer, the link that launched it and links from the cloud SDK. Identity, platform, launch
 * link, SDK and environment variables belong to the whole process, so the tests put them back when
 * done. The tests on installed apps build a small desktop folder tree and point the XDG variables
 * at it, so the result does not depend on the real machine.
 */
#include "services/app_info/app_info.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <map>
#include <optional>

#include "engine/platform/application.h"
#include "engine/platform/device.h"
#include "engine/platform/files.h"
#include "engine/platform/installed_apps.h"
#include "engine/text/text.h"
#include "services/cloud/dynamic_links.h"
#include "services/links/deeplinks_holder.h"
#include "services/network/app_install_checker.h"
#include "tests/kit/test_game.h"

namespace Services {
namespace {

using engine::Application;

TEST(BuildRecord, IsReadAndShownOnALabel) {
  TestGame game;
  // The build time has seven decimals and the commit time an offset, to show that both are read
  // and come out as whole seconds in UTC.
  engine::Resources::AddData("Configs/AppInfo", R"({"BuildTimeUtc": "2024-05-31T15:04:05.1234567Z",
    "AppVersionCode": "57",
    "SubmoduleVersions": [{"Name": "engine", "Branch": "main", "LastCommitTime": "2024-05-01T01:30:00+03:00"}]})");
  game.Engine().Services().Bind<AppInfo>();
  // The identity is set before the scene opens, as the label is built from it: version, then "f",
  // then the code in brackets, with a "d" for development builds.
  for (const bool development : {true, false}) {
    Application::SetIdentity({.version = "1.4.2", .developmentBuild = development});
    game.Open(R"({"objects": [{"name": "Version", "components": [
      {"type": "engine.Text"}, {"type": "Services.BuildVersionLabel", "_textMesh": "."}]}]})");
    game.Frame();
    EXPECT_EQ(game.Get<engine::Text>("Version")->GetText(), development ? "v1.4.2f(57d)" : "v1.4.2f(57)");
  }
  const AppInfoData& data = game.Engine().Services().Resolve<AppInfo>()->Data();
  EXPECT_EQ(data.BuildTimeUtc.ToText(), "2024-05-31T15:04:05Z");
  ASSERT_EQ(data.SubmoduleVersions.size(), 1u);
  // 01:30 at three hours ahead of UTC is 22:30 on the day before, which here is also the month
  // before.
  EXPECT_EQ(data.SubmoduleVersions[0].LastCommitTime.ToText(), "2024-04-30T22:30:00Z");
  // Text after a valid time makes the parse fail instead of being ignored.
  EXPECT_FALSE(DateTime::Parse("2024-05-31T15:04:05 or so"));
  Application::Reset();
}

TEST(BuildRecord, WithoutItsFileTheBuildIsOfNow) {
  TestGame game;
  // Taken before the record is made, so the build time can only be equal or later.
  const DateTime before = DateTime::Now();
  AppInfo info;
  EXPECT_EQ(info.Data().AppVersionCode, "");
  EXPECT_TRUE(info.Data().BuildTimeUtc.moment >= before.moment);
}

/// A computer whose apps and settings all lie in one folder, which is empty at first.
class InstalledApps : public testing::Test {
 protected:
  void SetUp() override {
    for (const char* name : {"XDG_DATA_HOME", "XDG_DATA_DIRS", "XDG_CONFIG_HOME", "PATH", "BROWSER"}) {
      const char* const usual = std::getenv(name);
      // An empty optional marks a variable that was not set, so that `TearDown` removes it rather
      // than setting it to empty text.
      before[name] = usual ? std::optional<std::string>(usual) : std::nullopt;
    }
    unsetenv("BROWSER");
    setenv("XDG_DATA_HOME", "/nowhere", true);
    // The real folder comes second, so a search has to get past a directory that does not exist.
    setenv("XDG_DATA_DIRS", ("/nowhere:" + folder.string()).c_str(), true);
    setenv("XDG_CONFIG_HOME", folder.c_str(), true);
  }
  void TearDown() override {
    for (const auto& [name, value] : before)
      value ? setenv(name.c_str(), value->c_str(), true) : unsetenv(name.c_str());
    std::filesystem::remove_all(folder);
  }

  TestGame game;
  const std::filesystem::path folder = engine::PrivateFolder() / "share";
  std::map<std::string, std::optional<std::string>> before;
};

TEST_F(InstalledApps, AreFoundByTheirIdAlone) {
  engine::WriteFile(folder / "applications/org.example.Paint.desktop", "[Desktop Entry]");
  const AppInstallChecker checker;
  EXPECT_TRUE(checker.IsInstalled("org.example.Paint"));
  EXPECT_FALSE(checker.IsInstalled("org.example.Sing"));
  // Joined to the applications folder this would lead to the existing file, so an id must not be
  // followed as a path.
  EXPECT_FALSE(checker.IsInstalled("../applications/org.example.Paint"));
  // The entry is still on disk, yet on this platform even the checker that found it has to say no.
  Application::SetPlatform(engine::Platform::Ios);
  const IosAppInstallChecker ios;
  const DummyAppInstallChecker dummy;
  for (const IAppInstallChecker* blind : std::initializer_list<const IAppInstallChecker*>{&checker, &ios, &dummy}) {
    EXPECT_FALSE(blind->IsInstalled("org.example.Paint"));
  }
  EXPECT_FALSE(IosIsAppInstalled::IsAppInstalled("org.example.Paint"));
  Application::Reset();
}

TEST_F(InstalledApps, WithoutOneAnAddressIsNotHandedOver) {
  // A script that does nothing and succeeds. If an address were handed to it, `OpenLink` would
  // seem to have worked.
  engine::WriteFile(folder / "bin/xdg-open", "#!/bin/sh\n");
  std::filesystem::permissions(folder / "bin/xdg-open", std::filesystem::perms::owner_all);
  setenv("PATH", (folder / "bin").c_str(), true);
  EXPECT_TRUE(engine::IsProgramInstalled("xdg-open"));
  // Without an opener of the test's own, `OpenLink` has to look for a program itself.
  engine::Device::SetLinkOpener({});
  for (const std::string scheme : {"mailto", "market", "https"}) {
    EXPECT_FALSE(engine::Device::OpenLink(scheme + "://example.invalid"));
    EXPECT_TRUE(game.log.Saw("opens " + scheme + " addresses"));
  }
  engine::Device::SetLinkOpener([](const std::string&) { return true; });

  // Both places that can name an app for a scheme are tried alone; the folder is emptied after
  // each round.
  for (const char* list : {"applications/mimeinfo.cache", "mimeapps.list"}) {
    SCOPED_TRACE(list);
    engine::WriteFile(folder / list, "text/plain=Notes.desktop;\nx-scheme-handler/mailto=Gone.desktop;Post.desktop;\n");
    // This app exists but is listed for plain text, so it must not count for mail.
    engine::WriteFile(folder / "applications/Notes.desktop", "[Desktop Entry]");
    EXPECT_FALSE(engine::IsAppInstalledFor("mailto")) << "those that the list names are not there";
    // The first app listed for mail is still missing, so one existing entry further on is enough.
    engine::WriteFile(folder / "applications/Post.desktop", "[Desktop Entry]");
    EXPECT_TRUE(engine::IsAppInstalledFor("mailto"));
    std::filesystem::remove_all(folder);
  }
}

TEST(LaunchLinks, TheLastOneIsKept) {
  using Common::Utils::Deeplinks::DeeplinksHolder;
  TestGame game;
  Application::SetLaunchLink("burger://first");
  game.Engine().Services().Bind<DeeplinksHolder>();
  game.Open(R"({"objects": []})");
  auto* holder = game.Engine().Services().Resolve<DeeplinksHolder>();
  EXPECT_EQ(holder->Deeplink(), "burger://first");
  std::string heard;
  // Reads the holder inside the callback, so the new link must be stored before the event fires.
  // Appending would also reveal a second call.
  holder->OnDeeplinkUpdated += {holder, [&] { heard += holder->Deeplink(); }};
  Application::SetLaunchLink("burger://second");
  EXPECT_EQ(heard, "burger://second");
  Application::Reset();
}

TEST(DynamicLinks, ComeAsTheyAreOnceTheSdkIsReady) {
  for (const bool readyBefore : {false, true}) {
    CloudAppController::Reset();
    if (readyBefore) CloudAppController::Init();
    TestGame game;
    DynamicLinksInstaller::Install<CloudDynamicLinksService>(game.Engine().Services());
    game.Open(R"({"objects": []})");
    engine::Tracked owner;
    std::vector<std::string> links;
    game.Engine().Services().Resolve<IDynamicLinksService>()->OnDynamicLinkReceived +=
        {&owner, [&](const std::string& link) { links.push_back(link); }};
    CloudSdk::ReceivedLinkEventArgs received;
    // Mixed case and a ".." step, which any tidying of the address would change.
    received.url = "HTTPS://Example.com/a/../b";
    // Comes before `Init` when `readyBefore` is false and is then lost, not queued: one link in
    // that round, two in the other.
    CloudAppController::Sdk().OnDynamicLink(received);
    CloudAppController::Init();
    // The base type carries no received link and must not be reported.
    CloudAppController::Sdk().OnDynamicLink(CloudSdk::LinkEventArgs());
    CloudAppController::Sdk().OnDynamicLink(received);
    EXPECT_EQ(links, std::vector<std::string>(readyBefore ? 2 : 1, received.url));
  }
  CloudAppController::Reset();
}

}  // namespace
}  // namespace Services
