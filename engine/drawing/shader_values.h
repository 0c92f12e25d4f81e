#pragma once

#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "engine/core/lifetime.h"
#include "engine/core/math.h"
#include "engine/drawing/texture.h"

namespace engine {

/// The name of a shader's value, such as "_Alpha", looked up once.
class ShaderValueId {
 public:
  ShaderValueId() = default;
  ShaderValueId(std::string_view name);
  ShaderValueId(const char* name) : ShaderValueId(std::string_view(name)) {}
  ShaderValueId(const std::string& name) : ShaderValueId(std::string_view(name)) {}

  const std::string& Name() const;
  int Number() const { return _number; }
  friend auto operator<=>(const ShaderValueId&, const ShaderValueId&) = default;

 private:
  int _number = 0;
};

/// Named numbers, colours, vectors and textures for a shader: a material's, or one renderer's own over them.
class ShaderValues {
 public:
  void SetFloat(ShaderValueId id, float value) { Set(id, value); }
  void SetColor(ShaderValueId id, const Color& value) { Set(id, vec4(value.r, value.g, value.b, value.a)); }
  void SetVector(ShaderValueId id, const vec4& value) { Set(id, value); }
  void SetTexture(ShaderValueId id, Ref<Texture> value) { Set(id, value); }

  /// What was set under the name, or the fallback.
  float GetFloat(ShaderValueId id, float fallback = 0) const { return Get(id, fallback); }
  Color GetColor(ShaderValueId id, const Color& fallback = {}) const {
    const vec4 value = Get(id, vec4(fallback.r, fallback.g, fallback.b, fallback.a));
    return {value.r, value.g, value.b, value.a};
  }
  vec4 GetVector(ShaderValueId id, const vec4& fallback = vec4(0)) const { return Get(id, fallback); }
  Ref<Texture> GetTexture(ShaderValueId id) const { return Get(id, Ref<Texture>()); }

  bool Has(ShaderValueId id) const { return Find(id) != nullptr; }
  bool Empty() const { return _entries.empty(); }
  void Clear();

  using Value = std::variant<float, vec4, Ref<Texture>>;
  struct Entry {
    ShaderValueId id;
    Value value;
  };
  const Value* Find(ShaderValueId id) const;
  const std::vector<Entry>& Entries() const { return _entries; }  // by id
  /// A hash of the contents, by which things that look alike are instanced together. "_Color" and "_Alpha" don't count,
  /// since each instance has its own.
  std::uint64_t Fingerprint() const;

 private:
  void Set(ShaderValueId id, Value value);
  template <class T>
  T Get(ShaderValueId id, const T& fallback) const {
    const Value* found = Find(id);
    const T* value = found ? std::get_if<T>(found) : nullptr;
    return value ? *value : fallback;
  }

  std::vector<Entry> _entries;
  mutable std::uint64_t _fingerprint = 0;  // 0: to be computed
};

}  // namespace engine
