#pragma once

#include <memory>
#include <string>

#include "engine/drawing/picture.h"
#include "engine/objects/object.h"

namespace engine {

/// A picture that materials can show.
class Texture : public Asset {
  REFLECTED(Texture)
 public:
  static constexpr bool kKept = true;
  static constexpr const char* kEndings[] = {".png", ".json"};
  enum class Edge { Stretched, Repeated };

  Texture();
  explicit Texture(Picture picture, Edge edge = Edge::Stretched);
  ~Texture() override;
  void ReadFile(const std::filesystem::path& file) override;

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

/// A texture that cameras draw into. It keeps what it holds until a camera clears it. In data:
/// {"type": "engine.RenderTexture", "_size": [256, 256]}
class RenderTexture final : public Texture {
  REFLECTED(RenderTexture)
 public:
  explicit RenderTexture(ivec2 size = ivec2(256), bool smoothEdges = false);
  ~RenderTexture() override;

  ivec2 Size() const override { return _size; }

  void Clear(const Color& color);
  /// Fills it with another texture, stretched to fit.
  void Draw(Texture& source);
  /// What it holds now; a wait for the graphics card, so not for every frame.
  Picture Read();
  /// Says that the game's rules depend on what it holds, as with a paint mask. It is then drawn into also while the
  /// game runs unseen, and a game without a window gets a hidden one for it.
  void MarkReadBack();
  bool IsReadBack() const { return _readBack; }

 private:
  friend class GpuTextures;
  ivec2 _size;
  bool _smoothEdges;
  bool _readBack = false;
};

}  // namespace engine
