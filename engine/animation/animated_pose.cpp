/*
 * Turns clip tracks into values and writes them to scene objects and renderers. The constructor
 * gives each distinct property it finds one binding, whose index is also its place in _rest and in
 * a Values list, so such lists must be as long as _bindings. A copy of Rest has the right length
 * to sample into. Mix blends two lists, and Show writes one and notes what was keyed, which the
 * next Show and CaptureUnkeyed read.
 */
#include "engine/animation/animated_pose.h"

#include <algorithm>
#include <utility>

#include "engine/core/log.h"
#include "engine/drawing/material.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/objects/scene_object.h"
#include "engine/tween/motion.h"

namespace engine {
namespace {

using Kind = AnimatedProperty::Kind;

vec4 FromQuat(const quat& turn) {
  return {turn.x, turn.y, turn.z, turn.w};
}
// The quat constructor takes w first, while the vec4 keeps it last.
quat ToQuat(const vec4& value) {
  return quat(value.w, value.x, value.y, value.z);
}
vec4 FromColor(const Color& color) {
  return {color.r, color.g, color.b, color.a};
}
Color ToColor(const vec4& value) {
  return {value.x, value.y, value.z, value.w};
}

}  // namespace

AnimatedPose::AnimatedPose(SceneObject& root, const AnimatorController& controller) : _root(root) {
  for (const AnimationClip* clip : controller.AllClips()) {
    std::vector<int>& indices = _tracks[clip];
    // A clip that the controller lists twice would otherwise collect its indices twice and no
    // longer match its tracks one to one.
    indices.clear();
    for (const AnimationTrack& track : clip->Tracks()) {
      const AnimatedProperty& property = track.Property();
      const auto known =
          std::find_if(_bindings.begin(), _bindings.end(), [&](const Binding& p) { return p.property == property; });
      // For a new property this is the size of _bindings, the index it gets once it is pushed
      // below: with 4 known, the fifth gets 4.
      indices.push_back(static_cast<int>(known - _bindings.begin()));
      if (known != _bindings.end()) continue;
      Binding binding{property, property.path == "." ? &root : root.Find(property.path), nullptr};
      // Kinds from Color on live on a renderer, so this test rests on the order of the enum.
      if (binding.object && property.kind >= Kind::Color) binding.renderer = binding.object->Get<Renderer>();
      if (!binding.object || (property.kind >= Kind::Color && !binding.renderer)) {
        LogWarning(clip->AssetName().empty() ? controller.DebugName() : clip->DebugName(), " moves \"", property.path,
                   "\", but ", root.Path(), " has no such ", binding.object ? "renderer" : "object", " below it");
        // The track keeps its place in the list, but Sample skips it.
        indices.back() = -1;
        continue;
      }
      binding.parent = binding.object->Parent();
      // Both lists grow together to keep their indices equal. The second field is set: it is false
      // for the root's own properties, so they have no rest value to return to.
      _rest.push_back({Read(binding), property.path != "."});
      _bindings.push_back(std::move(binding));
    }
  }
}

bool AnimatedPose::IsPresent(const Binding& binding) const {
  const SceneObject* object = binding.object.Get();
  if (!object || (binding.property.kind >= Kind::Color && !binding.renderer)) return false;
  // The second test catches a parent that was itself moved out of the root with the object still
  // below it.
  return object == &_root || (object->IsInside(binding.parent.Get()) && binding.parent->IsInside(&_root));
}

vec4 AnimatedPose::Read(const Binding& binding) const {
  const SceneObject& object = *binding.object;
  const ShaderValueId id = binding.property.value;
  // Values take the form that AnimationTrack::At gives, such as a quaternion for a rotation and 1
  // for active, so that Show can compare the two directly.
  switch (binding.property.kind) {
    case Kind::Position:
      return vec4(object.LocalPosition(), 0);
    case Kind::Rotation:
      return FromQuat(object.LocalRotation());
    case Kind::Scale:
      return vec4(object.LocalScale(), 0);
    case Kind::Active:
      return vec4(object.ActiveSelf());
    case Kind::Color:
      if (const auto* sprite = dynamic_cast<const SpriteRenderer*>(binding.renderer.Get())) {
        return FromColor(sprite->GetColor());
      }
      return FromColor(binding.renderer->Values().GetColor("_Color", binding.renderer->SharedMaterial().GetColor()));
    case Kind::RendererNumber:
      return vec4(binding.renderer->Values().GetFloat(id, binding.renderer->SharedMaterial().GetFloat(id)));
    case Kind::RendererColor:
      return FromColor(binding.renderer->Values().GetColor(id, binding.renderer->SharedMaterial().GetColor(id)));
  }
  return vec4(0);
}

void AnimatedPose::Sample(Values& into, const AnimationClip& clip, float time) const {
  const std::vector<int>& indices = _tracks.at(&clip);
  for (std::size_t i = 0; i < indices.size(); ++i) {
    if (indices[i] >= 0) into[static_cast<std::size_t>(indices[i])] = {clip.Tracks()[i].At(time), true, true};
  }
}

void AnimatedPose::Mix(Values& into, const Values& other, float weight) const {
  for (std::size_t i = 0; i < into.size(); ++i) {
    Value& value = into[i];
    value.keyed = value.keyed || other[i].keyed;
    // Without a value on both sides there is nothing to blend, so the other entry is taken whole,
    // whatever the weight.
    if (!value.set || !other[i].set) {
      value = other[i];
    } else if (_bindings[i].property.kind == Kind::Rotation) {
      value.value = FromQuat(Between(ToQuat(value.value), ToQuat(other[i].value), weight));
    } else {
      value.value = Between(value.value, other[i].value, weight);
    }
  }
}

void AnimatedPose::CaptureUnkeyed(Values& into) const {
  for (std::size_t i = 0; i < into.size(); ++i) {
    // The binding's flag is what the last Show noted, so a property that a clip was driving keeps
    // its value from the list.
    if (into[i].set && !_bindings[i].keyed && IsPresent(_bindings[i])) into[i].value = Read(_bindings[i]);
  }
}

void AnimatedPose::Show(const Values& values) {
  for (std::size_t i = 0; i < _bindings.size(); ++i) {
    Binding& binding = _bindings[i];
    // The flag is stored before a test can skip the binding. The first Show after the last keyed
    // one still writes, which brings the rest value back; the next finds both flags false and
    // leaves the property to the game.
    const bool wasKeyed = std::exchange(binding.keyed, values[i].keyed);
    if (!values[i].set || !(wasKeyed || binding.keyed) || !IsPresent(binding)) continue;
    // What stands as it should is left alone: moving it again would cost the whole tree below it.
    if (Read(binding) == values[i].value) continue;
    const vec4& value = values[i].value;
    switch (binding.property.kind) {
      case Kind::Position:
        binding.object->SetLocalPosition(vec3(value));
        break;
      case Kind::Rotation:
        binding.object->SetLocalRotation(ToQuat(value));
        break;
      case Kind::Scale:
        binding.object->SetLocalScale(vec3(value));
        break;
      case Kind::Active:
        // Blending can leave a flag between 0 and 1: 0.6 shows the object, 0.5 hides it.
        binding.object->SetActive(value.x > 0.5f);
        break;
      case Kind::Color:
        if (auto* sprite = dynamic_cast<SpriteRenderer*>(binding.renderer.Get())) {
          sprite->SetColor(ToColor(value));
        } else {
          binding.renderer->Values().SetColor("_Color", ToColor(value));
        }
        break;
      case Kind::RendererNumber:
        binding.renderer->Values().SetFloat(binding.property.value, value.x);
        break;
      case Kind::RendererColor:
        binding.renderer->Values().SetColor(binding.property.value, ToColor(value));
        break;
    }
  }
}

}  // namespace engine
