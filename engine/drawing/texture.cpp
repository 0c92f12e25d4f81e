/*
 * Moves pictures to the graphics card when they are first needed, and lets render textures be
 * drawn into, shown and read back. Ordinary textures are uploaded again only after their picture
 * changes. A render texture with smooth edges is drawn into a multisampled buffer and copied to
 * its plain texture before it is sampled or read; a flag tells whether that copy is due. Colours
 * on the card are premultiplied by alpha, with the lowest row first, so uploading, clearing and
 * reading convert between that and the straight alpha of pictures and colours.
 */
#include "engine/drawing/texture.h"

#include <epoxy/gl.h>

#include <algorithm>
#include <cmath>

#include "engine/data/codecs.h"
#include "engine/drawing/gpu/gpu.h"
#include "engine/engine.h"

namespace engine {

REFLECT(Texture, Asset)
REFLECT(RenderTexture, Texture, _size, _smoothEdges)

namespace {

/// The card wants the lowest row first, and premultiplied alpha: else see-through edges get a dark seam.
std::vector<std::uint8_t> ForCard(const Picture& picture) {
  std::vector<std::uint8_t> pixels(picture.pixels.size());
  std::uint8_t* to = pixels.data();
  for (int y = picture.height - 1; y >= 0; --y) {
    const std::uint8_t* from = picture.At(0, y);
    for (int x = 0; x < picture.width; ++x, from += 4, to += 4) {
      // Adding 127 rounds to the nearest: 201 at alpha 128 gives 25855 / 255 = 101, where plain
      // division would give 100.
      for (int i = 0; i < 3; ++i) to[i] = std::uint8_t((from[i] * from[3] + 127) / 255);
      to[3] = from[3];
    }
  }
  return pixels;
}

void SetFilter(bool repeated, bool small) {
  const int edge = repeated ? GL_REPEAT : GL_CLAMP_TO_EDGE;
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, edge);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, edge);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
  // A mipmap filter needs the smaller levels to exist. Uploaded pictures get them from
  // glGenerateMipmap; render textures have one level and would be incomplete with it.
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, small ? GL_LINEAR_MIPMAP_LINEAR : GL_LINEAR);
}

}  // namespace

Texture::Texture() = default;
Texture::Texture(Picture picture, Edge edge) : _picture(std::move(picture)), _edge(edge) {}
Texture::~Texture() = default;

void Texture::ReadFile(const std::filesystem::path& file) {
  SetPicture(Picture::Load(file));
}

ivec2 Texture::Size() const {
  return {_picture.width, _picture.height};
}

void Texture::SetPicture(Picture picture) {
  _picture = std::move(picture);
  _changed = true;
}

Texture& Texture::White() {
  static Texture white(Picture(1, 1, {}));
  return white;
}

RenderTexture::RenderTexture(ivec2 size, bool smoothEdges)
    : _size(glm::max(size, ivec2(1))), _smoothEdges(smoothEdges) {}
RenderTexture::~RenderTexture() = default;

// No shader samples this unit: a texture that is made in the middle of a draw must not unbind one of its others.
static constexpr int kUploadUnit = kShadowUnit - 1;

// Returns a texture id that is ready to sample, doing whatever work is still due. A render texture
// gets its pending copy first; an empty picture is shown as the white one, whose single pixel ends
// the recursion.
unsigned GpuTextures::Get(const Texture& texture) {
  if (const RenderTexture* target = dynamic_cast<const RenderTexture*>(&texture)) {
    Shown(*target);
    return Made(*target).texture.Id();
  }
  if (!texture._gpu) texture._gpu = std::make_unique<GpuTexture>();
  GpuTexture& gpu = *texture._gpu;
  if (gpu.texture && !texture._changed) return gpu.texture.Id();
  if (texture._picture.Empty()) return Get(Texture::White());
  if (!gpu.texture) gpu.texture = GpuHandle(GpuHandle::Kind::Texture);
  BindTexture(kUploadUnit, gpu.texture.Id());
  // The glTex calls below work on the active unit, so it has to be the one that the texture was
  // bound to.
  glActiveTexture(GL_TEXTURE0 + kUploadUnit);
  SetFilter(texture._edge == Texture::Edge::Repeated, true);
  const std::vector<std::uint8_t> pixels = ForCard(texture._picture);
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, texture._picture.width, texture._picture.height, 0, GL_RGBA,
               GL_UNSIGNED_BYTE, pixels.data());
  glGenerateMipmap(GL_TEXTURE_2D);
  texture._changed = false;
  return gpu.texture.Id();
}

namespace {

/// Puts back the framebuffer, and what clearing another one changes.
class KeptPassState {
 public:
  KeptPassState() {
    glGetIntegerv(GL_DRAW_FRAMEBUFFER_BINDING, &_framebuffer);
    glGetIntegerv(GL_STENCIL_WRITEMASK, &_stencilMask);
    glGetBooleanv(GL_COLOR_WRITEMASK, _colorMask);
    glGetBooleanv(GL_DEPTH_WRITEMASK, &_depthMask);
  }
  ~KeptPassState() {
    glBindFramebuffer(GL_FRAMEBUFFER, unsigned(_framebuffer));
    glStencilMask(unsigned(_stencilMask));
    glColorMask(_colorMask[0], _colorMask[1], _colorMask[2], _colorMask[3]);
    glDepthMask(_depthMask);
    if (_scissors) glEnable(GL_SCISSOR_TEST);
  }

 private:
  GLint _framebuffer = 0, _stencilMask = 0;
  GLboolean _colorMask[4] = {}, _depthMask = GL_FALSE;
  // Read before any member function of this guard runs, thus before the clearing code switches the
  // test off; the destructor switches it on again only if it was on.
  const bool _scissors = glIsEnabled(GL_SCISSOR_TEST);
};

}  // namespace

