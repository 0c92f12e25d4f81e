/*
 * Plays the popups from the game's resources as a player would: it taps named objects, drags one
 * finger or presses the back key, runs the game on and reads the result from the services, the
 * labels and the scales of objects. The fixture binds the services, opens a scene with a popup
 * installer and two buttons, and hands the tests the popup manager, the sounds and the language.
 * Requests go in through ShowPopup or a button, and answers come back as an order, an action, a
 * dialog or an opened link. Opening and closing take time, so the waits between the steps are part
 * of the scenarios.
 */
#include <gtest/gtest.h>

#include "app/device/device_info.h"
#include "app/flow/flow_modules.h"
#include "app/logging/debug_service.h"
#include "app/orders/burger_table.h"
#include "app/profile/marlune_team_holder.h"
#include "app/saves/saves_service.h"
#include "engine/core/time.h"
#include "engine/drawing/camera.h"
#include "engine/platform/application.h"
#include "engine/platform/device.h"
#include "engine/platform/input.h"
#include "engine/platform/preferences.h"
#include "engine/platform/screen.h"
#include "engine/text/text.h"
#include "engine/toolkit2d/ui_touches.h"
#include "localization/google_sheets_localization_controller.h"
#include "services/ads/advertisment_controller.h"
#include "services/ads/i_monetization_controller.h"
#include "services/ads/no_ads.h"
#include "services/app_info/app_info.h"
#include "services/feedback/feedback_controller.h"
#include "services/rate/rate_controller.h"
#include "services/vibration/vibration_controller.h"
#include "sound/sound_installer.h"
#include "sound/sound_manager.h"
#include "tests/kit/stand_ins.h"
#include "tests/kit/test_game.h"
#include "ui/animations/project_ui_controller.h"
#include "ui/credits/authors_list_holder.h"
#include "ui/input/text_input.h"
#include "ui/popups/popup_manager.h"
#include "ui/screens/marlune_screens.h"
#include "ui/scrolls/pages_scroll.h"
#include "ui/touch/input_block_manager.h"
#include "ui/widgets/pulse_object.h"

namespace UI {
namespace {

using Common::Ui::Scroll::Pages::PagesScroll;
using Common::Ui::Scroll::Pages::PagesScrollElement;
using engine::Input;
using engine::vec2;

/// The game's own popups over a scene with the buttons that open them, played with one finger.
class PopupScreens : public testing::Test {
 protected:
  explicit PopupScreens(engine::Engine::Options options = {}) : game(TestGame::With::GameResources, options) {
    engine::Resources::AddData("project", "{}");  // the services are bound here, some with stand-ins
    // Forgets stored switches and answers before any service is bound, so that a value left by an
    // earlier run cannot decide how a test starts.
    for (const char* kept : {"IS_SFX_ENABLED", "IS_MUSIC_ENABLED", "IS_VOICE_ENABLED", "Common.FeedbackSuccess",
                             "Common.Rate.Available"}) {
      engine::Preferences::Delete(kept);
    }
    services.Bind<App::LevelChanger>();
    services.BindInterfaces<App::DebugService>();
    services.BindInterfacesAndSelf<App::DeviceInfo>();
    services.BindInterfacesAndSelf<App::SavesService>();
    App::MarluneTeamHolderInstaller::Install<App::DummyMarluneTeamHolder>(services);
    services.BindInterfaces<Services::DummyMonetizationController>();
    services.BindTo<Localization::ILocalizationController, Localization::GoogleSheetsLocalizationController>();
    Sound::SoundInstaller::Install(services);
    services.Bind<Services::AppInfo>();
    Services::AdvertismentInstaller::Install<Services::AdvertismentController, Services::WithOutConsent>(services,
                                                                                                         true);
    services.Bind<AuthorsListHolder>();
    services.Bind<Services::FeedbackController>();
    services.Bind<Services::VibrationController>();
    services.BindInterfacesAndSelf<Services::RateController>();
    services.BindTo<Services::IParentalControl, OpenGate>();
    services.BindTo<Services::IInternetConnection, TestInternet>();
    services.BindTo<ISystemDialogService, TestDialogs>();
    services.BindInterfaces<MobileTextInput>();
    services.BindInterfacesAndSelf<MarluneScreens>().FromTemplate("MarluneScreens");
    // The container gets a pointer to the fixture's own member here, which is why sceneTypes has
    // to outlive the game.
    services.Bind<App::SceneTypesConfig>().From(&sceneTypes);
    // The data must be there before the Load in the next statement. It makes SuperCheeseburger a
    // burger that can be looked at but not ordered.
    engine::Resources::AddData("Configs/Burgers", R"({"_comingSoon": ["SuperCheeseburger"]})");
    services.Bind<App::BurgerTable>().From(services.GetAssets().Load<App::BurgerTable>("Configs/Burgers"));
    services.Bind<App::OrderHolder>();
    services.Bind<App::GallivoModule>();
    PopupsInstaller::Install(services, services.GetAssets().Load<engine::Template>("popups/popup_camera"));
    game.Open(R"({"objects": [
      {"name": "Services", "components": [{"type": "UI.CommonPopupInstaller"},
        {"type": "App.ProjectBackButtonInstaller"}]},
      {"name": "UiCamera", "position": [0, 0, -10],
       "components": [{"type": "engine.Camera"}, {"type": "engine.UiCamera"}]},
      {"template": "ui/settings_button", "components": [{"type": "engine.CameraAnchor", "_camera": "UiCamera"}]},
      {"template": "ui/close_app_button", "components": [{"type": "engine.CameraAnchor", "_camera": "UiCamera"}]}]})");
    popups = services.Resolve<PopupManager>();
    sounds = services.Resolve<Sound::SoundManager>();
    language = services.Resolve<Localization::ILocalizationController>();
    language->LocalizationChange("en", true);
    game.Run(0.1f);
  }
  // These settings are static and would reach the next test. The link opener matters too:
  // GrownUpsRateTheGameOrWriteAMail installs one that refers to its locals, which are gone by now.
  ~PopupScreens() override {
    InputBlockManager::Reset();
    engine::Screen::Reset();
    engine::Application::Reset();
    engine::Device::SetLinkOpener([](const std::string&) { return true; });
  }

