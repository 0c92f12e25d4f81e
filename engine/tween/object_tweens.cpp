/*
 * Builds the tweens that move, scale, turn, shake and punch a scene object. The helpers take the
 * object behind its reference, wrap one of its properties in a getter and a setter, and hand them
 * with a goal or a motion to Tween::Value or Tween::Run. A motion reads the start value in Begin,
 * which also returns the length of the way, and each Show then works from what Begin stored, so
 * errors don't add up from frame to frame. Progress carries the ease, while time stays linear for
 * a motion that needs its own rhythm.
 */
#include <algorithm>
#include <cmath>

#include "engine/objects/scene_object.h"
#include "engine/tween/tween.h"

namespace engine {
namespace {

/// A move from here to there with hops on top; they keep their rhythm whatever the ease of the move.
template <class Get, class Set>
class JumpMotion final : public Motion {
 public:
  // At least one hop is kept, so a count of 0 or less still gives a single arc.
  JumpMotion(Get get, Set set, const vec3& goal, float height, int hops)
      : _get(get), _set(set), _goal(goal), _height(height), _hops(static_cast<float>(std::max(hops, 1))) {}

  float Begin(bool relative) override {
    _from = _get();
    _to = relative ? _from + _goal : _goal;
    // The straight way without the hops: at a given speed, higher hops take no longer.
    return glm::distance(_from, _to);
  }
  void Show(float progress, float time) override {
    // How far the current hop has come: with 2 hops, time 0.75 gives 1.5 - 1 = 0.5, the middle of
    // the second. At time 1 the product is whole and the fraction 0, so nothing is left on top of
    // the goal.
    const float hop = time * _hops - std::floor(time * _hops);
    // 4 * hop * (1 - hop) is 0 at both ends of a hop and 1 in its middle, so _height is the peak
    // above the line of the move.
    _set(Between(_from, _to, progress) + kUp * (_height * 4 * hop * (1 - hop)));
  }

 private:
  Get _get;
  Set _set;
  vec3 _goal, _from{0}, _to{0};
  float _height, _hops;
};

/// Turns by Euler angles. Relative ones are added about the object's own axes, as many times round as they say.
template <class Get, class Set>
class TurnMotion final : public Motion {
 public:
  TurnMotion(Get get, Set set, const vec3& degrees, bool shortWay)
      : _get(get), _set(set), _degrees(degrees), _shortWay(shortWay) {}

  float Begin(bool relative) override {
    _relative = relative;
    _from = _get();
    // Both forms of the start are kept: the quaternion for relative and short turns, the Euler
    // angles for turns that count every degree.
    _fromDegrees = ToEuler(_from);
    // Whole rounds count here: (0, 720, 0) is a way of 720 degrees, where the short way is at most
    // 180.
    if (_relative) return glm::length(_degrees);
    return _shortWay ? Distance(_from, FromEuler(_degrees)) : glm::distance(_fromDegrees, _degrees);
  }
  void Show(float progress, float) override {
    if (_relative) {
      // The angles are scaled before they become a quaternion, because a quaternion of the full
      // 720 degrees would be no turn at all. At progress 0.25 the object has turned by 180.
      _set(_from * FromEuler(_degrees * progress));
    } else if (_shortWay) {
      // From 0 to 270 degrees about one axis, this goes 90 degrees backwards.
      _set(Between(_from, FromEuler(_degrees), progress));
    } else {
      // Each angle runs on its own, so from 0 to 270 it passes through 90 and 180.
      _set(FromEuler(Between(_fromDegrees, _degrees, progress)));
    }
  }

 private:
  Get _get;
  Set _set;
  vec3 _degrees, _fromDegrees{0};
  quat _from{1, 0, 0, 0};
  bool _shortWay, _relative = false;
};

/// Goes along a path, and may look where it goes.
class PathMotion final : public Motion {
 public:
  PathMotion(std::function<vec3()> get, std::function<void(const vec3&)> set, Path path)
      : _get(std::move(get)), _set(std::move(set)), _path(std::move(path)) {}

  // Has to be called before the motion is moved into Run. Without a traveller, Show leaves the
  // rotation alone.
  void LookAhead(SceneObject* traveller, const PathLook& look) { _traveller = traveller, _look = look; }

