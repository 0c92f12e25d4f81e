/*
 * Fits a scene to the language in three ways: by switching between prepared objects, by replacing
 * an instance of a template and by renaming sprites. Each Refresh can run repeatedly, since it
 * first undoes or simply overwrites what the last one left.
 */
#include "localization/objects/localized_objects.h"

#include "engine/container/container.h"
#include "engine/data/codecs.h"
#include "engine/objects/world.h"
#include "localization/i_localization_controller.h"
#include "ui/sprites/universal_sprite.h"

namespace Localization {

REFLECT(LocalizationSceneObject::SceneObjectLocalizationData, void, _languageCode, _sceneObject)
REFLECT(LocalizationSceneObject, AbstractLocalizedObject, _defaultObject, _objectsData)
REFLECT(LocalizationObjectTemplate, AbstractLocalizedObjectWithKey, _diContainer)
REFLECT(LocalizationSprite, AbstractLocalizedObject, _sprites, _key)

void LocalizationSceneObject::OnCreate() {
  _shownObject = _defaultObject;
}

void LocalizationSceneObject::Refresh(const std::string& languageCode) {
  if (_shownObject) _shownObject->SetActive(false);
  _shownObject = _defaultObject;
  // The first entry with this code wins; if none has it, the default chosen above stays.
  for (const SceneObjectLocalizationData& data : _objectsData) {
    if (data._languageCode != languageCode) continue;
    _shownObject = data._sceneObject;
    break;
  }
  _shownObject->SetActive(true);
}

void LocalizationObjectTemplate::Refresh(const std::string&) {
  // The old instance goes before the new one is made, so nothing of the last language stays when
  // the new one yields no instance.
  if (_instance) engine::World::Destroy(_instance.Get());
  _instance = _diContainer->Instantiate(LocalizationController->GetObjectTemplate(Key));
  if (!_instance) return;
  _instance->SetParent(Owner());
  _instance->SetLocalPosition(engine::vec3(0));
  _instance->SetLocalScale(engine::vec3(1));
}

void LocalizationSprite::Refresh(const std::string& languageCode) {
  for (const engine::Ref<UI::UniversalSprite>& sprite : _sprites) sprite->SetSprite(_key + "_" + languageCode);
}

}  // namespace Localization
