#pragma once

#include <cstdint>
#include <functional>

#include "engine/core/action.h"
#include "engine/core/curve.h"
#include "engine/tween/ease.h"
#include "engine/tween/motion.h"
#include "engine/tween/path.h"

namespace engine {

class SceneObject;
class Sequence;
struct TweenRecord;

enum class TweenClock {
  Game,  // stands still while the time scale is 0
  Real,
  Physics,  // game time, moved on in each physics step instead of the frame: for what pushes bodies
};

inline constexpr int kEndless = -1;

/// How a tween runs; set through its handle.
struct TweenSettings {
  float delay = 0;
  float overshoot = kOvershoot;
  int loops = 1;
  Ease ease = kDefaultEase;
  TweenClock clock = TweenClock::Game;
  bool easeChosen = false;
  bool yoyo = false;
  bool relative = false;
  bool speedBased = false;
  bool paused = false;
};

/// What a tween tells about itself.
struct TweenHooks {
  Action<> onStart, onUpdate, onComplete, onEnd;
};

/// A hold on something that runs. It may be kept for good: once the tween has ended, every call does nothing.
class TweenHandle {
 public:
  /// Until it has completed or was killed.
  bool IsActive() const { return Find() != nullptr; }
  bool IsPlaying() const;  // active and not paused
  explicit operator bool() const { return IsActive(); }

  void Pause() const;
  void Resume() const;
  /// From its start values on, with its delay.
  void Restart() const;
  /// Runs to its end at once, with all callbacks on the way. An endless one can only be killed.
  void Complete() const;
  /// Stops it where it is. It doesn't complete.
  void Kill() const;

  friend bool operator==(const TweenHandle&, const TweenHandle&) = default;

 protected:
  friend class Sequence;

  TweenRecord* Find() const;
  TweenSettings& Settings() const;
  TweenHooks& Hooks() const;
  void SetCurve(const Curve& curve) const;
  void SetTargetTo(const Tracked* target) const;

  std::uint32_t _slot = 0;
  std::uint32_t _generation = 0;
};

/// The options of tweens and sequences, written one after another right where they are made. Each hook has one place:
/// the last one set wins.
template <class Self>
class TweenOptions : public TweenHandle {
 public:
  Self SetDelay(float seconds) const { return Settings().delay = seconds, Me(); }
  Self SetEase(Ease ease, float overshoot = kOvershoot) const {
    Settings().ease = ease, Settings().overshoot = overshoot, Settings().easeChosen = true;
    return Me();
  }
  Self SetEase(const Curve& curve) const { return SetCurve(curve), Me(); }
  /// kEndless, or how often it runs; each time from the start values, or there and back and there.
  Self SetLoops(int count) const { return Settings().loops = count, Me(); }
  Self SetYoyoLoops(int count) const { return Settings().yoyo = true, SetLoops(count); }
  /// The target counts from the start value.
  Self SetRelative() const { return Settings().relative = true, Me(); }
  /// What was given as seconds is units, or degrees, per second. In a sequence, the time is worked out when it is
  /// added.
  Self SetSpeedBased() const { return Settings().speedBased = true, Me(); }
  Self SetClock(TweenClock clock) const { return Settings().clock = clock, Me(); }
  /// What Tweens::Kill finds it by, in place of the moved object. It ends with its target, too.
  Self SetTarget(const Tracked* target) const { return SetTargetTo(target), Me(); }

  Self OnStart(Action<> call) const { return Hooks().onStart = std::move(call), Me(); }  // after its delay
  Self OnUpdate(Action<> call) const { return Hooks().onUpdate = std::move(call), Me(); }
  Self OnComplete(Action<> call) const { return Hooks().onComplete = std::move(call), Me(); }
  /// When it is over, whether it completed or was killed.
  Self OnEnd(Action<> call) const { return Hooks().onEnd = std::move(call), Me(); }

 private:
  const Self& Me() const { return static_cast<const Self&>(*this); }
};

/// How something shakes, beside its strength.
struct Shake {
  int vibrato = 10;       // swings per second
  float randomness = 90;  // degrees by which each swing may leave the line of the last one; 0: to and fro
  bool fadeOut = true;
};

/// A value on its way to a target, or a call to come. It reads its start value when it starts, which is never inside
/// the call that makes it, eases quadratic-out unless told otherwise, goes on while its object is switched off, and
/// ends silently with it. Several may run on one object side by side.
///
///     Tween::Move(_knife, _board->Position(), 0.5f).SetEase(Ease::OutBack).OnComplete({this, [this] { Cut(); }});
///     Tween::Value(this, [this] { return _grip; }, [this](float grip) { SetGrip(grip); }, 1, 0.3f);
///     Tween::Call(0.5f, {this, [this] { PlaySound("Ding"); }});
class Tween : public TweenOptions<Tween> {
 public:
  Tween() = default;
  Tween(const Sequence& sequence);

