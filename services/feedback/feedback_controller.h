#pragma once

#include <string>

#include "app/storage/serialized_prefs.h"
#include "engine/container/container.h"

namespace App {
class IDebugService;
}
namespace Localization {
class ILocalizationController;
}

namespace UI {
class ISystemDialogService;
}

namespace Services {

class AppInfo;
class IParentalControl;

/// Mails from grown-ups to the studio. The game prepares a draft; the device's mail program sends it.
class FeedbackController : public engine::Service {
  REFLECTED(FeedbackController)
 public:
  static constexpr const char* FEEDBACK_REQUEST_SUCCESS_PREFS_NAME = "Common.FeedbackSuccess";

  /// Asks a grown-up first; `done` then learns whether a mail program took the draft.
  void OpenMailTemplate(const std::string& email, const std::string& subject, const std::string& body,
                        engine::Action<bool> done = {});

  std::string GetFeedbackSubject() const;
  std::string GetRateFeedbackSubject() const;  // for a mail from the popup that asks for a rating
  /// The user's own words, and below them what helps the studio to understand a trouble.
  std::string GetFeedbackBody(const std::string& userText) const;
  static std::string GetDeviceModel();
  static std::string GetOsVersion();
  /// Empty without a network.
  static std::string GetNetworkType();

  /// Whether somebody rated the game or wrote a mail when asked: then nobody is asked again.
  bool FeedbackRequestSuccess() const { return _feedbackRequestSuccess.Value(); }
  void SetFeedbackRequestSuccess(bool success) { _feedbackRequestSuccess.SetValue(success); }

 private:
  /// Without a mail program the grown-up is told the address.
  bool OpenMailTemplateInner(const std::string& email, const std::string& subject, const std::string& body);
  std::string GetSubject(const std::string& kindKey) const;
  std::string GetText(const std::string& key) const;
  std::string GetVersion() const;
  std::string GetLanguage() const;

  engine::Injected<App::IDebugService> _debugService;
  engine::Injected<Localization::ILocalizationController> _localizationController;
  engine::Injected<IParentalControl> _parentalControl;
  engine::Injected<AppInfo> _appInfo;
  engine::Injected<UI::ISystemDialogService> _systemDialogService;

  App::SerializedPrefsBool _feedbackRequestSuccess{FEEDBACK_REQUEST_SUCCESS_PREFS_NAME, false};
};

struct FeedbackInstaller {
  template <class Controller, class RequestChecker>
  static void Install(engine::Container& container) {
    container.BindTo<FeedbackController, Controller>();
    container.BindInterfacesAndSelf<RequestChecker>();
  }
};

}  // namespace Services
