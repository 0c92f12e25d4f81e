/*
 * Runs a full-screen popup's show and hide as timed routines that mirror each other. OnCreate
 * records the alpha of everything it will fade, then makes it all transparent and shrinks the
 * elements to nothing. Showing brings the background back in the first half of the time and the
 * elements, labels and sprites in the second; hiding takes them away in the opposite order. Each
 * routine calls its callback at its end.
 */
#include "ui/popups/popup_screen_fullscreen.h"

#include "app/helpers/fades.h"
#include "engine/data/codecs.h"

namespace UI {

using engine::Action;
using engine::Routine;
using engine::Routines;
using engine::Tween;
using engine::vec3;
using engine::Wait;

REFLECT(PopupScreenFullscreen, AbstractPopupScreen, showTime, hideTime, _mainBG, _elems, _sprites, _labels)

void PopupScreenFullscreen::OnCreate() {
  // It does without the pieces that a broken file has cost it.
  std::erase(_mainBG, nullptr);
  std::erase(_elems, nullptr);
  std::erase(_sprites, nullptr);
  std::erase(_labels, nullptr);
  // The alphas must be read before the two fades below set them to 0, or every later show would
  // fade to 0 as well.
  for (const auto& background : _mainBG) _alphaValues[background.Get()] = background->Color().a;
  for (const auto& sprite : _sprites) _alphaValues[sprite.Get()] = sprite->Alpha();
  for (const auto& label : _labels) _alphaValues[label.Get()] = label->GetColor().a;
  for (const auto& element : _elems) element->SetLocalScale(vec3(0));
  FadeBackground(false, 0);
  FadeElements(false, 0);
}

void PopupScreenFullscreen::FadeBackground(bool shown, float time) {
  for (const auto& background : _mainBG) background->SetAlpha(shown ? _alphaValues[background.Get()] : 0, time);
}

void PopupScreenFullscreen::FadeElements(bool shown, float time) {
  for (const auto& sprite : _sprites) {
    App::SpriteRendererExtensions::SetAlpha(sprite, shown ? _alphaValues[sprite.Get()] : 0, time);
  }
  for (const auto& label : _labels) {
    App::RichTextExtensions::SetAlpha(*label, shown ? _alphaValues[label.Get()] : 0, time);
  }
}

void PopupScreenFullscreen::OnShow(Action<> callback) {
  Routines::Start(this, OnShowSteps(std::move(callback)));
}

void PopupScreenFullscreen::OnHide(Action<> callback) {
  Routines::Start(this, OnHideSteps(std::move(callback)));
}

Routine PopupScreenFullscreen::OnShowSteps(Action<> callback) {
  // With the default showTime of 0.4 the background takes the first 0.2 seconds and the elements
  // the next 0.2.
  const float half = showTime / 2;
  FadeBackground(true, half);
  co_await Wait::Seconds(half);
  if (!IsHiding()) {  // another popup may have been asked for already
    for (const auto& element : _elems) Tween::Scale(element, 1, half);
    if (_closeButtonAutoShow) CloseButtonShow();
    FadeElements(true, half);
  }
  // The second half is waited out even when the popup is already hiding, so the callback still
  // comes.
  co_await Wait::Seconds(half);
  callback();
}

Routine PopupScreenFullscreen::OnHideSteps(Action<> callback) {
  const float half = hideTime / 2;
  for (const auto& element : _elems) Tween::Scale(element, 0, half);
  if (_closeButton) Tween::Scale(_closeButton, 0, half);
  FadeElements(false, half);
  co_await Wait::Seconds(half);
  FadeBackground(false, half);
  co_await Wait::Seconds(half);
  callback();
}

void PopupScreenFullscreen::CloseButtonPrepair() {
  if (_closeButton) CloseButtonInitStartState();  // the show steps bring it
}

void PopupScreenFullscreen::CloseButtonInitStartState() {
  // Closing stays barred until CloseButtonShow has grown the button to full size.
  SetAvailableToClose(false);
  _closeButton->SetLocalScale(vec3(0));
}

void PopupScreenFullscreen::CloseButtonShow() {
  if (!_closeButton) return;
  const auto grown = [this] { SetAvailableToClose(true); };
  // The growth lasts `_closeButtonShowTime` longer than that of the elements, which take showTime
  // / 2.
  Tween::Scale(_closeButton, 1, showTime / 2 + _closeButtonShowTime).OnComplete({this, grown});
}

}  // namespace UI
