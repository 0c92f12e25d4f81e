#pragma once

#include <unordered_map>
#include <vector>

#include "engine/animation/animator_controller.h"

namespace engine {

class Renderer;
class SceneObject;

/// Binds the tracks of a controller's clips to objects, and samples, blends and applies their values. A property
/// belongs to the animator only while a clip keys it. Then it gets its rest value once and is the game's again; the
/// animated object's own properties have no rest value and stay as the clip left them.
class AnimatedPose {
 public:
  struct Value {
    vec4 value{0};
    bool set = false;    // there is a value to blend with
    bool keyed = false;  // a clip has a share in it
  };
  using Values = std::vector<Value>;

  /// Finds what the controller's clips move, and keeps how it stands now for whatever a clip leaves alone.
  AnimatedPose(SceneObject& root, const AnimatorController& controller);

  const Values& Rest() const { return _rest; }
  /// Sets the values that the clip has tracks for.
  void Sample(Values& into, const AnimationClip& clip, float time) const;
  /// Blends towards other values.
  void Mix(Values& into, const Values& other, float weight) const;
  /// Takes what no clip keys as it stands now, so that a cross-fade starts where the game has put it.
  void CaptureUnkeyed(Values& into) const;
  void Show(const Values& values);

 private:
  struct Binding {
    AnimatedProperty property;
    Ref<SceneObject> object;
    Ref<Renderer> renderer;
    Ref<SceneObject> parent;  // that it had when it was bound
    bool keyed = false;       // when it was last shown
  };

  /// False for what is destroyed, or has been taken out from under its parent.
  bool IsPresent(const Binding& binding) const;
  vec4 Read(const Binding& binding) const;

  SceneObject& _root;
  std::vector<Binding> _bindings;
  Values _rest;
  std::unordered_map<const AnimationClip*, std::vector<int>> _tracks;  // the binding that each track moves, or -1
};

}  // namespace engine
