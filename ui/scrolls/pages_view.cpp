/*
 * Keeps at most one page mark lit through ActivatePage: the mark it remembers goes off before the
 * new one comes on. Showing and hiding scale all the marks and leave that choice alone.
 */
#include "ui/scrolls/pages_view.h"

#include "engine/data/codecs.h"
#include "engine/tween/tween.h"

namespace Common::Ui::Scroll::Pages {

using engine::Ease;
using engine::Tween;

REFLECT(BasePage, engine::Component, _activeObjects, _inactiveObjects)
REFLECT(PagesView, engine::Component, _pages)

void BasePage::SetState(bool active) {
  for (const auto& object : _activeObjects) object->SetActive(active);
  for (const auto& object : _inactiveObjects) object->SetActive(!active);
}

void BasePage::Show(float duration) {
  Tween::Scale(Owner(), 1, duration).SetEase(Ease::Linear);
}

void BasePage::Hide(float duration) {
  Tween::Scale(Owner(), 0, duration).SetEase(Ease::Linear);
}

void PagesView::ActivatePage(int idx) {
  // A negative index turns huge in the cast, so at() throws for it as for one past the end, before
  // any mark has changed.
  const engine::Ref<BasePage>& page = _pages.at(static_cast<std::size_t>(idx));
  // Asking again for the lit page doesn't run its Activate() twice.
  if (_activePage == page) return;
  if (_activePage) _activePage->Deactivate();
  _activePage = page;
  _activePage->Activate();
}

void PagesView::Show(float duration) {
  for (const auto& page : _pages) page->Show(duration);
}

void PagesView::Hide(float duration) {
  for (const auto& page : _pages) page->Hide(duration);
}

}  // namespace Common::Ui::Scroll::Pages
