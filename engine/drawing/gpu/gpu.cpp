/*
 * Brings meshes, shaders and their values onto the graphics card and owns the OpenGL objects made
 * there. Each handle remembers the context number it was made under, and a new window gets a new
 * number, so old handles test false and Bind and Of build their contents again. Two caches save
 * OpenGL calls: the texture bound to each unit and the last value of each uniform. Both must agree
 * with what OpenGL really holds, or a needed call is skipped.
 */
#include "engine/drawing/gpu/gpu.h"

#include <epoxy/gl.h>

#include <algorithm>
#include <cmath>
#include <cstddef>
#include <cstring>
#include <stdexcept>

#include "engine/core/log.h"

namespace engine {
namespace {

int context = 0;
// Only counts up, so a handle from a closed window can't match a later one.
int contexts = 0;
int liveHandles = 0;
unsigned boundTextures[8] = {};

/// The vertex layout.
struct Vertex {
  vec3 position;
  // The fourth number is padding: it puts uv at byte 20, a multiple of 4.
  std::int16_t normal[4];
  vec2 uv;
  VertexColor color;
};

// The vertex attribute is normalized, which turns 32767 back into 1. 0.5 becomes 16384; without
// the clamp, 1.001 would give 32800 and overflow.
std::int16_t Short(float fraction) {
  return std::int16_t(std::lround(glm::clamp(fraction, -1.0f, 1.0f) * 32767));
}
// The caller owns the returned shader. On failure it is deleted here, and the log is thrown, cut
// to fit the buffer.
unsigned Compile(unsigned kind, const std::string& text) {
  const unsigned shader = glCreateShader(kind);
  const char* start = text.c_str();
  glShaderSource(shader, 1, &start, nullptr);
  glCompileShader(shader);
  int done = 0;
  glGetShaderiv(shader, GL_COMPILE_STATUS, &done);
  if (!done) {
    char complaint[2000] = "";
    glGetShaderInfoLog(shader, sizeof(complaint), nullptr, complaint);
    glDeleteShader(shader);
    throw std::runtime_error(complaint);
  }
  return shader;
}

}  // namespace

int GpuContext::Current() {
  return context;
}
void GpuContext::Begin() {
  context = ++contexts;
  // The old window's objects went with it, and their handles no longer count down when destroyed.
  liveHandles = 0;
  ForgetBoundTextures();
}
void GpuContext::End() {
  context = 0;
}

GpuHandle::GpuHandle(Kind kind) : _kind(kind), _context(context) {
  switch (kind) {
    case Kind::Buffer:
      glGenBuffers(1, &_id);
      break;
    case Kind::VertexArray:
      glGenVertexArrays(1, &_id);
      break;
    case Kind::Texture:
      glGenTextures(1, &_id);
      break;
    case Kind::Framebuffer:
      glGenFramebuffers(1, &_id);
      break;
    case Kind::Renderbuffer:
      glGenRenderbuffers(1, &_id);
      break;
    case Kind::Program:
      _id = glCreateProgram();
      break;
    case Kind::None:
      break;
  }
  // The destructor makes the same test before counting down, so both sides stay in balance.
  if (*this) ++liveHandles;
}

int GpuHandle::Count() {
  return liveHandles;
}

// Swapping hands the old object to the other handle, whose destructor releases it.
GpuHandle& GpuHandle::operator=(GpuHandle&& other) noexcept {
  std::swap(_kind, other._kind);
  std::swap(_id, other._id);
  std::swap(_context, other._context);
  return *this;
}

GpuHandle::~GpuHandle() {
  if (!*this) return;
  --liveHandles;
  switch (_kind) {
    case Kind::Buffer:
      glDeleteBuffers(1, &_id);
      break;
    case Kind::VertexArray:
      glDeleteVertexArrays(1, &_id);
      break;
    case Kind::Texture:
      glDeleteTextures(1, &_id);
      // OpenGL unbinds a deleted texture and may reuse its number. If the number stayed here,
      // BindTexture would take the new texture for bound already.
      std::replace(std::begin(boundTextures), std::end(boundTextures), _id, 0u);
      break;
    case Kind::Framebuffer:
      glDeleteFramebuffers(1, &_id);
      break;
    case Kind::Renderbuffer:
      glDeleteRenderbuffers(1, &_id);
      break;
    case Kind::Program:
      glDeleteProgram(_id);
      break;
    case Kind::None:
      break;
  }
}

void GpuMeshes::Bind(const Mesh& mesh) {
  if (!mesh._gpu) mesh._gpu = std::make_unique<GpuMesh>();
  GpuMesh& gpu = *mesh._gpu;
  if (gpu.vertexArray && !gpu.changed) {
    glBindVertexArray(gpu.vertexArray.Id());
    return;
  }
  // Also true after a change of window, when the vertex array tests false; all three objects and
  // the layout are then made again.
  const bool fresh = !gpu.vertexArray;
  if (fresh) {
    gpu.vertexArray = GpuHandle(GpuHandle::Kind::VertexArray);
    gpu.vertices = GpuHandle(GpuHandle::Kind::Buffer);
    gpu.indices = GpuHandle(GpuHandle::Kind::Buffer);
  }
  const MeshData& data = mesh._data;
  // Kept between calls for its memory; its contents matter only until the upload.
  static std::vector<Vertex> vertices;
  vertices.resize(data.positions.size());
  // An array counts only with exactly one entry per position; otherwise every vertex gets the
  // default.
  const bool normals = data.normals.size() == vertices.size(), uvs = data.uvs.size() == vertices.size(),
             colors = data.colors.size() == vertices.size();
  for (std::size_t i = 0; i < vertices.size(); ++i) {
    Vertex& vertex = vertices[i];
    vertex.position = data.positions[i];
    const vec3 normal = normals ? data.normals[i] : -kForward;
    for (int axis = 0; axis < 3; ++axis) vertex.normal[axis] = Short(normal[axis]);
    vertex.normal[3] = 0;
    vertex.uv = uvs ? data.uvs[i] : vec2(0);
    vertex.color = colors ? data.colors[i] : VertexColor{};
  }
  glBindVertexArray(gpu.vertexArray.Id());
  glBindBuffer(GL_ARRAY_BUFFER, gpu.vertices.Id());
  // Buffer orphaning: a mesh that changes every frame gets fresh memory, so that nothing waits for the last frame.
  const GLenum use = fresh ? GL_STATIC_DRAW : GL_STREAM_DRAW;
  glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(vertices.size() * sizeof(Vertex)), vertices.data(), use);
  // The vertex array records this binding, so it has to be bound before.
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, gpu.indices.Id());
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(data.indices.size() * 4), data.indices.data(), use);
  if (fresh) {
    // Each pointer records the buffer bound just now. Later uploads keep the same buffer, so this
    // is needed only once.
    const auto attribute = [](unsigned place, int size, GLenum type, bool share, std::size_t offset) {
      glEnableVertexAttribArray(place);
      glVertexAttribPointer(place, size, type, share, sizeof(Vertex), reinterpret_cast<void*>(offset));
    };
    attribute(0, 3, GL_FLOAT, false, offsetof(Vertex, position));
    attribute(1, 4, GL_SHORT, true, offsetof(Vertex, normal));
    attribute(2, 2, GL_FLOAT, false, offsetof(Vertex, uv));
    attribute(3, 4, GL_UNSIGNED_BYTE, true, offsetof(Vertex, color));
    for (unsigned place = 4; place < 8; ++place) {
      glEnableVertexAttribArray(place);
      // Advances once per instance, not per vertex. Painter::DrawMesh sets the pointers for these
      // places before each draw.
      glVertexAttribDivisor(place, 1);
    }
  }
  gpu.changed = false;
}

