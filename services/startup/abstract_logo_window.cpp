#include "services/startup/abstract_logo_window.h"

#include "engine/data/codecs.h"

namespace Services {

REFLECT(AbstractLogoWindow, Component, _window)

void AbstractLogoWindow::Show(bool isLast) {
  _isLast = isLast;
  _window->SetActive(true);
}

void AbstractLogoWindow::End() {
  Hide();
  _wasShowed = true;
  OnEnd();
  if (!_isLast) _window->SetActive(false);
}

}  // namespace Services
