#pragma once

#include <string>

#include "engine/drawing/shader.h"
#include "engine/objects/object.h"

namespace engine {

/// How a surface looks: a shader by name and its values. Shared by all that look alike; a renderer that changes on its
/// own takes a copy. In data every value of the shader may stand by its name, and the usual ones by a plain word:
///
///     {"shader": "Food", "color": "#c04020", "gloss": 0.8, "rim": 0.2, "texture": "food/crust", "_GrillProgress": 1}
class Material final : public Asset {
  REFLECTED(Material)
 public:
  Material();
  explicit Material(const std::string& shader);
  void ReadData(const Value& data, Reading& reading) override;

  const std::string& ShaderName() const { return _shader->name; }
  const Shader& GetShader() const { return *_shader; }
  /// An unknown name leaves a warning and a plain look.
  void SetShader(const std::string& name);

  /// What was set on it; the rest has the shader's defaults.
  const ShaderValues& Values() const { return _values; }
  void SetFloat(ShaderValueId id, float value) { _values.SetFloat(id, value); }
  void SetColor(ShaderValueId id, const Color& value) { _values.SetColor(id, value); }
  void SetVector(ShaderValueId id, const vec4& value) { _values.SetVector(id, value); }
  void SetTexture(ShaderValueId id, Ref<Texture> value) { _values.SetTexture(id, value); }
  float GetFloat(ShaderValueId id) const { return _values.GetFloat(id, _shader->defaults.GetFloat(id)); }
  Color GetColor(ShaderValueId id) const { return _values.GetColor(id, _shader->defaults.GetColor(id)); }
  Ref<Texture> GetTexture(ShaderValueId id) const { return _values.GetTexture(id); }

  Color GetColor() const { return GetColor("_Color"); }
  void SetColor(const Color& color) { SetColor("_Color", color); }
  Ref<Texture> GetMainTexture() const { return GetTexture("_MainTex"); }
  void SetMainTexture(Ref<Texture> texture) { SetTexture("_MainTex", texture); }

  static Material& Default();

 private:
  const Shader* _shader;
  ShaderValues _values;
};

}  // namespace engine
