#pragma once

#include <nlohmann/json_fwd.hpp>

#include "tools/sounds/wave.h"

struct Song {
  Wave left, right;
};

/// Plays a song from its score; songs.cpp says how one is written.
Song MakeSong(const nlohmann::json& score);
