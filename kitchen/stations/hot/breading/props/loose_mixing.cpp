/*
 * Borrows a whisk for one plate, flies it in, lets it follow the finger, then flies it out and
 * returns it to its old parent. The settings given to Init name the whisk, its waypoints and its
 * movement zone. Show has to come before Movement and Hide, because it records the parent and
 * enables the zone on arrival. Hide disables the zone before the whisk leaves.
 */
#include "kitchen/stations/hot/breading/props/loose_mixing.h"

#include "app/scenes/scene_cameras.h"
#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/tween/tween.h"
#include "kitchen/stations/hot/common/fly_to.h"
#include "kitchen/stations/hot/common/follow_finger.h"

namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading::Loose::Mixing {

using engine::Action;
using Kitchen::SceneParts::HotProcessing::FlyTo;
using Kitchen::SceneParts::HotProcessing::FollowFinger;

REFLECT(LooseMixingWhiskSettings, void, _startWP, _showWP, _HideWP, _whiskMovementZone, _whiskMovementRadius)
REFLECT(LooseMixingWhiskAnimationObject, Component, _sceneCameras)

void LooseMixingWhiskAnimationObject::Show(Action<> onComplete) {
  engine::SceneObject& whisk = *_settings.Whisk;
  Owner()->SetActive(true);
  whisk.SetActive(true);
  // Read before the whisk is detached, as this is the sole record of where Dispose has to hang it.
  _whiskOldParent = whisk.Parent();
  whisk.SetParent(nullptr);
  whisk.SetPosition(_settings.StartWp()->Position());
  FlyTo(_settings.Whisk, *_settings.ShowWp(), {this, [this, onComplete] {
                                                 _settings.WhiskMovementZone()->SetEnabled(true);
                                                 onComplete();
                                               }});
}

void LooseMixingWhiskAnimationObject::Movement() {
  const engine::Collider& zone = *_settings.WhiskMovementZone();
  // The zone's object sets the height at which the whisk moves, so raising that object raises the
  // whisk.
  FollowFinger(*_settings.Whisk, *_sceneCameras->MainCamera().Camera(), zone, _settings.WhiskMovementRadius(),
               zone.Owner()->Position().y);
}

void LooseMixingWhiskAnimationObject::Hide(Action<> onComplete) {
  _settings.WhiskMovementZone()->SetEnabled(false);
  FlyTo(_settings.Whisk, *_settings.HideWp(), {this, [this, onComplete] {
                                                 // Runs before the callback, so a next step started
                                                 // there finds the whisk hidden and back under its
                                                 // parent, free to be borrowed again.
                                                 Dispose();
                                                 onComplete();
                                               }});
}

void LooseMixingWhiskAnimationObject::Dispose() {
  _settings.Whisk->SetActive(false);
  // Restores the parent only; nothing here moves the whisk back to where it was before Show.
  _settings.Whisk->SetParent(_whiskOldParent.Get());
  Owner()->SetActive(false);
}

}  // namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading::Loose::Mixing
