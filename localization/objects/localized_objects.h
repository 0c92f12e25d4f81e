#pragma once

#include <vector>

#include "engine/container/services.h"
#include "localization/objects/abstract_localized_object.h"

namespace engine {
class Container;
}
namespace UI {
class UniversalSprite;
}

namespace Localization {

/// Shows one object out of several: that of the language, or else the default one.
class LocalizationSceneObject : public AbstractLocalizedObject {
  REFLECTED(LocalizationSceneObject)
 public:
  struct SceneObjectLocalizationData {
    REFLECTED_RECORD(SceneObjectLocalizationData)

    std::string _languageCode;
    engine::Ref<engine::SceneObject> _sceneObject;
  };

 protected:
  void OnCreate() override;
  void Refresh(const std::string& languageCode) override;

 private:
  engine::Ref<engine::SceneObject> _defaultObject;
  std::vector<SceneObjectLocalizationData> _objectsData;

  engine::Ref<engine::SceneObject> _shownObject;
};

/// Holds an instance of the language's own template ("Localization/Prefabs/en/KEY"); nothing when there is none.
class LocalizationObjectTemplate : public AbstractLocalizedObjectWithKey {
  REFLECTED(LocalizationObjectTemplate)
 protected:
  using AbstractLocalizedObjectWithKey::Refresh;
  void Refresh(const std::string& languageCode) override;

 private:
  engine::Injected<engine::Container> _diContainer;

  engine::Ref<engine::SceneObject> _instance;
};

/// Pictures with writing in them: each language has its own sprite, "logo_en", "logo_ar".
class LocalizationSprite : public AbstractLocalizedObject {
  REFLECTED(LocalizationSprite)
 protected:
  void Refresh(const std::string& languageCode) override;

 private:
  std::vector<engine::Ref<UI::UniversalSprite>> _sprites;
  std::string _key;  // "logo"
};

}  // namespace Localization
