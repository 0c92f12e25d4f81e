#pragma once

#include "debug/panel/abstract_debug_module.h"

namespace Debug {

class ConstructionDebugConfig;

/// The page whose rows stand in resources/ConstructionPage.json. It is built when the panel is first opened: until
/// then an override stored by an earlier run has no force.
class ConstructionDebugModule : public AbstractDebugModule {
  REFLECTED(ConstructionDebugModule)
 public:
  std::string ModuleName() const override;

 protected:
  void InitInner() override {}
  void OnCreate() override;

 private:
  engine::Injected<engine::Container> _container;
  engine::Injected<ConstructionDebugConfig> _config;
};

}  // namespace Debug