  float Begin(bool relative) override {
    const vec3 start = _get();
    // The start is added to a copy, so _path keeps its points as given and another Begin doesn't
    // add it twice.
    Path path = _path;
    if (relative) {
      for (vec3& point : path.points) point += start;
    }
    _measured = MeasuredPath(start, path);
    return _measured.Length();
  }
  void Show(float progress, float) override {
    const vec3 place = _measured.At(progress);
    _set(place);
    if (!_traveller) return;
    // At least a thousandth of the length ahead, so there is a direction even where ahead is 0. At
    // the end of the path, At goes straight on beyond it, so the last direction holds.
    const vec3 ahead = _measured.At(progress + std::max(_look.ahead, 0.001f)) - place;
    // A path without length gives the same place for every fraction. There is no direction then,
    // and the object keeps its rotation.
    if (glm::length(ahead) < 1e-6f) return;
    // The inverse takes the chosen axis to where LookAlong starts from; the first factor then
    // turns it to the way ahead.
    _traveller->SetRotation(LookAlong(ahead) * glm::inverse(LookAlong(_look.forward)));
  }

 private:
  std::function<vec3()> _get;
  std::function<void(const vec3&)> _set;
  Path _path;
  MeasuredPath _measured;
  SceneObject* _traveller = nullptr;
  PathLook _look;
};

/// Swings away from the start value and back to it.
template <class Get, class Set>
class SwingMotion final : public Motion {
 public:
  SwingMotion(Get get, Set set, std::vector<vec3> swings) : _get(get), _set(set), _swings(std::move(swings)) {}

  float Begin(bool) override {
    _from = _get();
    // Swings have no way to measure, so a fixed length stands for it. The relative flag is ignored
    // because swings are offsets anyway.
    return 1;
  }
  void Show(float progress, float) override {
    // Clamped because an overshooting ease would lead to an index outside the swings. With 4
    // swings, progress 0.375 gives 1.5, halfway from the first swing to the second. At progress 1
    // the index stays on the last swing with a full step, so the movement ends exactly on that
    // swing.
    const float at = std::clamp(progress, 0.0f, 1.0f) * static_cast<float>(_swings.size());
    // Needs at least one swing, or the subtraction wraps round; SwingCount gives two or more.
    const auto next = std::min(static_cast<std::size_t>(at), _swings.size() - 1);
    const vec3 last = next > 0 ? _swings[next - 1] : vec3(0);
    const vec3 offset = Between(last, _swings[next], Eased(Ease::InOutSine, at - static_cast<float>(next)));
    // For a rotation the offset is Euler degrees about the object's own axes; other values just
    // add it.
    if constexpr (std::is_same_v<decltype(_from), quat>) {
      _set(_from * FromEuler(offset));
    } else {
      _set(_from + offset);
    }
  }

