/*
 * Lets AppInstallChecker pass its question to a lookup that runs on Android alone, as the platform
 * test comes first and short-circuits.
 */
#include "services/network/app_install_checker.h"

#include "engine/data/codecs.h"
#include "engine/platform/application.h"
#include "engine/platform/installed_apps.h"

namespace Services {

REFLECT(AppInstallChecker, Service)

bool AndroidAppInstallChecker::IsInstalled(const std::string& app) const {
  return engine::Application::GetPlatform() == engine::Platform::Android && engine::IsAppInstalled(app);
}

}  // namespace Services
