/*
 * Lets one object at a time react to touch, through a lock that the objects share. A tap takes the
 * lock at once; a held object takes it when its countdown runs out, then follows the finger on a
 * level plane until Drop frees the lock and lowers it to the ground. Init must come before the
 * first touch, as it brings both the lock and the camera.
 */
#include "village/ambient/input_objects.h"

#include <stdexcept>

#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/physics/physics.h"
#include "engine/toolkit2d/ui_item.h"
#include "engine/tween/tween.h"
#include "engine/tween/tweens.h"

namespace Village {

using engine::vec3;

namespace {
constexpr float kInputRayLength = 200;  // metres
}

REFLECT(AbstractInputObject, Component)
REFLECT(InteractObjectInput, AbstractInputObject)
REFLECT(MoveObjectInput, AbstractInputObject, _beforeDragDuration, _lerpMod, _dragYPosition)

bool InputBlockHandler::TryInput(AbstractInputObject& object) {
  // CheckBlock is asked only while the lock is free, so a hold doesn't count down while another
  // object has it.
  if (!_blockInput && object.CheckBlock()) _blockInput = &object;
  // Also true when the lock is free and the object didn't want it, so callers can't take true to
  // mean that they hold it.
  return !_blockInput || _blockInput.Get() == &object;
}

void InputBlockHandler::UnlockInput(AbstractInputObject& object) {
  if (_blockInput.Get() == &object) _blockInput = nullptr;
}

void AbstractInputObject::Init(std::shared_ptr<InputBlockHandler> handler, engine::Camera& camera) {
  _inputHandler = std::move(handler);
  _camera = &camera;
}

InputBlockHandler& AbstractInputObject::InputHandler() const {
  if (!_inputHandler) throw std::logic_error("an input object was touched before its Init");
  return *_inputHandler;
}

void InteractObjectInput::OnStart() {
  const engine::Ref<engine::UiItem> item = Get<engine::UiItem>();
  item->OnClick += engine::Action<>{this, [this] { InputHandler().TryInput(*this); }};
}

bool MoveObjectInput::CheckBlock() {
  // With frames of 0.25 seconds, 0.6 falls to 0.35, 0.1 and -0.15: the third frame starts the
  // drag.
  _dur -= engine::Time::Delta();
  _isInput = _dur < 0;
  return _isInput;
}

void MoveObjectInput::OnStart() {
  _collider = Get<engine::BoxCollider>();
  _item = Get<engine::UiItem>();
  _item->OnDown += engine::Action{this, &MoveObjectInput::Grab};
  _item->OnRelease += engine::Action{this, &MoveObjectInput::Drop};
}

void MoveObjectInput::Grab() {
  _dur = _beforeDragDuration;
  const engine::Ray ray = FingerRay();
  _plane = engine::Plane::Through(_collider->Raycast(ray, kInputRayLength).point, engine::kUp);
  // Kept so that the object doesn't jump to put its origin under the finger.
  _offset = OnDragPlane(ray) - Owner()->Position();
}

void MoveObjectInput::OnUpdate() {
  // The order matters: TryInput may call CheckBlock, which refreshes the _isInput left from the
  // last hold before it is read.
  if (!_item->IsPressed() || !InputHandler().TryInput(*this) || !_isInput) return;
  // A tween from the last Drop may still be lowering the object and would pull against the drag.
  engine::Tweens::Kill(Owner());
  const vec3 candidate = OnDragPlane(FingerRay()) - _offset;
  const std::optional<float> height = StandingHeight(candidate);
  if (!height) return;
  const vec3 from = Owner()->Position(), to(candidate.x, *height + _dragYPosition, candidate.z);
  // The share grows with the distance: 2 metres away, with a frame of 0.02 seconds and _lerpMod 5,
  // it is 0.2, a step of 0.4 metres. The clamp prevents overshooting.
  const float share = glm::clamp(glm::distance(from, to) * engine::Time::Delta() * _lerpMod, 0.0f, 1.0f);
  Owner()->SetPosition(glm::mix(from, to, share));
}

void MoveObjectInput::Drop() {
  InputHandler().UnlockInput(*this);
  const vec3 place = Owner()->Position();
  if (const auto height = StandingHeight(place)) engine::Tween::Move(Owner(), {place.x, *height, place.z}, 0.3f);
}

engine::Ray MoveObjectInput::FingerRay() const {
  return _camera->ScreenRay(_item->HeldTouch().position);
}

vec3 MoveObjectInput::OnDragPlane(const engine::Ray& ray) const {
  const float slope = glm::dot(_plane.normal, ray.direction);
  // From 10 above the plane, looking straight down, the slope is -1 and the ray runs 10. A ray
  // almost parallel to the plane gives its own origin instead of dividing by nearly 0.
  return ray.At(std::abs(slope) < 1e-6f ? 0 : -_plane.SignedDistance(ray.origin) / slope);
}

std::optional<float> MoveObjectInput::StandingHeight(const vec3& place) const {
  // Starts at height 100 and reaches down to -100; ground outside that isn't found.
  const engine::Ray down{{place.x, kInputRayLength / 2, place.z}, -engine::kUp};
  const engine::Hit ground = engine::Physics::Raycast(down, engine::LayerMask::Of({GROUND_LAYER}), kInputRayLength);
  if (!ground) return std::nullopt;
  // Puts the bottom of the box on the ground: with its centre at 0 and a height of 1, the origin
  // stands 0.5 above it.
  return ground.point.y - _collider->Center().y + _collider->Size().y / 2;
}

}  // namespace Village
