#include "services/network/app_install_checker.h"

#include "engine/data/codecs.h"

namespace Services {

REFLECT(AppInstallChecker, Service)

}  // namespace Services
