#pragma once

#include <string>

#include "engine/container/container.h"
#include "engine/core/event.h"

namespace App {

class IDebugService;

/// The stricter mode that some markets ask for: close buttons come sooner, some objects show or hide. Off unless a
/// build binds this service and switches it on.
class UwgComplianceController : public engine::Service {
  REFLECTED(UwgComplianceController)
 public:
  using Interfaces = engine::Contracts<>;

  engine::Event<bool> OnUwgComplianceStateChange;

  bool IsActive() const { return _isActive; }
  void SetValue(bool value, const std::string& reason);

 private:
  engine::Injected<IDebugService> _debugService;

  bool _isActive = false;
};

}  // namespace App
