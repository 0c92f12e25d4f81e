#pragma once

#include "engine/container/container.h"

namespace Kitchen {

/// Binds what lives as long as the kitchen scene. For now that is its music.
class KitchenInstaller : public engine::Installer {
  REFLECTED(KitchenInstaller)
 public:
  void InstallBindings(engine::Container& container) override;
};

}  // namespace Kitchen
