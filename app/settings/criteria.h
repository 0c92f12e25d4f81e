#pragma once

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
  virtual bool Check() = 0;
};

class AgeCriteria : public AbstractCriteria {
  REFLECTED(AgeCriteria)
 public:
  bool Check() override;

 private:
  engine::vec2 _ageRange{0};  // years, both ends included; whoever gave no age is 0
  SavesService* _savesService = nullptr;
};

/// Passes once a developer has opened the construction page in this run and switched its override on.
class DebugOverrideConfigEnabledCriteria : public AbstractCriteria {
  REFLECTED(DebugOverrideConfigEnabledCriteria)
 public:
  bool Check() override;

 private:
  Debug::DebugPanel* _debugPanel = nullptr;
  Debug::ConstructionDebugConfig* _constructionDebugConfig = nullptr;
};

class FallbackCriteria : public AbstractCriteria {
  REFLECTED(FallbackCriteria)
 public:
  bool Check() override { return true; }
};

}  // namespace App
