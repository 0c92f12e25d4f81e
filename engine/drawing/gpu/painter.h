#pragma once

#include <vector>

#include "engine/drawing/drawing.h"
#include "engine/drawing/gpu/gpu.h"

namespace engine {

class SpriteRenderer;

/// A forward renderer for one view: frustum culling, sorting, GPU instancing of equal things, and the sun's shadow map.
class Painter {
 public:
  void Paint(const View& view, const std::vector<Drawable*>& drawables, Drawing::Counts& counts);

 private:
  /// The per-instance vertex attributes.
  struct Instance {
    vec4 x, y, z;  // rows of the world matrix
    vec4 color;
  };
  struct Seen {
    const DrawItem* item;
    const Shader* shader;
    Color color;
    bool fading;         // something solid that is see-through at the moment
    float shadow;        // what is left of its shadow
    vec3 center, reach;  // of its bounds in the world
    std::uint64_t look;  // equal for equal shader values
    std::uint64_t key;   // groups equal opaque things
    float distance, unitDistance;
    bool mirrored;
    bool visible;
  };
  /// One instanced draw call.
  struct Batch {
    const Seen* first;
    std::size_t instance;
    int count;
  };

  void Collect(const View& view, const std::vector<Drawable*>& drawables, const SpriteRenderer* backdrop);
  void Sort();
  void FitShadow(const View& view);
  void DrawShadows();
  void SetViewValues(const View& view);
  void DrawBatches(Drawing::Counts& counts);
  void DrawMask(const Mask& mask, std::size_t instance);
  void DrawMesh(const Mesh& mesh, int submesh, std::size_t instance, int count);
  unsigned VariantOf(const Seen& seen) const;
  void SetState(const Shader& shader, bool fading);
  static Instance MakeInstance(const mat4& world, const Color& color);

  std::vector<DrawItem> _items;
  std::vector<Seen> _seen;
  std::vector<const Seen*> _order;
  std::vector<Instance> _instances;
  std::vector<Batch> _batches;
  std::vector<Batch> _shadowBatches;
  mat4 _worldToScreen{1};
  mat4 _worldToShadow{1};
  float _shadowTexel = 0;  // metres; 0: no shadows in this view
  int _shadowPixels = 0;   // along a side of the used part of the map
  int _masksDrawn = 0;
  const Shader* _state = nullptr;
  bool _stateFades = false;

  GpuHandle _instanceBuffer, _viewBuffer, _shadowMap, _shadowTarget;
  GpuProgram _shadowProgram, _fadingShadowProgram;
};

}  // namespace engine
