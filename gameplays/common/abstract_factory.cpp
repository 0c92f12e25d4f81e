/*
 * Registers the factory and its injected container with the reflection system.
 */
#include "gameplays/common/abstract_factory.h"

#include "engine/data/codecs.h"

namespace Kitchen {

REFLECT(AbstractFactory, Service, _container)

}  // namespace Kitchen