  /// Runs a number, colour, vector or rotation. It ends with its owner.
  template <class Get, class Set, class T = std::remove_cvref_t<std::invoke_result_t<Get&>>>
  static Tween Value(const Tracked* owner, Get get, Set set, const std::type_identity_t<T>& to, float seconds) {
    return Run(owner, ValueMotion<T, Get, Set>(std::move(get), std::move(set), to), seconds);
  }
  /// Calls after a delay; 0 is the next tween update, in the order of the calls.
  static Tween Call(float seconds, Action<> call);

  // Scene objects. Positions and angles are the world's unless they say Local.
  using ObjectRef = const Ref<SceneObject>&;
  static Tween Move(ObjectRef object, const vec3& position, float seconds);
  static Tween MoveX(ObjectRef object, float x, float seconds);
  static Tween MoveY(ObjectRef object, float y, float seconds);
  static Tween MoveZ(ObjectRef object, float z, float seconds);
  static Tween MoveLocal(ObjectRef object, const vec3& position, float seconds);
  static Tween MoveLocalX(ObjectRef object, float x, float seconds);
  static Tween MoveLocalY(ObjectRef object, float y, float seconds);
  static Tween MoveLocalZ(ObjectRef object, float z, float seconds);
  static Tween Scale(ObjectRef object, const vec3& scale, float seconds);
  static Tween Scale(ObjectRef object, float scale, float seconds) { return Scale(object, vec3(scale), seconds); }

  /// The short way round to Euler angles or to a rotation.
  static Tween Rotate(ObjectRef object, const vec3& degrees, float seconds);
  static Tween Rotate(ObjectRef object, const quat& rotation, float seconds);
  static Tween RotateLocal(ObjectRef object, const vec3& degrees, float seconds);
  static Tween RotateLocal(ObjectRef object, const quat& rotation, float seconds);
  /// The Euler angles run straight to these, half a turn or several turns round if they say so.
  static Tween Turn(ObjectRef object, const vec3& degrees, float seconds);
  static Tween TurnLocal(ObjectRef object, const vec3& degrees, float seconds);
  /// Turns further by these degrees about the object's own axes.
  static Tween Spin(ObjectRef object, const vec3& degrees, float seconds);
  /// To look at a point from where the object stands now.
  static Tween LookAt(ObjectRef object, const vec3& point, float seconds);

  /// Hops along an eased straight line; a negative height dips.
  static Tween Jump(ObjectRef object, const vec3& position, float height, int hops, float seconds);
  static Tween JumpLocal(ObjectRef object, const vec3& position, float height, int hops, float seconds);
  static Tween Follow(ObjectRef object, const Path& path, float seconds);
  static Tween Follow(ObjectRef object, const Path& path, const PathLook& look, float seconds);
  /// The same for whatever is moved through a getter and a setter, such as a body.
  static Tween Follow(const Tracked* owner, std::function<vec3()> get, std::function<void(const vec3&)> set,
                      const Path& path, float seconds);

  /// Back at its start values in the end. One number as strength shakes all axes: vec3(0.1f).
  static Tween ShakePosition(ObjectRef object, const vec3& strength, float seconds, const Shake& shake = {});
  static Tween ShakeRotation(ObjectRef object, const vec3& degrees, float seconds, const Shake& shake = {});
  /// Swings out by these degrees and back, `elasticity` as far past the start, and so on, ever less.
  static Tween PunchRotation(ObjectRef object, const vec3& degrees, float seconds, int vibrato = 10,
                             float elasticity = 1);

  /// For movements of other kinds.
  template <class M>
  static Tween Run(const Tracked* owner, M motion, float seconds) {
    const Tween tween = New(owner, seconds);
    if (MotionHolder* holder = tween.Holder()) holder->Set(std::move(motion));
    return tween;
  }

 private:
  static Tween New(const Tracked* owner, float seconds);
  MotionHolder* Holder() const;
};

}  // namespace engine
