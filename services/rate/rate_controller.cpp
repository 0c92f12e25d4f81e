#include "services/rate/rate_controller.h"

#include "engine/data/codecs.h"

namespace Services {

REFLECT(RateController, Service)

}  // namespace Services