 private:
  Get _get;
  Set _set;
  std::remove_cvref_t<std::invoke_result_t<Get&>> _from{};
  std::vector<vec3> _swings;
};

// Vibrato counts swings per second: 10 over 0.5 seconds gives 5. Two is the least, one out and one
// back.
int SwingCount(int vibrato, float seconds) {
  return std::max(2, static_cast<int>(std::nearbyint(static_cast<float>(vibrato) * seconds)));
}

/// To and fro in changing directions, along the axes that have a strength.
std::vector<vec3> ShakeSwings(const vec3& strength, float seconds, const Shake& shake) {
  // 1 on each axis that has a strength and 0 elsewhere, to flatten directions with.
  const vec3 axes(strength.x != 0, strength.y != 0, strength.z != 0);
  const auto along = [&axes](const vec3& direction) {
    const vec3 flat = direction * axes;
    // A direction that all but vanishes when flattened gives way to the diagonal of the axes in
    // use. The tiny addition keeps normalize from dividing by zero when no axis has a strength.
    return glm::length(flat) > 1e-3f ? glm::normalize(flat) : glm::normalize(axes + vec3(1e-6f));
  };
  vec3 direction = along(RandomInUnitSphere());
  std::vector<vec3> swings(static_cast<std::size_t>(SwingCount(shake.vibrato, seconds)), vec3(0));
  // The last swing stays zero: SwingMotion ends on it, and that brings the object back to its
  // start value.
  for (std::size_t i = 0; i + 1 < swings.size(); ++i) {
    // With 5 swings the factors are 1, 0.8, 0.6 and 0.4 before the final zero.
    const float fade = shake.fadeOut ? 1 - static_cast<float>(i) / static_cast<float>(swings.size()) : 1;
    swings[i] = direction * strength * fade;
    const float astray = glm::radians(RandomFloat(-shake.randomness, shake.randomness));
    // The next swing goes to the opposite side, turned by up to shake.randomness degrees about a
    // random axis. With a randomness of 0 it is a plain to and fro.
    direction = along(glm::angleAxis(astray, glm::normalize(RandomInUnitSphere() + vec3(1e-6f))) * -direction);
  }
  return swings;
}

std::vector<vec3> PunchSwings(const vec3& punch, float seconds, int vibrato, float elasticity) {
  std::vector<vec3> swings(static_cast<std::size_t>(SwingCount(vibrato, seconds)), vec3(0));
  for (std::size_t i = 0; i + 1 < swings.size(); ++i) {
    const float fade = 1 - static_cast<float>(i) / static_cast<float>(swings.size());
    // Odd swings go to the other side, scaled by the elasticity: with 5 swings and 0.5 the factors
    // are 1, -0.4, 0.6, -0.2 and 0.
    swings[i] = punch * fade * (i % 2 == 0 ? 1 : -elasticity);
  }
  return swings;
}

// A property of an object as a getter and a setter that hold nothing but the object.
template <auto get>
auto Getter(SceneObject* object) {
  // The member pointer is a template argument, so the closure holds a single pointer, which helps
  // a motion fit into the room of MotionHolder.
  return [object] { return (object->*get)(); };
}
template <auto set>
auto Setter(SceneObject* object) {
  return [object](const auto& value) { (object->*set)(value); };
}

template <auto get, auto set, class T>
Tween To(const Ref<SceneObject>& ref, const T& goal, float seconds) {
  // The same object is owner and target. The closures hold a plain pointer to it, which doesn't
  // keep it alive.
  SceneObject* object = &*ref;
  return Tween::Value(object, Getter<get>(object), Setter<set>(object), goal, seconds).SetTarget(object);
}

/// Moves on one axis and leaves the others to whatever else moves them.
template <auto get, auto set, int axis>
Tween ToOnAxis(const Ref<SceneObject>& ref, float goal, float seconds) {
  SceneObject* object = &*ref;
  const auto getter = [object] { return (object->*get)()[axis]; };
  const auto setter = [object](float value) {
    // The whole place is read anew at each step and one component replaced, so MoveX and MoveY can
    // run on one object together.
    vec3 place = (object->*get)();
    place[axis] = value;
    (object->*set)(place);
  };
  return Tween::Value(object, getter, setter, goal, seconds).SetTarget(object);
}

// M is a motion template whose constructor takes the getter and the setter first; the other
// arguments follow them in order.
template <template <class, class> class M, auto get, auto set, class... A>
Tween RunOn(const Ref<SceneObject>& ref, float seconds, A&&... arguments) {
  SceneObject* object = &*ref;
  using Get = decltype(Getter<get>(object));
  using Set = decltype(Setter<set>(object));
  const Tween tween =
      Tween::Run(object, M<Get, Set>(Getter<get>(object), Setter<set>(object), std::forward<A>(arguments)...), seconds);
  return tween.SetTarget(object);
}

// Constant expressions, so that they can be template arguments of To, ToOnAxis and RunOn.
constexpr auto kPosition = &SceneObject::Position;
constexpr auto kSetPosition = &SceneObject::SetPosition;
constexpr auto kLocalPosition = &SceneObject::LocalPosition;
constexpr auto kSetLocalPosition = &SceneObject::SetLocalPosition;
constexpr auto kRotation = &SceneObject::Rotation;
constexpr auto kSetRotation = &SceneObject::SetRotation;
constexpr auto kLocalRotation = &SceneObject::LocalRotation;
constexpr auto kSetLocalRotation = &SceneObject::SetLocalRotation;

}  // namespace

Tween Tween::Move(ObjectRef object, const vec3& position, float seconds) {
  return To<kPosition, kSetPosition>(object, position, seconds);
}
Tween Tween::MoveX(ObjectRef object, float x, float seconds) {
  return ToOnAxis<kPosition, kSetPosition, 0>(object, x, seconds);
}
Tween Tween::MoveY(ObjectRef object, float y, float seconds) {
  return ToOnAxis<kPosition, kSetPosition, 1>(object, y, seconds);
}
Tween Tween::MoveZ(ObjectRef object, float z, float seconds) {
  return ToOnAxis<kPosition, kSetPosition, 2>(object, z, seconds);
}
Tween Tween::MoveLocal(ObjectRef object, const vec3& position, float seconds) {
  return To<kLocalPosition, kSetLocalPosition>(object, position, seconds);
}
Tween Tween::MoveLocalX(ObjectRef object, float x, float seconds) {
  return ToOnAxis<kLocalPosition, kSetLocalPosition, 0>(object, x, seconds);
}
Tween Tween::MoveLocalY(ObjectRef object, float y, float seconds) {
  return ToOnAxis<kLocalPosition, kSetLocalPosition, 1>(object, y, seconds);
}
Tween Tween::MoveLocalZ(ObjectRef object, float z, float seconds) {
  return ToOnAxis<kLocalPosition, kSetLocalPosition, 2>(object, z, seconds);
}
Tween Tween::Scale(ObjectRef object, const vec3& scale, float seconds) {
  return To<&SceneObject::LocalScale, &SceneObject::SetLocalScale>(object, scale, seconds);
}

// The final true asks TurnMotion for the short way, which holds as long as the tween isn't made
// relative.
Tween Tween::Rotate(ObjectRef object, const vec3& degrees, float seconds) {
  return RunOn<TurnMotion, kRotation, kSetRotation>(object, seconds, degrees, true);
}
Tween Tween::Rotate(ObjectRef object, const quat& rotation, float seconds) {
  return To<kRotation, kSetRotation>(object, rotation, seconds);
}
Tween Tween::RotateLocal(ObjectRef object, const vec3& degrees, float seconds) {
  return RunOn<TurnMotion, kLocalRotation, kSetLocalRotation>(object, seconds, degrees, true);
}
Tween Tween::RotateLocal(ObjectRef object, const quat& rotation, float seconds) {
  return To<kLocalRotation, kSetLocalRotation>(object, rotation, seconds);
}
// With false the Euler angles themselves are interpolated, so a turn may be longer than 180
// degrees.
Tween Tween::Turn(ObjectRef object, const vec3& degrees, float seconds) {
  return RunOn<TurnMotion, kRotation, kSetRotation>(object, seconds, degrees, false);
}
Tween Tween::TurnLocal(ObjectRef object, const vec3& degrees, float seconds) {
  return RunOn<TurnMotion, kLocalRotation, kSetLocalRotation>(object, seconds, degrees, false);
}
// A relative turn ignores the short way, so 720 degrees about an axis are two full rounds. Setting
// the flag after the motion is built works because Begin receives it as an argument.
Tween Tween::Spin(ObjectRef object, const vec3& degrees, float seconds) {
  return RotateLocal(object, degrees, seconds).SetRelative();
}
// The direction is worked out when the tween is made. If the object moves after that, the goal
// stays as it was.
Tween Tween::LookAt(ObjectRef object, const vec3& point, float seconds) {
  return Rotate(object, LookAlong(point - object->Position()), seconds);
}

Tween Tween::Jump(ObjectRef object, const vec3& position, float height, int hops, float seconds) {
  return RunOn<JumpMotion, kPosition, kSetPosition>(object, seconds, position, height, hops);
}
Tween Tween::JumpLocal(ObjectRef object, const vec3& position, float height, int hops, float seconds) {
  return RunOn<JumpMotion, kLocalPosition, kSetLocalPosition>(object, seconds, position, height, hops);
}

Tween Tween::Follow(ObjectRef object, const Path& path, float seconds) {
  SceneObject* traveller = &*object;
  return Follow(traveller, Getter<kPosition>(traveller), Setter<kSetPosition>(traveller), path, seconds)
      .SetTarget(traveller);
}
Tween Tween::Follow(ObjectRef object, const Path& path, const PathLook& look, float seconds) {
  SceneObject* traveller = &*object;
  PathMotion motion(Getter<kPosition>(traveller), Setter<kSetPosition>(traveller), path);
  motion.LookAhead(traveller, look);
  return Run(traveller, std::move(motion), seconds).SetTarget(traveller);
}
Tween Tween::Follow(const Tracked* owner, std::function<vec3()> get, std::function<void(const vec3&)> set,
                    const Path& path, float seconds) {
  return Run(owner, PathMotion(std::move(get), std::move(set), path), seconds);
}

// The swings are drawn once, here, so playing the tween again repeats the same shake. Their number
// comes from these seconds and doesn't follow a later change of length.
Tween Tween::ShakePosition(ObjectRef object, const vec3& strength, float seconds, const Shake& shake) {
  return RunOn<SwingMotion, kLocalPosition, kSetLocalPosition>(object, seconds, ShakeSwings(strength, seconds, shake));
}
Tween Tween::ShakeRotation(ObjectRef object, const vec3& degrees, float seconds, const Shake& shake) {
  return RunOn<SwingMotion, kLocalRotation, kSetLocalRotation>(object, seconds, ShakeSwings(degrees, seconds, shake));
}
Tween Tween::PunchRotation(ObjectRef object, const vec3& degrees, float seconds, int vibrato, float elasticity) {
  return RunOn<SwingMotion, kLocalRotation, kSetLocalRotation>(object, seconds,
                                                               PunchSwings(degrees, seconds, vibrato, elasticity));
}

}  // namespace engine
