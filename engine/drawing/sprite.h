#pragma once

#include <string>
#include <unordered_map>

#include "engine/core/lifetime.h"
#include "engine/drawing/mesh.h"
#include "engine/drawing/texture.h"

namespace engine {

/// A flat picture, or a part of a larger one, with the point that it hangs on.
class Sprite : public Tracked {
 public:
  Sprite() = default;
  /// `area` is in pixels of the texture; empty for the whole of it.
  Sprite(std::string name, Ref<Texture> texture, Rect area = {}, vec2 pivot = vec2(0.5f), float pixelsPerUnit = 100,
         vec4 border = vec4(0));

  const std::string& Name() const { return _name; }
  Ref<Texture> GetTexture() const { return _texture; }
  /// Metres, from edge to edge.
  vec2 Size() const;
  vec2 PixelSize() const { return {_area.width, _area.height}; }
  vec2 Pivot() const { return _pivot; }
  Bounds GetBounds() const;

  /// A square with the picture on it.
  Mesh& GetMesh() const;
  /// The same at another size: the border (left, lower, right, upper) keeps its width, the middle is stretched.
  MeshData Sliced(const vec2& size) const;
  bool HasBorder() const { return _border != vec4(0); }

  /// Share of the texture's width that the sprite takes; outlines are measured with it.
  float AtlasScale() const;
  bool Packed() const { return AtlasScale() < 1; }

 private:
  std::string _name;
  Ref<Texture> _texture;
  Rect _area;
  vec2 _pivot{0.5f};
  float _pixelsPerUnit = 100;
  vec4 _border{0};
  mutable Mesh _mesh;
};

}  // namespace engine