  vec2 PlaceOf(const engine::SceneObject& object) { return game.PlaceOf(object); }
  void Tap(const std::string& path) { game.Tap(path); }
  // The frame between press and release lets the game see the key held down; without it both would
  // fall into the same frame.
  void PressBackKey() {
    Input::PressKey(engine::Key::Escape);
    game.Frame();
    Input::ReleaseKey(engine::Key::Escape);
    game.Run(0.1f);
  }
  std::string TextOf(const std::string& parent, const std::string& label) {
    return game.Find(parent)->FindAnywhere(label)->Get<engine::Text>()->GetText();
  }
  // Waits 1.5 seconds for the popup to come up. A test that has to look at an earlier moment calls
  // ShowPopup itself.
  void Show(PopupId id, engine::Arguments arguments = {}) {
    popups->ShowPopup(id, {}, std::move(arguments));
    game.Run(1.5f);
  }

  // The order of these members matters: sceneTypes stands before game and is therefore destroyed
  // after it, while the container still points to it, and services stands after game because it is
  // taken from it.
  App::SceneTypesConfig sceneTypes;
  TestGame game;
  engine::Container& services = game.Engine().Services();
  PopupManager* popups;
  Sound::SoundManager* sounds;
  Localization::ILocalizationController* language;
};

TEST_F(PopupScreens, SettingsSwitchTheMusicAndTheLanguage) {
  Tap("SettingsButton");
  game.Run(1.5f);
  EXPECT_EQ(popups->LastPopupId(), PopupId::Settings);
  Tap("MusicSwitch");
  EXPECT_FALSE(sounds->MusicEnabled());
  EXPECT_TRUE(sounds->SoundsEnabled());
  EXPECT_TRUE(game.Find("MusicSwitch")->Find("Off")->ActiveSelf());
  EXPECT_EQ(TextOf("MusicSwitch", "Label"), "Music");
  // The first tap turns vibration off and the second on again; the saved setting and the picture
  // on the switch must agree after each.
  for (const bool on : {false, true}) {
    Tap("VibrationSwitch");
    EXPECT_EQ(services.Resolve<App::SavesService>()->UserSettings().VibrationSettings().VibrationEnabled(), on);
    EXPECT_EQ(game.Find("VibrationSwitch")->Find("On")->ActiveSelf(), on);
  }

  Tap("LanguagesButton");
  game.Run(1);
  Tap("Spanish");
  EXPECT_EQ(language->CurrentLanguageCode(), "es");
  EXPECT_TRUE(game.Find("Spanish")->Find("Tick")->ActiveSelf());
  EXPECT_FALSE(game.Find("English")->Find("Tick")->ActiveSelf());
  // The label lies on the first page, yet it has to be translated while the page of languages is
  // open.
  EXPECT_EQ(TextOf("MusicSwitch", "Label"), "Música");

  Tap("BackButton");
  game.Run(1);
  EXPECT_EQ(popups->LastPopupId(), PopupId::Settings) << "back to the first page";
  Tap("MusicSwitch");
  EXPECT_TRUE(sounds->MusicEnabled());
  Tap("LanguagesButton");
  game.Run(1);
  // On the page of languages the back key only returns to the first page, so the popup is still
  // open afterwards.
  PressBackKey();
  game.Run(1);
  EXPECT_TRUE(popups->IsAnyPopupsOpened());
  PressBackKey();
  PressBackKey();
  game.Run(1.5f);
  EXPECT_FALSE(popups->IsAnyPopupsOpened());
  EXPECT_TRUE(InputBlockManager::IsInputEnabled());
}

