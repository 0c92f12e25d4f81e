/*
 * Keeps a pool of looks or roles for each pair of type and variant, and uses that pair to hand
 * pieces out and to find their way back. Init builds the pools from templates named after the
 * pairs. When a look is asked for with an Unknown type or variant, the live counts of the pools
 * and the last automatic pick decide which one it is.
 */
#include "village/villagers/pools/piece_pool_controllers.h"

#include <stdexcept>

#include "app/helpers/list_extensions.h"
#include "engine/data/codecs.h"

namespace Village {

using App::CharacterTypeId;
using App::CharacterTypeVariantId;
using engine::SceneObject;

namespace {

/// A pool for each pair of known type and variant that has a template; gives the names of the missing ones.
template <class T, class TypeEnum, class VariantEnum>
std::vector<std::string> MakePools(std::vector<TypedPool<T, TypeEnum, VariantEnum>>& pools,
                                   engine::Container& container, int capacity, SceneObject* root) {
  // A repeated Init starts afresh instead of adding a second pool for the same pair.
  pools.clear();
  std::vector<std::string> missing;
  for (const TypeEnum type : engine::EnumValues<TypeEnum>()) {
    for (const VariantEnum variant : engine::EnumValues<VariantEnum>()) {
      // GetVisual reads Unknown as an open choice, so it must not have a pool of its own.
      if (type == TypeEnum::Unknown || variant == VariantEnum::Unknown) continue;
      const std::string name = TemplateNameOf(type, variant);
      if (engine::Template* source = container.GetAssets().Load<engine::Template>(name)) {
        pools.emplace_back(&container, type, variant, source, capacity, root);
      } else {
        missing.push_back(name);
      }
    }
  }
  return missing;
}

template <class T, class TypeEnum, class VariantEnum>
T* TakeFromPools(std::vector<TypedPool<T, TypeEnum, VariantEnum>>& pools, TypeEnum type, VariantEnum variant,
                 SceneObject* root) {
  for (auto& pool : pools) {
    if (pool.Holds(type, variant)) return pool.GetObject(root);
  }
  // A missing pool throws instead of giving null, so callers use the piece without a check.
  throw std::logic_error("there is no pool of " + TemplateNameOf(type, variant) + ": its template is missing");
}

template <class T, class TypeEnum, class VariantEnum>
void ReturnToPools(std::vector<TypedPool<T, TypeEnum, VariantEnum>>& pools, TypeEnum type, VariantEnum variant,
                   T* piece) {
  for (auto& pool : pools) {
    if (pool.Holds(type, variant)) return pool.ReturnObject(piece);
  }
  // No pool matches the ids that the piece reports, so nothing could hand it out again.
  engine::World::Destroy(piece->Owner());
}

}  // namespace

REFLECT(ArchetypesPoolController, void, _poolRoot, _initCapacity)
REFLECT(VisualsPoolController, void, _poolRoot, _initCapacity)

void ArchetypesPoolController::Init(engine::Container& container) {
  // The missing names are dropped here, as some roles have no template; asking for one of those
  // throws in TakeFromPools.
  MakePools(_archetypesPools, container, _initCapacity, _poolRoot.Get());
}

AbstractArchetype* ArchetypesPoolController::GetArchetype(ArchetypeId id, ArchetypeVariantId variant,
                                                          SceneObject* root) {
  return TakeFromPools(_archetypesPools, id, variant, root);
}

void ArchetypesPoolController::ReturnArchetype(AbstractArchetype* archetype) {
  ReturnToPools(_archetypesPools, archetype->ArchetypeId(), archetype->ArchetypeVariantId(), archetype);
}

void VisualsPoolController::Init(engine::Container& container) {
  for (const std::string& name : MakePools(_visualPools, container, _initCapacity, _poolRoot.Get())) {
    // "the prefab ... was not found"
    engine::LogError("VisualsController: ", name, " префаб не найден");
  }
  // Gives open choices made directly through GetVisual a random order too, as it doesn't shuffle
  // by itself.
  App::ListExtensions::Shuffle(_visualPools);
}

CharacterVisual* VisualsPoolController::GetVisual(CharacterTypeId type, CharacterTypeVariantId variant,
                                                  SceneObject* root) {
  // The type is settled first, because the variant is then chosen among those of that type.
  if (type == CharacterTypeId::Unknown) type = LeastUsedType();
  if (variant == CharacterTypeVariantId::Unknown) variant = LeastUsedVariant(type);
  return TakeFromPools(_visualPools, type, variant, root);
}

CharacterVisual* VisualsPoolController::GetLeastUsedVisual(SceneObject* root) {
  // The search for the least keeps the first of equals, so the order of the pools settles ties.
  // Without a shuffle, equal counts would favour the same look again and again.
  App::ListExtensions::Shuffle(_visualPools);
  CharacterVisual* visual = GetVisual(CharacterTypeId::Unknown, CharacterTypeVariantId::Unknown, root);
  // Read from the look itself, since the request named only Unknown.
  _lastUsed = {visual->TypeId(), visual->VariantId()};
  return visual;
}

void VisualsPoolController::ReturnVisual(CharacterVisual* visual) {
  ReturnToPools(_visualPools, visual->TypeId(), visual->VariantId(), visual);
}

// Adds up the live looks of a type over all its variants. If one type has variants with 2 and 1 in
// use and another has a single variant with 2, they score 3 and 2, and the second wins. The flag
// is compared before the count, and false sorts first: had the second been the last pick, the
// first would win in spite of its 3.
CharacterTypeId VisualsPoolController::LeastUsedType() const {
  const auto use = [&](const VisualsPool& pool) {
    int count = 0;
    for (const VisualsPool& other : _visualPools) {
      if (other.TypeId() == pool.TypeId()) count += other.GetActiveObjectsCount();
    }
    return std::pair(_lastUsed && _lastUsed->first == pool.TypeId(), count);
  };
  const auto least = std::ranges::min_element(_visualPools, {}, use);
  // With no pools at all the type stays Unknown, and TakeFromPools then throws.
  return least == _visualPools.end() ? CharacterTypeId::Unknown : least->TypeId();
}

// Compares three keys in order: pools of other types come last, then the last picked pair, then
// the higher count. Of two variants with 0 and 4 in use, the first being the last pick, the keys
// are (false, true, 0) and (false, false, 4), so the second wins. For a type without pools this
// gives a variant of some other type, and TakeFromPools throws for the pair.
CharacterTypeVariantId VisualsPoolController::LeastUsedVariant(CharacterTypeId type) const {
  const auto use = [&](const VisualsPool& pool) {
    return std::tuple(pool.TypeId() != type, _lastUsed && pool.Holds(_lastUsed->first, _lastUsed->second),
                      pool.GetActiveObjectsCount());
  };
  const auto least = std::ranges::min_element(_visualPools, {}, use);
  return least == _visualPools.end() ? CharacterTypeVariantId::Unknown : least->VariantId();
}

}  // namespace Village
