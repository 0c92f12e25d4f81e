#pragma once

#include <string>

#include "app/helpers/generic_pool.h"
#include "engine/data/enumeration.h"

namespace Village {

/// The name of the template of a look or a role: "[Regular]Cat", "[Standing]Orderer".
template <class TypeEnum, class VariantEnum>
std::string TemplateNameOf(TypeEnum type, VariantEnum variant) {
  return "[" + engine::EnumName(variant) + "]" + engine::EnumName(type);
}

/// The pool of one look or one role.
template <class T, class TypeEnum, class VariantEnum>
class TypedPool {
 public:
  TypedPool(engine::Container* container, TypeEnum typeId, VariantEnum variantId, engine::Template* source,
            int initialCapacity, engine::SceneObject* parent)
      : _typeId(typeId), _variantId(variantId), _pool(container, source, initialCapacity, parent) {}

  TypeEnum TypeId() const { return _typeId; }
  VariantEnum VariantId() const { return _variantId; }
  bool Holds(TypeEnum type, VariantEnum variant) const { return _typeId == type && _variantId == variant; }

  /// An active one, hung under `root`.
  T* GetObject(engine::SceneObject* root) {
    const engine::Ref<T> object = _pool.GetObjectFromPool();
    object->Owner()->SetParent(root, false);
    return object.Get();
  }

  /// It comes back to its pool's origin, or its next wearer would have it standing metres away.
  void ReturnObject(T* object) {
    _pool.ReleaseObject(object);
    object->Owner()->SetLocalPosition(engine::vec3(0));
    object->Owner()->SetLocalEulerAngles(engine::vec3(0));
    object->Owner()->SetLocalScale(engine::vec3(1));
  }

  int GetActiveObjectsCount() const { return _pool.ActiveObjectsCount(); }

 private:
  TypeEnum _typeId;
  VariantEnum _variantId;
  App::GenericPool<T> _pool;
};

}  // namespace Village
