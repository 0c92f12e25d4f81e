/*
 * Finds out whether the terms can be accepted, and moves the consent window from its question to
 * the page for the answer. An answer goes to the consent service at once, and NeedToShow asks that
 * same service at the next start. The window stays open on the answer's page until something ends
 * it, as ButtonAccept does.
 */
#include "services/startup/grown_up_windows.h"

#include "engine/data/codecs.h"
#include "engine/toolkit2d/ui_touches.h"
#include "services/ads/i_ask_for_consent.h"

namespace Logo::DefaultScreens {

REFLECT(WindowsTermsOfUse, AbstractLogoWindow)
REFLECT(WindowAskForConsent, AbstractLogoWindow, _askForConsent, _startPageObjs, _agreePageObjs, _disagreePageObjs)
REFLECT(ButtonAccept, UI::AbstractButton, _logoWindow)
REFLECT(ButtonConsentResult, UI::AbstractButton, _windowAskForConsent, _result)

bool WindowsTermsOfUse::CanBeAnswered() const {
  const ButtonAccept* button = _window->GetInChildren<ButtonAccept>(true);
  // A tap needs a collider to hit and a camera to be seen through; without either, Show throws and
  // the controller skips the window.
  return button && button->Collider() && engine::UiTouches::Current().CameraOf(*button->Owner());
}

bool WindowAskForConsent::NeedToShow() const {
  return !_askForConsent->ConsentExists();
}

void WindowAskForConsent::ConsentGetResult(bool result) {
  ShowPage(result ? _agreePageObjs : _disagreePageObjs);
  _askForConsent->SetConsentResult(result);
}

void WindowAskForConsent::ShowPage(const Page& shown) {
  // Pages may share an object, such as their accept button: the one that is shown has the last word.
  for (const Page* page : {&_startPageObjs, &_agreePageObjs, &_disagreePageObjs}) {
    if (page == &shown) continue;
    for (const auto& object : *page) object->SetActive(false);
  }
  for (const auto& object : shown) object->SetActive(true);
}

}  // namespace Logo::DefaultScreens
