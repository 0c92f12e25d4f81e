#pragma once

#include <memory>

#include "engine/drawing/mesh_data.h"
#include "engine/objects/object.h"

namespace engine {

class Material;
class Mesh;

/// What a mesh shows where it is cut.
struct MeshInside {
  Ref<Material> material;  // of the caps; none: they take the colour of the skin around them
  int submesh = -1;        // the one that holds those caps, once there are any
  Ref<Mesh> whole;         // of a piece: the uncut mesh, over whose cross-section the material's picture is laid
  vec3 pivot{0};           // of a piece: where its origin lies in the uncut mesh
};

/// A shape that can be drawn, shared by all that look alike. Its numbers stay readable. In data it is one shape, or
/// several pieces put together; mesh_file.h lists what can be said.
///
///     {"lathe": [[0, 0], [0.1, 0.02], [0, 0.05]], "color": "#e08030"}     {"pieces": [{"ball": 0.1, "at": [0, 1, 0]}]}
class Mesh final : public Asset {
  REFLECTED(Mesh)
 public:
  static constexpr bool kKept = true;

  Mesh();
  explicit Mesh(MeshData data);
  ~Mesh() override;
  void ReadData(const Value& data, Reading& reading) override;

  const MeshData& Data() const { return _data; }
  /// A new shape; cheap enough for every frame.
  void SetData(MeshData data);
  /// Changes the shape in place, without a copy: `mesh.Change([&](MeshData& data) { ... });`
  template <class F>
  void Change(const F& change) {
    change(_data);
    Changed();
  }

  const MeshInside& Inside() const { return _inside; }
  void SetInside(const MeshInside& inside) { _inside = inside; }

  const Bounds& GetBounds() const { return _bounds; }
  int SubmeshCount() const { return _data.submeshes.empty() ? 1 : int(_data.submeshes.size()); }

  /// A square of one unit around the middle, facing the viewer (-z), with the whole picture on it.
  static Mesh& Quad();

 private:
  friend class GpuMeshes;
  void Changed();

  MeshData _data;
  Bounds _bounds;
  MeshInside _inside;
  mutable std::unique_ptr<struct GpuMesh> _gpu;  // made when it is first drawn
};

}  // namespace engine
