#include "engine/drawing/sprite.h"

namespace engine {

Sprite::Sprite(std::string name, Ref<Texture> texture, Rect area, vec2 pivot, float pixelsPerUnit, vec4 border)
    : _name(std::move(name)),
      _texture(texture),
      _area(area),
      _pivot(pivot),
      _pixelsPerUnit(pixelsPerUnit > 0 ? pixelsPerUnit : 100),
      _border(border) {
  if (_area == Rect{} && texture) _area = {0, 0, float(texture->Size().x), float(texture->Size().y)};
}

vec2 Sprite::Size() const {
  return PixelSize() / _pixelsPerUnit;
}

Bounds Sprite::GetBounds() const {
  const vec2 corner = -_pivot * Size();
  return {vec3(corner, 0), vec3(corner + Size(), 0)};
}

Mesh& Sprite::GetMesh() const {
  if (_mesh.Data().positions.empty()) _mesh.SetData(Sliced(Size()));
  return _mesh;
}

MeshData Sprite::Sliced(const vec2& size) const {
  MeshData mesh;
  const vec2 whole = _texture ? glm::max(vec2(_texture->Size()), vec2(1)) : vec2(1);
  // Where the border is wider than the wanted size, both sides shrink alike.
  const vec2 border = vec2(_border.x + _border.z, _border.y + _border.w) / _pixelsPerUnit;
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
      const std::uint32_t d = std::uint32_t(row * columns + column), c = d - 1, b = d - columns, a = b - 1;
      mesh.AddTriangle(a, c, b);
      mesh.AddTriangle(b, c, d);
    }
  }
  return mesh;
}

float Sprite::AtlasScale() const {
  if (!_texture || _texture->Size().x <= 0) return 1;
  return _area.width / float(_texture->Size().x);
}

}  // namespace engine
