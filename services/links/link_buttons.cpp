/*
 * Opens links behind two gates: ButtonAction asks the parental control first, then checks the
 * connection, and only then does the button's own Transition run, which opens the address through
 * the connection service.
 */
#include "services/links/link_buttons.h"

#include "app/logging/debug_service.h"
#include "engine/data/codecs.h"
#include "services/network/services_ids.h"
#include "services/parental/parental_control.h"

namespace Services {

REFLECT(AbstractLinkButton, UI::AbstractButton, _internetConnection, _parentalControl)
REFLECT(OpenUrlButton, AbstractLinkButton, _url)
REFLECT(AnotherAppsButton, AbstractLinkButton, _debugService)
REFLECT(PublisherButton, AbstractLinkButton, _debugService)

static constexpr engine::Color kLinkLogColor{0, 1, 0, 1};

void AbstractLinkButton::ButtonAction() {
  // Wrapped in a callback so that the connection isn't checked until the parental control lets the
  // user through. The empty second callback leaves the offline case to the message chosen by
  // OfflineMessage.
  const auto check = [this] {
    _internetConnection->CheckConnection({this, &AbstractLinkButton::Transition}, {}, OfflineMessage());
  };
  _parentalControl->ControlTransition({this, check}, ParentalControlSettings::AppParentalControlShowMode);
}

void OpenUrlButton::Transition() {
  _internetConnection->OpenLink(_url);
}

void AnotherAppsButton::Transition() {
  _debugService->Log("Open other apps url", kLinkLogColor);
  // On a desktop the press is only logged; PublisherButton opens the same address on every
  // platform.
  if (engine::Application::GetPlatform() != engine::Platform::Desktop)
    _internetConnection->OpenLink(ServicesIds::PublucherURL);
}

void PublisherButton::Transition() {
  // "following the link to the publisher"
  _debugService->Log("Переход по ссылке на издателя", kLinkLogColor);
  _internetConnection->OpenLink(ServicesIds::PublucherURL);
}

}  // namespace Services
