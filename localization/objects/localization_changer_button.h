#pragma once

#include <string>
#include <vector>

#include "engine/container/services.h"
#include "engine/core/math.h"
#include "ui/touch/abstract_button.h"

namespace UI {
class UniversalSprite;
}

namespace Localization {

class ILocalizationController;

/// One language in the list of all: a tap makes the game speak it.
class LocalizationChangerButton : public UI::AbstractButton {
  REFLECTED(LocalizationChangerButton)
 public:
  const std::string& LocalizationCode() const { return _localizationCode; }

 protected:
  void OnEnable() override;
  void OnDisable() override;
  void ButtonAction() override;
  virtual void OnLocalizationChanged(const std::string& languageCode);

 private:
  engine::Injected<ILocalizationController> _localizationController;
  std::string _localizationCode;
  engine::Ref<UI::UniversalSprite> _stateSprite;
  engine::Color _activeColor{143 / 255.0f, 202 / 255.0f, 0, 1};
  engine::Color _inactiveColor{195 / 255.0f, 201 / 255.0f, 188 / 255.0f, 1};
  std::vector<engine::Ref<engine::SceneObject>> _activeStateObjects;   // shown while the game speaks this language
  std::vector<engine::Ref<engine::SceneObject>> _inativeStateObjects;  // and while it doesn't
};

}  // namespace Localization