void BindTexture(int unit, unsigned texture) {
  // Returning here leaves the active unit as it was, so whoever edits the texture next must choose
  // the unit.
  if (boundTextures[unit] == texture) return;
  glActiveTexture(GL_TEXTURE0 + unsigned(unit));
  glBindTexture(GL_TEXTURE_2D, texture);
  boundTextures[unit] = texture;
}

void ForgetBoundTextures() {
  // No texture has this number, whereas 0 would pass for "nothing bound" and could skip a bind.
  std::fill(std::begin(boundTextures), std::end(boundTextures), ~0u);
}

GpuProgram GpuProgram::Build(const std::string& vertex, const std::string& fragment) {
  const std::string head =
      epoxy_is_desktop_gl()
          ? "#version 330 core\n"
          : "#version 300 es\nprecision highp float;\nprecision highp sampler2D;\nprecision highp sampler2DShadow;\n";
  GpuProgram result;
  result.program = GpuHandle(GpuHandle::Kind::Program);
  const unsigned id = result.program.Id();
  const unsigned first = Compile(GL_VERTEX_SHADER, head + vertex);
  glAttachShader(id, first);
  // An attached shader is only marked for deletion and goes with the program, also when a later
  // step throws.
  glDeleteShader(first);
  const unsigned second = Compile(GL_FRAGMENT_SHADER, head + fragment);
  glAttachShader(id, second);
  glDeleteShader(second);
  glLinkProgram(id);
  int done = 0;
  glGetProgramiv(id, GL_LINK_STATUS, &done);
  if (!done) {
    char complaint[2000] = "";
    glGetProgramInfoLog(id, sizeof(complaint), nullptr, complaint);
    throw std::runtime_error(complaint);
  }

  glUseProgram(id);
  const unsigned block = glGetUniformBlockIndex(id, "View");
  // Binding point 0 is where Painter::SetViewValues puts its buffer.
  if (block != GL_INVALID_INDEX) glUniformBlockBinding(id, block, 0);
  int count = 0, unit = 0;
  glGetProgramiv(id, GL_ACTIVE_UNIFORMS, &count);
  for (int i = 0; i < count; ++i) {
    char name[100];
    int size = 0;
    GLenum type = 0;
    glGetActiveUniform(id, unsigned(i), sizeof(name), nullptr, &size, &type, name);
    Uniform uniform{name, glGetUniformLocation(id, name)};
    if (uniform.location < 0) continue;  // lies in the view's uniform block
    // Not listed among the uniforms, so Use never binds a material's texture over the shadow map.
    if (type == GL_SAMPLER_2D_SHADOW) {
      glUniform1i(uniform.location, kShadowUnit);
      continue;
    }
    if (type == GL_SAMPLER_2D) {
      if (unit == kShadowUnit) throw std::runtime_error("shows more than 7 textures");
      uniform.unit = unit++;
      glUniform1i(uniform.location, uniform.unit);
    } else if (type == GL_FLOAT_VEC4) {
      uniform.size = 4;
    } else if (type != GL_FLOAT) {
      throw std::runtime_error(Concat("the value ", name, " is neither float, vec4 nor sampler2D"));
    }
    result.uniforms.push_back(uniform);
  }
  return result;
}

