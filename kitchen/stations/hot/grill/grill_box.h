/*
 * Declares the grill's housing: its knob, needle, fire and glowing parts, and the places where
 * input and dragged products meet it. The getters only hand out scene references. The two
 * animations are separate calls, so the caller decides when heating follows the switch, usually
 * through the first one's callback.
 */
#pragma once

#include <vector>

#include "engine/container/services.h"
#include "engine/objects/component.h"
#include "engine/tween/tween.h"
#include "kitchen/stations/hot/grill/i_grill.h"

namespace engine {
class MeshRenderer;
class Particles;
}  // namespace engine
namespace Kitchen {
class KitchenSceneController;
}
namespace Sound {
class UniversalSFXHandler;
}

namespace Kitchen::SceneParts::HotProcessing {

class GrillBox : public engine::Component, public IGrillBox {
  REFLECTED(GrillBox)
 public:
  engine::Ref<InputManager::IInputItem> GrillInputItem() const override { return _grillInputItem; }
  engine::Ref<InputManager::IInputItem> GrillSwitcherInputItem() const override { return _grillSwitcherInputItem; }
  engine::Ref<Gameplays::DragNDrop::DragPlane> PlaceProductsDragPlane() const override {
    return _placeProductsDragPlane;
  }
  engine::Ref<Gameplays::DragNDrop::DropTarget> PlaceProductsDropTarget() const override {
    return _placeProductsDropTarget;
  }
  void SwitcherOnAnimation(engine::Action<> endCallback) override;
  void HeatOnAnimation(engine::Action<> endCallback) override;

 private:
  // Fades the glow of all the renderers from 0 to 1 evenly. The tween is returned so that the
  // caller can add a delay or a callback.
  engine::Tween GlowUp(std::vector<engine::Ref<engine::MeshRenderer>> renderers, float seconds);

  // Needed only to learn when the next step begins, so that the grill's sound can end.
  engine::Injected<KitchenSceneController> _sceneController;
  engine::Ref<InputManager::IInputItem> _grillInputItem, _grillSwitcherInputItem;
  engine::Ref<engine::SceneObject> _switcher;      // the knob; it turns about its z axis
  engine::Ref<engine::SceneObject> _hotIndicator;  // the needle; it turns about its y axis
  // Several renderers that glow as one, driven by a single tween; the coals are just one.
  std::vector<engine::Ref<engine::MeshRenderer>> _grillHotMetal;
  engine::Ref<engine::MeshRenderer> _grillHotCoals;
  engine::Ref<engine::Particles> _fireFx;
  engine::Ref<Gameplays::DragNDrop::DragPlane> _placeProductsDragPlane;
  engine::Ref<Gameplays::DragNDrop::DropTarget> _placeProductsDropTarget;
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;
};

}  // namespace Kitchen::SceneParts::HotProcessing
