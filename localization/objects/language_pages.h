#pragma once

#include <vector>

#include "engine/container/services.h"
#include "engine/objects/component.h"

namespace Common::Ui::Scroll::Pages {
class PagesView;
}

namespace Localization {

class ILocalizationController;

/// The list of all languages, one page at a time; after the last comes the first. It opens on the page of the current
/// language.
class LanguagePages : public engine::Component {
  REFLECTED(LanguagePages)
 public:
  void Next() { Turn(1); }
  void Previous() { Turn(-1); }

 protected:
  void OnEnable() override;

 private:
  void Turn(int step);
  void Show(int page);

  engine::Injected<ILocalizationController> _localizationController;
  std::vector<engine::Ref<engine::SceneObject>> _pages;  // each with its LocalizationChangerButtons
  engine::Ref<Common::Ui::Scroll::Pages::PagesView> _dots;

  int _page = 0;
};

}  // namespace Localization
