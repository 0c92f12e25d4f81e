#pragma once

#include <string>

#include "engine/container/container.h"
#include "engine/core/event.h"

namespace Localization {
class ILocalizationController;
}

namespace App {

class IDebugService;

/// The stricter mode that some markets ask for: close buttons come sooner, some objects show or hide. Off unless a
/// build binds this service and switches it on.
class UwgComplianceController : public engine::Service, public engine::IInitializable {
  REFLECTED(UwgComplianceController)
 public:
  using Interfaces = engine::Contracts<engine::IInitializable>;

  void Initialize() override;

  engine::Event<bool> OnUwgComplianceStateChange;

  bool IsActive() const { return _isActive; }
  void SetValue(bool value, const std::string& reason);
  /// Called when the language changes. In this game the mode depends on no language, so it stays as it was set.
  virtual void Refresh() {}

 private:
  engine::Injected<IDebugService> _debugService;
  engine::Optional<Localization::ILocalizationController> _localizationController;

  bool _isActive = false;
};

}  // namespace App
