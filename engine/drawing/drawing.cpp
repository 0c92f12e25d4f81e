#include "engine/drawing/drawing.h"

#include <epoxy/gl.h>

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/drawing/gpu/gpu.h"
#include "engine/drawing/gpu/painter.h"
#include "engine/drawing/quality.h"
#include "engine/platform/screen.h"
#include "engine/platform/window.h"

namespace engine {
namespace {

std::vector<Drawable*> drawables;
Drawing::Counts current, last;

/// What exists as long as the window does.
struct Canvas {
  int context = 0;
  Painter painter;
  std::unique_ptr<RenderTexture> screen;
  bool multisampled = false;             // the screen
  std::unique_ptr<RenderTexture> scene;  // the frame's first views, where their resolution is lowered
  bool sceneWaits = false;               // to be scaled up onto the screen
  std::unique_ptr<RenderTexture> blurred, between;
  GpuHandle nothing;  // a full-screen triangle needs no vertices, but an array must be bound
  GpuProgram copy, smear;
  bool startsPicture = true;
  bool unseen = false;
};

constexpr const char* kFullScreen = R"(
out vec2 uv;
void main() {
  uv = vec2(gl_VertexID == 1 ? 2.0 : 0.0, gl_VertexID == 2 ? 2.0 : 0.0);
  gl_Position = vec4(uv * 2.0 - 1.0, 0.0, 1.0);
}
)";
constexpr const char* kCopy = R"(
in vec2 uv;
out vec4 result;
uniform sampler2D _MainTex;
uniform vec4 _Tint;
void main() { result = texture(_MainTex, uv) * _Tint; }
)";
// One pass of a separable blur.
constexpr const char* kSmear = R"(
in vec2 uv;
out vec4 result;
uniform sampler2D _MainTex;
uniform vec4 _Step;
void main() {
  vec4 sum = vec4(0.0);
  float weights = 0.0;
  for (int i = -6; i <= 6; ++i) {
    float weight = exp(-float(i * i) / 12.0);
    sum += texture(_MainTex, uv + _Step.xy * float(i)) * weight;
    weights += weight;
  }
  result = sum / weights;
}
)";

Canvas& GetCanvas() {
  static std::unique_ptr<Canvas> canvas;
  if (!canvas || canvas->context != GpuContext::Current()) {
    canvas = std::make_unique<Canvas>();
    canvas->context = GpuContext::Current();
    canvas->nothing = GpuHandle(GpuHandle::Kind::VertexArray);
    canvas->copy = GpuProgram::Build(kFullScreen, kCopy);
    canvas->smear = GpuProgram::Build(kFullScreen, kSmear);
  }
  return *canvas;
}

RenderTexture& ScreenTarget() {
  Canvas& canvas = GetCanvas();
  const bool multisampled = Quality::Current().multisampling;
  if (!canvas.screen || canvas.screen->Size() != Screen::Size() || canvas.multisampled != multisampled) {
    canvas.screen = std::make_unique<RenderTexture>(Screen::Size(), multisampled);
    canvas.multisampled = multisampled;
  }
  return *canvas.screen;
}

/// The screen, with all that was drawn for it so far.
RenderTexture& UpToDateScreen() {
  Canvas& canvas = GetCanvas();
  if (std::exchange(canvas.sceneWaits, false)) ScreenTarget().Draw(*canvas.scene);
  return ScreenTarget();
}

/// Where a view for the screen is drawn. The perspective views that a frame begins with may get a smaller picture.
RenderTexture& TargetFor(const View& view) {
  Canvas& canvas = GetCanvas();
  const float scale = Quality::Current().sceneScale;
  if (scale >= 1 || view.orthographic || !(canvas.startsPicture || canvas.sceneWaits)) return UpToDateScreen();
  const ivec2 size = glm::max(ivec2(glm::round(vec2(Screen::Size()) * scale)), 1);
  if (!canvas.scene || canvas.scene->Size() != size) canvas.scene = std::make_unique<RenderTexture>(size);
  canvas.sceneWaits = true;
  return *canvas.scene;
}

/// Fills the target, or a rectangle of it, with a texture.
void Fill(RenderTexture& target, const Rect& area, GpuProgram& program, const ShaderValues& values, bool mixes) {
  GpuTextures::BindTarget(target);
  glViewport(0, 0, target.Size().x, target.Size().y);
  glEnable(GL_SCISSOR_TEST);
  glScissor(int(area.x), int(area.y), int(area.width), int(area.height));
  glDisable(GL_DEPTH_TEST);
  glDisable(GL_STENCIL_TEST);
  glDisable(GL_CULL_FACE);
  glColorMask(true, true, true, true);
  mixes ? glEnable(GL_BLEND) : glDisable(GL_BLEND);
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  program.Use({&values});
  glBindVertexArray(GetCanvas().nothing.Id());
  glDrawArrays(GL_TRIANGLES, 0, 3);
  ++current.drawCalls;
  glBindVertexArray(0);
}

