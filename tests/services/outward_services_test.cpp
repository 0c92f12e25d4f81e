#include <gtest/gtest.h>

#include "app/logging/debug_service.h"
#include "app/profile/marlune_team_holder.h"
#include "app/saves/saves_service.h"
#include "app/storage/file_manager.h"
#include "engine/drawing/camera.h"
#include "engine/platform/application.h"
#include "engine/platform/device.h"
#include "engine/platform/input.h"
#include "engine/platform/preferences.h"
#include "engine/text/text.h"
#include "services/ads/advertisment_controller.h"
#include "services/ads/no_ads.h"
#include "services/app_info/app_info.h"
#include "services/feedback/feedback_controller.h"
#include "services/feedback/local_feedback_request_checker.h"
#include "services/rate/rate_controller.h"
#include "tests/kit/sound_game.h"
#include "tests/kit/stand_ins.h"
#include "ui/credits/authors_list_holder.h"
#include "ui/screens/marlune_screens.h"

namespace Services {
namespace {

using engine::Device;

/// What leads out of the game, with a language whose texts are their keys.
class Outward : public testing::Test {
 protected:
  Outward() : game(TestGame::With::GameResources) {
    engine::Resources::AddData("project", "{}");  // the game's own services stay out
    Common::Utils::FileManager::DeleteCache();
    engine::Preferences::DeleteAll();
    Device::SetReachability(engine::Reachability::LocalNetwork);
    Device::SetLinkOpener([this](const std::string& link) { return links.push_back(link), true; });
    services.BindTo<Localization::ILocalizationController, TestLanguage>();
    services.BindTo<UI::ISystemDialogService, TestDialogs>();
    services.BindInterfaces<App::DebugService>();
    services.BindInterfacesAndSelf<App::SavesService>();
    services.Bind<AppInfo>();
    InternetConnectionInstaller::Install<InternetConnection>(services);
    RateInstaller::Install(services, true);
    FeedbackInstaller::Install<FeedbackController, LocalFeedbackRequestChecker>(services);
  }
  ~Outward() override {
    engine::Application::Reset();
    Device::Reset();
    Device::SetLinkOpener([](const std::string&) { return true; });
  }
  void Open() { game.Open(R"({"objects": []})"); }

  engine::Tracked owner;
  TestGame game;
  engine::Container& services = game.Engine().Services();
  std::vector<std::string> links;
};

TEST_F(Outward, WithoutInternetAGrownUpIsTold) {
  services.BindTo<IParentalControl, OpenGate>();
  Open();
  auto* internet = services.Resolve<IInternetConnection>();
  auto* dialogs = static_cast<TestDialogs*>(services.Resolve<UI::ISystemDialogService>());
  std::string calls;
  const engine::Action<> success{&owner, [&] { calls += "success "; }}, failure{&owner, [&] { calls += "failure "; }};

  internet->CheckConnection(success, failure, LostInternetMessage::transition);
  EXPECT_EQ(calls, "success ");
  EXPECT_FALSE(dialogs->shown);

  Device::SetReachability(engine::Reachability::None);
  internet->CheckConnection(success, failure, LostInternetMessage::none);
  EXPECT_EQ(calls, "success failure ");
  EXPECT_FALSE(dialogs->shown);
  internet->CheckConnection(success, {}, LostInternetMessage::watchAds);
  ASSERT_TRUE(dialogs->shown);
  EXPECT_EQ(dialogs->shown->BodyText, "InternetLost.Transition.WatchAds");
}

TEST_F(Outward, TheStudiosScreenHasItsAddressAndWritesToIt) {
  services.BindTo<IParentalControl, OpenGate>();
  services.BindInterfaces<App::PirkelanTeamHolder>();
  services.BindInterfacesAndSelf<UI::MarluneScreens>().FromTemplate("MarluneScreens");
  services.Bind<UI::AuthorsListHolder>();
  AdvertismentInstaller::Install<AdvertismentController, WithOutConsent>(services, true);
  Open();
  services.Resolve<UI::MarluneScreens>()->ShowScreen(UI::MarluneScreenId::AboutMarlune);
  game.Run(1);
  EXPECT_EQ(game.Get<engine::Text>("Email")->GetText(), App::PirkelanTeamHolder::SupportEmail);
  const auto tap = [&](const char* button) {
    const engine::vec3 place = game.Get<engine::Camera>("Camera")->WorldToScreen(game.Find(button)->Position());
    engine::Input::PutFinger(1, engine::vec2(place));
    game.Frame();
    engine::Input::LiftFinger(1, engine::vec2(place));
    game.Run(1);
  };
  tap("FeedbackButton");
  ASSERT_EQ(links.size(), 1u);
  EXPECT_TRUE(links[0].starts_with(engine::Concat("mailto:", App::PirkelanTeamHolder::SupportEmail)));
  tap("CloseButton");
  EXPECT_FALSE(services.Resolve<UI::MarluneScreens>()->IsAnyScreenOpened());
}

TEST_F(Outward, AMailDraftCarriesAnyText) {
  services.BindTo<IParentalControl, OpenGate>();
  Open();
  auto* feedback = services.Resolve<FeedbackController>();
  feedback->OpenMailTemplate("us@example.com", "1 + 1 & more", "Vis à vis?\n100%");
  EXPECT_EQ(links, std::vector<std::string>{"mailto:us@example.com?subject=1%20%2B%201%20%26%20more"
                                            "&body=Vis%20%C3%A0%20vis%3F%0A100%25"});
  engine::Application::SetPlatform(engine::Platform::Desktop);
  feedback->OpenMailTemplate("us@example.com", "", "");
  EXPECT_EQ(links.size(), 1u);
}

TEST_F(Outward, AfterEverySecondOrderARatingIsAskedForUntilThereWasOne) {
  services.BindTo<IParentalControl, OpenGate>();
  Open();
  auto* checker = services.Resolve<IFeedbackRequestChecker>();
  auto* saves = services.Resolve<App::SavesService>();
  std::string asked;
  for (int order = 1; order <= 6; ++order) {
    if (checker->CheckFeedbackRequest()) asked += std::to_string(order);
    EXPECT_FALSE(checker->CheckFeedbackRequest()) << "asked twice for order " << order;
    saves->CompleteCycle();
  }
  EXPECT_EQ(asked, "246");

  saves->CompleteCycle();
  auto* feedback = services.Resolve<FeedbackController>();
  feedback->SetFeedbackRequestSuccess(true);
  EXPECT_FALSE(checker->CheckFeedbackRequest());
  feedback->SetFeedbackRequestSuccess(false);

  Device::SetReachability(engine::Reachability::None);
  services.Resolve<RateController>()->RateNow();
  EXPECT_TRUE(links.empty());
  Device::SetReachability(engine::Reachability::Carrier);
  services.Resolve<RateController>()->RateNow();
  EXPECT_EQ(links, std::vector<std::string>{"market://details?id=" + engine::Application::Identity().packageId});
  EXPECT_FALSE(checker->CheckFeedbackRequest());
}

}  // namespace
}  // namespace Services
