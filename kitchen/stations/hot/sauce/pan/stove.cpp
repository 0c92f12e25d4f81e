/*
 * Turns a stove's knob, lamp and burner on and off, with Stove putting them in order. Turning on
 * is a chain: the callback travels from the knob through the lamp and back to the caller. Turning
 * off starts both and waits for neither, and the burner takes part in neither, since it changes
 * only through HeatUp and HeatDown.
 */
#include "kitchen/stations/hot/sauce/pan/stove.h"

#include "engine/data/codecs.h"
#include "engine/drawing/renderer.h"
#include "engine/objects/scene_object.h"
#include "engine/tween/tween.h"
#include "gameplays/input/base_input_item.h"

namespace Kitchen::SceneParts::HotProcessing::Sauce {

using engine::Action;

REFLECT(StoveTumbler, Component, _moveParent, _inputItem)
REFLECT(StoveIndicator, Component, _offState, _onState)
REFLECT(StoveHeater, Component, _heatSurface, _heatGlow)
REFLECT(Stove, Component, _tumbler, _indicator, _stoveHeater)

void StoveTumbler::TurnTo(float degrees, Action<> callback) {
  // The angle is a target, 90 for on and 0 for off, so a repeated call doesn't turn the knob
  // further.
  engine::Tween::RotateLocal(_moveParent, engine::vec3(0, degrees, 0), 0.5f).OnComplete(std::move(callback));
}

void StoveIndicator::TurnOn(Action<> callback) {
  _offState->SetActive(false);
  _onState->SetActive(true);
  callback();
}

void StoveIndicator::TurnOff(Action<> callback) {
  _onState->SetActive(false);
  _offState->SetActive(true);
  callback();
}

void StoveHeater::Show(bool hot) {
  _heatSurface->Owner()->SetActive(hot);
  _heatGlow->Owner()->SetActive(hot);
}

void Stove::TurnOn(Action<> callback) {
  _tumbler->TurnOn({this, [this, callback] { _indicator->TurnOn(callback); }});
}

void Stove::TurnOff() {
  _tumbler->TurnOff();
  _indicator->TurnOff();
}

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