void BlurView(const View& view, RenderTexture& target) {
  Canvas& canvas = GetCanvas();
  const Blur& blur = Drawing::blur;
  const float weight = glm::clamp(blur.weight, 0.0f, 1.0f);
  // A quarter of the size costs a sixteenth, and a blurred picture has no use for more.
  const ivec2 small = glm::max(target.Size() / 4, ivec2(1));
  if (!canvas.blurred || canvas.blurred->Size() != small) {
    canvas.blurred = std::make_unique<RenderTexture>(small);
    canvas.between = std::make_unique<RenderTexture>(small);
  }
  const Rect whole{0, 0, float(small.x), float(small.y)};
  ShaderValues values;
  values.SetTexture("_MainTex", &target);
  values.SetColor("_Tint", {});
  Fill(*canvas.blurred, whole, canvas.copy, values, false);
  // Measured in the picture's height, so that a phone and a tablet look alike.
  const float step = blur.size * std::sqrt(weight) * 0.004f;
  const vec4 steps[2] = {{step * float(small.y) / float(small.x), 0, 0, 0}, {0, step, 0, 0}};
  for (int round = 0; round < 2; ++round) {
    for (const vec4& way : steps) {
      values.SetTexture("_MainTex", canvas.blurred.get());
      values.SetVector("_Step", way);
      Fill(*canvas.between, whole, canvas.smear, values, false);
      std::swap(canvas.blurred, canvas.between);
    }
  }
  // The sharp picture is gone after the first third; from then on only the blur grows.
  const float share = std::min(weight * 3, 1.0f);
  const Color tint = Mix({}, blur.tint, weight);
  values.SetTexture("_MainTex", canvas.blurred.get());
  values.SetColor("_Tint", {tint.r * share, tint.g * share, tint.b * share, share});
  Fill(target, view.PixelArea(), canvas.copy, values, true);
}

}  // namespace

void Drawing::Add(Drawable& drawable) {
  drawable._place = drawables.size();
  drawables.push_back(&drawable);
}

void Drawing::Remove(Drawable& drawable) {
  const std::size_t place = drawable._place;
  if (place >= drawables.size() || drawables[place] != &drawable) return;
  drawables[place] = drawables.back();
  drawables[place]->_place = place;
  drawables.pop_back();
}

void Drawing::Draw(const View& view) {
  if (!GpuContext::Current() || (IsUnseen() && !(view.target && view.target->IsReadBack()))) return;
  View complete = view;
  if (!view.target) {
    complete.target = &TargetFor(view);
    // Whatever the last frame left is never seen again.
    if (GetCanvas().startsPicture) complete.clear = View::Clear::All;
    GetCanvas().startsPicture = false;
  }
  GetCanvas().painter.Paint(complete, drawables, current);
  if (blur.weight > 0 && view.blurred && !view.orthographic) BlurView(complete, *complete.target);
}

void Drawing::FinishFrame() {
  last = current;
  current = {};
  Window* window = Window::Current();
  if (!window || IsUnseen()) return;
  const ivec2 size = UpToDateScreen().Size();
  glBindFramebuffer(GL_READ_FRAMEBUFFER, GpuTextures::Shown(ScreenTarget()));
  glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
  glDisable(GL_SCISSOR_TEST);
  glBlitFramebuffer(0, 0, size.x, size.y, 0, 0, size.x, size.y, GL_COLOR_BUFFER_BIT, GL_NEAREST);
  window->Present();
  GetCanvas().startsPicture = true;
}

Picture Drawing::ReadScreen() {
  if (!GpuContext::Current()) return Picture(Screen::Size().x, Screen::Size().y, {0, 0, 0, 1});
  return UpToDateScreen().Read();
}

void Drawing::SetUnseen(bool unseen) {
  if (GpuContext::Current()) GetCanvas().unseen = unseen;
}

bool Drawing::IsUnseen() {
  return !GpuContext::Current() || GetCanvas().unseen;
}

Drawing::Counts Drawing::LastFrame() {
  return last;
}

void RenderTexture::Draw(Texture& source) {
  if (!GpuContext::Current()) return;
  ShaderValues values;
  values.SetTexture("_MainTex", &source);
  values.SetColor("_Tint", {});
  Fill(*this, {0, 0, float(_size.x), float(_size.y)}, GetCanvas().copy, values, false);
}

}  // namespace engine
