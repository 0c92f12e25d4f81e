#pragma once

#include <memory>
#include <string>

#include "engine/core/lifetime.h"
#include "engine/drawing/picture.h"

namespace engine {

/// A picture that materials can show.
class Texture : public Tracked {
 public:
  enum class Edge { Stretched, Repeated };

  Texture();
  explicit Texture(Picture picture, Edge edge = Edge::Stretched);
  ~Texture() override;

  virtual ivec2 Size() const;
  /// The picture's numbers; empty for a render texture (see `Read`).
  const Picture& GetPicture() const { return _picture; }
  void SetPicture(Picture picture);

  static Texture& White();

 protected:
  friend class GpuTextures;
  Picture _picture;
  Edge _edge = Edge::Stretched;
  mutable bool _changed = true;
  mutable std::unique_ptr<struct GpuTexture> _gpu;  // made when it is first drawn
};

/// A texture that cameras draw into. It keeps what it holds until a camera clears it.
class RenderTexture : public Texture {
 public:
  explicit RenderTexture(ivec2 size, bool smoothEdges = false);
  ~RenderTexture() override;

  ivec2 Size() const override { return _size; }

  void Clear(const Color& color);
  /// Fills it with another texture, stretched to fit.
  void Draw(Texture& source);
  /// What it holds now; a wait for the graphics card, so not for every frame.
  Picture Read();

 private:
  friend class GpuTextures;
  ivec2 _size;
  bool _smoothEdges;
};

}  // namespace engine
