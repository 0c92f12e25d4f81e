#pragma once

#include <vector>

#include "app/storage/serialized_prefs.h"
#include "services/startup/abstract_logo_window.h"
#include "ui/touch/abstract_button.h"

namespace Services {
class IAskForConsent;
}

namespace Logo::DefaultScreens {

/// Comes at every start until a grown-up has accepted the terms.
class WindowsTermsOfUse : public AbstractLogoWindow {
  REFLECTED(WindowsTermsOfUse)
 public:
  /// Despite its name it holds true while the terms are NOT accepted; devices have it stored that way.
  static constexpr const char* PrefsKey = "TERMSOFUSE_ANSWERED";

  bool NeedToShow() const override { return _needToShow.Value(); }
  bool CanBeAnswered() const override;

 protected:
  void Hide() override { _needToShow.SetValue(false); }

 private:
  App::SerializedPrefsBool _needToShow{PrefsKey, true};
};

/// Asks whether ads may follow what the child does, then shows a page for the answer. Only for a build with ads.
class WindowAskForConsent : public AbstractLogoWindow {
  REFLECTED(WindowAskForConsent)
 public:
  bool NeedToShow() const override;
  void ConsentGetResult(bool result);

 protected:
  void OnCreate() override { ShowPage(_startPageObjs); }

 private:
  using Page = std::vector<engine::Ref<engine::SceneObject>>;
  void ShowPage(const Page& shown);

  engine::Injected<Services::IAskForConsent> _askForConsent;
  Page _startPageObjs;
  Page _agreePageObjs;
  Page _disagreePageObjs;
};

/// Ends a window.
class ButtonAccept : public UI::AbstractButton {
  REFLECTED(ButtonAccept)
 protected:
  void ButtonAction() override { _logoWindow->End(); }

 private:
  engine::Ref<AbstractLogoWindow> _logoWindow;
};

class ButtonConsentResult : public UI::AbstractButton {
  REFLECTED(ButtonConsentResult)
 protected:
  void ButtonAction() override { _windowAskForConsent->ConsentGetResult(_result); }

 private:
  engine::Ref<WindowAskForConsent> _windowAskForConsent;
  bool _result = false;
};

}  // namespace Logo::DefaultScreens
