#include "engine/container/signal_bus.h"

#include "engine/data/codecs.h"

namespace engine {

REFLECT(SignalBus, Service)

}  // namespace engine
