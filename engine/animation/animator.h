#pragma once

#include <memory>
#include <string_view>

#include "engine/animation/animated_pose.h"
#include "engine/animation/animator_controller.h"
#include "engine/objects/component.h"

namespace engine {

class Frame;

/// The interned name of an animator's parameter. Made once and kept, it saves the search by text:
///
///     static const AnimatorParameter kSpin = "t_spin";
struct AnimatorParameter {
  AnimatorParameter(std::string_view name);
  AnimatorParameter(const char* name) : AnimatorParameter(std::string_view(name)) {}
  AnimatorParameter(const std::string& name) : AnimatorParameter(std::string_view(name)) {}
  explicit AnimatorParameter(int hash) : id(hash) {}

  int id;  // the same for the same name
};

/// Plays the clips of a controller on its object and what lies below. Switching the object on starts it afresh, with
/// the first state and all parameters as they start; what is told to it while the object is off is lost. Switching only
/// the component off holds it where it is: Update then shows what was told meanwhile.
///
///     _animator->SetTrigger("t_spin");
///     _animator->SetFloat(kGrip, 1.65f);
class Animator final : public Component {
  REFLECTED(Animator)
 public:
  /// Stays set until a transition uses it.
  void SetTrigger(AnimatorParameter trigger) { Set(trigger, 1); }
  void SetBool(AnimatorParameter parameter, bool value) { Set(parameter, value); }
  void SetInt(AnimatorParameter parameter, int value) { Set(parameter, static_cast<float>(value)); }
  void SetFloat(AnimatorParameter parameter, float value) { Set(parameter, value); }
  bool GetBool(AnimatorParameter parameter) const { return Get(parameter) != 0; }
  int GetInt(AnimatorParameter parameter) const { return static_cast<int>(Get(parameter)); }
  float GetFloat(AnimatorParameter parameter) const { return Get(parameter); }

  /// Moves on at once and shows the pose. 0 seconds: only what was told since.
  void Update(float seconds);
  /// Back to the first state and to what all parameters start from. The next update shows it.
  void Rebind();

  /// Starts the new controller afresh.
  void SetController(Ref<AnimatorController> controller);
  Ref<AnimatorController> Controller() const { return _controller; }

  /// Seconds of the clip that plays, and whether it has not come to its end yet.
  float ClipLength() const;
  bool IsPlaying() const;

  /// Every track must find its object, and every clip event its method.
  void CheckData(const std::string& file) const override;

 protected:
  void OnEnable() override;
  void OnDisable() override;

 private:
  friend class Animators;

  void Set(AnimatorParameter parameter, float value);
  float Get(AnimatorParameter parameter) const;
  float NumberOr(const std::string& parameter, float usual) const;

  /// Whether it can play now; starts it afresh where its object was switched on since.
  bool Prepare();
  void StartAfresh();
  void Enter(int state, float blend);
  /// Takes a transition whose conditions are met.
  bool TakeTransition();
  /// Moves on in time and notes the events on the way.
  void Advance(float seconds, std::vector<const AnimationEvent*>& due);
  void Show();
  void Call(const AnimationEvent& event);

  /// The two clips of the state's 1D blend tree that count at present, and the weight of the second one.
  struct BlendPair {
    const AnimationClip* first = nullptr;
    const AnimationClip* second = nullptr;
    float weight = 0;
  };
  BlendPair Clips() const;
  /// The clip that gives the state its length and events; null when it has none.
  const AnimationClip* MainClip() const;
  const AnimatorState& State() const { return _controller->states[static_cast<std::size_t>(_state)]; }

  Ref<AnimatorController> _controller;

  std::unique_ptr<AnimatedPose> _pose;
  std::vector<float> _parameters;  // as the controller lists them
  std::uint32_t _activation = 0;   // of its object, in which it was started
  int _starts = 0;                 // how often it was started afresh

  int _state = 0;
  float _time = 0;      // in the clip
  bool _ended = false;  // it has come to the clip's end, and its last events were called
  float _blend = 0;     // seconds of the cross-fade from the last state's pose
  float _blended = 0;   // and how many of them are over

  AnimatedPose::Values _shown, _from, _other;
};

/// The engine's module: moves all running animators on, after the tweens.
class Animators {
 public:
  explicit Animators(Frame& frame);
  ~Animators();
};

}  // namespace engine
