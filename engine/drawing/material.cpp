#include "engine/drawing/material.h"

namespace engine {

Material::Material() : Material("Toy") {}

Material::Material(const std::string& shader) : _shader(nullptr) {
  SetShader(shader);
}

void Material::SetShader(const std::string& name) {
  const Shader* shader = Shader::Find(name);
  if (!shader) shader = Shader::Find("Toy");
  _shader = shader;
}

Material& Material::Default() {
  static Material material;
  return material;
}

}  // namespace engine
