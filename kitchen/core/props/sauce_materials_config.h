#pragma once

#include <vector>

#include "app/product_id.h"
#include "engine/drawing/material.h"

namespace Kitchen {

/// What each sauce looks like.
class SauceMaterialsConfig : public engine::Asset {
  REFLECTED(SauceMaterialsConfig)
 public:
  /// In the open, or as the surface inside a bowl or a pan.
  ENUM_IN_CLASS(MaterialType, Default = 0, IndsideMask = 1)

  struct MaterialInfo {
    REFLECTED_RECORD(MaterialInfo)
    SauceMaterialsConfig::MaterialType MaterialType = SauceMaterialsConfig::MaterialType::Default;
    engine::Ref<engine::Material> Material;
  };

  struct SauceInfo {
    REFLECTED_RECORD(SauceInfo)
    Kitchen::ProductId ProductId = Kitchen::ProductId::Unknown;
    std::vector<MaterialInfo> Materials;

    /// Null when it has none for that use.
    engine::Material* GetMaterial(MaterialType type) const;
  };

  /// The backup material when the sauce has none of its own.
  engine::Material* GetMaterial(ProductId sauce, MaterialType type) const;
  /// Null when the sauce isn't listed.
  const SauceInfo* GetSauceInfo(ProductId sauce) const;

 private:
  std::vector<SauceInfo> _sauceInfos;
  engine::Ref<engine::Material> _backupMaterial;
};

}  // namespace Kitchen
