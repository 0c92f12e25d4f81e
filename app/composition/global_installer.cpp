/*
 * Registers the game-wide services with the container: InstallBindings goes from the settings
 * through the common services to the game flow, and the helper classes further down do parts of
 * the common step. Much of this only declares who provides what, but some steps act at once, such
 * as loading assets and switching off the engine's telemetry. The template arguments given to the
 * installers pick the implementations, so that is where one is swapped for another.
 */
#include "app/composition/global_installer.h"

#include "app/autoplay/auto_test_holder.h"
#include "app/device/app_time_counter_service.h"
#include "app/device/device_info.h"
#include "app/device/fps_controller.h"
#include "app/device/graphic_platform_controller.h"
#include "app/device/ios_bridges.h"
#include "app/flow/game_flow_service.h"
#include "app/loading/level_changer.h"
#include "app/logging/debug_service.h"
#include "app/orders/burger_table.h"
#include "app/orders/order_service.h"
#include "app/profile/marlune_team_holder.h"
#include "app/saves/saves_service.h"
#include "app/saves/session_service.h"
#include "app/settings/project_settings.h"
#include "app/threads/thread_helper.h"
#include "debug/construction/construction_debug_config.h"
#include "debug/debug_installer.h"
#include "debug/debug_panel.h"
#include "engine/canvas/canvas_event_system.h"
#include "engine/data/codecs.h"
#include "engine/platform/telemetry.h"
#include "gameplays/camera/storyboard_transitions_cache_holder.h"
#include "localization/google_sheets_localization_controller.h"
#include "services/ads/advertisment_banner_controller.h"
#include "services/ads/advertisment_controller.h"
#include "services/ads/i_monetization_controller.h"
#include "services/ads/no_ads.h"
#include "services/analytics/cloud_analytics_service.h"
#include "services/analytics/common_analytics_service.h"
#include "services/analytics/common_pause_tracker.h"
#include "services/analytics/project_events_sender.h"
#include "services/app_info/app_info.h"
#include "services/feedback/feedback_controller.h"
#include "services/feedback/local_feedback_request_checker.h"
#include "services/links/deeplinks_holder.h"
#include "services/network/app_install_checker.h"
#include "services/network/internet_connection.h"
#include "services/parental/parental_gates.h"
#include "services/rate/rate_controller.h"
#include "services/vibration/vibration_controller.h"
#include "sound/sound_installer.h"
#include "ui/credits/authors_list_holder.h"
#include "ui/dialogs/android_system_dialog_service.h"
#include "ui/input/text_input.h"
#include "ui/popups/popup_manager.h"
#include "ui/screens/marlune_screens.h"

