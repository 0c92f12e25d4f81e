/*
 * Moves a page in and out and times what appears on it. Show lets the page travel first; on
 * arrival the voice plays, the next-page and close buttons begin to grow, and the caller's
 * callback runs. When the next-page button is fully grown, the pulse starts. Derived pages supply
 * these optional parts through getters.
 */
#include "ui/pages/abstract_page.h"

#include "app/saves/saves_service.h"
#include "engine/data/codecs.h"
#include "sound/voice_manager.h"
#include "ui/pages/pages_list.h"
#include "ui/popups/abstract_popup_screen.h"

namespace UI::PagesList {

using engine::Ease;
using engine::Tween;
using engine::vec3;

REFLECT(NextPageButton, AbstractButton, _pagesList)
REFLECT(PopupClosePageButton, UI::PopupCloseButton, _savesService)
REFLECT(PageSettings, void, _showVoice)
REFLECT(AbstractPage, engine::Component, _voiceManager, _settings)
REFLECT(BasePage, AbstractPage, _popupCloseButton, _nextPageButton, _pulseObject)
REFLECT(VariantPage::PageVariantData, void, _root, _popupCloseButton, _nextPageButton, _pulseObject)
REFLECT(VariantPage, AbstractPage, _iosVariant, _androidVariant)

void NextPageButton::Show(float delay, engine::Action<> callback) {
  Tween::Scale(Owner(), 1, 0.6f).SetEase(Ease::OutBack).SetDelay(delay).OnComplete(std::move(callback));
}

void NextPageButton::ButtonAction() {
  _pagesList->GoToNextPage();
  // The page takes time to slide away; a second tap meanwhile would take another page from the
  // queue.
  SetColliderState(false);
}

void PopupClosePageButton::OnStart() {
  // Zero is the scale from which Show lets the button grow; the object is active only under
  // UwgCompliance, which Show checks again.
  Owner()->SetLocalScale(vec3(0));
  Owner()->SetActive(_savesService->UserInfo().UwgCompliance());
}

void PopupClosePageButton::Show() {
  const auto* popup = Owner()->GetInParents<AbstractPopupScreen>();
  if (!popup || !_savesService->UserInfo().UwgCompliance()) return;
  Tween::Scale(Owner(), popup->GetCloseButtonShowScale(), 0.5f).SetEase(Ease::OutBack);
}

void AbstractPage::Show(const vec3& position, float time, Ease ease, float nextButtonDelay, engine::Action<> callback) {
  // Shrunk before the page becomes visible, so the button does not travel along at full size and
  // can grow on arrival.
  if (NextPageButton()) NextPageButton()->Hide();
  Owner()->SetActive(true);
  Move(position, time, ease, {this, [this, nextButtonDelay, callback] {
                                PlayVoice();
                                if (NextPageButton()) {
                                  NextPageButton()->Show(nextButtonDelay, {this, &AbstractPage::ShowButtonCallback});
                                }
                                if (PopupCloseButton()) PopupCloseButton()->Show();
                                callback();
                              }});
}

void AbstractPage::PlayVoice() {
  if (!_settings._showVoice.empty()) _voiceManager->PlayPopupVoice(_settings._showVoice, "voice");
}

void AbstractPage::ShowButtonCallback() {
  if (PulseObject()) PulseObject()->PulseStart();
}

void AbstractPage::Hide(const vec3& position, float time, Ease ease, engine::Action<> callback) {
  Move(position, time, ease, {this, [this, callback] {
                                // Waits for the end of the move, or the page would vanish before
                                // it slid away.
                                Owner()->SetActive(false);
                                callback();
                              }});
}

void AbstractPage::Move(const vec3& position, float time, Ease ease, engine::Action<> callback) {
  Tween::MoveLocal(Owner(), position, time).SetEase(ease).OnComplete(std::move(callback));
}

void VariantPage::OnCreate() {
  // The getters read _androidVariant through CurrentVariant, so its root must be set and is the
  // one switched on; an iOS root may be missing.
  if (_iosVariant._root) _iosVariant._root->SetActive(false);
  _androidVariant._root->SetActive(true);
}

}  // namespace UI::PagesList
