/*
 * Runs one hint at a time for the tutorial objects that register with it. While enabled and not
 * paused, OnUpdate looks for one that has waited long enough; WrongAction looks without regard to
 * waiting once enough misses have added up. The chosen object stays in _currentTutorialObject
 * until HideTutorial, to which right actions, breaks, popups and switching off all lead. Meanwhile
 * the tutorial camera copies the camera that sees the hinted object, and the tutors scale with its
 * zoom.
 */
#include "gameplays/tutorial/scheduler/tutorial_controller.h"

#include "app/helpers/list_extensions.h"
#include "app/helpers/transform_extensions.h"
#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/toolkit2d/ui_camera.h"
#include "engine/toolkit2d/ui_touches.h"
#include "gameplays/tutorial/scheduler/shadow.h"
#include "gameplays/tutorial/scheduler/tutorial_object.h"
#include "gameplays/tutorial/tutors/tutors.h"
#include "ui/popups/popup_manager.h"

namespace Gameplays::Tutorial {

REFLECT(TutorialController, Component, _popupManager, _tutorialEnabled, _shadow, _tapTutor, _dragAndDropTutor,
        _swypeTutor, _isSyncCameras, _tutorialCamera, RightAction, WrongAction, BreakAction)
REFLECT(TutorialWrongActionButton, UI::AbstractButton, _tutorialController)
REFLECT(TutorialInstaller, Installer, _tutorialController)

void TutorialController::Initialize() {
  _popupManager->OnPopupShow += {this, &TutorialController::OnPopupShow};
}

void TutorialController::Dispose() {
  if (_popupManager) _popupManager->OnPopupShow -= {this, &TutorialController::OnPopupShow};
}

void TutorialController::RegisterForTutorial(AbstractTutorialObject* object) {
  _tutorialObjects.emplace_back(object);
}

void TutorialController::UnregisterFromTutorial(AbstractTutorialObject* object) {
  App::ListExtensions::RemoveFirst(_tutorialObjects, [&](const auto& one) { return one == object; });
}

void TutorialController::StartTutorial(bool isWrongAction) {
  if (_currentTutorialObject) return;
  // The objects are asked in the order in which they registered, and the first that is ready wins.
  // After wrong actions the argument is false, so the waiting time is not looked at.
  const auto found = std::find_if(_tutorialObjects.begin(), _tutorialObjects.end(),
                                  [&](const auto& one) { return one && one->GetIsAvailable(!isWrongAction); });
  if (found == _tutorialObjects.end()) return;
  const engine::Ref<AbstractTutorialObject> object = *found;
  _wrongActionsCounter = 0;
  _currentTutorialObject = object;
  object->ShowCallback = {this, [this, object] { SyncCameraFrom(*object->TutorialTarget()); }};
  object->ShowTutorial();
}

void TutorialController::HideTutorial() {
  // Cleared before the callbacks run, so that a handler that ends up here again finds nothing to
  // hide.
  const engine::Ref<AbstractTutorialObject> object = std::exchange(_currentTutorialObject, nullptr);
  if (!object) return;
  object->HideCallback = {this, &TutorialController::ResetCamera};
  object->HideTutorial();
}

void TutorialController::RightAction() {
  HideTutorial();
  _wrongActionsCounter = 0;
  // Tutorial objects set their timers back on this, so none is due again right after the hide.
  OnRightAction();
}

void TutorialController::WrongAction() {
  // With a count of 3, two wrong actions return here and the third asks for a hint. The counter
  // then starts over even if no hint is found.
  if (++_wrongActionsCounter < WrongActionsCount) return;
  _wrongActionsCounter = 0;
  StartTutorial(true);
}

void TutorialController::BreakAction() {
  HideTutorial();
  // Unlike RightAction this raises no event, so the waits stand and a hint that was due can return
  // once the pause is over.
  _pauseTimer = 0.5f;
}

void TutorialController::SetTutorialEnabled(bool enabled) {
  _tutorialEnabled = enabled;
  if (!enabled) HideTutorial();
}

bool TutorialController::IsTimerActive() const {
  return _tutorialEnabled && (EnabledWithPopups || !_popupManager->IsAnyPopupsOpened());
}

void TutorialController::SetIsSyncCameras(bool sync) {
  if (!sync) {
    App::TransformExtensions::SetLocalXY(*_tutorialCamera->Owner(), engine::vec2(0));
    _tutorialCamera->SetZoomFactor(1);
    _tutorialCamera->SetCurrentAutoScale(engine::AutoScale::FitVisible);
  }
  _isSyncCameras = sync;
}

void TutorialController::SyncCameraFrom(const engine::SceneObject& object) {
  if (!_isSyncCameras) return;
  _syncTargetCamera = engine::UiTouches::Current().CameraOf(object);
  if (!_syncTargetCamera) return;
  _tutorialCamera->SetNativeResolution(_syncTargetCamera->NativeResolution());
  _tutorialCamera->SetOverrides(_syncTargetCamera->Overrides());
}

void TutorialController::ResetCamera() {
  if (_isSyncCameras) _syncTargetCamera = nullptr;
}

void TutorialController::OnUpdate() {
  if (!_tutorialEnabled) return;
  if (Paused()) {
    _pauseTimer -= engine::Time::Delta();
  } else {
    StartTutorial(false);
  }
  if (!_isSyncCameras || !_syncTargetCamera) return;
  const float zoom = _syncTargetCamera->ZoomFactor();
  // Copied every frame, since the camera may move or zoom while the hint shows; resolution and
  // overrides were taken once, in SyncCameraFrom.
  _tutorialCamera->Owner()->SetPosition(_syncTargetCamera->Owner()->Position());
  _tutorialCamera->SetZoomFactor(zoom);
  _tapTutor->SyncScale(zoom);
  _dragAndDropTutor->SyncScale(zoom);
  _swypeTutor->SyncScale(zoom);
}

void TutorialInstaller::InstallBindings(engine::Container& container) {
  container.BindInterfacesAndSelf<TutorialController>().FromTemplate(_tutorialController).Eager();
}

}  // namespace Gameplays::Tutorial
