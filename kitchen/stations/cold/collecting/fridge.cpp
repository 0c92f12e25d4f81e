/*
 * Fills the fridge with its two product sets, swings its doors and keeps the contents active only
 * while they can be seen. All four door moves go through SwingDoors(), which shows the contents
 * before opening and hides them after closing. The methods around it add the cold mist, the sounds
 * and the jolt of the slam. LoadSets() also needs the contents active for a moment, and
 * _contentsShown tells it which state to put back.
 */
#include "kitchen/stations/cold/collecting/fridge.h"

#include "engine/cameras/impulse_source.h"
#include "engine/data/codecs.h"
#include "engine/effects/particles.h"
#include "engine/tween/tweens.h"
#include "kitchen/games/collecting_with_list/product_set.h"
#include "sound/players/collecting_players.h"

namespace Kitchen::SceneParts::Collecting {

REFLECT(Fridge, Component, _shelvesProductSetRoot, _doorProductSetRoot, _doorL, _doorR, _doorCurve, _shakeImpulse,
        _shakeForce, _coldFx, _sFXHandler, _contents, PlaySFX, StopSFX)

namespace {
constexpr float kDoorsOpenDegrees = 100;
}

void Fridge::LoadSets(const LoadFridgeProductSet& loadDoorSet, const LoadFridgeProductSet& loadShelvesSet,
                      App::BurgerId burgerId) {
  const bool shown = _contentsShown;
  ShowContents(true);  // a set finds its products when it wakes up
  _doorSet = loadDoorSet ? loadDoorSet(burgerId, _doorProductSetRoot.Get()) : nullptr;
  _shelvesSet = loadShelvesSet ? loadShelvesSet(burgerId, _shelvesProductSetRoot.Get()) : nullptr;
  // A shut fridge hides its contents again, while one that is stocked with open doors goes on
  // showing them.
  ShowContents(shown);
}

template <class Easing>
void Fridge::SwingDoors(bool open, float time, const Easing& easing) {
  const float degrees = open ? kDoorsOpenDegrees : 0;
  if (open) ShowContents(true);
  // The hinges turn in mirror image: opening takes the left to 100 degrees and the right to -100,
  // and closing brings both to 0.
  for (const auto& [door, yaw] : {std::pair(_doorL, degrees), std::pair(_doorR, -degrees)}) {
    // A closing move left running would end by hiding the contents of a fridge that is being
    // opened again.
    engine::Tweens::Kill(door.Get());
    engine::Tween::RotateLocal(door, engine::vec3(0, yaw, 0), time).SetEase(easing).OnComplete({this, [this, open] {
                                                                                                  ShowContents(open);
                                                                                                }});
  }
}

void Fridge::ShowContents(bool shown) {
  _contentsShown = shown;
  for (const auto& object : _contents) object->SetActive(shown);
}

void Fridge::OpenDoors(float time) {
  SwingDoors(true, time, _doorCurve);
  _coldFx->Play();
  PlaySFX(Sound::FridgeSFXPlayer::DoorOpen);
  // The loop sounds until CloseDoors() stops it. CloseDoorsCalmly() does not, so a loud opening
  // goes with a loud closing.
  PlaySFX(Sound::FridgeSFXPlayer::DroneLoop);
}

void Fridge::OpenDoorsCalmly(float time) {
  SwingDoors(true, time, engine::Ease::InOutSine);
  _coldFx->Play();
}

void Fridge::CloseDoors(float time) {
  CloseDoorsCalmly(time);
  // The jolt comes shortly before the doors are shut: after 0.24 seconds for a slam of 0.3.
  engine::Tween::Call(0.8f * time, {this, [this] { _shakeImpulse->Generate(_shakeForce); }});
  PlaySFX(Sound::FridgeSFXPlayer::DoorClose);
  StopSFX(Sound::FridgeSFXPlayer::DroneLoop);
}

void Fridge::CloseDoorsCalmly(float time) {
  SwingDoors(false, time, engine::Ease::InCubic);
}

void Fridge::PlaySFX(const std::string& sfxName) {
  _sFXHandler->PlaySFX(sfxName);
}

void Fridge::StopSFX(const std::string& sfxName) {
  _sFXHandler->StopSFX(sfxName);
}

}  // namespace Kitchen::SceneParts::Collecting
