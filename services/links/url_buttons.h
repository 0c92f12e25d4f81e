#pragma once

#include <string>

#include "engine/text/text.h"
#include "services/network/internet_connection.h"
#include "services/network/services_ids.h"
#include "ui/touch/abstract_button.h"

namespace App {
class SavesService;
}
namespace Services {
class IParentalControl;
}

namespace Common::Network::Urls {

/// Opens a web page, once a grown-up has passed the gate and the device is online.
class AbstractOpenUrlButton : public UI::AbstractButton {
  REFLECTED(AbstractOpenUrlButton)
 protected:
  void OnCreate() override;
  void Released() override;
  void ButtonAction() override;

  virtual std::string TransitionUrl() const = 0;
  virtual void InternetFailed() {}
  virtual void InternetSuccesses();

 private:
  void CheckConnection();

  engine::Injected<Services::IInternetConnection> _internetConnection;
  engine::Injected<Services::IParentalControl> _parentalControl;
  Services::LostInternetMessage _lostInternetMessage = Services::LostInternetMessage::transition;
  engine::Ref<engine::Text> _tmp;  // its label, if that is to flash in the opposite colour

  engine::Color _startColor;
};

/// Opens the address that it was given.
class OpenUrlButton : public AbstractOpenUrlButton {
  REFLECTED(OpenUrlButton)
 protected:
  std::string TransitionUrl() const override { return _url; }

 private:
  std::string _url;
};

/// The base of the studio's legal pages, which have a stricter German version.
class AbstractInnerUrlButton : public AbstractOpenUrlButton {
  REFLECTED(AbstractInnerUrlButton)
 protected:
  std::string ProcessUrl(std::string url) const;

 private:
  engine::Injected<App::SavesService> _savesService;
  engine::Injected<Localization::ILocalizationController> _localizationController;
};

class PrivacyPolicyUrlButton : public AbstractInnerUrlButton {
  REFLECTED(PrivacyPolicyUrlButton)
 protected:
  std::string TransitionUrl() const override { return ProcessUrl(Services::ServicesIds::PrivacyPolicyUrl); }
};

class TermsOfUseUrlButton : public AbstractInnerUrlButton {
  REFLECTED(TermsOfUseUrlButton)
 protected:
  std::string TransitionUrl() const override { return ProcessUrl(Services::ServicesIds::TermOfUseUrl); }
};

}  // namespace Common::Network::Urls
