/*
 * Registers the monetization answers for a game without a shop for reflection.
 */
#include "services/ads/i_monetization_controller.h"

#include "engine/data/codecs.h"

namespace Services {

REFLECT(DummyMonetizationController, Service)

}  // namespace Services
