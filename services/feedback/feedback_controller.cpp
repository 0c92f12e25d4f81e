/*
 * Prepares mails to the studio and opens them as drafts. The getters build the subject and body
 * from translated templates, filled with facts about the device, the game and the time.
 * OpenMailTemplate puts the parental control in front; once that lets the grown-up through,
 * OpenMailTemplateInner logs the draft, tries the mail program and reports the result to the
 * caller.
 */
#include "services/feedback/feedback_controller.h"

#include <algorithm>
#include <ctime>

#include "app/helpers/mail.h"
#include "app/helpers/string_extensions.h"
#include "app/logging/debug_service.h"
#include "engine/data/codecs.h"
#include "engine/platform/application.h"
#include "engine/platform/device.h"
#include "localization/i_localization_controller.h"
#include "services/app_info/app_info.h"
#include "services/parental/parental_control.h"
#include "ui/dialogs/system_dialog_service.h"

namespace Services {

using App::StringExtensions::Format;
using engine::Device;

REFLECT(FeedbackController, Service, _debugService, _localizationController, _parentalControl, _appInfo,
        _systemDialogService)

static constexpr engine::Color kGreen{0, 1, 0, 1};

std::string FeedbackController::GetDeviceModel() {
  return Device::Model();
}

std::string FeedbackController::GetOsVersion() {
  return Device::SystemText();
}

std::string FeedbackController::GetNetworkType() {
  // A carrier network is named "3G" whatever its generation, since a single value stands for them
  // all. None leaves the switch and gives the empty text.
  switch (Device::InternetReachability()) {
    case engine::Reachability::LocalNetwork:
      return "Wi-Fi";
    case engine::Reachability::Carrier:
      return "3G";
    case engine::Reachability::None:
      break;
  }
  return "";
}

/// "2024-05-01 14:03:09 (UTC+02)"
static std::string LocalTime() {
  const std::time_t now = std::time(nullptr);
  std::tm local{};
  localtime_r(&now, &local);
  char text[64];
  // For "2024-05-01 14:03:09 (UTC+0200" the length is 29; the first 27 characters are kept, up to
  // "+02", and the bracket is closed by hand.
  const std::size_t length = std::strftime(text, sizeof text, "%Y-%m-%d %H:%M:%S (UTC%z", &local);
  return std::string(text, length - 2) + ")";  // without the minutes of the zone
}

void FeedbackController::OpenMailTemplate(const std::string& email, const std::string& subject, const std::string& body,
                                          engine::Action<bool> done) {
  // The texts and `done` are copied into the closure, so it doesn't depend on the caller's
  // references if the answer comes later. Nothing else calls `done`: if the gate never runs this
  // closure, the caller hears nothing.
  const auto open = [=, this] { done(OpenMailTemplateInner(email, subject, body)); };
  _parentalControl->ControlTransition({this, open}, ParentalControlSettings::AppParentalControlShowMode);
}

bool FeedbackController::OpenMailTemplateInner(const std::string& email, const std::string& subject,
                                               const std::string& body) {
  _debugService->Log(App::DebugTags::FEEDBACK,
                     engine::Concat("Open mail with:\nEmail: ", email, "\nSubject: ", subject, "\nBody:\n", body),
                     kGreen);
  // A desktop opens no draft and shows no dialog; `done` gets false. The log entry above is
  // written first, so the text can still be read there.
  if (engine::Application::GetPlatform() == engine::Platform::Desktop) return false;
  if (App::OpenMailDraft(email, subject, body)) return true;
  _systemDialogService->Show(
      {GetText("Common.Allert.Attention"), Format(GetText("Feedback.Mail.NoProgram"), {email}), {{"OK", {}}}, {}});
  return false;
}

std::string FeedbackController::GetFeedbackSubject() const {
  return GetSubject("Feedback.Mail.Feedback");
}
std::string FeedbackController::GetRateFeedbackSubject() const {
  return GetSubject("Feedback.Mail.Rate");
}
// The order of the values is a contract with the translated title: kind of mail, name of the game,
// version, language. A change here needs the same change in every translation.
std::string FeedbackController::GetSubject(const std::string& kindKey) const {
  return Format(GetText("Feedback.Mail.Title"),
                {GetText(kindKey), GetText("Common.AppName"), GetVersion(), GetLanguage()});
}

std::string FeedbackController::GetFeedbackBody(const std::string& userText) const {
  // With version 1.4.2, build 57 and language "en" this ends in "1.4.2(57) EN]".
  const std::string game = engine::Concat("[", GetText("Common.AppName"), " ", GetVersion(), " ", GetLanguage(), "]");
  // As in the title, the translated template relies on this order: the user's words, model,
  // network, system, game, time.
  return Format(GetText("Feedback.Mail.Body"),
                {userText, GetDeviceModel(), GetNetworkType(), GetOsVersion(), game, LocalTime()});
}

std::string FeedbackController::GetText(const std::string& key) const {
  return _localizationController->GetText(key, true);
}
std::string FeedbackController::GetVersion() const {
  return engine::Concat(engine::Application::Identity().version, "(", _appInfo->Data().AppVersionCode, ")");
}
std::string FeedbackController::GetLanguage() const {
  std::string code = _localizationController->CurrentLanguageCode();
  // The parameter is an unsigned char because std::toupper is undefined for negative values, which
  // a plain char can hold.
  std::transform(code.begin(), code.end(), code.begin(), [](unsigned char c) { return std::toupper(c); });
  return code;
}

}  // namespace Services