GpuTexture& GpuTextures::Made(const RenderTexture& target) {
  if (!target._gpu) target._gpu = std::make_unique<GpuTexture>();
  GpuTexture& gpu = *target._gpu;
  if (gpu.texture) return gpu;
  const ivec2 size = target._size;
  gpu.texture = GpuHandle(GpuHandle::Kind::Texture);
  BindTexture(kUploadUnit, gpu.texture.Id());
  glActiveTexture(GL_TEXTURE0 + kUploadUnit);
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, size.x, size.y, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
  SetFilter(false, false);

  // Has to stand before the first framebuffer is bound below; its destructor restores the caller's
  // state on return.
  const KeptPassState pass;  // it may be wanted first in the middle of a draw
  gpu.shown = GpuHandle(GpuHandle::Kind::Framebuffer);
  glBindFramebuffer(GL_FRAMEBUFFER, gpu.shown.Id());
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, gpu.texture.Id(), 0);
  int samples = 0;
  if (target._smoothEdges) {
    int most = 0;
    glGetIntegerv(GL_MAX_SAMPLES, &most);
    samples = std::min(most, 4);
    gpu.drawn = GpuHandle(GpuHandle::Kind::Framebuffer);
    gpu.samples = GpuHandle(GpuHandle::Kind::Renderbuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, gpu.drawn.Id());
    glBindRenderbuffer(GL_RENDERBUFFER, gpu.samples.Id());
    glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, GL_RGBA8, size.x, size.y);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, gpu.samples.Id());
  }
  // Depth goes to the framebuffer bound last: `drawn` with smooth edges, else `shown`. Its sample
  // count must equal the colour buffer's, or the framebuffer is incomplete; 0 means no
  // multisampling.
  gpu.depth = GpuHandle(GpuHandle::Kind::Renderbuffer);
  glBindRenderbuffer(GL_RENDERBUFFER, gpu.depth.Id());
  glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, GL_DEPTH24_STENCIL8, size.x, size.y);
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER, gpu.depth.Id());
  // New storage holds undefined values, so it is cleared to transparent. glClear obeys the scissor
  // test and the write masks, hence all of them are opened first.
  glDisable(GL_SCISSOR_TEST);
  glColorMask(true, true, true, true);
  glDepthMask(true);
  glStencilMask(0xff);
  glClearColor(0, 0, 0, 0);
  glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
  // The clear reached only the samples when edges are smooth; this makes the first Shown copy it
  // to the texture too.
  gpu.unresolved = true;
  return gpu;
}

void GpuTextures::BindTarget(RenderTexture& target) {
  GpuTexture& gpu = Made(target);
  glBindFramebuffer(GL_FRAMEBUFFER, gpu.drawn ? gpu.drawn.Id() : gpu.shown.Id());
  // Whatever the caller draws next makes the plain texture stale, so the copy is marked due as
  // soon as the target is bound.
  gpu.unresolved = true;
}

// Returns the id of the framebuffer that holds the plain texture, not of the texture itself.
// Without smooth edges there is nothing to copy, as drawing went straight into it.
unsigned GpuTextures::Shown(const RenderTexture& target) {
  GpuTexture& gpu = Made(target);
  if (gpu.unresolved && gpu.drawn) {
    int before = 0;
    glGetIntegerv(GL_DRAW_FRAMEBUFFER_BINDING, &before);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, gpu.drawn.Id());
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, gpu.shown.Id());
    glDisable(GL_SCISSOR_TEST);
    const ivec2 size = target._size;
    glBlitFramebuffer(0, 0, size.x, size.y, 0, 0, size.x, size.y, GL_COLOR_BUFFER_BIT, GL_NEAREST);
    glBindFramebuffer(GL_FRAMEBUFFER, unsigned(before));
  }
  gpu.unresolved = false;
  return gpu.shown.Id();
}

void RenderTexture::Clear(const Color& color) {
  if (!GpuContext::Current()) return;
  GpuTextures::BindTarget(*this);
  glViewport(0, 0, _size.x, _size.y);
  glDisable(GL_SCISSOR_TEST);
  glColorMask(true, true, true, true);
  glDepthMask(true);
  glStencilMask(0xff);
  // Premultiplied like the uploaded pictures: red 1 at alpha 0.5 is stored as 0.5.
  glClearColor(color.r * color.a, color.g * color.a, color.b * color.a, color.a);
  glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
}

void RenderTexture::MarkReadBack() {
  _readBack = true;
  Engine::Current().RequireGraphics();
}

Picture RenderTexture::Read() {
  Picture picture(_size.x, _size.y);
  if (!GpuContext::Current()) return picture;
  glBindFramebuffer(GL_READ_FRAMEBUFFER, GpuTextures::Shown(*this));
  glPixelStorei(GL_PACK_ALIGNMENT, 1);
  std::vector<std::uint8_t> pixels(picture.pixels.size());
  glReadPixels(0, 0, _size.x, _size.y, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
  const std::uint8_t* from = pixels.data();
  for (int y = _size.y - 1; y >= 0; --y) {
    std::uint8_t* to = picture.At(0, y);
    for (int x = 0; x < _size.x; ++x, from += 4, to += 4) {
      const int alpha = from[3];
      // Undoes the premultiplying with rounding: 101 at alpha 128 gives 25819 / 128 = 201. The cap
      // catches colours brighter than their alpha, which would overflow a byte, and alpha 0 gives
      // black instead of a division by zero.
      for (int i = 0; i < 3; ++i) to[i] = alpha ? std::uint8_t(std::min(255, (from[i] * 255 + alpha / 2) / alpha)) : 0;
      to[3] = std::uint8_t(alpha);
    }
  }
  return picture;
}

}  // namespace engine