TEST_F(PopupScreens, TheStudioShowsItsAddressAndTakesTheBackKeyFromTheSettings) {
  Show(PopupId::Settings);
  Tap("StudioButton");
  game.Run(1);
  EXPECT_EQ(TextOf("About", "Email"), App::DummyMarluneTeamHolder::DefaultSupportEmail);
  PressBackKey();
  game.Run(1.5f);
  EXPECT_FALSE(services.Resolve<MarluneScreens>()->IsAnyScreenOpened());
  EXPECT_EQ(popups->LastPopupId(), PopupId::Settings);
}

TEST_F(PopupScreens, LeavingTheKitchenIsAskedFirst) {
  int left = 0;
  // Owner named by the action below. It and the counter live to the end of the test, past both
  // shows that get the same arguments.
  const engine::Tracked kitchen;
  const engine::Arguments leave(engine::Action<>{&kitchen, [&] { ++left; }});
  Show(PopupId::ConfirmExit, leave);
  Tap("StayButton");
  game.Run(1);
  EXPECT_FALSE(popups->IsAnyPopupsOpened());
  EXPECT_EQ(left, 0);
  Show(PopupId::ConfirmExit, leave);
  Tap("LeaveButton");
  EXPECT_EQ(left, 1) << "it doesn't wait for the window";
  game.Run(1);
  EXPECT_FALSE(popups->IsAnyPopupsOpened());
  // Without arguments there is no action to call, and the button still has to close the popup.
  Show(PopupId::ConfirmExit);
  Tap("LeaveButton");
  game.Run(1);
  EXPECT_FALSE(popups->IsAnyPopupsOpened());
}

