#pragma once

#include <string>

#include "engine/container/services.h"
#include "engine/objects/component.h"

namespace Localization {

class ILocalizationController;

/// Something in a scene that looks different in each language. It follows every change while it is enabled, and catches
/// up when it is enabled again.
class AbstractLocalizedObject : public engine::Component {
  REFLECTED(AbstractLocalizedObject)
 public:
  /// Takes the look of the current language.
  void Refresh();

 protected:
  void OnEnable() override;
  void OnDisable() override;

  virtual void Refresh(const std::string& languageCode) = 0;

  engine::Injected<ILocalizationController> LocalizationController;
};

/// One that belongs to a key of the language's texts or templates.
class AbstractLocalizedObjectWithKey : public AbstractLocalizedObject {
  REFLECTED(AbstractLocalizedObjectWithKey)
 public:
  /// Shows another text at once.
  void SetKey(std::string newKey);

 protected:
  std::string Key;
};

}  // namespace Localization
