/*
 * Checks how ProjectSettings chooses the data the game runs with: from the player's saves, or from
 * another configuration whose criteria hold. The fixture clears what earlier tests stored and
 * starts the services, and Load then injects them into a settings asset before GetProjectData is
 * called. Several tests recognize the choice by the age group: the saves are set to FourFive,
 * while the debug panel's configuration gives Unset.
 */
#include "app/settings/project_settings.h"

#include <gtest/gtest.h>

#include <set>

#include "app/saves/saves_service.h"
#include "app/settings/project_data.h"
#include "app/storage/file_manager.h"
#include "debug/construction/construction_debug_config.h"
#include "debug/debug_panel.h"
#include "engine/data/codecs.h"
#include "engine/platform/preferences.h"
#include "tests/kit/test_game.h"

namespace App {
namespace {

struct ProjectSettingsTest : testing::Test {
  ProjectSettingsTest() {
    // Saves and preferences outlast a single test, so they are cleared before the services start
    // and read them.
    Common::Utils::FileManager::DeleteCache();
    engine::Preferences::DeleteAll();
    services.BindInterfacesAndSelf<SavesService>();
    // Bound by address, so that a test can open the very page the settings look at.
    services.Bind<Debug::ConstructionDebugConfig>().From(&page);
    services.Bind<Debug::DebugPanel>().FromNewObject("DebugPanel");
    services.MakeEager();
    services.Initialize();
    saves = services.Resolve<SavesService>();
  }

  // An asset is loaded without its services, so they are injected before it is used. The name must
  // be that of an existing asset, as the result is dereferenced.
  ProjectSettings& Load(const std::string& name) {
    ProjectSettings* settings = services.GetAssets().Load<ProjectSettings>(name);
    services.Inject(*settings);
    return *settings;
  }

  TestGame game{TestGame::With::GameResources};
  engine::Container& services = game.Engine().Services();
  Debug::ConstructionDebugConfig page;
  SavesService* saves;
};

TEST_F(ProjectSettingsTest, TheShareOfPlayedStepsIsDrawnOnceAndStays) {
  ProjectSettings& settings = Load("ProjectSettings");
  const std::unique_ptr<IProjectData> data = settings.GetProjectData();
  EXPECT_FALSE(data->IsOverlayEnabled());
  const float ratio = data->InteractiveRatio();
  // A second call must give the share drawn by the first, and that share must already be in the
  // save file, or it would change with the next start.
  EXPECT_EQ(settings.GetProjectData()->InteractiveRatio(), ratio);
  EXPECT_EQ(Common::Utils::FileManager::Load<SavesData>("Saves.dat")->ProjectUserInfo.InteractionRatio(), ratio);
  saves->ProjectUserInfo().SetAge(UserAgeGroupType::FourFive);
  // The data was obtained before the age was set and still shows it, so it reads the saves live
  // and is not a snapshot.
  EXPECT_EQ(data->AgeGroupType(), UserAgeGroupType::FourFive);

  // Tenths are compared as whole numbers, which hides the rounding of floats. The default step of
  // 0.2 gives six shares, and 200 draws leave practically no chance of missing one.
  std::set<int> tenths;
  for (int i = 0; i < 200; ++i) {
    tenths.insert(static_cast<int>(std::lround(DefaultProjectSettingsConfig().GenerateInteractionRatio() * 10)));
  }
  EXPECT_EQ(tenths, (std::set<int>{0, 2, 4, 6, 8, 10}));
}

TEST_F(ProjectSettingsTest, DevelopersMayOverrideItOnceTheirPageWasOpened) {
  ProjectSettings& settings = Load("ProjectSettings");
  saves->ProjectUserInfo().SetAge(UserAgeGroupType::FourFive);
  services.Resolve<Debug::DebugPanel>()->SetEnabled(true);
  engine::Preferences::SetInt("Override", 1);
  // The enabled panel and the "Override" preference are not enough: until the page is constructed,
  // the saves still decide.
  EXPECT_EQ(settings.GetProjectData()->AgeGroupType(), UserAgeGroupType::FourFive);
  page.Construct();
  EXPECT_EQ(settings.GetProjectData()->AgeGroupType(), UserAgeGroupType::Unset);
  EXPECT_EQ(settings.GetProjectData()->InteractiveRatio(), 0.6f);
}

TEST_F(ProjectSettingsTest, TheShareStaysInItsBoundsWhateverTheStep) {
  // With a step of 0.6 the shares are 0, 0.6 and 1, the last being 1.2 cut down to the upper
  // bound. A step of 0 must not break the draw and gives 1 each time.
  for (const auto& [step, shares] : std::map<std::string, std::set<float>>{{"0.6", {0, 0.6f, 1}}, {"0", {1}}}) {
    engine::Resources::AddData("Step" + step, R"({"_randomnessStep": )" + step + "}");
    const auto* config = services.GetAssets().Load<DefaultProjectSettingsConfig>("Step" + step);
    std::set<float> drawn;
    for (int i = 0; i < 100; ++i) drawn.insert(config->GenerateInteractionRatio());
    EXPECT_EQ(drawn, shares) << step;
  }
}

TEST(ProjectData, MayBeFixed) {
  const BasicProjectData data(UserAgeGroupType::FourFive, 0.4f, true);
  EXPECT_EQ(std::tuple(data.AgeGroupType(), data.InteractiveRatio(), data.IsOverlayEnabled()),
            std::tuple(UserAgeGroupType::FourFive, 0.4f, true));
}

TEST_F(ProjectSettingsTest, AnAgeChoosesTheConfiguration) {
  engine::Resources::AddData("Young", R"({"type": "App.ProjectSettings", "_configs": [
      {"type": "App.DebugPanelProjectSettingsConfig",
       "_criterias": [{"type": "App.AgeCriteria", "_ageRange": [4, 6]}]}]})");
  ProjectSettings& settings = Load("Young");
  saves->ProjectUserInfo().SetAge(UserAgeGroupType::FourFive);
  const auto isChosen = [&] { return settings.GetProjectData()->AgeGroupType() == UserAgeGroupType::Unset; };
  EXPECT_FALSE(isChosen()) << "no age was given";
  // Both ends of the range belong to it: 4 and 6 match, 3 and 7 do not. Before this loop no age
  // was given, and that does not match either.
  for (const int age : {3, 4, 6, 7}) {
    saves->UserInfo().SetAge(age);
    EXPECT_EQ(isChosen(), age == 4 || age == 6) << age;
  }
}

// A criterion of an unknown type counts as one that fails, so the configuration is passed over and
// the saves decide. The log names the unknown type.
TEST_F(ProjectSettingsTest, AMisspeltConditionNeverHolds) {
  engine::Resources::AddData("Misspelt", R"({"type": "App.ProjectSettings", "_configs": [
      {"type": "App.DebugPanelProjectSettingsConfig", "_criterias": [{"type": "App.AgeCritera"}]}]})");
  saves->ProjectUserInfo().SetAge(UserAgeGroupType::FourFive);
  EXPECT_EQ(Load("Misspelt").GetProjectData()->AgeGroupType(), UserAgeGroupType::FourFive);
  EXPECT_TRUE(game.log.Saw("App.AgeCritera"));
}

}  // namespace
}  // namespace App
