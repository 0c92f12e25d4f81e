#pragma once

#include "engine/container/services.h"
#include "engine/core/math.h"
#include "engine/objects/object.h"

namespace App {

class SavesService;

/// One condition under which a settings configuration holds.
class AbstractCriteria : public engine::DataObject {
  REFLECTED(AbstractCriteria)
 public:
  static constexpr bool kIsCondition = true;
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

class FallbackCriteria : public AbstractCriteria {
  REFLECTED(FallbackCriteria)
 public:
  bool Check() override { return true; }
};

}  // namespace App
