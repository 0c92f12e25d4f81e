#pragma once

#include <string>

#include "engine/container/container.h"

namespace Services {

/// Whether another app is on the device.
class IAppInstallChecker {
 public:
  virtual ~IAppInstallChecker() = default;
  virtual bool IsInstalled(const std::string& app) const = 0;
};

/// For now it knows of none: only a phone's system could tell.
class AppInstallChecker : public engine::Service, public IAppInstallChecker {
  REFLECTED(AppInstallChecker)
 public:
  bool IsInstalled(const std::string&) const override { return false; }
};

struct AppInstallCheckerInstaller {
  static void Install(engine::Container& container) { container.BindTo<IAppInstallChecker, AppInstallChecker>(); }
};

}  // namespace Services
