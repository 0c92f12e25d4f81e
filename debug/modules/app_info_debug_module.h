/*
 * Declares the debug page with facts about build and device. Services that the page can't do
 * without are Injected, those that a build may lack are Optional, and the code tests the latter
 * before use. Labels are kept only for rows whose text changes later.
 */
#pragma once

#include "debug/panel/abstract_debug_module.h"

namespace App {
class GraphicPlatformController;
class SavesService;
}  // namespace App
namespace Common::Utils::Deeplinks {
class DeeplinksHolder;
}
namespace Localization {
class ILocalizationController;
}
namespace Services {
class AppInfo;
class IAdsRevenueCollector;
class IAdvertismentVersionHolder;
class IAnalyticsService;
class IMonetizationController;
class PushController;
}  // namespace Services

namespace Debug {

/// What tells one build and one device from another.
class AppInfoDebugModule : public AbstractDebugModule {
  REFLECTED(AppInfoDebugModule)
 public:
  std::string ModuleName() const override { return "AppInfo"; }
  void Show() override;

 protected:
  void InitInner() override;
  // Only the revenue rows are renewed here; the others wait for Show or for an event.
  void OnUpdate() override { RefreshRevenue(); }

 private:
  void CreateCommonRows();
  void Refresh();
  void RefreshDeeplink();
  void RefreshRevenue();

  engine::Injected<App::SavesService> _savesService;
  engine::Injected<App::GraphicPlatformController> _graphicPlatformController;
  engine::Injected<Localization::ILocalizationController> _localizationController;
  engine::Injected<Services::IAnalyticsService> _analyticsService;
  engine::Injected<Services::AppInfo> _appInfo;
  engine::Injected<Common::Utils::Deeplinks::DeeplinksHolder> _deeplinksHolder;
  // From here on each pointer may be null, and its rows are then left out.
  engine::Optional<Services::PushController> _pushController;
  engine::Optional<Services::IAdvertismentVersionHolder> _advertismentVersionHolder;
  engine::Optional<Services::IMonetizationController> _monetizationController;
  engine::Optional<Services::IAdsRevenueCollector> _adsRevenueCollector;

  // Made in InitInner. _teacherApproved stays null without a monetization controller.
  engine::Ref<DebugLabel> _graphicPlatform, _country, _language, _rawLanguage, _deeplink, _teacherApproved;
  // Null in pairs: the first two without a push controller, the last two without a revenue
  // collector.
  engine::Ref<DebugLabel> _appStartNotification, _lastNotification, _revenueTimer, _revenueCount;
};

}  // namespace Debug