TEST_F(PopupScreens, ABurgerIsChosenForTheVillagerWhoAsked) {
  int completed = 0;
  auto* village = services.Resolve<App::GallivoModule>();
  village->OnModuleCompleted += {village, [&](App::AbstractFlowModule*) { ++completed; }};
  // A reference into the holder, not a copy, so the later checks see an order as soon as it is
  // placed.
  const auto& order = services.Resolve<App::OrderHolder>()->CurrentOrder;
  // How far a burger is opened up: 1 for the page in the centre, 0 for one away from it.
  const auto insidesOf = [&](const char* burger) { return game.Find(burger)->Find("Insides")->LocalScale().x; };

  Show(PopupId::BurgerGrid, engine::Arguments(App::CharacterTypeId::Panda, App::CharacterTypeVariantId::Regular,
                                              App::BurgerId::SuperCheeseburger));
  EXPECT_NEAR(insidesOf("SuperCheeseburger"), 1, 0.01f);
  Tap("SuperCheeseburger");
  game.Run(1);
  EXPECT_FALSE(order) << "it can't be cooked yet";
  EXPECT_TRUE(game.Find("SuperCheeseburger")->FindAnywhere("SoonBubble")->Get<PulseObject>()->IsTweening());

  Tap("RightButton");  // on to the first one
  game.Run(1.5f);
  EXPECT_EQ(insidesOf("SuperCheeseburger"), 0);
  EXPECT_NEAR(insidesOf("Hamburger"), 1, 0.01f);
  const vec2 from = PlaceOf(*game.Find("Hamburger"));
  Input::PutFinger(1, from);
  // Five moves of 30 with a frame before each, 150 in all; the finger is lifted where the last
  // move put it, so the lift adds no jump.
  for (int step = 1; step <= 5; ++step) game.Frame(), Input::MoveFinger(1, from - vec2(30.0f * float(step), 0));
  Input::LiftFinger(1, from - vec2(150, 0));
  game.Run(1.5f);
  EXPECT_FALSE(order) << "a flick orders nothing";
  // Tapping twice must still complete the module only once. The Panda checked in the order is the
  // one given to Show together with the burger.
  Tap("Cheeseburger");
  Tap("Cheeseburger");
  ASSERT_TRUE(order);
  EXPECT_EQ(order->OrderIndex, static_cast<int>(App::BurgerId::Cheeseburger));
  EXPECT_EQ(order->OrdererInfo.Type, App::CharacterTypeId::Panda);
  EXPECT_EQ(completed, 1);
}

TEST_F(PopupScreens, AStrokeMovesTheChooserAlikeOnFastAndSlowMachines) {
  Show(PopupId::BurgerGrid, engine::Arguments(App::BurgerId::Hamburger));
  PagesScroll& strip = *game.World().Find<PagesScroll>();
  // page is the way a finger goes to bring the Cheeseburger to where the Hamburger stands. A
  // stroke of 0.3 pages moves the finger by 0.3 of it, and a negative one goes the other way.
  const vec2 from = PlaceOf(*game.Find("Hamburger")), page = from - PlaceOf(*game.Find("Cheeseburger"));
  const struct {
    // 0.15 pages in 0.5 s is 0.3 pages a second and must fall back; 0.3 pages in 0.1 s is 3 pages
    // a second and must go on to the next burger, though less than half of the way has been
    // covered.
    float pages, seconds;
    const char* settled;
  } strokes[] = {{0.15f, 0.5f, "Hamburger"},
                 {0.3f, 0.1f, "Cheeseburger"},  // at 8 frames a second it ends unseen, on the burger where it began
                 {0.6f, 0.2f, "Cheeseburger"},
                 {0.9f, 0.3f, "Cheeseburger"},
                 {-0.9f, 0.3f, "SuperCheeseburger"}};
  for (const float frame : {1.0f / 120, 1.0f / 60, 1.0f / 30, 1.0f / 8}) {
    for (const auto& [pages, seconds, settled] : strokes) {
      SCOPED_TRACE(engine::Concat(pages, " pages in ", seconds, " s, a frame takes ", frame));
      // Each stroke starts from the first burger again, because from and page were measured with
      // the Hamburger in the centre.
      strip.ScrollToIndex(0, 0.1f, true);
      game.Run(0.3f);
      // The touch and the lift carry times reckoned from began, so the lift is stamped with
      // exactly began + seconds, even when that falls between two frames.
      const double began = engine::Time::Wall();
      Input::PutFinger(1, from, began);
      // At 1/8 of a second a frame, a stroke of 0.3 s gets moves at 0.125 and 0.25, and one of 0.1
      // s gets none: only the touch and the lift tell of it.
      for (float time = frame; time < seconds; time += frame) {
        Input::MoveFinger(1, from + page * pages * time / seconds);
        game.Frame(frame);
      }
      Input::LiftFinger(1, from + page * pages, began + seconds);
      for (float time = 0; time < 1; time += frame) game.Frame(frame);
      EXPECT_EQ(strip.GetCenterElement<PagesScrollElement>()->Owner()->Name(), settled);
      ASSERT_FALSE(services.Resolve<App::OrderHolder>()->CurrentOrder);
    }
  }
}

