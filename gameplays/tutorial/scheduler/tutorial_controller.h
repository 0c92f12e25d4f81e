#pragma once

#include <vector>

#include "engine/container/container.h"
#include "engine/core/event.h"
#include "ui/popups/popup_id.h"
#include "ui/touch/abstract_button.h"

namespace engine {
class UiCamera;
}
namespace UI {
class PopupManager;
}

namespace Gameplays::Tutorial {

class AbstractTutorialObject;
class DragAndDropTutor;
class Shadow;
class SwypeTutor;
class TapTutor;

/// Schedules the hints of a scene whose things carry tutorial objects: it shows that of the first thing that has
/// waited too long, or of any after several wrong tries. The mini-games of the kitchen have TutorialController3D.
class TutorialController : public engine::Component, public engine::IInitializable, public engine::IDisposable {
  REFLECTED(TutorialController)
 public:
  using Interfaces = engine::Contracts<engine::IInitializable, engine::IDisposable>;
  static constexpr const char* TutorialLayerName = "Tutorial";  // what its own camera draws, over the scene

  engine::Event<> OnRightAction;
  engine::Event<> OnWrongAction;  // for a scene that wants wrong tries to restart the waits; WrongAction doesn't

  void Initialize() override;
  void Dispose() override;

  virtual void RegisterForTutorial(AbstractTutorialObject* object);
  /// Its hint, if shown, stays until the next hide.
  virtual void UnregisterFromTutorial(AbstractTutorialObject* object);
  /// After wrong actions nobody needs to have waited.
  virtual void StartTutorial(bool isWrongAction);
  virtual void HideTutorial();

  /// Hides the hint; all waits start over.
  void RightAction();
  void WrongAction();
  /// Hides the hint for half a second.
  void BreakAction();

  bool TutorialEnabled() const { return _tutorialEnabled; }
  void SetTutorialEnabled(bool enabled);
  bool Paused() const { return _pauseTimer > 0; }
  /// Whether time counts as waiting now.
  bool IsTimerActive() const;
  int WrongActionsCount = 3;
  bool EnabledWithPopups = false;

  // Its camera follows the one that shows the hinted thing, so that hand and thing lie on one another.
  bool IsSyncCameras() const { return _isSyncCameras; }
  void SetIsSyncCameras(bool sync);
  void SyncCameraFrom(const engine::SceneObject& object);
  void ResetCamera();

  engine::Ref<Tutorial::Shadow> Shadow() const { return _shadow; }
  engine::Ref<Tutorial::TapTutor> TapTutor() const { return _tapTutor; }
  engine::Ref<Tutorial::DragAndDropTutor> DragAndDropTutor() const { return _dragAndDropTutor; }
  engine::Ref<Tutorial::SwypeTutor> SwypeTutor() const { return _swypeTutor; }

 protected:
  void OnUpdate() override;

 private:
  void OnPopupShow(UI::PopupId) { RightAction(); }

  engine::Injected<UI::PopupManager> _popupManager;
  bool _tutorialEnabled = true;
  engine::Ref<Tutorial::Shadow> _shadow;
  engine::Ref<Tutorial::TapTutor> _tapTutor;
  engine::Ref<Tutorial::DragAndDropTutor> _dragAndDropTutor;
  engine::Ref<Tutorial::SwypeTutor> _swypeTutor;
  bool _isSyncCameras = true;
  engine::Ref<engine::UiCamera> _tutorialCamera;

  engine::Ref<engine::UiCamera> _syncTargetCamera;
  engine::Ref<AbstractTutorialObject> _currentTutorialObject;
  std::vector<engine::Ref<AbstractTutorialObject>> _tutorialObjects;
  int _wrongActionsCounter = 0;
  float _pauseTimer = 0;
};

/// Lies behind the things of a scene: a tap that misses them all is a wrong action.
class TutorialWrongActionButton : public UI::AbstractButton {
  REFLECTED(TutorialWrongActionButton)
 protected:
  void ButtonAction() override { _tutorialController->WrongAction(); }

 private:
  engine::Injected<TutorialController> _tutorialController;
};

/// Gives a scene its TutorialController.
class TutorialInstaller : public engine::Installer {
  REFLECTED(TutorialInstaller)
 public:
  void InstallBindings(engine::Container& container) override;

 private:
  engine::Ref<engine::Template> _tutorialController;
};

}  // namespace Gameplays::Tutorial
