/*
 * Sweeps a tube along the visible stretch of a spline for each channel and keeps them together as
 * one mesh. Draw() and GetBounds() both go through Shape(), which builds anew when the spline, its
 * version or a clip has changed.
 */
#include "engine/splines/spline_mesh.h"

#include <algorithm>
#include <cmath>
#include <glm/gtc/constants.hpp>

#include "engine/data/codecs.h"
#include "engine/drawing/shapes/shapes.h"

namespace engine {

REFLECT(SplineChannel, void, from, to, radii, flatness, ripple, rippleLength, around, steps)
REFLECT(SplineMesh, Renderer, _spline, _channels)

void SplineMesh::SetClip(float from, float to, int index) {
  SplineChannel& channel = _channels.at(static_cast<std::size_t>(index));
  channel.from = from, channel.to = to;
  // Versions count up from 0, so -1 matches none and the next Shape() builds.
  _builtVersion = -1;
}

void SplineMesh::Draw(std::vector<DrawItem>& items, const View&) {
  const Mesh& shape = Shape();
  for (int submesh = 0; submesh < static_cast<int>(shape.Data().submeshes.size()); ++submesh) {
    if (shape.Data().submeshes[static_cast<std::size_t>(submesh)].count == 0) continue;
    items.push_back(MakeItem(shape, submesh));
    items.back().world = Glide();
  }
}

const Mesh& SplineMesh::Shape() const {
  const int version = _spline ? _spline->Version() : 0;
  // Two splines can have the same version, so the spline itself is compared too.
  if (_builtVersion == version && _builtAlong == _spline) return _shape;
  _builtVersion = version, _builtAlong = _spline;
  MeshData data;
  for (const SplineChannel& channel : _channels) {
    // Started even for a channel that adds nothing, so that submesh numbers stay those of the
    // channels; Draw() skips the empty ones.
    data.StartSubmesh();
    if (_spline) AddChannel(data, channel);
  }
  _shape.SetData(std::move(data));
  return _shape;
}

void SplineMesh::AddChannel(MeshData& data, const SplineChannel& channel) const {
  const SplineLine& line = _spline->Line();
  const float from = std::max(channel.from, 0.0f), to = std::min(channel.to, 1.0f);
  const float length = (to - from) * line.Length();
  if (length < 1e-5f || channel.radii.empty()) return;

  // Six faces are enough for a ring to look round.
  const bool rippled = channel.ripple != 0 && channel.rippleLength > 0;
  // Half a metre with rings 0.0625 apart gets 6 * 0.5 / 0.0625 = 48 steps, more than the default
  // 24.
  const int rings = rippled ? static_cast<int>(std::ceil(6 * length / channel.rippleLength)) : 0;
  const int steps = std::clamp(rings, std::max(channel.steps, 1), 600);
  const float scale = glm::length(vec3(Owner()->WorldMatrix()[0]));  // the same in a mirrored hand
  // What has just begun to come out is as thick as its tail; its head swells on the way.
  const float grown = glm::smoothstep(0.0f, 8 * channel.radii.back(), length);
  TubeShape tube;
  tube.around = channel.around;
  tube.flatness = channel.flatness;
  tube.steps = 1;
  tube.radii.clear();
  for (int i = 0; i <= steps; ++i) {
    const float fraction = static_cast<float>(i) / static_cast<float>(steps);
    tube.points.push_back(line.At(glm::mix(from, to, fraction)));
    // With three radii, fraction 0.75 gives place 1.5, halfway from the second to the third. At
    // the head `before` is already the last one, hence the limit on `after`.
    const float place = fraction * static_cast<float>(channel.radii.size() - 1);
    const auto before = static_cast<std::size_t>(place), after = std::min(before + 1, channel.radii.size() - 1);
    float radius = glm::mix(channel.radii[before], channel.radii[after],
                            glm::smoothstep(0.0f, 1.0f, place - static_cast<float>(before)));
    // With a head radius of 0.004 the full shape is reached at a length of 0.032; at half of that,
    // `grown` is 0.5.
    radius = glm::mix(channel.radii.front(), radius, grown);
    // Rings are counted from the head: they move with the meat and the hose, not along them.
    const float fromHead = (1 - fraction) * length;
    if (rippled) radius *= 1 + channel.ripple * std::cos(fromHead / channel.rippleLength * glm::two_pi<float>());
    // The points are in the world already but the radii are not, so the object's scale is applied
    // here.
    tube.radii.push_back(radius * scale);
  }
  data.Add(Build(tube));
}

}  // namespace engine
