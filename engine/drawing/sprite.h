#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/core/event.h"
#include "engine/drawing/mesh.h"
#include "engine/drawing/texture.h"

namespace engine {

/// A flat picture, or a part of a larger one, with the point that it hangs on. A PNG file is one; a data file can say
/// more, or take a picture out of an atlas:
///
///     {"_texture": "ui/panel", "_border": [20, 20, 20, 20], "_pixelsPerUnit": 200}     {"_atlas": "Menu", "_name":
///     "play"}
class Sprite final : public Asset {
  REFLECTED(Sprite)
 public:
  static constexpr bool kKept = true;
  static constexpr const char* kEndings[] = {".json", ".png"};

  Sprite();
  /// `area` is in pixels of the texture; empty for the whole of it.
  Sprite(std::string name, Ref<Texture> texture, Rect area = {}, vec2 pivot = vec2(0.5f), float pixelsPerUnit = 100,
         vec4 border = vec4(0));

  ~Sprite() override;
  void ReadFile(const std::filesystem::path& file) override;
  void OnLoaded() override;

  const std::string& Name() const { return _name; }
  /// Asks for its atlas at the first call.
  Ref<Texture> GetTexture() const;
  /// Metres, from edge to edge.
  vec2 Size() const;
  vec2 PixelSize() const { return {_area.width, _area.height}; }
  vec2 Pivot() const { return _pivot; }
  Bounds GetBounds() const;

  /// A square with the picture on it.
  Mesh& GetMesh() const;
  /// Nine-slice scaling: the border (left, lower, right, upper) keeps its width, the middle is stretched.
  MeshData NineSliced(const vec2& size) const;

  /// The same sprite on a picture that is so many times as big: sharper, not bigger.
  std::unique_ptr<Sprite> On(Ref<Texture> texture, float times) const;

  /// Share of the texture's width that the sprite takes; outlines are measured with it.
  float AtlasScale() const;
  bool Packed() const { return AtlasScale() < 1; }

 private:
  void Bind(const Sprite& packed);

  std::string _name;
  std::string _atlas;  // by name; it comes when somebody provides it
  Ref<Texture> _texture;
  Rect _area;
  vec2 _pivot{0.5f};
  float _pixelsPerUnit = 100;
  vec4 _border{0};  // left, lower, right, upper

  std::unique_ptr<Texture> _own;  // of a sprite that is a picture file itself
  mutable bool _asked = false;
  mutable Mesh _mesh;
};

/// A sprite's place in an atlas.
struct PackedSprite {
  REFLECTED_RECORD(PackedSprite)
  std::string name;
  Rect area;  // pixels from the lower left corner of the picture
  vec2 pivot{0.5f};
  vec4 border{0};
};

/// Many sprites on one picture, found by name.
class SpriteAtlas final : public Asset {
  REFLECTED(SpriteAtlas)
 public:
  static constexpr bool kKept = true;

  void OnLoaded() override;
  /// Null when it has none of that name.
  Sprite* Find(std::string_view name) const;

  /// A sprite needs the atlas of this name: whoever has it hands it over, at once or later.
  static Event<const std::string&, const Action<Ref<SpriteAtlas>>&>& Requested();

 private:
  Ref<Texture> _texture;
  float _pixelsPerUnit = 100;
  std::vector<PackedSprite> _sprites;

  std::vector<std::unique_ptr<Sprite>> _made;
};

}  // namespace engine
