#pragma once

#include <nlohmann/json_fwd.hpp>
#include <string>

#include "tools/sounds/wave.h"

/// Makes one of the `sounds` of sounds.json from its layers, so many `semitones` higher than written.
Wave MakeEffect(const nlohmann::json& sounds, const std::string& name, float semitones);
