#pragma once

#include <string>
#include <vector>

#include "engine/drawing/mesh.h"
#include "engine/drawing/shader.h"
#include "engine/drawing/texture.h"

// What lies on the graphics card. Only the drawing's own sources and the window look in here.

namespace engine {

/// Everything on the card is lost with the window that it was made for; the next window fills its own anew.
struct GpuContext {
  static int Current();  // a number for each window; 0 while there is none
  static void Begin();
  static void End();
};

/// Owns one OpenGL object.
class GpuHandle {
 public:
  enum class Kind { None, Buffer, VertexArray, Texture, Framebuffer, Renderbuffer, Program };

  GpuHandle() = default;
  explicit GpuHandle(Kind kind);
  GpuHandle(GpuHandle&& other) noexcept { *this = std::move(other); }
  GpuHandle& operator=(GpuHandle&& other) noexcept;
  ~GpuHandle();

  /// How many the present window has.
  static int Count();

  unsigned Id() const { return _id; }
  /// Whether it is still there: not after its window closed.
  explicit operator bool() const { return _id && _context == GpuContext::Current(); }

 private:
  Kind _kind = Kind::None;
  unsigned _id = 0;
  int _context = 0;
};

struct GpuMesh {
  GpuHandle vertexArray, vertices, indices;
  bool changed = true;
};

class GpuMeshes {
 public:
  /// Binds the mesh for drawing, after bringing it onto the card where that is due.
  static void Bind(const Mesh& mesh);
};

struct GpuTexture {
  GpuHandle texture;
  // For render textures: what cameras draw into, and what is shown. With multisampling they differ.
  GpuHandle drawn, shown, samples, depth;
  bool unresolved = false;
};

class GpuTextures {
 public:
  /// The texture's number, ready to be shown.
  static unsigned Get(const Texture& texture);
  /// Draws go into it from now on.
  static void BindTarget(RenderTexture& target);
  /// The framebuffer with the finished picture.
  static unsigned Shown(const RenderTexture& target);

 private:
  static GpuTexture& Made(const RenderTexture& target);
};

/// Which of a shader's programs is meant: a bit for each of these, then one for each of its switches.
enum ShaderVariant : unsigned { kWithShadows = 1, kCoarseShading = 2, kFirstSwitch = 4 };

struct GpuProgram {
  struct Uniform {
    ShaderValueId id;
    int location = -1;
    int unit = -1;  // of a texture
    int size = 1;   // 1 or 4 numbers
    vec4 value{0};  // what was set last
  };
  GpuHandle program;
  std::vector<Uniform> uniforms;

  /// Builds it, or throws with the card's complaint.
  static GpuProgram Build(const std::string& vertex, const std::string& fragment);
  /// The program of a shader; broken code is logged once and shows as pink.
  static GpuProgram& Of(const Shader& shader, unsigned variant = 0);
  /// Values are looked for in the first list first; `picture` goes before every "_MainTex".
  void Use(std::initializer_list<const ShaderValues*> values, const Texture* picture = nullptr);
};

/// The fixed texture unit of the shadow map; materials use those below.
inline constexpr int kShadowUnit = 7;

void BindTexture(int unit, unsigned texture);
/// Forgets what is bound, after somebody bound past it.
void ForgetBoundTextures();

/// The shaders of shaders.cpp.
std::vector<Shader> BuiltInShaders();
/// The GLSL around a shader's own code.
std::string VertexText();
std::string FragmentText(const Shader& shader, unsigned variant = 0);

}  // namespace engine