namespace App {

REFLECT(GlobalInstaller, Installer, _loadscreenTemplate, _popupsCameraTemplate)
REFLECT(GlobalScriptableIntaller, Component)
REFLECT(OptionalModuleInstaller, DataObject)

namespace {

/// Binds the one asset of a class, by its file under resources/. Without the file the class's defaults stand in.
template <class T>
void BindAsset(engine::Container& container, const char* name) {
  // Whether T declares a nested Interfaces type decides at compile time how it is bound. The
  // binding is made before the asset is looked for, so T stays bound even when the load fails;
  // only the From step is left out then.
  engine::Container::Binding binding = [&] {
    if constexpr (requires { typename T::Interfaces; })
      return container.BindInterfaces<T>();
    else
      return container.Bind<T>();
  }();
  if (T* asset = container.GetAssets().Load<T>(name)) {
    binding.From(asset);
  } else {
    engine::LogError("resources/", name, ".json is missing or broken: the game goes on with what is usual");
  }
}

}  // namespace

void GlobalInstaller::InstallBindings(engine::Container& container) {
  InstallProjectSettings(container);
  InstallCommonBindings(container);
  InstallGameFlow(container);
}

void GlobalInstaller::InstallProjectSettings(engine::Container& container) {
  BindAsset<ProjectSettings>(container, "ProjectSettings");
  BindAsset<Debug::ConstructionDebugConfig>(container, "ConstructionPage");
  container.Bind<Kitchen::StoryboardTransitionsCacheHolder>();
}

// InstallCommon stays first: it turns the engine's telemetry off and sets the execution order
// before the analytics, advertisement and popup installers get their turn. The steps that are not
// static are the ones that hand on a template from this installer's own fields.
void GlobalInstaller::InstallCommonBindings(engine::Container& container) {
  InstallCommon(container);
  InstallLevelChanger(container);
  UI::PopupsInstaller::Install(container, _popupsCameraTemplate);
  Sound::SoundInstaller::Install(container);
  InstallLocalization(container);
  ArchitectureServicesInstaller::Install(container);
  InstallAdvertisment(container);
  InstallFeedback(container);
  Services::RateInstaller::Install(container, true);
  InstallAnalytics(container);
  InstallParentalControl(container);
}

void GlobalInstaller::InstallCommon(engine::Container& container) {
  CommonSubmoduleInstaller::InstallBindings(container);
  Services::InternetConnectionInstaller::Install<Services::InternetConnection>(container);
  Debug::DebugInstaller::Install(container, container.GetAssets().Load<engine::Template>("DebugPanel"));
}

void GlobalInstaller::InstallLevelChanger(engine::Container& container) {
  LevelChangerInstaller::Install<LoadscreenManager>(container, _loadscreenTemplate);
}

void GlobalInstaller::InstallLocalization(engine::Container& container) {
  Localization::LocalizationInstaller::Install<Localization::GoogleSheetsLocalizationController>(container);
}

// The advertisement and monetization parts bound here are the Dummy classes. They are bound
// through their interfaces, so real ones can take their place in these two lines.
void GlobalInstaller::InstallAdvertisment(engine::Container& container) {
  Services::AdvertismentInstaller::Install<Services::AdvertismentController, Services::WithOutConsent>(container,
                                                                                                       false);
  container.BindInterfaces<Services::DummyAdBehavior>();
  container.BindInterfaces<Services::DummyMonetizationController>();
  MarluneTeamHolderInstaller::Install<PirkelanTeamHolder>(container);
}

void GlobalInstaller::InstallFeedback(engine::Container& container) {
  Services::FeedbackInstaller::Install<Services::FeedbackController, Services::LocalFeedbackRequestChecker>(container);
}

// The tracker gets an object of its own, made under the name given here.
// DisableAnalyticsCompletely has run by now, but it only sets flags of the engine; these services
// are bound all the same.
void GlobalInstaller::InstallAnalytics(engine::Container& container) {
  Services::AnalyticsInstaller::Install<Services::CloudAnalyticsService>(container);
  container.Bind<Services::ProjectEventsSender>();
  container.Bind<Services::CommonPauseTracker>().FromNewObject("CommonPauseTracker");
  container.BindInterfaces<Services::CommonAnalyticsService>();
}

void GlobalInstaller::InstallParentalControl(engine::Container& container) {
  Services::ParentalControlInstaller::Install<Services::MathParentalControl>(container);
}

// Both assets may be missing, as BindAsset then leaves the class bound without one. AutoTestHolder
// is bound unconditionally: without a settings file its Initialize just sets the speed to 1, and
// AutoTest() gives null. It is bound by its own type too, so that whoever drives a run can ask for
// it.
void GlobalInstaller::InstallGameFlow(engine::Container& container) {
  BindAsset<SceneTypesConfig>(container, "SceneTypes");
  BindAsset<BurgerTable>(container, "Configs/Burgers");
  container.BindInterfacesAndSelf<OrderService>();
  container.Bind<OrderHolder>();
  container.Bind<LogoModule>();
  container.Bind<GallivoModule>();
  container.Bind<KitchenModule>();
  container.BindInterfacesAndSelf<GameFlowService>();
  container.BindInterfacesAndSelf<Debug::AutoTestHolder>();
}

void CommonSubmoduleInstaller::InstallBindings(engine::Container& container) {
  IosSplashBoardCleaner::CleanSplashBoard();
  container.BindInterfaces<UI::AndroidSystemDialogService>();
  container.BindInterfaces<DebugService>().Eager();
  // Comes before the optional consent module, so the engine's telemetry is already off when that
  // module installs itself.
  DataPrivacyOptInFlow::DisableAnalyticsCompletely();
  InstallOptionalModule(container, ConsentModuleInstaller);
  Services::AppInstallCheckerInstaller::Install(container);
  container.BindInterfacesAndSelf<Common::Utils::Deeplinks::DeeplinksHolder>();
  container.Bind<UI::AuthorsListHolder>();
  container.BindInterfacesAndSelf<FpsController>().Eager();
  container.Bind<Services::AppInfo>();
  container.BindInterfacesAndSelf<DeviceInfo>();
  container.BindInterfacesAndSelf<Services::VibrationController>();
  container.BindInterfacesAndSelf<UI::MarluneScreens>().FromTemplate("MarluneScreens");
  // The counter is a component, so it needs an object to live on; this one exists for nothing
  // else.
  container.BindInterfacesAndSelf<AppTimeCounterService>().FromNewObject("AppTimeCounter");
  container.BindInterfacesAndSelf<UI::MobileTextInput>();
  // This controller asks the PlatformsAtlasesHolder bound on the next line for its atlases: a
  // class may be bound before the things it gets injected.
  container.BindInterfacesAndSelf<GraphicPlatformController>().Eager();
  container.Bind<PlatformsAtlasesHolder>().Eager();
  container.Bind<engine::CanvasEventSystem>().FromTemplate("EventSystem").Eager();
  container.BindInterfaces<Marlune::Plugins::ThreadHelper>().Eager();
  CommonBindExecutionOrder().BindExecutionOrder(container);
}

// An unknown name is a normal case and passes without a word, while a class that exists but is no
// OptionalModuleInstaller is logged as an error. The installer lives only until this method
// returns, because the unique_ptr then deletes it. So its Install must not leave the container a
// pointer to the installer itself.
void CommonSubmoduleInstaller::InstallOptionalModule(engine::Container& container, std::string_view installerName) {
  const engine::Type* type = engine::Type::Find(installerName);
  if (!type) return;
  const std::unique_ptr<engine::Object> made(type->Create());
  if (auto* installer = dynamic_cast<OptionalModuleInstaller*>(made.get())) return installer->Install(container);
  engine::LogError(installerName, " is no installer of a module: the game goes on without it");
}

void DataPrivacyOptInFlow::DisableAnalyticsCompletely() {
  engine::Telemetry::analytics = false;
  engine::Telemetry::deviceStatistics = false;
  engine::Telemetry::performanceReporting = false;
}

// Both classes already have their places in the execution order when they are bound here, since
// CommonBindExecutionOrder runs earlier, within InstallCommon.
void ArchitectureServicesInstaller::Install(engine::Container& container) {
  container.BindInterfacesAndSelf<SessionService>();
  container.BindInterfacesAndSelf<SavesService>();
}

// In ascending order the numbers run saves, session, advertisement banner, popup manager, popup
// factory, log, debug panel. The lines are not written in that order, so compare the values when
// adding one. Orders go by type and may be set before the type is bound, as happens with
// SessionService and SavesService.
void CommonBindExecutionOrder::BindExecutionOrder(engine::Container& container) {
  container.SetOrder<DebugService>(-21);
  container.SetOrder<Debug::DebugPanel>(-20);
  container.SetOrder<UI::PopupFactory>(-25);
  container.SetOrder<UI::PopupManager>(-30);
  container.SetOrder<Services::AdvertismentBannerController>(-40);
  container.SetOrder<SessionService>(-100);
  container.SetOrder<SavesService>(-101);
}

}  // namespace App
