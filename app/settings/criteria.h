#pragma once

#include "engine/container/services.h"
#include "engine/core/math.h"
#include "engine/objects/object.h"

namespace Debug {
class ConstructionDebugConfig;
class DebugPanel;
}  // namespace Debug

namespace App {

class SavesService;

/// One condition under which a settings configuration holds.
class AbstractCriteria : public engine::DataObject {
  REFLECTED(AbstractCriteria)
 public:
  /// Fills in its services.
  void Init(engine::Container& container);
  virtual bool Check() = 0;
};

class AgeCriteria : public AbstractCriteria {
  REFLECTED(AgeCriteria)
 public:
  bool Check() override;

 private:
  engine::vec2 _ageRange{0};  // years, both ends included; whoever gave no age is 0
  engine::Injected<SavesService> _savesService;
};

/// Passes once a developer has opened the construction page in this run and switched its override on.
class DebugOverrideConfigEnabledCriteria : public AbstractCriteria {
  REFLECTED(DebugOverrideConfigEnabledCriteria)
 public:
  bool Check() override;

 private:
  engine::Injected<Debug::DebugPanel> _debugPanel;
  engine::Injected<Debug::ConstructionDebugConfig> _constructionDebugConfig;
};

class FallbackCriteria : public AbstractCriteria {
  REFLECTED(FallbackCriteria)
 public:
  bool Check() override { return true; }
};

}  // namespace App
