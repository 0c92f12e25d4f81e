/*
 * Registers the three test services with the engine's reflection, as services.
 */
#include "tests/kit/stand_ins.h"

#include "engine/data/codecs.h"

REFLECT(TestDialogs, Service)
REFLECT(OpenGate, Service)
REFLECT(TestInternet, Service)
