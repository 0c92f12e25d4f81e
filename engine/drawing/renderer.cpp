/*
 * Turns renderers into draw items. MakeItem gathers material, values, place, sorting, mask and
 * shadow for one submesh, and MeshRenderer asks it for each submesh of its mesh. A glide is a
 * motion that fades out over the world matrix: the object already stands at its new place while
 * its picture is still on the way.
 */
#include "engine/drawing/renderer.h"

#include <algorithm>
#include <glm/gtc/matrix_transform.hpp>

#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/drawing/mask_area.h"
#include "engine/drawing/sorting_group.h"

namespace engine {

REFLECT(Renderer, Component, _materials, _castsShadow, _sortingLayer, _sortingOrder, _mask, _outsideMask)
REFLECT(MeshRenderer, Renderer, _mesh)

Material& Renderer::SharedMaterial(int index) const {
  // An index past the end takes the last material: with three of them, submesh 5 gets number 2. An
  // empty slot gives the default.
  if (_materials.empty()) return Material::Default();
  Material* material = _materials[std::min(std::size_t(index), _materials.size() - 1)].Get();
  return material ? *material : Material::Default();
}

Material& Renderer::OwnMaterial(int index) {
  const std::size_t place = std::size_t(index);
  if (place >= _own.size()) _own.resize(place + 1);
  // Copies the shared material as it is now; later changes to that one don't arrive here.
  // SetMaterial destroys the copy, and with it any reference handed out.
  if (!_own[place]) _own[place] = std::make_unique<Material>(SharedMaterial(index));
  return *_own[place];
}

void Renderer::SetMaterial(Ref<Material> material, int index) {
  const std::size_t place = std::size_t(index);
  if (place >= _materials.size()) _materials.resize(place + 1);
  _materials[place] = material;
  if (place < _own.size()) _own[place].reset();
}

void Renderer::OnCloned(const Component& original) {
  const auto& from = static_cast<const Renderer&>(original);
  _values = from._values;
  // A deep copy, so that the clone and the original can change their materials separately.
  for (const auto& own : from._own) _own.push_back(own ? std::make_unique<Material>(*own) : nullptr);
  _glide = from._glide, _glideStart = from._glideStart, _glideTime = from._glideTime;
}

Sorting Renderer::GetSorting() const {
  return {short(_sortingLayer), short(_sortingOrder)};
}

void Renderer::SetMask(Ref<MaskArea> mask, bool outside) {
  _mask = mask;
  _outsideMask = outside;
}

void Renderer::GlideFrom(const mat4& back, float seconds) {
  const mat4 place = glm::translate(mat4(1), Owner()->Position());
  // Glide() must be read before start and time are replaced below, so that a second leap continues
  // the first glide. After a leap from x = 0 to 10, `back` moves by -10, and at half time the
  // picture is at 5.
  _glide = glm::inverse(place) * Glide() * back * place;
  _glideStart = Time::Now();
  _glideTime = seconds;
}

void Renderer::PassGlide(const SceneObject& thing, const SceneObject& standIn) {
  for (const Renderer* picture : thing.GetAllInChildren<Renderer>(true)) {
    const mat4 back = picture->Glide();
    if (back == mat4(1)) continue;
    for (Renderer* next : standIn.GetAllInChildren<Renderer>(true)) next->GlideFrom(back, picture->_glideTime);
    return;
  }
}

mat4 Renderer::Glide() const {
  const float passed = static_cast<float>(Time::Now() - _glideStart);
  // Also catches a glide time of 0, before smoothstep would divide by it.
  if (passed >= _glideTime) return mat4(1);
  const float left = 1 - glm::smoothstep(0.0f, _glideTime, passed);
  const mat4 place = glm::translate(mat4(1), Owner()->Position());
  return place * (mat4(1) + (_glide - mat4(1)) * left) * glm::inverse(place);
}

DrawItem Renderer::MakeItem(const Mesh& mesh, int submesh) const {
  DrawItem item;
  item.mesh = &mesh;
  item.submesh = submesh;
  // The item only points at the material and at _values, so both have to outlive it.
  item.material = std::size_t(submesh) < _own.size() && _own[std::size_t(submesh)] ? _own[std::size_t(submesh)].get()
                                                                                   : &SharedMaterial(submesh);
  item.values = _values.Empty() ? nullptr : &_values;
  item.world = Glide() * Owner()->WorldMatrix();
  item.sorting = GetSorting();
  item.unit = SortingGroup::UnitOf(*Owner());
  if (const MaskArea* mask = _mask.Get()) item.mask = mask->GetMask();
  item.outsideMask = _outsideMask;
  item.shadow = _castsShadow ? _shadow : 0;
  return item;
}

Bounds MeshRenderer::GetBounds() const {
  return _mesh ? _mesh->GetBounds().Transformed(Owner()->WorldMatrix())
               : Bounds{Owner()->Position(), Owner()->Position()};
}

void MeshRenderer::Draw(std::vector<DrawItem>& items, const View&) {
  const Mesh* mesh = _mesh.Get();
  if (!mesh) return;
  for (int submesh = 0; submesh < mesh->SubmeshCount(); ++submesh) {
    items.push_back(MakeItem(*mesh, submesh));
    // The mesh's inside material wins over the list and over an own copy.
    if (submesh == mesh->Inside().submesh && mesh->Inside().material)
      items.back().material = mesh->Inside().material.Get();
  }
}

}  // namespace engine
