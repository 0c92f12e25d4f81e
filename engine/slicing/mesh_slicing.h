#pragma once

#include <memory>

#include "engine/drawing/mesh.h"

namespace engine {

/// The two sides of a plane. When it misses the mesh there are no halves, and `side` says where all of it lies.
struct MeshHalves {
  enum class Side { Both, Positive, Negative };
  Side side = Side::Both;
  std::unique_ptr<Mesh> positive, negative;
};

/// Cuts a mesh by a plane in its own coordinates and caps each shell. Normals, colours and texture coordinates run on
/// over the cut, so the halves together look like the whole. The caps get the mesh's inside material, whose picture is
/// fitted to the cross-section of the uncut mesh. Without one, and for small things beside a big one (a stalk, a seed),
/// they have the colour of their skin; a smaller cap lies over a bigger one.
MeshHalves SliceMesh(Mesh& mesh, const Plane& plane);

/// Makes `piece` what lies of `whole` inside a box, whose sides may be infinite. Its origin is at `pivot`.
void CutOut(Mesh& piece, Mesh& whole, const Bounds& box, const vec3& pivot);

}  // namespace engine
