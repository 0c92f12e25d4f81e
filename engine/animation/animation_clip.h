#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/core/curve.h"
#include "engine/data/reflect.h"
#include "engine/drawing/shader_values.h"
#include "engine/objects/object.h"
#include "engine/tween/ease.h"

namespace engine {

/// What a track of a clip moves: one property of one object, the animated one or one below it.
struct AnimatedProperty {
  enum class Kind { Position, Rotation, Scale, Active, Color, RendererNumber, RendererColor };

  std::string path;  // "Hand/Finger", or "." for the animated object itself
  Kind kind = Kind::Position;
  ShaderValueId value;  // of the renderer

  friend bool operator==(const AnimatedProperty&, const AnimatedProperty&) = default;
};

/// The values of a property over the time of a clip.
class AnimationTrack {
 public:
  struct Key {
    float time = 0;
    vec4 value{0};             // rotations as Euler angles, which run as written: 0 to 720 is twice round
    std::optional<Ease> ease;  // of the way to this key; none: a smooth curve through the keys
    std::optional<Curve> curve;
  };

  AnimationTrack(AnimatedProperty property, std::vector<Key> keys);
  /// For a looping clip of this length: the slopes at both ends become one, so that the seam doesn't jerk.
  void WrapSlopes(float loopLength);

  const AnimatedProperty& Property() const { return _property; }
  float Length() const { return _keys.back().time; }
  /// Rotations come as quaternions.
  vec4 At(float time) const;

 private:
  AnimatedProperty _property;
  std::vector<Key> _keys;  // by time, at least one
  Curve _smooth[4];
};

/// A call that a clip makes on the components of the animated object.
struct AnimationEvent {
  float time = 0;
  std::string method;
  CallArgument argument;
};

/// A movement, written by hand. A key is [time, value], with an ease or a curve for the way to it if need be. Events
/// call a method of the animated object's components, with a number or text if it takes one.
///
///     {"type": "engine.AnimationClip", "loop": false,
///      "tracks": {
///        "Lid": {"rotation": [[0, 0], [0.6, [-80, 0, 0], "OutBack"]], "active": [[0, true]]},
///        "Lid/Steam": {"_Alpha": [[0, 0], [0.3, 1], [0.6, 0]]}},
///      "events": [[0.5, "PlaySFX", "Open"], [0.6, "AnimationEvent", "EndAnimation"]]}
///
/// Tracks: position, rotation, scale, active, color, and any value of a renderer's shader. When a state is left, what
/// only it moved goes back once to how it stood before the first clip, and is the game's again.
class AnimationClip final : public Asset {
  REFLECTED(AnimationClip)
 public:
  static constexpr bool kKept = true;
  void ReadData(const Value& data, Reading& reading) override;

  float Length() const { return _length; }
  bool Loops() const { return _loop; }
  const std::vector<AnimationTrack>& Tracks() const { return _tracks; }
  const std::vector<AnimationEvent>& Events() const { return _events; }  // by time

 private:
  float _length = 0;  // seconds; at least up to the last key and event
  bool _loop = false;
  std::vector<AnimationTrack> _tracks;
  std::vector<AnimationEvent> _events;
};

}  // namespace engine
