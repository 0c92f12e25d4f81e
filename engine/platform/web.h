#pragma once

#include <string>

#include "engine/core/action.h"

namespace engine {

struct WebAnswer {
  int status = 0;     // as the server gave it, 0 when no server answered
  std::string text;   // what it sent
  std::string error;  // empty when all went well: no network, no such page, too slow
};

/// Fetches a page beside the game. `done` runs exactly once, at the start of a later frame, unless its owner is gone.
void FetchPage(const std::string& address, Action<const WebAnswer&> done);

}  // namespace engine
