#pragma once

#include "engine/container/container.h"

namespace Debug {

/// Testers leave a file with burgers to cook before they start the game; it is used once, and the game then runs five
/// times as fast. For now nobody cooks them.
class AutoTestHolder : public engine::Service, public engine::IInitializable {
  REFLECTED(AutoTestHolder)
 public:
  using Interfaces = engine::Contracts<engine::IInitializable>;
  static constexpr const char* AutoTestSettingsFileName = "AutoPlaySettings.dat";

  void Initialize() override;
};

}  // namespace Debug