TEST_F(PopupScreens, TheChooserOpensOnTheWishedBurgerAndClosesByTheBackKey) {
  const auto sizeOf = [&](const char* burger, const char* piece) {
    return game.Find(burger)->Find(piece)->LocalScale().x;
  };
  // Calls the manager directly, since Show would wait past the moment at 0.3 s when the strip is
  // already in place and its pictures are still at 0.
  popups->ShowPopup(PopupId::BurgerGrid, {}, engine::Arguments(App::BurgerId::BigBro));
  game.Run(0.3f);
  EXPECT_NEAR(PlaceOf(*game.Find("BigBro")).x, engine::Screen::Width() / 2, 1);
  EXPECT_EQ(sizeOf("BigBro", "Picture"), 0) << "the pages come after the background";
  game.Run(1);
  EXPECT_EQ(sizeOf("BigBro", "Insides"), 1);
  EXPECT_EQ(sizeOf("BigTasty", "Picture"), 1);
  EXPECT_EQ(sizeOf("BigTasty", "Insides"), 0);
  PressBackKey();
  Tap("BigBro");
  game.Run(1);
  EXPECT_FALSE(popups->IsAnyPopupsOpened());
  EXPECT_FALSE(services.Resolve<App::OrderHolder>()->CurrentOrder) << "a page that is going takes no order";
}

TEST_F(PopupScreens, TheChooserShowsWholeNamesOnly) {
  // From 4:3 over 16:9 to 20:9 the same three names must be read: the wished burger and one
  // neighbour on each side.
  for (const engine::ivec2 size : {engine::ivec2(640, 480), engine::ivec2(1280, 720), engine::ivec2(800, 360)}) {
    engine::Screen::SetSize(size);
    Show(PopupId::BurgerGrid, engine::Arguments(App::BurgerId::BigTasty));
    game.Run(1);
    std::string read;
    for (const auto* page : game.World().Find<PagesScroll>()->GetElements<PagesScrollElement>()) {
      if (!page->Owner()->ActiveInHierarchy()) continue;  // far outside
      const float seen = page->Owner()->Find("NameTag")->Get<engine::Text>()->GetColor().a;
      EXPECT_TRUE(seen == 0 || seen == 1) << page->Owner()->Name();
      if (seen > 0) read += page->Owner()->Name() + " ";
    }
    EXPECT_EQ(read, "DoubleSmash BigTasty BigBro ") << "on " << size.x << " x " << size.y;
    popups->ClosePopup();
    game.Run(1.5f);
  }
}

TEST_F(PopupScreens, GrownUpsRateTheGameOrWriteAMail) {
  auto* feedback = services.Resolve<Services::FeedbackController>();
  auto* dialogs = static_cast<TestDialogs*>(services.Resolve<ISystemDialogService>());
  auto* internet = static_cast<TestInternet*>(services.Resolve<Services::IInternetConnection>());
  std::vector<std::string> opened;
  bool hasMailProgram = false;
  // Keeps the link and answers with hasMailProgram. Both variables are captured by reference, so
  // the change made in the loop below already holds for the second send.
  engine::Device::SetLinkOpener([&](const std::string& link) { return opened.push_back(link), hasMailProgram; });

  Show(PopupId::Rate);
  game.Run(3);
  Tap("Close/CloseButton");
  ASSERT_TRUE(dialogs->shown) << "closed without an answer";
  dialogs->Answer(0);
  EXPECT_TRUE(popups->IsAnyPopupsOpened());
  internet->exists = false;
  Tap("HappyButton");
  EXPECT_FALSE(feedback->FeedbackRequestSuccess());
  Tap("SadButton");
  game.Run(1);
  Tap("FieldArea");
  Input::TypeText("More cheese");
  game.Run(0.1f);
  // The first send finds no mail program: the request counts as a success, but the popup stays
  // with its text. The second is taken and closes it.
  for (const std::size_t sends : {1u, 2u}) {
    Tap("SendButton");
    ASSERT_EQ(opened.size(), sends);
    EXPECT_NE(opened.back().find("More%20cheese"), std::string::npos) << opened.back();
    EXPECT_TRUE(feedback->FeedbackRequestSuccess());
    game.Run(1);
    EXPECT_EQ(popups->IsAnyPopupsOpened(), !hasMailProgram) << "the text stays until a mail program takes it";
    hasMailProgram = true;
  }
  EXPECT_FALSE(popups->IsAnyPopupsOpened());

  feedback->SetFeedbackRequestSuccess(false);
  internet->exists = true;
  Show(PopupId::Rate);
  Tap("HappyButton");
  EXPECT_TRUE(feedback->FeedbackRequestSuccess());
  EXPECT_FALSE(services.Resolve<Services::RateController>()->IsVotingAvailibale());
  game.Run(1);
  EXPECT_FALSE(popups->IsAnyPopupsOpened()) << "even before its close button has come";
}

