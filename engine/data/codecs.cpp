#include "engine/data/codecs.h"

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
    into = V(static_cast<Number>(from.Number()));
  } else if (from.Size() == static_cast<std::size_t>(V::length()) && from.IsList()) {
    for (int i = 0; i < V::length(); ++i) {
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
  vec3 degrees = ToEuler(into);
  ReadVector(degrees, from, reading);
  into = FromEuler(degrees);
}
void Codec<quat>::Write(const quat& from, Writing& writing) {
  WriteVector(ToEuler(from), writing);
}

void Codec<Color>::Read(Color& into, const Value& from, Reading& reading) {
  if (from.IsString()) {
    const std::string text(from.Text());
    unsigned r = 0, g = 0, b = 0, a = 255;
    if (text.starts_with('#') && (text.size() == 7 || text.size() == 9) &&
        std::sscanf(text.c_str(), "#%2x%2x%2x%2x", &r, &g, &b, &a) >= 3) {
      into = {static_cast<float>(r) / 255, static_cast<float>(g) / 255, static_cast<float>(b) / 255,
              static_cast<float>(a) / 255};
      return;
    }
  } else if (from.IsList() && (from.Size() == 3 || from.Size() == 4)) {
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

void Codec<LayerMask>::Read(LayerMask& into, const Value& from, Reading& reading) {
  if (from.Text() == "all") {
    into.bits = ~0u;
    return;
  }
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
    if (from.Has(layer) && !Layers::Name(layer).empty()) writing.Text(Layers::Name(layer));
  }
  writing.EndList();
}

}  // namespace engine
