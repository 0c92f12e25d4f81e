#pragma once

#include <memory>

#include "engine/core/event.h"
#include "engine/objects/component.h"
#include "kitchen/core/products/i_interaction_element.h"

namespace engine {
class Animator;
}

/// Something that a hand can take and hold.
class IGrabbableElement : public IInteractionElement {
 public:
  /// How far the hand closes on it: see HandView::SetGrip.
  virtual float GripForce() const = 0;
  /// What moves into the hand and out of it.
  virtual engine::Ref<engine::SceneObject> ReparentRoot() const = 0;
  /// Where the hand is, and how it is turned, while it holds it.
  virtual engine::Ref<engine::SceneObject> HandWp() const = 0;
  virtual void ReactAtBeingGrabbed() = 0;
  virtual void ReactAtBeingReleased() = 0;
};

namespace Common::InteractionElement {

/// Says in a template where and how firmly the thing is held.
class BasicGrabbableElement : public engine::Component, public IGrabbableElement, public IIdProvider {
  REFLECTED(BasicGrabbableElement)
 public:
  std::string Id() const override { return "Grab"; }
  float GripForce() const override { return _gripForce; }
  engine::Ref<engine::SceneObject> ReparentRoot() const override { return _reparentRoot; }
  engine::Ref<engine::SceneObject> HandWp() const override { return _handWp; }
  void ReactAtBeingGrabbed() override {}
  void ReactAtBeingReleased() override {}

 private:
  float _gripForce = 1;
  engine::Ref<engine::SceneObject> _reparentRoot;
  engine::Ref<engine::SceneObject> _handWp;
};

/// A piece of meat, which starts to dangle once it is off the board.
class MeatGrabbableElement : public BasicGrabbableElement {
  REFLECTED(MeatGrabbableElement)
 public:
  void ReactAtBeingGrabbed() override;

 private:
  engine::Ref<engine::Animator> _animator;
};

/// Made in code, for a product or a tool that has no such component.
class SimpleGrabbableElement : public IGrabbableElement {
 public:
  SimpleGrabbableElement(engine::Ref<engine::SceneObject> reparentRoot, engine::Ref<engine::SceneObject> handWp,
                         float gripForce, engine::Action<> onGrabbed = {}, engine::Action<> onReleased = {});

  engine::Event<> OnGrabbed;
  engine::Event<> OnReleased;

  float GripForce() const override { return _gripForce; }
  engine::Ref<engine::SceneObject> ReparentRoot() const override { return _reparentRoot; }
  engine::Ref<engine::SceneObject> HandWp() const override { return _handWp; }
  void ReactAtBeingGrabbed() override { OnGrabbed(); }
  void ReactAtBeingReleased() override { OnReleased(); }

 private:
  float _gripForce;
  engine::Ref<engine::SceneObject> _reparentRoot;
  engine::Ref<engine::SceneObject> _handWp;
};

}  // namespace Common::InteractionElement

namespace Kitchen {

using ::Common::InteractionElement::BasicGrabbableElement;
using ::Common::InteractionElement::SimpleGrabbableElement;

/// A reference to an element that is safe to keep and to capture: it reads as none once a component is destroyed, and
/// it keeps alive an element that was made in code. Both kinds turn into one by themselves.
///
///     _hand->Grab(_knife, nullptr, 0.35f, false);
///     _grabber->Grab(SimpleGrabbableElement(product->Root(), product->HandWp(), 1), onComplete);
class GrabbableRef {
 public:
  GrabbableRef() = default;
  template <std::derived_from<IGrabbableElement> T>
  GrabbableRef(T* component) : _component(component) {}
  template <std::derived_from<IGrabbableElement> T>
  GrabbableRef(const engine::Ref<T>& component) : _component(component) {}
  template <std::derived_from<IGrabbableElement> T>
  GrabbableRef(std::shared_ptr<T> made) : _made(std::move(made)) {}
  GrabbableRef(SimpleGrabbableElement made) : _made(std::make_shared<SimpleGrabbableElement>(std::move(made))) {}

  IGrabbableElement* Get() const { return _made ? _made.get() : _component.Get(); }
  explicit operator bool() const { return Get() != nullptr; }
  /// Throws when there is none.
  IGrabbableElement* operator->() const { return _made ? _made.get() : &*_component; }

 private:
  engine::Ref<IGrabbableElement> _component;
  std::shared_ptr<IGrabbableElement> _made;
};

}  // namespace Kitchen
