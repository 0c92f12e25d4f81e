/*
 * Turns a piece of a texture into a flat mesh measured in metres, and hands out pieces of shared
 * pictures by name. A sprite either has its texture from the start or names an atlas, which it
 * asks for through a static event when its texture is first wanted. The answer may come inside
 * that call or later, and then replaces the sprite's texture, area, pivot, scale and border. The
 * mesh is built when first needed and dropped when that data changes.
 */
#include "engine/drawing/sprite.h"

#include "engine/data/codecs.h"

namespace engine {

REFLECT(Sprite, Asset, _name, _atlas, _texture, _area, _pivot, _pixelsPerUnit, _border)
REFLECT(PackedSprite, void, name, area, pivot, border)
REFLECT(SpriteAtlas, Asset, _texture, _pixelsPerUnit, _sprites)

Sprite::Sprite() = default;
Sprite::~Sprite() = default;

Sprite::Sprite(std::string name, Ref<Texture> texture, Rect area, vec2 pivot, float pixelsPerUnit, vec4 border)
    : _name(std::move(name)),
      _texture(texture),
      _area(area),
      _pivot(pivot),
      _pixelsPerUnit(pixelsPerUnit > 0 ? pixelsPerUnit : 100),
      _border(border) {
  OnLoaded();
}

void Sprite::ReadFile(const std::filesystem::path& file) {
  _own = std::make_unique<Texture>(Picture::Load(file));
  _texture = _own.get();
}

void Sprite::OnLoaded() {
  // The part after the last slash: "ui/panel" gives "panel". Without a slash, npos + 1 wraps to 0
  // and the whole name is kept.
  if (_name.empty()) _name = AssetName().substr(AssetName().find_last_of('/') + 1);
  if (_pixelsPerUnit <= 0) {
    LogWarning(DebugName(), ": \"_pixelsPerUnit\" should be more than 0");
    _pixelsPerUnit = 100;
  }
  if (_area == Rect{} && _texture) _area = {0, 0, float(_texture->Size().x), float(_texture->Size().y)};
}

Ref<Texture> Sprite::GetTexture() const {
  if (!_texture && !_atlas.empty() && !_asked) {
    // Set before the request goes out, so a handler that calls back in here can't ask again. An
    // atlas handed over at once has already filled _texture when it is returned below.
    _asked = true;
    Sprite* self = const_cast<Sprite*>(this);
    SpriteAtlas::Requested()(
        _atlas, Action<Ref<SpriteAtlas>>{this, [self](Ref<SpriteAtlas> atlas) {
                                           if (const Sprite* packed = atlas ? atlas->Find(self->_name) : nullptr)
                                             self->Bind(*packed);
                                         }});
  }
  return _texture;
}

void Sprite::Bind(const Sprite& packed) {
  _texture = packed._texture;
  _area = packed._area;
  _pivot = packed._pivot;
  _pixelsPerUnit = packed._pixelsPerUnit;
  _border = packed._border;
  // Empty data is the sign by which GetMesh knows to build again; the old corners and uvs belong
  // to the former area.
  _mesh.SetData({});
}

vec2 Sprite::Size() const {
  return PixelSize() / _pixelsPerUnit;
}

Bounds Sprite::GetBounds() const {
  const vec2 corner = -_pivot * Size();
  return {vec3(corner, 0), vec3(corner + Size(), 0)};
}

Mesh& Sprite::GetMesh() const {
  if (_mesh.Data().positions.empty()) _mesh.SetData(NineSliced(Size()));
  return _mesh;
}

MeshData Sprite::NineSliced(const vec2& size) const {
  MeshData mesh;
  const vec2 whole = _texture ? glm::max(vec2(_texture->Size()), vec2(1)) : vec2(1);
  // Where the border is wider than the wanted size, both sides shrink alike.
  const vec2 border = vec2(_border.x + _border.z, _border.y + _border.w) / _pixelsPerUnit;
  // At 100 pixels per metre, borders of 20 + 20 pixels take 0.4 m; a wanted 0.2 m gives 0.5, so
  // each side gets 0.1 m. The tiny lower limit keeps a missing border from dividing by zero.
  const vec2 shrink = glm::min(vec2(1), glm::abs(size) / glm::max(border, vec2(1e-6f)));
  const vec2 from = -_pivot * size;
  const float lower[2] = {_border.x, _border.y}, upper[2] = {_border.z, _border.w};
  const float corner[2] = {_area.x, _area.y}, length[2] = {_area.width, _area.height};
  std::vector<float> places[2], shares[2];
  for (int axis = 0; axis < 2; ++axis) {
    const auto add = [&](float place, float pixel) {
      places[axis].push_back(from[axis] + place);
      shares[axis].push_back((corner[axis] + pixel) / whole[axis]);
    };
    add(0, 0);
    // A border of 0 adds no line, so a plain sprite is 4 points and 2 triangles, and a full border
    // makes 16 and 18.
    if (lower[axis] > 0) add(lower[axis] / _pixelsPerUnit * shrink[axis], lower[axis]);
    if (upper[axis] > 0) add(size[axis] - upper[axis] / _pixelsPerUnit * shrink[axis], length[axis] - upper[axis]);
    add(size[axis], length[axis]);
  }
  const std::uint32_t columns = std::uint32_t(places[0].size());
  for (std::size_t row = 0; row < places[1].size(); ++row) {
    for (std::size_t column = 0; column < columns; ++column) {
      mesh.positions.push_back({places[0][column], places[1][row], 0});
      mesh.normals.push_back(-kForward);
      mesh.uvs.push_back({shares[0][column], shares[1][row]});
      if (row == 0 || column == 0) continue;
      // d is this point, c its left neighbour, b the one below, a below left: with 4 columns, the
      // first cell has d = 5, c = 4, b = 1, a = 0.
      const std::uint32_t d = std::uint32_t(row * columns + column), c = d - 1, b = d - columns, a = b - 1;
      mesh.AddTriangle(a, c, b);
      mesh.AddTriangle(b, c, d);
    }
  }
  return mesh;
}

// Pixels and pixels per metre grow together, so Size() stays: 100 / 100 and, at twice the picture,
// 200 / 200 are both 1 m.
std::unique_ptr<Sprite> Sprite::On(Ref<Texture> texture, float times) const {
  const Rect area{_area.x * times, _area.y * times, _area.width * times, _area.height * times};
  return std::make_unique<Sprite>(_name, texture, area, _pivot, _pixelsPerUnit * times, _border * times);
}

float Sprite::AtlasScale() const {
  if (!_texture || _texture->Size().x <= 0) return 1;
  return _area.width / float(_texture->Size().x);
}

void SpriteAtlas::OnLoaded() {
  // Loading again destroys the sprites made before, so plain pointers from an earlier Find end
  // here.
  _made.clear();
  for (const PackedSprite& one : _sprites) {
    _made.push_back(std::make_unique<Sprite>(one.name, _texture, one.area, one.pivot, _pixelsPerUnit, one.border));
  }
}

Sprite* SpriteAtlas::Find(std::string_view name) const {
  for (const std::unique_ptr<Sprite>& sprite : _made) {
    if (sprite->Name() == name) return sprite.get();
  }
  return nullptr;
}

Event<const std::string&, const Action<Ref<SpriteAtlas>>&>& SpriteAtlas::Requested() {
  static Event<const std::string&, const Action<Ref<SpriteAtlas>>&> requested;
  return requested;
}

}  // namespace engine
