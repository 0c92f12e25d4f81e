#pragma once

#include <unordered_map>
#include <vector>

#include "engine/animation/animator_controller.h"

namespace engine {

class Renderer;
class SceneObject;

/// How one moment of a clip looks: a value for each property. The animated object's own place belongs to the game, so
/// its properties are only set while a clip has a track for them.
class AnimatedPose {
 public:
  struct Value {
    vec4 value{0};
    bool set = false;
  };
  using Values = std::vector<Value>;

  /// Finds what the controller's clips move, and keeps how it stands now for whatever a clip leaves alone.
  AnimatedPose(SceneObject& root, const AnimatorController& controller);

  const Values& Rest() const { return _rest; }
  /// Sets the values that the clip has tracks for.
  void Sample(Values& into, const AnimationClip& clip, float time) const;
  /// Goes a part of the way to other values.
  void Mix(Values& into, const Values& other, float part) const;
  void Show(const Values& values) const;

 private:
  struct Part {
    AnimatedProperty property;
    Ref<SceneObject> object;
    Ref<Renderer> renderer;
  };

  vec4 Read(const Part& part) const;

  std::vector<Part> _parts;
  Values _rest;
  std::unordered_map<const AnimationClip*, std::vector<int>> _tracks;  // the part that each track moves, or -1
};

}  // namespace engine
