#pragma once

#include <memory>
#include <vector>

#include "engine/drawing/drawing.h"
#include "engine/objects/component.h"

namespace engine {

class MaskArea;

/// The base of all that shows something at its object's place: meshes, sprites, lines, texts, particles. A derived
/// class that overrides OnEnable or OnDisable calls these too.
class Renderer : public Component, public Drawable {
  REFLECTED(Renderer)
 public:
  /// The material as it is shared with others, or the plain one.
  Material& SharedMaterial(int index = 0) const;
  /// Its own copy, made at the first call: changing it changes nobody else.
  Material& OwnMaterial(int index = 0);
  /// Replaces the material, and drops an own copy.
  void SetMaterial(Ref<Material> material, int index = 0);
  int MaterialCount() const { return static_cast<int>(_materials.size()); }

  /// Its property block: values of this renderer alone, over its material's: set, read and clear them by name, or
  /// assign a whole list.
  ShaderValues& Values() { return _values; }
  const ShaderValues& Values() const { return _values; }

  Sorting GetSorting() const;
  void SetSortingLayer(int layer) { _sortingLayer = layer; }
  void SetSortingOrder(int order) { _sortingOrder = order; }

  /// It is only seen inside, or only outside, of the area.
  void SetMask(Ref<MaskArea> mask, bool outside = false);

  /// How much of its shadow it casts, from 0 to 1: a shadow can fade before its object is out of the picture.
  void SetShadow(float share) { _shadow = share; }

  /// After its object has leapt to its place in one frame: only the picture glides there, within so many seconds, and
  /// that of a clone with it. `back` is the motion in the world from the new place to the one where it was last seen.
  void GlideFrom(const mat4& back, float seconds);
  /// For what takes the place of a thing while that glides: its picture glides on from there.
  static void PassGlide(const SceneObject& thing, const SceneObject& standIn);

  /// What it fills in the world.
  virtual Bounds GetBounds() const = 0;

  int DrawLayer() const override { return Owner()->Layer(); }

 protected:
  void OnEnable() override { Drawing::Add(*this); }
  void OnDisable() override { Drawing::Remove(*this); }
  void OnCloned(const Component& original) override;

  /// An item for one submesh with all that this class knows.
  DrawItem MakeItem(const Mesh& mesh, int submesh = 0) const;
  /// The motion in the world from its place to where it is seen now.
  mat4 Glide() const;

 private:
  std::vector<Ref<Material>> _materials;  // one for each submesh; the last one covers the rest
  bool _castsShadow = true;
  int _sortingLayer = 0;  // for sprites and other see-through things: higher ones cover lower ones
  int _sortingOrder = 0;  // within the layer
  Ref<MaskArea> _mask;
  bool _outsideMask = false;

  float _shadow = 1;
  mat4 _glide{1};  // at its start, with its own place as the origin: that may have moved on since
  double _glideStart = 0;
  float _glideTime = 0;
  std::vector<std::unique_ptr<Material>> _own;
  ShaderValues _values;
};

/// Shows a mesh.
class MeshRenderer final : public Renderer {
  REFLECTED(MeshRenderer)
 public:
  Ref<Mesh> GetMesh() const { return _mesh; }
  void SetMesh(Ref<Mesh> mesh) { _mesh = mesh; }
  Bounds GetBounds() const override;
  void Draw(std::vector<DrawItem>& items, const View& view) override;

 private:
  Ref<Mesh> _mesh;
};

}  // namespace engine
