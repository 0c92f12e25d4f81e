/*
 * Finds clones by a linear search through the noted pairs, and builds owned copies by creating and
 * filling the original's reflected type.
 */
#include "engine/data/clone_map.h"

namespace engine {

Object* CloneMap::CloneOf(const Object* original) const {
  for (const auto& [known, clone] : _clones) {
    if (known == original) return clone;
  }
  return nullptr;
}

Object* CloneMap::CloneOwned(const Object* original) const {
  Object* clone = original ? original->GetType().Create() : nullptr;
  if (clone) original->GetType().CloneFields(clone, original, *this);
  return clone;
}

}  // namespace engine
