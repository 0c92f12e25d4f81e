#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/animation/animation_clip.h"

namespace engine {

/// One clip of a state's 1D blend tree.
struct AnimatorMixedClip {
  REFLECTED_RECORD(AnimatorMixedClip)
  float at = 0;
  Ref<AnimationClip> clip;
};

struct AnimatorState {
  REFLECTED_RECORD(AnimatorState)
  std::string name;
  Ref<AnimationClip> clip;  // none: the pose that the scene file gave the object
  std::string next;         // the state after the clip's end; none: it holds its last pose, or loops
  float blend = 0;          // seconds on the way there

  // Numbers by name that shape the state.
  std::string speedBy;                   // how fast it plays
  std::string offsetBy;                  // the fraction of the clip by which it runs ahead: a crowd out of step
  std::string mixBy;                     // picks between `clips`
  std::vector<AnimatorMixedClip> clips;  // by `at`
};

struct AnimatorTransition {
  REFLECTED_RECORD(AnimatorTransition)
  std::vector<std::string> from;  // none: from any state
  std::string to;
  std::vector<std::string> when;  // all of these: "t_spin", "!b_walk", "f_speed > 0.5", "state == 2"
  float blend = 0;                // seconds
};

/// An animator's state machine: its states with their clips, its transitions and its parameters.
///
///     {"type": "engine.AnimatorController", "triggers": ["t_wave"], "bools": ["b_walk"], "numbers": {"f_grip": 0.5},
///      "states": [{"name": "Idle", "clip": "hand/idle"}, {"name": "Wave", "clip": "hand/wave", "next": "Idle"}],
///      "transitions": [{"to": "Wave", "when": ["t_wave"], "blend": 0.1}],
///      "poses": {"f_grip": "hand/grip"}}
class AnimatorController final : public Asset {
  REFLECTED(AnimatorController)
 public:
  static constexpr bool kKept = true;
  void OnLoaded() override;

  std::vector<std::string> triggers, bools;
  std::map<std::string, float> numbers;         // with what they start from
  std::vector<AnimatorState> states;            // the first one starts at every activation
  std::vector<AnimatorTransition> transitions;  // the first one that fits is taken
  /// Clips over all states whose time is the value of a number: 0.5 shows the pose between the keys at 0 and at 1.
  std::map<std::string, Ref<AnimationClip>> poses;

  // What the animator works with, made from the above: indices in place of names.
  struct Parameter {
    std::string name;
    int id;
    float start;
  };
  struct Condition {
    enum class Test { Set, NotSet, Above, Below, Equal };
    int parameter;
    Test test;
    float value;
  };
  struct Step {
    std::vector<int> from;
    int to;
    std::vector<Condition> when;
    float blend;
  };
  const std::vector<Parameter>& Parameters() const { return _parameters; }  // triggers first
  bool IsTrigger(int parameter) const { return parameter >= 0 && parameter < static_cast<int>(triggers.size()); }
  const std::vector<Step>& Steps() const { return _steps; }
  /// The index of a parameter or state, or -1.
  int FindParameter(std::string_view name) const;
  int FindState(std::string_view name) const;
  std::vector<const AnimationClip*> AllClips() const;

 private:
  Condition ReadCondition(const std::string& text) const;

  std::vector<Parameter> _parameters;
  std::vector<Step> _steps;
};

}  // namespace engine
