#pragma once

#include <vector>

#include "engine/objects/component.h"

namespace Common::Ui::Scroll::Pages {

/// The mark of one page, such as a dot that lights up.
class BasePage : public engine::Component {
  REFLECTED(BasePage)
 public:
  virtual void Activate() { SetState(true); }
  virtual void Deactivate() { SetState(false); }
  void Show(float duration);
  void Hide(float duration);

 private:
  void SetState(bool active);

  std::vector<engine::Ref<engine::SceneObject>> _activeObjects;    // seen while its page is in the middle
  std::vector<engine::Ref<engine::SceneObject>> _inactiveObjects;  // and while it isn't
};

/// Marks the page that stands in the middle of a scroll.
class PagesView : public engine::Component {
  REFLECTED(PagesView)
 public:
  void ActivatePage(int idx);
  void Show(float duration);
  void Hide(float duration);

 private:
  std::vector<engine::Ref<BasePage>> _pages;  // one for each element of the scroll
  engine::Ref<BasePage> _activePage;
};

}  // namespace Common::Ui::Scroll::Pages
