/*
 * Converts members between their C++ types and the values of data files. Readers warn on a wrong
 * shape and leave a plain value, vector, color or curve as it was, so a default survives bad data;
 * masks and gradients are emptied before they are filled. Vectors share one pair of templates, and
 * rotations and rectangles use it too, by way of a plain vector.
 */
#include "engine/data/codecs.h"

#include <algorithm>

namespace engine {

void Codec<bool>::Read(bool& into, const Value& from, Reading& reading) {
  if (from.IsBool()) {
    into = from.Bool();
  } else {
    reading.Warn(from, "should be true or false");
  }
}
void Codec<bool>::Write(const bool& from, Writing& writing) {
  writing.Bool(from);
}

void Codec<std::string>::Read(std::string& into, const Value& from, Reading& reading) {
  if (from.IsString() || from.IsNull()) {
    into = from.Text();
  } else {
    reading.Warn(from, "should be a text");
  }
}
void Codec<std::string>::Write(const std::string& from, Writing& writing) {
  writing.Text(from);
}

namespace {

template <class V>
void ReadVector(V& into, const Value& from, Reading& reading) {
  using Number = typename V::value_type;
  if (from.IsNumber()) {
    // One number fills all parts: 2 gives (2, 2, 2) for a vec3.
    into = V(static_cast<Number>(from.Number()));
  } else if (from.Size() == static_cast<std::size_t>(V::length()) && from.IsList()) {
    for (int i = 0; i < V::length(); ++i) {
      // The present part is passed as the fallback, so entries are judged one by one and a wrong
      // one needn't spoil the rest.
      into[i] = static_cast<Number>(reading.Number(from[static_cast<std::size_t>(i)], into[i]));
    }
  } else {
    reading.Warn(from, Concat("should be a list of ", V::length(), " numbers"));
  }
}

template <class V>
void WriteVector(const V& from, Writing& writing) {
  writing.BeginList();
  for (int i = 0; i < V::length(); ++i) Codec<typename V::value_type>::Write(from[i], writing);
  writing.EndList();
}

}  // namespace

#define ENGINE_VECTOR_CODEC(TYPE)                                           \
  void Codec<TYPE>::Read(TYPE& into, const Value& from, Reading& reading) { \
    ReadVector(into, from, reading);                                        \
  }                                                                         \
  void Codec<TYPE>::Write(const TYPE& from, Writing& writing) {             \
    WriteVector(from, writing);                                             \
  }
ENGINE_VECTOR_CODEC(vec2)
ENGINE_VECTOR_CODEC(ivec2)
ENGINE_VECTOR_CODEC(vec3)
ENGINE_VECTOR_CODEC(vec4)
#undef ENGINE_VECTOR_CODEC

void Codec<quat>::Read(quat& into, const Value& from, Reading& reading) {
  // The present rotation becomes angles first, so that ReadVector has something to fall back on
  // part by part.
  vec3 degrees = ToEuler(into);
  ReadVector(degrees, from, reading);
  into = FromEuler(degrees);
}
void Codec<quat>::Write(const quat& from, Writing& writing) {
  // The angles lie between 0 and 360: a rotation made from (-30, 0, 0) is written as about (330,
  // 0, 0), which reads back as the same rotation.
  WriteVector(ToEuler(from), writing);
}

void Codec<Color>::Read(Color& into, const Value& from, Reading& reading) {
  if (from.IsString()) {
    const std::string text(from.Text());
    unsigned r = 0, g = 0, b = 0, a = 255;
    // "#ff8800" fills three numbers and leaves a at 255, giving about (1, 0.53, 0, 1). A text of
    // another length falls through to the warning.
    if (text.starts_with('#') && (text.size() == 7 || text.size() == 9) &&
        std::sscanf(text.c_str(), "#%2x%2x%2x%2x", &r, &g, &b, &a) >= 3) {
      into = {static_cast<float>(r) / 255, static_cast<float>(g) / 255, static_cast<float>(b) / 255,
              static_cast<float>(a) / 255};
      return;
    }
  } else if (from.IsList() && (from.Size() == 3 || from.Size() == 4)) {
    // Alpha stays 1 when the list has three numbers.
    vec4 rgba(1);
    for (std::size_t i = 0; i < from.Size(); ++i) {
      rgba[static_cast<int>(i)] = static_cast<float>(reading.Number(from[i], 1));
    }
    into = {rgba.r, rgba.g, rgba.b, rgba.a};
    return;
  }
  reading.Warn(from, "should be a color such as \"#ff8800\" or [1, 0.5, 0]");
}
void Codec<Color>::Write(const Color& from, Writing& writing) {
  WriteVector(vec4(from.r, from.g, from.b, from.a), writing);
}

void Codec<Curve>::Read(Curve& into, const Value& from, Reading& reading) {
  // Keys are gathered aside, so one of a wrong shape leaves the whole former curve in place.
  std::vector<Curve::Key> keys(reading.ListSize(from));
  for (std::size_t i = 0; i < keys.size(); ++i) {
    const std::size_t size = from[i].IsList() ? from[i].Size() : 0;
    if (size < 2 || size > 4) return reading.Warn(from[i], "should be [time, value], with a slope or two after them");
    keys[i].time = static_cast<float>(reading.Number(from[i][0], 0));
    keys[i].value = static_cast<float>(reading.Number(from[i][1], 0));
    // [0, 1, 2] has slope 2 on both sides; [0, 1, 2, -3] comes in with 2 and goes out with -3.
    if (size > 2) keys[i].inSlope = keys[i].outSlope = static_cast<float>(reading.Number(from[i][2], 0));
    if (size > 3) keys[i].outSlope = static_cast<float>(reading.Number(from[i][3], 0));
  }
  // An empty list keeps the former curve.
  if (!keys.empty()) into = Curve(std::move(keys));
}

void Codec<Gradient>::Read(Gradient& into, const Value& from, Reading& reading) {
  const auto read = [&](auto& keys, const Value& list, auto readKey) {
    // Cleared even when the list is absent, so a gradient with "colors" alone ends up without
    // alpha keys.
    keys.clear();
    for (std::size_t i = 0; list && i < reading.ListSize(list); ++i) {
      if (list[i].Size() != 2) return reading.Warn(list[i], "should be a time and what the gradient has there");
      readKey(keys.emplace_back(), list[i][1]);
      keys.back().time = static_cast<float>(reading.Number(list[i][0], 0));
    }
    // Keys may be written in any order; those with equal times keep the order of the file.
    std::stable_sort(keys.begin(), keys.end(), [](const auto& a, const auto& b) { return a.time < b.time; });
  };
  if (!from.IsObject()) return reading.Warn(from, "should have \"colors\", \"alphas\" or both");
  read(into.colors, from["colors"],
       [&](Gradient::ColorKey& key, const Value& color) { Codec<Color>::Read(key.color, color, reading); });
  read(into.alphas, from["alphas"],
       [&](Gradient::AlphaKey& key, const Value& alpha) { key.alpha = static_cast<float>(reading.Number(alpha, 1)); });
}

void Codec<Rect>::Read(Rect& into, const Value& from, Reading& reading) {
  vec4 numbers(into.x, into.y, into.width, into.height);
  ReadVector(numbers, from, reading);
  into = {numbers.x, numbers.y, numbers.z, numbers.w};
}
void Codec<Rect>::Write(const Rect& from, Writing& writing) {
  WriteVector(vec4(from.x, from.y, from.width, from.height), writing);
}

void Codec<LayerMask>::Read(LayerMask& into, const Value& from, Reading& reading) {
  if (from.Text() == "all") {
    into.bits = ~0u;
    return;
  }
  // From here on the former mask is gone: unknown names are warned of and skipped, and the rest
  // still count. Layers 0 and 3 give 1 | 8 = 9.
  into.bits = 0;
  for (std::size_t i = 0; i < reading.ListSize(from); ++i) {
    const int layer = Layers::Find(from[i].Text());
    if (layer < 0) {
      reading.Warn(from[i], "is no layer of resources/layers.json");
    } else {
      into.bits |= 1u << layer;
    }
  }
}
void Codec<LayerMask>::Write(const LayerMask& from, Writing& writing) {
  writing.BeginList();
  for (int layer = 0; layer < 32; ++layer) {
    // Bits of layers without a name are dropped, so a mask read from "all" is written as a list of
    // the named layers and reads back with those bits alone.
    if (from.Has(layer) && !Layers::Name(layer).empty()) writing.Text(Layers::Name(layer));
  }
  writing.EndList();
}

}  // namespace engine
