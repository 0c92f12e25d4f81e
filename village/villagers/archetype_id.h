#pragma once

#include "engine/data/enumeration.h"

namespace Village {

/// What a villager is there for. Only orderers and wanderers have a template.
ENUM(ArchetypeId, Unknown = 0, Orderer = 10, Recipient = 20, Wanderer = 30, Runner = 40)
ENUM(ArchetypeVariantId, Unknown = 0, Standing = 10, Moving = 20)

}  // namespace Village
