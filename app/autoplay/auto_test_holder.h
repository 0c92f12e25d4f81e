#pragma once

#include <optional>

#include "app/autoplay/auto_test.h"
#include "engine/container/container.h"

namespace Debug {

/// Testers leave a file with burgers to cook before they start the game; it is used once, and the game then runs five
/// times as fast until the run is over. Nothing in the game drives the run.
class AutoTestHolder : public engine::Service, public engine::IInitializable {
  REFLECTED(AutoTestHolder)
 public:
  using Interfaces = engine::Contracts<engine::IInitializable>;

  void Initialize() override;
  /// Null when there was no file.
  Debug::AutoTest* AutoTest() { return _autoTest ? &*_autoTest : nullptr; }

 private:
  std::optional<Debug::AutoTest> _autoTest;
};

}  // namespace Debug
