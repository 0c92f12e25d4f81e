/*
 * Takes a tap through the parental gate and the internet check before a web page opens.
 * ButtonAction hands CheckConnection to the gate, which in turn hands InternetSuccesses or
 * InternetFailed to the connection service, so the steps run as callbacks. The subclass is asked
 * for its address last, and the legal pages pass theirs through ProcessUrl.
 */
#include "services/links/url_buttons.h"

#include <strings.h>

#include "app/saves/saves_service.h"
#include "engine/data/codecs.h"
#include "localization/i_localization_controller.h"
#include "services/parental/parental_control.h"

namespace Common::Network::Urls {

REFLECT(AbstractOpenUrlButton, UI::AbstractButton, _internetConnection, _parentalControl, _lostInternetMessage, _tmp)
REFLECT(OpenUrlButton, AbstractOpenUrlButton, _url)
REFLECT(AbstractInnerUrlButton, AbstractOpenUrlButton, _savesService, _localizationController)
REFLECT(PrivacyPolicyUrlButton, AbstractInnerUrlButton)
REFLECT(TermsOfUseUrlButton, AbstractInnerUrlButton)

void AbstractOpenUrlButton::OnCreate() {
  AbstractButton::OnCreate();
  if (_tmp) _startColor = _tmp->GetColor();
}

void AbstractOpenUrlButton::Released() {
  if (_tmp) _tmp->SetColor(_startColor);
}

void AbstractOpenUrlButton::ButtonAction() {
  // Each channel is mirrored within 0 to 1: (1, 0.75, 0) becomes (0, 0.25, 1). Released puts back
  // the colour read in OnCreate.
  if (_tmp) _tmp->SetColor({1 - _startColor.r, 1 - _startColor.g, 1 - _startColor.b, 1});
  _parentalControl->ControlTransition({this, &AbstractOpenUrlButton::CheckConnection},
                                      Services::ParentalControlSettings::AppParentalControlShowMode);
}

void AbstractOpenUrlButton::CheckConnection() {
  _internetConnection->CheckConnection({this, &AbstractOpenUrlButton::InternetSuccesses},
                                       {this, &AbstractOpenUrlButton::InternetFailed}, _lostInternetMessage);
}

void AbstractOpenUrlButton::InternetSuccesses() {
  _internetConnection->OpenLink(TransitionUrl());
}

std::string AbstractInnerUrlButton::ProcessUrl(std::string url) const {
  const bool isGerman = strcasecmp(_localizationController->CurrentRawLanguageCode().c_str(), "de") == 0;
  // Either condition is enough: with UwgCompliance the German page opens in other languages too.
  if (!isGerman && !_savesService->UserInfo().UwgCompliance()) return url;
  constexpr std::string_view kEnding = ".html", kGerman = "-de";
  // "privacy.html" becomes "privacy-de.html". The insertion moves the ending 3 places on, so the
  // search resumes 8 further; from the same place it would find that ending again, without end.
  for (std::size_t at = 0; (at = url.find(kEnding, at)) != url.npos; at += kGerman.size() + kEnding.size()) {
    url.insert(at, kGerman);
  }
  return url;
}

}  // namespace Common::Network::Urls
