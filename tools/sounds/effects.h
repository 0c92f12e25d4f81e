#pragma once

#include <nlohmann/json_fwd.hpp>

#include "tools/sounds/wave.h"

/// A short sound out of its layers. `semitones` higher than written.
Wave MakeEffect(const nlohmann::json& sound, float semitones);
