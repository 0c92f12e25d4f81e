/*
 * Reads an animation clip from its data and works out a track's value at a given time. ReadData
 * turns paths and names into properties and their keys into tracks, then sorts the events, settles
 * the clip's length and, for a loop, evens the slopes at the seam. A track keeps its keys sorted,
 * with a smooth curve for each of the four numbers of a value. At chooses between holding a key,
 * easing towards the next one and following those curves.
 */
#include "engine/animation/animation_clip.h"

#include <algorithm>
#include <map>

#include "engine/data/codecs.h"
#include "engine/tween/motion.h"

namespace engine {
namespace {

using Kind = AnimatedProperty::Kind;

// Accepts one of the five words, or a shader value if the name begins with an underscore. Other
// names give nullopt, which ReadData reports.
std::optional<AnimatedProperty> PropertyOf(std::string_view path, std::string_view name, const Value& keys) {
  static const std::map<std::string_view, Kind> words{{"position", Kind::Position},
                                                      {"rotation", Kind::Rotation},
                                                      {"scale", Kind::Scale},
                                                      {"active", Kind::Active},
                                                      {"color", Kind::Color}};
  if (const auto word = words.find(name); word != words.end()) {
    return AnimatedProperty{std::string(path), word->second, {}};
  }
  if (!name.starts_with('_')) return std::nullopt;
  // The first key decides for the whole track: [[0, 0], [0.3, 1]] has a number at keys[0][1], so
  // the later keys are read as numbers too.
  const Kind kind = keys[0][1].IsNumber() ? Kind::RendererNumber : Kind::RendererColor;
  return AnimatedProperty{std::string(path), kind, ShaderValueId(name)};
}

vec4 ReadValue(Kind kind, const Value& from, Reading& reading) {
  switch (kind) {
    case Kind::Active: {
      bool active = true;
      Codec<bool>::Read(active, from, reading);
      return vec4(active);
    }
    case Kind::RendererNumber:
      return vec4(static_cast<float>(reading.Number(from, 0)));
    case Kind::Color:
    case Kind::RendererColor: {
      Color color;
      Codec<Color>::Read(color, from, reading);
      return {color.r, color.g, color.b, color.a};
    }
    default: {
      vec3 value(0);
      Codec<vec3>::Read(value, from, reading);
      return vec4(value, 0);
    }
  }
}

std::vector<AnimationTrack::Key> ReadKeys(Kind kind, const Value& from, Reading& reading) {
  std::vector<AnimationTrack::Key> keys;
  for (std::size_t i = 0; i < reading.ListSize(from); ++i) {
    const Value one = from[i];
    if (one.Size() < 2 || one.Size() > 3) {
      reading.Warn(one, "should be [time, value], with an ease or a curve after them if need be");
      continue;
    }
    AnimationTrack::Key& key = keys.emplace_back();
    key.time = static_cast<float>(reading.Number(one[0], 0));
    key.value = ReadValue(kind, one[1], reading);
    // A list is a curve and anything else an ease; a key of two items gets neither and follows the
    // smooth curves.
    if (one[2].IsList()) {
      Codec<Curve>::Read(key.curve.emplace(), one[2], reading);
    } else if (one[2]) {
      Codec<Ease>::Read(key.ease.emplace(Ease::Linear), one[2], reading);
    }
  }
  return keys;
}

AnimationEvent ReadEvent(const Value& from, Reading& reading) {
  AnimationEvent event{static_cast<float>(reading.Number(from[0], 0)), std::string(from[1].Text()), {}};
  if (from[2].IsNumber()) event.argument = from[2].Number();
  if (from[2].IsBool()) event.argument = from[2].Bool();
  if (from[2].IsString()) event.argument = std::string(from[2].Text());
  return event;
}

}  // namespace

REFLECT(AnimationClip, Asset)

void AnimationClip::ReadData(const Value& data, Reading& reading) {
  data.Each([&](std::string_view key, const Value& value) {
    if (key == "length") {
      _length = static_cast<float>(reading.Number(value, 0));
    } else if (key == "loop") {
      Codec<bool>::Read(_loop, value, reading);
    } else if (key == "events") {
      for (std::size_t i = 0; i < reading.ListSize(value); ++i) {
        if (value[i][1].IsString()) {
          _events.push_back(ReadEvent(value[i], reading));
        } else {
          reading.Warn(value[i], "should be [time, \"Method\"], with a number or text for it if need be");
        }
      }
    } else if (key == "tracks") {
      value.Each([&](std::string_view path, const Value& properties) {
        properties.Each([&](std::string_view name, const Value& keys) {
          const std::optional<AnimatedProperty> property = PropertyOf(path, name, keys);
          if (!property) {
            reading.Warn(keys, Concat("is for \"", name, "\", which no clip can move: check the name"));
            return;
          }
          std::vector<AnimationTrack::Key> read = ReadKeys(property->kind, keys, reading);
          // A track without one usable key is dropped, because Length and At read the first or
          // last key unchecked.
          if (!read.empty()) _tracks.emplace_back(*property, std::move(read));
        });
      });
    } else if (key != "type") {
      reading.Warn(value, Concat("is for \"", key, "\", which no clip has: check the name"));
    }
  });
  // Events at the same time stay in the order written.
  std::stable_sort(_events.begin(), _events.end(), [](const auto& a, const auto& b) { return a.time < b.time; });
  // The length in the data is only a lower bound: 0.5 with a last key at 0.8 becomes 0.8. This
  // waits for the end of the data, where "length" may come before or after the tracks, and
  // WrapSlopes needs the final figure.
  for (const AnimationTrack& track : _tracks) _length = std::max(_length, track.Length());
  if (!_events.empty()) _length = std::max(_length, _events.back().time);
  if (!_loop) return;
  for (AnimationTrack& track : _tracks) track.WrapSlopes(_length);
}

AnimationTrack::AnimationTrack(AnimatedProperty property, std::vector<Key> keys)
    : _property(std::move(property)), _keys(std::move(keys)) {
  std::stable_sort(_keys.begin(), _keys.end(), [](const Key& a, const Key& b) { return a.time < b.time; });
  for (int i = 0; i < 4; ++i) {
    std::vector<Curve::Key> curve;
    for (const Key& key : _keys) curve.push_back({key.time, key.value[i], {}, {}});
    _smooth[i] = Curve(std::move(curve));
  }
}

void AnimationTrack::WrapSlopes(float loopLength) {
  // For a single key, keys.size() - 2 below would wrap round.
  if (_keys.size() < 2) return;
  const bool rests = _keys.front().time > 0 || _keys.back().time < loopLength;  // it stands still over the seam
  for (Curve& curve : _smooth) {
    std::vector<Curve::Key> keys = curve.Keys();
    const auto rise = [&](std::size_t i) {
      const float time = keys[i + 1].time - keys[i].time;
      // Two keys at one time count as level, which avoids dividing by zero.
      return time > 0 ? (keys[i + 1].value - keys[i].value) / time : 0;
    };
    // The harmonic mean, as at every inner key; a peak or a dip is passed level.
    const float after = rise(0), before = rise(keys.size() - 2);
    // Rises of 1 before and 3 after the seam give 2 * 1 * 3 / 4 = 1.5; 1 and -3 give 0. The
    // positive product also keeps the divisor from being zero.
    const float slope = !rests && before * after > 0 ? 2 * before * after / (before + after) : 0;
    keys.front().outSlope = keys.back().inSlope = slope;
    curve = Curve(std::move(keys));
  }
}

vec4 AnimationTrack::At(float time) const {
  // Finds the first key later than the time. With keys at 0, 1 and 2, time 1 gives the key at 2 as
  // next and the one at 1 as last. Before the first key or from the last one on, that key's value
  // holds.
  const auto next =
      std::upper_bound(_keys.begin(), _keys.end(), time, [](float t, const Key& key) { return t < key.time; });
  const Key& last = next == _keys.begin() ? _keys.front() : *std::prev(next);
  vec4 value = last.value;
  // Active is not blended: it holds the last key's value until the next key is reached.
  if (next != _keys.begin() && next != _keys.end() && _property.kind != Kind::Active) {
    if (next->ease || next->curve) {
      // The divisor is above zero, as next is later than the time and last is not.
      const float fraction = (time - last.time) / (next->time - last.time);
      // The ease or curve belongs to the key being approached, and a curve wins over an ease.
      value = Between(last.value, next->value, next->curve ? (*next->curve)(fraction) : Eased(*next->ease, fraction));
    } else {
      value = {_smooth[0](time), _smooth[1](time), _smooth[2](time), _smooth[3](time)};
    }
  }
  if (_property.kind != Kind::Rotation) return value;
  // Converted only after the blend: as quaternions, 0 and 720 degrees would be the same turn and
  // nothing would move.
  const quat turn = FromEuler(vec3(value));
  return {turn.x, turn.y, turn.z, turn.w};
}

}  // namespace engine
