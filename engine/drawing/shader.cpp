/*
 * Holds the one table of shaders by name, filled with the built-in ones at its first use and
 * extended by Register. Each shader has its own heap allocation, so the pointers from Find stay
 * valid while the table grows.
 */
#include "engine/drawing/shader.h"

#include <map>

#include "engine/core/log.h"
#include "engine/drawing/gpu/gpu.h"

namespace engine {
namespace {

/// They stay where they are for good: materials point at them.
std::map<std::string, std::unique_ptr<Shader>, std::less<>>& Known() {
  static auto* shaders = [] {
    auto* known = new std::map<std::string, std::unique_ptr<Shader>, std::less<>>;
    for (Shader& shader : BuiltInShaders()) {
      // Copied first, because the move empties the shader before emplace would read its name.
      const std::string name = shader.name;
      known->emplace(name, std::make_unique<Shader>(std::move(shader)));
    }
    return known;
  }();
  return *shaders;
}

}  // namespace

bool Shader::HasValue(ShaderValueId id) const {
  const std::string& value = id.Name();
  if (value == "_Color" || value == "_Alpha") return true;
  for (const char* type : {"float", "vec4", "sampler2D"}) {
    // A plain text search: the declaration must be spelled exactly so, as in "uniform float
    // _Shine;", with single spaces and one name each.
    if (code.find(Concat("uniform ", type, " ", value, ";")) != std::string::npos) return true;
  }
  return false;
}

void Shader::Register(Shader shader) {
  const std::string name = shader.name;
  if (!Known().emplace(name, std::make_unique<Shader>(std::move(shader))).second) {
    LogWarning("the shader name \"", name, "\" stands for two shaders; the first one counts");
  }
}

const Shader* Shader::Find(const std::string& name) {
  const auto found = Known().find(name);
  if (found != Known().end()) return found->second.get();
  LogWarning("there is no shader \"", name, "\"; see shaders.cpp for their names");
  return nullptr;
}

}  // namespace engine
