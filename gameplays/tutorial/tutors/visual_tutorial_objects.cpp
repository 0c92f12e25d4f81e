/*
 * Connects hints placed in the scene with the tutors that draw them. ShowTutorial first lets the
 * base class dim the scene and lift the object's layers, then hands the controller's tutor a
 * supplier bound to this object. The tutor calls GetSettings through it at once and again before
 * each cycle, so positions are read afresh. HideTutorial goes through the base class in the same
 * way and then stops the tutor.
 */
#include "gameplays/tutorial/tutors/visual_tutorial_objects.h"

#include "app/logging/log_editor.h"
#include "engine/data/codecs.h"
#include "gameplays/tutorial/scheduler/shadow.h"
#include "gameplays/tutorial/scheduler/tutorial_controller.h"
#include "gameplays/tutorial/tutors/tutors.h"

namespace Gameplays::Tutorial {

REFLECT(TutorialRotationSettings, void, _autoRotation, _manualRotationZ)
REFLECT(AbstractVisualTutorialObject, AbstractTutorialObject, _repeatDelayTime, _withShadow, _rotationSettings,
        _additionalObjects)
REFLECT(TapTutorialObject, AbstractVisualTutorialObject, _offset)
REFLECT(MovingTapTutorialObject, TapTutorialObject)
REFLECT(SwypeTutorialObject, AbstractVisualTutorialObject, _type, _duration, _path, _easeType)
REFLECT(DragAndDropObject, AbstractVisualTutorialObject, _container, _type, _phantomTemplate)

namespace {
constexpr engine::Color kComplaintColor{1, 0, 0, 1};
}

void AbstractVisualTutorialObject::ShowTutorial() {
  if (!_withShadow) return AbstractTutorialObject::ShowTutorial();
  _tutorialController->Shadow()->Show();
  AbstractTutorialObject::ShowTutorial();
  // All layers are noted before any changes: a companion may hang below the object.
  _layers = {{Owner(), Owner()->Layer()}};
  for (const auto& object : _additionalObjects) {
    // Empty entries are left out here, so the loop below can follow each reference without a test.
    if (object) _layers.push_back({object, object->Layer()});
  }
  for (const Lifted& lifted : _layers) lifted.object->SetLayerRecursively(TutorialController::TutorialLayerName);
}

void AbstractVisualTutorialObject::HideTutorial() {
  if (!_withShadow) return AbstractTutorialObject::HideTutorial();
  // The base hide and the return of the layers are handed to the shadow as a callback, bound to
  // this object. Stopping the tutor is left to the derived class and doesn't depend on it.
  const auto finish = [this] {
    AbstractTutorialObject::HideTutorial();
    for (const Lifted& lifted : _layers) {
      // The whole subtree gets the layer noted for its root. Companions stand after the object in
      // the list, so one that hangs below it comes out right: with the object from layer 3 and the
      // companion from 5, the first pass sets both to 3 and the second puts the companion back to
      // 5. An object destroyed meanwhile is skipped.
      if (lifted.object) lifted.object->SetLayerRecursively(lifted.layer);
    }
  };
  _tutorialController->Shadow()->Hide({this, finish});
}

AbstractTutorialObjectSettings AbstractVisualTutorialObject::CommonSettings() const {
  if (!_rotationSettings.AutoRotation()) return {_repeatDelayTime, _rotationSettings.ManualRotationZ()};
  // A target at y = 1.5 leaves the hand at 0 degrees, and one at y = -2 turns it by 180. Exactly 0
  // counts as the lower half.
  return {_repeatDelayTime, TargetPosition().y > 0 ? 0.0f : 180.0f};
}

void TapTutorialObject::ShowTutorial() {
  AbstractVisualTutorialObject::ShowTutorial();
  _tutorialController->TapTutor()->Show({this, [this] { return GetSettings(); }});
}

void TapTutorialObject::HideTutorial() {
  AbstractVisualTutorialObject::HideTutorial();
  _tutorialController->TapTutor()->Hide();
}

TapTutorialObjectSettings TapTutorialObject::GetSettings() {
  return {CommonSettings(), TargetPosition() + _offset};
}

void MovingTapTutorialObject::OnUpdate() {
  TapTutorialObject::OnUpdate();
  // The tutor itself takes a new position only at the start of a cycle, so the hand is moved here
  // in between. The test keeps a hint that isn't showing from pulling the controller's tutor to
  // itself.
  if (IsShowed()) _tutorialController->TapTutor()->SetPosition(TargetPosition() + _offset);
}

void SwypeTutorialObject::OnCreate() {
  AbstractVisualTutorialObject::OnCreate();
  // With no flag set HasFlag is false for every kind, so neither hand, trail nor arrow would be
  // drawn. This only complains; the hint can still be shown and its cycles run.
  if (_type != SwypeTutorialType{}) return;
  // "no kind of hint is chosen for the Swype object ..., so it will not show its hint rightly"
  App::LogEditor("На тутоириальном Swype-объекте " + Owner()->Name() +
                     " не выбран не один тип отображения туториала, это приведет к тому что объект не будет корректно "
                     "отображать туториал",
                 kComplaintColor, this);
}

void SwypeTutorialObject::ShowTutorial() {
  AbstractVisualTutorialObject::ShowTutorial();
  _tutorialController->SwypeTutor()->Show({this, [this] { return GetSettings(); }});
}

void SwypeTutorialObject::HideTutorial() {
  AbstractVisualTutorialObject::HideTutorial();
  _tutorialController->SwypeTutor()->Hide();
}

SwypeTutorialObjectSettings SwypeTutorialObject::GetSettings() {
  std::vector<engine::vec3> path;
  for (const auto& point : _path) path.push_back(point->Position());
  // The braces fill the common part first and then the fields in the order they are declared, so a
  // change to the struct's order must be made here too. The target is the start, and the path
  // holds only what comes after it.
  return {CommonSettings(), _type, _duration, TargetPosition(), std::move(path), _easeType};
}

void DragAndDropObject::OnCreate() {
  AbstractVisualTutorialObject::OnCreate();
  if (_type != DragAndDropTutorialType{}) return;
  // "no kind of hint is chosen for the DragAndDrop object ..., so it will not show its hint rightly"
  App::LogEditor("На туториальном DragAndDrop-объекте " + Owner()->Name() +
                     " не выбран ни один тип отображения туториала. Это приведет к тому, что объект не будет корректно "
                     "отображать туториал",
                 kComplaintColor, this);
}

// The ghost hangs under the tutor, and would outlive its thing there.
void DragAndDropObject::OnDestroy() {
  // The unique_ptr frees only the wrapper, which merely refers to the scene object, so the object
  // is destroyed by hand.
  if (_phantom) engine::World::Destroy(_phantom->Instance().Get());
}

void DragAndDropObject::ShowTutorial() {
  AbstractVisualTutorialObject::ShowTutorial();
  _tutorialController->DragAndDropTutor()->Show({this, [this] { return GetSettings(); }});
}

void DragAndDropObject::HideTutorial() {
  AbstractVisualTutorialObject::HideTutorial();
  _tutorialController->DragAndDropTutor()->Hide();
}

DragAndDropObjectSettings DragAndDropObject::GetSettings() {
  // The time is the same for any distance, so a longer way is carried faster: 4 units go at 5
  // units a second.
  constexpr float kSecondsToCarry = 0.8f;
  // The start is passed as a supplier, which the tutor asks when it builds the cycle, while the
  // target is read right here.
  const Supplier<engine::vec3> start{this, [this] { return GetTutorialWp(); }};
  return {CommonSettings(), start, {TargetPosition()}, _type, GetPhantom(), kSecondsToCarry};
}

// The ghost is made at the first request and then reused by every cycle, so a template set after
// that has no effect on it. When no instance comes out, nothing is kept: the hint runs without a
// ghost, and the next cycle tries and warns again.
DragAndDropPhantom* DragAndDropObject::GetPhantom() {
  if (!HasFlag(_type, DragAndDropTutorialType::Phantom)) return nullptr;
  if (_phantom) return _phantom.get();
  if (engine::SceneObject* instance = _container->Instantiate(_phantomTemplate.Get())) {
    _phantom = std::make_unique<DragAndDropPhantom>(*instance);
  } else {
    engine::LogWarning(Owner()->Path(), " shows its hint without a ghost: give it a _phantomTemplate");
  }
  return _phantom.get();
}

}  // namespace Gameplays::Tutorial
