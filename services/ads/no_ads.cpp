/*
 * Registers the ad-free answers for reflection; their methods are inline in the header.
 */
#include "services/ads/no_ads.h"

#include "engine/data/codecs.h"

namespace Services {

REFLECT(DummyAdBehavior, Service)
REFLECT(WithOutConsent, Service)

}  // namespace Services
