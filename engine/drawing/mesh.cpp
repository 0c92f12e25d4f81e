/*
 * Keeps a shape's numbers and what follows from them in step: Changed measures the bounds again
 * and flags the GPU copy, if one was made.
 */
#include "engine/drawing/mesh.h"

#include "engine/data/codecs.h"
#include "engine/drawing/gpu/gpu.h"

namespace engine {

REFLECT(Mesh, Asset)

Mesh::Mesh() = default;
Mesh::Mesh(MeshData data) {
  SetData(std::move(data));
}
// Defined here, where GpuMesh is a complete type, as its unique_ptr needs.
Mesh::~Mesh() = default;

void Mesh::SetData(MeshData data) {
  _data = std::move(data);
  Changed();
}

void Mesh::Changed() {
  _bounds = _data.GetBounds();
  if (_gpu) _gpu->changed = true;
}

Mesh& Mesh::Quad() {
  static Mesh mesh = [] {
    MeshData data;
    data.positions = {{-0.5f, -0.5f, 0}, {0.5f, -0.5f, 0}, {-0.5f, 0.5f, 0}, {0.5f, 0.5f, 0}};
    data.normals.assign(4, -kForward);
    data.uvs = {{0, 0}, {1, 0}, {0, 1}, {1, 1}};
    data.indices = {0, 2, 1, 2, 3, 1};
    return Mesh(std::move(data));
  }();
  return mesh;
}

}  // namespace engine
