// Things to try the village's props and villagers with, in a test scene.

#include "engine/data/codecs.h"
#include "engine/drawing/material.h"
#include "engine/drawing/renderer.h"
#include "engine/platform/input.h"
#include "engine/tween/tween.h"
#include "village/props/interactable_object.h"
#include "village/props/prop_events.h"
#include "village/villagers/roles/orderer_archetype.h"

namespace Debug {

using Quillet::Core::EventSystem::EventBus;

/// Shows a click by a new colour, and switches its prop off and on again.
class TestClickEventHandler : public Village::AbstractEventHandler, public Village::IClickHandler {
  REFLECTED(TestClickEventHandler)
 public:
  void Click() override {
    using engine::RandomFloat;
    _meshRenderer->OwnMaterial().SetColor({RandomFloat(0, 1), RandomFloat(0, 1), RandomFloat(0, 1), 1});
    _interactableObject->Raise(&Village::IStatusChangeHandler::SetInactive);
    _interactableObject->Raise(&Village::IStatusChangeHandler::SetActive);
  }

 private:
  engine::Ref<engine::MeshRenderer> _meshRenderer;
};
REFLECT(TestClickEventHandler, Village::AbstractEventHandler, _meshRenderer)

/// Yellow while a prop hovers over it, green once that has left, and red when it has taken one.
class TestDragTarget : public Village::AbstractTarget {
  REFLECTED(TestDragTarget)
 protected:
  void InteractInternal(EventBus&, engine::SceneObject& visual) override {
    engine::Tween::Move(&visual, Owner()->Position(), 0.25f);
    Paint({1, 0, 0, 1});
  }
  void OnHoverInternal() override { Paint({1, 235 / 255.0f, 4 / 255.0f, 1}); }
  void OnHoverOverInternal() override { Paint({0, 1, 0, 1}); }

 private:
  void Paint(const engine::Color& color) { _meshRenderer->OwnMaterial().SetColor(color); }

  engine::Ref<engine::MeshRenderer> _meshRenderer;
};
REFLECT(TestDragTarget, Village::AbstractTarget, _meshRenderer)

/// Sends the prop home again after a while.
class TestDragAndReturnTarget : public TestDragTarget {
  REFLECTED(TestDragAndReturnTarget)
 protected:
  void InteractInternal(EventBus& itemEventBus, engine::SceneObject& visual) override {
    TestDragTarget::InteractInternal(itemEventBus, visual);
    const auto sendHome = [&itemEventBus] {
      itemEventBus.RaiseEvent<Village::IGoToOriginPosHandler>(
          [](auto& handler) { handler.GoToOriginPosStartHandler(); });
    };
    // The bus lives as long as the prop, so the call ends with the prop.
    engine::Tween::Call(3, {&visual, sendHome}).SetClock(engine::TweenClock::Real);
  }
};
REFLECT(TestDragAndReturnTarget, TestDragTarget)

/// The key A makes a villager order.
class TestyScript : public engine::Component {
  REFLECTED(TestyScript)
 protected:
  void OnUpdate() override {
    if (engine::Input::KeyDown(engine::Key::A)) _archetype->MakeOrder();
  }

 private:
  engine::Ref<Village::OrdererArchetype> _archetype;
};
REFLECT(TestyScript, Component, _archetype)

}  // namespace Debug
