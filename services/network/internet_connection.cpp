/*
 * Decides whether the device is online, runs the matching callback and puts up the alerts for a
 * lost connection or an address that won't open. CheckConnection goes through the virtual
 * IsInternetExists, so the editor's switch steers it as well. The alerts take their texts from the
 * localization controller and are shown by the system dialog service.
 */
#include "services/network/internet_connection.h"

#include "app/helpers/string_extensions.h"
#include "engine/data/codecs.h"
#include "engine/platform/device.h"
#include "engine/platform/preferences.h"
#include "localization/i_localization_controller.h"
#include "ui/dialogs/system_dialog_service.h"

namespace Services {

REFLECT(InternetConnection, Service, _localizationController, _systemDialogService)
REFLECT(EditorInternetConnection, InternetConnection)

bool InternetConnection::IsInternetExists() const {
  return engine::Device::InternetReachability() != engine::Reachability::None;
}

void InternetConnection::CheckConnection(engine::Action<> success, engine::Action<> failure,
                                         LostInternetMessage message) {
  if (IsInternetExists()) return success();
  // The caller's failure handling runs before the alert is requested, and it isn't told when that
  // alert closes.
  failure();
  ShowLostInternetMessage(message, {});
}

void InternetConnection::ShowLostInternetMessage(LostInternetMessage message, engine::Action<> closed) {
  // With none no alert comes up, so closed isn't called either.
  if (message == LostInternetMessage::none) return;
  const char* const body =
      message == LostInternetMessage::watchAds ? "InternetLost.Transition.WatchAds" : "InternetLost.Transition";
  // The same action hangs on the button and on the dismissal, unless ReportsDismissal says no;
  // then OK alone reports the end.
  _systemDialogService->Show({.TitleText = _localizationController->GetText("Common.Allert.Attention", true),
                              .BodyText = _localizationController->GetText(body, true),
                              .Buttons = {{"OK", closed}},
                              .OnDissmiss = ReportsDismissal() ? closed : engine::Action<>()});
}

void InternetConnection::OpenLink(const std::string& address) {
  if (engine::Device::OpenLink(address)) return;
  _systemDialogService->Show(
      {.TitleText = _localizationController->GetText("Common.Allert.Attention", true),
       .BodyText = App::StringExtensions::Format(_localizationController->GetText("Link.NoProgram", true), {address}),
       .Buttons = {{"OK", {}}}});
}

bool EditorInternetConnection::IsInternetExists() const {
  // Both must hold: a switch at 0 still leaves the answer to the real connection.
  return engine::Preferences::GetInt(OfflineKey, 0) == 0 && InternetConnection::IsInternetExists();
}

}  // namespace Services
