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

/// Asks the system; on any other than Android the answer is no.
class AndroidAppInstallChecker : public IAppInstallChecker {
 public:
  bool IsInstalled(const std::string& app) const override;
};

/// iOS doesn't tell.
struct IosIsAppInstalled {
  static bool IsAppInstalled(const std::string&) { return false; }
};
class IosAppInstallChecker : public IAppInstallChecker {
 public:
  bool IsInstalled(const std::string&) const override { return false; }
};

class DummyAppInstallChecker : public IAppInstallChecker {
 public:
  bool IsInstalled(const std::string&) const override { return false; }
};

class AppInstallChecker : public engine::Service, public IAppInstallChecker {
  REFLECTED(AppInstallChecker)
 public:
  bool IsInstalled(const std::string& app) const override { return _appInstallChecker.IsInstalled(app); }

 private:
  AndroidAppInstallChecker _appInstallChecker;
};

struct AppInstallCheckerInstaller {
  static void Install(engine::Container& container) { container.BindTo<IAppInstallChecker, AppInstallChecker>(); }
};

}  // namespace Services
