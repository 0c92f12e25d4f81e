/*
 * Fills a material from data: SetShader picks the shader, with Toy in place of an unknown name,
 * and ReadData then files each entry by its form as a number, a colour or a texture. Entries the
 * shader doesn't have leave a warning and are skipped.
 */
#include "engine/drawing/material.h"

#include "engine/data/codecs.h"

namespace engine {

REFLECT(Material, Asset)

Material::Material() : Material("Toy") {}

Material::Material(const std::string& shader) : _shader(nullptr) {
  SetShader(shader);
}

void Material::SetShader(const std::string& name) {
  const Shader* shader = Shader::Find(name);
  _shader = shader ? shader : Shader::Find("Toy");
}

void Material::ReadData(const Value& data, Reading& reading) {
  // The shader comes first, wherever it stands in the data, since the entries below are checked
  // against it.
  if (const Value shader = data["shader"]) SetShader(std::string(shader.Text()));
  data.Each([&](std::string_view key, const Value& value) {
    static const std::map<std::string_view, ShaderValueId> words{
        {"color", "_Color"}, {"gloss", "_Gloss"}, {"rim", "_Rim"}, {"glow", "_Glow"}, {"texture", "_MainTex"}};
    if (key == "shader" || key == "type") return;
    const auto word = words.find(key);
    if (word == words.end() && !key.starts_with('_')) {
      reading.Warn(value, Concat("is for \"", key, "\", which no material has: check the name"));
      return;
    }
    const ShaderValueId id = word != words.end() ? word->second : ShaderValueId(key);
    if (!_shader->HasValue(id)) {
      reading.Warn(value, Concat("is for \"", key, "\", which the shader \"", _shader->name, "\" doesn't have"));
    } else if (value.IsNumber()) {
      SetFloat(id, float(value.Number()));
    } else if (value.IsList() || value.Text().starts_with('#')) {
      // A list or a text like "#c04020" is a colour; other text, such as "food/crust", names a
      // texture.
      Color color;
      Codec<Color>::Read(color, value, reading);
      SetColor(id, color);
    } else {
      SetTexture(id, static_cast<Texture*>(reading.FindAsset(value, TypeOf<Texture>())));
    }
  });
}

Material& Material::Default() {
  static Material material;
  return material;
}

}  // namespace engine
