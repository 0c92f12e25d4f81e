#pragma once

#include <memory>
#include <vector>

#include "engine/objects/template.h"
#include "gameplays/tutorial/scheduler/tutorial_object.h"
#include "gameplays/tutorial/tutors/drag_and_drop_phantom.h"
#include "gameplays/tutorial/tutors/tutor_settings.h"

namespace Gameplays::Tutorial {

struct TutorialRotationSettings {
  REFLECTED_RECORD(TutorialRotationSettings)
  bool AutoRotation() const { return _autoRotation; }
  void SetAutoRotation(bool automatic) { _autoRotation = automatic; }
  float ManualRotationZ() const { return _manualRotationZ; }
  void SetManualRotationZ(float degrees) { _manualRotationZ = degrees; }

 private:
  bool _autoRotation = false;  // in the lower half of the screen the hand comes from above
  float _manualRotationZ = 0;
};

/// A hint that a tutor draws. It may dim the scene, all but itself and its companions.
class AbstractVisualTutorialObject : public AbstractTutorialObject {
  REFLECTED(AbstractVisualTutorialObject)
 public:
  void ShowTutorial() override;
  void HideTutorial() override;

 protected:
  AbstractVisualTutorialObject() = default;
  AbstractTutorialObjectSettings CommonSettings() const;
  engine::vec3 TargetPosition() const { return _tutorialObject->TutorialTarget()->Position(); }

 private:
  struct Lifted {
    engine::Ref<engine::SceneObject> object;
    int layer;  // that it came from
  };

  float _repeatDelayTime = 2;  // seconds
  bool _withShadow = false;
  TutorialRotationSettings _rotationSettings;
  std::vector<engine::Ref<engine::SceneObject>> _additionalObjects;

  std::vector<Lifted> _layers;
};

/// "Tap here."
class TapTutorialObject : public AbstractVisualTutorialObject {
  REFLECTED(TapTutorialObject)
 public:
  void ShowTutorial() override;
  void HideTutorial() override;

 protected:
  virtual TapTutorialObjectSettings GetSettings();

  engine::vec3 _offset{0};
};

/// A tap's hint on something that doesn't keep still.
class MovingTapTutorialObject : public TapTutorialObject {
  REFLECTED(MovingTapTutorialObject)
 protected:
  void OnUpdate() override;
};

/// "Slide from here along this way."
class SwypeTutorialObject : public AbstractVisualTutorialObject {
  REFLECTED(SwypeTutorialObject)
 public:
  void ShowTutorial() override;
  void HideTutorial() override;

 protected:
  void OnCreate() override;
  virtual SwypeTutorialObjectSettings GetSettings();

 private:
  SwypeTutorialType _type{};
  float _duration = 0.8f;  // seconds
  std::vector<engine::Ref<engine::SceneObject>> _path;
  engine::Ease _easeType = engine::Ease::InOutSine;
};

/// "Carry me to the target."
class DragAndDropObject : public AbstractVisualTutorialObject {
  REFLECTED(DragAndDropObject)
 public:
  void ShowTutorial() override;
  void HideTutorial() override;
  void SetPhantomTemplate(engine::Ref<engine::Template> source) { _phantomTemplate = source; }

 protected:
  void OnCreate() override;
  void OnDestroy() override;
  virtual DragAndDropObjectSettings GetSettings();
  /// Null when the hint has no ghost.
  virtual DragAndDropPhantom* GetPhantom();
  virtual engine::vec3 GetTutorialWp() const { return Owner()->Position(); }

 private:
  engine::Injected<engine::Container> _container;
  DragAndDropTutorialType _type{};
  engine::Ref<engine::Template> _phantomTemplate;

  std::unique_ptr<DragAndDropPhantom> _phantom;
};

}  // namespace Gameplays::Tutorial
