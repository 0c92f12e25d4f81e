#pragma once

#include "debug/panel/abstract_debug_module.h"

namespace Debug {

/// Shows how a module brings its controls in data instead of building rows.
class CustomExampleModule : public AbstractDebugModule {
  REFLECTED(CustomExampleModule)
 public:
  std::string ModuleName() const override { return "Custome Module Example"; }
  void IncValue() { SetValue(_value + 1); }
  void DecValue() { SetValue(_value - 1); }

 protected:
  void InitInner() override { SetValue(_value); }

 private:
  void SetValue(int value);

  engine::Ref<engine::Text> _label;

  int _value = 0;
};

}  // namespace Debug
