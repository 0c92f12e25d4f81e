#include "engine/animation/animated_pose.h"

#include <algorithm>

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

AnimatedPose::AnimatedPose(SceneObject& root, const AnimatorController& controller) {
  for (const AnimationClip* clip : controller.AllClips()) {
    std::vector<int>& indices = _tracks[clip];
    indices.clear();
    for (const AnimationTrack& track : clip->Tracks()) {
      const AnimatedProperty& property = track.Property();
      const auto known =
          std::find_if(_parts.begin(), _parts.end(), [&](const Part& p) { return p.property == property; });
      indices.push_back(static_cast<int>(known - _parts.begin()));
      if (known != _parts.end()) continue;
      Part part{property, property.path == "." ? &root : root.Find(property.path), nullptr};
      if (part.object && property.kind >= Kind::Color) part.renderer = part.object->Get<Renderer>();
      if (!part.object || (property.kind >= Kind::Color && !part.renderer)) {
        LogWarning(clip->AssetName().empty() ? controller.Place() : clip->Place(), " moves \"", property.path,
                   "\", but ", root.Path(), " has no such ", part.object ? "renderer" : "object", " below it");
        indices.back() = -1;
        continue;
      }
      _rest.push_back({Read(part), property.path != "."});
      _parts.push_back(std::move(part));
    }
  }
}

vec4 AnimatedPose::Read(const Part& part) const {
  const SceneObject& object = *part.object;
  const ShaderValueId id = part.property.value;
  switch (part.property.kind) {
    case Kind::Position:
      return vec4(object.LocalPosition(), 0);
    case Kind::Rotation:
      return FromQuat(object.LocalRotation());
    case Kind::Scale:
      return vec4(object.LocalScale(), 0);
    case Kind::Active:
      return vec4(object.ActiveSelf());
    case Kind::Color:
      if (const auto* sprite = dynamic_cast<const SpriteRenderer*>(part.renderer.Get())) {
        return FromColor(sprite->GetColor());
      }
      return FromColor(part.renderer->Values().GetColor("_Color", part.renderer->SharedMaterial().GetColor()));
    case Kind::RendererNumber:
      return vec4(part.renderer->Values().GetFloat(id, part.renderer->SharedMaterial().GetFloat(id)));
    case Kind::RendererColor:
      return FromColor(part.renderer->Values().GetColor(id, part.renderer->SharedMaterial().GetColor(id)));
  }
  return vec4(0);
}

void AnimatedPose::Sample(Values& into, const AnimationClip& clip, float time) const {
  const std::vector<int>& indices = _tracks.at(&clip);
  for (std::size_t i = 0; i < indices.size(); ++i) {
    if (indices[i] >= 0) into[static_cast<std::size_t>(indices[i])] = {clip.Tracks()[i].At(time), true};
  }
}

void AnimatedPose::Mix(Values& into, const Values& other, float part) const {
  for (std::size_t i = 0; i < into.size(); ++i) {
    Value& value = into[i];
    if (!value.set || !other[i].set) {
      value = other[i];
    } else if (_parts[i].property.kind == Kind::Rotation) {
      value.value = FromQuat(Between(ToQuat(value.value), ToQuat(other[i].value), part));
    } else {
      value.value = Between(value.value, other[i].value, part);
    }
  }
}

void AnimatedPose::Show(const Values& values) const {
  for (std::size_t i = 0; i < _parts.size(); ++i) {
    const Part& part = _parts[i];
    // What stands as it should is left alone: moving it again would cost the whole tree below it.
    const bool gone = !part.object || (part.property.kind >= Kind::Color && !part.renderer);
    if (!values[i].set || gone || Read(part) == values[i].value) continue;
    const vec4& value = values[i].value;
    switch (part.property.kind) {
      case Kind::Position:
        part.object->SetLocalPosition(vec3(value));
        break;
      case Kind::Rotation:
        part.object->SetLocalRotation(ToQuat(value));
        break;
      case Kind::Scale:
        part.object->SetLocalScale(vec3(value));
        break;
      case Kind::Active:
        part.object->SetActive(value.x > 0.5f);
        break;
      case Kind::Color:
        if (auto* sprite = dynamic_cast<SpriteRenderer*>(part.renderer.Get())) {
          sprite->SetColor(ToColor(value));
        } else {
          part.renderer->Values().SetColor("_Color", ToColor(value));
        }
        break;
      case Kind::RendererNumber:
        part.renderer->Values().SetFloat(part.property.value, value.x);
        break;
      case Kind::RendererColor:
        part.renderer->Values().SetColor(part.property.value, ToColor(value));
        break;
    }
  }
}

}  // namespace engine
