/*
 * Builds a page of labels that describe the build, the device and the services. InitInner creates
 * the rows once: fixed facts get their text at once, while changing ones keep a label that Refresh
 * fills each time the page is shown. Deep links and opened pushes also update their labels through
 * events, and the ad revenue rows are renewed on update. Rows of optional services exist only if
 * the service does, and the later refreshes rely on that.
 */
#include "debug/modules/app_info_debug_module.h"

#include <ctime>
#include <iomanip>

#include "app/device/graphic_platform_controller.h"
#include "app/saves/saves_service.h"
#include "debug/panel/debug_texts.h"
#include "engine/data/codecs.h"
#include "engine/platform/application.h"
#include "localization/i_localization_controller.h"
#include "services/ads/ads_diagnostics.h"
#include "services/ads/i_monetization_controller.h"
#include "services/analytics/i_analytics_service.h"
#include "services/app_info/app_info.h"
#include "services/links/deeplinks_holder.h"
#include "services/push/push_controller.h"

namespace Debug {

REFLECT(AppInfoDebugModule, AbstractDebugModule, _savesService, _graphicPlatformController, _localizationController,
        _analyticsService, _appInfo, _deeplinksHolder, _pushController, _advertismentVersionHolder,
        _monetizationController, _adsRevenueCollector)

namespace {

// Formats in UTC, whatever the zone of the device. The result of gmtime points to storage shared
// by later calls, so it is used at once and never kept.
std::string FormatTime(const Services::DateTime& time, const char* format) {
  const std::time_t seconds = std::chrono::system_clock::to_time_t(time.moment);
  std::ostringstream text;
  text << std::put_time(std::gmtime(&seconds), format);
  return text.str();
}

}  // namespace

void AppInfoDebugModule::InitInner() {
  CreateSeparator("Pushes");
  // Refresh tests the same pointer before it writes to the two labels, so both must be created in
  // this branch.
  if (_pushController) {
    _appStartNotification = CreateLabel("AppStartNotificationData");
    _lastNotification = CreateLabel("LastNotificationData");
    // Shows a push that is opened while the game runs, without waiting for the page to be shown
    // again.
    _pushController->OnRuntimePushOpened +=
        {this, [this](const std::string& data) { _lastNotification->SetText(data); }};
  } else {
    CreateLabel("Push Controller is not installed");
  }

  CreateCommonRows();

  // Without a collector _revenueTimer stays null, and this is how RefreshRevenue knows that there
  // is nothing to do.
  if (_adsRevenueCollector) {
    CreateSeparator("Ads revenue");
    _revenueTimer = CreateLabel("Timer");
    _revenueCount = CreateLabel("Count");
    RefreshRevenue();
  }

  CreateSeparator("Submodules");
  // One row per submodule: name and branch form the title, as in "core[main]", and the commit time
  // goes on an indented line below.
  for (const Services::SubmoduleVersionData& submodule : _appInfo->Data().SubmoduleVersions) {
    CreateLabel(submodule.Name + "[" + submodule.Branch + "]",
                "\n\t" + FormatTime(submodule.LastCommitTime, "%d/%m/%Y %I:%M:%S"));
  }

  if (_advertismentVersionHolder) {
    CreateSeparator("Advertisment");
    for (const auto& [name, version] : _advertismentVersionHolder->GetAdaptersVersions()) CreateLabel(name, version);
  }
}

void AppInfoDebugModule::CreateCommonRows() {
  CreateSeparator("Common");
  // "%x %X" follows the current C++ locale, so the look of the date may differ; the suffix is
  // added by hand because the format names no zone.
  CreateLabel("Build time", FormatTime(_appInfo->Data().BuildTimeUtc, "%x %X") + " UTC");
  CreateLabel("Engine", engine::kEngineVersion);
  _graphicPlatform = CreateLabel("<nobr>Graphic platform</nobr>");
  _country = CreateLabel("Country");
  _language = CreateLabel("Language");
  _rawLanguage = CreateLabel("<nobr>Raw language</nobr>");
  _deeplink = CreateLabel("<nobr>Deep link</nobr>");
  // The label doubles as the sign that the service exists: Refresh asks for the flag only if this
  // label was made.
  if (_monetizationController) _teacherApproved = CreateLabel("<nobr>Teacher Approved</nobr>");
  CreateLabel("Analytics", _analyticsService->Name() + " " + _analyticsService->Version());
  // Subscribed only after _deeplink is created, since the handler writes to that label without a
  // test.
  _deeplinksHolder->OnDeeplinkUpdated += engine::Action{this, &AppInfoDebugModule::RefreshDeeplink};
}

void AppInfoDebugModule::Show() {
  AbstractDebugModule::Show();
  Refresh();
}

// Not before the page is shown: the panel starts earlier than most of the services that are asked here.
void AppInfoDebugModule::Refresh() {
  _country->SetText(_savesService->UserInfo().Country());
  _graphicPlatform->SetText(engine::EnumName(_graphicPlatformController->GraphicPlatform()));
  _language->SetText(_localizationController->CurrentLanguageCode());
  _rawLanguage->SetText(_localizationController->CurrentRawLanguageCode());
  RefreshDeeplink();
  if (_teacherApproved) _teacherApproved->SetText(TrueOrFalse(_monetizationController->TeacherApproved()));
  if (_pushController) {
    _appStartNotification->SetText(_pushController->AppStartNotificationData());
    _lastNotification->SetText(_pushController->LastNotificationData());
  }
}

// Shared by the event and by Refresh, so a link that arrives while the page is open appears at
// once.
void AppInfoDebugModule::RefreshDeeplink() {
  _deeplink->SetText(_deeplinksHolder->Deeplink());
}

// Called on update, so it leaves early where the revenue rows were never made. Testing one label
// is enough, as both are created together.
void AppInfoDebugModule::RefreshRevenue() {
  if (!_revenueTimer) return;
  _revenueTimer->SetText(_adsRevenueCollector->TimeToNextReport());
  _revenueCount->SetText(std::to_string(_adsRevenueCollector->ElementsCount()));
}

}  // namespace Debug
