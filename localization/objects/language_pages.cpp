/*
 * Shows one page of language buttons at a time. Opening and turning both end in Show, which keeps
 * the page index, the active page and the dots in agreement; only turning adds a short bounce.
 */
#include "localization/objects/language_pages.h"

#include "engine/data/codecs.h"
#include "engine/tween/tweens.h"
#include "localization/i_localization_controller.h"
#include "localization/objects/localization_changer_button.h"
#include "ui/scrolls/pages_view.h"

namespace Localization {

REFLECT(LanguagePages, Component, _localizationController, _pages, _dots, Next, Previous)

void LanguagePages::OnEnable() {
  for (int page = 0; page < std::ssize(_pages); ++page) {
    for (const auto* button : _pages[page]->GetAllInChildren<LocalizationChangerButton>(true)) {
      if (button->LocalizationCode() == _localizationController->CurrentLanguageCode()) return Show(page);
    }
  }
  // No button has the current code, so the first page opens.
  Show(0);
}

void LanguagePages::Turn(int step) {
  if (_pages.empty()) return;
  const int count = static_cast<int>(_pages.size());
  // Adding `count` keeps the remainder from going negative: with 3 pages, back from page 0 is (0 -
  // 1 + 3) % 3 = 2.
  Show((_page + step + count) % count);
  engine::SceneObject* const page = _pages[_page].Get();
  // An unfinished bounce of this page would work against the scale set next.
  engine::Tweens::Kill(page);
  page->SetLocalScale({0.85f, 0.85f, 1});
  engine::Tween::Scale(page, 1, 0.25f).SetEase(engine::Ease::OutBack);
}

void LanguagePages::Show(int page) {
  _page = page;
  for (int i = 0; i < std::ssize(_pages); ++i) _pages[i]->SetActive(i == page);
  _dots->ActivatePage(page);
}

}  // namespace Localization
