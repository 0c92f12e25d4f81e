#include "services/startup/abstract_logo_window.h"

#include <stdexcept>

#include "engine/data/codecs.h"

namespace Logo::DefaultScreens {

REFLECT(AbstractLogoWindow, Component, _window)

void AbstractLogoWindow::Show(bool isLast) {
  if (!CanBeAnswered()) throw std::runtime_error("it has no button that ends it");
  _isLast = isLast;
  _window->SetActive(true);
}

void AbstractLogoWindow::End() {
  if (_wasShowed) return;  // the last window can still be tapped while the scene is left
  Hide();
  Skip();
}

void AbstractLogoWindow::Skip() {
  _wasShowed = true;
  OnEnd();
  if (!_isLast && _window) _window->SetActive(false);
}

}  // namespace Logo::DefaultScreens
