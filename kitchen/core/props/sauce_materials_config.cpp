/*
 * Picks the material a sauce is drawn with, through two linear searches: the sauce's entry first,
 * then the entry for the wanted use inside it. An unlisted sauce and a listed one without that use
 * both end at the same shared backup material.
 */
#include "kitchen/core/props/sauce_materials_config.h"

#include <algorithm>

#include "engine/data/codecs.h"

namespace Kitchen {

REFLECT(SauceMaterialsConfig::MaterialInfo, void, MaterialType, Material)
REFLECT(SauceMaterialsConfig::SauceInfo, void, ProductId, Materials)
REFLECT(SauceMaterialsConfig, Asset, _sauceInfos, _backupMaterial)

engine::Material* SauceMaterialsConfig::SauceInfo::GetMaterial(MaterialType type) const {
  const auto found = std::ranges::find(Materials, type, &MaterialInfo::MaterialType);
  return found == Materials.end() ? nullptr : found->Material.Get();
}

const SauceMaterialsConfig::SauceInfo* SauceMaterialsConfig::GetSauceInfo(ProductId sauce) const {
  const auto found = std::ranges::find(_sauceInfos, sauce, &SauceInfo::ProductId);
  return found == _sauceInfos.end() ? nullptr : &*found;
}

engine::Material* SauceMaterialsConfig::GetMaterial(ProductId sauce, MaterialType type) const {
  const SauceInfo* info = GetSauceInfo(sauce);
  // An entry whose material reference is empty gives null here as well, so it also falls through
  // to the backup.
  engine::Material* own = info ? info->GetMaterial(type) : nullptr;
  return own ? own : _backupMaterial.Get();
}

}  // namespace Kitchen
