#pragma once

#include "engine/core/log.h"

namespace engine {

/// Keeps the lines below this level off the terminal. Listeners still hear them all.
void SetTerminalLogLevel(LogLevel lowest);

}  // namespace engine