GpuProgram& GpuProgram::Of(const Shader& shader, unsigned variant) {
  std::shared_ptr<GpuProgram>& gpu = shader.gpu[variant];
  if (gpu && gpu->program) return *gpu;
  try {
    gpu = std::make_shared<GpuProgram>(Build(VertexText(), FragmentText(shader, variant)));
  } catch (const std::runtime_error& error) {
    LogError("the shader \"", shader.name, "\" can't be built and shows as pink: ", error.what());
    Shader pink;
    pink.code = "vec4 Paint() { return vec4(1.0, 0.2, 0.7, 1.0); }";
    // The pink program takes the broken one's slot, so later calls return early instead of
    // compiling and logging again. A new window tries the real code once more.
    gpu = std::make_shared<GpuProgram>(Build(VertexText(), FragmentText(pink)));
  }
  return *gpu;
}

void GpuProgram::Use(std::initializer_list<const ShaderValues*> values, const Texture* picture) {
  static const ShaderValueId mainTexture("_MainTex");
  glUseProgram(program.Id());
  for (Uniform& uniform : uniforms) {
    const ShaderValues::Value* value = nullptr;
    for (const ShaderValues* list : values) {
      if (!value && list) value = list->Find(uniform.id);
    }
    if (uniform.unit >= 0) {
      const Ref<Texture>* texture = value ? std::get_if<Ref<Texture>>(value) : nullptr;
      const Texture* shown = texture ? texture->Get() : nullptr;
      if (picture && uniform.id == mainTexture) shown = picture;
      BindTexture(uniform.unit, GpuTextures::Get(shown ? *shown : Texture::White()));
      continue;
    }
    // A missing value counts as 0. A single float fills all four numbers, and a float uniform
    // takes the x of a vec4.
    vec4 number(0);
    if (value) {
      if (const float* one = std::get_if<float>(value)) number = vec4(*one);
      if (const vec4* four = std::get_if<vec4>(value)) number = *four;
    }
    // OpenGL keeps uniforms per program and starts them at 0, as this cache does, so even the
    // first skip is right.
    if (number == uniform.value) continue;
    uniform.value = number;
    uniform.size == 1 ? glUniform1f(uniform.location, number.x) : glUniform4fv(uniform.location, 1, &number.x);
  }
}

}  // namespace engine
