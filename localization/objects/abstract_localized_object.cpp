/*
 * Keeps scene objects in step with the language: while enabled they listen to the controller's
 * event, and enabling, an event or a new key all end in the subclass's Refresh(languageCode).
 */
#include "localization/objects/abstract_localized_object.h"

#include "engine/data/codecs.h"
#include "localization/i_localization_controller.h"

namespace Localization {

REFLECT(AbstractLocalizedObject, Component, LocalizationController)
REFLECT(AbstractLocalizedObjectWithKey, AbstractLocalizedObject, Key, SetKey)

void AbstractLocalizedObject::OnEnable() {
  LocalizationController->OnLocalizationChange +=
      engine::Action<const std::string&>{this, &AbstractLocalizedObject::Refresh};
  // Catches up with changes made before the subscription.
  Refresh();
}

void AbstractLocalizedObject::OnDisable() {
  // Built from the same object and method as in OnEnable, so that it names the same subscription.
  LocalizationController->OnLocalizationChange -=
      engine::Action<const std::string&>{this, &AbstractLocalizedObject::Refresh};
}

void AbstractLocalizedObject::Refresh() {
  Refresh(LocalizationController->CurrentLanguageCode());
}

void AbstractLocalizedObjectWithKey::SetKey(std::string newKey) {
  Key = std::move(newKey);
  Refresh();
}

}  // namespace Localization
