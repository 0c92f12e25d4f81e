#pragma once

#include <string>

#include "services/network/internet_connection.h"
#include "ui/touch/abstract_button.h"

namespace App {
class IDebugService;
}

namespace Services {

class IParentalControl;

/// The base of the plain buttons that lead out of the game: the gate, then the internet check, then the link.
class AbstractLinkButton : public UI::AbstractButton {
  REFLECTED(AbstractLinkButton)
 protected:
  void ButtonAction() override;

  virtual LostInternetMessage OfflineMessage() const { return LostInternetMessage::transition; }
  virtual void Transition() = 0;

  engine::Injected<IInternetConnection> _internetConnection;

 private:
  engine::Injected<IParentalControl> _parentalControl;
};

/// Opens the address that it was given; without internet it says nothing.
class OpenUrlButton : public AbstractLinkButton {
  REFLECTED(OpenUrlButton)
 protected:
  LostInternetMessage OfflineMessage() const override { return LostInternetMessage::none; }
  void Transition() override;

 private:
  std::string _url;
};

/// Opens the studio's page in the shop, on phones only.
class AnotherAppsButton : public AbstractLinkButton {
  REFLECTED(AnotherAppsButton)
 protected:
  void Transition() override;

 private:
  engine::Injected<App::IDebugService> _debugService;
};

/// Opens the studio's page in the shop, on any device.
class PublisherButton : public AbstractLinkButton {
  REFLECTED(PublisherButton)
 protected:
  void Transition() override;

 private:
  engine::Injected<App::IDebugService> _debugService;
};

}  // namespace Services
