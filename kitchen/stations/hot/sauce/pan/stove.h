#pragma once

#include "engine/core/action.h"
#include "engine/objects/component.h"

namespace engine {
class Renderer;
}
namespace InputManager {
class BaseInputItem;
}

namespace Kitchen::SceneParts::HotProcessing::Sauce {

/// The stove's knob. It reports when it has turned.
class StoveTumbler : public engine::Component {
  REFLECTED(StoveTumbler)
 public:
  engine::Ref<InputManager::BaseInputItem> InputItem() const { return _inputItem; }
  void TurnOn(engine::Action<> callback = {}) { TurnTo(90, std::move(callback)); }
  void TurnOff(engine::Action<> callback = {}) { TurnTo(0, std::move(callback)); }

 private:
  void TurnTo(float degrees, engine::Action<> callback);

  engine::Ref<engine::SceneObject> _moveParent;
  engine::Ref<InputManager::BaseInputItem> _inputItem;
};

/// The lamp beside the knob.
class StoveIndicator : public engine::Component {
  REFLECTED(StoveIndicator)
 public:
  void TurnOn(engine::Action<> callback = {});
  void TurnOff(engine::Action<> callback = {});

 private:
  engine::Ref<engine::SceneObject> _offState, _onState;
};

/// The glowing burner and its flames.
class StoveHeater : public engine::Component {
  REFLECTED(StoveHeater)
 public:
  void HeatUp() { Show(true); }
  void HeatDown() { Show(false); }

 private:
  void Show(bool hot);

  engine::Ref<engine::Renderer> _heatSurface, _heatGlow;
};

/// The hob on which a hot sauce is cooked.
class Stove : public engine::Component {
  REFLECTED(Stove)
 public:
  engine::Ref<InputManager::BaseInputItem> InputItem() const { return _tumbler->InputItem(); }
  /// The knob turns, and then the lamp comes on.
  void TurnOn(engine::Action<> callback = {});
  /// The lamp goes out at once.
  void TurnOff();
  void HeatUp() { _stoveHeater->HeatUp(); }
  void HeatDown() { _stoveHeater->HeatDown(); }

 private:
  engine::Ref<StoveTumbler> _tumbler;
  engine::Ref<StoveIndicator> _indicator;
  engine::Ref<StoveHeater> _stoveHeater;
};

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