TEST_F(PopupScreens, TheBackButtonIsAwayWhileSomethingIsOnlyToBeWatched) {
  // Opens a second scene after the fixture's, yet popups is still used afterwards, so the manager
  // has to live on across scenes.
  game.Open(R"({"objects": [
    {"name": "Services", "components": [{"type": "UI.CommonPopupInstaller"},
      {"type": "App.ProjectBackButtonInstaller"}]},
    {"name": "UiCamera", "position": [0, 0, -10],
     "components": [{"type": "engine.Camera"}, {"type": "engine.UiCamera"}]},
    {"name": "Overlay", "components": [{"type": "UI.ProjectUIController", "_backButtonElement": "BackButton"}]},
    {"template": "ui/back_button", "components": [{"type": "engine.CameraAnchor", "_camera": "UiCamera"}], "children": [
      {"name": "Button", "components": [{"type": "UI.PopupOpenButton", "_popupId": "ConfirmExit"}]}]}]})");
  game.Frame();
  Tap("BackButton");
  EXPECT_FALSE(popups->IsAnyPopupsOpened());
  game.Get<ProjectUIController>("Overlay")->Show();
  game.Run(0.5f);
  Tap("BackButton");
  EXPECT_TRUE(popups->IsAnyPopupsOpened());
}

TEST_F(PopupScreens, EitherAnswerEndsTheQuestionAboutReminders) {
  for (const char* answer : {"RefusalButton", "SubmitButton"}) {
    Show(PopupId::Push);
    ASSERT_TRUE(popups->IsAnyPopupsOpened());
    Tap(answer);
    game.Run(1.5f);
    EXPECT_FALSE(popups->IsAnyPopupsOpened()) << answer;
  }
}

/// On every shape of screen each button is in sight, and none lies over the middle of another.
TEST_F(PopupScreens, SmallFingersFindEveryButton) {
  for (const engine::ivec2 size :
       {engine::ivec2(1024, 768), engine::ivec2(1280, 720), engine::ivec2(1560, 720), engine::ivec2(450, 800)}) {
    engine::Screen::SetSize(size);
    for (const PopupId id : {PopupId::Settings, PopupId::ConfirmExit, PopupId::BurgerGrid, PopupId::Rate, PopupId::Push,
                             PopupId::PopupParentControlAge}) {
      SCOPED_TRACE(engine::Concat(engine::EnumName(id), " on ", size.x, " x ", size.y));
      Show(id);
      // Close buttons come late; with the 1.5 s of Show this makes 4.5 s, so that they are looked
      // at too.
      game.Run(3);
      int seen = 0;
      // Only the children of the manager are looked at, so the buttons of the scene behind do not
      // count.
      for (const engine::UiItem* item : popups->Owner()->GetAllInChildren<engine::UiItem>()) {
        const engine::SceneObject& object = *item->Owner();
        if (object.Get<PagesScroll>() || object.Get<PagesScrollElement>()) continue;  // they stand in line
        if (object.WorldScale().x == 0) continue;                                     // on the other page
        // Asks which item a finger on the object's middle would reach; another item on top, or
        // none there, fails the check.
        EXPECT_EQ(engine::UiTouches::Current().ItemAt(PlaceOf(object)), item) << item->DebugName();
        ++seen;
      }
      EXPECT_GT(seen, 0);
      popups->ClosePopup();
      game.Run(1.5f);
      // A close can end in a question, as that of the rating popup does; answer 1 lets the popup
      // go, where answer 0 keeps it.
      if (auto* dialogs = static_cast<TestDialogs*>(services.Resolve<ISystemDialogService>()); dialogs->shown) {
        dialogs->Answer(1);
        game.Run(1.5f);
      }
      EXPECT_FALSE(popups->IsAnyPopupsOpened());
    }
  }
}

}  // namespace
}  // namespace UI
