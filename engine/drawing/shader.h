#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/drawing/shader_values.h"

namespace engine {

/// When a material is drawn; within `Transparent` and `Overlay`, by sorting layer and order, then from far to near.
enum class DrawStage { Opaque, Transparent, Overlay };

/// How a kind of surface is painted. Materials name it by text.
struct Shader {
  enum class Blend { None, Mix, Add, Multiply };

  std::string name;
  /// GLSL: the values as uniforms, then either `void Paint(inout Surface surface)` for something lit by the sun, or
  /// `vec4 Paint()` for something that shows its colours as they are. See shaders.cpp.
  std::string code;
  bool lit = false;
  DrawStage stage = DrawStage::Opaque;
  Blend blend = Blend::None;
  bool writesDepth = true;
  bool testsDepth = true;
  bool twoSided = false;
  bool castsShadow = true;
  ShaderValues defaults;
  /// Values that choose a shader variant, since without a graphics card every branch costs: the code sees
  /// `USES_MainTex` defined only while "_MainTex" is set. A number counts as set unless it is 0, a colour unless its
  /// alpha is.
  std::vector<ShaderValueId> switches;

  /// Whether its code has a uniform of that name; "_Color" and "_Alpha" work with every shader.
  bool HasValue(ShaderValueId id) const;

  /// Adds a shader that materials may name. Text, particles and the like bring their own.
  static void Register(Shader shader);
  /// Null, after a warning, for a name that nobody registered.
  static const Shader* Find(const std::string& name);

  mutable std::map<unsigned, std::shared_ptr<struct GpuProgram>> gpu;  // each variant, made when it is first drawn
};

}  // namespace engine
